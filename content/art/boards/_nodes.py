"""What stands on the path of an act board: level plates, peppers, the marker, features, signs.

Each table serves its levels on a dish of its own. Whatever is locked is grey with a padlock, what can be
played next glows, what is done has the table's fresh colour and a tick.
"""

import math

from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, greyed, light, mix, shadow
from shapes import at, box, flat, line, n, oval, pepper, polygon, solid, star
from ui._signs import cup, missing_pepper, padlock, spanner, spark, tick
from ui.portraits import MOODS

RED = TABLES["tex_mex"]
LEVEL = 84  # a level's plate, with room for its tick
SLOTS = (86, 24)  # five, for the peppers caught


def wavy(count, radius, depth):
    """A rim of `count` waves."""
    points = []
    for i in range(count * 12):
        angle = math.radians(i * 30 / count)
        r = radius + depth * math.cos(count * angle)
        points.append(f"{n(r * math.cos(angle))} {n(r * math.sin(angle))}")
    return "M" + "L".join(points) + "z"


def tortilla(c, colour):
    """A sun of clay."""
    rays = solid(star(0, 0, 38, 30.5, 16), mix(colour, c.main, .35), 3)
    return rays + solid(oval(0, 0, 29), colour, 4, line("M-23 -8A24 24 0 0 1 -8 -23", light(colour), 4), 2.6)


def lifebelt(c, colour):
    stripes = "".join(at(0, 0, flat("M-9 -40H9L6 -20H-6z", WHITE), turn=turn) for turn in (45, 135, 225, 315))
    return solid(oval(0, 0, 36.5), colour, 5, stripes + line("M-30 -9A31 31 0 0 1 -9 -30", light(colour), 3.5))


def biscuit(c, colour):
    rim = solid(wavy(12, 35, 2.6), mix(colour, c.cream, .1), 4, line("M-29 -9A30 30 0 0 1 -9 -29", light(colour), 3.5))
    crumbs = "".join(at(31 * math.cos(a), 31 * math.sin(a), line("M-1.6 0H1.6", tone, 3), turn=math.degrees(a) + 70)
                     for a, tone in zip((math.radians(20 + i * 36) for i in range(10)), (WHITE, c.warm, c.second, c.accent) * 3))
    return rim + crumbs


def bottle_cap(c, colour):
    return solid(star(0, 0, 38, 33, 21), colour, 5, line("M-28 -9A29 29 0 0 1 -9 -28", light(colour), 3.5))


DISHES = {"tex_mex": tortilla, "fish": lifebelt, "candy": biscuit, "bbq": bottle_cap}


def level(table, state):
    """`state`: locked, open or done. The number is written into its middle by the game."""
    c = TABLES[table]
    colour = {"done": SHARED["pepper_green"], "open": c.warm, "locked": c.main}[state]
    middle = solid(oval(0, 0, 21.5), mix(c.cream, WHITE, .5), 0, flat(oval(1.5, 3, 20), WHITE), 2.4)
    dish = at(LEVEL / 2, LEVEL / 2, DISHES[table](c, colour), middle)
    if state == "locked":
        return greyed(dish) + at(LEVEL / 2, LEVEL / 2 - 1, padlock(31))
    return dish + (at(LEVEL - 17, 17, tick(28)) if state == "done" else "")


def marker():
    """It turns round the level to play: tongues of gold and white, about (0, 0)."""
    return "".join(at(0, 0, solid("M-15 -45Q0 -51 15 -45C14 -56 8 -64 -6 -65C0 -59 -4 -52 -15 -45z", (SHARED["gold"], WHITE)[i % 2], 2,
                                  outline=2.6),
                      turn=i * 36) for i in range(10))


def pepper_slots():
    """Slot i is 16 pixels to the right of the one before; the first pepper lies at 4, 2."""
    plate = solid(box(1, 1, SLOTS[0] - 2, SLOTS[1] - 2, 11), mix(RED.cream, WHITE, .3), 0, outline=2.2)
    return plate + "".join(at(12 + i * 16, 12, missing_pepper(16)) for i in range(5))


def small_pepper():
    return pepper(8, 10, 16.5)


# --- who and what waits beside the path -------------------------------------------------------------

def pedestal(c, width=74):
    return solid(f"M{n(-width / 2)} 0H{n(width / 2)}L{n(width / 2 - 7)} 15H{n(7 - width / 2)}z", c.second, 4,
                 line(f"M{n(7 - width / 2)} 4.5H{n(width / 2 - 14)}", light(c.second), 2.5))


def member(name, locked):
    """92 x 104: one of the family on a stand, or the crate that still hides them."""
    c = RED
    if not locked:
        who = draw(name, MOODS[name])
        return at(46, 84, pedestal(c)) + at(46, 49, who, scale=1.08)
    wood = SHARED["wood"]
    crate = solid(box(-31, -54, 62, 56, 7), wood, 5, flat(box(-31, -38, 62, 5) + box(-31, -16, 62, 5), shadow(wood))
                  + line("M-24 -48H14", light(wood), 3))
    eyes = "".join(flat(oval(x, -27, 5.5, 6.5), WHITE) + flat(oval(x + 1.5, -26, 3), INK) for x in (-8, 8))
    return at(46, 84, pedestal(c), crate, flat(box(-17, -37, 34, 21, 9), INK), eyes) + at(73, 80, padlock(30))


def feature(name, locked):
    """92 x 104: a signpost to the builder, the featured levels, the week's best or the challenges."""
    c, wood = RED, SHARED["wood"]
    post = solid(box(-5, -30, 10, 62, 3), wood, 3) + at(0, 30, flat(oval(0, 0, 18, 4), "#5a2a4a", .2))
    board = solid("M-39 -42Q-39 -48 -33 -48H33Q39 -48 39 -42V2Q39 8 33 8H-33Q-39 8 -39 2z", c.second, 4,
                  line("M-31 -42H22", light(c.second), 3))
    board += solid(oval(0, -20, 23.5), mix(c.cream, WHITE, .4), 0, outline=2.4)
    sign = at(0, -20, FEATURES[name]())
    picture = at(46, 64, post, board, sign)
    return greyed(picture) + at(74, 62, padlock(32)) if locked else picture


def challenge():
    """Two of the family, nose to nose."""
    return at(-9, 0, draw("dad", Pose(look=(1, 0), head=(4, 0), brows=(0, -1), mouth="grin")), scale=.36) + at(
        10, 0, draw("sis", Pose(look=(1, 0), head=(4, 0), brows=(0, -1), mouth="grin")), scale=-.36, scale_y=.36)


FEATURES = {"build": lambda: spanner(34), "featured": lambda: spark(34), "top_weekly": lambda: cup(34), "challenge": challenge}


def editor_pack(table, locked):
    """92 x 84: a bag of things to build with."""
    c = TABLES[table]
    bag = solid("M-30 -18H30L34 30Q0 38 -34 30z", c.main, 6, line("M-24 -12L-27 20", light(c.main), 3)
                + flat(star(2, 10, 13, 6.5), c.warm))
    things = (solid(polygon((-24, -16), (-12, -40), (0, -16)), c.warm, 3) + solid(box(-2, -34, 14, 20, 4), c.accent, 3)
              + solid(oval(20, -24, 10), c.band, 3))
    picture = at(46, 46, things, bag)
    return greyed(picture) + at(72, 62, padlock(32)) if locked else picture


def friend_frame(double):
    """It holds a picture of 33 x 33 at 10, 10 and points down at the level."""
    frame = "M7 1.5H46Q51.5 1.5 51.5 7V46Q51.5 51.5 46 51.5H34L26.5 60L19 51.5H7Q1.5 51.5 1.5 46V7Q1.5 1.5 7 1.5z"
    back = at(5, 4, solid(frame, mix(RED.band, INK, .3), 0)) if double else ""
    return back + solid(frame, RED.band, 4, flat(box(8, 8, 37, 37, 4), shadow(RED.band)) + flat(box(10, 10, 33, 33, 2), WHITE))
