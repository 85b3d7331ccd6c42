"""How a popup is written: a card of one of three sizes, and what lies on it.

    popup("popup_pause_gameplay", "small",
          text("", "PauseText", 60, 120, 440, 60),
          button("pause_resume", "green_large", 146, 235, "actionResumeGameplay", label="PauseResume", closes=True),
          title="PauseTitle")

Places are design pixels from the card's upper left corner; pictures are files below assets/ui. A name that
the game doesn't look up may be left empty. Pictures, texts and buttons lie over one another in this order.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child
from ui._cards import CARDS, RIBBON, TRAY_BELOW_RIBBON
from ui.kit import SIZES

NARROWEST = 800  # design pixels of a screen: there the largest card loses its edges, but not its cross
CROSS = 84
RED, INK, SOFT, WHITE = "0xD9483F", "0x35202F", "0x5B3440", "0xFFFAF0"


def popup(name, card, *parts, title="", title_name="", close=None, hud=0, down=0, **keys):
    """The title stands on a ribbon, and what is below it starts at 120; one that the game writes only has a name. `close` names
    the action of the button at the corner; "" only closes. `hud` is what of the menu HUD is shown with it (MenuHUD's flags).
    `down` moves the card from the middle of the screen."""
    root = Element("Popup")
    child(root, "name", name)
    width, height = CARDS[card]
    child(root, "anchor", "center")
    child(root, "offsetX", -width // 2)
    child(root, "offsetY", -height // 2 + down)
    if hud:
        child(root, "showHud", hud)
    for key, value in keys.items():
        child(root, key, value)
    ground = [picture(f"popups/titled_{card}", 0, 0),
              text(title_name, title, width // 2 - 170, RIBBON + 9, 340, 48, size=32, colour=WHITE)]
    if close is not None:
        corner = TRAY_BELOW_RIBBON - 24
        side = min(width - 60, (width + NARROWEST) // 2 - CROSS)
        ground += [image("ui_popup_frame_close", "", side, corner), closing(side + 10, corner + 10, close)]
    parts = ground + [part for part in parts if part is not None]
    for kind, tag in (("Images", "image"), ("Textfields", "text"), ("Buttons", "button")):
        group = SubElement(root, kind)
        group.extend(part for part in parts if part.tag == tag)
    root.extend(part for part in parts if part.tag == "ScrollableElement")
    return root


def element(tag, name, x, y, keys):
    root = Element(tag)
    child(root, "name", name)
    child(root, "x", x)
    child(root, "y", y)
    for key, value in keys.items():
        child(root, key, value)
    return root


def image(name, file, x, y, tag="image", **keys):
    """Without a file it is an animation, or one of the pictures that the game opens with."""
    if file:
        keys["assetPath"] = f"assets/ui/{file}.png"
    return element(tag, name, x, y, keys)


def picture(file, x, y, **keys):
    """Only looks good."""
    return image(file.replace("/", "_"), file, x, y, **keys)


def text(name, words, x, y, width, height=44, size=26, colour=SOFT, align="center", wrap=False, **keys):
    """`words` is the id of a text; none for what the game writes there."""
    root = element("text", name or f"txt_{words}", x, y, dict(textID=words or "", width=width, height=height, font="Gomble",
                                                                fontsize=size, fontcolor=colour, align=align, **keys))
    if wrap:
        child(root, "wordWrap", "true")
    return root


def button(name, look, x, y, action="", label="", label_name="", closes=False, numbers=(), args=(), parts=(), touch=None, room=0, **keys):
    """`look` is one of the kit's: "green_large", "round_close"; or none. `label` is the id of its text, `room` what a sign at its
    left takes of the place. `parts` are pictures on it."""
    size = look.rsplit("_", 1)[-1]
    width, height = SIZES.get(size, (64, 64))
    file = f"kit/button_{look}" if size in SIZES else f"kit/{look}" if look else ""
    root = image(name, file, x, y, "button", **keys)
    if action:
        child(root, "buttonFunction", action)
    if closes:
        child(root, "closePopup", "true")
    for number in numbers:
        child(root, "action", number)
    for value in args:
        SubElement(root, "arg", VALUE=str(value))
    if label or label_name:
        letters = {48: 20, 58: 24}.get(height, 30)
        top = round((height - 9) / 2 + 3 - letters * .62)  # the middle of its capitals in that of the cap
        words = text(label_name, label, 14 + room, top, width - 28 - room, round(letters * 1.5) + 2, letters, WHITE)
        SubElement(root, "ButtonTextFields").append(words)
    for part in parts:
        part.tag = "subasset"
        root.append(part)
    if touch:
        left, above, across, down = touch
        area = SubElement(root, "touchArea", OFFSET_TYPE="parent")
        for key, value in dict(offsetX=left, offsetY=above, width=across, height=down, autoManageParenting="false").items():
            child(area, key, value)
    return root


def closing(x, y, action=""):
    return button("ui_popup_close", "round_close", x, y, action, closes=not action, touch=(-12, -12, 88, 88))


def scene(name, drawing, title, words, *buttons, words_name="", parts=(), **keys):
    """A picture that tells most, a sentence, and a row of buttons: (name, look, action, label), and "closes" for one
    whose action leaves that to it."""
    return popup(name, "scene", picture(f"popups/{drawing}", 44, 96) if drawing else None,
                 text(words_name, words, 40, 344, 488, 92, 25, wrap=True), *parts, *row(284, 438, *buttons), title=title, **keys)


def row(middle, y, *buttons, gap=14):
    """Buttons side by side, about the middle."""
    widths = [SIZES[look.rsplit("_", 1)[1]][0] for _, look, *_ in buttons]
    x = middle - (sum(widths) + gap * (len(buttons) - 1)) // 2
    for width, (name, look, action, label, *closes) in zip(widths, buttons):
        # Whoever isn't connected sees that it would do nothing.
        social = dict(isSocial="true") if label == "SHARE" else {}
        yield button(name, look, x, y, action, label=label, closes="closes" in closes, **social)
        x += width + gap
