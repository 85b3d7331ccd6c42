"""Lighting the fire: levels 4-1 to 4-10. The launch lights a fuse; while it burns there is time for the next step."""

from _level import wall_to


def light_the_fire(level):
    """The launch lights the fuse. While it burns, push the tray to where he will come down."""
    level.add("cannon_raw", 400, 650, -80)
    level.rocker("tortilla_full", 880, 690, rail=(-200, 0))
    level.peppers((433, 484), (535, 239), (679, 574), (752, 344), (900, 138))


def corn_cannon(level):
    """Two cobs stroll by with a spring. Light the fuse so that they are below him when he comes down."""
    level.add("cannon_raw", 430, 660, -82)
    level.stroll((500, 680), (680, 680), (200, 0), .8)
    level.peppers((394, 538), (520, 266), (652, 565), (707, 363), (836, 185))


def smoke_signals(level):
    """One fire answers the other. The sausage hangs in the way of the question or of the answer."""
    level.add("cannon_raw", 500, 670, -50)
    level.add("cannon_raw", 910, 415, -130)
    level.add("cactus_lift", 760, 455, rail=(0, -200))
    level.peppers((370, 582), (562, 602), (848, 347), (663, 209), (432, 171))


def turn_the_steak(level):
    """It stands on edge and lets him out of the fire. Turn it over, and he lands on it."""
    level.rocker("tortilla_empty", 600, 520, angle=90)
    level.add("cannon_raw", 470, 690, -84)
    level.peppers((367, 589), (505, 424), (545, 279), (669, 352), (797, 228))


def low_and_slow(level):
    """The spit turns at its own pace, and the fuse burns at its own. Light it in good time."""
    level.add("cannon_raw", 430, 660, -81)
    level.windmill(700, 560, 70, speed=.2)
    level.peppers((316, 547), (451, 541), (537, 260), (646, 409), (825, 500))


def coal_corner(level):
    """Under the boards, and back from the far wall: turn the kettle until he gets round the corner."""
    level.add("cannon_rotator", 440, 670, -90)
    wall_to(level, 620, 420)
    level.add("platform_static", 990, 330, 90)
    level.add("platform_static", 990, 490, 90)
    level.add("hot_sauce", 680, 640)
    level.peppers((353, 497), (525, 580), (687, 464), (787, 429), (885, 479))


def skewered(level):
    """Two skewers turn above the kettle. Wait until both lie along his way."""
    level.add("cannon_rotator", 440, 660, -90)
    level.add("salsa_bottle", 700, 475, -16, speed=.25)
    level.add("salsa_bottle", 850, 222, speed=.25)
    level.peppers((267, 439), (349, 488), (530, 524), (745, 325), (842, 343))


def ribs_and_ribbons(level):
    """An easy one: the exit hides behind the fence. Over it, and a ribbon set on end throws him back."""
    level.add("platform_static", 430, 444, 90)
    level.add("platform_static", 430, 604, 90)
    level.rocker("tortilla_empty", 700, 500)
    level.peppers((243, 397), (329, 345), (489, 322), (620, 408), (504, 415))


def sausage_spring(level):
    """Catch him with the tray, tap the sausage out of his way, and be below him again."""
    level.add("cannon_raw", 860, 640, -97)
    level.rocker("tortilla_full", 380, 690, rail=(320, 0))
    wall_to(level, 300, 385)
    level.pot(755, 236)
    level.peppers((504, 580), (842, 510), (708, 312), (617, 388), (572, 167))


def backyard_champion(level):
    """Three kettles and one lid: he hops from one to the next, and it is always on the wrong one."""
    level.add("cannon_raw", 400, 670, -84)
    level.add("cannon_raw", 580, 670, -84)
    level.add("cannon_raw", 760, 670, -85)
    level.add("cactus_gate", 580, 560, rail=(200, 0))
    level.add("hot_sauce", 671, 455)
    level.peppers((379, 545), (487, 249), (603, 484), (680, 255), (865, 316))


LEVELS = (
    (light_the_fire, (168, 560), (930, 400)),
    (corn_cannon, (168, 500), (900, 380), "mirrored"),
    (smoke_signals, (180, 600), (220, 305)),
    (turn_the_steak, (168, 590), (860, 330)),
    (low_and_slow, (168, 600), (910, 560)),
    (coal_corner, (168, 500), (820, 600)),
    (skewered, (168, 500), (920, 420)),
    (ribs_and_ribbons, (168, 525), (530, 620), "mirrored"),
    (sausage_spring, (168, 480), (470, 290)),
    (backyard_champion, (168, 520), (925, 470), "mirrored"),
)
