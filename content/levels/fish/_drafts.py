"""Drafts: `prove` plays them, the game doesn't. A good one moves into its act, with its row."""

from _level import between


def haul_away(level):
    """Two floats carry a net: one slope throws up, the other way round it throws to the exit."""
    level.trampoline((360, 690), (between(560, 660), 690), "lime_wedge", rail=(0, -200))
    level.add("cactus_mad", between(420, 800), between(180, 480))


LEVELS = (
    (haul_away, (168, between(480, 600)), (between(820, 900), between(225, 330))),
)
