"""The level editor: its screen, and what it places as one piece, below data/editor.

What there is to build with stands in the records of content/kinds, when it opens in unlockData.py.
"""

import pathlib
import sys
from xml.etree.ElementTree import Element

from _screens import INK, WHITE, element, words
from _xml import child, text
from kinds import KINDS, OFFERS, TABS
from palettes import TABLES
from pieces import item

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / "levels"))
from _level import Level  # noqa: E402

SCREEN = "playerEditorUI"
GROUNDS = [f"editor_classification_{table}_bg" for table in ("mexican", "fish", "candy", "bbq")]

# Design pixels. The columns are as wide as the editor leaves free, and end above the shelf also on a screen of 640. The
# shelf has room for a tool in each corner on a screen of 800.
COLUMN, SHELF, STEP, SLOT_STEP = 77, 116, 68, 136


def files():
    yield "data/menu_screen/playerEditor.xml", text(screen())
    for offer in OFFERS:
        if not offer.piece.is_single:
            yield f"data/editor/{offer.name}.xml", Prefab(offer.piece).text()


class Prefab(Level):
    """Its places count from its middle. It wears the look of the table that the editor shows."""

    def __init__(self, piece):
        self.chapter, self.root, self.ties, self.groups, self.things = 99, Element("Prefab"), [], 0, []
        things = [self.add(part.thing, part.x, part.y, part.angle, part.rail) for part in piece.parts]
        if piece.band:
            (first, *first_at), (second, *second_at) = piece.band
            self.band(things[first], things[second], first_at, second_at)


def screen():
    root = Element("screen")
    child(root, "root", "assets/ui/editor/")
    for name, anchor, x, y, step_x, step_y in (
            ("list_chapter_selection", "top_left", 5, 100, 0, STEP),
            ("list_classification_selection", "top_right", 5 - COLUMN, 34, 0, STEP),
            ("list_object", "bottom_center", -2 * SLOT_STEP + 3, 8 - SHELF, SLOT_STEP, 0)):
        element(root, "UIAnchorElement", name, anchor=anchor, offsetX=x, offsetY=y, stepX=step_x, stepY=step_y)

    picture(root, "Image", "editor_side_left", anchor="top_left", offsetX=0, offsetY=0)
    picture(root, "Image", "editor_side_right", anchor="top_right", offsetX=-COLUMN, offsetY=0)
    picture(root, "Image", "editor_shelf", anchor="bottom_center", offsetX=-512, offsetY=-SHELF)
    picture(root, "Image", "ui_tape1", anchor="top_left", offsetX=1, offsetY=73, w=75, h=24)
    picture(root, "Image", "ui_tape2", anchor="top_right", offsetX=-76, offsetY=6, w=75, h=24)
    picture(root, "Image", "editor_tomato_indicator_texmex", x=530, y=620)
    picture(root, "Image", "editor_delete_mark", TYPE="$$playerEditorDeleteImage$$")
    for name, word, anchor, x, y in (("txt_top_left_themes", "EditorTables", "top_left", 1, 75),
                                     ("txt_top_right_types", "EditorKinds", "top_right", -76, 8)):
        words(root, "TextField", name, 17, INK, textID=word, anchor=anchor, offsetX=x, offsetY=y, width=75, height=20)

    tools(root)
    tabs(root)
    for way, angle in (("left", 180), ("right", 0)):
        name = f"editor_{way}_navigating_arrow"
        child(picture(root, "Button", name, list="list_object"), "objectAngle", angle)
    for offer in OFFERS:
        offered(root, offer)
    return root


def picture(parent, tag, name, file="", /, TYPE=None, **values):
    node = element(parent, tag, name, TYPE=TYPE, **values)
    child(node, "assetPath", f"{file or name}.png")
    return node


def tools(root):
    # What empties the whole level keeps away from all that is pressed often.
    for name, anchor, x, y in (("back", "top_left", 4, 3), ("trash", "bottom_left", 3, -SHELF + 22),
                               ("play", "bottom_right", -70, -SHELF + 22), ("clean", "bottom_left", 4, -SHELF - 116)):
        button = picture(root, "Button", f"editor_{name}_button", TYPE=SCREEN, chapter=0, anchor=anchor, offsetX=x, offsetY=y)
        if name == "trash":
            picture(button, "subasset", "editor_trash_button_normal", "editor_trash_button", TYPE="image")
            picture(button, "subasset", "editor_trash_button_active", TYPE="image", show="false")
        if name == "clean":
            words(button, "subasset", "txt_clean", 16, INK, textID="EditorClean", x=-4, y=66, width=76, height=20)
    # For authors of the game.
    for place, name in enumerate(("save", "load", "prefab_save")):
        button = picture(root, "Button", f"editor_{name}_button", TYPE=SCREEN, chapter=0, anchor="top_left",
                         offsetX=COLUMN + 6 + 72 * place, offsetY=3)
        child(button, "internalTool", "true")


def tabs(root):
    for chapter in range(1, len(TABLES) + 1):
        tab = picture(root, "Button", f"editor_chapter_{chapter}", TYPE=SCREEN, chapter=0, list="list_chapter_selection",
                      loadChapter=chapter)
        picture(tab, "subasset", "ui_editor_chapter_glow", TYPE="image", x=-5, y=-5)
        picture(tab, "subasset", "ui_editor_minilock", TYPE="image", x=40, y=34)
    for kind in TABS:
        tab = picture(root, "Button", f"editor_classification_{kind}_mexican", GROUNDS[0], list="list_classification_selection",
                      loadClassification=f"classification_{kind}")
        picture(tab, "subasset", "editor_classification_glow", TYPE="image", x=-5, y=-5)
        for ground in GROUNDS:
            picture(tab, "subasset", ground, TYPE="image")
        for table in TABLES:
            picture(tab, "subasset", item(f"editor_classification_{kind}", table), TYPE="image")


def offered(root, offer):
    """Its ten pictures stand in the order that the code counts on."""
    name, piece = offer.name, offer.piece
    button = picture(root, "Button", name, "editor_object_slot", list="list_object", classification=f"classification_{offer.tab}",
                     chapterAvailable=2 if offer.tab == "special_feature" else 1)
    if piece.is_single:
        part, = piece.parts
        for key, value in dict(type="Physic", category=part.thing, objectAngle=part.angle).items():
            child(button, key, value)
        if KINDS[part.thing].shared:
            child(button, "chapter", 0)
    else:
        child(button, "type", "Prefab")
        child(button, "prefabPath", f"data/editor/{name}.xml")

    if offer.for_authors:
        child(button, "internalTool", "true")

    for table in list(TABLES)[1:]:
        picture(button, "subasset", item("editor_object_slot", table), TYPE="image")
    for table in TABLES:
        picture(button, "subasset", item(name, table), TYPE="image", x=5, y=6)
    picture(button, "subasset", "editor_lock", TYPE="image", x=86, y=50)
    picture(button, "subasset", "editor_heart_lock", TYPE="image", x=81, y=52)
    picture(button, "subasset", "editor_premium", TYPE="image", x=6, y=64)
    words(button, "subasset", "editor_object_heart_text", 18, WHITE, x=92, y=64, width=34, height=24, textstring="")
    return button
