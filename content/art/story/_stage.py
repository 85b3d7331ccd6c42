"""What the pages of the stories share: the family on a stage, the pinata, and what makes a scene move."""

import math

from _pinata import pinata
from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, light, mix
from shapes import at, ball, band, box, flat, line, n, oval, pepper, solid, star

WIDTH, HEIGHT = 1024, 768
RED, FISH, CANDY, BBQ = TABLES.values()


def who(member, x, y, scale=2, flip=False, **pose):
    """One of the family; `flip` turns the face to the left."""
    return at(x, y, draw(member, Pose(**pose)), scale=-scale if flip else scale, scale_y=scale)


def donkey(x, y, scale=1.5, flip=True, turn=0, **shape):
    """The pinata; it looks to the right when flipped."""
    return at(x, y, pinata(**shape), turn=turn, scale=-scale if flip else scale, scale_y=scale)


def spoon(x, y, turn=0, scale=1):
    wood = SHARED["wood"]
    return at(x, y, solid(box(-6, -6, 12, 120, 6), wood, 4), solid(oval(0, -26, 20, 27), wood, 5, flat(oval(-2, -27, 12, 18), mix(wood, INK, .25))), turn=turn, scale=scale)


def puff(x, y, size=1, colour=WHITE):
    """Dust or smoke."""
    blobs = oval(-26, 0, 20) + oval(0, -8, 27) + oval(27, 0, 19) + oval(0, 10, 22)
    return at(x, y, flat(blobs, mix(colour, RED.main, .2)), at(-3, -4, flat(blobs, colour), scale=.9), scale=size)


def bang(x, y, size=1, colour=RED.warm):
    return at(x, y, solid(star(0, 0, 62, 30, 9), colour, 6, flat(star(0, 0, 40, 20, 9, -70), WHITE)), scale=size)


def speed(x, y, length, turn=0, gaps=(0, 18, 34)):
    """Lines behind somebody fast."""
    return at(x, y, *(line(f"M{20 * (i % 2)} {gap}H{n(length - 34 * (i % 2))}", WHITE, 6) for i, gap in enumerate(gaps)), turn=turn)


def peppers(*places):
    """(x, y, size, turn) each."""
    return "".join(pepper(x, y, size, turn=turn) for x, y, size, turn in places)


def dotted(points, colour=WHITE, size=5):
    """The way something has come: dots through (x, y) points, growing."""
    dots = []
    for i in range(28):
        t = i / 27 * (len(points) - 1)
        k = min(int(t), len(points) - 2)
        t -= k
        (x1, y1), (x2, y2) = points[k], points[k + 1]
        smooth = (1 - math.cos(math.pi * t)) / 2
        dots.append(flat(oval(x1 + (x2 - x1) * t, y1 + (y2 - y1) * smooth, size * (.5 + i / 40)), colour))
    return "".join(dots)


def rubber(x1, y1, x2, y2, sag, width=22):
    """A striped band between two pegs."""
    pegs = "".join(at(x, y, ball(0, 0, 21, colour), flat(oval(0, 0, 5.5), INK)) for x, y, colour in ((x1, y1, RED.accent), (x2, y2, CANDY.main)))
    return band(x1, y1, x2, y2, RED.band, RED.stripe, width, sag) + pegs


def cloth(colour, trim, top=610):
    """The table in front, with its hem."""
    edge = f"M-20 {top}Q512 {top - 44} 1044 {top}V790H-20z"
    zigzag = f"M-20 {top + 66}" + "".join(f"L{x} {n(top + 54 - 44 * math.sin(math.pi * (x + 20) / 1064) + (0 if i % 2 else 24))}"
                                            for i, x in enumerate(range(0, 1061, 38)))
    return solid(edge, colour, 0, line(zigzag, trim, 11) + at(0, 12, line(f"M-20 {top}Q512 {top - 44} 1044 {top}", light(colour), 5)), 5)


def sweat(x, y, turn=0, scale=1.6):
    return at(x, y, solid("M0 -8C5 0 6 7 0 7C-6 7 -5 0 0 -8z", "#8fdcf5", 1, outline=2.4), turn=turn, scale=scale)


def drool(x, y, length, scale=1):
    return at(x, y, solid(f"M-4 0H4V{length}A4 4 0 0 1 -4 {length}z", "#c8f0fb", 0, outline=2.2), scale=scale)


def flame(x, y, scale=1, turn=0):
    tongue = "M-16 6C-26 -14 -8 -20 2 -48C10 -28 28 -14 16 6Q0 16 -16 6z"
    return at(x, y, solid(tongue, BBQ.warm, 3, at(0, 4, flat(tongue, "#fff0a8"), scale=.52)), turn=turn, scale=scale)
