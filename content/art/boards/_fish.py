"""The harbour: warm shallows between sandbanks, boats on the way out, and a lighthouse that is a pepper mill."""

from boards._land import EVENING, MORNING, at_hour, cloud, glow, ground_shadow, land, scattered, sky, two_tone
from palettes import TABLES, WHITE, mix
from shapes import at, box, flat, line, oval, star

C = TABLES["fish"]
DUSK = .72, .62, .86  # how much red, green and blue the evening leaves
SEA = mix(C.haze, C.accent, .42)
DEEP = mix(SEA, C.main, .35)
SAND = "#f6e3b4"
CORAL = mix(C.second, C.haze, .2)


def world(act):
    top, horizon = {MORNING: ("#a9dcec", "#fff1d6"), EVENING: ("#2f4a86", "#ffb27a")}.get(act, ("#63bfe3", "#e3f6f2"))
    sun_x, sun_y = {MORNING: (330, 160), EVENING: (470, 182)}.get(act, (300, 74))
    puff = mix(horizon, {EVENING: "#8f6f9f"}.get(act, WHITE), .6)
    behind = (sky(top, horizon) + glow(sun_x, sun_y, 44, "#ffd98a" if act != EVENING else "#ffc46b", "#ffe9a8")
              + cloud(120, 70, 150, puff) + cloud(560, 96, 130, puff) + cloud(740, 60, 150, puff))
    country = (flat(box(0, 200, 1024, 568), mix(SEA, C.main, .28)) + at(90, 214, island()) + at(800, 210, mill(), scale=1.05)
               + at(660, 214, boat(C.second), scale=.62) + at(530, 208, boat(C.warm), scale=.4)
               + water(238, .2) + water(300, .06) + water(420, 0) + water(545, -.07) + water(660, -.14)
               + at(20, 398, bank()) + at(1000, 470, bank(), scale=-1.1, scale_y=1.1) + at(60, 700, pier()) + at(960, 724, reef()))
    life = (scattered(swimmer(CORAL), ((250, 346), (640, 470, .8), (420, 600, .9))) + at(760, 590, swimmer(C.warm), scale=-.8, scale_y=.8)
            + at(330, 480, swimmer(C.warm), scale=-.7, scale_y=.7)
            + scattered(buoy(), ((822, 300, .8), (170, 560, .8), (520, 742, .9))) + at(30, 384, palm(), scale=.95)
            + at(990, 456, palm(), scale=1.1)
            + at(90, 402, starfish()) + at(930, 484, starfish(), turn=30))
    return behind + at_hour(country + life, act, DUSK) + (lights() if act == EVENING else "")


def water(y, tint):
    """A long swell with its foam; below it the sea is a little deeper."""
    colour = mix(SEA, WHITE, tint) if tint > 0 else mix(SEA, C.main, -tint)
    points = [(x * 131 - 10, y + (8 if x % 2 else -8)) for x in range(9)]
    return land(points, colour, 5) + "".join(line(f"M{x} {y + dy}q12 -7 24 0t24 0", mix(colour, WHITE, .45), 3.5) for x, dy in (
        ((y * 7) % 300 + 130, 34), ((y * 11) % 300 + 430, 52), ((y * 5) % 200 + 600, 30), ((y * 3) % 200 + 240, 76)))


def boat(colour):
    return (flat("M-2 -8V-104L52 -8z", mix(C.cream, C.haze, .1)) + flat("M-8 -8V-82L-40 -8z", mix(C.warm, C.haze, .25))
            + flat(box(-5, -108, 4, 104), mix(C.dark, C.haze, .4))
            + two_tone("M-60 -6H62Q54 22 34 24H-34Q-54 20 -60 -6z", mix(colour, C.haze, .15), -3, -5))


def mill():
    """A pepper mill that shows the way."""
    wood, light = mix(C.second, C.haze, .12), mix(C.cream, WHITE, .3)
    body = "M-26 6C-30 -20 -14 -30 -16 -58C-18 -78 18 -78 16 -58C14 -30 30 -20 26 6z"
    return (flat("M-56 14C-50 -8 50 -8 60 14z", mix(SAND, C.far, .3))
            + two_tone(body, light, -6, 0, flat(box(-40, -12, 80, 12), wood) + flat(box(-40, -46, 80, 12), wood))
            + flat(box(-20, -84, 40, 12, 4), wood) + flat(box(-13, -108, 26, 24, 4), "#ffe9a8") + flat("M-20 -106Q0 -136 20 -106z", wood)
            + flat(oval(0, -126, 6), wood))


def island():
    """Three houses on their stilts."""
    houses = ""
    for x, h, colour in ((-44, 44, C.second), (2, 58, C.cream), (46, 38, C.warm)):
        soft = mix(colour, C.haze, .25)
        houses += (line(f"M{x - 12} 8V-8M{x + 12} 8V-8", mix(C.dark, C.haze, .45), 4)
                   + two_tone(f"M{x - 19} -6V{-h}H{x + 19}V-6z", soft, -5, 0)
                   + flat(f"M{x - 25} {2 - h}L{x} {-h - 22}L{x + 25} {2 - h}z", mix(C.main, C.haze, .2))
                   + flat(box(x - 5, -h + 12, 10, 12, 2), mix(C.dark, soft, .4)))
    return houses


def bank():
    """Sand that the tide has left."""
    shape = "M-60 -18C-10 -34 90 -30 118 0C136 24 80 40 20 38C-20 38 -60 30 -70 20z"
    return (at(0, 8, flat(shape, mix(SEA, WHITE, .5))) + two_tone(shape, SAND, -2, -6)
            + line("M20 8q10 -5 20 0t20 0M-10 20q8 -4 16 0", mix(SAND, C.second, .22), 3))


def palm():
    trunk = "M-6 4C-2 -30 4 -50 16 -74L26 -70C16 -48 10 -26 8 4z"
    leaf = "M0 0C14 -22 40 -22 56 -2C38 -8 22 -4 0 0z"
    green = mix(C.accent, "#4fa848", .4)
    leaves = "".join(at(21, -72, flat(leaf, mix(green, WHITE, tint)), turn=turn)
                     for turn, tint in ((160, 0), (200, .12), (20, 0), (-18, .12), (60, .05), (120, .05), (-80, .2)))
    return (ground_shadow(10, 2, 60) + two_tone(trunk, mix("#c98a4f", C.haze, .2), -3, 0) + leaves
            + flat(oval(16, -66, 6) + oval(27, -64, 6), mix("#8a5a34", C.haze, .15)))


def buoy():
    return (flat(oval(0, 6, 30, 8), WHITE, .35)
            + two_tone("M-20 4L-9 -40H9L20 4Q0 12 -20 4z", CORAL, -4, 0, flat(box(-30, -24, 60, 12), mix(C.cream, WHITE, .3)))
            + flat(oval(0, -46, 7), mix(C.warm, WHITE, .2)))


def swimmer(colour):
    """Somebody under water."""
    return f'<g opacity=".5">{flat("M-26 0C-14 -16 14 -16 24 0C14 16 -14 16 -26 0zM20 0L38 -12V12z", mix(colour, SEA, .2))}{flat(oval(-13, -3, 2.6), C.dark)}</g>'


def starfish():
    return at(0, 0, flat(star(0, 0, 15, 7), CORAL), flat(star(-1, -1, 9, 4), mix(CORAL, WHITE, .35)))


def pier():
    wood = mix("#c98a4f", C.haze, .22)
    poles = "".join(two_tone(box(x, -14, 14, 70, 5), mix(wood, C.dark, .2), -3, 0) for x in (-50, 30, 104))
    planks = "".join(flat(box(x, -16, 24, 26, 3), mix(wood, WHITE, .12 if i % 2 else 0)) for i, x in enumerate(range(-90, 120, 26)))
    rope = line("M112 -14c10 -20 26 -8 14 2s-22 -2 -12 -8", mix(C.cream, C.haze, .1), 5)
    return poles + flat(box(-90, 4, 214, 9), mix(wood, C.dark, .3)) + planks + rope


def reef():
    rocks = two_tone("M-70 60C-84 10 -40 -6 -22 6C-14 -26 26 -26 34 0C60 -10 84 16 80 60z", mix(C.far, C.main, .25), -6, -4)
    coral = line("M-30 8V-22M-30 -6L-44 -18M-30 -2L-16 -16M44 2V-34M44 -12L30 -24M44 -8L60 -24", CORAL, 8)
    return rocks + coral + at(8, 18, starfish())


def lights():
    """The mill's beam, and lamps along the pier."""
    beam = ('<linearGradient id="beam"><stop offset="0" stop-color="#ffe9a8" stop-opacity="0"/><stop offset="1" stop-color="#ffe9a8" stop-opacity=".55"/>'
            '</linearGradient><path d="M800 108L300 30V160z" fill="url(#beam)"/>')
    beam += flat(oval(800, 100, 14), "#ffe9a8", .3) + flat(oval(800, 104, 22), "#ffe9a8", .5) + flat(oval(800, 104, 9), "#fff6d8")
    lamps = "".join(flat(oval(x, y, 18), "#ffd98a", .28) + flat(oval(x, y, 6.5), "#ffe9a8")
                    for x, y in ((17, 684), (97, 684), (171, 684)))
    return beam + lamps + "".join(flat(box(x - 5, y, 10, 12, 2), "#ffe08a") for x, y in ((46, 182), (92, 168), (136, 188)))
