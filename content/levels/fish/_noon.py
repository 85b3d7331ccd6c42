"""High tide: levels 2-11 to 2-20."""

from _level import gate_under_wall, wall_to


def anchors_aweigh(level):
    """Two penguins set out with their net: launch when they come by."""
    level.stroll((360, 680), (600, 680), (200, 0))
    level.peppers((378, 491), (453, 559), (561, 573), (679, 428), (840, 359))


def octopus_handshake(level):
    """From arm to arm: each cannon hands him on to the next."""
    level.add("cannon_rotator", 460, 650, -90)
    level.add("cannon_rotator", 890, 380, -90)
    level.peppers((370, 440), (540, 556), (673, 418), (814, 283), (662, 150))


def salty_breeze(level):
    """Skip over the currents; the net at their end throws up."""
    for x in (330, 422, 514):
        level.fan("sun_blow", x, 690)
    level.trampoline((640, 660), (860, 630))
    level.peppers((250, 205), (339, 190), (495, 278), (588, 408), (668, 535))


def mussel_power(level):
    """The shell opens for who knocks, and shuts again: load, knock, fire."""
    wall_to(level, 740, 225)
    level.add("cannon_rotator", 420, 670, -90)
    level.pot(740, 365)
    level.peppers((336, 495), (517, 550), (669, 428), (805, 382), (862, 389))


def seagull_snatch(level):
    """The net throws him up to the gull. She holds him until she is told where to."""
    level.trampoline((380, 690), (660, 690))
    level.add("cannon_rotator", 860, 400, -90)
    for x in (470, 580):
        level.add("cactus_ball", x, 290)
    level.peppers((285, 457), (507, 517), (700, 535), (690, 160), (774, 325))


def sardine_squeeze(level):
    """Between two urchins: the net must lean just so."""
    level.band(level.add("tomato", 400, 690), level.add("lime_wedge", 680, 690, rail=(0, -120), start=1))
    for y in (190, 460):
        level.add("cactus_ball", 760, y)
    level.peppers((267, 466), (387, 484), (605, 553), (686, 387), (850, 298))


def crab_walk(level):
    """It lies across the way into the cannon, or across the way out. Push it over while the fuse burns."""
    level.add("cannon_raw", 540, 650, -76)
    level.add("cactus_gate", 430, 510, rail=(200, 0), start=1)
    level.peppers((330, 475), (455, 589), (615, 406), (685, 280), (819, 308))


def message_in_a_bottle(level):
    """He is the message: in through the neck, and out again. Turn the cannon a touch, and tap."""
    for side in (-1, 1):
        level.add("platform_static", 640 + 107 * side, 625, 90)
        level.add("platform_static", 640 + 94 * side, 492, 90 + 12 * side)
    level.add("cannon_rotator", 640, 660, -90)
    level.peppers((285, 252), (450, 246), (640, 371), (640, 560), (777, 262))


def lighthouse_lunch(level):
    """Too far for a jump, but the beam blows: be above the lighthouse when it shines your way."""
    level.fan("sun_blow_reverse", 610, 660)
    level.peppers((264, 378), (376, 305), (511, 306), (624, 381), (819, 387))


def stormy_soup(level):
    """In on the left of the flood gate, out on its right: push it on in between, and the cannon does the rest."""
    gate_under_wall(level, 470, 470)  # so low that it never leaves both sides open
    level.trampoline((380, 680), (660, 690))
    level.add("cannon_raw", 880, 300, -124)
    level.add("platform_static", 955, 240, 90)
    level.peppers((366, 395), (442, 545), (540, 560), (635, 345), (793, 186))


LEVELS = (
    (anchors_aweigh, (168, 500), (920, 420)),
    (octopus_handshake, (168, 420), (345, 225)),
    (salty_breeze, (168, 300), (920, 380)),
    (mussel_power, (168, 470), (930, 490)),
    (seagull_snatch, (168, 600), (320, 230)),
    (sardine_squeeze, (168, 540), (920, 400)),
    (crab_walk, (168, 500), (900, 360)),
    (message_in_a_bottle, (168, 400), (862, 336)),
    (lighthouse_lunch, (168, 540), (930, 540)),
    (stormy_soup, (170, 361), (600, 210)),
)
