"""In the smoke: levels 4-11 to 4-20."""

from _level import shelf, wall_to


def sauce_boss(level):
    """An easy one: the boss walks to and fro over two kettles. Wait until he has passed, then hop behind his back."""
    level.add("cannon_raw", 420, 670, -84)
    level.add("cannon_raw", 600, 670, -74)
    level.add("cactus_boy", 400, 540, rail=(320, 0), speed=1.5)
    level.peppers((300, 555), (436, 470), (510, 245), (640, 535), (716, 371))


def extra_crispy(level):
    """Tap and wipe the grill clean, and down you go before everything has grown back."""
    shelf(level, 340, 400, 3, 14, "grate")
    level.pot(600, 330)
    level.pair(("smoker", 790, 440), ("squirter", 960, 200))
    level.peppers((249, 208), (353, 267), (449, 340), (529, 362), (699, 425))


def hot_potato(level):
    """The far fire throws him right back, like a hot potato: turn your own kettle, and pass him on."""
    level.add("cannon_rotator", 530, 670, -40)
    level.add("cannon_raw", 850, 600, -101)
    level.peppers((820, 462), (715, 200), (480, 356), (541, 540), (345, 290))


def wind_in_the_coals(level):
    """An easy one: over the coals on warm air. Tap the sausage out of the way first."""
    for x in (400, 492, 584, 676):
        level.fan("sun_blow", x, 690)
    level.pot(540, 370)
    level.peppers((255, 419), (330, 428), (490, 447), (650, 450), (732, 452))


def onion_rings(level):
    """Who falls into the ring falls out of it above. Who is shot into it is shot out of it."""
    level.pair(("teleport_entrance", 600, 640), ("teleport_exit", 600, 220))
    level.add("cannon_rotator", 410, 670, -90)
    level.peppers((280, 480), (365, 555), (505, 655), (715, 245), (814, 275))


def marinade_marathon(level):
    """Hop, hop, hop, and twice through smoke. It comes back after seven seconds: who wipes all of it before the start wipes too early."""
    for x in 380, 555, 730:
        level.add("cannon_raw", x, 670, -84)
    for x in 467, 642:
        level.add("hot_sauce", x, 535)
    for x, stove in (467, 300), (817, 730):
        level.pair(("smoker", x, 290), ("squirter", stove, 175))
    level.peppers((295, 505), (519, 400), (642, 262), (778, 400), (866, 370))


def burger_stack(level):
    """Three layers walk to and fro. Turn the kettle, wait in it until they have walked off, then up beside them and onto the top."""
    level.add("cannon_rotator", 380, 670, -90)
    for y in (640, 560, 480):
        level.add("cactus_lid", 510, y, rail=(200, 0))
    level.peppers((314, 564), (399, 590), (449, 425), (491, 351), (569, 268))


def spare_rib(level):
    """One spare rib for two gaps: once he is over the first, push it on to the second."""
    level.add("grate", 278, 412, 20)
    level.add("grate", 628, 443)
    for x in (398, 558, 718):
        level.add("grate", x, 316)
    wall_to(level, 328, 306)
    level.rocker("tortilla_full", 453, 432, rail=(320, 0))
    level.peppers((308, 360), (408, 385), (508, 380), (618, 385), (748, 390))


def smokehouse_blues(level):
    """Through the same smoke there and back. It returns after seven seconds: wipe it, and don't dawdle."""
    level.pair(("smoker", 506, 412), ("squirter", 940, 250))
    level.add("cannon_raw", 628, 670, -80)
    level.add("cannon_raw", 880, 520, -150)
    level.peppers((375, 245), (319, 444), (653, 541), (760, 260), (857, 388))


def grill_sergeant(level):
    """Two squads march towards each other with their bands: over the first, onto the second."""
    level.stroll((300, 680), (440, 680), (200, 0))
    level.stroll((800, 620), (660, 620), (-200, 0))
    level.peppers((252, 310), (410, 285), (600, 505), (690, 305), (860, 200))


LEVELS = (
    (sauce_boss, (168, 600), (915, 400)),
    (extra_crispy, (168, 270), (925, 590), "mirrored"),
    (hot_potato, (168, 600), (205, 360)),
    (wind_in_the_coals, (168, 500), (880, 580), "mirrored"),
    (onion_rings, (168, 520), (900, 340)),
    (marinade_marathon, (168, 520), (920, 480)),
    (burger_stack, (168, 600), (680, 380), "mirrored"),
    (spare_rib, (168, 330), (926, 470)),
    (smokehouse_blues, (168, 250), (210, 500)),
    (grill_sergeant, (168, 500), (930, 300)),
)
