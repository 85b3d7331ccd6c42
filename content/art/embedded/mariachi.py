"""The family as a mariachi band: a short clip for a button that plays it."""

import math

from characters._family import Pose, draw
from palettes import FAMILY, INK, TABLES, light
from shapes import at, box, flat, line, oval, sheet, solid

WIDTH, HEIGHT = 665, 385
FRAMES = 8  # a third of a second; it ends as it begins
COLOURS = TABLES["tex_mex"]
BAND = ("gpop", "sis", "dad", "mom", "bros")


def pictures():
    yield sheet("assets/embedded/chapter_mariachi_animated.png", WIDTH, HEIGHT, (frame(i) for i in range(FRAMES)), columns=4)


def frame(i):
    beat = 2 * math.pi * i / (FRAMES - 1)
    stage = flat(oval(WIDTH / 2, 250, 250, 190), light(COLOURS.sky), .6) + flat(box(0, 290, WIDTH, HEIGHT), COLOURS.table)
    players = (player(member, 92 + 120 * j, 240 + 22 * (j % 2), beat + j * math.pi / 2)
               for j, member in sorted(enumerate(BAND), key=lambda entry: entry[0] % 2))
    return solid(box(2, 2, WIDTH - 4, HEIGHT - 4, 40), COLOURS.sky, 0, stage) + "".join(players)


def player(member, x, y, beat):
    up = max(0, math.sin(beat))
    pose = Pose(lean=7 * math.cos(beat), lift=7 * up, mouth="oh" if up > .5 else "laugh", eyes="happy", head=(0, 4),
                arms=(20 + 50 * up, 60 - 40 * up), wide=1 + .05 * (1 - up), tall=1 - .05 * (1 - up))
    hat = at(0, -23 - pose.lift, sombrero(member), turn=pose.lean)
    return at(x, y, draw(member, pose), hat, scale=1.8)


def sombrero(member):
    straw = COLOURS.warm
    crown = solid("M-13 -2C-12 -22 -5 -27 0 -27C5 -27 12 -22 13 -2z", straw, 3, flat(box(-16, -9, 32, 6), FAMILY[member]), 2)
    brim = solid(f"M-34 -6Q0 6 34 -6Q36 6 20 9Q0 13 -20 9Q-36 6 -34 -6z", straw, 2,
                 line("M-27 3Q0 10 27 3", INK, 1.5), 2)
    return crown + brim
