"""What the other tables serve in place of tomatoes, limes, guacamole and avocados. The colours keep their meaning, and
so do sizes and frames: see
_carriers.py. Which is whose stands in content/kinds."""

import math

from levels._carriers import turning
from levels._faces import MOODS, MOUTHS, eyes, shoes
from palettes import INK, SHARED, WHITE, mix, shadow
from shapes import at, ball, flat, line, n, oval, solid

GREEN = "#6fa63a"


def around(count, radius, draw, turn=0):
    """The same thing again and again on a circle, its top outwards."""
    return "".join(at(radius * math.sin(angle), -radius * math.cos(angle), draw(i), turn=math.degrees(angle))
                   for i in range(count) for angle in [math.tau * i / count + math.radians(turn)])


def walker(body, skin, inside, *behind, feet, front="", mood_at=(-15, 16)):
    """Somebody on two feet whose peg is the nose."""
    def frame(mood, step):
        look = eyes(mood, 0, mood_at[0], .78) + at(0, mood_at[1], MOUTHS[MOODS[mood][1]], scale=.9)
        return "".join(behind) + shoes(feet, 11, 32, step) + solid(body, skin, 4, inside) + front + look
    return {"walk_0": frame("calm", 1), "walk_1": frame("calm", -1), "blink_0": frame("blink", 1),
            "blink_1": frame("blink", -1), "glad": frame("glad", 0)}


# --- fish: what floats in the harbour -----------------------------------------------------------------

def buoy(c):
    eyelet = "M-5 -21V-22a5 3.5 0 0 1 10 0V-21"
    return {"idle": line(eyelet, INK, 7) + line(eyelet, SHARED["metal"], 3)
            + ball(0, 1, 26.5, c.band) + solid("M-26 -7H26Q28 1 26 10H-26Q-28 1 -26 -7z", WHITE, 3, outline=2)}


def life_belt(colour, radius):
    marks = around(4, radius * .78, lambda _: flat(f"M{n(-radius * .2)} {n(-radius * .3)}h{n(radius * .4)}v{n(radius * .6)}h{n(-radius * .4)}z", WHITE), 45)
    return solid(oval(0, 0, radius - 1.5), colour, 4, marks) + solid(oval(0, 0, radius * .5), mix(colour, WHITE, .82), 0, outline=2.4)


def ships_wheel(c):
    wood = c.second
    handles = around(8, 40, lambda _: solid("M-4 6V-4Q-4 -8 0 -8Q4 -8 4 -4V6z", wood, 2, outline=2.6))
    spokes = around(8, 15, lambda _: line("M0 6V-8", shadow(wood), 5))
    return {"idle": handles + solid(oval(0, 0, 38), wood, 5, turning(31, c.cream, 4)) + solid(oval(0, 0, 23), c.cream, 3, spokes)
            + ball(0, 0, 9, c.warm)}


def penguin(c):
    coat = mix(c.main, INK, .35)
    body = "M0 -35C17 -35 22 -24 23 -12C25 -4 28 2 28 9C28 22 16 30 0 30C-16 30 -28 22 -28 9C-28 2 -25 -4 -23 -12C-22 -24 -17 -35 0 -35z"
    belly = flat("M0 -19C-8 -30 -19 -24 -18 -13C-17 -5 -21 2 -21 10C-21 22 -12 27 0 27C12 27 21 22 21 10C21 2 17 -5 18 -13C19 -24 8 -30 0 -19z", WHITE)
    return walker(body, coat, belly, feet=c.warm)


# --- candy: from the jars -------------------------------------------------------------------------------

def peppermint(c):
    swirl = around(6, 0, lambda _: flat("M0 0C-8 -10 -10 -20 -4 -30L12 -28C4 -20 2 -10 0 0z", WHITE))
    return {"idle": solid(oval(0, 0, 26.5), c.band, 4, swirl) + line("M-17 -8A19 19 0 0 1 -8 -17", WHITE, 4)}


def lollipop(colour, radius):
    """A long spiral, from the rim to the middle."""
    steps = [(radius * .86 * (1 - i / 44), i * .42) for i in range(40)]
    spiral = "M" + "L".join(f"{n(r * math.cos(turn))} {n(r * math.sin(turn))}" for r, turn in steps)
    return solid(oval(0, 0, radius - 1.5), colour, 4, line(spiral, mix(colour, WHITE, .72), radius * .15))


def doughnut(c):
    icing, crumbs = c.second, (c.band, c.warm, WHITE, c.accent)
    drip = around(9, 0, lambda i: flat(oval(0, -34, 9.5, 8 + i % 3), icing))
    sprinkles = around(9, 22.5, lambda i: at(0, 0, line("M0 -2.6V2.6", crumbs[i % 4], 4), turn=i * 67))
    return {"idle": solid(oval(0, 0, 47), mix(c.warm, "#c98a4f", .45), 6) + drip + flat(oval(0, 0, 36), icing) + turning(35, WHITE, 4.5)
            + sprinkles + solid(oval(0, 0, 13), mix(c.haze, WHITE, .4), 0)}


def gummy_bear(c):
    jelly = c.accent
    body = "M0 -33C13 -33 19 -25 19 -16C23 -9 29 -4 29 8C29 22 16 30 0 30C-16 30 -29 22 -29 8C-29 -4 -23 -9 -19 -16C-19 -25 -13 -33 0 -33z"
    shine = flat(oval(0, 11, 18, 15), mix(jelly, WHITE, .5)) + line("M-23 4Q-23 -2 -19 -7", mix(jelly, WHITE, .75), 4)
    ears = (solid(oval(side * 15, -29, 8), jelly, 2, flat(oval(side * 15, -28, 3.6), mix(jelly, WHITE, .5))) for side in (-1, 1))
    return walker(body, jelly, shine, *ears, feet=c.band)


# --- bbq: off the grill ---------------------------------------------------------------------------------

def kettle(c):
    """A grill with its lid shut."""
    handle = "M-8 -21V-24H8V-21"
    rim = flat("M-30 6H30V12H-30z", c.dark) + flat("M-30 12H30V34H-30z", shadow(c.band), .55)
    vents = "".join(flat(oval(x, -14, 2.2), c.dark) for x in (-7, 0, 7))
    return {"idle": line(handle, INK, 7.5) + line(handle, SHARED["wood"], 3.2)
            + solid(oval(0, 1, 26.5), c.band, 5, line("M-18 -4A20 20 0 0 1 -12 -13", mix(c.band, WHITE, .55), 4) + rim + vents)}


def corn(colour, radius):
    """A slice of a cob."""
    kernel = mix(colour, WHITE, .3)
    kernels = around(10, radius * .7, lambda _: solid(oval(0, 0, radius * .19, radius * .22), kernel, 0, outline=1.6))
    return solid(oval(0, 0, radius - 1.5), colour, 4, kernels) + flat(oval(0, 0, radius * .42), mix(colour, WHITE, .8))


def sauce_bowl(c):
    sauce = mix(c.band, c.dark, .25)
    blobs = flat(oval(-11, -9, 4) + oval(10, 10, 5) + oval(13, -6, 3), mix(sauce, WHITE, .28))
    return {"idle": solid(oval(0, 0, 47), c.second, 6, turning(37, c.cream, 4.5)) + solid(oval(0, 0, 27.5), sauce, 4, blobs)}


def corn_cob(c):
    body = "M0 -36C13 -36 20 -24 22 -10C24 4 25 14 20 24C14 31 -14 31 -20 24C-25 14 -24 4 -22 -10C-20 -24 -13 -36 0 -36z"
    kernels = "".join(flat(oval(x + row % 2 * 5, -31 + row * 9, 4, 3.6), mix(c.accent, WHITE, .38)) for row in range(7) for x in range(-25, 26, 10))
    husk = "".join(at(0, 0, solid("M-6 30C-24 30 -33 14 -30 -6C-22 2 -16 12 -6 30z", GREEN, 3, line("M-25 4Q-22 18 -12 27", shadow(GREEN), 2)),
                      scale=side, scale_y=1) for side in (1, -1))
    return walker(body, c.accent, kernels, feet=c.second, front=husk, mood_at=(-16, 15))
