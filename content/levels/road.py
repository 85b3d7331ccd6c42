"""Fills the story up to its last level, so that the whole road can be walked: what no other generator builds yet
plays like a level of the first act, dressed for its chapter's table. Whoever builds the real one takes it out of
here by adding it to BUILT."""

import tex_mex
from _evening import BONUS, LEVELS as EVENING
from _level import build
from palettes import TABLES

BUILT = {(1, number) for number in range(1, len(tex_mex.LEVELS) + 1)}
LEVELS_PER_ACT = 10


def levels():
    for chapter, table in enumerate(TABLES, 1):
        for number in range(1, 2 * LEVELS_PER_ACT + 1):
            if (chapter, number) not in BUILT:
                yield f"level_{chapter}_{number}", tex_mex.build((number - 1) % len(tex_mex.LEVELS) + 1, table,
                                                                 act=(number - 1) // LEVELS_PER_ACT + 1)
        for number, row in enumerate(EVENING, 2 * LEVELS_PER_ACT + 1):
            yield f"level_{chapter}_{number}", build(row, table, 3)
        for act, row in enumerate(BONUS, 1):
            yield f"bonus_{chapter}_{act}", build(row, table, act)
