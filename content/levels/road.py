"""The story: each table has a folder with its acts, its bonus levels and its names. Where a table has no level yet
(None), that of the first table is played in its dress, so that the whole road can be walked."""

from importlib import import_module

from _level import build
from palettes import TABLES

ACTS = "_morning", "_noon", "_evening"
BONUS = "_bonus"
FIRST = next(iter(TABLES))


def own(table, part):
    """Its rows, in the order of the story."""
    return import_module(f"{table}.{part}").LEVELS


def played(table, part):
    for row, first in zip(own(table, part), own(FIRST, part), strict=True):
        yield row or first


def levels():
    for chapter, table in enumerate(TABLES, 1):
        number = 0
        for act, part in enumerate(ACTS, 1):
            for row in played(table, part):
                number += 1
                yield f"level_{chapter}_{number}", build(row, table, act)
        for act, row in enumerate(played(table, BONUS), 1):
            yield f"bonus_{chapter}_{act}", build(row, table, act)
