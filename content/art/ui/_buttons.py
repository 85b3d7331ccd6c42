"""Buttons of every screen: a cap on its rim, which looks as if it gave under the finger."""

from palettes import WHITE, light, shadow
from shapes import OUTLINE, box, flat, line, n, oval, solid

CROSS = line("M23 21L41 39M41 21L23 39", WHITE, 7)  # for a round button


def button(width, height, colour, corner=18):
    rim, lip = OUTLINE / 2 + 1, 9
    cap = box(rim + 2, rim + 1, width - 2 * rim - 4, height - 2 * rim - lip, corner - 2)
    shine = line(f"M{n(corner + 6)} {n(rim + 9)}H{n(width - corner - 22)}M{n(width - corner - 12)} {n(rim + 9)}h2", light(colour), 5)
    return solid(box(rim, rim, width - 2 * rim, height - 2 * rim, corner), shadow(colour), 0, flat(cap, colour) + shine)


def round_button(colour, sign):
    """64 x 64, its cap about (32, 29)."""
    cap = flat(oval(32, 29, 26), colour) + line("M16 21A20 20 0 0 1 25 12", light(colour), 5) + sign
    return solid(oval(32, 32, 29), shadow(colour), 0, cap)
