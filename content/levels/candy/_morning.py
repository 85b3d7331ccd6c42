"""The shop opens: levels 3-1 to 3-10. Everything turns here, one thing at a time, then two."""

from _level import shelf, wall_to


def sugar_rush(level):
    """Two doughnuts hold a band, and it leans: turn one, and it lies level."""
    level.band(level.add("guacamole_bowl", 420, 640, 180), level.add("guacamole_bowl", 700, 640), (0, -36), (0, -36))
    level.peppers((354, 518), (533, 544), (609, 484), (686, 449), (853, 453))


def gummy_bounce(level):
    """He would come straight back: turn the band, and it throws him on."""
    level.rocker("tortilla_empty", 490, 605, width=240, angle=-40)
    level.peppers((252, 426), (371, 431), (455, 505), (706, 479), (849, 494))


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
    """The cannon shoots him back onto the band that fed it: turn a doughnut, and it throws him into the basket."""
    level.band(*(level.add("guacamole_bowl", x, 640) for x in (620, 800)), (0, -36), (0, -36))
    level.add("cannon_raw", 880, 500, 162)
    level.add("platform_static", 100, 230, 90)
    level.peppers((655, 517), (362, 365), (560, 313), (489, 205), (255, 430))


def layer_cake(level):
    """An easy one: layer by layer, and at the end of each a violet whirl turns him round."""
    shelf(level, 565, 322, 2, 7)
    shelf(level, 720, 465, 3, -7)
    shelf(level, 380, 620, 3, 7)
    level.pair(("teleport_inversed_entrance", 900, 360), ("teleport_inversed_exit", 775, 398))
    level.pair(("teleport_inversed_entrance", 225, 520), ("teleport_inversed_exit", 325, 558))
    level.peppers((300, 185), (650, 275), (590, 425), (430, 570), (700, 600))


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
    level.rocker("tortilla_empty", 510, 222, angle=230)
    bottle(level, "cannon_raw", -90)
    level.peppers((336, 520), (510, 405), (510, 475), (510, 543), (692, 368))


def licorice_loop(level):
    """Two loops hang on one wheel: as one goes up, the other one goes down."""
    wheel = level.add("tortilla_empty", 500, 600, -30)
    for side in (-1, 1):
        level.band(wheel, level.add("tomato", 500 + 200 * side, 600), (80 * side, 0))
    level.peppers((290, 365), (399, 406), (510, 475), (685, 300), (800, 165))


def cotton_clouds(level):
    """Into one cloud and out of the other: lean the band to the wall, and the wall throws him on to the exit."""
    wall_to(level, 500, 690)
    level.pair(("teleport_entrance", 380, 580), ("teleport_exit", 580, 190))
    level.rocker("tortilla_empty", 740, 600, width=240, angle=30)
    level.peppers((262, 505), (612, 365), (700, 465), (730, 200), (855, 275))


def sweet_victory(level):
    """The bottle again, but now its cap turns by itself: wait in the cannon until it looks your way."""
    level.windmill(510, 228, speed=.5)
    bottle(level, "cannon_rotator", -140, lift=20)
    level.add("platform_static", 352, 655, 32)
    level.peppers((335, 495), (512, 545), (515, 415), (625, 280), (690, 335))


def bottle(level, cannon, angle, lift=0):
    """Its neck, open to the left, with a cannon at the bottom."""
    level.add(cannon, 510, 680 - lift, angle)
    for x, y in ((430, 410), (590, 410), (590, 570)):
        level.add("platform_static", x, y - lift, 90)


LEVELS = (
    (sugar_rush, (168, 540), (930, 520)),
    (gummy_bounce, (168, 560), (920, 580)),
    (doughnut_drive, (168, 250), (350, 695)),
    (sticky_fingers, (168, 600), (220, 290)),
    (layer_cake, (168, 240), (890, 705)),
    (candy_jam, (168, 330), (890, 560)),
    (fizzy_lift_off, (168, 540), (735, 460)),
    (licorice_loop, (168, 420), (920, 420)),
    (cotton_clouds, (168, 560), (920, 380)),
    (sweet_victory, (168, 540), (740, 480), "mirrored"),
)
