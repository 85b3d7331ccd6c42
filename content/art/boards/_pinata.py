"""The pinata runs along the path of a board and loses peppers on its way."""

from _pinata import pinata
from shapes import at, pepper


def running():
    """123 x 103, to the right."""
    for legs, lift, lean, tail in (((35, 22, -25, -38), 0, -4, 0), ((8, -4, 6, -6), 5, 0, -18), ((-30, -38, 32, 26), 1, 5, -6),
                                   ((4, 6, -8, 4), 6, 0, 14)):
        yield at(58, 68 - lift, pinata(legs, tail), turn=lean, scale=-.75, scale_y=.75)


def dropping():
    """64 x 104: one falls, then two more, then they are gone."""
    falls = (((32, 16, 0),), ((30, 40, 40), (38, 16, -20)), ((27, 72, 90), (42, 44, -70), (30, 14, 20)),
             ((24, 90, 120), (46, 78, -110), (28, 46, 60)), ((48, 92, -140), (26, 82, 100)))
    for peppers in falls:
        yield "".join(pepper(x, y, 22, turn=turn) for x, y, turn in peppers)
