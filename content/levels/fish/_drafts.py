"""Drafts: `prove` plays them, the game doesn't. A good one moves into its act, with its row."""

from _level import between


def haul_away(level):
    """One slope throws up, the other way round it throws to the exit."""
    level.net((360, 690), (between(600, 660), 690))
    level.add("cactus_mad", between(420, 800), between(180, 480))


LEVELS = (
    (haul_away, (168, 560), (880, between(225, 330))),
)
