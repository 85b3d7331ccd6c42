"""The second act of the story: the devices, one at a time. Each is met alone, then with what came before."""

from _level import gate_under_wall, wall_to


def hot_air(level):
    """Warm air throws him on like a flat stone over water. Jump low: cacti hang from the balcony."""
    for i in range(4):
        level.fan("sun_blow", 400 + 92 * i, 683 + 5 * i, 3)  # a slope, so that nobody hops on the spot
    for x in (450, 540, 630):
        level.add("cactus_ball", x, 190)
    level.peppers((368, 248), (442, 340), (640, 395), (741, 406), (832, 461))


def guacamole_gap(level):
    """Down one shaft, into the whirl, and down the other. The gate shuts one of them: push it on in between."""
    gate_under_wall(level, 650, 400)
    wall_to(level, 770, 390)
    level.pair(("teleport_entrance", 640, 550), ("teleport_exit", 710, 120))
    level.peppers((370, 125), (510, 290), (575, 460), (712, 220), (700, 330))


def holy_guacamole(level):
    """Goo fills the only hole in the wall. It comes back: wipe it off, then don't dawdle."""
    wall_to(level, 430, 270)
    level.add("platform_static", 430, 590, 90)
    level.pair(("smoker", 430, 390), ("squirter", 760, 140))
    level.peppers((280, 415), (360, 440), (500, 462), (575, 474), (650, 508))


def mariachi_bounce(level):
    """An easy one: the whole band dances. Jump in on the beat."""
    one, two = (level.add("avocado_b", x, 640, speed=.4) for x in (410, 650))
    level.band(one, two, (0, -38), (0, 38))
    level.peppers((343, 472), (521, 530), (629, 367), (737, 334), (823, 400))


def pot_luck(level):
    """A cactus grows out of its pot into the cannon's way: tap it back in while the fuse burns."""
    wall_to(level, 680, 260)
    level.add("cannon_raw", 150, 650, -50)
    level.pair(("stretcher", 680, 410, 180), ("rotating_point", 680, 550))
    level.peppers((390, 122), (315, 220), (220, 440), (430, 430), (790, 465))


def loaded_nacho(level):
    """The turquoise cannon waits for you: turn it, then tap."""
    level.add("cannon_rotator", 470, 640)
    level.peppers((270, 393), (352, 446), (518, 539), (613, 387), (712, 303))


def spring_cleaning(level):
    """Once round the kitchen, from cannon to cannon: clean ahead of him."""
    wall_to(level, 700, 284)
    level.add("cannon_raw", 570, 660, -38)
    level.add("cannon_raw", 920, 500, -155)
    level.pair(("stretcher", 700, 434, 180), ("rotating_point", 700, 574))
    level.pair(("smoker", 340, 469), ("squirter", 340, 690))
    level.peppers((345, 126), (500, 340), (760, 547), (803, 455), (550, 427))


def lime_time(level):
    """An easy one, from balcony to balcony: the band leans back at you, until you lift one lime or lower the other."""
    level.net((420, 620), (710, 620), starts=(.5, 1))
    level.peppers((285, 218), (375, 280), (510, 375), (650, 265), (785, 228))


def duck_cactus(level):
    """Load, turn, tap the cactus down, fire."""
    level.add("cannon_rotator", 480, 660, -90)
    level.pot(670, 340)
    level.peppers((358, 387), (413, 452), (455, 537), (567, 534), (642, 452))


def pinata_party(level):
    """Past the gate in time, and into the violet whirl, which turns the flight around."""
    gate_under_wall(level, 470, 400)
    level.trampoline((360, 690), (660, 690))
    level.add("platform_static", 650, 480, 90)  # so close that the gate never leaves both sides ajar
    level.pair(("teleport_inversed_entrance", 800, 200), ("teleport_inversed_exit", 950, 330))
    level.peppers((315, 340), (503, 574), (630, 287), (812, 432), (870, 350))


LEVELS = (
    (hot_air, (168, 250), (920, 560)),
    (guacamole_gap, (300, 250), (760, 535), "mirrored"),
    (holy_guacamole, (168, 460), (700, 600)),
    (mariachi_bounce, (168, 500), (905, 515), "mirrored"),
    (pot_luck, (520, 255), (910, 560)),
    (loaded_nacho, (168, 470), (830, 370), "mirrored"),
    (spring_cleaning, (168, 230), (190, 580)),
    (lime_time, (168, 260), (900, 300)),
    (duck_cactus, (168, 420), (870, 400), "mirrored"),
    (pinata_party, (170, 360), (760, 560)),
)
