"""The busy sign: dad rolls around in a ring of striped rubber, on a card with room for a word below."""

import math

from characters._family import Pose, draw
from palettes import INK, TABLES
from shapes import OUTLINE, at, box, flat, line, oval, solid, svg

COLOURS = TABLES["tex_mex"]
SIZE = 82
RADIUS, WIDTH, STRIPES = 32, 11, 10


def pictures():
    yield "assets/embedded/loadinganim.png", svg(SIZE, SIZE, at(SIZE / 2, SIZE / 2, *ring(), dizzy())), SIZE, SIZE
    card = solid(box(2, 2, 112, 142, 16), COLOURS.cream, 5) + flat(oval(58, 57, 44), COLOURS.sky, .6)
    yield "assets/embedded/loadinganim_back.png", svg(116, 146, card), 116, 146


def ring():
    circle = oval(0, 0, RADIUS)
    dash = 2 * math.pi * RADIUS / (2 * STRIPES)
    yield line(circle, INK, WIDTH + 2 * OUTLINE)
    yield line(circle, COLOURS.band, WIDTH)
    yield (f'<path d="{circle}" fill="none" stroke="{COLOURS.stripe}" stroke-width="{WIDTH}" '
           f'stroke-dasharray="{dash:.3f}"/>')


def dizzy():
    return at(0, 0, draw("dad", Pose(eyes="squeezed", mouth="wobble", head=(0, 0))), scale=.72)
