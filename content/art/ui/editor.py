"""The level editor's palette: what can be built, in the colours of each table, and the frames and tools round it.

The palette keeps 77 pixels free at the left (tables), 77 at the right (kinds) and 116 at the bottom (objects)."""

from levels import _icons
from levels._sheets import frames, size
from palettes import INK, TABLES, WHITE, light, mix, shadow
from palettes import SHARED as PAINT
from shapes import at, band, box, flat, line, oval, solid, star, svg
from ui._buttons import round_button
from ui._signs import WHITE_SIGNS, heart, padlock
from ui.hud import wooden_ring

RED = TABLES["tex_mex"]
WOOD = PAINT["wood"]
SHORT = {"tex_mex": "texmex", "fish": "fish", "candy": "candy", "bbq": "bbq"}
OBJECT, TAB = (124, 92), 66

# A band between two of these.
PAIRS = {"tomato": 56, "lime_wedge": 56, "guacamole_bowl": 46, "avocado_a": 56, "avocado_b": 44}
ROCKERS = "tortilla_full", "tortilla_empty"
# Object and the frame that shows it best.
SINGLES = {"cactus_mad": "angry", "cactus_horizontal": "angry", "cactus_vertical": "angry", "hot_sauce": "burn_0", "cactus_girl": "angry",
           "cactus_boy": "walk_0",
           "salsa_bottle": "spin_0", "sun_blow": "blow_1", "sun_blow_reverse": "blow_1", "cannon_raw": "empty", "cannon_rotator": "empty",
           "straight_bar_short": "idle", "straight_bar": "idle", "straight_bar_long": "idle", "round_bar": "idle",
           "round_bar_big": "idle",
           "platform_static": "idle"}
SETS = {
    "teleport": (("teleport_entrance", "idle", 32, 46, .62), ("teleport_exit", "idle", 92, 46, .62)),
    "teleport_inversed": (("teleport_inversed_entrance", "idle", 32, 46, .62), ("teleport_inversed_exit", "idle", 92, 46, .62)),
    "stretcher": (("stretcher", "angry", 62, 36, .38), ("stretch_house", "calm", 62, 71, .46)),
    "smoker": (("smoker", "whole", 76, 46, .58), ("squirter", "angry", 24, 46, .68)),
}


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/editor/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for table in TABLES:
        for name, picture in objects(table):
            yield f"{name}_{SHORT[table]}", *OBJECT, picture
    yield from frame()
    yield from tabs()
    yield from tools()


# --- objects ---------------------------------------------------------------------------------------

def objects(table):
    c = TABLES[table]
    for thing, scale in PAIRS.items():
        idle = next(iter(frames(thing, table).values()))
        ends = "".join(at(x, 42, idle, scale=scale / 100) for x in (24, 100))
        peg = "".join(at(x, 42, frames("peg", table)["idle"], scale=.7) for x in (24, 100))
        rubber = band(24, 42, 100, 42, c.band, c.stripe, 9, 9)
        yield f"pair_{thing}", (ends + rubber + peg if thing == "guacamole_bowl" else rubber + ends)
    for thing in ROCKERS:
        yield f"pair_{thing}", at(62, 38, band(-80, 0, 80, 0, c.band, c.stripe, 12, 9), frames(thing, table)["idle"], scale=.62)
    for thing, pose in SINGLES.items():
        yield thing, fitted(thing, pose, table)
    for name, parts in SETS.items():
        yield f"set_{name}", "".join(at(x, y, frames(thing, table)[pose], scale=scale) for thing, pose, x, y, scale in parts)


def fitted(thing, pose, table):
    width, height = size(thing)
    scale = min(1, 112 / width, 84 / height)
    return at(OBJECT[0] / 2, OBJECT[1] / 2, frames(thing, table)[pose], scale=scale)


# --- the frame --------------------------------------------------------------------------------------

def frame():
    yield ("editor_shelf", 1024, 116, flat(box(0, 0, 1024, 116), shadow(WOOD)), flat(box(0, 4, 1024, 112), WOOD),
           flat(box(0, 4, 1024, 4), light(WOOD)), *grain(1024, 116))
    for side in ("left", "right"):
        inner = 73 if side == "left" else 0
        yield (f"editor_side_{side}", 77, 652, flat(box(0, 0, 77, 652), mix(WOOD, INK, .08)), flat(box(inner, 0, 4, 652), INK, .5),
               flat(box(0, 0, 77, 4), light(WOOD)))
    yield ("editor_object_slot", 134, 104, flat(box(2, 2, 130, 100, 16), shadow(WOOD)),
           flat(box(2, 5, 130, 97, 16), mix(RED.cream, WHITE, .5)))
    yield "editor_object_slot_locked", 134, 104, flat(box(2, 2, 130, 100, 16), INK, .45)
    yield "editor_lock", 44, 50, at(22, 24, padlock(46))
    yield "editor_heart_lock", 62, 56, at(31, 28, heart(54)), at(31, 27, padlock(24))
    yield "editor_premium", 34, 34, at(17, 17, solid(star(0, 0, 15.5, 7.8), PAINT["gold"], 3, outline=2.6))
    for way, sign in (("left", "previous"), ("right", "next")):
        yield (f"editor_{way}_navigating_arrow", 54, 92, solid(box(2, 2, 50, 88, 16), RED.warm, 5, line("M14 9H34", light(RED.warm), 3)),
               at(27, 44, WHITE_SIGNS[sign], scale=1.2))
    for number, turn, colour in ((1, -7, RED.warm), (2, 6, RED.second)):
        yield (f"ui_tape{number}", 150, 40,
               at(75, 20, flat("M-68 -13H68L64 -6L68 0L64 7L68 13H-68L-64 6L-68 0L-64 -7z", mix(colour, WHITE, .35), .92), turn=turn / 3))
    # As large as what the lesson in building has placed there.
    yield "editor_tomato_indicator_texmex", 320, 60, '<g opacity=".45">', band(30, 30, 290, 30, RED.band, RED.stripe, 12, 7), *(
        at(x, 30, frames("tomato", "tex_mex")["idle"]) for x in (30, 290)), "</g>"
    yield "editor_delete_mark", 40, 40, solid(oval(20, 20, 18), RED.band, 3), at(20, 20, WHITE_SIGNS["close"], scale=.8)


def grain(width, height):
    return (line(f"M{x} {y}h{length}", shadow(WOOD), 2)
            for x, y, length in ((40, 24, 160), (330, 100, 200), (610, 20, 120), (800, 92, 150), (120, 104, 90))
            if y < height and x < width)


# --- tabs and tools ------------------------------------------------------------------------------------

def tabs():
    """66 x 66. A tab's picture lies on the ground of the table that is shown."""
    for number, (table, c) in enumerate(TABLES.items(), 1):
        yield (f"editor_chapter_{number}", TAB, TAB, tab(c.main), flat(oval(33, 31, 23), mix(c.haze, WHITE, .5)),
               at(33, 33, frames("cactus_mad", table)["angry"], scale=.46))
        yield f"editor_classification_{ {'tex_mex': 'mexican'}.get(table, table) }_bg", TAB, TAB, tab(c.second)
    yield "ui_editor_chapter_glow", 76, 76, flat(box(0, 0, 76, 76, 22), "#fff3b0", .9)
    yield "editor_classification_glow", 76, 76, flat(box(0, 0, 76, 76, 22), "#fff3b0", .9)
    yield "ui_editor_minilock", 28, 32, at(14, 17, padlock(28))
    for name, picture in KINDS.items():
        yield f"editor_classification_{name}", TAB, TAB, flat(oval(33, 31, 23), WHITE, .92), at(33, 31, picture())


def tab(colour):
    return solid(box(2, 2, TAB - 4, TAB - 4, 16), shadow(colour), 0, flat(box(3, 2, TAB - 6, TAB - 11, 14), colour)
                 + line("M16 8H38", light(colour), 3))


def little(thing, pose, scale, turn=0):
    return lambda: at(0, 0, frames(thing, "tex_mex")[pose], scale=scale, turn=turn)


KINDS = {
    "static": lambda: at(0, -2, band(-13, 0, 13, 0, RED.band, RED.stripe, 7, 4),
                         *(at(x, 0, frames("tomato", "tex_mex")["idle"], scale=.26) for x in (-13, 13))),
    "slide": little("lime_wedge", "idle", .62),
    "rotate": little("guacamole_bowl", "idle", .38),
    "moving": little("avocado_a", "walk_0", .48),
    "danger": little("cactus_mad", "angry", .38),
    "machines": little("cannon_raw", "dad", .36),
    "special_feature": lambda: at(0, 0, _icons.skip_ability(), scale=1),
}


def tools():
    """68 x 68, each also as it looks while it is on."""
    for name, colour, sign in (("back", RED.band, "back"), ("play", PAINT["pepper_green"], "play"), ("clean", RED.warm, "replay"),
                               ("trash", RED.main, "trash"),
                               ("save", RED.second, "save"), ("load", RED.second, "list"), ("prefab_save", RED.second, "copy")):
        button = at(2, 2, round_button(colour, at(32, 29, WHITE_SIGNS[sign])))
        yield f"editor_{name}_button", 68, 68, button
        yield f"editor_{name}_button_active", 68, 68, flat(oval(34, 34, 34), "#fff3b0"), button
    yield "editor_tool_frame", 80, 80, wooden_ring(80)

