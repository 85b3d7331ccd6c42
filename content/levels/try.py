"""One small level for each thing that a level can hold, and for each ability: play them with ./play --level try/NAME."""

from _level import Level, gate_under_wall, shelf


def levels():
    for name, build in LEVELS.items():
        level = Level(WORN.get(name, "tex_mex"), entrance=(160, 640), exit=EXITS.get(name, (760, 640)))
        build(level)
        yield f"try/{name}", level.text()


def band(level):
    """Falls just right for a plain launch."""
    level.trampoline((380, 700), (640, 700))
    level.peppers((260, 477), (344, 423), (427, 405), (510, 425), (594, 483))


def slide(level):
    level.rocker("tortilla_full", 510, 660, rail=(0, -200))


def turn(level):
    level.rocker("tortilla_empty", 510, 660, angle=40)


def automated(level):
    first, second = (level.add("avocado_a", x, 680, rail=(0, -160)) for x in (420, 600))
    level.band(first, second)
    level.add("avocado_b", 720, 300)


def obstacle(level):
    band(level)
    level.add("cactus_mad", 510, 400)
    level.add("cactus_boy", 720, 500, rail=(0, -300))
    level.add("salsa_bottle", 300, 200)


def cannon(level):
    level.add("cannon_raw", 420, 690, angle=-77)


def cannon_rotator(level):
    level.add("cannon_rotator", 420, 690)


def fan(level):
    """Hop over the air of the suns; the last one turns by itself."""
    for x in (330, 430, 530, 630):
        level.fan("sun_blow", x, 710)
    level.fan("sun_blow_reverse", 940, 200)


def teleport(level):
    level.pair(("teleport_entrance", 420, 690), ("teleport_exit", 700, 300))


def teleport_inversed(level):
    level.pair(("teleport_inversed_entrance", 420, 690), ("teleport_inversed_exit", 940, 300))


def death_zone(level):
    level.add("teleport_death", 420, 690, width=300, height=80)


def smoker(level):
    band(level)
    level.pair(("smoker", 510, 480), ("squirter", 300, 200))


def stretcher(level):
    level.pair(("stretcher", 510, 390, 180), ("rotating_point", 510, 214, 180))


def stretcher_flame(level):
    level.pair(("stretcher_flame", 510, 390, 180), ("rotating_point", 510, 214, 180))


# What the other tables are built on.

def net(level):
    """One buoy up, and it throws aside."""
    level.net((360, 690), (620, 690), starts=(.5, 0))
    level.add("cactus_ball", 880, 300)


def current(level):
    """Over the water, under the beam."""
    for x in (380, 470, 560):
        level.fan("sun_blow", x, 700)
    level.fan("sun_blow_reverse", 860, 240, 180)


def floodgate(level):
    """It shuts one side or the other."""
    gate_under_wall(level, 500, 400)
    level.trampoline((380, 700), (640, 700))


def stroll(level):
    level.stroll((360, 680), (540, 680), (200, 0))


def carousel(level):
    """A wide band to turn, and a narrow one that turns by itself."""
    level.rocker("tortilla_empty", 420, 650, width=240, angle=15)
    level.windmill(760, 330)


def tray(level):
    level.rocker("tortilla_full", 400, 690, width=240, rail=(200, 0))


def embers(level):
    """Smoke that comes back, a skewer that turns, and a cactus that hangs from its pot over a fuse."""
    level.add("cannon_raw", 430, 690, -77)
    level.pot(560, 390)
    level.pair(("smoker", 720, 420), ("squirter", 930, 200))
    level.add("salsa_bottle", 300, 260)


def grill(level):
    """He rolls down the grates, under a lid that walks."""
    shelf(level, 430, 560, 2, 8, "grate")
    level.add("cactus_lid", 600, 420, rail=(200, 0))


# One for each ability. Without it each of them is hard or can't be won.

def ability_trajectory(level):
    """Thread two needles."""
    band(level)
    for x, y in ((285, 430), (285, 650), (640, 390), (640, 612)):
        level.add("cactus_mad", x, y)


def ability_magnet(level):
    """The flight goes over the exit, but not over the magnet."""
    level.trampoline((340, 700), (540, 700))
    level.peppers((545, 545), (575, 500), (705, 500), (735, 545), (300, 400))


def ability_stop(level):
    """Stop all three while the way is free."""
    band(level)
    for x in (285, 640):
        level.add("cactus_boy", x, 620, rail=(0, -320))
    level.add("salsa_bottle", 900, 250)


def ability_superclean(level):
    """One tap for each instead of three."""
    smoker(level)
    level.pair(("stretcher", 660, 420, 180), ("rotating_point", 660, 560))


def ability_remove_obstacle(level):
    """The smoker takes its squirter along, the stretcher its house."""
    smoker(level)
    level.add("cactus_mad", 700, 250)
    level.pair(("stretcher", 880, 290, 180), ("rotating_point", 880, 430))


def ability_skip_level(level):
    """There is no way in."""
    for x in (640, 880):
        level.add("cactus_vertical", x, 610)
    level.add("cactus_horizontal", 760, 500)


def ability_slow_down(level):
    """At half the pace there is time to slip through."""
    band(level)
    for x in (285, 640):
        level.add("cactus_boy", x, 620, rail=(0, -320))


EXITS = {"ability_magnet": (640, 605)}
WORN = {"net": "fish", "current": "fish", "floodgate": "fish", "stroll": "candy", "carousel": "candy", "tray": "bbq",
        "embers": "bbq", "grill": "bbq"}  # another table's look
LEVELS = {function.__name__: function for function in (
    band, slide, turn, automated, obstacle, cannon, cannon_rotator, fan, teleport, teleport_inversed, death_zone,
    smoker, stretcher, stretcher_flame, net, current, floodgate, stroll, carousel, tray, embers, grill,
    ability_trajectory, ability_magnet, ability_stop, ability_superclean, ability_remove_obstacle, ability_skip_level, ability_slow_down)}
