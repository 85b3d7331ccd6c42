"""The first thing a player sees: the family bouncing across the kitchen table."""

import math

from _title import word
from characters._family import Pose, draw
from palettes import INK, TABLES, WHITE, light, mix
from shapes import at, ball, band, box, flat, line, oval, pepper, polygon, solid, star, svg

WIDTH, HEIGHT = 1024, 768
MARGIN = 171  # on both sides, for screens as wide as 16:9; others cut it off
RED = TABLES["tex_mex"]


def pictures():
    width = WIDTH + 2 * MARGIN
    yield "assets/GomblePreloader_Splash.png", svg(
        width, HEIGHT, at(MARGIN, 0, wall(), table(), things(), bands(), flights(), family(), title())), width, HEIGHT


def wall():
    """A sunset bursting from behind the table, and the kitchen in its own colours."""
    rays, cx, cy = [], 512, 560
    for i in range(0, 36, 2):
        a, b = (math.radians(i * 10 + turn) for turn in (0, 10))
        rays.append(flat(polygon((cx, cy), (cx + 1100 * math.cos(a), cy + 1100 * math.sin(a)),
                                 (cx + 1100 * math.cos(b), cy + 1100 * math.sin(b))), mix(RED.sky, WHITE, .3)))
    shelf = flat(box(-190, 392, 370, 12, 4), RED.far) + flat(box(850, 372, 370, 12, 4), RED.far)
    jars = "".join(flat(box(x, y - h, w, h, 8), RED.far) + flat(box(x + 4, y - h - 9, w - 8, 12, 4), RED.near)
                   for x, y, w, h in ((14, 392, 44, 62), (68, 392, 34, 44), (112, 392, 48, 74),
                                      (872, 372, 48, 70), (930, 372, 36, 48), (974, 372, 44, 64)))
    return flat(box(-MARGIN, 0, WIDTH + 2 * MARGIN, HEIGHT), RED.sky) + "".join(rays) + flat(oval(cx, cy, 330, 270), mix(RED.sky, WHITE, .55)) + jars + shelf


def table():
    """The table cloth: turquoise with a zigzag hem."""
    cloth = RED.second
    edge = "M-190 667Q512 539 1214 667"
    zigzag = "M-209 740" + "".join(f"L{x} {690 - 62 * math.sin(math.pi * (x + 20) / 1064) + (0 if x // 38 % 2 else 26):.0f}"
                                   for x in range(-190, 1231, 38))
    return solid(f"{edge}V790H-190z", cloth, 0, line(zigzag, RED.warm, 12) + at(0, 28, line(zigzag, RED.cream, 5))
                 + at(0, 10, line(edge, light(cloth), 5)), 5)


def things():
    """What stands on the table."""
    return at(954, 590, sauce(), scale=1.08) + at(72, 590, cactus()) + at(528, 706, nachos())


def sauce():
    glass = "M-24 60V-14C-24 -34 -11 -38 -11 -54V-74H11V-54C11 -38 24 -34 24 -14V60Q0 68 -24 60z"
    label = flat(box(-30, -4, 60, 42), RED.cream)
    return (solid(glass, RED.band, 9, label + line("M-15 -20V-26", light(RED.band), 6), 4) + pepper(0, 18, 32)
            + solid(box(-15, -92, 30, 22, 6), RED.accent, 4, outline=4))


def cactus():
    green = "#4fa848"
    arm = "M-18 0H-36C-52 0 -52 -12 -52 -26V-34M18 14H34C50 14 50 2 50 -10V-20"
    spines = line("M-8 -40v8M6 -24v8M-6 -6v8M8 8v8M-6 24v8", light(green), 3)
    return (line(arm, INK, 30) + line(arm, green, 22) + solid(box(-20, -66, 40, 130, 20), green, 9, spines, 4)
            + at(4, -70, solid(star(0, 0, 15, 8, 6), TABLES["candy"].main, 3, flat(oval(0, 0, 4), RED.warm), 4))
            + solid("M-38 42H38L29 92Q0 99 -29 92z", RED.main, 9, line("M-30 60H30", RED.warm, 7), 4)
            + solid(box(-43, 34, 86, 17, 6), RED.main, 5, outline=4))


def nachos():
    chips = "".join(at(x, y, solid("M-24 18L0 -24L24 18z", RED.warm, 6, flat(oval(-4, 4, 2.5) + oval(6, 10, 2.5), RED.main), 4), turn=turn)
                    for x, y, turn in ((-38, -26, -30), (36, -28, 35), (-10, -38, -8), (16, -32, 15), (-22, -16, 20), (28, -14, -12)))
    return chips + solid("M-72 -10H72C70 30 44 50 0 50C-44 50 -70 30 -72 -10z", RED.main, 11,
                         line("M-50 12L-36 24L-22 12L-8 24L6 12L20 24L34 12L48 24", RED.cream, 6), 4)


def bands():
    """Two striped bands between their pegs; the left one gives under mom."""
    def peg(x, y, colour):
        return at(x, y, ball(0, 0, 19, colour), flat(oval(0, 0, 5), INK))
    return (band(170, 640, 430, 640, RED.band, RED.stripe, 20, 56) + peg(170, 640, RED.accent) + peg(430, 640, RED.accent)
            + band(632, 712, 872, 650, RED.band, RED.stripe, 20, 12) + peg(632, 712, RED.warm) + peg(872, 650, RED.warm))


def flights():
    """Dotted trails: where they came from."""
    def trail(x1, y1, cx, cy, x2, y2, count):
        dots = []
        for i in range(count):
            t = i / (count - 1)
            x, y = ((1 - t) ** 2 * a + 2 * t * (1 - t) * b + t * t * c for a, b, c in ((x1, cx, x2), (y1, cy, y2)))
            dots.append(flat(oval(x, y, 3 + 4 * t), mix(RED.main, WHITE, .3)))
        return "".join(dots)
    return trail(300, 560, 330, 440, 512, 480, 10) + trail(60, 470, 100, 400, 170, 440, 5) + trail(752, 560, 770, 470, 850, 470, 7)


def family():
    def member(name, x, y, scale, **pose):
        return at(x, y, draw(name, Pose(**pose)), scale=scale)
    peppers = "".join(pepper(x, y, size, turn=turn) for x, y, size, turn in (
        (330, 408, 54, 20), (690, 402, 54, -25), (676, 520, 46, 30), (948, 386, 42, 25), (40, 400, 42, -20)))
    return (peppers
            + member("dad", 512, 496, 2.6, mouth="laugh", eyes="open", look=(.3, -.5), head=(2, -3), arms=(46, 38), lean=-8,
                     wide=.97, tall=1.04, brows=(1, 0))
            + member("mom", 300, 632, 2.05, wide=1.12, tall=.86, eyes="happy", mouth="laugh", arms=(25, 25), head=(2, 0))
            + member("sis", 860, 470, 1.85, mouth="laugh", eyes="wink", lean=16, arms=(20, 45), head=(1, -2))
            + member("bros", 172, 450, 1.85, mouth="laugh", lean=-14, arms=(45, 15), head=(0, -1))
            + member("gpop", 752, 620, 1.85, wide=1.06, tall=.92, mouth="laugh", eyes="wide", arms=(40, 40), head=(2, 0), lean=-10))


def title():
    return (word("GOMBLE", [("mom", Pose(mouth="laugh", head=(0, 0)))], 512, 102, 1.42, 20)
            + word("MUBOS", [("sis", Pose(eyes="happy", mouth="laugh", head=(0, 0)))], 512, 256, 1.42, 14))
