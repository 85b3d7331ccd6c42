"""What is on the table for who comes back."""

from xml.etree.ElementTree import Element, SubElement

from _xml import child
from _cards import INK, button, image, picture, popup, text

LOOTS = ("bolt", "trajectory", "magnet", "stop", "superclean", "break")


def gifting():
    parts = []
    for day in range(1, 6):
        x = 64 + (day - 1) * 142
        parts += [
            picture("shops/day", x, 116),
            image(f"daily_image_{day}", "popups/gift_large_gift", x + 23, 119, scale=.75),
            text(f"daily_text_{day}", "", x + 62, 170, 54, 42, size=28, colour=INK, align="right"),
            text(f"day_{day}_of_five", str(day), x + 8, 180, 30, 30, size=20, textstring=day),
        ]
    parts += [image(f"gift_{kind}", f"popups/gift_{kind}", 0, 0, show="false")
              for kind in ("checkmark", "large_gift", *(f"large_{loot}" for loot in LOOTS))]
    parts += [
        image("no_gifts", "popups/no_gifts", 230, 226, scale=.75),
        text("no_gifts", "GiftsNone", 80, 408, 660, 42, size=26),
        button("gifts_send", "pink_large", 276, 448, "actionSendGift", label="GiftsSend"),
        gift_list(),
    ]
    return popup("popup_gifting", "large", *parts, title="GiftsTitle", close="actionGiftingPopupDismissed")


def gift_list():
    """Three rows on a page. The button of a row lies over what is said once it has been pressed."""
    root = Element("ScrollableElement")
    for key, value in dict(name="gift_list", x=0, y=0, VerticalScrolling="true", ViewableX=70, ViewableY=226, ViewableWidth=650,
                           ViewableHeight=218, overrideElementWidth=640, overrideElementHeight=70, componentSpacingY=3,
                           ViewableVerticalElements=3, ViewableHorizontalElements=1).items():
        child(root, key, value)
    for tag, look, y in (("ArrowPrevious", "up", 242), ("ArrowNext", "down", 368)):
        arrow = image(f"gifts_{look}", f"kit/round_{look}", 726, y, tag)
        root.append(arrow)

    def row(kind, *parts):
        template = SubElement(root, kind)
        template.append(picture("shops/row", 0, 0))
        template.extend(parts)

    def words(name, text_id, width=420):
        return text(name, text_id, 82, 20, width, 40, size=22, colour=INK, align="left")

    def act(name, action, word):
        return button(name, "green_small", 500, 6, action, label=word)

    row("Template_Challenge", image("img_challenge", "kit/versus_44", 18, 10), words("txt_challenge_desc", "GiftsNewChallenge"),
        act("btn_go_challenge", "actionChallengeGo", "GiftsLook"))
    row("Template_Help", image("img_help", "kit/check_44", 18, 10),
        words("txt_help_desc", "GiftsNewHelp", 540))
    row("Template", image("img_gift", "popups/gift_large_gift", 14, 7, scale=.52), words("txt_desc", "GiftsFrom"),
        text("txt_sent", "GiftsSentBack", 504, 17, 120, 50, size=16, wrap=True), act("btn_get_gift", "actionGetGift", "GiftsOpen"))
    row("Template_Staff", image("img_staff", "kit/lock_44", 18, 10), words("txt_staff_desc", "GiftsStaffAsked"),
        text("txt_staff_accepted", "GiftsStaffDone", 504, 20, 120, 36, size=18), act("btn_accept_staff", "actionAcceptStaff", "GiftsHelp"))
    # What turns out to be in a present.
    pictures = SubElement(root, "Pictures")
    pictures.extend(image(f"gift_small_{kind}", f"popups/gift_small_{kind}", 0, 0) for kind in (*LOOTS, "heart"))
    return root


POPUPS = {"chapterPopupData": [gifting()]}
