"""The player and a friend, side by side."""

from _cards import INK, RED, WHITE, button, image, picture, popup, row, scene, text


def portraits(y, versus=.84):
    """Two frames; whoever the game finds shows in them. `versus` is the size of the sign between them."""
    return [image("versus_player", "popups/versus_player", 130, y), image("versus_challenger", "popups/versus_challenger", 420, y),
            image("player_image", "portraits/dad", 155, y + 22, w=100, h=100), image("challenger_image", "portraits/sis", 445, y + 22, w=100, h=100),
            text("txt_player_name", "", 140, y + 136, 130, 32, 19, INK), text("txt_friend_name", "", 430, y + 136, 130, 32, 19, INK),
            picture("popups/versus", round(350 - 70 * versus), round(y + 83 - 46 * versus), scale=versus)]


def challenge():
    return popup("popup_metagame_challenge", "medium", *portraits(110),
                 text("txt_challenge", "", 60, 294, 580, 40, 26, INK), text("challengerScore", "", 60, 326, 580, 40, 26, RED),
                 picture("popups/hollow_medium", 80, 366), picture("popups/hollow_large", 320, 366),
                 button("ui_popup_resign", "red_medium", 90, 377, "actionResignChallenge", label="ChallengeResign", closes=True),
                 button("ui_popup_accept", "green_large", 330, 376, "actionAcceptChallenge", label="ChallengeAccept"),
                 title="ChallengeTitle", close="")


def challenge_result():
    """Everything there is twice: for a win, and for a loss."""
    winner = [image("popup_challenge_card_win_player", "popups/versus_winner", 100, 78), image("popup_challenge_card_win_challenger", "popups/versus_winner", 390, 78)]
    banners = [image("banner_player_win", "popups/banner_win", 100, 262), image("banner_challenger_win", "popups/banner_win", 390, 262)]
    return popup("popup_win_challenge", "medium", *winner, *portraits(94, versus=.64), *banners,
                 text("txt_win_banner_player", "ChallengeWinner", 130, 269, 150, 34, 21, WHITE), text("txt_win_banner_challenger", "ChallengeWinner", 420, 269, 150, 34, 21, WHITE),
                 text("playerScore", "", 50, 313, 300, 34, 22, INK), text("challengerScore", "", 350, 313, 300, 34, 22, INK),
                 text("txt_challenge_won_reward", "", 54, 340, 592, 36, 23, RED), text("txt_challenge_lost_reward", "", 54, 340, 592, 36, 23, RED),
                 image("ui_popup_daily_visit_rewards_frame_button", "popups/hollow_medium", 80, 370), image("rechallenge_button_frame", "popups/hollow_medium", 80, 370),
                 button("ui_popup_button_brag", "pink_medium", 90, 381, "actionWinChallengeBragButton", label="SHARE", isSocial="true"),
                 button("ui_popup_button_rechallenge", "blue_medium", 90, 381, "actionWinChallengePopupRechallenge", label="Retry", closes=True),
                 picture("popups/hollow_large", 320, 370), button("challenge_continue", "green_large", 330, 380, "actionWinChallengePopupContinue", label="Continue"),
                 text("txt_challenge_won", "ChallengeWonTitle", 180, 25, 340, 48, 32, WHITE), text("txt_challenge_lost", "ChallengeLostTitle", 180, 25, 340, 48, 32, WHITE),
                 title_name="txt_challenge_title")


def climb():
    """The crown is for the first of all."""
    return popup("popup_leaderboard_climb", "medium", *portraits(116)[:2], *portraits(116)[4:6], image("player_image", "portraits/dad", 155, 138, w=100, h=100),
                 image("friend_image", "portraits/sis", 445, 138, w=100, h=100), image("popup_challenge_crown", "popups/popup_challenge_crown", 163, 84),
                 text("txt_score_desc", "", 54, 302, 592, 36, 24, INK), text("txt_position_desc", "", 54, 336, 592, 36, 24, RED),
                 *row(350, 386, ("ui_popup_button_brag", "pink_medium", "actionClimbBragButton", "SHARE", "closes"), ("climb_continue", "green_medium", "actionClosePopup", "Continue")),
                 title_name="txt_title")


def welcome():
    """With the words for a visit and for telling about it on one button."""
    popup_ = scene("popup_welcome", "welcome", "", "WelcomeText", title_name="txt_welcome_title",
                   parts=[image("ui_popup_friend_image", "portraits/sis", 236, 168, w=96, h=96),
                          button("ui_popup_welcome_button", "green_large", 70, 438, "actionShareOnVisit", label_name="txt_share_welcome", closes=True),
                          button("ui_popup_button_close", "blue_small", 362, 447, "actionVisitFriend", label="Close", closes=True)])
    return popup_


def rate():
    hearts = []
    for i in range(5):
        for kind in ("empty", "full"):
            hearts.append(button(f"rate_button_heart_{kind}", "", 64 + 88 * i, 142, "actionRateHeart", numbers=(i + 1,), animateButton="false",
                                 sound="silent", assetPath=f"assets/ui/popups/rate_button_heart_{kind}.png"))
    return popup("popup_level_rate", "small", *hearts, picture("popups/hollow_large", 136, 246),
                 button("rate_send", "green_large", 146, 256, "actionShareRating", label="RateSend"), title="RateTitle", close="actionCloseRatePopup")


POPUPS = {
    "chapterPopupData": [rate()],
    "hudPopupData": [challenge(), climb(), welcome()],
    "endgamePopupData": [challenge_result()],
}
