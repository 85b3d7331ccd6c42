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
    level.add("cannon_rotator", 900, 480, -90)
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
    level.add("cannon_rotator", 430, 670, -90)
    level.pot(740, 390)
    level.peppers((348, 480), (412, 572), (516, 568), (660, 451), (847, 398))


def seagull_snatch(level):
    """The net throws him up to the gull. She holds him until she is told where to."""
    level.net((380, 690), (660, 690))
    level.add("cannon_rotator", 860, 400, -90)
    for x in (470, 580):
        level.add("cactus_ball", x, 290)
    level.peppers((285, 457), (450, 130), (507, 517), (640, 130), (774, 325))


def full_net(level):
    """Flat, the net throws him into the cannon. Lift one end before the cannon throws him back."""
    level.net((360, 690), (580, 690))
    level.add("cannon_raw", 880, 420, -130)
    level.peppers((322, 522), (453, 323), (535, 605), (580, 165), (803, 337))


def crab_walk(level):
    """It lies across the way into the cannon, or across the way out. Push it over while the fuse burns."""
    level.add("cannon_raw", 540, 650, -76)
    level.add("cactus_gate", 430, 510, rail=(200, 0), start=1)
    level.peppers((330, 475), (455, 589), (615, 406), (685, 280), (819, 308))


def sink_or_swim(level):
    """Two ways lead across: sink in the whirl, or swim below the wall."""
    gate_under_wall(level, 600, 400)
    level.net((330, 690), (560, 690))
    level.pair(("teleport_entrance", 500, 330), ("teleport_exit", 760, 130))
    level.peppers((259, 235), (458, 241), (816, 225), (871, 353), (911, 464))


def lighthouse_lunch(level):
    """The beam sweeps over the water and blows: mind when you jump."""
    level.net((360, 690), (640, 690))
    level.fan("sun_blow_reverse", 860, 640)
    level.peppers((347, 472), (519, 568), (630, 525), (685, 433), (840, 305))


def stormy_soup(level):
    """There is one way in and one way out between the urchins, and the flood gate shuts one of them."""
    gate_under_wall(level, 470, 410)
    level.net((360, 690), (660, 690))
    level.add("cannon_raw", 880, 300, -124)
    for x in (316, 665):
        level.add("cactus_ball", x, 450)
    level.peppers((326, 352), (532, 500), (650, 335), (746, 118), (820, 218))


LEVELS = (
    (anchors_aweigh, (168, 500), (920, 420)),
    (octopus_handshake, (168, 420), (600, 200)),
    (salty_breeze, (168, 300), (920, 380)),
    (mussel_power, (168, 470), (900, 480)),
    (seagull_snatch, (168, 600), (320, 230)),
    (full_net, (168, 560), (680, 190)),
    (crab_walk, (168, 500), (900, 360)),
    (sink_or_swim, (168, 420), (880, 560)),
    (lighthouse_lunch, (168, 540), (900, 380)),
    (stormy_soup, (170, 361), (650, 190)),
)
