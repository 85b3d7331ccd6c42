"""Night at the lighthouse: levels 2-21 to 2-30."""

from _level import wall_to


def message_in_a_bottle(level):
    """He is the message: in through the neck, and out again. Turn the cannon a touch, and tap."""
    for side in (-1, 1):
        level.add("platform_static", 640 + 112 * side, 615, 90)
        level.add("platform_static", 640 + 98 * side, 470, 90 + 12 * side)
    level.add("cannon_rotator", 640, 660, -90)
    level.peppers((285, 239), (463, 238), (640, 371), (640, 560), (787, 248))


def set_sail(level):
    """Haul in the sail to let him by, and drop it behind him: the shot needs it."""
    wall_to(level, 600, 230)
    level.band(level.add("tomato", 600, 270), level.add("lime_wedge", 600, 520, rail=(0, -200)))
    level.add("platform_static", 600, 650, 90)
    level.add("platform_static", 676, 712, 16)
    level.add("cannon_raw", 750, 645, -127)
    level.peppers((294, 389), (453, 396), (679, 570), (690, 463), (752, 403))


def slippery_eel(level):
    """The eel shuts its den behind him: tap it for the way in, and again for the way out."""
    for x, y in ((460, 500), (460, 660), (680, 610)):
        level.add("platform_static", x, y, 90)
    level.add("cannon_raw", 580, 665, -78)
    level.pot(626, 490, -90)
    level.peppers((243, 292), (426, 240), (525, 352), (647, 411), (759, 249))


def chowder_falls(level):
    """Up to the spring by cannon, and the soup carries him down again, from step to step."""
    level.add("cannon_rotator", 340, 640, -40)
    level.pair(("teleport_entrance", 420, 270), ("teleport_exit", 900, 140))
    for y in (250, 410, 570):
        level.add("platform_static", 540, y, 90)
    for x, y, angle in ((880, 300, -24), (680, 430, 24), (880, 570, -24)):
        level.add("platform_static", x, y, angle)
    level.peppers((319, 538), (441, 430), (763, 595), (802, 151), (834, 456))


def undertow(level):
    """The exit is behind him. Shoot him the other way: the violet whirl turns him round."""
    level.add("cannon_rotator", 480, 670, -90)
    level.pair(("teleport_inversed_entrance", 880, 430), ("teleport_inversed_exit", 760, 230))
    level.add("cactus_ball", 700, 400)
    level.peppers((302, 464), (431, 581), (600, 235), (611, 566), (785, 487))


def hook_line_sandwich(level):
    """Net, cannon, and an eel in the way of the shot: tap it back into its pot while the fuse burns."""
    level.net((380, 690), (640, 690))
    level.add("cannon_raw", 880, 600, -100)
    level.pot(640, 380, -90)
    level.peppers((425, 315), (438, 115), (563, 556), (772, 215), (859, 491))


def wave_hello(level):
    """A penguin waves with one end of the net. The other one is yours."""
    level.band(level.add("lime_wedge", 380, 690, rail=(0, -200)), level.add("avocado_a", 640, 680, rail=(0, -200), speed=1))
    level.peppers((256, 372), (433, 314), (617, 347), (655, 251), (774, 228))


LEVELS = (
    (message_in_a_bottle, (168, 380), (870, 300)),
    (set_sail, (168, 500), (830, 460)),
    (slippery_eel, (168, 440), (840, 300)),
    (chowder_falls, (168, 560), (680, 650)),
    (undertow, (168, 570), (480, 330)),
    (hook_line_sandwich, (168, 600), (560, 190)),
    (wave_hello, (168, 540), (900, 440)),
    None,  # 28
    None,  # 29
    None,  # 30
)
