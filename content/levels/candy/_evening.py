"""After closing time: levels 3-21 to 3-30. Mirrors, gummy bears on their way home, and whoever leaves has to come back."""

from _level import gate_under_wall, wall_to


def sweet_time(level):
    """An easy one: he runs through the hourglass like sand."""
    for side in (-1, 1):
        for way in (-1, 1):
            level.add("platform_static", 540 + 118 * side, 440 + 68 * way, 45 * side * way)
    level.peppers((262, 250), (376, 150), (540, 300), (610, 250), (540, 540))


def gingerbread_gate(level):
    """Out by the gate and home by it: what was tapped away has grown back by then."""
    wall_to(level, 620, 330)
    level.pot(620, 440)
    level.add("platform_static", 620, 670, 90)
    level.add("cannon_raw", 840, 540, -148)
    level.peppers((545, 455), (330, 425), (320, 297), (465, 368), (748, 490))


def mirror_mirror(level):
    """In the mirror everything is the wrong way round: aim where you came from, and you land on the other side."""
    wall_to(level, 512, 560)
    level.add("cannon_rotator", 410, 660, -90)
    level.pair(("teleport_inversed_entrance", 310, 280), ("teleport_inversed_exit", 714, 280))
    level.peppers((265, 425), (393, 545), (350, 410), (775, 208), (848, 290))


def bear_with_me(level):
    """A gummy bear holds one end of the band. The other one swings: aside for the shot, and below him for the fall."""
    level.add("cannon_raw", 480, 690, -90)
    bear, arm = level.add("avocado_a", 270, 440, rail=(0, -60), speed=.4), level.add("tortilla_empty_wide", 480, 500)
    level.band(bear, arm, second_at=(120, 0))
    level.peppers((320, 540), (405, 612), (480, 280), (565, 330), (592, 252))


def nougat_nook(level):
    """A lid that turns: on edge, it leaves room for him."""
    for side in (-1, 1):
        level.add("platform_static", 740 + 115 * side, 620, 90)
        level.add("platform_static", 740 + 115 * side, 465, 90)
    level.rocker("tortilla_empty", 740, 350)
    level.add("cannon_rotator", 420, 660, -90)
    level.peppers((290, 550), (475, 540), (530, 390), (618, 258), (740, 540))


def toffee_tug(level):
    """An easy one: a gummy bear pulls the toffee long, and lets it go again."""
    level.band(level.add("tomato", 360, 670), level.add("avocado_a", 500, 670, rail=(320, 0)))
    level.peppers((328, 500), (468, 579), (583, 568), (659, 501), (839, 422))


def the_last_cookie(level):
    """The night watchman guards the last cookie: stay in the cannon until he has passed."""
    wall_to(level, 600, 190)
    level.add("platform_static", 600, 455, 90)
    level.add("platform_static", 600, 615, 90)
    level.add("cactus_boy", 660, 370, rail=(0, -200), speed=.5)
    level.add("cannon_rotator", 390, 660, -90)
    level.peppers((305, 551), (425, 535), (478, 425), (548, 312), (712, 375))


def candy_compass(level):
    """Its needle lies along the way there, and across the way back: turn it while the fuse burns."""
    level.add("cannon_raw", 420, 670, -80)
    level.add("cannon_raw", 705, 520, -122)
    level.rocker("tortilla_empty", 548, 410, angle=-70)
    level.add("hot_sauce", 390, 420)
    level.peppers((314, 582), (343, 215), (449, 522), (487, 380), (612, 296))


def bears_at_work(level):
    """The toffee has to be pulled through below the wall, and the gate lets him in or out: push it on in between."""
    gate_under_wall(level, 470, 410)
    level.band(level.add("tomato", 330, 690), level.add("avocado_a", 470, 690, rail=(200, 0), speed=.6))
    level.peppers((290, 324), (375, 406), (522, 565), (615, 345), (756, 204))


def birthday_cake(level):
    """The last one: over the cake and back, onto its top. Blow the candles out in time, they light themselves again."""
    for y, half in ((395, 65), (520, 140), (660, 220)):
        for side in (-1, 1):
            level.add("platform_static", 590 + half * side, y + 85, 90)
    for side in (-1, 1):
        level.add("platform_static", 590 + 75 * side, 520)
        level.add("platform_static", 590 + 150 * side, 660)
        level.pot(590 + 106 * side, 363, 0, "stretcher_flame")
    level.add("cannon_raw", 300, 660, -69)
    level.add("cannon_raw", 885, 660, -104)
    level.peppers((240, 525), (385, 470), (584, 289), (700, 262), (800, 420))


LEVELS = (
    (sweet_time, (168, 360), (540, 650)),
    (gingerbread_gate, (168, 340), (168, 560)),
    (mirror_mirror, (168, 480), (870, 430)),
    (bear_with_me, (168, 600), (725, 345), "mirrored"),
    (nougat_nook, (168, 600), (740, 660)),
    (toffee_tug, (168, 540), (920, 480)),
    (the_last_cookie, (168, 600), (790, 600), "mirrored"),
    (candy_compass, (168, 600), (266, 268), "mirrored"),
    (bears_at_work, (170, 361), (860, 260), "mirrored"),
    (birthday_cake, (130, 600), (590, 395)),
)
