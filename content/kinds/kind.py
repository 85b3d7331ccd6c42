"""What a kind of object is: one record, from which its picture, its physics, its moves and its place in the level
editor are made. The records stand in the files beside this one, see kinds.py."""

from collections.abc import Callable
from dataclasses import dataclass, field

from palettes import TABLES


@dataclass(frozen=True)
class Kind:
    name: str  # its category, as levels write it
    type: str | None = ""  # what the game makes of it; None for a picture that no level holds
    draw: Callable | None = None  # its frames by name, drawn about (0, 0), in the colours of a table
    size: tuple = ()  # of its picture, in design pixels, and so in the game
    moves: list = ()  # see moves.py
    values: dict = field(default_factory=dict)  # whatever else its type asks for: see the words below
    dress: dict = field(default_factory=dict)  # what other tables draw in its place
    shared: bool = False  # one look for all tables
    brings: tuple = ()  # pictures that the game puts beside it

    # For levels that are written.
    ring: str = ""  # drawn below it, to show that it can be turned
    hangs: bool = False  # on a rope, unless it stands on something
    passed_by: bool = False  # crates may stand behind it

    # For the level editor.
    offers: tuple = ()  # what it builds with it, see pieces.py
    pose: str = ""  # the frame that shows best what it is; else the first one
    beside: tuple = ()  # what the game adds by itself: (kind, x, y)

    @property
    def by_itself(self):
        return "isAutomated" in self.values

    @property
    def walks(self):
        """To and fro, by itself."""
        return self.by_itself and self.values["action"] == "Translate"


# Words for `values`. Numbers are design pixels, degrees, and physics units of 30 pixels.

SLIDES, TURNS = dict(action="Translate"), dict(action="Rotate")


def by_itself(action, speed, **more):
    return dict(action=action, isAutomated="Yes", speed=speed, **more)


def solid(width, height):
    """How much of a picture counts when it is touched."""
    return dict(collision_width=width, collision_height=height)


def dishes(*others):
    """What fish, candy and bbq serve in place of the first table's."""
    return dict(zip(list(TABLES)[1:], others, strict=True))
