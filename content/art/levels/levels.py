"""The pictures of all levels: a sheet for every object, and a background for every act."""

from kinds import SHARED, THEMED
from levels._background import HEIGHT, WIDTH
from levels._platforms import indicator
from levels._sheets import ACTS, COLUMNS, background, folder, frames, name, size
from levels._views import view
from palettes import TABLES, WHITE
from shapes import at, sheet, svg


def pictures():
    for thing, kind in SHARED.items():
        if kind.draw:
            yield drawn(thing, "tex_mex")
    for table, colours in TABLES.items():
        for act in ACTS:
            yield f"assets/levels/{table}/{background(table, act)}.png", svg(WIDTH, HEIGHT, view(table, colours, act)), WIDTH, HEIGHT
        for thing in THEMED:
            yield drawn(thing, table)
    for finger, colour in (("indicator_light", WHITE), ("indicator_dark", "#c98a6c")):
        yield f"assets/levels/shared/{finger}.png", svg(30, 36, at(15, 18, indicator(colour), scale=.72)), 30, 36


def drawn(thing, table):
    width, height = size(thing)
    cells = [at(width / 2, height / 2, frame) for frame in frames(thing, table).values()]
    return sheet(f"{folder(thing, table)}/{name(thing, table)}.png", width, height, cells, min(COLUMNS, len(cells)))
