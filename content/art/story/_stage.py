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
    return at(x, y, solid(box(-6, -6, 12, 120, 6), wood, 4),
              solid(oval(0, -26, 20, 27), wood, 5, flat(oval(-2, -27, 12, 18), mix(wood, INK, .25))), turn=turn, scale=scale)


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
    pegs = "".join(at(x, y, ball(0, 0, 21, colour), flat(oval(0, 0, 5.5), INK))
                   for x, y, colour in ((x1, y1, RED.accent), (x2, y2, CANDY.main)))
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


def bottle(x, y, colour, cap, turn=0, scale=1, squirt=0):
    """A bottle to press, and what comes out of it."""
    jet = ""
    if squirt:
        path = f"M0 -96C-4 {-110 - squirt * .4:.0f} 14 {-110 - squirt * .7:.0f} 4 {-100 - squirt}"
        jet = (line(path, INK, 22) + line(path, colour, 16)
               + at(4, -104 - squirt, solid(oval(0, 0, 17, 14), colour, 3), flat(oval(-20, 6, 6) + oval(22, -8, 7), colour)))
    return at(x, y, jet, solid("M-10 -66L-4 -98H4L10 -66z", cap, 2), solid("M-27 30V-46C-27 -68 27 -68 27 -46V30Q0 38 -27 30z", colour, 6,
              flat(box(-30, -30, 60, 34), RED.cream) + flat(star(0, -13, 12, 5.6), cap)
                                                                           + line("M-18 -42Q-17 -52 -8 -55", light(colour), 4)),
              turn=turn, scale=scale)


def bubble(x, y, r, colour=CANDY.main):
    """Of chewing gum, with whoever is in it behind."""
    shine = line(f"M{n(-r * .72)} {n(-r * .2)}A{n(r * .76)} {n(r * .76)} 0 0 1 {n(-r * .2)} {n(-r * .72)}", WHITE, r * .07)
    return at(x, y, flat(oval(0, 0, r), colour, .3), line(oval(0, 0, r), INK, 4.5), line(oval(0, 0, r - 5), mix(colour, WHITE, .3), 5),
              shine, flat(oval(r * .5, r * .5, r * .07), WHITE))


def splash(x, y, size=1):
    """Where something has fallen into the water."""
    drops = "".join(at(dx, dy, solid("M0 -9C6 0 7 8 0 8C-7 8 -6 0 0 -9z", "#c8f0fb", 1, outline=2.4), turn=turn)
                    for dx, dy, turn in ((-44, -34, -35), (-16, -54, -10), (20, -52, 12), (46, -32, 35)))
    return at(x, y, solid("M-62 4C-56 -22 -44 -14 -38 -26C-30 -10 -20 -22 -12 -34C-4 -14 8 -20 14 -32C22 -14 34 -16 40 -24"
                          "C46 -12 56 -18 62 4Q0 24 -62 4z", "#e9fbff", 4), drops, scale=size)
