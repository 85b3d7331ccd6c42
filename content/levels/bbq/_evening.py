"""The last evening: levels 4-21 to 4-30. What was learnt at the other tables comes back among the embers."""

from _level import shelf, wall_to


def night_grill(level):
    """An easy one: over the fence by fire, and the band behind it does the rest."""
    level.add("cannon_raw", 420, 670, -80)
    level.add("grate", 560, 600, 90)
    level.add("grate", 560, 440, 90)
    level.trampoline((660, 690), (880, 690))
    level.peppers((443, 551), (542, 252), (630, 440), (790, 360), (900, 130))


def ember_alley(level):
    """Down the alley, and back below it: each sausage leaves the way free for a moment only."""
    shelf(level, 340, 302, 3, 5, "grate")
    shelf(level, 790, 590, 3, -5, "grate")
    level.add("grate", 950, 470, 90)
    level.pot(660, 238)
    level.pot(480, 530)
    level.peppers((338, 192), (500, 248), (790, 302), (838, 430), (611, 515))


def flying_drumstick(level):
    """Too steep a shot for the gap below the roof. A drum roll makes it flat: off the low drum, off the high one, and in."""
    level.add("cannon_rotator", 500, 670, -90)
    level.trampoline((420, 250), (420, 440))
    level.trampoline((640, 400), (640, 590))
    shelf(level, 720, 255, 2, 0, "grate")
    level.peppers((361, 562), (541, 589), (553, 323), (692, 340), (817, 413))


def secret_rub(level):
    """Rub the smoke away, and there is a ring. It leads into the locked pantry."""
    wall_to(level, 750, 500)
    level.add("cannon_raw", 420, 670, -83)
    level.pair(("smoker", 520, 370), ("squirter", 400, 180))
    level.pair(("teleport_entrance", 590, 240), ("teleport_exit", 890, 180))
    level.peppers((300, 573), (432, 570), (452, 450), (525, 270), (895, 290))


def trial_by_fire(level):
    """A hurdle race over two torches: each tap makes one lower, and then it grows again."""
    for x in (480, 600):
        level.pot(x, 545, 0, "stretcher_flame")
    level.add("cannon_rotator", 360, 600, -90)
    level.peppers((312, 489), (431, 542), (540, 448), (663, 426), (800, 405))


def potato_pit(level):
    """An easy one: all potatoes roll into the pit. Turn the kettle, and they come out of it past the sausage."""
    level.add("grate", 360, 540, 40)
    level.add("grate", 640, 540, -40)
    level.add("cannon_rotator", 500, 650, -90)
    level.pot(500, 320)
    level.peppers((305, 408), (419, 523), (556, 530), (658, 373), (790, 290))


def rotisserie(level):
    """Once round the grill, and onto the plate from behind."""
    level.add("cannon_raw", 330, 670, -69)
    level.add("cannon_rotator", 900, 640, -90)
    level.add("grate", 560, 440, 90)
    level.add("grate", 560, 600, 90)
    level.peppers((285, 450), (407, 510), (530, 325), (672, 300), (839, 534))


def well_done(level):
    """Roasted on both sides: the steak sends him over to the other fire and then, turned, to the exit."""
    level.rocker("tortilla_empty", 500, 320, angle=-45)
    level.add("cannon_raw", 530, 670, -88)
    level.add("cannon_raw", 840, 480, -109)
    level.peppers((530, 549), (648, 362), (770, 300), (683, 149), (393, 178))


def sausage_crossing(level):
    """His way there crosses his way back, and there hangs a sausage: tap it up for each."""
    level.add("cannon_raw", 400, 670, -72)
    level.add("cannon_raw", 820, 470, -132)
    level.pot(617, 280)
    level.peppers((305, 567), (457, 512), (561, 333), (750, 345), (390, 236))


def volcano(level):
    """The last one: up inside, out of the top, and down the other side. The launch lights it: first wipe the crater free, then tap the sausage away."""
    for x, y, angle in ((392, 425, -50), (656, 432, 50), (756, 551, 50)):
        level.add("grate", x, y, angle)
    level.add("cannon_raw", 512, 670, -84)
    level.pair(("smoker", 556, 325), ("squirter", 330, 190))
    level.pot(775, 415)
    level.add("cactus_ball", 460, 300)
    level.peppers((349, 548), (521, 575), (597, 249), (707, 410), (840, 581))


LEVELS = (
    (night_grill, (168, 600), (930, 320)),
    (ember_alley, (168, 202), (290, 685), "mirrored"),
    (flying_drumstick, (168, 600), (870, 540)),
    (secret_rub, (168, 600), (900, 420), "mirrored"),
    (trial_by_fire, (168, 520), (930, 470)),
    (potato_pit, (168, 420), (900, 400), "mirrored"),
    (rotisserie, (168, 600), (670, 470)),
    (well_done, (168, 600), (210, 250)),
    (sausage_crossing, (168, 600), (200, 330), "mirrored"),
    (volcano, (168, 560), (915, 640)),
)
