"""The small things that fly about when something bursts, one picture each. Paths start at the middle."""

from levels._carriers import lime
from palettes import INK, SHARED, TABLES, WHITE, light
from shapes import at, box, flat, line, oval, pepper, polygon, solid, star, svg

TEX_MEX, _, CANDY, BBQ = TABLES.values()


def drop(colour):
    return solid("M0 -11C7 -2 8 9 0 9C-8 9 -7 -2 0 -11z", colour, 2, outline=2.4)


BITS = {
    # a try ends: salsa, a splash, sweets, embers
    "drop_red": drop(TEX_MEX.band),
    "slice": lime(TEX_MEX.accent, 11),
    "nacho": solid(polygon((-10, 8), (0, -10), (10, 8)), TEX_MEX.warm, 2, flat(oval(-1, 2, 2), TEX_MEX.main), 2.4),
    "drop_blue": drop("#7fd0ee"),
    "bubble": solid(oval(0, 0, 8.5), "#d8f4fb", 2, line("M-4 -1Q-3 -4 0 -4.5", WHITE, 2), 2.4),
    "sweet": (solid("M-6 0L-12 -6V6zM6 0L12 -6V6z", CANDY.second, 0, outline=2.4)
              + solid(oval(0, 0, 7), CANDY.main, 2, outline=2.4)),
    "heart": solid("M0 9C-16 -2 -9 -11 -3 -9C-1 -8 0 -6 0 -5C0 -6 1 -8 3 -9C9 -11 16 -2 0 9z", CANDY.band, 2, outline=2.4),
    "ember": solid("M-7 6C-11 -2 -2 -4 0 -12C3 -5 11 -3 7 6Q0 11 -7 6z", BBQ.warm, 0, flat(oval(0, 3, 3.6), "#fff0a8"), 2.4),
    "soot": solid(oval(0, 0, 8), BBQ.main, 3, outline=2.4),

    # confetti in the colours of the first table
    **{f"paper_{role}": at(0, 0, flat(box(-5, -7, 10, 14, 2), TEX_MEX[role]), turn=15) for role in ("band", "second", "accent", "warm")},
    "star": solid(star(0, 0, 11, 5), SHARED["gold"], 2, outline=2.4),
    # a pepper is caught
    "spark": solid(star(0, 0, 10, 4.6, 4), SHARED["gold"], 0, outline=2.4),
    "chunk": solid("M-8 -3Q0 -9 8 -3L5 6Q0 2 -5 6z", SHARED["pepper"], 2, outline=2.4),
    "puff": flat(oval(0, 0, 11), WHITE, .9),
    "foam": solid(oval(0, 0, 9), WHITE, 2, line("M-4 -1Q-3 -4.5 0 -5", "#bfe9f5", 2), 2.4),
    "flake": line("M0 -10V10M-8.7 -5L8.7 5M-8.7 5L8.7 -5", INK, 5.5) + line("M0 -10V10M-8.7 -5L8.7 5M-8.7 5L8.7 -5", "#d9f6ff", 3),
    "snail": (solid("M-11 9C-13 5 -8 3 -5 5L6 5C9 5 8 -3 11 -4C14 -3 13 9 8 9z", "#f3d9a0", 1, outline=2.4)
              + solid(oval(-1, -1, 7), TEX_MEX.second, 2, line("M3 -1A4 4 0 1 0 -1 3A2 2 0 1 0 -2 -1", INK, 1.6), 2.4)),
    "splinter": solid(polygon((-11, -3), (9, -5), (12, 3), (-7, 5)), SHARED["wood"], 2, outline=2.4),
    "streak": flat(box(-13, -2, 26, 4, 2), WHITE, .85),
    "pepper": pepper(0, 0, 23),
    "sauce": solid(oval(0, 0, 11), TEX_MEX.band, 3, line("M-5 -2Q-4 -6 0 -6.5", light(TEX_MEX.band), 2.4), 2.6),
}
SIZE = 28


def pictures():
    for name, bit in BITS.items():
        yield f"assets/effects/{name}.png", svg(SIZE, SIZE, at(SIZE / 2, SIZE / 2, bit)), SIZE, SIZE
