"""The third act of the first table. The day's lessons come together: most of these
need a hand while the character flies."""

from _level import shelf


def desert_dessert(level):
    """Warm air carries whoever is fast enough for the gap in it."""
    for x, y, angle in ((370, 687, 3), (460, 692, 3), (650, 692, -3), (740, 687, -3)):
        level.fan("sun_blow", x, y, angle)  # slopes into the gap, so that nobody hops on the spot
    level.add("cactus_mad", 555, 650)
    level.peppers((265, 410), (385, 340), (530, 345), (750, 440), (845, 440))


def midnight_quesadilla(level):
    """Roll through it and back below. She guards one layer or the other: send her down, then up again."""
    shelf(level, 857, 271, 2, -4)
    shelf(level, 340, 375, 3, 4)
    shelf(level, 757, 504, 3, -4)
    level.add("platform_static", 860, 403, 90)
    level.add("cactus_girl", 650, 460, rail=(0, -120))
    level.peppers((357, 283), (516, 324), (795, 425), (560, 470), (304, 518))


def jalapeno_alley(level):
    """Straight up the alley and down again for the peppers, then out past the last bottle."""
    level.add("cannon_rotator", 520, 660, -90)
    for x, y in ((450, 290), (590, 290), (450, 430)):
        level.add("hot_sauce", x, y)
    level.peppers((300, 490), (520, 260), (520, 420), (620, 430), (760, 310))


def too_many_tacos(level):
    """One taco above the cannon: out of its way for the shot, and back for the fall."""
    level.rocker("tortilla_full", 855, 365, width=240, rail=(-320, 0))
    level.add("cannon_raw", 690, 670, -100)
    level.peppers((292, 407), (423, 248), (560, 450), (580, 282), (671, 571))


def rodeo_round(level):
    """Sit tight in the saddle until the bull has run by, then turn it, and off you go."""
    level.add("cannon_rotator", 500, 670, -125)
    level.add("cannon_rotator", 400, 220, -30)
    level.add("cactus_boy", 620, 460, rail=(-320, 0), speed=1)
    level.peppers((408, 315), (450, 400), (479, 561), (544, 233), (712, 278))


def avocados_on_the_run(level):
    """The band runs away on four feet, and so does who guards the door: wait for both."""
    level.trampoline((360, 660), (600, 660), "avocado_a", rail=(200, 0))
    level.add("cactus_boy", 720, 460, rail=(0, -120))
    level.peppers((230, 361), (418, 376), (535, 606), (627, 399), (796, 219))


def hot_sauce_highway(level):
    """Two lanes and one taco: it has to change lanes before you come down again."""
    level.rocker("tortilla_full", 440, 690, rail=(320, 0))
    level.add("hot_sauce", 590, 590)
    level.pair(("teleport_entrance", 880, 460), ("teleport_exit", 180, 230))
    level.peppers((331, 541), (491, 503), (658, 465), (810, 547), (280, 150))


def cheese_avalanche(level):
    """An easy one: it rolls down all by itself, and leaves you the time to tap the cactus at its foot away."""
    shelf(level, 340, 360, 3, 10)
    shelf(level, 706, 560, 2, -10)
    level.add("platform_static", 816, 436, 90)
    level.pot(412, 540)
    level.peppers((726, 360), (472, 532), (451, 281), (569, 507), (331, 199))


def one_last_enchilada(level):
    """An easy one: two cooks roll out the dough for it, and fold it again. Jump when it is long."""
    one = level.add("avocado_a", 480, 660, rail=(-200, 0), speed=.8)
    two = level.add("avocado_a", 560, 660, rail=(200, 0), speed=.8)
    level.band(one, two)
    level.peppers((356, 467), (433, 545), (529, 545), (625, 413), (754, 346))


def the_big_sombrero(level):
    """Up into the hat, out of the sleeve, and onto the top: in the last cannon there is time to wipe the sauce off."""
    for side in (-1, 1):
        level.add("platform_static", 512 + 76 * side, 400, 90)
        level.add("platform_static", 512 + 160 * side, 486, 8 * side)
    level.add("cannon_raw", 512, 670, -90)
    level.pair(("teleport_entrance", 512, 375), ("teleport_exit", 720, 330))
    level.add("cannon_rotator", 870, 580, -90)
    level.pair(("smoker", 646, 190), ("squirter", 940, 200))
    level.peppers((330, 607), (512, 520), (724, 165), (790, 390), (740, 255))


LEVELS = (
    (desert_dessert, (168, 560), (930, 540)),
    (midnight_quesadilla, (168, 295), (250, 640), "mirrored"),
    (jalapeno_alley, (168, 540), (900, 415)),
    (too_many_tacos, (168, 600), (320, 310)),
    (rodeo_round, (168, 560), (800, 330)),
    (avocados_on_the_run, (168, 500), (930, 380)),
    (hot_sauce_highway, (168, 540), (440, 310), "mirrored"),
    (cheese_avalanche, (168, 230), (300, 655)),
    (one_last_enchilada, (168, 480), (860, 400), "mirrored"),
    (the_big_sombrero, (168, 600), (512, 270)),
)
