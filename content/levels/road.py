"""The story: each table has a folder with its acts, its bonus levels and its names."""

from importlib import import_module

from _level import build
from palettes import TABLES

ACTS = "_morning", "_noon", "_evening"
BONUS = "_bonus"
FIRST = next(iter(TABLES))


def rows(table, part):
    """Its rows, in the order of the story."""
    return import_module(f"{table}.{part}").LEVELS


def levels():
    for chapter, table in enumerate(TABLES, 1):
        number = 0
        for act, part in enumerate(ACTS, 1):
            for row in rows(table, part):
                number += 1
                yield f"level_{chapter}_{number}", build(row, table, act)
        for act, row in enumerate(rows(table, BONUS), 1):
            yield f"bonus_{chapter}_{act}", build(row, table, act)
