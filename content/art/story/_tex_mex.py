"""The pinata has had enough of being hit: it keeps its peppers and runs."""

from boards import _tex_mex as desert
from menus._kitchen import kitchen
from palettes import INK, WHITE, mix
from shapes import at, flat, line, oval, solid
from splash import nachos, sauce
from story._stage import CANDY, RED, bang, cloth, donkey, dotted, peppers, puff, rubber, speed, spoon, sweat, who


def blindfold(x, y, scale, turn=0):
    """Over dad's eyes."""
    tails = solid("M-27 -8L-46 -20L-42 -4L-48 6L-27 0z", RED.second, 2, outline=2.4)
    return at(x, y, tails, solid("M-28.5 -14Q0 -20 28.5 -14V2Q0 -4 -28.5 2z", RED.second, 2, "".join(
        flat(oval(dx, -8, 2.4), WHITE) for dx in (-18, -6, 6, 18)), 2.4), scale=scale, turn=turn)


def garland(y):
    colours = RED.band, RED.warm, RED.accent, RED.second, CANDY.main
    flags = "".join(solid(f"M{x - 24} {y + 8 + abs(x - 512) * -.03 + 20}h48l-24 40z", colours[i % 5], 3, outline=2.6)
                    for i, x in enumerate(range(34, 1024, 68)))
    return line(f"M-10 {y + 12}Q512 {y + 44} 1034 {y + 12}", INK, 4) + flags


def party():
    """Everybody waits for the blow."""
    room = "".join(kitchen()) + garland(-4)
    rope = line("M560 -10V290", INK, 9) + line("M560 -10V290", RED.stripe, 4)
    victim = (donkey(575, 306, 1.75, legs=(12, -6, 8, -14), turn=-4) + peppers((592, 372, 30, 20), (552, 388, 26, -40))
              + sweat(692, 196, 30, 2))
    crowd = (who("gpop", 150, 566, 2.1, mouth="laugh", eyes="happy", arms=(45, 50))
             + who("bros", 812, 566, 2.2, True, mouth="laugh", arms=(50, 40), look=(.6, -.7))
             + who("mom", 938, 560, 2, True, mouth="grin", eyes="happy", arms=(30, 20))
             + who("sis", 690, 596, 1.9, True, mouth="laugh", look=(.3, -.9), arms=(30, 50)))
    hitter = (spoon(412, 396, 38, 1.5) + who("dad", 330, 520, 2.9, arms=(-30, 42), mouth="teeth", lean=-8, head=(3, -1))
              + blindfold(336, 514, 2.9, -8))
    return room + rope + victim + crowd + hitter + cloth(RED.second, RED.warm, 660) + at(90, 706, nachos(), scale=.9)


def escape():
    """It has bitten through its rope, and takes the peppers with it."""
    room = "".join(kitchen()) + garland(-4)
    rope = line("M560 -10V120q-6 16 4 30", INK, 9) + line("M560 -10V120q-6 16 4 30", RED.stripe, 4)
    table = cloth(RED.second, RED.warm, 560)
    runner = (speed(520, 470, 130) + donkey(800, 492, 2, legs=(40, -30, 30, -42), tail=-30, turn=-8)
              + peppers((640, 560, 40, 40), (560, 604, 38, -20), (470, 590, 36, 80), (372, 630, 38, 10)) + puff(690, 590, 1)
              + puff(628, 604, .7))
    jaws = (who("mom", 150, 470, 1.9, mouth="scream", eyes="wide", look=(1, 0), head=(4, 0))
            + who("gpop", 262, 452, 1.9, mouth="scream", eyes="wide", look=(1, 0))
            + who("sis", 372, 464, 1.8, mouth="oh", eyes="wide", look=(1, .2), head=(4, 0))
            + who("bros", 66, 504, 1.7, mouth="scream", eyes="wide", look=(1, 0)))
    bottle = at(330, 612, sauce(), turn=24, scale=1.15) + bang(296, 560, .8)
    hitter = (spoon(248, 596, 62, 1.35) + who("dad", 168, 652, 2.6, mouth="grin", arms=(30, 5), lean=10, head=(4, 1))
              + blindfold(174, 648, 2.6, 10))
    return room + rope + jaws + table + runner + bottle + hitter


def chase():
    """What a family of balls does when something rolls away."""
    away = (donkey(842, 262, .72, legs=(40, -30, 30, -42), tail=-30, turn=-10) + puff(782, 300, .5, mix(RED.cream, WHITE, .5))
            + puff(742, 306, .34, mix(RED.cream, WHITE, .5)))
    trail = peppers((702, 324, 20, 30), (628, 352, 24, -30), (664, 420, 28, 60), (742, 470, 32, 10))
    flight = (dotted(((300, 560), (420, 330), (520, 262)), WHITE, 7)
              + who("dad", 560, 236, 2.3, mouth="laugh", eyes="open", look=(1, .2), head=(5, 0), arms=(-50, 30), lean=12)
              + who("sis", 388, 388, 1.8, mouth="laugh", eyes="happy", arms=(45, 45), lean=-10))
    sling = (rubber(120, 560, 470, 560, 92, 26)
             + who("mom", 298, 640, 2.3, wide=1.12, tall=.84, eyes="squeezed", mouth="teeth", arms=(20, 20)))
    queue = (who("bros", 610, 640, 2, True, mouth="laugh", arms=(20, 50))
             + who("gpop", 748, 652, 2, True, mouth="wobble", eyes="wide", brows=(3, 1), extra="sweat"))
    return desert.world(1) + away + trail + flight + sling + queue


PAGES = party, escape, chase
