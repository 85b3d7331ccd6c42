"""The desert behind the kitchen: dunes of corn flour, nacho pyramids, a pond of guacamole and towers of hot sauce."""

from boards._land import EVENING, MORNING, at_hour, cloud, glow, ground_shadow, land, scattered, sky, two_tone
from palettes import SHARED, TABLES, WHITE, mix
from shapes import at, box, flat, line, oval

C = TABLES["tex_mex"]
DUSK = .8, .56, .78  # how much red, green and blue the evening leaves
SAND = mix(C.haze, "#ffd79a", .45)
GREEN = mix(SHARED["pepper_green"], C.haze, .22)
RED = mix(C.band, C.haze, .22)


def world(act):
    top, horizon = {MORNING: (mix(C.sky, WHITE, .2), "#fff3d6"), EVENING: ("#5d3f86", "#ffa25f")}.get(act, ("#7fd3da", "#e4f4e0"))
    sun_x, sun_y = {MORNING: (300, 150), EVENING: (606, 180)}.get(act, (690, 70))
    puff = mix(horizon, {EVENING: "#c65f86"}.get(act, WHITE), .6)
    behind = (sky(top, horizon) + glow(sun_x, sun_y, 46, "#ffd98a" if act != EVENING else "#ffc46b", "#ffe9a8")
              + cloud(90, 84, 150, puff) + cloud(470, 60, 120, puff) + cloud(800, 104, 130, puff))
    country = (scattered(pyramid(), ((250, 214, 1.15), (366, 214, .75), (640, 216, 1.3), (734, 216, .75), (930, 216, 1.1)))
               + land(((-10, 206), (240, 190), (520, 214), (800, 192), (1034, 210)), mix(SAND, C.far, .35))
               + at(86, 214, tower(), scale=.8) + at(806, 208, tower(), scale=.95) + at(128, 216, village())
               + land(((-10, 262), (260, 244), (560, 262), (820, 240), (1034, 262)), mix(SAND, C.far, .12))
               + land(((-10, 404), (220, 420), (512, 398), (800, 420), (1034, 404)), SAND)
               + land(((-10, 560), (240, 546), (540, 566), (810, 548), (1034, 566)), mix(SAND, C.near, .3))
               + at(70, 672, pond()) + land(((-10, 730), (240, 716), (560, 734), (840, 712), (1034, 728)), mix(SAND, C.main, .33)))
    ripples = "".join(line(f"M{x} {y}q16 -7 32 0t32 0", mix(SAND, C.near, .4), 3.5) for x, y in (
        (330, 306), (620, 322), (200, 468), (700, 478), (470, 500), (300, 612), (560, 628), (770, 640), (450, 352)))
    plants = (scattered(cactus(), ((42, 372, 1.1), (984, 392, 1.25), (30, 548, .9), (908, 268, .55), (300, 262, .5)))
              + scattered(agave(), ((104, 394), (934, 402, .8), (976, 560, 1.2), (228, 748, 1.1), (890, 744, 1.3), (520, 258, .5)))
              + scattered(pepper_bush(), ((962, 704, 1.15), (28, 752, 1), (640, 754, .8)))
              + scattered(stone(), ((150, 404), (900, 420, 1.2), (70, 566), (960, 580, .8), (420, 748), (742, 746, 1.2))))
    return behind + at_hour(country + ripples + plants, act, DUSK) + (lamps() if act == EVENING else "")


def pyramid():
    """A nacho, half a house high."""
    return two_tone("M-58 4L-6 -72Q0 -80 6 -72L58 4z", mix(C.warm, C.haze, .4), -14, 0,
                    flat(oval(-16, -22, 4) + oval(6, -40, 3) + oval(14, -14, 4.5), mix(C.main, C.haze, .45)))


def tower():
    """A bottle of hot sauce with lit windows."""
    glass = "M-20 6V-62C-20 -80 -8 -82 -8 -96V-108H8V-96C8 -82 20 -80 20 -62V6z"
    return (two_tone(glass, RED, -5, 0, flat(box(-24, -50, 48, 32), mix(C.cream, C.haze, .2)))
            + flat(box(-10, -124, 20, 18, 4), GREEN) + flat(oval(0, -34, 7, 8), RED))


def village():
    """Three houses of clay."""
    def house(x, w, h, colour):
        return (two_tone(f"M{x} 6V{-h}H{x + w}V6z", colour, -5, 0) + flat(box(x - 3, -h - 4, w + 6, 7, 2), mix(colour, WHITE, .3))
                + flat(box(x + w * .3, -h * .62, 9, 12, 4), mix(C.dark, colour, .5)))
    return (house(0, 42, 38, mix(C.main, C.haze, .45)) + house(40, 34, 54, mix(C.cream, C.haze, .3))
            + house(72, 46, 30, mix(C.second, C.haze, .4)))


def cactus():
    green = GREEN
    arms = "M0 -44H-24V-68M0 -28H24V-56"
    return (ground_shadow(4, 0, 66) + line(arms, mix(green, "#2b5a3a", .3), 17) + at(-2, -1, line(arms, green, 13))
            + two_tone(box(-13, -96, 26, 98, 13), green, -4, 0) + line("M-4 -80v12M4 -52v12M-4 -26v12", mix(green, WHITE, .4), 2.5)
            + flat(oval(0, -97, 7, 6), mix(TABLES["candy"].main, C.haze, .15)))


def agave():
    leaf = "M-6 2Q-9 -22 0 -40Q9 -22 6 2z"
    colour = mix(C.second, GREEN, .5)
    return (ground_shadow(0, 1, 60) + "".join(at(x, 0, two_tone(leaf, mix(colour, WHITE, tint), -3, 0), turn=turn, scale=size)
                                             for x, turn, size, tint in ((-9, -52, .8, 0), (9, 52, .8, 0), (-5, -26, .95, .12),
                                                                         (5, 26, .95, .12), (0, 0, 1, .22))))


def pepper_bush():
    leaves = oval(-20, -18, 17) + oval(16, -20, 19) + oval(-2, -34, 19) + oval(0, -12, 18)
    fruit = "".join(at(x, y, flat("M-4 -6C-7 2 -4 10 4 13C1 7 6 2 5 -5z", mix(C.band, C.haze, .08)), turn=turn)
                    for x, y, turn in ((-22, -12, 10), (-4, -26, -10), (14, -10, 15), (24, -24, -12)))
    return ground_shadow(0, 2, 80) + flat(leaves, mix(GREEN, "#2b5a3a", .28)) + at(-3, -3, flat(leaves, GREEN)) + fruit


def stone():
    return ground_shadow(2, 1, 40) + two_tone("M-18 2C-20 -10 -8 -14 0 -12C10 -12 20 -8 18 2z", mix(C.near, C.cream, .35), -4, -2)


def pond():
    """Guacamole, with a slice of lime adrift."""
    green = mix("#a9cf5a", C.haze, .18)
    water = "M-90 -30C-40 -62 70 -58 118 -30C158 -6 120 30 40 34C-30 38 -100 34 -90 -30z"
    lime = flat(oval(0, 0, 24, 15), mix(C.accent, "#3d7a2a", .35)) + flat(oval(0, -1, 20, 11.5), mix(green, WHITE, .65)) + line(
        "M-17 -1H17M-11 -8L11 6M11 -8L-11 6", mix(C.accent, WHITE, .15), 2.5)
    return (flat(water, mix(green, "#5a7a2a", .35)) + at(0, 5, flat(water, green))
            + line("M-50 4q14 -6 28 0t28 0M20 -22q10 -5 20 0t20 0", mix(green, WHITE, .45), 3.5)
            + at(46, 6, lime))


def lamps():
    """Lanterns and lit windows for the evening."""
    string = "M-10 250Q170 300 330 246M700 246Q860 300 1034 244"
    bulbs = ((40, 264), (100, 274), (168, 276), (236, 268), (296, 256), (744, 258), (800, 270), (864, 274), (930, 268), (990, 256))
    colours = [mix(colour, "#fff2b8", .45) for colour in (C.warm, C.band, C.accent, C.second)]
    return (line(string, "#4b2f58", 2.5) + "".join(flat(oval(x, y + 6, 15), "#ffe9a0", .25) + flat(oval(x, y + 6, 6.5, 8), colours[i % 4])
                                                    for i, (x, y) in enumerate(bulbs))
            + "".join(flat(box(x, y, 9, 12, 4), "#ffe08a") for x, y in ((140.6, 192.4), (178.2, 182.5), (213.8, 197.4))))
