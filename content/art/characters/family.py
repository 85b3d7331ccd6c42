"""One sprite sheet for each member of the family."""

from characters._family import draw
from characters._poses import CELL, COLUMNS, POSES
from palettes import FAMILY
from shapes import at, sheet


def pictures():
    for member in FAMILY:
        frames = (at(CELL / 2, CELL / 2, draw(member, pose)) for pose in POSES.values())
        yield sheet(f"assets/characters/{member}.png", CELL, CELL, frames, COLUMNS)
