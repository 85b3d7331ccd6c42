"""What the worlds of the act boards are built from: soft, flat pieces of country without outlines,
so that the path and its nodes stand out. The middle of a board stays calm, the charm is at its edges.

A world is drawn by day. `at_hour` gives it the light of another time.
"""

import re
import zlib

from palettes import WHITE, mix, shadow
from shapes import at, box, flat, n, oval

WIDTH, HEIGHT = 1024, 768
MORNING, NOON, EVENING = 1, 2, 3


def lit(picture, lamp):
    """All of a picture in coloured light: `lamp` says how much red, green and blue there is."""
    def colour(match):
        return "#" + "".join(f"{min(255, round(int(match[0][i:i + 2], 16) * part)):02x}" for i, part in zip((1, 3, 5), lamp))
    return re.sub(r"#[0-9a-f]{6}\b", colour, picture)


def at_hour(picture, hour, evening):
    """The light of the three acts: early and pale, full day, and evening."""
    if hour == MORNING:
        return re.sub(r"#[0-9a-f]{6}\b", lambda match: mix(match[0], "#fff3d0", .26), picture)
    return lit(picture, evening) if hour == EVENING else picture


def sky(top, horizon, height=230, bands=6):
    """From one colour to another in soft waves."""
    parts = [flat(box(0, 0, WIDTH, HEIGHT), top)]
    for i in range(1, bands):
        y, swing = height * i / bands, 9 * (-1) ** i
        parts.append(flat(curve(((-10, y + swing), (300, y - swing), (660, y + swing), (1034, y - swing))) + f"V{HEIGHT}H-10z",
                          mix(top, horizon, i / (bands - 1))))
    return "".join(parts)


def land(points, colour, lip=7):
    """Ground from a soft upper edge down to the bottom; `points` run from left to right."""
    edge = curve(points)
    bottom = f"L{WIDTH + 10} {HEIGHT + 10}L-10 {HEIGHT + 10}z"
    return flat(edge + bottom, mix(colour, WHITE, .3)) + at(0, lip, flat(edge + bottom, colour))


def curve(points):
    """A soft line through points, level at each of them."""
    path = f"M{n(points[0][0])} {n(points[0][1])}"
    for (x1, y1), (x2, y2) in zip(points, points[1:]):
        half = (x1 + x2) / 2
        path += f"C{n(half)} {n(y1)} {n(half)} {n(y2)} {n(x2)} {n(y2)}"
    return path


def cloud(x, y, width, colour):
    h = width * .15
    return flat(box(x, y, width, h, h / 2) + box(x + width * .18, y - h * .75, width * .45, h * 1.4, h * .7)
                + box(x + width * .5, y - h * .4, width * .3, h, h / 2), colour)


def glow(x, y, radius, colour, heart=None):
    """A sun or a lamp with its halo."""
    return (flat(oval(x, y, radius * 2.1), colour, .22) + flat(oval(x, y, radius * 1.5), colour, .3)
            + flat(oval(x, y, radius), heart or colour))


def two_tone(path, colour, dx=-3, dy=-2, inside=""):
    """A soft thing with its shadow side, cut at its edge."""
    clip = f"l{zlib.crc32(path.encode()):x}"
    return (f'<clipPath id="{clip}"><path d="{path}"/></clipPath><g clip-path="url(#{clip})">'
            + flat(path, shadow_of(colour)) + at(dx, dy, flat(path, colour)) + inside + "</g>")


def shadow_of(colour):
    return mix(colour, shadow(colour), .55)


def ground_shadow(x, y, width):
    return f'<ellipse cx="{n(x)}" cy="{n(y)}" rx="{n(width / 2)}" ry="{n(width * .09)}" fill="#5a2a4a" opacity=".13"/>'


def scattered(draw, places):
    """One small thing at many places: (x, y) or (x, y, size)."""
    return "".join(at(place[0], place[1], draw, scale=place[2] if len(place) > 2 else 1) for place in places)
