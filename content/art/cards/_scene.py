"""Small scenes for cards and popups: a window of 480 x 240 on the game, with hands that show what to do."""

import zlib

from characters._family import Pose, draw
from levels._sheets import frames
from palettes import INK, TABLES, WHITE, mix
from shapes import at, box, flat, n, oval, star
from ui.level import finger

WIDTH, HEIGHT = 480, 240
RED, FISH, CANDY, BBQ = TABLES.values()


def scene(*parts, c=RED, ground=None, corner=22):
    """What happens, before a soft wall and over a table; `ground` is where that begins."""
    picture = "".join(parts)
    clip = f"s{zlib.crc32(picture.encode()):x}"
    wall = flat(box(0, 0, WIDTH, HEIGHT), mix(c.sky, WHITE, .4)) + "".join(
        flat(star(x, y, 9, 4, 4), mix(c.sky, WHITE, .62)) for y in range(24, 240, 52) for x in range(28 + y // 52 % 2 * 34, 480, 68))
    top = ""
    if ground:
        top = flat(box(0, ground, WIDTH, HEIGHT), mix(c.table, c.haze, .5)) + flat(box(0, ground, WIDTH, 7), mix(c.table, WHITE, .6))
    window = box(0, 0, WIDTH, HEIGHT, corner)
    return f'<clipPath id="{clip}"><path d="{window}"/></clipPath><g clip-path="url(#{clip})">{wall}{top}{picture}</g>'


def thing(name, frame, x, y, scale=1, turn=0, table="tex_mex"):
    """An object as the levels show it."""
    return at(x, y, frames(name, table)[frame], scale=scale, turn=turn)


def who(member, x, y, scale=1, flip=False, **pose):
    return at(x, y, draw(member, Pose(**pose)), scale=-scale if flip else scale, scale_y=scale)


def flight(x1, y1, cx, cy, x2, y2, count=9, colour=WHITE):
    """Dots along an arc, growing towards its end."""
    dots = []
    for i in range(count):
        t = i / (count - 1)
        x, y = ((1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c for a, b, c in ((x1, cx, x2), (y1, cy, y2)))
        dots.append(flat(oval(x, y, 5.5 + 2 * t), mix(colour, INK, .35)) + flat(oval(x, y, 3.5 + 2 * t), colour))
    return "".join(dots)


def ghost(*parts, strength=.38):
    """Where something was, or will be."""
    return f'<g opacity="{n(strength)}">{"".join(parts)}</g>'


def hand(x, y, pressed=False, scale=.95, turn=0):
    """Its finger touches (x, y)."""
    return at(x, y, finger(pressed), scale=scale, turn=turn)
