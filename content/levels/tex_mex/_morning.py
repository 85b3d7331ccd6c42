"""The first act of the story. It teaches to aim, to slide and to turn, and that a flight isn't over with its launch."""

from _level import gate_under_wall


def first_nacho(level):
    """Aim over a board, and land."""
    level.add("platform_static", 860, 520, 90)
    level.peppers((367, 287), (440, 232), (513, 220), (622, 281), (695, 376))


def tortilla_trampoline(level):
    """Too far for a jump: a band throws the ball on."""
    level.trampoline((350, 690), (650, 670))
    level.peppers((311, 336), (450, 357), (694, 409), (763, 266), (870, 236))


def pass_the_salsa(level):
    """From high up, a fall is a leap. The band has to be below it first."""
    level.rocker("tortilla_full", 250, 520, width=240, rail=(320, 0))
    level.peppers((367, 255), (451, 404), (551, 301), (658, 125), (895, 138))


def double_dip(level):
    """In on one side of the wall, out on the other. The gate always shuts one: push it on while the ball is below."""
    gate_under_wall(level, 470, 430)
    level.trampoline((360, 690), (660, 690))
    level.peppers((345, 398), (499, 567), (588, 353), (655, 256), (758, 212))


def siesta_time(level):
    """Two sleepwalkers carry the band: launch when they come by."""
    level.trampoline((400, 650), (640, 650), "avocado_a", rail=(120, 0), speed=.8)
    level.peppers((278, 335), (385, 381), (492, 540), (682, 292), (778, 214))


def taco_wall(level):
    """The wall throws the ball back: be there with the tortilla."""
    for y in (220, 380, 540):
        level.add("platform_static", 950, y, 90)
    level.rocker("tortilla_full", 520, 680, width=240, rail=(320, 0))
    level.peppers((425, 360), (614, 548), (708, 362), (821, 496), (872, 289))


def move_over_amigo(level):
    """One lid for two pots. Jump out, and push it off the other before you come down."""
    level.add("cactus_gate", 420, 465, rail=(200, 0), start=1)
    level.add("cactus_vertical", 510, 560)
    level.add("platform_static", 675, 345, 90)
    level.peppers((391, 501), (426, 453), (470, 408), (515, 378), (570, 367))


def turn_the_tortilla(level):
    """A band that leans throws aside: turn it until the ball goes up, and the board behind the exit stops it."""
    level.rocker("tortilla_empty", 620, 618, angle=50)
    level.add("platform_static", 960, 250, 90)
    level.peppers((264, 306), (398, 304), (535, 480), (625, 470), (720, 270))


def chili_cannon(level):
    """The cannon below fires by itself, up at the tortilla: turn it until it throws him to the exit."""
    level.add("cannon_raw", 470, 670, -85)
    level.rocker("tortilla_empty", 500, 370, angle=45)
    level.peppers((324, 503), (399, 548), (482, 550), (633, 455), (760, 490))


def fiesta(level):
    """Over the wall by cannon, and on in leaps, each higher than the last: the tortilla has to dance along below him."""
    level.add("cannon_raw", 314, 660, -83)
    for y in (430, 590):
        level.add("platform_static", 416, y, 90)  # so far off that it throws nobody back onto the start
    level.rocker("tortilla_full", 540, 680, rail=(200, 0), start=1)
    level.add("cactus_ball", 630, 430)
    level.peppers((255, 440), (427, 243), (504, 510), (689, 311), (727, 545))


LEVELS = (
    (first_nacho, (290, 440), (730, 610)),
    (tortilla_trampoline, (168, 540), (925, 420)),
    (pass_the_salsa, (180, 230), (940, 250), "mirrored"),
    (double_dip, (170, 400), (840, 280)),
    (siesta_time, (200, 420), (880, 300), "mirrored"),
    (taco_wall, (230, 600), (300, 330)),
    (move_over_amigo, (360, 600), (620, 545), "mirrored"),
    (turn_the_tortilla, (168, 460), (850, 370)),
    (chili_cannon, (168, 540), (850, 570)),
    (fiesta, (130, 600), (922, 215), "mirrored"),
)
