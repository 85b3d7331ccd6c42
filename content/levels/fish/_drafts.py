"""Drafts: `prove` plays them, the game doesn't. A good one moves into its act, with its row."""

from _level import between, wall_to


def haul_away(level):
    """One slope throws up, the other way round it throws to the exit."""
    level.net((360, 690), (between(600, 660), 690))
    level.add("cactus_mad", between(420, 800), between(180, 480))


def shrimp_jump(level):
    """The cannon waits: turn it, fire under the quay, and the net beyond throws up."""
    wall_to(level, 560, 420)
    level.add("cannon_rotator", 400, 670, -90)
    level.net((700, 690), (940, 690))
    level.peppers((233, 273), (371, 186), (553, 533), (675, 372), (688, 167))


def hook_line_sandwich(level):
    """Net, cannon, and an eel in the way of the shot: tap it back into its pot while the fuse burns."""
    level.net((380, 690), (640, 690))
    level.add("cannon_raw", 880, 600, -100)
    level.pot(700, 260, 90)
    level.peppers((440, 130), (472, 339), (527, 557), (726, 527), (830, 366))


def flying_cod(level):
    """The net throws him into the cannon; then there is time to aim, and to lift the net for the way back."""
    level.net((380, 690), (640, 690))
    level.add("cannon_rotator", 900, 560, -90)
    level.peppers((406, 359), (456, 130), (520, 575), (694, 257), (855, 469))


def crab_walk(level):
    """It lies across the way into the cannon, or across the way out. Push it over while the fuse burns."""
    level.add("cannon_raw", 500, 670, -72)
    level.add("cactus_gate", 390, 520, rail=(200, 0), start=1)
    level.peppers((359, 415), (453, 581), (604, 418), (678, 318), (802, 296))


LEVELS = (
    (haul_away, (168, 560), (880, between(225, 330))),
    (shrimp_jump, (168, 420), (760, 230)),
    (hook_line_sandwich, (168, 600), (560, 190)),
    (flying_cod, (168, 600), (620, 180)),
    (crab_walk, (168, 390), (885, 345)),
)
