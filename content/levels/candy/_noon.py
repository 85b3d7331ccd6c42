"""Machine room: levels 3-11 to 3-20. One thing feeds the next, and the violet whirls turn the flight around."""

from _level import shelf, wall_to


def bubble_trouble(level):
    """An easy one: whichever bubble he meets, it sends him home from the other side."""
    for x, y in ((430, 430), (515, 350), (590, 260), (650, 160)):
        level.pair(("teleport_inversed_entrance", x, y), ("teleport_inversed_exit", x + 130, y - 20))
    level.peppers((330, 192), (405, 220), (475, 275), (606, 374), (535, 484))


def choco_canyon(level):
    """Down into the canyon. No shot reaches over the cliff, but the cradle throws higher: land on it."""
    wall_to(level, 320, 380)
    for x, angle in ((320, 55), (580, -55)):
        level.add("platform_static", x, 610, angle)
    for y in (400, 560):
        level.add("platform_static", 800, y, 90)
    level.add("cannon_rotator", 450, 690, -90)
    level.rocker("tortilla_empty", 620, 420, angle=6)
    level.peppers((330, 460), (466, 550), (500, 355), (683, 285), (800, 245))


def layer_cake(level):
    """An easy one: layer by layer, and at the end of each a violet whirl turns him round."""
    shelf(level, 565, 322, 2, 7)
    shelf(level, 720, 465, 3, -7)
    shelf(level, 380, 620, 3, 7)
    level.pair(("teleport_inversed_entrance", 900, 360), ("teleport_inversed_exit", 775, 398))
    level.pair(("teleport_inversed_entrance", 225, 520), ("teleport_inversed_exit", 325, 558))
    level.peppers((300, 185), (650, 275), (590, 425), (430, 570), (700, 600))


def caramel_canal(level):
    """A canal leads under the wall. Who is shot into it comes out on the other side still rising."""
    for y in (60, 220, 380, 540, 700):
        level.add("platform_static", 540, y, 90)
    level.add("cannon_rotator", 360, 680, -90)
    level.pair(("teleport_entrance", 440, 460), ("teleport_exit", 620, 660))
    level.peppers((290, 560), (390, 552), (650, 568), (690, 483), (735, 420))


def fresh_as_mint(level):
    """Fresh air carries him there, from hop to hop. The cannon at its end waits: turn it, and it shoots him home above the air."""
    for x in (400, 492, 584, 676):
        level.fan("sun_blow", x, 690)
    level.add("cannon_rotator", 860, 480, -130)
    level.peppers((292, 395), (349, 213), (434, 377), (584, 411), (746, 425))


def wafer_thin(level):
    """Out through the wafer roll, and by the violet whirl into the room above it, which has no other door."""
    wall_to(level, 330, 500)
    level.add("cannon_rotator", 410, 640, -90)
    for x in (410, 565, 720):
        level.add("platform_static", x, 520)
    for x in (565, 720):
        level.add("platform_static", x, 700)
    level.pair(("teleport_inversed_entrance", 940, 630), ("teleport_inversed_exit", 920, 260))
    level.peppers((315, 590), (630, 600), (800, 620), (750, 280), (560, 340))


def wobbly_jelly(level):
    """An easy one: two jellies turn, and the band between them wobbles. Wait until it leans your way."""
    left, right = level.add("avocado_b", 400, 650, speed=.3), level.add("avocado_b", 690, 650, 180, speed=.3)
    level.band(left, right, (0, -36), (0, -36))
    level.peppers((367, 465), (452, 538), (560, 534), (668, 397), (840, 347))


def cherry_on_top(level):
    """Only who flies straight up into the whirl falls straight down into the sundae glass."""
    for x in (690, 890):
        for y in (330, 490):
            level.add("platform_static", x, y, 90)
    level.add("cannon_rotator", 410, 670, -50)
    level.pair(("teleport_entrance", 410, 310), ("teleport_exit", 790, 170))
    level.peppers((295, 580), (410, 560), (410, 430), (790, 290), (790, 390))


def sugar_swing(level):
    """One swing for two cannons: turn it towards the second one, and then towards the exit."""
    level.add("cannon_raw", 420, 680, -86)
    level.rocker("tortilla_empty", 480, 280, width=240)
    level.add("cannon_raw", 890, 630, -120)
    level.peppers((345, 565), (440, 443), (560, 345), (770, 530), (800, 262))


def toothache_tower(level):
    """Downhill to the top: each slope ends in a whirl that comes out a floor higher. Tap the teeth in time."""
    wall_to(level, 300, 470)
    for y in (680, 490, 305):
        shelf(level, 430, y, 2, 8)
    for y in (680, 490):
        level.pair(("teleport_entrance", 800, y + 10), ("teleport_exit", 380, y - 270))
    level.pot(705, 480, 0)
    level.pot(705, 245)
    level.peppers((330, 575), (477, 618), (523, 446), (574, 267), (790, 305))


LEVELS = (
    (bubble_trouble, (248, 250), (445, 600)),
    (choco_canyon, (168, 480), (920, 430), "mirrored"),
    (layer_cake, (168, 240), (890, 705)),
    (caramel_canal, (168, 600), (840, 500), "mirrored"),
    (fresh_as_mint, (168, 230), (168, 480)),
    (wafer_thin, (168, 620), (440, 410), "mirrored"),
    (wobbly_jelly, (168, 480), (920, 420)),
    (cherry_on_top, (168, 620), (790, 520)),
    (sugar_swing, (168, 560), (920, 340), "mirrored"),
    (toothache_tower, (168, 600), (930, 390)),
)
