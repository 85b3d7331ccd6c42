"""What has become possible: a scene for each feature, gate and gift."""

from boards._keepers import gate
from cards._people import confetti, rays
from cards._scene import CANDY, FISH, RED, flight, ghost, scene, thing, who
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, band, box, flat, line, oval, solid, star
from ui._letters import letters
from ui._signs import cup, heart, spanner

PARTY = ((40, 40), (90, 24), (150, 30), (330, 26), (390, 44), (446, 28), (30, 110), (452, 112), (60, 206), (420, 214), (250, 14),
         (200, 20))


def ground(colour, glow=.72):
    return flat("M0 0H480V240H0z", mix(colour, WHITE, .45)) + rays(240, 130, 330, mix(colour, WHITE, glow), 16)


def build():
    """A level of one's own."""
    site = at(0, 0, band(196, 112, 320, 92, RED.band, RED.stripe, 13, 8), thing("tomato", "idle", 196, 112, .8),
              thing("tomato", "idle", 320, 92, .8), thing("lime_wedge", "idle", 258, 48, .7))
    boards = "".join(solid(box(x, y, w, 15, 4), SHARED["wood"], 3, line(f"M{x + 8} {y + 5}h{w - 24}", light(SHARED["wood"]), 2))
                     for x, y, w in ((190, 190, 130), (202, 175, 104), (196, 205, 118)))
    return scene(ground(RED.warm), site, boards, at(258, 152, spanner(56)),
                 who("dad", 86, 138, 1.7, mouth="grin", arms=(10, 44), head=(3, 0)), at(86, 96, helmet(), scale=1.1),
                 who("sis", 398, 138, 1.6, True, mouth="laugh", eyes="happy", arms=(30, 44)), ground=210)


def helmet():
    gold = SHARED["gold"]
    return (solid("M-44 6C-44 -46 44 -46 44 6z", gold, 6, line("M-28 -12Q-22 -27 -8 -31", light(gold), 5))
            + solid("M-52 2H52Q55 13 46 13H-46Q-55 13 -52 2z", gold, 3))


def featured():
    """The best that others have built."""
    stage = solid("M130 240L150 186H330L350 240z", RED.band, 6, line("M156 196H324", RED.warm, 5))
    lights = flat("M60 -10L190 190H290L130 -10zM420 -10L190 190H290L350 -10z", "#fff6d0", .55)
    return scene(ground(CANDY.main), lights, stage, at(240, 116,
                                                       solid(star(0, 4, 74, 38), SHARED["gold"], 10,
                                                             line("M-18 -20L-34 -18", light(SHARED["gold"]), 6), 4)),
                 who("gpop", 90, 176, 1.4, mouth="laugh", eyes="stars"), who("bros", 392, 176, 1.45, True, mouth="laugh", arms=(30, 50)),
                 confetti(PARTY))


def challenge():
    """Nose to nose."""
    return scene(flat("M0 0H262L218 240H0z", mix(RED.band, WHITE, .3)), flat("M262 0H480V240H218z", mix(FISH.main, WHITE, .3)),
                 line("M262 -6L246 90L262 96L226 246", WHITE, 9),
                 who("mom", 122, 136, 2.1, mouth="teeth", lid=.35, look=(1, 0), head=(5, 0), arms=(10, 10), lean=8),
                 who("bros", 360, 130, 2.2, True, mouth="teeth", look=(1, 0), head=(2, 0), arms=(10, 10), lean=-8),
                 letters("VS", 240, 196, 46, RED.warm, 17, 9))


def gate_open(table):
    """The way to the next act."""
    c = TABLES[table]
    return scene(ground(c.warm if table != "bbq" else c.warm, .76), at(240, 142, gate(table, "open_4"), scale=1.36),
                 who("dad", 76, 178, 1.25, mouth="laugh", eyes="happy", arms=(40, 50)),
                 who("sis", 142, 204, 1, mouth="laugh", eyes="happy", arms=(40, 20)),
                 who("gpop", 400, 182, 1.2, True, mouth="laugh", arms=(30, 50)),
                 who("mom", 336, 208, .95, True, mouth="laugh", eyes="happy"),
                 confetti(PARTY), ground=206)


def gate_shut(table):
    return scene(at(240, 136, gate(table, "closed"), scale=1.34), who("bros", 104, 176, 1.3, mouth="flat", look=(.8, -.4), brows=(2, .8)),
                 who("mom", 386, 176, 1.25, True, mouth="wobble", look=(.8, -.4), brows=(1, 1)), ground=204)


def hearts():
    """Post from friends."""
    places = ((240, 96, 110, 0), (140, 86, 62, -14), (344, 80, 66, 14), (82, 160, 44, -20), (402, 160, 46, 18), (190, 186, 50, -6),
              (298, 190, 48, 8), (48, 60, 30, -10), (438, 50, 32, 12))
    return scene(ground(CANDY.main, .7), *(at(x, y, heart(size), turn=turn) for x, y, size, turn in places),
                 who("sis", 240, 108, .8, mouth="laugh", eyes="happy"))


def welcome():
    """Guests!"""
    door = (solid("M176 240V70Q240 12 304 70V240z", SHARED["wood"], 8, flat(oval(286, 150, 6), RED.warm))
            + flat("M190 240V78Q240 34 290 78V240z", "#fff3c4"))
    return scene(door, who("gpop", 240, 160, 1.6, mouth="laugh", eyes="wide", arms=(40, 40)),
                 who("dad", 90, 160, 1.7, mouth="laugh", eyes="happy", arms=(20, 50)),
                 who("mom", 396, 164, 1.55, True, mouth="laugh", eyes="happy", arms=(20, 50)),
                 confetti(PARTY), ground=216)


def editor_done():
    """The first level of one's own stands."""
    return scene(ground(RED.accent, .74), at(240, 92, cup(140)), who("dad", 96, 156, 1.6, mouth="laugh", eyes="happy", arms=(50, 50)),
                 who("bros", 386, 156, 1.6, True, mouth="laugh", arms=(50, 50)), confetti(PARTY), ground=214)


def pause():
    """A siesta."""
    hammock = line("M40 60Q240 250 440 60", INK, 20) + line("M40 60Q240 250 440 60", RED.second, 12)
    cloth = solid("M118 122Q240 240 362 122Q340 214 240 218Q140 214 118 122z", RED.second, 8,
                  line("M150 160Q240 214 330 160", RED.warm, 6))
    hat = at(240, 92, solid("M-26 -2C-26 -40 26 -40 26 -2z", RED.warm, 5, line("M-24 -12H24", RED.band, 7)),
             solid("M-66 -12Q-50 2 0 2Q50 2 66 -12Q64 18 0 18Q-64 18 -66 -12z", RED.warm, 5), turn=-7)
    snore = "".join(at(x, y, line("M-8 -9H8L-8 9H8", WHITE, 6), scale=size)
                    for x, y, size in ((318, 74, .8), (350, 48, 1.1), (390, 22, 1.5)))
    return scene(hammock, who("dad", 240, 128, 1.5, eyes="shut", mouth="oh", head=(0, 4)), cloth, hat, snore)


def delete():
    """Gone is gone."""
    metal = SHARED["metal"]
    bin_ = at(240, 150, solid("M-54 -44H54L44 74H-44z", metal, 8, line("M-26 -28L-20 60M0 -28V60M26 -28L20 60", shadow(metal), 5)),
              at(-6, -60, solid("M-64 -10H64V4H-64z", metal, 4), solid("M-16 -22H16V-10H-16z", metal, 2), turn=-16))
    page = at(262, 66, solid(box(-30, -38, 60, 76, 5), WHITE, 4, line("M-18 -22H18M-18 -6H18M-18 10H6", mix(INK, WHITE, .6), 5)), turn=16)
    return scene(page, bin_, who("gpop", 92, 150, 1.45, mouth="oh", eyes="wide", brows=(3, 1), arms=(20, 20)),
                 who("sis", 392, 150, 1.45, True, mouth="sad", brows=(1, 1.4), look=(.7, -.6)), ground=212)


def overwrite():
    """There is one in this place already."""
    def sheet(x, y, turn, colour):
        return at(x, y, solid(box(-56, -66, 112, 132, 8), WHITE, 5, at(0, -14, band(-34, 0, 34, 0, colour, RED.stripe, 10, 6))
                              + line("M-38 34H38M-38 48H10", mix(INK, WHITE, .7), 5)), turn=turn)
    return scene(ghost(sheet(216, 130, -8, FISH.main), strength=.6), sheet(266, 112, 8, RED.band),
                 who("bros", 94, 150, 1.45, mouth="oh", look=(.8, -.2)),
                 who("mom", 396, 152, 1.4, True, mouth="oh", eyes="wide", brows=(2, 1)), ground=212)


def lonely():
    """No gifts today."""
    box_ = at(240, 140, solid("M-60 -20H60L50 60H-50z", SHARED["wood"], 7, line("M-48 6H52", shadow(SHARED["wood"]), 4)))
    moth = at(262, 66, solid("M0 0C-20 -24 -34 -6 -18 6C-28 20 -8 22 0 6C8 22 28 20 18 6C34 -6 20 -24 0 0z", CANDY.accent, 3,
                             outline=2.6), turn=14)
    return scene(flight(240, 120, 290, 106, 262, 84, 6), moth, box_, who("sis", 108, 146, 1.4, mouth="flat", look=(.8, 0)),
                 who("bros", 380, 146, 1.4, True, mouth="wobble", look=(.8, 0)), ground=206)


SCENES = {"unlock_build": build, "unlock_featured": featured, "unlock_challenge": challenge, "hearts_received": hearts,
          "welcome": welcome,
          "editor_done": editor_done, "pause": pause, "delete_level": delete, "overwrite_level": overwrite,
          "no_gifts": lonely}
