"""The level editor: its screen, and what it places as one piece, below data/editor.

One more thing to build with is one more row of THINGS; its picture comes from content/art/ui/editor.py. When it opens stands in
unlockData.py, by the picture.
"""

import pathlib
import sys
from math import cos, radians, sin
from xml.etree.ElementTree import Element, SubElement

from _screens import WHITE, element, words
from _xml import child, text
from palettes import TABLES

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parents[1] / "levels"))
from _level import Level  # noqa: E402

SCREEN = "playerEditorUI"
FILES = dict(zip(TABLES, ("texmex", "fish", "candy", "bbq")))
GROUNDS = [f"editor_classification_{table}_bg" for table in ("mexican", "fish", "candy", "bbq")]
SHARED, SHOWN = 0, None  # the chapter that a thing comes from

# Design pixels. The columns are as wide as the editor leaves free, and end above the shelf also on a screen of 640.
COLUMN, SHELF, STEP, SLOT_STEP = 77, 116, 68, 140

KINDS = ("static", "slide", "rotate", "moving", "danger", "machines", "special_feature")


def static_pair(piece):
    piece.trampoline((-130, 0), (130, 0))


def lime_pair(piece):
    piece.band(*(piece.add("lime_wedge", x, 100, rail=(0, -200)) for x in (-100, 100)))


def lime_pair_flat(piece):
    piece.band(*(piece.add("lime_wedge", -100, y, rail=(200, 0)) for y in (-80, 80)))


def avocado_pair(piece):
    piece.band(*(piece.add("avocado_a", x, 80, rail=(0, -160)) for x in (-90, 90)))


def bowl_pair(piece):
    piece.band(*(piece.add("guacamole_bowl", x, 0) for x in (-110, 110)), (0, -36), (0, -36))


def turning_avocados(piece):
    piece.band(*(piece.add("avocado_b", x, 0) for x in (-110, 110)), (0, -36), (0, -36))


def rocker(category, **more):
    return lambda piece: piece.rocker(category, 0, 0, **more)


def pair(first, second):
    return lambda piece: piece.pair(first, second)


# Kind, name, picture, what it is: a piece of several parts, or the category of a single object; then its chapter and
# its angle. The first one is what the lesson in building leaves to place.
THINGS = (
    ("static", "editor_static_s_s", "pair_tomato", static_pair),
    ("static", "editor_board", "platform_static", "platform_static", SHARED, 0),
    ("static", "editor_board_upright", "platform_static", "platform_static", SHARED, 90),
    ("static", "editor_board_down", "platform_static", "platform_static", SHARED, 35),
    ("static", "editor_board_up", "platform_static", "platform_static", SHARED, -35),
    ("slide", "editor_lime_pair", "pair_lime_wedge", lime_pair),
    ("slide", "editor_lime_pair_flat", "pair_lime_wedge", lime_pair_flat, SHOWN, 90),
    ("slide", "editor_tortilla", "pair_tortilla_full", rocker("tortilla_full", rail=(0, -200))),
    ("slide", "editor_tortilla_flat", "pair_tortilla_full", rocker("tortilla_full", rail=(200, 0)), SHOWN, 90),
    ("rotate", "editor_bowl_pair", "pair_guacamole_bowl", bowl_pair),
    ("rotate", "editor_turning_tortilla", "pair_tortilla_empty", rocker("tortilla_empty")),
    ("moving", "editor_avocado_pair", "pair_avocado_a", avocado_pair),
    ("moving", "editor_turning_avocados", "pair_avocado_b", turning_avocados),
    *(("danger", f"editor_{thing}", thing, thing) for thing in (
        "cactus_mad", "cactus_horizontal", "cactus_vertical", "hot_sauce", "cactus_girl", "cactus_boy", "salsa_bottle")),
    ("machines", "editor_cannon_up", "cannon_raw", "cannon_raw", SHARED, -90),
    ("machines", "editor_cannon_right", "cannon_raw", "cannon_raw", SHARED, -45),
    ("machines", "editor_cannon_left", "cannon_raw", "cannon_raw", SHARED, -135),
    ("machines", "editor_turning_cannon", "cannon_rotator", "cannon_rotator", SHARED, 0),
    ("machines", "editor_sun", "sun_blow", "sun_blow"),
    ("machines", "editor_sun_right", "sun_blow", "sun_blow", SHOWN, 90),
    ("machines", "editor_sun_left", "sun_blow", "sun_blow", SHOWN, -90),
    ("machines", "editor_turning_sun", "sun_blow_reverse", "sun_blow_reverse"),
    ("special_feature", "editor_teleports", "set_teleport", pair(("teleport_entrance", -90, 0), ("teleport_exit", 90, 0))),
    ("special_feature", "editor_inversed_teleports", "set_teleport_inversed",
     pair(("teleport_inversed_entrance", -90, 0), ("teleport_inversed_exit", 90, 0))),
    ("special_feature", "editor_stretcher", "set_stretcher", pair(("stretcher", 0, 0, 180), ("rotating_point", 0, 140))),
    ("special_feature", "editor_smoker", "set_smoker", pair(("smoker", 80, 0), ("squirter", -80, 0))),
)


def item(thing, table):
    """What the game calls a thing of a table, when it asks whether it is open."""
    return f"piece_{thing}_{table}"


def files():
    yield "data/menu_screen/playerEditor.xml", text(screen())
    for _, name, _, what, *_ in THINGS:
        if callable(what):
            piece = Piece()
            what(piece)
            yield f"data/editor/{name}.xml", piece.text()


class Piece(Level):
    """Its places count from its middle. It wears the look of the table that the editor shows."""

    def __init__(self):
        self.chapter, self.root, self.ties, self.groups, self.things = 99, Element("Prefab"), [], 0, []


def screen():
    root = Element("screen")
    child(root, "root", "assets/ui/editor/")
    for name, anchor, x, y, step_x, step_y in (
            ("list_chapter_selection", "top_left", 5, 100, 0, STEP),
            ("list_classification_selection", "top_right", 5 - COLUMN, 34, 0, STEP),
            ("list_object", "bottom_center", -2 * SLOT_STEP + 3 - 40, 6 - SHELF, SLOT_STEP, 0)):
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
        words(root, "TextField", name, 14, WHITE, textID=word, anchor=anchor, offsetX=x, offsetY=y, width=75, height=20)

    tools(root)
    tabs(root)
    for way, angle in (("left", 180), ("right", 0)):
        name = f"editor_{way}_navigating_arrow"
        child(picture(root, "Button", name, list="list_object"), "objectAngle", angle)
    for thing in THINGS:
        offer(root, *thing)
    return root


def picture(parent, tag, name, file="", /, TYPE=None, **values):
    node = element(parent, tag, name, TYPE=TYPE, **values)
    child(node, "assetPath", f"{file or name}.png")
    return node


def tools(root):
    for name, anchor, x, y in (("back", "top_left", 4, 3), ("trash", "bottom_left", 4, -SHELF - 72),
                               ("play", "bottom_right", -88, -SHELF + 22), ("clean", "bottom_left", 20, -SHELF + 22)):
        button = picture(root, "Button", f"editor_{name}_button", TYPE=SCREEN, chapter=0, anchor=anchor, offsetX=x, offsetY=y)
        if name == "trash":
            picture(button, "subasset", "editor_trash_button_normal", "editor_trash_button", TYPE="image")
            picture(button, "subasset", "editor_trash_button_active", TYPE="image", show="false")
    # For authors of the game: take the mark away to have them.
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
    for kind in KINDS:
        tab = picture(root, "Button", f"editor_classification_{kind}_mexican", GROUNDS[0], list="list_classification_selection",
                      loadClassification=f"classification_{kind}")
        picture(tab, "subasset", "editor_classification_glow", TYPE="image", x=-5, y=-5)
        for ground in GROUNDS:
            picture(tab, "subasset", ground, TYPE="image")
        picture(tab, "subasset", f"editor_classification_{kind}", TYPE="image")


def offer(root, kind, name, thing, what, chapter=SHOWN, angle=0):
    """Its ten pictures stand in the order that the code counts on."""
    button = picture(root, "Button", name, "editor_object_slot", list="list_object", classification=f"classification_{kind}",
                     chapterAvailable=2 if kind == "special_feature" else 1)
    if callable(what):
        child(button, "type", "Prefab")
        child(button, "prefabPath", f"data/editor/{name}.xml")
    else:
        child(button, "type", "Physic")
        child(button, "category", what)
        child(button, "objectAngle", angle)
    if chapter is not None:
        child(button, "chapter", chapter)

    for ground in GROUNDS[1:]:  # a corner in the colour of the table
        picture(button, "subasset", ground, TYPE="image", x=5, y=6, w=18, h=18)
    for table in TABLES:
        picture(button, "subasset", item(thing, table), f"{thing}_{FILES[table]}", TYPE="image", **turned(angle))
    picture(button, "subasset", "editor_lock", TYPE="image", x=84, y=48)
    picture(button, "subasset", "editor_heart_lock", TYPE="image", x=68, y=44)
    picture(button, "subasset", "editor_premium", TYPE="image", x=6, y=64)
    words(button, "subasset", "editor_object_heart_text", 18, WHITE, x=104, y=70, width=26, height=24, textstring="")
    return button


def turned(angle):
    """A picture of 124 x 92 in the middle of a slot of 134 x 104, turned about its middle and small enough to fit."""
    width, height = 124, 92
    across, down = abs(cos(radians(angle))), abs(sin(radians(angle)))
    scale = min(1, height / (width * down + height * across)) if angle % 180 else 1
    x, y = width * scale / 2, height * scale / 2
    turn = radians(angle)
    place = dict(x=round(67 - x * cos(turn) + y * sin(turn)), y=round(52 - x * sin(turn) - y * cos(turn)))
    return {**place, **(dict(angle=angle) if angle else {}), **(dict(scale=round(scale, 3)) if scale != 1 else {})}
