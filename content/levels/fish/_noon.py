"""High tide: levels 2-11 to 2-20."""

from _level import gate_under_wall, wall_to


def anchors_aweigh(level):
    """Two penguins set out with their net: launch when they come by."""
    level.stroll((360, 680), (600, 680), (200, 0))
    level.peppers((378, 491), (453, 559), (561, 573), (679, 428), (840, 359))


def octopus_handshake(level):
    """From arm to arm: cannon, net, cannon."""
    level.add("cannon_rotator", 340, 670, -90)
    level.net((500, 690), (720, 690))
    level.add("cannon_rotator", 900, 480, -105)
    level.peppers((317, 248), (505, 381), (570, 500), (784, 249), (855, 378))


def salty_breeze(level):
    """Skip over the currents; the net at their end throws up."""
    for x in (330, 422, 514):
        level.fan("sun_blow", x, 690)
    level.net((640, 690), (860, 690))
    level.peppers((352, 311), (509, 407), (644, 455), (757, 551), (851, 306))


def mussel_power(level):
    """The shell opens for who knocks, and shuts again: load, knock, fire."""
    wall_to(level, 740, 250)
    level.add("cannon_rotator", 430, 670, -55)
    level.pot(740, 390)
    level.peppers((348, 480), (412, 572), (516, 568), (660, 451), (847, 398))


def seagull_snatch(level):
    """The net throws him up to the gull. She holds him until she is told where to."""
    level.net((380, 690), (660, 690))
    level.add("cannon_rotator", 860, 400, -90)
    for x in (470, 580):
        level.add("cactus_ball", x, 290)
    level.peppers((285, 457), (450, 130), (507, 517), (640, 130), (774, 325))


def sardine_squeeze(level):
    """Between two urchins: the net must lean just so."""
    level.net((400, 690), (680, 690))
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
        level.add("platform_static", 640 + 112 * side, 615, 90)
        level.add("platform_static", 640 + 98 * side, 470, 90 + 12 * side)
    level.add("cannon_rotator", 640, 660, -90)
    level.peppers((285, 239), (463, 238), (640, 371), (640, 560), (787, 248))


def lighthouse_lunch(level):
    """The beam sweeps over the water and blows: mind when you jump."""
    level.net((360, 690), (640, 690))
    level.fan("sun_blow_reverse", 860, 640)
    level.peppers((347, 472), (519, 568), (630, 525), (685, 433), (840, 305))


def stormy_soup(level):
    """In on the left of the flood gate, out on its right, and the cannon does the rest."""
    gate_under_wall(level, 470, 465)
    level.net((360, 690), (660, 690))
    level.add("cannon_raw", 880, 300, -126)
    level.peppers((374, 373), (436, 453), (488, 547), (753, 154), (817, 220))


LEVELS = (
    (anchors_aweigh, (168, 500), (920, 420)),
    (octopus_handshake, (168, 420), (600, 200)),
    (salty_breeze, (168, 300), (920, 380)),
    (mussel_power, (168, 470), (900, 480)),
    (seagull_snatch, (168, 600), (320, 230)),
    (sardine_squeeze, (168, 540), (920, 400)),
    (crab_walk, (168, 500), (900, 360)),
    (message_in_a_bottle, (168, 380), (870, 300)),
    (lighthouse_lunch, (168, 540), (900, 380)),
    (stormy_soup, (170, 361), (650, 190)),
)
