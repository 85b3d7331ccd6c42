"""The story levels of the first table. They teach one thing at a time."""

from _level import Level


def levels():
    for number in range(1, len(LEVELS) + 1):
        yield f"level_1_{number}", build(number)


def build(number, table="tex_mex", kind=Level, act=1):
    fill, entrance, exit, *mirrored = LEVELS[number - 1]
    level = kind(table, entrance, exit, act)
    fill(level)
    return level.text(bool(mirrored))


def first_nacho(level):
    level.add("platform_static", 860, 520, 90)
    level.peppers((367, 287), (440, 232), (513, 220), (622, 281), (695, 376))


def tortilla_trampoline(level):
    level.trampoline((350, 690), (650, 670))
    level.peppers((311, 336), (450, 357), (694, 409), (763, 266), (870, 236))


def pass_the_salsa(level):
    level.rocker("tortilla_full", 700, 680, rail=(-320, 0))
    level.peppers((266, 380), (423, 417), (612, 496), (706, 345), (832, 293))


def double_dip(level):
    for side in (-1, 1):
        level.trampoline((512 + side * 478, 503), (512 + side * 186, 633))
    level.peppers((730, 450), (886, 262), (625, 347), (303, 325), (411, 120))


def siesta_time(level):
    level.trampoline((360, 650), (540, 650), "avocado_a", rail=(200, 0))
    level.peppers((261, 347), (410, 363), (648, 380), (737, 277), (856, 288))


def taco_wall(level):
    for y in (140, 300):
        level.add("platform_static", 500, y, 90)
    level.rocker("tortilla_full", 640, 680, rail=(-200, 0))
    level.peppers((261, 360), (440, 476), (559, 532), (678, 332), (797, 302))


def prickly_guest(level):
    level.add("cactus_mad", 790, 480)
    level.add("platform_static", 790, 544)
    level.rocker("tortilla_full", 660, 680, rail=(-200, 0))
    level.peppers((299, 368), (458, 462), (586, 561), (713, 345), (840, 300))


def turn_the_tortilla(level):
    level.rocker("tortilla_empty", 620, 618, angle=50)
    level.peppers((300, 296), (420, 300), (560, 425), (692, 340), (818, 235))


def chili_cannon(level):
    level.rocker("tortilla_full", 770, 680, rail=(-320, 0))
    level.add("cannon_raw", 940, 460, -108)
    level.peppers((298, 369), (455, 463), (675, 385), (800, 302), (795, 145))


def fiesta(level):
    level.rocker("tortilla_full", 650, 680, rail=(-320, 0))
    level.add("cactus_boy", 800, 610, rail=(0, -200))
    level.add("cannon_raw", 930, 470, -116)
    level.rocker("tortilla_empty", 350, 235, angle=25)
    level.peppers((304, 395), (470, 497), (702, 396), (683, 151), (437, 90))


LEVELS = (
    (first_nacho, (290, 440), (730, 610)),
    (tortilla_trampoline, (168, 540), (935, 420)),
    (pass_the_salsa, (168, 540), (935, 470), "mirrored"),
    (double_dip, (512, 545), (512, 296)),
    (siesta_time, (168, 520), (935, 440)),
    (taco_wall, (168, 500), (850, 460)),
    (prickly_guest, (168, 540), (935, 460), "mirrored"),
    (turn_the_tortilla, (168, 460), (860, 370)),
    (chili_cannon, (168, 540), (535, 260), "mirrored"),
    (fiesta, (168, 560), (610, 300)),
)
