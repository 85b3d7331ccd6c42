"""What the level editor offers to build with. The level data is written from here, and so are the pictures of the
palette: they show what is placed.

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

# By kind, as the palette shows them. The names are those of the buttons; the first one is what the lesson in building
# leaves to place.
PIECES = {
    "static": {
        "editor_static_s_s": pair("tomato", (-130, 0), (130, 0)),
        "editor_board": single("platform_static"),
        "editor_board_upright": single("platform_static", 90),
        "editor_board_down": single("platform_static", 35),
        "editor_board_up": single("platform_static", -35),
    },
    "slide": {
        "editor_lime_pair": pair("lime_wedge", (-100, 100), (100, 100), rail=UP),
        "editor_lime_pair_flat": pair("lime_wedge", (-100, -80), (-100, 80), rail=RIGHT),
        "editor_tortilla": rocker("tortilla_full", UP),
        "editor_tortilla_flat": rocker("tortilla_full", RIGHT),
    },
    "rotate": {
        "editor_bowl_pair": pair("guacamole_bowl", (-110, 0), (110, 0), peg=RIM),
        "editor_turning_tortilla": rocker("tortilla_empty"),
    },
    "moving": {
        "editor_avocado_pair": pair("avocado_a", (-100, 100), (100, 100), rail=UP),
        "editor_turning_avocados": pair("avocado_b", (-110, 0), (110, 0), peg=RIM),
    },
    "danger": {f"editor_{thing}": single(thing) for thing in (
        "cactus_mad", "cactus_horizontal", "cactus_vertical", "hot_sauce", "cactus_girl", "cactus_boy", "salsa_bottle", "teleport_death")},
    "machines": {
        "editor_cannon_up": single("cannon_raw", -90),
        "editor_cannon_right": single("cannon_raw", -45),
        "editor_cannon_left": single("cannon_raw", -135),
        "editor_turning_cannon": single("cannon_rotator"),
        "editor_sun": single("sun_blow"),
        "editor_sun_right": single("sun_blow", 90),
        "editor_sun_left": single("sun_blow", -90),
        "editor_turning_sun": single("sun_blow_reverse"),
    },
    "special_feature": {
        "editor_teleports": together(Part("teleport_entrance", -90), Part("teleport_exit", 90)),
        "editor_inversed_teleports": together(Part("teleport_inversed_entrance", -90), Part("teleport_inversed_exit", 90)),
        "editor_stretcher": together(Part("stretcher", 0, 0, 180), Part("rotating_point", 0, -176, 180)),
        "editor_flame": together(Part("stretcher_flame", 0, 0, 180), Part("rotating_point", 0, -176, 180)),
        "editor_smoker": together(Part("smoker", 80), Part("squirter", -80)),
    },
}

FOR_AUTHORS = {"editor_teleport_death"}  # who plays can't see it


def item(name, table):
    """A piece in the look of a table: the name of its picture, and of what the player unlocks."""
    return f"{name}_{SUFFIXES[table]}"
