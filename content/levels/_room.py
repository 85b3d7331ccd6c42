"""Whether there is room for everything that a level holds, before anybody plays it."""

import math

from kinds import KINDS
from levels._sheets import size

HEIGHT, HUD = 768, 84  # design pixels; the upper ones belong to the clock and the abilities
CROSSED = {"red_pepper", "power_up", "teleport_death", "peg", "rotating_point"}  # others may stand there, too
BOARDS = {"platform_static"}  # can be nailed across each other
OVERLAP = 0.7  # of their sizes: pictures have soft corners


def faults(level):
    """A text for each thing that is out of place."""
    solid = [thing for thing in level.things if thing.category not in CROSSED]
    for thing in level.things:
        for x, y in (*thing.ends, *pots(thing)):
            if not (0 < x < 1024 and y < HEIGHT):
                yield f"{thing.category} is off the stage at ({x:.0f}, {y:.0f})"
            elif y < HUD and thing.category != "platform_static":
                yield f"{thing.category} is under the clock at ({x:.0f}, {y:.0f})"
    for i, thing in enumerate(solid):
        for other in solid[:i]:
            if thing.group != other.group and not {thing.category, other.category} <= BOARDS and overlap(thing, other):
                yield f"{thing.category} and {other.category} overlap at ({thing.x:.0f}, {thing.y:.0f})"


def pots(thing):
    """The upper edge of what it grows out of, where players tap. The game adds it at its end."""
    if thing.category.startswith("stretcher"):
        pot = KINDS["stretch_house"]
        x, y = thing.place(0, (size(thing.category)[1] + pot.size[1]) / 2)
        yield x, y - pot.values["collision_height"] / 2


def overlap(one, other):
    """Whether no line fits between the two, as they stand at first."""
    corners = [outline(thing) for thing in (one, other)]
    for thing in (one, other):
        for quarter in (0, 90):
            turn = math.radians(thing.angle + quarter)
            spans = [[x * math.cos(turn) + y * math.sin(turn) for x, y in outline] for outline in corners]
            if max(spans[0]) <= min(spans[1]) or max(spans[1]) <= min(spans[0]):
                return False
    return True


def outline(thing):
    width, height = size(thing.category)
    x, y = thing.stands
    turn = math.radians(thing.angle)
    return [(x + dx * math.cos(turn) - dy * math.sin(turn), y + dx * math.sin(turn) + dy * math.cos(turn))
            for sx, sy in ((-1, -1), (1, -1), (1, 1), (-1, 1))
            for dx, dy in [(sx * width * OVERLAP / 2, sy * height * OVERLAP / 2)]]
