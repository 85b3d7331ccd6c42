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
    level.rocker("tortilla_full", 640, 680, rail=(-320, 0))
    level.peppers((402, 319), (461, 448), (555, 544), (650, 296), (847, 139))


def double_dip(level):
    """In on one side of the wall, out on the other. The gate always shuts one: push it on while the ball is below."""
    gate_under_wall(level, 470, 430)
    level.trampoline((360, 690), (660, 690))
    level.peppers((345, 398), (499, 567), (588, 353), (655, 256), (758, 212))


def siesta_time(level):
    """Two sleepwalkers carry the band: launch when they come by."""
    level.trampoline((420, 650), (600, 650), "avocado_a", rail=(200, 0))
    level.peppers((313, 271), (437, 345), (590, 524), (670, 323), (762, 178))


def taco_wall(level):
    """The wall throws the ball back, and each bounce is higher than the last: be there with the tortilla every time."""
    for y in (220, 380, 540):
        level.add("platform_static", 950, y, 90)
    level.rocker("tortilla_full", 440, 680, rail=(320, 0))
    level.peppers((440, 358), (600, 400), (603, 559), (830, 570), (875, 377))


def move_over_amigo(level):
    """One lid for two pots. Jump out, and push it off the other before you come down."""
    level.add("cactus_gate", 420, 430, rail=(200, 0), start=1)
    level.add("cactus_vertical", 510, 545)
    level.add("platform_static", 710, 330, 90)
    level.peppers((405, 473), (454, 409), (486, 380), (527, 359), (609, 366))


def turn_the_tortilla(level):
    """A band that leans throws aside: turn it until the ball goes up."""
    level.rocker("tortilla_empty", 620, 618, angle=50)
    level.peppers((300, 296), (420, 300), (560, 425), (692, 340), (818, 235))


def chili_cannon(level):
    """The cannon below fires by itself, where the gate has just been pushed."""
    gate_under_wall(level, 540, 410)
    level.add("platform_static", 316, 452)
    level.add("cannon_raw", 560, 660, -75)
    level.peppers((303, 233), (412, 315), (550, 537), (684, 330), (827, 287))


def fiesta(level):
    """A gate to push and a cradle to turn, both in time."""
    gate_under_wall(level, 470, 350)
    level.rocker("tortilla_empty", 520, 610, angle=14)
    level.peppers((280, 287), (362, 322), (575, 489), (653, 301), (815, 167))


LEVELS = (
    (first_nacho, (290, 440), (730, 610)),
    (tortilla_trampoline, (168, 540), (935, 420)),
    (pass_the_salsa, (180, 230), (900, 260), "mirrored"),
    (double_dip, (170, 400), (840, 280)),
    (siesta_time, (200, 420), (880, 260), "mirrored"),
    (taco_wall, (230, 600), (300, 330)),
    (move_over_amigo, (360, 600), (650, 520), "mirrored"),
    (turn_the_tortilla, (168, 460), (860, 370)),
    (chili_cannon, (170, 270), (880, 400)),
    (fiesta, (170, 330), (860, 290), "mirrored"),
)
