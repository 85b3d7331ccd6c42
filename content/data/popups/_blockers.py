"""What bars a level on the board: for hearts, or for five who push."""

from _cards import INK, WHITE, button, image, picture, popup, text
from _shop_parts import DEDAZIR, HEARTS, price_button

BLOCKERS = ("cactus", "urchin", "jawbreaker", "meatball")


def heart_blocker():
    big = [image(f"ui_bigpopup_blocker_{who}", f"popups/ui_bigpopup_blocker_{who}", 64, 130) for who in BLOCKERS]
    return popup("popup_metagame_heart_blocker", "medium", *big,
                 text("txt_blocker_main", "", 316, 150, 330, 80, size=28, colour=INK, wrap=True),
                 text("", "BlockerHearts", 316, 242, 330, 80, size=23, wrap=True),
                 picture("popups/hollow_medium", 54, 366), picture("popups/hollow_medium", 290, 366),
                 price_button("ui_popup_button_give_love", "actionHeartPopupPayHearts", 64, 377, "ui_popup_button_give_love_cost", "heart", "medium",
                              colour="pink"),
                 price_button("ui_popup_button_skip", "actionHeartPopupPayDedazir", 300, 377, "ui_popup_button_skip_cost", size="medium"),
                 button("heart_blocker_invite", "round_friend", 552, 382, "actionHeartPopupInvite"),
                 title="BlockerTitle", close="", hud=HEARTS + DEDAZIR, down=24)


def staff_blocker():
    parts = [image(f"ui_popup_blocker_{who}", f"popups/ui_popup_blocker_{who}", 40, 62) for who in BLOCKERS]
    parts.append(text("txt_blocker_staff", "BlockerStaff", 186, 98, 330, 64, size=24, colour=INK, wrap=True))
    for i in range(5):
        x = 34 + i * 100
        parts += [
            picture("popups/slot", x, 176),
            image(f"ui_popup_staff_bg_buy{i}", "popups/slot", x, 176),
            image(f"ui_popup_image_staff{i}", "popups/ui_popup_image_staff", x, 176),
            image(f"ui_popup_image_char{i}", f"popups/ui_popup_image_char{i}", x, 176),
            image(f"ui_popup_staff_checkmark{i}", "popups/ui_popup_staff_checkmark", x + 52, 230),
            price_button(f"ui_popup_button_buy_friend{i}", "actionStaffPopupBuyStaff", x + 2, 280, "txt_price", size="tiny", numbers=(i,)),
        ]
    parts += [
        image("staff_frame_btn_left", "shops/hollow_staff", 34, 362),
        image("staff_frame_btn_right", "shops/hollow_staff", 286, 362),
        button("ui_popup_button_invite", "pink_medium", 54, 373, "actionStaffPopupInvite", label="StaffInvite"),
        everybody(306, 373),
        button("ui_popup_button_cheer", "green_medium", 180, 373, "actionStaffPopupCheer", label="StaffCheer"),
    ]
    return popup("popup_metagame_staff_blocker", "tall", *parts, title_name="txt_blocker_main", close="", hud=DEDAZIR, down=24)


def everybody(x, y):
    """The price for all who are missing, behind a word."""
    buy = button("ui_popup_button_skipall", "green_medium", x, y, "actionStaffPopupSkipAll", label="StaffAll", parts=[picture("kit/coin_28", 108, 19)])
    words = buy.find("ButtonTextFields")
    words[0].find("width").text = "98"
    words.append(text("txt_price", "", 142, 19, 46, 47, size=28, colour=WHITE, align="left"))
    return buy


POPUPS = {"chapterPopupData": [staff_blocker()], "hudPopupData": [heart_blocker()]}
