"""Small signs, about 30 pixels high, drawn about (0, 0): what a mystery box may hold."""

from palettes import SHARED, TABLES, WHITE, light
from shapes import at, box, flat, line, oval, polygon, solid

RED = TABLES["tex_mex"]


def energy():
    return solid(polygon((3, -16), (-10, 3), (-1, 3), (-4, 16), (10, -4), (1, -4)), SHARED["gold"], 2, outline=2.6)


def hearts():
    return solid("M0 13C-22 -2 -13 -16 -5 -13C-2 -12 0 -9 0 -7C0 -9 2 -12 5 -13C13 -16 22 -2 0 13z", RED.band, 3,
                 line("M-8 -6Q-7 -9 -4 -9", light(RED.band), 2.5), 2.6)


def magnet_ability():
    horn = "M-13 13V-2A13 13 0 0 1 13 -2V13H5V-2A5 5 0 0 0 -5 -2V13z"
    return solid(horn, RED.band, 2, flat(box(-14, 6, 28, 8), WHITE), 2.6)


def trajectory_ability():
    dots = "".join(solid(oval(x, y, r), WHITE, 0, outline=2.2) for x, y, r in ((-14, 11, 3), (-8, 0, 3.3), (1, -7, 3.6)))
    return dots + solid(oval(11, -8, 5.5), RED.warm, 1.5, outline=2.6)


def superclean_ability():
    """A sponge with its foam."""
    return (solid(box(-14, -4, 28, 17, 5), SHARED["gold"], 3, flat(oval(-6, 5, 2) + oval(3, 2, 1.6) + oval(8, 8, 2), RED.main), 2.6)
            + "".join(solid(oval(x, y, r), WHITE, 0, outline=2.2) for x, y, r in ((-6, -8, 5), (4, -10, 6), (11, -5, 3.5))))


def remove_ability():
    """A hammer."""
    return at(0, 0, solid(box(-2.5, -6, 6, 23, 3), SHARED["wood"], 2, outline=2.6),
              solid(box(-12, -15, 25, 12, 3.5), SHARED["metal"], 3, line("M-7 -11H4", WHITE, 2), 2.6), turn=28)


def stop_ability():
    """A stopped watch."""
    return (solid(box(-3, -18, 6, 7, 2), SHARED["metal"], 1, outline=2.4)
            + solid(oval(0, 1, 13), WHITE, 2, line("M-4 -4V6M4 -4V6", RED.band, 4.2), 2.6))


def skip_ability():
    return solid("M-14 -11L-1 -2V-11L14 0L-1 11V2L-14 11z", RED.accent, 2.5, outline=2.6)


ICONS = {icon.__name__: icon for icon in (energy, hearts, magnet_ability, trajectory_ability, superclean_ability,
                                          remove_ability, stop_ability, skip_ability)}
