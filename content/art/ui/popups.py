"""What only popups show: their cards, and what lies on them that no other screen has."""

import math

from characters._family import Pose, draw
from palettes import FAMILY, INK, SHARED, WHITE, mix
from shapes import at, box, flat, line, n, oval, solid, star, svg
from ui._buttons import button
from ui._cards import CARDS, RIBBON, TRAY_BELOW_RIBBON, TRAY_RIM
from ui._frames import RED, hollow, paper, paper_colour, ribbon, tray
from ui._signs import SIGNS
from ui.kit import hole


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/popups/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for name, (width, height) in CARDS.items():
        yield f"titled_{name}", width, height, titled(width, height)
    for name, width in (("medium", 220), ("large", 288)):
        yield f"hollow_{name}", width, 98, hollow(width, 98)
    yield "panel", 260, 130, panel(260, 130)
    yield "panel_wide", 560, 130, panel(560, 130)
    yield "friend_entry", 214, 54, panel(214, 54, 14), at(170, 2, flat(oval(25, 25, 20), mix(RED.cream, INK, .22)), flat(oval(25, 27, 18), mix(RED.cream, INK, .12)), scale=.8)
    yield "slot", 92, 92, panel(92, 92, 18)
    yield "slot_wide", 124, 98, panel(124, 98, 18)
    yield from end_of_level()


def titled(width, height):
    top, length = TRAY_BELOW_RIBBON, 460
    return (at(0, top, tray(width, height - top), at(24, 30, paper(width - TRAY_RIM[0], height - top - TRAY_RIM[1])))
            + at((width - length) / 2, RIBBON, ribbon(length, 78, RED.band)))


def panel(width, height, corner=20):
    """A patch of the paper that holds together what belongs together."""
    return flat(box(0, 0, width, height, corner), mix(paper_colour(RED), RED.warm, .3))


# --- the end of a level ----------------------------------------------------------------------------

def end_of_level():
    for member in FAMILY:
        yield f"{member}_win", 168, 168, cheering(member, Pose(mouth="laugh", eyes="happy", head=(2, 0), arms=(55, 62), extra="sparks"))
        yield f"{member}_done", 168, 168, cheering(member, Pose(mouth="smile", eyes="open", head=(2, 0), arms=(40, 40)))
    yield "stamp", 126, 126, at(63, 63, solid(star(0, 0, 60, 50, 14), RED.band, 5), turn=-12)
    yield "big_pepper", 70, 70, at(35, 35, SIGNS["pepper"](60))
    yield "big_hole", 70, 70, at(-1, -1, hole(66), scale=1)
    yield "tiny_holes", 186, 34, *(at(38 * i, 0, hole(28)) for i in range(5))
    yield "sum_line", 410, 6, line("M3 3H407", mix(RED.warm, paper_colour(RED), .25), 5)
    # Over a medium button and the hollow that it lies in: what can't be pressed stands out from nothing.
    yield "locked_medium", 224, 110, (flat(box(0, 11, 222, 99, 20), paper_colour(RED)) + at(11, 23, button(200, 76, SHARED["grey"]))
                                      + at(196, 30, SIGNS["lock"](44)))
    yield "halo", 230, 106, line(box(9, 9, 212, 88, 28), SHARED["gold"], 9)


def cheering(member, pose):
    rays = "".join(flat(f"M105 105L{n(x1)} {n(y1)}L{n(x2)} {n(y2)}z", mix(RED.sky, WHITE, .35)) for x1, y1, x2, y2 in sunbeams())
    disc = flat(oval(105, 105, 100), RED.sky)
    clip = f'<clipPath id="disc"><path d="{oval(105, 105, 100)}"/></clipPath>'
    scene = disc + clip + f'<g clip-path="url(#disc)">{rays}</g>' + at(105, 118, draw(member, pose), scale=2.15)
    return at(0, 0, scene, scale=.8)


def sunbeams():
    for i in range(12):
        a, b = math.radians(i * 30 - 7), math.radians(i * 30 + 7)
        yield 105 + 130 * math.cos(a), 105 + 130 * math.sin(a), 105 + 130 * math.cos(b), 105 + 130 * math.sin(b)
