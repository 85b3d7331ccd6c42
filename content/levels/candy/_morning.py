"""The shop opens: levels 3-1 to 3-10. Everything turns here, one thing at a time, then two."""

from _level import wall_to


def sugar_rush(level):
    """Two doughnuts hold a band: turn one, and it leans."""
    level.band(*(level.add("guacamole_bowl", x, 640, 90) for x in (420, 700)), (0, -36), (0, -36))
    level.peppers((354, 518), (533, 544), (609, 484), (686, 449), (853, 453))


def gummy_bounce(level):
    """He would come straight back: turn the band, and it throws him on."""
    level.rocker("tortilla_empty", 530, 640, width=240, angle=-40)
    level.peppers((327, 338), (507, 441), (656, 353), (723, 231), (821, 323))


def doughnut_drive(level):
    """Out above and home below: the slice in the doughnut always shuts one of both lanes."""
    wall_to(level, 560, 258)
    doughnut = level.add("guacamole_bowl", 560, 430, 35, width=307, height=307, layer=0)
    corners = (0, 0), (83, -118), (144, 0), (83, 118), (0, 0)
    for here, there in zip(corners, corners[1:]):
        level.band(doughnut, doughnut, here, there)
    for x, y, angle in ((328, 382, -3), (483, 374, -3), (637, 378, 6), (791, 394, 6), (636, 575, -6), (790, 560, -6)):
        level.add("platform_static", x, y, angle, layer=1)  # before the doughnut
    level.pair(("teleport_inversed_entrance", 930, 400), ("teleport_inversed_exit", 850, 495))
    level.peppers((329, 234), (430, 300), (815, 350), (600, 533), (468, 572))


def sticky_fingers(level):
    """The cannon shoots him back onto the band that fed it: turn it while the fuse burns."""
    level.rocker("tortilla_empty", 480, 630, width=240, angle=5)
    level.add("cannon_raw", 890, 500, 194)
    level.add("cactus_ball", 520, 340)
    level.peppers((341, 472), (452, 299), (494, 500), (505, 172), (774, 480))


def marshmallow_landing(level):
    """It lies right above the cannon, behind his back: get there by way of a mirror."""
    level.add("cannon_rotator", 540, 650, -90)
    for x in (290, 790):
        level.rocker("tortilla_empty", x, 235, angle=90)
    level.peppers((313, 497), (396, 354), (458, 295), (454, 559), (444, 429))


def candy_jam(level):
    """He comes out of the doughnut where he went in, unless you turn it while the fuse burns."""
    wall_to(level, 520, 300)
    doughnut = level.add("guacamole_bowl", 520, 420, -130, width=234, height=234, layer=0)
    corners = (78, 78), (-78, 78), (-78, -78), (78, -78)
    for here, there in zip(corners, corners[1:]):
        level.band(doughnut, doughnut, here, there)
    level.add("cannon_raw", 520, 420, group=doughnut.group)
    level.add("platform_static", 520, 620, 90)
    level.peppers((310, 250), (420, 320), (672, 435), (745, 455), (815, 485))


def fizzy_lift_off(level):
    """Turn the cap of the bottle, then let the fizz lift him."""
    level.rocker("tortilla_empty", 530, 230, width=240, angle=-10)
    bottle(level)
    level.peppers((349, 527), (517, 384), (517, 475), (514, 569), (709, 362))


def licorice_loop(level):
    """Two loops hang on one wheel: as one goes up, the other one goes down."""
    wheel = level.add("tortilla_empty", 500, 600, -30)
    for side in (-1, 1):
        level.band(wheel, level.add("tomato", 500 + 200 * side, 600), (80 * side, 0))
    level.peppers((290, 365), (399, 406), (510, 475), (685, 300), (800, 165))


def cotton_clouds(level):
    """Into one cloud and out of the other: there the band throws him at the wall, and the wall on to the exit."""
    wall_to(level, 500, 690)
    level.pair(("teleport_entrance", 380, 580), ("teleport_exit", 580, 190))
    level.rocker("tortilla_empty", 740, 600, width=240, angle=-30)
    level.peppers((262, 505), (672, 315), (700, 465), (730, 200), (855, 275))


def sweet_victory(level):
    """The bottle again, but now its cap turns by itself: wait in the cannon until it looks your way."""
    level.windmill(520, 240, speed=.15)
    bottle(level)
    level.peppers((340, 520), (510, 580), (515, 485), (517, 390), (665, 325))


def bottle(level):
    """Its neck, open to the left, with a cannon at the bottom."""
    level.add("cannon_rotator", 510, 680, -90)
    for x, y in ((430, 400), (590, 400), (590, 560)):
        level.add("platform_static", x, y, 90)


LEVELS = (
    (sugar_rush, (168, 540), (930, 520)),
    (gummy_bounce, (168, 540), (840, 460)),
    (doughnut_drive, (168, 250), (350, 695)),
    (sticky_fingers, (168, 500), (680, 280)),
    (marshmallow_landing, (168, 600), (540, 360)),
    (candy_jam, (168, 330), (890, 560)),
    (fizzy_lift_off, (168, 540), (790, 430)),
    (licorice_loop, (168, 420), (920, 420)),
    (cotton_clouds, (168, 560), (920, 380)),
    (sweet_victory, (168, 540), (760, 450), "mirrored"),
)
