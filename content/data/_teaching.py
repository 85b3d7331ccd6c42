"""What the levels of the story teach. A lesson is given in the first level that needs it, wherever that is, and only
until the level is won: so levels can change and nobody has to remember this.

A gesture is shown by a hand in the level itself, a device by a popup before it, and an ability by a dark screen with
a hole: around the button, then around what is to be tapped."""

import math
from functools import cache
from xml.etree import ElementTree

import maps
from kinds import THEMED
from unlockData import FAMILY

LEVELS = [(chapter, number) for chapter in range(1, 5) for number in range(1, 31)]


def by_hand(action):
    return {name for name, kind in THEMED.items() if kind.values.get("action") == action and not kind.by_itself}


# The arrows of the HUD, and what the first one of each can be tried on.
GESTURES = {
    "launch": {"platform_entrance"},
    "slide": by_hand("Translate"),
    "rotate": by_hand("Rotate"),
    "poke": {"stretcher"},
    "rub": {"smoker"},
}
# The popups.
DEVICES = {
    "cannon_auto": {"cannon_raw"},
    "cannon": {"cannon_rotator"},
    "portal": {"teleport_entrance"},
    "portal_reverse": {"teleport_inversed_entrance"},
}
OBSTACLES = {name for name, kind in THEMED.items() if kind.type == "Obstacle"}
MOVING = {name for name, kind in THEMED.items() if kind.by_itself}
# What each ability is tried on; the first two only need their button.
ABILITIES = {
    "trajectory": ("trajectory", None),
    "magnet": ("magnet", None),
    "break": ("break", OBSTACLES),
    "stop": ("stop", {name for name in OBSTACLES if THEMED[name].by_itself}),
    "clean": ("superclean", {name for name, kind in THEMED.items() if kind.type in ("Stretcher", "StretcherScale")}),
}
SOON = 10  # levels


class Thing:
    """An object of a level that a lesson is about. Places are design pixels."""

    def __init__(self, element, rails):
        self.category = element.get("CATEGORY")
        self.x, self.y = (int(float(element.findtext(key))) for key in "xy")
        self.rail = rails.get(element.findtext("objectSet"))  # where it can be moved to


def things(level):
    document = ElementTree.fromstring(files()[path(level) + ".xml"])
    rails = {rail.findtext("objectSet"): tuple(int(float(rail.findtext(f"firstExtremity{axis}"))) for axis in "XY")
             for rail in document.iter("Translation")}
    return [Thing(element, rails) for element in document.iter("Entity")]


@cache
def files():
    return dict(maps.files())


def path(level):
    return "data/map/level_{}_{}".format(*level)


class Push:
    """What is moved in flight first, by the way in which a level is won: from where, how far, and how many milliseconds
    after the launch."""

    rail = None

    def __init__(self, steps):
        self.after = 0
        for verb, *words in steps:
            if verb == "press":
                self.x, self.y = map(int, words)
                break
            self.after += int(words[-1]) if verb in ("wait", "move") else 0
        _, x, y, _ = next(steps)
        self.way = int(x) - self.x, int(y) - self.y


def push_in_flight(level):
    _, _, launch = files().get(path(level) + ".txt", "").partition("press entrance")
    _, _, flight = launch.partition("release")
    return Push(map(str.split, flight.strip().splitlines())) if "press" in flight else None


def can_show(ability, categories, level):
    """The line of a flight is only true where nothing moves by itself."""
    there = {thing.category for thing in things(level)}
    return not there & MOVING if ability == "trajectory" else not categories or there & categories


def easiest(levels):
    """Of those that come soon. A lesson comes back with every try until its level is won, so nobody should be stuck there."""
    soon = [level for level in levels if LEVELS.index(level) < LEVELS.index(levels[0]) + SOON]
    return min(soon, key=tries)


def tries(level):
    """Of a beginner. Who knows how hard a level is that hasn't been proven?"""
    proof = files().get(path(level) + ".txt", "").partition("\n")[0]
    return int(proof.partition("beginners:")[2].split()[0]) if "beginners:" in proof else math.inf


@cache
def lessons():
    """By level: what is shown there ("arrow", "popup" or "ability"), what it teaches, and the thing to try it on."""
    given = {}
    wanted = {("arrow", name): of for name, of in GESTURES.items()} | {("popup", name): of for name, of in DEVICES.items()}
    for level in LEVELS:
        there = things(level)
        for (kind, name), categories in list(wanted.items()):
            thing = next((thing for thing in there if thing.category in categories), None)
            if thing and kind not in given.get(level, {}):
                given.setdefault(level, {})[kind] = name, thing
                del wanted[kind, name]
    # Who has joined shows at the next chance what they can do, in a level that has nothing else to teach.
    for member, won, lesson in FAMILY:
        name, categories = ABILITIES[lesson]
        fitting = [level for level in LEVELS[LEVELS.index(won) + 1:] if level not in given and can_show(name, categories, level)]
        if fitting:
            level = easiest(fitting)
            thing = next(thing for thing in things(level) if not categories or thing.category in categories)
            given[level] = {"ability": (name, thing if categories else None)}
    for level in LEVELS:
        if level not in given and (push := push_in_flight(level)):
            given[level] = {"arrow": ("flight", push)}
            break
    return given
