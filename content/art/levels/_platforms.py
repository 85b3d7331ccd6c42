"""Where a flight starts and ends, and the marks that show where something can be moved to.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

import math

from palettes import INK, SHARED, WHITE, light, mix, shadow
from shapes import at, ball, box, flat, line, n, oval, polygon, solid, star


def platform_entrance(c):
    """A springy plate: its upper edge is where the character stands, 30 above the middle."""
    plate = "M-73 -28.5H73Q74 -10 50 -1L30 4H-30L-50 -1Q-74 -10 -73 -28.5z"
    zigzag = line("M-60 -13L-50 -20L-40 -13L-30 -20L-20 -13L-10 -20L0 -13L10 -20L20 -13L30 -20L40 -13L50 -20L60 -13", c.warm, 4)
    return {"idle": solid(box(-16, 0, 32, 13, 5), c.dark, 3) + solid(plate, c.main, 6, zigzag)
            + solid(box(-73.5, -28.5, 147, 10, 5), c.second, 3, line("M-66 -25.5H50", light(c.second), 2))}


def platform_spring(c):
    """The game draws it a tenth of its width to the right, so its coils stand to the left."""
    x, rows = -7, 4
    coils = "".join(f"M{n(x - 17)} {n(-19 + i * 11)}L{n(x + 17)} {n(-13 + i * 11)}" for i in range(rows))
    back = "".join(f"M{n(x + 17)} {n(-13 + i * 11)}L{n(x - 17)} {n(-8 + i * 11)}" for i in range(rows - 1))
    metal = SHARED["metal"]
    return {"idle": line(back, INK, 9) + line(back, shadow(metal), 4)
            + line(coils, INK, 10.5) + line(coils, metal, 5) + at(0, -1, line(coils, WHITE, 1.5))}


def platform_exit(c):
    """A plate with a soft cushion: here ends the flight."""
    def plate(dip, glow):
        cushion = (f"M-56 {dip - 14}Q-62 {dip - 20} -50 -17.5Q0 {n(dip * 1.6 - 21)} 50 -17.5"
                   f"Q62 {dip - 20} 56 {dip - 14}L52 2H-52z")
        stripes = "".join(flat(f"M{x} -26H{x + 14}V6H{x}z", c.cream) for x in range(-63, 64, 28))
        rim = solid("M-72 -6Q0 2 72 -6Q70 16 40 18.5H-40Q-70 16 -72 -6z", glow, 5,
                    "".join(flat(star(x, 7, 6, 2.8), c.warm if glow != c.warm else WHITE) for x in (-36, 0, 36)))
        return solid(cushion, c.band, 3, stripes) + rim
    return {"idle": plate(0, c.second), "pressed": plate(5, c.second), "party_0": plate(3, c.warm), "party_1": plate(0, c.accent)}


def exit_flag(c):
    """Its pole stands 26 left of the middle."""
    def flag(i):
        wave = [(x, 4.5 * math.sin(x / 46 * math.pi * 2 - i * math.pi / 2) * (x / 46)) for x in range(0, 47, 4)]
        top = "L".join(f"{n(-23 + x)} {n(-34 + y)}" for x, y in wave)
        low = "L".join(f"{n(-23 + x)} {n(-4 + y)}" for x, y in reversed(wave))
        middle = wave[6]
        cloth = solid(f"M{top}L{low}z", c.warm, 4, at(-23 + middle[0], -19 + middle[1], flat(star(0, 0, 11, 5), c.band)))
        return line("M-26 -36V38", INK, 9) + line("M-26 -36V38", c.cream, 3.5) + cloth + ball(-26, -39, 6, c.band)
    return {f"wave_{i}": flag(i) for i in range(4)}


def platform_static(c):
    """A wooden board."""
    wood = SHARED["wood"]
    grain = line("M-58 2H-20M-4 -4H30M24 6H58", mix(wood, "#7c4a26", .45), 2.5)
    return {"idle": solid(box(-78, -13, 156, 26, 8), wood, 5, grain + line("M-68 -8.5H52", light(wood), 2.5))
            + "".join(ball(side * 67, 0, 5.5, SHARED["metal"]) for side in (-1, 1))}


def grate(c):
    """A board of iron rods, off the grill."""
    metal = SHARED["metal"]
    rods = "".join(line(f"M{x} -9V9", INK, 8) + line(f"M{x} -9V9", shadow(metal), 3.5) for x in range(-60, 61, 15))
    return {"idle": rods + "".join(solid(box(-78, y, 156, 8, 4), metal, 2, outline=2.6) for y in (-13, 5))
            + "".join(solid(box(side * 72 - 6, -13, 12, 26, 4), c.main, 3, outline=2.6) for side in (-1, 1))}


# --- rails: flat, so that they belong to the background ------------------------------------------

def straight_bar_short(c):
    return _rail(c, 120)


def straight_bar(c):
    return _rail(c, 200)


def straight_bar_long(c):
    return _rail(c, 320)


def _rail(c, length):
    half = length / 2
    slot = flat(box(-half, -7, length, 14, 7), groove(c)) + flat(box(-half + 3, -2.5, length - 6, 7.5, 3.7), mix(groove(c), WHITE, .3))
    arrows = "".join(at(side * (half - 12), 1, flat(polygon((-4, -5), (5, 0), (-4, 5)), WHITE), scale=side, scale_y=1) for side in (-1, 1))
    return {"idle": slot + arrows}


def groove(c):
    return mix(c.dark, c.haze, .55)


def round_bar(c):
    return _ring(c, 58)


def round_bar_big(c):
    return _ring(c, 113)


def round_bar_wide(c):
    return _ring(c, 153)


def _ring(c, radius):
    arrow = at(0, -radius + .5, flat(polygon((-4, -5), (5, 0), (-4, 5)), WHITE))
    return {"idle": line(oval(0, 0, radius), groove(c), 11) + line(oval(0, 1, radius), mix(groove(c), WHITE, .3), 6)
            + "".join(at(0, 0, arrow, turn=turn) for turn in range(0, 360, 45))}


# --- what shows abilities at work ----------------------------------------------------------------

def magnetzone(c):
    """Rings running towards the magnet over the exit."""
    horn = "M-15 -16V2A15 15 0 0 0 15 2V-16H5V2A5 5 0 0 1 -5 2V-16z"
    magnet = solid(horn, c.band, 3, flat(box(-16, -17, 32, 9), WHITE))
    return {f"pull_{i}": "".join(f'<circle r="{n(r)}" fill="none" stroke="{WHITE}" stroke-width="4" opacity="{n(.2 + .6 * (1 - r / 58))}"/>'
                                 for r in (58 - ((k * 3 + i) % 9) * 4.2 for k in range(3))) + magnet for i in range(3)}


def trajectoryzone(c):
    """Sparks over the plate: the flight can be foreseen."""
    places = ((-62, 8), (-38, -14), (-12, 12), (12, -16), (38, 10), (62, -8))
    return {f"spark_{i}": "".join(flat(star(x, y, 8, 2.6, 4), WHITE) if (k + i) % 2 else flat(star(x, y, 5, 2.6, 4), c.warm)
                                  for k, (x, y) in enumerate(places)) for i in range(2)}


def indicator(colour):
    """The finger at the end of an aim line."""
    hand = ("M-5 -19C-5 -25 4 -25 4 -19V-7C8 -10 12 -8 12 -4C16 -6 19 -3 18 2L16 12C14 20 8 22 0 22"
            "C-7 22 -10 18 -13 12L-18 3C-21 -3 -14 -7 -10 -2L-5 4z")
    return solid(hand, colour, 3, outline=3)
