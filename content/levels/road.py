"""Fills the story up to its last level, so that the whole road can be walked: what no other generator builds yet
plays like a level of the first act, dressed for its chapter's table. Whoever builds the real one takes it out of
here by adding it to BUILT. The bonus levels hold presents instead of peppers."""

from math import dist

from _level import Level
from palettes import TABLES
from tex_mex import LEVELS, build

BUILT = {(1, number) for number in range(1, len(LEVELS) + 1)}
LEVELS_PER_CHAPTER, LEVELS_PER_ACT = 30, 10
BONUS = (2, 3, 5)  # which level the bonus of each act plays like: an easy one
PRESENT = 66  # pixels wide


def levels():
    for chapter, table in enumerate(TABLES, 1):
        for number in range(1, LEVELS_PER_CHAPTER + 1):
            if (chapter, number) not in BUILT:
                yield f"level_{chapter}_{number}", build((number - 1) % len(LEVELS) + 1, table, act=(number - 1) // LEVELS_PER_ACT + 1)
        for act, number in enumerate(BONUS, 1):
            yield f"bonus_{chapter}_{act}", build(number, table, BonusLevel, act)


class BonusLevel(Level):
    """A present for each pepper, then those between them: the last ones are hidden in an act's first plays."""

    def peppers(self, *places):
        between = [((x1 + x2) // 2, (y1 + y2) // 2) for (x1, y1), (x2, y2) in zip(places, places[1:])
                   if dist((x1, y1), (x2, y2)) > 2 * PRESENT]
        for number, (x, y) in enumerate((*places, *between), 1):
            self.add("power_up", x, y, id=f"present{number}")  # without an id it would be empty
