"""What holds things up, and where those walk that go by themselves: flat and pale, so that nobody takes it for
something to bounce off.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

from levels._platforms import groove
from palettes import SHARED, WHITE, mix
from shapes import at, box, flat, line, oval


def wood(c):
    """As it is, in the shade, and in the light."""
    return (mix(SHARED["wood"], mix(c.haze, WHITE, .4), share) for share in (.42, .16, .74))


def crate(c):
    plain, dark, pale = wood(c)
    slats = "".join(flat(box(-47, y, 94, 13, 3), pale if i == 1 else plain) for i, y in enumerate((-22, -6.5, 9)))
    return {"idle": flat(box(-51, -25.5, 102, 51, 5), dark) + slats
            + "".join(flat(box(x, -25.5, 11, 51, 4), plain) + flat(oval(x + 5.5, -16, 1.8) + oval(x + 5.5, 16, 1.8), dark) for x in (-49, 38))}


def platform_bottom(c):
    """The foot under the spring, and under the exit's plate: whoever comes from below flies past it."""
    plain, dark, pale = wood(c)
    return {"idle": flat("M-19 -19H19L26 -2Q30 9 52 11V19H-52V11Q-30 9 -26 -2z", plain) + flat(box(-52, 11, 104, 8, 3), dark)
            + flat(box(-23, -19, 46, 6, 3), pale)}


def swing(c):
    """A board on two ropes."""
    plain, dark, _ = wood(c)
    return {"idle": flat(box(-94, -6, 188, 14, 6), dark) + flat(box(-94, -7, 188, 9, 4.5), plain)}


def rope(c):
    """Longer than a level is high: its upper end is never seen."""
    twist = "".join(f"M-2.4 {y + 8}L2.4 {y}" for y in range(-448, 444, 12))
    plain, dark, _ = wood(c)
    return {"idle": line("M0 -446V446", plain, 7) + line(twist, dark, 2.4)}


def footpath_short(c):
    return _footpath(c, 120)


def footpath(c):
    return _footpath(c, 200)


def footpath_long(c):
    return _footpath(c, 320)


def _footpath(c, length):
    """The steps of somebody who goes to and fro. Nobody else moves along it: it has no groove and no arrows."""
    steps = (length - 8) // 20
    return {"idle": "".join(
        at((i - steps / 2) * 20, 3.6 * (-1) ** i, flat(oval(0, 0, 6.4, 3.9), mix(groove(c), c.dark, .3)), flat(oval(-.8, -.9, 3.4, 1.6), mix(groove(c), WHITE, .2)))
        for i in range(steps + 1))}
