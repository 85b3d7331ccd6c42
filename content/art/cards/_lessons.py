"""How things work, each told in one picture."""

from cards._scene import RED, flight, ghost, hand, scene, thing, who
from palettes import WHITE
from shapes import at, band, flat, line, oval, pepper, solid, star
from ui._signs import ability, heart
from ui.level import arrow


def rubber(x1, y1, x2, y2, sag=6):
    return band(x1, y1, x2, y2, RED.band, RED.stripe, 13, sag)


def launch():
    return scene(thing("platform_entrance", "idle", 150, 176), flight(176, 104, 270, -20, 392, 92), pepper(404, 98, 40, turn=12),
                 ghost(who("dad", 150, 116)), who("dad", 118, 138, 1, lean=-14, eyes="wide", mouth="teeth", head=(4, -2)),
                 arrow("M186 74L150 104", (192, 68, 50), width=10),
                 hand(112, 150))


def rotate():
    tilted = at(236, 104, rubber(-80, 0, 80, 0, 10), thing("tortilla_empty", "idle", 0, 0), turn=-24)
    return scene(ghost(at(236, 104, rubber(-80, 0, 80, 0, 10), thing("tortilla_empty", "idle", 0, 0)), strength=.3), tilted,
                 arrow("M352 150A124 124 0 0 0 364 82", (364, 70, -4), width=11),
                 who("mom", 110, 56, .92, mouth="laugh", eyes="happy", arms=(40, 40)), hand(320, 84))


def slide():
    return scene(thing("straight_bar_long", "idle", 240, 108, 1.1), ghost(thing("tortilla_full", "idle", 130, 104)),
                 at(296, 104, rubber(-80, 0, 80, 0, 10), thing("tortilla_full", "idle", 0, 0)),
                 arrow("M196 62H268", (280, 62, 90), width=11), who("bros", 402, 40, .8, True, mouth="laugh", look=(.6, .6)),
                 hand(300, 140))


def poke():
    return scene(ghost(thing("stretcher", "angry", 190, 80, .72)), thing("stretcher", "shock", 190, 110, .72),
                 thing("stretch_house", "shock", 190, 168), arrow("M136 58V106", (136, 118, 180), width=11),
                 who("sis", 380, 96, 1.15, True, mouth="laugh", eyes="happy"),
                 hand(216, 78, True, .85), ground=202)


def rub():
    return scene(thing("smoker", "whole", 150, 108, 1.3), arrow("M226 54H330", (342, 54, 90), (214, 54, -90), width=11),
                 ghost(thing("smoker", "whole", 352, 116, .62), strength=.6), hand(212, 110, scale=1.05))


def break_():
    burst = at(330, 116, solid(star(0, 0, 84, 52, 11), RED.warm, 5))
    bits = "".join(at(x, y, solid("M-9 -6L8 -8L10 6L-6 9z", "#4fa848", 2, outline=2.6), turn=turn)
                   for x, y, turn in ((262, 54, 20), (404, 60, 60), (250, 168, 100), (414, 166, 10), (330, 28, 45)))
    return scene(burst, thing("cactus_mad", "blink", 330, 120, 1.1), bits, at(222, 96, ability("break", 96), turn=12),
                 who("gpop", 104, 122, 1.55, mouth="laugh", eyes="wide", arms=(20, 42), look=(1, 0)))


def magnet():
    rings = "".join(f'<circle cx="352" cy="104" r="{r}" fill="none" stroke="{WHITE}" stroke-width="6" opacity="{o}"/>'
                    for r, o in ((44, .95), (72, .7), (100, .45)))
    return scene(rings, thing("platform_exit", "idle", 352, 184), at(352, 104, ability("magnet", 72), turn=180),
                 flight(120, 150, 190, 60, 280, 100, 7),
                 who("mom", 96, 116, 1.5, mouth="laugh", eyes="happy", arms=(30, 40), lean=10), ground=208)


def stop():
    still = "".join(at(x, 66, flat("M-9 -16H-3V16H-9zM3 -16H9V16H3z", RED.band)) for x in (250, 376))
    return scene(thing("footpath_long", "idle", 312, 166), thing("avocado_a", "blink_0", 250, 132, 1.15),
                 thing("avocado_a", "blink_1", 376, 132, 1.15), still,
                 who("sis", 88, 116, 1.5, mouth="grin", eyes="wink", arms=(10, 44)), at(160, 60, ability("stop", 66)))


def clean():
    foam = "".join(solid(oval(x, y, r), WHITE, 3, outline=2.6)
                   for x, y, r in ((258, 156, 18), (290, 172, 24), (326, 162, 18), (236, 176, 14), (360, 176, 13)))
    return scene(thing("smoker", "whole", 330, 100, 1.35), foam, at(244, 112, ability("superclean", 92), turn=-14),
                 who("bros", 100, 122, 1.55, mouth="laugh", eyes="happy", arms=(20, 40)))


def trajectory():
    return scene(thing("platform_entrance", "idle", 96, 190), who("dad", 96, 130, 1.05, mouth="grin", look=(.8, -.7), head=(4, -2)),
                 flight(132, 96, 236, -46, 318, 150, 11, RED.warm),
                 at(312, 158, rubber(-52, 0, 52, 0, 8), thing("tomato", "idle", -52, 0, .6), thing("tomato", "idle", 52, 0, .6)),
                 flight(326, 136, 380, -10, 432, 136, 8, RED.warm), thing("platform_exit", "party_0", 432, 176, .6), pepper(222, 46, 34))


def cannon():
    return scene(ghost(thing("cannon_rotator", "empty", 190, 126, 1.25)), thing("cannon_rotator", "sis", 190, 126, 1.25, -38),
                 arrow("M268 146A86 86 0 0 0 268 76", (262, 64, -24), width=10),
                 flight(256, 74, 330, 14, 420, 60, 8), who("sis", 84, 60, .7, mouth="oh", eyes="wide"), hand(196, 148))


def cannon_auto():
    return scene(thing("cannon_raw", "empty", 160, 134, 1.35, -30),
                 at(238, 88, solid(star(0, 0, 40, 19, 8), RED.warm, 3, flat(star(0, 0, 24, 12, 8), WHITE))),
                 flight(262, 74, 320, 34, 352, 62, 5),
                 who("bros", 392, 72, 1.15, mouth="scream", eyes="wide", arms=(50, 50)))


def portal():
    return _portal("teleport_entrance", "teleport_exit", False)


def portal_reverse():
    """Who comes out flies the other way."""
    return _portal("teleport_inversed_entrance", "teleport_inversed_exit", True)


def _portal(entrance, way_out, reverse):
    arrows = (arrow("M168 176H216", (228, 176, 90), width=10)
              + (arrow("M366 48H318", (306, 48, -90), width=10) if reverse else arrow("M306 48H354", (366, 48, 90), width=10)))
    out = who("gpop", 250 if reverse else 440, 104, .9, reverse, mouth="laugh", eyes="wide", lean=10)
    return scene(who("gpop", 64, 124, .9, mouth="oh", eyes="wide", lean=12),
                 ghost(who("gpop", 120, 126, .62, mouth="oh", eyes="wide"), strength=.5), thing(entrance, "idle", 170, 120, 1.15),
                 thing(way_out, "idle", 346, 110, 1.15), out, arrows)


def visit():
    """Friends' levels: look, play, give hearts."""
    hearts = "".join(at(290 + i * 40, 188, heart(36) if i < 4 else ghost(heart(36))) for i in range(5))
    house = at(116, 132, solid("M-66 66V-8H66V66z", RED.cream, 6), solid("M-84 -4L0 -68L84 -4z", RED.band, 6),
               solid("M-17 66V22Q0 4 17 22V66z", RED.second, 4))
    return scene(house, who("mom", 312, 98, 1.35, True, mouth="laugh", eyes="happy", arms=(30, 44)),
                 who("gpop", 406, 104, 1.15, True, mouth="laugh"), hearts, ground=206)


def editor_tomatoes():
    """A band hangs between two pegs; whoever has those can draw it."""
    return scene(at(0, 0, rubber(124, 112, 300, 112, 14)), thing("tomato", "idle", 124, 112), ghost(thing("tomato", "idle", 230, 112)),
                 thing("tomato", "idle", 300, 112),
                 arrow("M222 60H282", (294, 60, 90), width=10), hand(310, 126), who("sis", 418, 84, 1, True, mouth="grin", look=(.8, .6)))


def editor_play():
    """Try what was built."""
    play = at(96, 120, solid(oval(0, 4, 44), "#3f8030", 0), flat(oval(0, 0, 41), "#5aa93c"), flat("M-12 -20L22 0L-12 20z", WHITE),
              line("M-12 -20L22 0L-12 20z", WHITE, 6))
    return scene(play, arrow("M160 120H196", (208, 120, 90), width=11), at(330, 150, rubber(-80, 0, 80, 0, 20)),
                 thing("tomato", "idle", 250, 150, .8), thing("tomato", "idle", 410, 150, .8),
                 who("dad", 330, 128, 1.1, wide=1.08, tall=.9, mouth="laugh", eyes="happy", arms=(30, 30)), pepper(262, 56, 34),
                 pepper(398, 56, 34, turn=20), pepper(330, 34, 34, turn=-12), hand(108, 140, True))


LESSONS = {"launch": launch, "rotate": rotate, "slide": slide, "poker": poke, "rub": rub, "break": break_, "magnet": magnet, "stop": stop,
           "clean": clean,
           "trajectory": trajectory, "cannon": cannon, "cannon_auto": cannon_auto, "portal": portal, "portal_reverse": portal_reverse,
           "visit": visit,
           "editor_tomatoes": editor_tomatoes, "editor_play": editor_play}
