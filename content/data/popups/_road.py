"""The popups on the way from level to level."""

from _cards import INK, RED, WHITE, button, image, picture, popup, scene, text
from palettes import FAMILY
from popup_animations import FIRST_PEPPER, NEXT_PEPPER
from shop import price as price_of

POWERS = {"dad": "trajectory", "mom": "magnet", "sis": "stop", "bros": "superclean", "gpop": "break", "skip": "skip"}
ENERGY_HEARTS_DEDAZIR = 7
COUNTS = dict(renderToBitmap="false")  # a text that changes from frame to frame


def interstitial():
    parts = [
        picture("popups/panel_wide", 70, 116),
        text("txt_level_score", "", 90, 130, 250, 44, 28, INK, "left"),
        text("txt_tries", "InterstitialTries", 90, 186, 440, 42, 28, align="right"),
        text("txt_tries_amount", "", 542, 182, 60, 48, 34, RED, "left"),
    ]
    for i in range(5):
        parts += [picture("kit/pepper_empty_44", 350 + 52 * i, 128), image(f"pepper_img_{i + 1}", "kit/pepper_44", 350 + 52 * i, 128)]
    for i, (who, power) in enumerate(POWERS.items()):
        parts += slot(who, power, 58 + 100 * i, 262)
    play = button("play", "green_large", 216, 388, "actionInterstitialPlay", label_name="txt_play", room=40,
                  parts=[picture("kit/energy_44", 16, 10)])
    return popup("popup_interstitial", "medium", picture("popups/hollow_large", 206, 378), play, *parts, title_name="txt_title", close="actionInterstitialReturn",
                 hud=ENERGY_HEARTS_DEDAZIR, down=24, delay=200)


def slot(who, power, x, y):
    """A power: its sign, or a lock, and how many charges are left."""
    stock = "family" if who == "skip" else who
    yield image(f"ui_powerup_buy_bg_{who}", "popups/slot", x, y)
    yield image(f"ui_popup_powerup_{who}_icon", f"kit/ability_{power}_64", x + 11, y + 8)
    yield image(f"ui_popup_powerup_{who}_lock", "kit/lock_44", x + 21, y + 18)
    amount = button(f"ui_popup_buy_{who}", "badge_green", x + 62, y + 62, "actionInterstitialBuy", touch=(-62, -62, 98, 98))
    words = text(f"txt_powerup_amount_{stock}", "", 0, 3, 36, 30, 20, WHITE)
    fields = amount.makeelement("ButtonTextFields", {})
    fields.append(words)
    amount.append(fields)
    yield amount


def pause():
    return scene("popup_pause_gameplay", "pause", "PauseTitle", "PauseText", ("pause_resume", "green_large", "actionResumeGameplay", "PauseResume", "closes"))


def level_win():
    parts = [image("ui_popup_best_score_panel", "popups/panel", 44, 290)]
    for member in FAMILY:
        parts += [image(win_picture(member), f"popups/{member}_win", 86, 116),
                  image(f"ui_lvl_complete_{member}_lose", f"popups/{member}_done", 86, 116)]
    for i in range(5):
        parts += [picture("popups/big_hole", 350 + 80 * i, 118),
                  image("ui_popup_pepper_full", "", 385 + 80 * i, 153, animObject="ui_popup_pepper_full", w=70, h=70)]
    parts += [text("txt_win_best_score_title", "WinBestScore", 54, 296, 240, 34, 22),
              text("txt_win_best_score_amount", "", 54, 324, 240, 46, 30, INK, **COUNTS),
              image("ui_popup_level_complete_infocard_peppers", "popups/tiny_holes", 80, 372)]
    parts += [image("ui_popup_level_complete_tiny_pepper", "kit/pepper_28", 80 + 38 * i, 372) for i in range(5)]

    rows = [("WinPeppers", "txt_win_level_pepper_amount")] + [("", f"txt_win_level_bonus_amount_{i}") for i in range(1, 5)]
    for i, (words, amount) in enumerate(rows):
        y = 192 + 33 * i
        parts += [text(f"txt_win_level_bonus_title_{i}" if i else "", words, 344, y, 280, 36, 23, align="left"),
                  text(amount, "", 624, y, 130, 36, 23, INK, "right", **COUNTS)]
    parts += [picture("popups/sum_line", 344, 360), text("", "WinTotal", 344, 368, 200, 50, 32, RED, "left"),
              text("txt_win_level_total_amount", "", 544, 364, 210, 56, 38, RED, "right", **COUNTS),
              image("ui_popup_stamp", "popups/stamp", 216, 168),
              text("txt_win_high_score", "WinHighScore", 229, 210, 100, 60, 20, WHITE, wrap=True, rotation=-12)]
    return popup("popup_level_win", "large", *parts,
                 image("ui_popup_frame_green_check_frame_vs", "popups/hollow_medium", 34, 420),
                 image("ui_popup_frame_green_check_frame_replay", "popups/hollow_medium", 264, 420),
                 picture("popups/hollow_large", 494, 420),
                 button("win_versus_button", "pink_medium", 44, 431, "actionVSPopupButton", label="WinVersus", room=44,
                        parts=[image("win_versus_lock", "popups/locked_medium", -11, -23), picture("kit/versus_44", 4, 8)]),
                 button("win_vs_button_halo", "", 144, 469, animObject="win_vs_button_halo", w=220, h=98),
                 button("win_replay_button", "blue_medium", 274, 431, "actionReplayLevel", label="WinReplay"),
                 button("win_continue", "green_large", 504, 430, "actionContinue", label="Continue"), title="WinTitle",
                 firstPepper=FIRST_PEPPER, nextPepper=NEXT_PEPPER)


def bonus_rewards():
    """What the boxes of a bonus level held."""
    kinds = {"energy": "bolt", "magnet": "magnet", "trajectory": "trajectory", "stop": "stop", "superclean": "superclean", "break": "break"}
    parts = [image(win_picture(member), f"popups/{member}_win", 56, 170) for member in FAMILY]
    for i, (reward, sign) in enumerate(kinds.items()):
        x, y = 262 + 132 * (i % 3), 140 + 112 * (i // 3)
        parts += [picture("popups/slot_wide", x, y), picture(f"kit/ability_{sign}_64", x + 2, y + 14),
                  text(f"txt_reward_{reward}", "", x + 66, y + 28, 54, 40, 26, INK)]
    price = [image("ui_popup_dinero", "kit/coin_28", 160, 22)]
    again = button("reward_replay_button", "blue_medium", 64, 372, "actionReplayBonusLevel", label="Retry", parts=price)
    again.find("ButtonTextFields")[0].find("width").text = "106"
    again.find("ButtonTextFields").append(text("txt_reward_amount", str(price_of("bonus_play")), 122, 21, 36, 40, 26, WHITE, "right"))
    return popup("popup_bonus_level_rewards", "medium", *parts, picture("popups/hollow_medium", 54, 362), again,
                 picture("popups/hollow_large", 358, 362),
                 button("reward_continue", "green_large", 368, 372, "actionContinue", label="Continue"), title="BonusRewardTitle")


def save_level():
    return popup("popup_save_level", "small",
                 text("txt_save_level", "SaveLevelText", 60, 122, 440, 40, 24),
                 picture("kit/field", 120, 170),
                 text("save_level_name_entry", "", 134, 178, 292, 44, 26, INK, type="INPUT", maxChars=20),
                 picture("popups/hollow_large", 136, 246),
                 button("ui_popup_btn_save_level", "green_large", 146, 256, "actionSaveShareLevel", label="SaveLevelShare"),
                 title="SaveLevelTitle", close="actionCloseSaveShareLevel")


def win_picture(member):
    return f"ui_lvl_complete_{member}_{'Win' if member == 'dad' else 'win'}"


POPUPS = {
    "chapterPopupData": [interstitial()],
    "hudPopupData": [pause()],
    "endgamePopupData": [level_win(), bonus_rewards(), save_level()],
}
