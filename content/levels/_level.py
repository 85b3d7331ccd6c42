"""Writes the document of a level from a few lines:

    level = Level("tex_mex", entrance=(170, 600), exit=(860, 420))
    level.trampoline((380, 690), (620, 690))
    left, right = level.add("lime_wedge", 420, 500, rail=(0, -200)), level.add("tomato", 600, 500)
    level.band(left, right)
    level.peppers((300, 200), (420, 180))
    text = level.text()

All places are design pixels of a level of 1024 × 768, angles degrees, clockwise. Leave the finger 167 pixels to aim
at both sides of the entrance and below it, and the upper 84 to the clock and the abilities. The crates and ropes that
hold things up come by themselves, see `_supports.py`. What isn't decided yet is `between(420, 640)`, see `_open.py`.
"""

import math
from xml.etree.ElementTree import Element, SubElement

from _open import between, either
from _supports import hold
from _xml import child, text
from kinds import KINDS
from levels._sheets import background
from palettes import TABLES

WIDTH = 1024  # design pixels

# What shows where things can go: a bar below a rail of its length, or a path for who walks by himself.
BARS = {120: "straight_bar_short", 200: "straight_bar", 320: "straight_bar_long"}
PATHS = {120: "footpath_short", 200: "footpath", 320: "footpath_long"}
WIDTHS = {160: "", 240: "_wide"}  # of the bands that one carrier holds, and how its kind ends


def build(row, table="tex_mex", act=1):
    """The document of a level from its row in the table of an act: what fills it, where its flight starts and ends,
    and perhaps "mirrored"."""
    fill, entrance, exit, *mirrored = row
    level = Level(table, entrance, exit, act)
    fill(level)
    return level.text(bool(mirrored))


class Thing:
    def __init__(self, kind, element, group, x, y, angle, rail, start):
        self.category, self.element, self.group, self.x, self.y, self.angle = kind.name, element, group, x, y, angle
        self.ends = ((x, y), (x + rail[0], y + rail[1])) if rail else ((x, y),)  # where it can be moved to
        self.stands = (x + start * rail[0], y + start * rail[1]) if rail else (x, y)
        self.slides = bool(rail) and not kind.walks  # along a rail that is seen

    def place(self, dx, dy):
        """Of a point beside its middle, which turns with it."""
        turn = math.radians(self.angle)
        return (round(self.stands[0] + dx * math.cos(turn) - dy * math.sin(turn)),
                round(self.stands[1] + dx * math.sin(turn) + dy * math.cos(turn)))


class Level:
    def __init__(self, table="tex_mex", entrance=(160, 600), exit=(860, 600), act=1):
        self.chapter = list(TABLES).index(table) + 1
        self.root, self.ties, self.groups, self.things = Element("World"), [], 0, []
        behind = SubElement(self.root, "Background")
        child(behind, "name", background(table, act))
        self.add("platform_entrance", *entrance)
        self.add("platform_exit", *exit)

    def add(self, category, x, y, angle=0, rail=None, start=0, group=None, **keys):
        """An object in a group of its own, or in that of another. A rail leads from it to a point beside it;
        `start` is the share of the way that it stands along."""
        if group is None:
            group, self.groups = self.groups, self.groups + 1
        element = SubElement(self.root, "Entity", CATEGORY=category)
        values = dict(chapter=self.chapter_of(category), x=x, y=y, angle=angle, objectSet=group, **keys)
        if rail and start:
            values.update(startingX=round(x + start * rail[0]), startingY=round(y + start * rail[1]))
        for key, value in values.items():
            child(element, key, value)
        kind = KINDS[category]
        if kind.ring:
            self.decorate(kind.ring, x, y, objectSet=group)
        if rail:
            length = round(math.hypot(*rail))
            bars = PATHS if kind.walks else BARS
            if length in bars:
                self.decorate(bars[length], x + rail[0] / 2, y + rail[1] / 2, math.degrees(math.atan2(rail[1], rail[0])),
                              objectSet=group)
            self.tie("Translation", objectSet=group, firstExtremityX=x + rail[0], firstExtremityY=y + rail[1],
                     secondExtremityX=x, secondExtremityY=y)
        self.things.append(Thing(kind, element, group, x, y, angle, rail, start))
        return self.things[-1]

    def decorate(self, category, x, y, angle=0, **keys):
        """Something that is only drawn: the bars that show where things can go, and what holds things up."""
        element = SubElement(self.root, "Sprite", CATEGORY=category)
        for key, value in dict(chapter=self.chapter_of(category), x=round(x), y=round(y), angle=round(angle), **keys).items():
            child(element, key, value)

    def band(self, first, second, first_at=(0, 0), second_at=(0, 0)):
        """Between two carriers, or two places of one."""
        ends = [(carrier, *carrier.place(*at)) for carrier, at in ((first, first_at), (second, second_at))]
        for carrier, x, y in ends:
            self.add("peg", x, y, group=carrier.group)
        (_, x1, y1), (_, x2, y2) = ends
        self.tie("Gomble", objectSetFirst=first.group, objectSetSecond=second.group,
                 firstPegX=x1, firstPegY=y1, secondPegX=x2, secondPegY=y2)

    def trampoline(self, first, second, carrier="tomato", **more):
        """A band between two carriers of a kind."""
        self.band(self.add(carrier, *first, **more), self.add(carrier, *second, **more))

    def net(self, first, second, lift=200, starts=(0, 0)):
        """A band on two buoys, each moved by itself: they stand this far below the upper ends of their rails. `starts`
        are the shares of the way that they are up already."""
        self.band(*(self.add("lime_wedge", *place, rail=(0, -lift), start=start)
                    for place, start in zip((first, second), starts)))

    def stroll(self, first, second, way, speed=1):
        """Two on foot carry a band to and fro. At speed 1 they walk 60 pixels a second."""
        self.trampoline(first, second, "avocado_a", rail=way, speed=speed)

    def rocker(self, category, x, y, width=160, **more):
        """A wide carrier with its band, of 160 or 240 pixels: tortilla_full slides, tortilla_empty turns."""
        wide = self.add(category + WIDTHS[width], x, y, **more)
        self.band(wide, wide, (-width / 2, 0), (width / 2, 0))

    def windmill(self, x, y, angle=0, speed=.35):
        """A band that turns by itself: at .35 once in nine seconds, clockwise."""
        self.rocker("windmill", x, y, angle=angle, speed=speed)

    def fan(self, category, x, y, angle=0, reach=195, width=90):
        """It blows upwards; the reach counts from its middle. The air throws back what flies into it, so let it
        be no larger than the wind that is drawn."""
        fan = self.add(category, x, y, angle)
        corner = fan.place(width / 2, -reach)
        self.tie("AirTunnel", areaLimitX=corner[0], areaLimitY=corner[1], fanBaseX=x, fanBaseY=y)
        return fan

    def pair(self, first, second):
        """Two things that work together: teleport zones, a smoker and its squirter, a stretcher and its handle.
        Each is (category, x, y) or (category, x, y, angle)."""
        one = self.add(*first)
        return one, self.add(*second, group=one.group)

    def pot(self, x, y, angle=180, category="stretcher"):
        """What grows out of a pot until it is tapped, by its middle: it hangs down, or at 0 stands up."""
        grown = self.add(category, x, y, angle)
        self.add("rotating_point", *grown.place(0, -140), group=grown.group)
        return grown

    def peppers(self, *places):
        for x, y in places:
            self.add("red_pepper", x, y)

    def presents(self, *places):
        """What a bonus level rains. Without an id they would be empty."""
        for number, (x, y) in enumerate(places, 1):
            self.add("power_up", x, y, id=f"present{number}")

    def chapter_of(self, category):
        return 0 if KINDS[category].shared else self.chapter

    def tie(self, kind, **values):
        self.ties.append((kind, values))

    def text(self, mirrored=False):
        if self.root.tag == "World":
            hold(self)
        for kind, values in self.ties:
            element = SubElement(self.root, kind)
            for key, value in values.items():
                child(element, key, value)
        self.ties = []
        if mirrored:
            self.mirror()
        return text(self.root)

    def mirror(self):
        """Swaps left and right. Cannons shoot along their angle, all else stands upright at 0."""
        for element in self.root:
            shoots = element.get("CATEGORY", "").startswith("cannon")
            for value in element:
                if value.tag.lower().endswith("x"):
                    value.text = str(WIDTH - int(value.text))
                elif value.tag == "angle":
                    value.text = str((180 if shoots else 0) - int(value.text))
        for air in self.root.findall("AirTunnel"):
            self.hold_at_the_right(air)

    def hold_at_the_right(self, air):
        """The game keeps the handle of a fan's air at its right corner, seen from the fan."""
        base, limit = ([int(air.findtext(name + axis)) for axis in "XY"] for name in ("fanBase", "areaLimit"))
        fan = next(entity for entity in self.root.findall("Entity") if [int(entity.findtext(axis)) for axis in "xy"] == base)
        turn = math.radians(int(fan.findtext("angle")))
        aside = (limit[0] - base[0]) * math.cos(turn) + (limit[1] - base[1]) * math.sin(turn)
        for axis, place, way in zip("XY", limit, (math.cos(turn), math.sin(turn))):
            air.find("areaLimit" + axis).text = str(round(place - 2 * aside * way))


# Walls and slopes of boards.

def gate_under_wall(level, x, y):
    """A wall from the ceiling down to there, and at its foot a gate that shuts the way on one side or on the other."""
    wall_to(level, x, y - 10)
    level.add("cactus_gate", x - 100, y, rail=(200, 0), start=1)


def wall_to(level, x, y):
    """Boards one below the other, from the ceiling down to there."""
    while y > 0:
        level.add("platform_static", x, y - 80, 90)
        y -= 160


def shelf(level, x, y, boards, angle, board="platform_static"):
    """Boards laid end to end. From the middle of the first one they lead down to the right, or to the left where the
    angle is negative. The veranda has grates for them."""
    turn, way = math.radians(abs(angle)), math.copysign(1, angle)
    for along in range(0, 155 * boards, 155):
        level.add(board, round(x + way * along * math.cos(turn)), round(y + along * math.sin(turn)), angle)
