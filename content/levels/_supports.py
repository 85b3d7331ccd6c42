"""What holds the platforms of a level up: crates on the table where there is room for them, else ropes from the
ceiling. It is only drawn, and lies behind everything that plays."""

import math

from kinds import KINDS
from levels._sheets import size

FOOT = {"platform_entrance": 97, "platform_exit": 50}  # how far below its middle a platform ends
TABLE = 696  # where things stand on it
CRATE, HIGHEST = size("crate"), 230
POT = 92  # how far from the middle of a stretcher the rim of its pot is
BOARD = 66  # how far from its middle a board hangs
BOARDS = "platform_static", "grate"
JOINT = 30  # between the ropes of two boards laid end to end
RAIL_END = 22  # how far from its ends a rail hangs, beside its arrows


def hold(level):
    for thing in list(level.things):
        if thing.slides:
            hang_rail(level, *sorted(thing.ends, key=lambda end: end[1]))
        if thing.category in FOOT:
            foot = thing.y + FOOT[thing.category]
            if TABLE - foot <= HIGHEST and not any(stands_in(other, thing, foot) for other in level.things):
                stack(level, thing.x, foot)
            else:
                level.decorate("swing", thing.x, foot + 5)
                for side in (-1, 1):
                    hang(level, thing.x + side * 86, foot + 8)
        elif thing.category in BOARDS:
            ends = sorted((thing.place(side * BOARD, 0) for side in (-1, 1)), key=lambda end: end[1])
            stands = ends[1][1] - ends[0][1] > BOARD
            for x, y in ends[:1] if stands else [end for end in ends if not goes_on(level, thing, end)]:
                hang(level, x, y)
        elif thing.category == "stretcher":  # its pot is a hanging one
            for side in (-1, 1):
                hang(level, *thing.place(side * 33, POT))
        elif KINDS[thing.category].hangs and not any(stands_on(thing, other) for other in level.things):
            hang(level, thing.x, thing.y)


def goes_on(level, board, end):
    """Whether another board is laid at this end: a row hangs from its own two ends."""
    return any(math.dist(end, other.place(side * BOARD, 0)) < JOINT for other in level.things
               for side in (-1, 1) if other is not board and other.category == board.category)


def hang_rail(level, upper, lower):
    """A level one at both ends, a steep one at its upper end."""
    if lower[1] > TABLE - 40:
        return
    across = lower[0] - upper[0]
    inset = math.copysign(RAIL_END, across)
    if abs(across) > lower[1] - upper[1]:
        hang(level, upper[0] + inset, upper[1])
        hang(level, lower[0] - inset, lower[1])
    else:
        hang(level, *upper)


def stands_on(thing, other):
    """The table, or a board right below it."""
    foot = thing.y + size(thing.category)[1] / 2
    return foot > TABLE - 40 or (other.category in BOARDS and abs(other.x - thing.x) < 80 and 0 < other.y - foot < 30)


def stands_in(other, platform, foot):
    """Whether it would be in the way of crates, wherever it can be moved to."""
    if other is platform or KINDS[other.category].passed_by:
        return False
    width, height = size(other.category)
    reach = max(width, height) / 2
    xs, ys = ([place[i] for place in other.ends] for i in (0, 1))
    return (min(xs) - reach < platform.x + CRATE[0] / 2 and max(xs) + reach > platform.x - CRATE[0] / 2
            and max(ys) + height / 2 > foot and min(ys) - height / 2 < TABLE)


def stack(level, x, foot):
    """As many as it takes, a little lower or higher than they are."""
    room = TABLE - foot
    count = round(room / CRATE[1]) if room > 12 else 0
    for i in range(count):
        level.decorate("crate", x + (-3, 4, -1, 3)[i % 4], foot + room * (i + .5) / count, height=round(room / count) + 1)


def hang(level, x, y):
    length = size("rope")[1]
    level.decorate("rope", x, y - length / 2)
