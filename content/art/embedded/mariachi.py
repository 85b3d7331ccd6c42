"""The family as a mariachi band: a short clip for a button that plays it."""

import math

from characters._family import Pose, draw
from palettes import FAMILY, INK, SHARED, TABLES, WHITE, light, mix
from shapes import at, box, flat, line, oval, polygon, sheet, solid

WIDTH, HEIGHT = 665, 385
FRAMES = 12  # a second; it ends as it begins
COLOURS = TABLES["tex_mex"]


def pictures():
    yield sheet("assets/embedded/chapter_mariachi_animated.png", WIDTH, HEIGHT, (frame(i) for i in range(FRAMES)), columns=4)


def frame(i):
    beat = 2 * math.pi * i / (FRAMES - 1)
    sun = "".join(flat(polygon((332, 300), *((332 + 460 * math.cos(a), 300 + 460 * math.sin(a))
                                             for a in (math.radians(turn), math.radians(turn + 9)))), light(COLOURS.sky), .6)
                  for turn in range(180, 360, 18))
    stage = sun + flags(beat) + flat(box(0, 282, WIDTH, HEIGHT), COLOURS.table) + flat(box(0, 282, WIDTH, 7), light(COLOURS.table), .5)
    back = player("sis", 204, 234, beat + 1.5, maracas) + player("mom", 462, 234, beat + 3, fiddle)
    front = (player("gpop", 88, 286, beat + 4.5, guitar) + player("bros", 580, 286, beat + 2, guitar)
             + player("dad", 332, 280, beat, trumpet, 2.2))
    return solid(box(2, 2, WIDTH - 4, HEIGHT - 4, 40), COLOURS.sky, 0, stage + back + front, 4)


def flags(beat):
    """Cut paper, which sways."""
    colours = COLOURS.band, COLOURS.second, COLOURS.warm, COLOURS.main, COLOURS.accent
    cut = "M-24 0H24V36L16 43L8 36L0 43L-8 36L-16 43L-24 36z"
    cloth = "".join(at(x, 20 + 30 * math.sin(math.pi * x / WIDTH), flat(cut, colours[i % 5]), turn=3 * math.sin(beat + i))
                    for i, x in enumerate(range(38, WIDTH, 59)))
    return line("M0 20Q332 78 665 20", mix(COLOURS.far, INK, .3), 3) + cloth


def player(member, x, y, beat, instrument, scale=1.75):
    up = max(0, math.sin(beat))
    sings = instrument is not trumpet and up > .5
    pose = Pose(lean=6 * math.cos(beat), lift=8 * up, mouth="oh" if sings else "laugh", eyes="happy", head=(0, 3),
                wide=1 + .06 * (1 - up), tall=1 - .06 * (1 - up))
    hat = at(0, -21, sombrero(member))
    body = at(0, -pose.lift, hat, at(0, 8, instrument(beat)), turn=pose.lean)
    return at(x, y, draw(member, pose), body, scale=scale)


def sombrero(member):
    straw = COLOURS.warm
    crown = solid("M-13 -2C-12 -22 -5 -27 0 -27C5 -27 12 -22 13 -2z", straw, 3, flat(box(-16, -9, 32, 6), FAMILY[member]), 2)
    brim = solid("M-34 -6Q0 6 34 -6Q36 6 20 9Q0 13 -20 9Q-36 6 -34 -6z", straw, 2, line("M-27 3Q0 10 27 3", INK, 1.5), 2)
    return crown + brim


# --- what they play, before their bellies ---------------------------------------------------------

def hand(x, y):
    return solid(oval(x, y, 5), WHITE, 1, outline=2.4)


def guitar(beat):
    wood = SHARED["wood"]
    neck = line("M8 6L34 -14", INK, 8) + line("M8 6L34 -14", mix(wood, INK, .35), 3.5)
    body = solid("M-20 2C-26 12 -20 26 -8 25C0 25 2 18 8 16C16 13 16 2 8 0C2 -2 -4 2 -8 -1C-13 -4 -18 -3 -20 2z", wood, 3,
                 flat(oval(-4, 11, 4.5), INK) + line("M-14 17L10 2", light(wood), 1.2), 2.4)
    return neck + body + hand(-7 + 3 * math.sin(3 * beat), 12 + 5 * math.sin(3 * beat)) + hand(28, -9)


def trumpet(beat):
    gold = SHARED["gold"]
    tube = "M2 6H22L34 -4V20L22 11H2z"
    return at(2, 1, solid(tube, gold, 2, outline=2.4), line("M8 6v-4M13 6v-4M18 6v-4", INK, 2.4), hand(12, 13), turn=-12 + 8 * math.sin(beat))


def maracas(beat):
    def one(side):
        shake = 14 * math.sin(3 * beat + side)
        return at(30 * side, -2, line("M0 12V-6", INK, 6), line("M0 12V-6", SHARED["wood"], 2.5),
                  solid(oval(0, -13, 8, 9.5), COLOURS.accent, 2, flat(box(-9, -15, 18, 4), COLOURS.band), 2.4), hand(0, 10), turn=side * 12 + shake)
    return one(-1) + one(1)


def fiddle(beat):
    wood = mix(SHARED["wood"], COLOURS.band, .35)
    body = solid("M-22 -2C-28 6 -22 14 -16 13C-12 13 -12 18 -4 17C6 16 8 4 2 0C-4 -4 -6 1 -10 -2C-14 -6 -19 -6 -22 -2z", wood, 2,
                 line("M-14 5L-4 9", INK, 1.4), 2.4)
    bow = 9 * math.sin(2 * beat)
    return (at(8, 4, line("M-4 4L26 -4", INK, 6) + line("M-4 4L26 -4", mix(wood, INK, .4), 2.4), body, hand(24, -3))
            + at(2 + bow, 8, line("M-16 -18L12 20", INK, 2.6), hand(12, 20)))
