"""Every object of a level as a sprite sheet: who draws it, and its size in design pixels, which is
also its size in the game. The data asks here for sizes and for the cells of frames.
"""

from functools import cache

from levels import _carriers, _dishes, _finds, _killers, _machines, _platforms, _props
from palettes import TABLES

COLUMNS = 8
ACTS = (1, 2, 3)  # of a table: morning, noon, evening

SHARED = {
    "peg": (_carriers.peg, 24, 24),
    "red_pepper": (_finds.red_pepper, 48, 48),
    "power_up": (_finds.power_up, 64, 64),
    "cannon_raw": (_machines.cannon_raw, 110, 84),
    "cannon_rotator": (_machines.cannon_rotator, 110, 84),
    "stretch_gap": (_machines.stretch_gap, 40, 18),
    "teleport_entrance": (_machines.teleport_entrance, 84, 84),
    "teleport_exit": (_machines.teleport_exit, 84, 84),
    "teleport_inversed_entrance": (_machines.teleport_inversed_entrance, 84, 84),
    "teleport_inversed_exit": (_machines.teleport_inversed_exit, 84, 84),
    "platform_static": (_platforms.platform_static, 160, 30),
    "magnetzone": (_platforms.magnetzone, 120, 120),
    "trajectoryzone": (_platforms.trajectoryzone, 150, 60),
    "skip_level": (_finds.skip_level, 575, 266),
    "object_not_found": (_finds.object_not_found, 60, 60),
    "moving_point": (_finds.moving_point, 30, 30),
    "rotating_point": (_finds.rotating_point, 30, 30),
}

THEMED = {
    "platform_entrance": (_platforms.platform_entrance, 150, 60),
    "platform_spring": (_platforms.platform_spring, 70, 50),
    "platform_bottom": (_platforms.platform_bottom, 110, 40),
    "platform_exit": (_platforms.platform_exit, 150, 60),
    "exit_flag": (_platforms.exit_flag, 70, 96),
    "straight_bar_short": (_platforms.straight_bar_short, 120, 16),
    "straight_bar": (_platforms.straight_bar, 200, 16),
    "straight_bar_long": (_platforms.straight_bar_long, 320, 16),
    "crate": (_props.crate, 104, 52),
    "swing": (_props.swing, 192, 18),
    "rope": (_props.rope, 12, 900),
    "footpath_short": (_props.footpath_short, 120, 16),
    "footpath": (_props.footpath, 200, 16),
    "footpath_long": (_props.footpath_long, 320, 16),
    "round_bar": (_platforms.round_bar, 130, 130),
    "round_bar_big": (_platforms.round_bar_big, 240, 240),

    "tomato": (_carriers.tomato, 60, 60),
    "lime_wedge": (_carriers.lime_wedge, 60, 60),
    "tortilla_full": (_carriers.tortilla_full, 204, 92),
    "guacamole_bowl": (_carriers.guacamole_bowl, 100, 100),
    "tortilla_empty": (_carriers.tortilla_empty, 204, 92),
    "avocado_a": (_carriers.avocado_a, 66, 80),
    "avocado_b": (_carriers.avocado_b, 100, 100),

    "cactus_mad": (_killers.cactus_mad, 90, 108),
    "cactus_horizontal": (_killers.cactus_horizontal, 180, 54),
    "cactus_vertical": (_killers.cactus_vertical, 54, 180),
    "hot_sauce": (_killers.hot_sauce, 50, 130),
    "cactus_gate": (_killers.cactus_gate, 180, 54),
    "cactus_girl": (_killers.cactus_girl, 72, 88),
    "cactus_boy": (_killers.cactus_boy, 72, 88),
    "salsa_bottle": (_killers.salsa_bottle, 50, 176),

    "sun_blow": (_machines.sun_blow, 90, 90),
    "sun_blow_reverse": (_machines.sun_blow_reverse, 90, 90),
    "wind": (_machines.wind, 90, 150),
    "stretcher": (_machines.stretcher, 56, 168),
    "stretcher_flame": (_machines.stretcher_flame, 60, 168),
    "stretch_house": (_machines.stretch_house, 80, 70),
    "smoker": (_machines.smoker, 130, 110),
    "squirter": (_machines.squirter, 56, 100),
}


def name(thing, table):
    """One name, one picture: those of all tables may lie in memory together."""
    return thing if thing in SHARED or table == "tex_mex" else f"{thing}_{table}"


def background(table, act=1):
    return name("background", table) + (f"_{act}" if act > 1 else "")


def folder(thing, table):
    return f"assets/levels/{'shared' if thing in SHARED else table}"


def size(thing):
    return {**SHARED, **THEMED}[thing][1:]


@cache
def frames(thing, table="tex_mex"):
    draw = _dishes.SERVED.get(table, {}).get(thing) or {**SHARED, **THEMED}[thing][0]
    return draw(TABLES[table])


def cell(thing, frame):
    """Row and column of a frame in its sheet, both from 1."""
    row, column = divmod(list(frames(thing)).index(frame), COLUMNS)
    return row + 1, column + 1
