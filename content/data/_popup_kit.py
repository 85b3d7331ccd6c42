"""Popups of one look in a few lines each: a panel, a title on its ribbon, a way out, and what the popup is about.

    popup("popup_not_enough_hearts", "small", "NotEnoughHeartsTitle",
          picture("heart_72", 240, 120), text("NotEnoughHeartsText", 60, 210, 440, 90), ok_button())

A part without a name of its own is named after its picture or text. Pictures lie under texts, and texts under buttons:
what stands on a button belongs to it. Pictures come from assets/ui/kit, others say their folder: "shops/sale".
"""

from xml.etree.ElementTree import Element, SubElement

PANELS = {"small": (560, 380), "medium": (660, 460), "large": (780, 540)}
INK, PALE, BRIGHT, RED = "0x35202F", "0x5B3440", "0xFFFAF0", "0xD9483F"


def popup(name, panel, title, *parts, title_name=None, hud=0, closes_with=None, keys=()):
    """`closes_with`: the action of the button in the corner, when that does more than close. "" leaves the button out."""
    width, height = PANELS[panel]
    element = Element("Popup")
    fill(element, name=name, anchor="center", offsetX=-width // 2, offsetY=-height // 2 + 14, showHud=hud or None, **dict(keys))
    frame = [picture(f"shops/panel_{panel}", 0, 0)]
    if title is not None:
        frame += [picture("shops/title", width // 2 - 250, -40),
                  text(title, width // 2 - 190, -28, 380, 44, title_name, size=30, colour=BRIGHT)]
    if closes_with != "":
        frame.append(button("round_close", width - 52, -14, closes_with, closes=closes_with is None))
    lists = {tag: Element(tag) for tag in ("Images", "Textfields", "Buttons")}
    for part in [*frame, *flatten(parts)]:
        lists.get({"image": "Images", "text": "Textfields", "button": "Buttons"}.get(part.tag), element).append(part)
    element.extend(part for part in lists.values() if len(part))
    return element


def picture(path, x, y, name=None, **keys):
    """Keys are those of the UI toolkit: scale=.5, show="false", w=, h=, animObject=."""
    element = Element("image")
    fill(element, name=name or stem(path), assetPath=asset(path), x=x, y=y, **keys)
    return element


def text(content, x, y, width, height, name=None, size=24, colour=INK, align="center", font="Gomble", tag="text", **keys):
    """`content` is the id of a text; of one that the game writes it is "" and has a name."""
    element = Element(tag)
    fill(element, name=name or content, textID=content or None, x=x, y=y, width=width, height=height, font=font, fontsize=size,
         fontcolor=colour, align=align, **keys)
    return element


def button(path, x, y, action=None, *parts, name=None, closes=False, **keys):
    """`parts` stand on it: texts and pictures. It `closes` its popup after its action, unless that hides it itself."""
    element = Element("button")
    fill(element, name=name or stem(path), assetPath=asset(path), x=x, y=y, buttonFunction=action or None,
         closePopup="true" if closes else None, **keys)
    texts = Element("ButtonTextFields")
    for part in flatten(parts):
        if part.tag == "text":
            texts.append(part)
        else:
            part.tag = "subasset"
            element.append(part)
    if len(texts):
        element.append(texts)
    return element


def word_button(colour, size, x, y, word, action=None, name=None, closes=False, **keys):
    """With one word in its middle."""
    width, height, letters = {"small": (128, 58, 22), "medium": (200, 76, 27), "large": (268, 78, 29), "wide": (340, 82, 31)}[size]
    path = f"button_{colour}_{size}"
    return button(path, x, y, action, text(word, 10, (height - 6 - letters * 1.25) // 2 - 2, width - 20, int(letters * 1.4), size=letters, colour=BRIGHT),
                  name=name, closes=closes, **keys)


def ok_button(panel, y, word="OK"):
    return word_button("green", "medium", PANELS[panel][0] // 2 - 100, y, word, closes=True)


def flatten(parts):
    for part in parts:
        if isinstance(part, (list, tuple)):
            yield from flatten(part)
        else:
            yield part


def stem(path):
    """Pictures are known to all of the game by their names."""
    return path.replace("/", "_")


def asset(path):
    return f"assets/ui/{path}.png" if "/" in path else f"assets/ui/kit/{path}.png"


def fill(element, **keys):
    for key, value in keys.items():
        if value is not None:
            SubElement(element, key).text = str(value)
