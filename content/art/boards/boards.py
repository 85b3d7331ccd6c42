"""The act boards of the four tables: their worlds by the hour, and all that stands on them."""

from boards import _bbq, _candy, _decorations, _fish, _keepers, _nodes, _pinata, _tex_mex
from boards._land import HEIGHT, WIDTH, at_hour
from palettes import FAMILY
from shapes import at, svg

WORLDS = {"tex_mex": _tex_mex, "fish": _fish, "candy": _candy, "bbq": _bbq}
SHORT = {"tex_mex": "texmex", "fish": "fish", "candy": "candy", "bbq": "bbq"}


def pictures():
    for folder, drawings in (*((table, of_table(table)) for table in SHORT), ("common", common())):
        for name, width, height, *parts in drawings:
            yield f"assets/ui/board/{folder}/{name}.png", svg(width, height, *parts), width, height


def of_table(table):
    for act, ending in ((1, ""), (2, "_2"), (3, "_3")):
        yield f"UI_{SHORT[table]}_menu_bg{ending}", WIDTH, HEIGHT, WORLDS[table].world(act)
        for number, parts in enumerate(_decorations.OF_TABLE[table], 1):
            decoration = at_hour(_decorations.decoration(parts), act, WORLDS[table].DUSK)
            yield f"UI_{SHORT[table]}_menu_deco_{number}{ending}", 140, 120, at(70, 112, decoration)
    for state in ("locked", "open", "done"):
        yield f"level_{state}", _nodes.LEVEL, _nodes.LEVEL, _nodes.level(table, state)
    for frame in _keepers.GATE_FRAMES:
        yield f"gate_{frame}", 130, 134, at(65, 78, _keepers.gate(table, frame), scale=.77)
    # Feet at the same place in all; those who hold a sign stand a little to the left.
    for name, mood in (("1", "angry"), ("2", "blink"), ("grumpy", "evil")):
        yield f"blocker_{name}", 120, 108, at(50, 58, _keepers.blocker(table, "hearts", mood), scale=.78)
    for name, mood in (("", "angry"), ("_2", "blink"), ("_grumpy", "evil")):
        yield f"blocker_staff{name}", 120, 108, at(50, 58, _keepers.blocker(table, "staff", mood), scale=.78)


def common():
    yield "levelButton_ghost", 84, 84
    yield "metagame_in_progress_swirlies", 132, 132, at(66, 66, _nodes.marker(), scale=.96)
    yield "UI_texmex_menu_path_empty_peppers", *_nodes.SLOTS, _nodes.pepper_slots()
    yield "UI_texmex_menu_pepper", 16, 19, _nodes.small_pepper()
    yield "ui_main_menu_picture", 53, 62, _nodes.friend_frame(False)
    yield "ui_main_menu_picture_double", 58, 66, _nodes.friend_frame(True)
    for locked, ending in ((False, ""), (True, "_lock")):
        for member in FAMILY:
            yield f"UI_texmex_menu_{member}{ending}", 92, 104, _nodes.member(member, locked)
        for feature in _nodes.FEATURES:
            yield f"feature_{feature}{ending}", 92, 104, _nodes.feature(feature, locked)
    for table in ("fish", "candy", "bbq"):  # what the first table has to build with is there from the start
        short = SHORT[table]
        yield f"ui_{short}_editor_pack", 92, 84, _nodes.editor_pack(table, False)
        yield f"ui_{short}_editor_pack_Lock", 92, 84, _nodes.editor_pack(table, True)
    for number, frame in enumerate(_pinata.running(), 1):
        yield f"pinata_{number}", 123, 103, frame
    for number, frame in enumerate(_pinata.dropping(), 1):
        yield f"pinata_peppers_{number}", 64, 104, frame
