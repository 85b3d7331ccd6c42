"""The land of sweets: hills of strawberry and mint, a river of chocolate, lollipops for trees."""

import math

from boards._land import EVENING, MORNING, at_hour, cloud, glow, ground_shadow, land, scattered, sky, two_tone
from palettes import TABLES, WHITE, mix
from shapes import at, box, flat, line, n, oval, star

C = TABLES["candy"]
DUSK = .78, .62, .9  # how much red, green and blue the evening leaves
CREAM = mix(C.haze, "#ffe9c8", .4)
PINK = mix(C.near, WHITE, .25)
MINT = mix(C.second, WHITE, .45)
CHOCOLATE = "#a8694f"


def world(act):
    top, horizon = {MORNING: ("#ffd9e6", "#fff7e0"), EVENING: ("#6a4a9c", "#ffb3b8")}.get(act, ("#a5dcf0", "#fff0f4"))
    sun_x, sun_y = {MORNING: (640, 150), EVENING: (360, 176)}.get(act, (700, 78))
    puff = mix(horizon, {EVENING: "#b07ac0"}.get(act, WHITE), .7)
    behind = (sky(top, horizon) + glow(sun_x, sun_y, 44, "#ffe08a", "#fff0b8") + cloud(60, 80, 170, puff) + cloud(400, 52, 130, puff)
              + cloud(800, 92, 150, puff))
    country = (scattered(cupcake(), ((210, 208, 1.1), (780, 208, 1.25), (960, 214, 1))) + at(330, 208, cupcake(C.second), scale=.7)
               + at(664, 210, cupcake(C.warm), scale=.75)
               + land(((-10, 214), (180, 192), (430, 216), (700, 190), (1034, 212)), mix(PINK, WHITE, .15))
               + at(104, 218, house(), scale=.9) + at(944, 208, lolly(C.accent), scale=.8)
               + land(((-10, 274), (250, 246), (540, 272), (820, 244), (1034, 268)), mix(MINT, WHITE, .2))
               + land(((-10, 408), (220, 424), (512, 396), (790, 420), (1034, 402)), CREAM)
               + land(((-10, 556), (240, 540), (540, 562), (800, 542), (1034, 560)), mix(PINK, WHITE, .12)) + river()
               + land(((-10, 726), (240, 712), (560, 732), (840, 710), (1034, 726)), MINT))
    sugar = "".join(at(x, y, line("M-4 0H4", mix(tone, WHITE, .3), 4.5), turn=turn) for x, y, turn, tone in (
        (300, 320, 20, C.main), (420, 342, -30, C.warm), (640, 318, 60, C.accent), (740, 350, 10, C.main), (250, 470, 40, C.second),
        (420, 500, -20, C.main),
        (600, 466, 15, C.accent), (760, 492, -50, C.second), (330, 610, 30, C.warm), (520, 640, -10, WHITE), (690, 616, 70, C.second),
        (820, 650, 20, C.warm), (560, 350, 80, C.second)))
    trees = (at(44, 380, lolly(C.main), scale=1.15) + at(984, 396, lolly(C.warm), scale=1.25) + at(934, 404, cane(), scale=.8)
             + at(96, 394, cane(), scale=.75)
             + at(28, 556, lolly(C.accent), scale=.85) + at(980, 566, gum(), scale=1.2) + at(110, 560, gum(), scale=.7)
             + at(250, 752, gum(), scale=1.1) + at(906, 748, lolly(C.second), scale=.95) + at(975, 754, gum())
             + at(620, 758, cane(), scale=.7))
    return behind + at_hour(country + sugar + trees, act, DUSK) + (glimmer() if act == EVENING else "")


def cupcake(colour=None):
    icing = mix(colour or C.main, C.haze, .3)
    top = "M-54 -26C-60 -46 -42 -54 -36 -54C-34 -74 -14 -78 -8 -76C-4 -92 14 -90 16 -76C32 -76 40 -64 38 -54C52 -52 60 -40 54 -26z"
    return (two_tone("M-46 -28H46L36 6H-36z", mix(C.cream, C.near, .4), -8, 0) + two_tone(top, icing, -9, -2)
            + flat(oval(4, -90, 9), mix(C.band, C.haze, .2)))


def lolly(colour):
    soft, swirl = mix(colour, C.haze, .16), []
    for i in range(40):
        angle, r = i * .42, 3 + i * .62
        swirl.append(f"{n(r * math.cos(angle))} {n(r * math.sin(angle))}")
    return (ground_shadow(0, 2, 46) + two_tone(box(-4, -74, 8, 76, 3), WHITE, -2, 0)
            + at(0, -88, two_tone(oval(0, 0, 32), soft, -4, -3, line("M" + "L".join(swirl), mix(soft, WHITE, .6), 6))))


def cane():
    hook = "M0 0V-72C0 -104 44 -104 44 -74"
    dashes = f'<path d="{hook}" fill="none" stroke="{mix(C.band, C.haze, .15)}" stroke-width="13" stroke-dasharray="12 13"/>'
    return ground_shadow(4, 2, 50) + line(hook, mix(WHITE, C.near, .25), 14) + dashes


def gum():
    """Bushes of jelly beans."""
    tones = (C.main, C.warm, C.second, C.accent)
    return (ground_shadow(0, 2, 74)
            + "".join(at(x, y, two_tone(oval(0, 0, 12, 15), mix(tones[i % 4], C.haze, .12), -2.5, -2,
                                        flat(oval(-4, -6, 2.6, 4), WHITE, .7)), turn=turn)
                                             for i, (x, y, turn) in enumerate(((-14, -26, 10), (10, -28, -20), (-26, -10, -25),
                                                                               (26, -10, 30), (-8, -9, 15), (10, -8, -10)))))


def house():
    """Gingerbread, with icing on its roof."""
    bread = mix("#c98a4f", C.haze, .22)
    dots = "".join(flat(oval(x, y, 4), tone)
                   for x, y, tone in ((-30, -58, C.main), (-14, -74, C.second), (14, -74, C.warm), (30, -58, C.accent)))
    return (two_tone("M-32 6V-46H32V6z", bread, -6, 0)
            + flat("M-44 -42L0 -92L44 -42Q38 -34 32 -42Q26 -34 18 -42Q10 -34 0 -42Q-10 -34 -18 -42Q-26 -34 -32 -42Q-38 -34 -44 -42z",
                   mix(C.main, WHITE, .5))
            + dots + flat(box(-8, -24, 16, 30, 8), mix(C.dark, bread, .4)) + flat(box(14, -34, 12, 12, 2), C.warm))


def river():
    chocolate = mix(CHOCOLATE, C.haze, .28)
    bed = "M-10 604C60 590 120 640 100 690C90 720 40 730 -10 726z"
    return (flat(bed, mix(chocolate, WHITE, .35)) + at(-6, 5, flat(bed, chocolate))
            + line("M10 640q14 -6 28 0t28 0M4 682q12 -6 24 0t24 0", mix(chocolate, WHITE, .4), 4) + at(
        54, 664, two_tone(box(-14, -12, 28, 24, 8), WHITE, -3, -3)))


def glimmer():
    """Sugar stars and lit windows."""
    stars = "".join(flat(star(x, y, r, r * .35, 4), "#fff6d0")
                    for x, y, r in ((60, 40, 9), (250, 96, 7), (520, 34, 9), (620, 110, 6), (760, 40, 8), (950, 60, 10), (160, 130, 6)))
    lamps = "".join(flat(oval(x, y, 24), "#ffe9a0", .22) + flat(oval(x, y, 5), "#fff0b8")
                    for x, y in ((260, 268), (470, 272), (780, 252)))
    return stars + lamps + flat(box(116, 187, 11, 11, 2), "#ffe08a") + flat(oval(121, 192, 18), "#ffe08a", .25)
