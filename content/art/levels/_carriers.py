"""What holds the pegs of a band. Red stays where it is, lime slides, turquoise turns, and what has a
face moves by itself.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

import math

from levels._faces import MOODS, MOUTHS, eyes, face, shoes
from palettes import INK, WHITE, mix, shadow
from shapes import at, ball, flat, line, n, oval, polygon, solid

GREEN = "#5aa93c"


def tomato(c):
    leaf, stalk = solid("M-3.5 0C-5 6 -2 11 0 13C2 11 5 6 3.5 0z", GREEN, 1, outline=2), "M0 -21L2 -27"
    leaves = "".join(at(0, -21, leaf, turn=turn) for turn in (-75, 75, -35, 35))
    return {"idle": ball(0, 1, 26.5, c.band) + leaves + line(stalk, INK, 6) + line(stalk, GREEN, 2.5)}


def lime(colour, radius):
    flesh, pith = mix(colour, WHITE, .3), mix(colour, WHITE, .9)
    wedge = "M0 -5L6 -17Q0 -21.5 -6 -17z"  # of a slice 28 wide
    wedges = "".join(at(0, 0, flat(wedge, flesh), line(wedge, flesh, 2.5), turn=turn, scale=radius / 28) for turn in range(0, 360, 45))
    return solid(oval(0, 0, radius - 1.5), colour, 4, flat(oval(-.5, -.5, radius * .76), pith) + wedges)


def sliding(slice_of):
    """To be pushed along its rail. `slice_of` draws it in a colour, as large as a radius."""
    return lambda c: {"idle": slice_of(c.accent, 28)}


def sliding_rocker(slice_of, reach=80):
    """The same for both ends of a band, as far from the middle as `reach`."""
    return lambda c: {"idle": _bow(c.accent, c.warm, reach) + "".join(at(side * reach, 0, slice_of(c.accent, 19)) for side in (-1, 1))}


def turning_rocker(reach=80):
    """The same, to be turned about its middle."""
    def draw(c):
        hub = ball(0, 32, 13, c.second) + at(0, 32, turning(7.5, c.cream, 2.8))
        return {"idle": _bow(c.second, c.warm, reach) + hub + "".join(ball(side * reach, 0, 18, c.second) for side in (-1, 1))}
    return draw


def _bow(colour, trim, reach):
    """It hangs well below the band, which gives by 20."""
    far, bend, flat = reach - 8, reach - 26, reach - 44
    rod = f"M{-reach} 0C{-far} 26 {-bend} 32 {-flat} 32H{flat}C{bend} 32 {far} 26 {reach} 0"
    rings = f'<path d="{rod}" fill="none" stroke="{trim}" stroke-width="8" stroke-dasharray="7 19.3" stroke-dashoffset="-10"/>'
    return line(rod, INK, 17) + line(rod, shadow(colour), 11) + at(-.6, -1.4, line(rod, colour, 8)) + rings


def windmill(c):
    """It turns by itself: its band is one pair of its arms, the sails are the other."""
    sail = solid("M-5 -12L-13 -66Q0 -76 13 -66L5 -12z", c.cream, 4, line("M-11 -56L11 -44M-9 -38L9 -27", c.band, 5))
    arm = "M-80 0H80"
    return {"idle": at(0, 0, sail) + at(0, 0, sail, turn=180) + line(arm, INK, 15) + line(arm, shadow(c.warm), 9) + at(0, -1, line(arm, c.warm, 6))
            + "".join(ball(side * 80, 0, 17, c.warm) for side in (-1, 1)) + ball(0, 0, 17, c.band)}


def guacamole_bowl(c):
    """A bowl seen from above, to be turned like a wheel: its peg sits on the rim."""
    guac = mix(c.accent, "#3f8a3a", .25)
    lumps = oval(-11, -9, 3.4) + oval(9, -13, 3.4) + oval(13, 6, 3.4) + oval(-5, 11, 3.4)
    dip = flat(lumps, mix(guac, WHITE, .4)) + flat(oval(3, -1, 3) + oval(-15, 4, 2.6), c.band)
    return {"idle": solid(oval(0, 0, 47), c.second, 6, turning(37, c.cream, 4.5)) + solid(oval(0, 0, 27.5), guac, 4, dip)}


def turning(radius, colour, width):
    """Two arrows chasing each other round a circle."""
    parts = []
    for start in (20, 200):
        a, b = math.radians(start), math.radians(start + 118)
        x, y = radius * math.cos(b), radius * math.sin(b)
        tip = width * 1.5
        arc = f"M{n(radius * math.cos(a))} {n(radius * math.sin(a))}A{n(radius)} {n(radius)} 0 0 1 {n(x)} {n(y)}"
        parts.append(line(arc, colour, width) + at(x, y, flat(polygon((-tip, 0), (tip, 0), (0, tip * 1.5)), colour), turn=start + 118))
    return "".join(parts)


def avocado_a(c):
    """It walks its rail by itself; its peg is its nose."""
    return {"walk_0": _avocado(c, "calm", 1), "walk_1": _avocado(c, "calm", -1), "blink_0": _avocado(c, "blink", 1),
            "blink_1": _avocado(c, "blink", -1), "glad": _avocado(c, "glad", 0)}


def _avocado(c, mood, step):
    skin = mix(c.accent, "#2f6b34", .55)
    body = "M0 -35C10 -35 14 -27 18 -18C23 -9 29 -4 29 8C29 22 16 30 0 30C-16 30 -29 22 -29 8C-29 -4 -23 -9 -18 -18C-14 -27 -10 -35 0 -35z"
    flesh = at(0, 1, flat(body, mix(c.accent, WHITE, .68)), scale=.82)
    return shoes(c.band, 11, 32, step) + solid(body, skin, 4, flesh) + eyes(mood, 0, -15, .78) + at(0, 16, MOUTHS[MOODS[mood][1]], scale=.9)


def avocado_b(c):
    """It turns by itself, and it shows."""
    skin = mix(c.accent, "#2f6b34", .55)
    return {mood: solid(oval(0, 0, 47), skin, 6, flat(oval(0, 0, 38), mix(c.accent, WHITE, .68))) + face(mood, 0, -2, 1.15)
            for mood in ("dizzy", "ouch")}


def peg(c):
    return {"idle": ball(0, 0, 10.5, c.warm) + line("M-3.5 0H3.5M0 -3.5V3.5", INK, 2.6)}
