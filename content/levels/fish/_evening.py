"""Night at the lighthouse: levels 2-21 to 2-30."""

from _level import wall_to


def sink_or_swim(level):
    """Two ways lead across: sink in the whirl, or swim below the wall."""
    wall_to(level, 600, 390)
    level.trampoline((330, 690), (560, 690))
    level.pair(("teleport_entrance", 500, 330), ("teleport_exit", 760, 130))
    level.peppers((259, 235), (458, 241), (816, 225), (871, 353), (902, 448))


def set_sail(level):
    """The sail is hauled in to let him by. Drop it behind him: the shot needs it."""
    wall_to(level, 600, 230)
    level.band(level.add("tomato", 600, 270), level.add("lime_wedge", 600, 520, rail=(0, -200), start=1))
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


def deep_fryer(level):
    """Pull the net aside, and in he goes. Then spread it, before he comes down again."""
    for x, y in ((470, 540), (470, 700), (690, 570), (690, 730)):
        level.add("platform_static", x, y, 90)
    level.add("cannon_raw", 580, 665, -94)
    level.band(level.add("lime_wedge", 440, 390, rail=(200, 0)), level.add("tomato", 730, 500))
    level.peppers((353, 408), (514, 246), (557, 405), (572, 565), (738, 266))


def undertow(level):
    """The exit is behind him. Shoot him the other way: the violet whirl turns him round."""
    level.add("cannon_rotator", 480, 670, -90)
    level.pair(("teleport_inversed_entrance", 880, 430), ("teleport_inversed_exit", 760, 230))
    level.add("cactus_ball", 700, 400)
    level.peppers((302, 464), (431, 581), (600, 235), (611, 566), (785, 487))


def hook_line_sandwich(level):
    """Net, cannon, and an eel in the way of the shot: tap it back into its pot while the fuse burns."""
    level.band(level.add("tomato", 380, 665), level.add("lime_wedge", 640, 690, rail=(0, -200), start=.5))
    level.add("cannon_raw", 880, 600, -116)
    level.pot(700, 380, 90)
    level.peppers((344, 572), (506, 567), (812, 475), (696, 328), (595, 268))


def wave_hello(level):
    """A penguin waves with one end of the net. The other one is yours."""
    level.band(level.add("lime_wedge", 380, 690, rail=(0, -200)), level.add("avocado_a", 640, 680, rail=(0, -200), speed=1))
    level.peppers((256, 372), (433, 314), (617, 347), (655, 251), (774, 228))


def pirate_picnic(level):
    """The crow's nest is too far for a jump. Turn the sail: it throws him there."""
    level.rocker("tortilla_empty", 520, 590, width=240, angle=-50)
    level.peppers((401, 328), (474, 416), (622, 392), (659, 315), (848, 135))


def chowder_falls(level):
    """Up to the spring by cannon, and the soup carries him down again, from step to step."""
    level.add("cannon_rotator", 340, 640, -40)
    level.pair(("teleport_entrance", 420, 270), ("teleport_exit", 900, 140))
    for y in (250, 410, 570):
        level.add("platform_static", 540, y, 90)
    for x, y, angle in ((880, 300, -24), (650, 425, 24), (870, 570, -24)):
        level.add("platform_static", x, y, angle)
    level.peppers((319, 538), (441, 430), (782, 165), (742, 300), (782, 485))


def catch_of_the_day(level):
    """The last one: tilt its tongue, slip inside, tickle the eel out of the blowhole, and turn the spout."""
    level.band(level.add("lime_wedge", 300, 690, rail=(0, -120)), level.add("tomato", 440, 690))
    level.add("platform_static", 450, 470, -30)
    level.add("platform_static", 788, 480, 25)
    level.add("platform_static", 916, 470, -62)
    level.add("platform_static", 955, 330, -70)
    level.add("platform_static", 585, 725)
    level.add("platform_static", 738, 702, -14)
    level.add("cannon_rotator", 585, 645, -100)
    level.pot(625, 355, 90)
    level.peppers((350, 520), (462, 592), (612, 540), (643, 440), (757, 240))


LEVELS = (
    (sink_or_swim, (168, 420), (880, 560)),
    (set_sail, (168, 500), (830, 460)),
    (slippery_eel, (168, 440), (840, 300)),
    (deep_fryer, (200, 600), (800, 340)),
    (undertow, (168, 570), (480, 330)),
    (hook_line_sandwich, (168, 600), (445, 330)),
    (wave_hello, (168, 540), (900, 440)),
    (pirate_picnic, (168, 300), (925, 230)),
    (chowder_falls, (168, 560), (680, 650)),
    (catch_of_the_day, (168, 490), (822, 390)),
)
