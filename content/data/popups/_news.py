"""What the player has reached on the board, and what is still missing there."""

from _cards import INK, RED, WHITE, image, picture, popup, scene, text
from _shop_parts import DEDAZIR, price_button
from palettes import FAMILY

SCENE = 44, 96
TABLES = range(1, 5)


def character_for_sale():
    """A name with "icon" in it is hidden unless it is that of the member."""
    cards = [image(f"{member}_card_icon", f"popups/{member}_card_icon", 50, 100) for member in FAMILY]
    powers = [image(f"{member}_power_icon", f"popups/{member}_power_icon", 428, 100) for member in FAMILY]
    return popup("popup_metagame_char_unlock", "medium", *cards, *powers,
                 text("txt_char_name", "", 74, 334, 182, 40, 24, INK),
                 text("txt_char_msg", "", 300, 204, 352, 150, 25, INK, wrap=True),
                 picture("popups/hollow_medium", 366, 364),
                 price_button("ui_popup_buy_character_button", "actionBuyCharacter", 376, 375, "txt_char_price", size="medium"),
                 title="CharacterForSaleTitle", close="", hud=DEDAZIR, down=24)


def character_joined():
    """The same with "unlock"."""
    parts = [image(f"{member}_unlock", f"popups/{member}_unlock", *SCENE) for member in FAMILY]
    return scene("popup_metagame_char_unlocked", "", "CharacterJoinedTitle", "",
                 ("char_share", "blue_medium", "actionShareCharUnlock", "SHARE"),
                 ("char_close", "green_medium", "actionUnlockedCharacterClose", "Continue"), words_name="txt_char_flavor", parts=parts)


def feature(name, drawing, word, share, *onward, **keys):
    return scene(name, drawing, f"{word}Title", f"{word}Text", (f"{drawing}_share", "blue_medium", share, "SHARE", "closes"),
                 (f"{drawing}_go", "green_medium", *onward), **keys)


def gate_open(name, gates):
    """How the act went, under the gate that has just opened."""
    parts = [image(gate, f"popups/unlock_gate_{table}", *SCENE) for gate, table in gates]
    parts += [picture("kit/pepper_44", 70, 386), text("txt_gate_unlocked_pepper_act", "", 122, 392, 110, 42, 27, INK, "left"),
              text("txt_gate_unlocked_score_act", "", 240, 392, 290, 42, 27, INK, "right")]
    popup_ = scene(name, "", "ActDoneTitle", "", ("act_share", "blue_medium", "actionShareActComplete", "SHARE", "closes"),
                   ("act_continue", "green_medium", "actionCompleteAct", "Continue", "closes"), words_name="txt_gate_filler", parts=parts)
    popup_.find("Textfields")[1].find("height").text = "44"
    return popup_


def gate_locked():
    """Two conditions, each with its tick, and the offer to do without the second."""
    parts = [image(f"img_gate_locked_{table}", f"popups/locked_gate_{table}", *SCENE) for table in TABLES]
    for i, (check, words, height) in enumerate((("levels", "txt_gate_locked_levels_act_current", 0), ("peppers", "txt_gate_locked_pepper_act_pass", 0))):
        y = 344 + 44 * i
        parts += [picture("kit/check_empty_44", 44, y - 4), image(f"ui_popup_check_{check}", "kit/check_44", 44, y - 4),
                  text(words, "", 100, y + 2, 250, 40, 23, INK, "left")]
    parts += [text("txt_gate_levels_done", "GateAllLevels", 100, 346, 250, 40, 23, INK, "left"),
              text("txt_gate_locked_pepper_act_current", "", 352, 390, 176, 40, 23, RED, "right")]
    return popup("popup_metagame_act_locked", "scene", *parts,
                 image("ui_popup_skip_peppers_frame", "popups/hollow_medium", 174, 430),
                 price_button("ui_popup_skip_peppers", "actionActSkipPeppers", 184, 441, "txt_skip_price", size="medium"),
                 title="GateLockedTitle", close="", hud=DEDAZIR, down=24)


def bonus_needs_peppers():
    return popup("popup_bonus_req_peppers", "small", picture("kit/pepper_72", 60, 128),
                 text("txt_bonus_required_peppers", "", 150, 126, 350, 90, 25, INK, wrap=True),
                 picture("popups/hollow_large", 136, 246),
                 price_button("bonus_play_now", "actionReplayBonusLevel", 180, 257, "txt_bonus_price", size="medium"),
                 title="BonusLevelTitle", close="", hud=DEDAZIR, down=24)


def hearts_received():
    popup_ = scene("popup_hearts_received", "hearts_received", "HeartsReceivedTitle", "HeartsReceivedText",
                   ("hearts_share", "blue_medium", "actionShareHeartsReceived", "SHARE", "closes"), ("hearts_ok", "green_medium", "actionClosePopup", "OK"),
                   parts=[text("txt_hearts_received_amount", "", 224, 262, 120, 64, 48, WHITE, outlinesize=5, outlinecolor=RED)])
    return popup_


def plain(name, drawing, word):
    return scene(name, drawing, f"{word}Title", f"{word}Text", ("news_ok", "green_medium", "actionClosePopup", "OK"))


POPUPS = {
    "chapterPopupData": [
        character_joined(),
        feature("popup_metagame_featured_unlocked", "unlock_featured", "FeaturedUnlocked", "actionShareFeaturedUnlock",
                "actionReturnToChapterScreen", "GoThere", "closes", close=""),
        feature("popup_metagame_build_unlocked", "unlock_build", "BuildUnlocked", "actionShareBuildUnlock",
                "actionReturnToChapterScreen", "GoThere", "closes", close=""),
        feature("popup_challenge_unlocked", "unlock_challenge", "ChallengeUnlocked", "actionShareChallengeUnlock",
                "actionCloseChallengeUnlocked", "Continue"),
        hearts_received(),
        plain("popup_hearts_tutorial", "hearts_received", "HeartsLesson"),
    ],
    "hudPopupData": [
        character_for_sale(),
        gate_open("popup_metagame_act_unlocked_rework", [(f"img_gate_unlocked_1_{act}", 1) for act in (1, 2, 3)]),
        gate_open("popup_metagame_act_unlocked", [(f"img_gate_unlocked_{table}", table) for table in TABLES]),
        gate_locked(),
        bonus_needs_peppers(),
        plain("popup_heart_reward", "hearts_received", "HeartReward"),
    ],
}
