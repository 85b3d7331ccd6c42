"""Machine room: levels 3-11 to 3-20. One thing feeds the next, and the violet whirls turn the flight around."""

from _level import shelf, wall_to


def bubble_trouble(level):
    """An easy one: whichever bubble he meets, it sends him home from the other side."""
    for x, y in ((425, 445), (515, 360), (590, 270), (650, 175)):
        level.pair(("teleport_inversed_entrance", x, y), ("teleport_inversed_exit", x + 140, y - 20))
    level.peppers((335, 192), (393, 212), (448, 248), (497, 298), (545, 487))


def choco_canyon(level):
    """Down into one canyon, and by cannon over the cliff into the next. Low shots end at the cliff, and steep ones come back."""
    wall_to(level, 260, 380)
    for x, y, angle in ((260, 610, 55), (520, 610, -55), (585, 465, 90), (645, 545, 55), (935, 545, -55)):
        level.add("platform_static", x, y, angle)
    level.add("cannon_rotator", 390, 690, -90)
    level.peppers((300, 480), (430, 500), (500, 350), (640, 300), (720, 420))


def marshmallow_landing(level):
    """It lies right above the cannon, behind his back: get there by way of a mirror."""
    level.add("cannon_rotator", 540, 650, -90)
    for x in (290, 790):
        level.trampoline((x, 155), (x, 315))
    level.peppers((313, 497), (396, 354), (458, 295), (454, 559), (444, 429))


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
    level.pair(("teleport_inversed_entrance", 940, 640), ("teleport_inversed_exit", 920, 220))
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
    level.add("cannon_raw", 440, 680, -86)
    level.rocker("tortilla_empty", 480, 310, width=240)
    level.add("cannon_raw", 910, 590, -128)
    level.peppers((345, 565), (444, 535), (699, 385), (819, 500), (800, 262))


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
    (choco_canyon, (140, 480), (790, 640), "mirrored"),
    (marshmallow_landing, (168, 600), (540, 360)),
    (caramel_canal, (168, 600), (840, 500), "mirrored"),
    (fresh_as_mint, (168, 230), (168, 480)),
    (wafer_thin, (168, 620), (440, 410), "mirrored"),
    (wobbly_jelly, (168, 480), (920, 420)),
    (cherry_on_top, (168, 620), (790, 520)),
    (sugar_swing, (168, 560), (920, 340), "mirrored"),
    (toothache_tower, (168, 600), (930, 390)),
)
