"""Every object of a level as a sprite sheet. Who draws it, and its size in design pixels, which is also its size in
the game, stand in content/kinds. The data asks here for sizes and for the cells of frames.
"""

from functools import cache

from kinds import KINDS, SHARED
from palettes import TABLES

COLUMNS = 8
ACTS = (1, 2, 3)  # of a table: morning, noon, evening


def name(thing, table):
    """One name, one picture: those of all tables may lie in memory together."""
    return thing if thing in SHARED or table == "tex_mex" else f"{thing}_{table}"


def background(table, act=1):
    return name("background", table) + (f"_{act}" if act > 1 else "")


def folder(thing, table):
    return f"assets/levels/{'shared' if thing in SHARED else table}"


def size(thing):
    return KINDS[thing].size


@cache
def frames(thing, table="tex_mex"):
    kind = KINDS[thing]
    return kind.dress.get(table, kind.draw)(TABLES[table])


def cell(thing, frame):
    """Row and column of a frame in its sheet, both from 1."""
    row, column = divmod(list(frames(thing)).index(frame), COLUMNS)
    return row + 1, column + 1
