"""Morning in the harbour: levels 2-1 to 2-10. A band hangs on two buoys here, and each of them is moved by itself."""

from _level import gate_under_wall, shelf


def gone_fishing(level):
    """Over the water by net."""
    level.net((350, 690), (660, 690))
    level.peppers((332, 507), (470, 592), (583, 593), (670, 510), (839, 415))


def slippery_plate(level):
    """One end of the net is up: it throws back, over your head."""
    level.net((440, 690), (760, 690), starts=(0, .5))
    level.peppers((248, 503), (434, 310), (376, 502), (520, 504), (557, 358))


def shrimp_jump(level):
    """The cannon waits. Turn it, tap, and he leaps over the quay like a shrimp."""
    for y in (410, 570, 730):
        level.add("platform_static", 600, y, 90)
    level.add("cannon_rotator", 420, 660, -45)
    level.peppers((262, 450), (352, 480), (456, 400), (660, 275), (786, 440))


def walk_the_plank(level):
    """He walks the plank by himself, and drops into the cannon. Shoot him back below it."""
    shelf(level, 330, 330, 3, 6)
    level.add("cannon_rotator", 900, 610, -90)
    level.add("platform_static", 975, 500, 90)
    level.peppers((363, 231), (464, 507), (693, 524), (610, 270), (870, 375))


def tide_table(level):
    """In on one side of the flood gate and out on the other: push it on while the net has him."""
    gate_under_wall(level, 470, 410)
    level.net((360, 690), (660, 690))
    level.peppers((377, 414), (513, 569), (611, 319), (694, 196), (830, 168))


def urchin_crossing(level):
    """An urchin goes up and down before the exit: wait until it has passed."""
    level.net((350, 690), (650, 690))
    level.add("cactus_boy", 760, 560, rail=(0, -200))
    level.peppers((245, 417), (398, 411), (490, 510), (610, 564), (651, 470))


def full_net(level):
    """Flat, the net throws him into the cannon. Lift one end before the cannon throws him back."""
    level.net((360, 690), (580, 690))
    level.add("cannon_raw", 880, 420, -130)
    level.peppers((322, 522), (453, 323), (535, 605), (580, 165), (803, 337))


def lemon_wedge(level):
    """Three buoys, two nets: the valley between them throws on whoever falls in."""
    one, two, three = (level.add("lime_wedge", x, 690, rail=(0, -200), start=start) for x, start in ((300, .8), (520, 0), (740, .8)))
    level.band(one, two)
    level.band(two, three)
    level.peppers((356, 426), (532, 501), (667, 349), (772, 309), (876, 335))


def flying_cod(level):
    """The net throws him into the cannon. Then there is time to aim back over the urchin."""
    level.net((380, 690), (640, 690))
    level.add("cactus_ball", 640, 330)
    level.add("cannon_rotator", 900, 500, -90)
    level.peppers((322, 512), (540, 600), (605, 215), (764, 155), (869, 393))


def captains_table(level):
    """Under the gate, off the net, into the cannon, and up to the captain."""
    gate_under_wall(level, 470, 410)
    level.net((360, 690), (660, 690))
    level.add("cannon_rotator", 880, 300, -90)
    level.peppers((299, 324), (405, 406), (598, 568), (751, 415), (816, 221))


LEVELS = (
    (gone_fishing, (168, 540), (920, 470)),
    (slippery_plate, (168, 600), (330, 390)),
    (shrimp_jump, (168, 560), (850, 560)),
    (walk_the_plank, (168, 220), (340, 560)),
    (tide_table, (170, 361), (841, 263)),
    (urchin_crossing, (168, 540), (920, 400)),
    (full_net, (168, 560), (680, 190)),
    (lemon_wedge, (168, 420), (920, 420)),
    (flying_cod, (168, 600), (480, 360), "mirrored"),
    (captains_table, (170, 361), (650, 190)),
)
