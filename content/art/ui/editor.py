"""The level editor's palette: what can be built, in the colours of each table, and the frames and tools round it.

The palette keeps 77 pixels free at the left (tables), 77 at the right (kinds) and 116 at the bottom (objects)."""

from math import atan2, cos, degrees, hypot, radians, sin

from kinds import KINDS, OFFERS
from levels._sheets import frames, size
from palettes import INK, TABLES, WHITE, light, mix, shadow
from palettes import SHARED as PAINT
from pieces import item
from shapes import at, band, box, flat, line, n, oval, solid, star, svg
from ui._buttons import round_button
from ui._signs import WHITE_SIGNS, heart, padlock

RED = TABLES["tex_mex"]
WOOD = PAINT["wood"]
PIECE, ROOM, TAB = (124, 92), (114, 78), 66

ZONE = "teleport_death"
LARGE, LEGIBLE = .72, .48  # scales of things in a picture


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/editor/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for table in TABLES:
        for offer in OFFERS:
            yield item(offer.name, table), *PIECE, drawn(offer.piece, table)
    yield from frame()
    yield from tabs()
    yield from tools()


# --- pieces ----------------------------------------------------------------------------------------

def drawn(piece, table):
    """As it stands in a level, only closer together, as far as that keeps its things legible."""
    for closeness in range(8, 1, -1):
        things = list(things_of(piece, closeness / 10))
        left, top, right, bottom = borders(things)
        scale = min(LARGE, ROOM[0] / (right - left), ROOM[1] / (bottom - top))
        if scale >= LEGIBLE:
            break
    middle = (left + right) / 2, (top + bottom) / 2
    pegs = [place_on(piece.parts[number], closeness / 10, x, y) for number, x, y in piece.band]
    c = TABLES[table]
    rubber = band(*pegs[0], *pegs[1], c.band, c.stripe, 7, 6) if pegs else ""
    return at(PIECE[0] / 2, PIECE[1] / 2 - 3, at(
        -middle[0], -middle[1], *(at(x, y, look(thing, table), turn=turn, scale=stretch, scale_y=1) for thing, x, y, turn, stretch in things),
        rubber, *(at(x, y, look("peg", table)) for x, y in pegs)), scale=scale)


def look(thing, table):
    """What all tables share has one look."""
    if thing == ZONE:  # drawn by the game itself
        return flat(box(-60, -30, 120, 60), "#7cfc00", .5) + line(box(-60, -30, 120, 60), "#555555", 1.5)
    kind = KINDS[thing]
    poses = frames(thing, "tex_mex" if kind.shared else table)
    return poses[kind.pose] if kind.pose else next(iter(poses.values()))


def things_of(piece, closeness):
    """Each as (thing, x, y, turn, how much it is stretched), those below first."""
    for part in piece.parts:
        x, y = place_on(part, closeness)
        if part.rail:
            dx, dy = (way * closeness for way in part.rail)
            bar = "footpath" if KINDS[part.thing].walks else "straight_bar"
            yield bar, x + dx / 2, y + dy / 2, degrees(atan2(dy, dx)), hypot(dx, dy) / size(bar)[0]
    for part in piece.parts:
        if part.thing == "rotating_point":  # seen by authors only
            continue
        kind = KINDS[part.thing]
        if kind.ring:
            yield kind.ring, *place_on(part, closeness), 0, 1
        for thing, dx, dy in kind.beside:
            yield thing, *place_on(part, closeness, dx, dy), part.angle, 1
        yield part.thing, *place_on(part, closeness), part.angle, 1


def place_on(part, closeness, dx=0, dy=0):
    turn = radians(part.angle)
    return (part.x * closeness + dx * cos(turn) - dy * sin(turn), part.y * closeness + dx * sin(turn) + dy * cos(turn))


def borders(things):
    corners = []
    for thing, x, y, turn, stretch in things:
        width, height = (120, 60) if thing == ZONE else size(thing)
        across, down = abs(cos(radians(turn))), abs(sin(radians(turn)))
        half = (width * stretch * across + height * down) / 2, (width * stretch * down + height * across) / 2
        corners += [(x - half[0], y - half[1]), (x + half[0], y + half[1])]
    return *map(min, zip(*corners)), *map(max, zip(*corners))


# --- the frame --------------------------------------------------------------------------------------

def frame():
    yield ("editor_shelf", 1024, 116, *boards(1024, 2, 58), flat(box(0, 0, 1024, 5), INK, .55), flat(box(0, 5, 1024, 4), light(WOOD)))
    for side, edge, shine in (("left", 73, 69), ("right", 0, 4)):
        upright = at(77, 0, *boards(652, 1, 77), turn=90)
        yield f"editor_side_{side}", 77, 652, upright, flat(box(edge, 0, 4, 652), INK, .55), flat(box(shine, 0, 4, 652), light(WOOD))
    for table, c in TABLES.items():
        ground = mix(c.haze, WHITE, .6)
        slot = solid(box(2, 2, 130, 100, 16), shadow(WOOD), 0, flat(box(3, 6, 128, 95, 14), ground) + flat(box(3, 88, 128, 13), mix(ground, c.main, .22)))
        yield "editor_object_slot" if table == "tex_mex" else item("editor_object_slot", table), 134, 104, slot
    yield "editor_lock", 44, 50, at(22, 24, padlock(46))
    yield "editor_heart_lock", 50, 48, at(28, 25, heart(42)), at(10, 12, padlock(20))  # the price is written on it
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
    # Seen round a peg, too.
    cross = "M-13 -13L13 13M13 -13L-13 13"
    yield "editor_delete_mark", 56, 56, at(28, 28, flat(oval(0, 0, 27), WHITE, .75), line(cross, INK, 13), line(cross, RED.band, 7.5))


def boards(length, count, width):
    """Lying wood with its grain, a soft ground for what can be pressed."""
    yield flat(box(0, 0, length, count * width), WOOD)
    for board in range(count):
        top = board * width
        if board:
            yield flat(box(0, top - 1, length, 3), shadow(WOOD), .7)
        for number in range(length // 150 + 1):
            x, y = 150 * number + 47 * board - 20, top + width * (.3 + .2 * (number % 3))
            yield f'<g opacity=".4">{line(f"M{x} {n(y)}q30 -5 62 0t54 1", shadow(WOOD), 2.4)}</g>'
            yield f'<g opacity=".5">{line(f"M{x + 34} {n(y + 9)}q20 3 44 0", light(WOOD), 2)}</g>'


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
    for kind, part in TAB_SIGNS.items():
        for table in TABLES:
            yield item(f"editor_classification_{kind}", table), TAB, TAB, flat(oval(33, 31, 23), WHITE, .92), at(33, 31, part(table))


def tab(colour):
    return solid(box(2, 2, TAB - 4, TAB - 4, 16), shadow(colour), 0, flat(box(3, 2, TAB - 6, TAB - 11, 14), colour)
                 + line("M16 8H38", light(colour), 3))


def little(thing, scale):
    return lambda table: at(0, 0, look(thing, table), scale=scale)


def little_pair(table):
    c = TABLES[table]
    return at(0, -2, band(-13, 0, 13, 0, c.band, c.stripe, 7, 4), *(at(x, 0, look("tomato", table), scale=.26) for x in (-13, 13)))


TAB_SIGNS = {
    "static": little_pair,
    "slide": little("lime_wedge", .62),
    "rotate": little("guacamole_bowl", .38),
    "moving": little("avocado_a", .48),
    "danger": little("cactus_mad", .38),
    "machines": little("cannon_raw", .4),
    "special_feature": little("teleport_entrance", .48),
}

# A broom, and what flies before it.
SWEEP = (line("M12 -15L2 0", WHITE, 4.5) + flat("M-5 -3L7 5L1 16C-8 16 -15 11 -17 4z", WHITE)
         + line("M-5 3L-9 9M0 7L-4 13", RED.band, 2.2) + "".join(flat(oval(x, y, r), WHITE) for x, y, r in ((-14, -5, 2.6), (-8, -13, 3.2), (-17, -13, 1.8))))


def tools():
    """68 x 68. Deleting goes on until it is ended, and shows it."""
    for name, colour, sign in (("back", RED.band, "back"), ("play", PAINT["pepper_green"], "play"), ("clean", RED.band, "sweep"),
                               ("trash", RED.main, "trash"),
                               ("save", RED.second, "save"), ("load", RED.second, "list"), ("prefab_save", RED.second, "copy")):
        button = at(2, 2, round_button(colour, at(32, 29, {**WHITE_SIGNS, "sweep": SWEEP}[sign])))
        yield f"editor_{name}_button", 68, 68, button
        if name == "trash":
            yield "editor_trash_button_active", 68, 68, flat(oval(34, 34, 34), "#fff3b0"), button

