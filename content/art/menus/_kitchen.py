"""The chapter menu: a market in the family's kitchen, one stall for each of the four tables."""

import math

from boards import _tex_mex as world
from boards._land import cloud, curve, glow
from palettes import SHARED, TABLES, WHITE, mix, shadow
from shapes import at, box, flat, line, n, oval, polygon, star

WIDTH, HEIGHT = 1024, 768
RED, FISH, CANDY, BBQ = TABLES.values()
STALL = 190, 400  # four of them fit on a screen of 800
AWNING = 66  # high; the name is written on its board


def kitchen():
    """A tiled wall in the morning sun, pans on their hooks, and a floor that runs to the back."""
    wall, floor = mix(FISH.haze, RED.cream, .5), mix(RED.haze, RED.cream, .35)
    yield flat(box(0, 0, WIDTH, HEIGHT), mix(wall, FISH.far, .22))
    paints = [mix(colour, wall, .62) for colour in (RED.main, FISH.main, CANDY.main, RED.warm, RED.second)]
    for row in range(9):
        for column in range(17):
            x, y = column * 64 - 32, row * 64 - 14
            yield flat(box(x + 2, y + 2, 60, 60, 7), mix(wall, WHITE, .35))
            if (column + 2 * row) % 5 == 0:  # a painted one
                paint = paints[(column + row) % 5]
                yield flat(star(x + 32, y + 32, 21, 9, 4) + oval(x + 12, y + 12, 4) + oval(x + 52, y + 12, 4) + oval(x + 12, y + 52, 4)
                           + oval(x + 52, y + 52, 4), paint)
                yield flat(oval(x + 32, y + 32, 5), mix(wall, WHITE, .35))
    for x, width in ((-40, 260), (320, 240), (690, 300)):
        yield flat(polygon((x, 0), (x + width * .55, 0), (x + width * 1.3, 560), (x + width * .55, 560)), "#fff3c4", .3)
    yield flat(box(0, 545, WIDTH, 16), mix(RED.second, wall, .45)) + flat(box(0, 561, WIDTH, 6), mix(RED.second, wall, .2))
    yield flat(box(0, 567, WIDTH, HEIGHT), floor)
    edges = [567, 590, 622, 666, 726, 800]
    for row, (near, far) in enumerate(zip(edges[1:], edges)):
        for column in range(-12, 12):
            if (row + column) % 2:
                corners = ((column, far), (column + 1, far), (column + 1, near), (column, near))
                yield flat(polygon(*((512 + i * 80 * (1 + (y - 567) / 190), y) for i, y in corners)), mix(floor, RED.main, .16))
    yield rail()


def rail():
    """Pans, ladles and a garland of peppers over everything."""
    iron = mix(BBQ.main, FISH.haze, .45)
    parts = [flat(box(0, 30, WIDTH, 7, 3), iron)]
    for x, size, colour in ((54, 30, RED.main), (132, 22, FISH.main), (900, 26, CANDY.main), (976, 32, BBQ.main)):
        soft = mix(colour, FISH.haze, .5)
        parts.append(line(f"M{x} 34v24", iron, 4) + flat(box(x - 4, 54, 8, 34, 4), mix(soft, WHITE, .2))
                      + flat(oval(x, 86 + size, size), soft) + flat(oval(x - 3, 83 + size, size * .72), mix(soft, WHITE, .25)))
    for i in range(9):
        x = 330 + i * 46
        y = 40 + 16 * math.sin(math.pi * i / 8)
        tone = mix((RED.band, RED.warm, SHARED["pepper_green"])[i % 3], FISH.haze, .4)
        parts.append(at(x, y, flat("M-6 0C-11 12 -6 26 5 32C1 22 9 12 7 0z", tone)
                        + flat("M-7 1Q0 -7 8 1z", mix(SHARED["pepper_green"], FISH.haze, .4)), turn=(-1) ** i * 6))
    return "".join(parts)


def stall(number):
    """An awning with an empty board, a look into that world behind the acts, and a counter."""
    c = list(TABLES.values())[number - 1]
    width, height = STALL
    inside = box(10, 40, width - 20, height - 52, 10)
    view = (f'<clipPath id="view"><path d="{inside}"/></clipPath><g clip-path="url(#view)">'
            + VIEWS[number - 1](c) + flat(inside, mix(c.cream, WHITE, .5), .3) + "</g>")
    posts = (flat(box(4, 30, 10, height - 40, 4), mix(c.main, SHARED["wood"], .5))
             + flat(box(width - 14, 30, 10, height - 40, 4), mix(c.main, SHARED["wood"], .5)))
    counter = flat(box(0, height - 44, width, 40, 8), shadow(c.main)) + flat(box(0, height - 48, width, 38, 8), c.main) + "".join(
        flat(star(x, height - 28, 7, 3.4, 4), c.warm) for x in range(20, width, 37))
    strips, scallops = [], 9
    step = width / scallops
    for i in range(scallops):
        colour = c.main if i % 2 else c.cream
        strips.append(flat(f"M{n(i * step)} 6H{n((i + 1) * step)}V62A{n(step / 2)} 12 0 0 1 {n(i * step)} 62z", colour)
                      + flat(f"M{n(i * step)} 56H{n((i + 1) * step)}V62A{n(step / 2)} 12 0 0 1 {n(i * step)} 62z", shadow(colour), .45))
    board = flat(box(17, 9, width - 34, 46, 12), shadow(c.second)) + flat(box(17, 7, width - 34, 44, 12), c.second) + flat(
        box(22, 12, width - 44, 34, 8), mix(c.cream, WHITE, .3))
    return view + posts + counter + "".join(strips) + board


def _tex_mex(c):
    return (flat(box(0, 0, *STALL), mix(c.sky, WHITE, .3)) + glow(160, 120, 28, mix(c.warm, WHITE, .4))
            + at(58, 300, world.pyramid(), scale=1.15) + at(176, 300, world.tower(), scale=.9)
            + flat(curve(((-10, 296), (110, 284), (240, 300))) + "V400H-10z", mix(c.haze, "#ffd79a", .45))
            + at(30, 354, world.cactus(), scale=.7))


def _fish(c):
    waves = "".join(flat("M-20 %d%s V400H-20z" % (y, "q14 -12 28 0t28 0" * 5), mix(c.main, WHITE, tint))
                    for y, tint in ((262, .5), (296, .36), (332, .2)))
    boat = at(150, 262, flat("M-34 0H34L24 18H-24z", mix(c.second, WHITE, .2)), flat("M-2 -4V-52L28 -4z", mix(c.cream, WHITE, .3)),
              flat("M-6 -4V-40L-24 -4z", mix(c.warm, WHITE, .3)))
    tower = at(50, 270, flat("M-14 0L-9 -88H9L14 0z", WHITE),
               flat("M-12.5 -26L-11.3 -48H11.3L12.5 -26zM-10.3 -66L-9.4 -84H9.4L10.3 -66z", mix(c.second, WHITE, .15)),
               flat(box(-11, -104, 22, 17, 3), mix(c.warm, WHITE, .3)), flat("M-14 -103L0 -118L14 -103z", mix(c.main, WHITE, .2)))
    return flat(box(0, 0, *STALL), mix(c.sky, WHITE, .35)) + cloud(110, 120, 80, WHITE) + tower + boat + waves


def _candy(c):
    def lolly(x, y, r, colour):
        return (flat(box(x - 3, y, 6, 130, 3), WHITE) + flat(oval(x, y, r), colour)
                + line(f"M{x} {y}c4 -6 12 0 7 8c-7 9 -20 2 -17 -11c4 -14 24 -13 27 2", mix(colour, WHITE, .6), 4.5))
    hills = flat(curve(((-10, 270), (70, 236), (160, 282), (240, 250))) + "V400H-10z", mix(c.main, WHITE, .45)) + flat(
        curve(((-10, 320), (80, 330), (170, 300), (240, 322))) + "V400H-10z", mix(c.second, WHITE, .4))
    return (flat(box(0, 0, *STALL), mix(c.sky, WHITE, .25)) + cloud(24, 120, 90, WHITE) + lolly(48, 220, 26, mix(c.accent, WHITE, .2))
            + hills
            + lolly(180, 238, 22, mix(c.warm, WHITE, .1)))


def _bbq(c):
    grill = at(112, 330, line("M-40 0L-52 52M40 0L52 52", mix(c.main, c.haze, .3), 8),
               flat("M-66 -30H66C66 16 30 30 0 30C-30 30 -66 16 -66 -30z", mix(c.second, c.haze, .2)),
               flat(box(-72, -40, 144, 10, 5), mix(c.main, c.haze, .2)),
               "".join(flat(oval(x, -46, 22, 8), mix("#a8593a", c.haze, .15)) for x in (-36, 10, 46)))
    smoke = "".join(line(f"M{x} 270c-16 -20 16 -34 0 -54s14 -30 2 -50", mix(c.cream, c.haze, .4), 9) for x in (84, 132, 164))
    return (flat(box(0, 0, *STALL), mix(c.haze, c.sky, .25)) + glow(60, 130, 26, mix(c.warm, c.cream, .4))
            + f'<g opacity=".5">{smoke}</g>' + flat(
        curve(((-10, 340), (110, 330), (240, 342))) + "V400H-10z", mix(c.table, c.haze, .45)) + grill)


VIEWS = (_tex_mex, _fish, _candy, _bbq)
