"""The garden when the grill is lit: sausage logs, towers of corn, a lake of embers and a volcano of ketchup."""

from boards._land import EVENING, MORNING, at_hour, cloud, glow, ground_shadow, land, scattered, sky, two_tone
from palettes import SHARED, TABLES, WHITE, mix
from shapes import at, box, flat, line, oval, star

C = TABLES["bbq"]
DUSK = .66, .5, .66  # how much red, green and blue the evening leaves
EARTH = "#dc9a70"
KETCHUP = mix(C.second, C.haze, .12)
CORN = mix(C.accent, C.cream, .25)
GRASS = "#8f9a5a"


def world(act):
    top, horizon = {MORNING: ("#e8b48c", "#ffe9c4"), EVENING: ("#33264a", "#f0713f")}.get(act, ("#f0a05a", "#ffe3a0"))
    sun_x, sun_y = {MORNING: (250, 150), EVENING: (560, 190)}.get(act, (320, 80))
    puff = mix(horizon, {EVENING: "#6a3f5f"}.get(act, WHITE), .55)
    behind = (sky(top, horizon) + glow(sun_x, sun_y, 44, "#ffd07a" if act != EVENING else "#ff9a4a", "#ffe9a8")
              + cloud(80, 70, 150, puff) + cloud(420, 96, 130, puff) + cloud(560, 44, 120, puff))
    country = (at(740, 216, volcano()) + at(150, 214, corn(), scale=.85) + at(196, 214, corn(), scale=.65)
               + land(((-10, 212), (230, 196), (520, 216), (800, 200), (1034, 214)), mix(GRASS, EARTH, .35))
               + scattered(corn(), ((70, 236, 1.05), (958, 236, 1.1))) + at(1000, 240, corn(), scale=.8)
               + land(((-10, 268), (260, 250), (560, 268), (820, 246), (1034, 266)), mix(EARTH, C.cream, .22))
               + land(((-10, 406), (220, 422), (512, 398), (800, 420), (1034, 404)), EARTH)
               + land(((-10, 560), (240, 546), (540, 566), (810, 548), (1034, 566)), mix(EARTH, C.table, .2))
               + at(76, 668, embers()) + land(((-10, 730), (240, 716), (560, 734), (840, 712), (1034, 728)), mix(EARTH, C.table, .42)))
    crumbs = "".join(flat(oval(x, y, 5, 3) + oval(x + 14, y + 5, 3, 2), mix(EARTH, C.table, .45)) for x, y in (
        (330, 306), (620, 322), (200, 468), (700, 478), (470, 500), (300, 612), (560, 628), (770, 640), (450, 352)))
    things = (at(40, 392, sausages(), scale=1.05) + at(978, 400, skewer(), scale=1.2) + at(930, 412, tuft())
              + at(110, 404, tuft(), scale=.8)
              + at(28, 556, skewer(), scale=.85) + at(976, 572, sausages(), scale=-.95, scale_y=.95) + at(900, 566, tuft(), scale=.7)
              + at(966, 724, mustard(), scale=1.05) + at(250, 750, tuft(), scale=1.2) + at(640, 756, sausages(), scale=.7)
              + at(880, 750, tuft()))
    return behind + at_hour(country + crumbs + things, act, DUSK) + (fires() if act == EVENING else "")


def volcano():
    """It has erupted over the chips before."""
    lava = "M-30 -112C-20 -104 20 -104 30 -112L44 -74C38 -58 30 -66 26 -78C20 -60 14 -40 6 -48C0 -60 -6 -68 -10 -60C-16 -44 -26 -48 -28 -66C-34 -58 -42 -62 -44 -74z"
    smoke = "".join(flat(oval(x, y, r), mix(C.cream, C.haze, .35), .6) for x, y, r in ((4, -132, 16), (20, -150, 20), (6, -172, 15)))
    return smoke + two_tone("M-104 6L-30 -112H30L104 6z", mix(C.table, C.haze, .35), -24, 0, flat(lava, KETCHUP))


def corn():
    """A cob, as tall as a tree."""
    grains = "".join(flat(oval(x, y, 4, 3.4), mix(CORN, WHITE, .4)) for y in range(-84, -20, 11) for x in (-9, 1, 11))
    leaves = flat("M-4 4C-34 -8 -30 -46 -22 -58C-20 -34 -10 -16 0 4zM4 4C34 -8 30 -46 22 -58C20 -34 10 -16 0 4z",
                  mix(SHARED["pepper_green"], C.haze, .3))
    return two_tone("M-18 2V-72C-18 -104 18 -104 18 -72V2z", CORN, -4, 0, grains) + leaves


def sausages():
    """A pile of logs."""
    def one(x, y, tone):
        return at(x, y, two_tone(box(-34, -13, 68, 26, 13), mix(tone, C.haze, .15), -2, -4,
                                 line("M-16 -8l8 14M0 -8l8 14M16 -8l8 14", mix(tone, C.dark, .35), 3.5)))
    return ground_shadow(0, 4, 116) + one(-26, -10, "#c2603f") + one(34, -9, "#b5523a") + one(4, -32, "#cc6a45")


def skewer():
    """What others call a tree."""
    parts = ((-86, 15, KETCHUP), (-64, 13, mix(SHARED["pepper_green"], C.haze, .2)), (-42, 15, mix("#a8593a", C.haze, .12)),
             (-20, 13, CORN))
    return ground_shadow(0, 2, 44) + line("M0 2V-116", mix(SHARED["metal"], C.haze, .2), 5) + "".join(
        two_tone(box(-r - 3, y - 9, 2 * r + 6, 20, 8), colour, -3, -2) for y, r, colour in parts)


def mustard():
    """A bottle that has come to stay."""
    yellow = mix(C.accent, C.cream, .08)
    return (ground_shadow(0, 4, 80)
            + two_tone("M-30 4V-66C-30 -82 30 -82 30 -66V4Q0 10 -30 4z", yellow, -6, 0,
                       flat(box(-34, -50, 68, 32), mix(C.cream, WHITE, .2)))
            + two_tone("M-12 -78L-5 -112H5L12 -78z", mix(yellow, C.table, .3), -3, 0) + flat(star(0, -34, 12, 5.6), KETCHUP))


def tuft():
    return flat("M-22 2C-20 -10 -16 -16 -20 -22C-10 -18 -8 -8 -6 -2C-6 -14 -2 -24 4 -30C6 -18 4 -10 4 -2C8 -10 14 -16 22 -18"
                "C18 -10 18 -4 20 2z", mix(GRASS, EARTH, .15))


def embers():
    """Coals under a thin skin of ash."""
    lake = "M-90 -28C-40 -60 70 -56 118 -28C158 -4 120 32 40 36C-30 40 -100 36 -90 -28z"
    coals = "".join(flat(oval(x, y, r, r * .62), tone) for x, y, r, tone in (
        (-52, -14, 20, C.warm), (-14, -24, 18, C.band), (26, -16, 22, C.warm), (66, -20, 17, C.band), (96, -4, 15, C.warm),
        (-60, 8, 17, C.band),
        (-18, 6, 22, C.warm), (26, 14, 18, C.band), (62, 8, 19, C.warm)))
    return flat(lake, mix(C.dark, C.haze, .25)) + at(0, 5, flat(lake, mix(C.dark, C.haze, .12))) + coals + "".join(
        flat(oval(x, y, 6, 3), "#ffe9a8", .8) for x, y in ((-54, -17), (24, -20), (-20, 2), (60, 5), (94, -7)))


def fires():
    """Torches, and the glow of the lake and the volcano."""
    glowing = flat(oval(90, 664, 150, 62), "#ff8a2b", .22) + flat(oval(740, 112, 46, 26), "#ff6a2b", .35)
    torches = ""
    for x, y in ((300, 268), (560, 272), (640, 270), (430, 262)):
        torches += (line(f"M{x} {y + 6}V{y - 26}", "#4a2f3f", 5) + flat(oval(x, y - 38, 26), "#ffb04a", .25)
                    + at(x, y - 28, flat("M-7 2C-11 -6 -3 -9 1 -20C4 -11 12 -6 7 2Q0 7 -7 2z", "#ffb04a")
                         + at(0, 1, flat("M-7 2C-11 -6 -3 -9 1 -20C4 -11 12 -6 7 2Q0 7 -7 2z", "#fff0a8"), scale=.5)))
    sparks = "".join(flat(oval(x, y, r), "#ffc46b")
                     for x, y, r in ((60, 600, 3), (110, 580, 2.4), (150, 612, 2.6), (84, 556, 2), (720, 70, 3), (762, 52, 2.4),
                                     (750, 86, 2.6)))
    return glowing + torches + sparks
