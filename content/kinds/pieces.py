"""What the level editor offers to build with: words for the `offers` of a kind.

A piece is a single object, or several that stay together. Places count from its middle, in design pixels."""

from dataclasses import dataclass

from palettes import TABLES

SUFFIXES = dict(zip(TABLES, ("texmex", "fish", "candy", "bbq")))


@dataclass(frozen=True)
class Part:
    thing: str
    x: float = 0
    y: float = 0
    angle: float = 0
    rail: tuple = None  # from its place to the other end


@dataclass(frozen=True)
class Piece:
    parts: tuple
    band: tuple = ()  # its two ends: the number of a part, and the place on it

    @property
    def is_single(self):
        return len(self.parts) == 1 and not self.band


@dataclass(frozen=True)
class Offer:
    name: str  # of its button and pictures
    tab: str  # of the palette, see TABS in kinds.py
    piece: Piece
    bundle: str = ""  # with which it is unlocked, see unlockData.py; open from the start without one
    for_authors: bool = False  # who plays can't see it


def single(thing, angle=0):
    return Piece((Part(thing, angle=angle),))


def together(*parts):
    return Piece(parts)


def pair(thing, *places, rail=None, peg=(0, 0)):
    """Two of a kind with a band."""
    return Piece(tuple(Part(thing, x, y, 0, rail) for x, y in places), ((0, *peg), (1, *peg)))


def rocker(thing, rail=None):
    """A wide one with both ends of a band."""
    return Piece((Part(thing, 0, 0, 0, rail),), ((0, -80, 0), (0, 80, 0)))


UP, RIGHT = (0, -200), (200, 0)
RIM = (0, -36)  # where the round ones have their peg


def item(name, table):
    """A piece in the look of a table: the name of its picture, and of what the player unlocks."""
    return f"{name}_{SUFFIXES[table]}"
