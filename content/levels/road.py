"""The story: its levels stand in the tables of the acts. Until chapters 2 to 4 have levels of their own, they play
those of the first, dressed for their tables, so that the whole road can be walked."""

from _evening import BONUS, LEVELS as EVENING
from _level import build
from _morning import LEVELS as MORNING
from _noon import LEVELS as NOON
from palettes import TABLES

ACTS = (MORNING, NOON, EVENING)
LEVELS = sum(ACTS, ())


def levels():
    for chapter, table in enumerate(TABLES, 1):
        number = 0
        for act, (rows, bonus) in enumerate(zip(ACTS, BONUS), 1):
            for row in rows:
                number += 1
                yield f"level_{chapter}_{number}", build(row, table, act)
            yield f"bonus_{chapter}_{act}", build(bonus, table, act)
