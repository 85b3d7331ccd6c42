"""Morning in the harbour: levels 2-1 to 2-10. A band hangs on two buoys here, and each of them is moved by itself."""

from _level import gate_under_wall, shelf, wall_to


def gone_fishing(level):
    """Over the water by net."""
    level.trampoline((350, 690), (660, 690))
    level.peppers((332, 507), (470, 592), (583, 593), (670, 510), (839, 415))


def slippery_plate(level):
    """Lift one end of the net: it throws back, over your head."""
    level.band(level.add("tomato", 470, 690), level.add("lime_wedge", 790, 690, rail=(0, -120)))
    level.peppers((248, 503), (434, 310), (376, 502), (520, 504), (557, 358))


def shrimp_jump(level):
    """The cannon waits. Turn it, tap, and he leaps over the quay like a shrimp."""
    for y in (560, 720):
        level.add("platform_static", 600, y, 90)
    level.add("cannon_rotator", 400, 660, -45)
    level.peppers((328, 550), (455, 563), (510, 482), (643, 356), (830, 342))


def walk_the_plank(level):
    """He walks the plank by himself, and drops into the cannon. Shoot him back below it."""
    shelf(level, 330, 330, 3, 6)
    level.add("cannon_rotator", 900, 610, -90)
    level.add("platform_static", 975, 500, 90)
    level.peppers((363, 231), (464, 507), (693, 524), (610, 270), (870, 375))


def tide_table(level):
    """In on one side of the flood gate and out on the other: push it on while the net has him."""
    gate_under_wall(level, 470, 410)
    level.trampoline((360, 690), (660, 690))
    level.peppers((342, 360), (513, 569), (611, 319), (694, 196), (830, 168))


def urchin_crossing(level):
    """An urchin goes up and down before the exit: wait until it has passed."""
    level.trampoline((350, 690), (650, 690))
    level.add("cactus_boy", 760, 560, rail=(0, -200))
    level.peppers((245, 417), (398, 411), (490, 510), (610, 564), (651, 470))


def full_net(level):
    """Flat, the net throws him into the cannon. Lift one end before the cannon throws him back."""
    level.net((360, 690), (580, 690))
    level.add("cannon_raw", 880, 420, -130)
    level.peppers((322, 522), (453, 323), (535, 605), (580, 165), (803, 337))


def lemon_wedge(level):
    """Three buoys, two nets, and no way out of the valley between them: lift the buoy in the middle."""
    left, right = (level.add("tomato", x, 490) for x in (300, 740))
    middle = level.add("lime_wedge", 520, 690, rail=(0, -200))
    level.band(left, middle)
    level.band(middle, right)
    level.peppers((290, 296), (426, 335), (485, 391), (571, 390), (673, 262))


def flying_cod(level):
    """The net throws him into the cannon. Then there is time to aim back over the urchin."""
    level.trampoline((380, 690), (640, 690))
    level.add("cactus_ball", 570, 390)
    level.add("cannon_rotator", 900, 500, -90)
    level.peppers((439, 237), (497, 560), (644, 272), (341, 493), (820, 406))


def captains_table(level):
    """Under his table, off the net, into the cannon, and up to the captain."""
    wall_to(level, 470, 380)
    level.net((360, 690), (620, 690))
    level.add("cannon_rotator", 860, 440, -90)
    level.peppers((366, 347), (455, 517), (664, 493), (845, 362), (800, 240))


LEVELS = (
    (gone_fishing, (168, 540), (920, 470)),
    (slippery_plate, (168, 600), (330, 380)),
    (shrimp_jump, (168, 560), (900, 440)),
    (walk_the_plank, (168, 220), (340, 560)),
    (tide_table, (170, 361), (841, 263)),
    (urchin_crossing, (168, 540), (920, 400)),
    (full_net, (168, 560), (680, 190)),
    (lemon_wedge, (168, 420), (930, 340)),
    (flying_cod, (168, 600), (320, 360), "mirrored"),
    (captains_table, (170, 361), (600, 310)),
)
