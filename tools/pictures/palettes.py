"""Colours of the game. Every table has the same roles, so that a shape drawn for one
table turns up in the colours of another by taking another palette.

Hand-written SVG names them with an at sign: fill="@tex_mex.main", "@fish.band.shadow".
"""

import re

INK = "#35202f"  # outlines, pupils, lettering
WHITE = "#fffaf0"

ROLES = (
    "sky",  # the wall behind the table, upper end
    "haze",  # the wall, lower end
    "far",  # soft shapes in the background
    "near",  # softer shapes in front of those
    "table",  # the table top
    "main",  # platforms and frames
    "second",  # what carries pegs, machines
    "accent",  # what the player moves
    "warm",  # buttons, glow, lamps
    "cream",  # light neutral: plates, paper
    "dark",  # dark neutral: iron, holes
    "band",  # rubber
    "stripe",  # the stripes on the rubber
)


class Palette:
    def __init__(self, **colours):
        if set(colours) != set(ROLES):
            raise ValueError(f"palette lacks or invents {set(colours) ^ set(ROLES)}")
        self.__dict__.update(colours)

    def __getitem__(self, role):
        return self.__dict__[role]


TABLES = {
    # terracotta, turquoise, lime, sunset
    "tex_mex": Palette(
        sky="#ffd080", haze="#ffbd8c", far="#f9b570", near="#f1a069", table="#b9553a",
        main="#d9653f", second="#27a5a0", accent="#a5cf3a", warm="#ffb02e",
        cream="#fff0cf", dark="#5b3440", band="#e8403f", stripe="#ffe3a3"),
    # harbour blue, coral, sea green, buoy yellow
    "fish": Palette(
        sky="#a9dcec", haze="#d7f1ee", far="#8fc9dd", near="#74b4cf", table="#3b6f93",
        main="#2f7fb5", second="#ff7f6b", accent="#4fc3a9", warm="#ffd04a",
        cream="#f3fbf6", dark="#27425e", band="#ff6f5e", stripe="#f3fbf6"),
    # pink, mint, lilac, custard
    "candy": Palette(
        sky="#ffd9e6", haze="#fff1dc", far="#fbc3d8", near="#f4abc9", table="#d9739f",
        main="#f27fae", second="#6fd1b5", accent="#b08ae0", warm="#ffd36b",
        cream="#fff7e8", dark="#7a3f66", band="#ff5d8f", stripe="#ffffff"),
    # charcoal, ember red, mustard, flame
    "bbq": Palette(
        sky="#7c5a66", haze="#d08a6c", far="#6b4b58", near="#5a3f4d", table="#8a4a32",
        main="#6d6672", second="#d8432f", accent="#e6b32e", warm="#ff8a2b",
        cream="#ffe9c4", dark="#3a3038", band="#f0512f", stripe="#ffd98a"),
}

# The family, and what belongs to every table.
FAMILY = {
    "dad": "#f2603c", "mom": "#ffb627", "sis": "#e75a9d", "bros": "#3fae5a", "gpop": "#4a90d9",
}
SHARED = {
    "ink": INK, "white": WHITE,
    "pepper": "#ee3b33", "pepper_green": "#5aa93c",
    "gold": "#ffc93c", "wood": "#c98a4f", "metal": "#b9bfcc", "grey": "#a9a4ad",
}


def mix(colour, other, share):
    """`colour` with `share` (0 to 1) of `other` in it."""
    pairs = zip(_channels(colour), _channels(other))
    return "#" + "".join(f"{round(a + (b - a) * share):02x}" for a, b in pairs)


def shadow(colour):
    """The one shadow tone of a colour."""
    return mix(colour, "#4a1f52", 0.28)


def light(colour):
    """The one highlight of a colour."""
    return mix(colour, "#fffbe8", 0.55)


def greyed(picture):
    """An SVG text in pale greys: what is still locked."""
    def grey(match):
        red, green, blue = _channels(match[0])
        return mix("#4d4652", "#d9d5dc", (.3 * red + .59 * green + .11 * blue) / 255)
    return re.sub(r"#[0-9a-f]{6}\b", grey, picture)


def named(name):
    """The colour behind a name in hand-written SVG: ink, dad, tex_mex.main, tex_mex.main.shadow."""
    first, *rest = name.split(".")
    if first in TABLES:
        if not rest or rest[0] not in ROLES:
            raise KeyError(f"no colour @{name}")
        colour = TABLES[first][rest.pop(0)]
    elif first in SHARED or first in FAMILY:
        colour = {**SHARED, **FAMILY}[first]
    else:
        raise KeyError(f"no colour @{name}")
    for tone in rest:
        colour = {"shadow": shadow, "light": light}[tone](colour)
    return colour


def _channels(colour):
    return [int(colour[i:i + 2], 16) for i in (1, 3, 5)]
