"""It has taken to the sea. The family follows in what was at hand: the soup bowl."""

from boards import _fish as harbour
from boards._keepers import gate, urchin
from palettes import INK, SHARED, WHITE, light
from shapes import at, flat, line, oval, solid
from story._stage import FISH, RED, bang, donkey, dotted, peppers, splash, spoon, sweat, who

SEA = "#8fd6cf"


def tin(x, y, scale=1):
    """A sardine tin with its lid for a sail."""
    metal = SHARED["metal"]
    sail = solid("M20 -150C70 -150 96 -120 92 -40H20z", RED.warm, 5, line("M28 -128Q66 -126 78 -92", light(RED.warm), 5)
                 + line("M34 -96l12 -9l12 9l12 -9", RED.band, 5))
    hull = solid("M-104 -22H112Q112 34 82 36H-74Q-104 34 -104 -22z", metal, 8, line("M-92 -6H98", FISH.second, 11)
                 + line("M-84 12H-20", WHITE, 5))
    return at(x, y, line("M20 -18V-160", INK, 11) + line("M20 -18V-160", SHARED["wood"], 5) + sail), at(x, y, hull, scale=scale)


def bowl(x, y, turn=0, scale=1):
    """The soup bowl, seen from the side."""
    hull = solid("M-170 -20H170C166 50 96 92 0 92C-96 92 -166 50 -170 -20z", RED.main, 14,
                 line("M-146 10" + "l18 16l18 -16" * 8, RED.cream, 8), 4)
    return at(x, y, hull, turn=turn, scale=scale)


def wave(y, colour, height=18):
    crests = "".join(f"q32 {-height} 64 0t64 0" for _ in range(9))
    return flat(f"M-30 {y}{crests}V790H-30z", colour) + line(f"M-30 {y}{crests}", WHITE, 5)


def cast_off():
    sail, hull = tin(690, 470)
    quay = at(40, 604, harbour.pier(), scale=2.6)
    crew = (who("mom", 150, 494, 2, mouth="scream", eyes="wide", look=(1, -.2), head=(4, 0), arms=(20, 40))
            + who("gpop", 258, 496, 1.9, mouth="oh", eyes="wide", look=(1, 0), arms=(-20, 30))
            + who("dad", 366, 462, 2.4, lean=22, mouth="scream", eyes="wide", look=(1, .1), head=(5, 1), arms=(60, 2), brows=(0, -1)))
    wet = splash(520, 668, 1.25) + who("bros", 520, 632, 1.7, mouth="scream", eyes="wide", extra="")
    fled = (sail + donkey(668, 412, 1.45, legs=(20, -10, 12, -20), tail=20) + hull
            + peppers((618, 432, 34, 20), (748, 434, 34, -30), (588, 446, 28, 60))
            + dotted(((470, 560), (540, 548), (600, 520)), WHITE, 5))
    sister = who("sis", 62, 446, 1.7, mouth="laugh", eyes="happy", extra="note")
    return harbour.world(1) + fled + wave(508, "#a5e0d6", 12) + sister + quay + crew + wet + wave(690, SEA)


def fishing():
    """Everybody has caught something."""
    def hook(x1, y1, x2, y2, x3, y3):
        rod = f"M{x1} {y1}Q{x1 + 30} {y2 - 60} {x2} {y2}"
        return line(rod, INK, 11) + line(rod, SHARED["wood"], 5) + line(f"M{x2} {y2}Q{x2 + 14} {(y2 + y3) / 2} {x3} {y3}", INK, 2.6)
    boot = solid("M-22 -54H14V-8Q40 -10 42 12V20H-22z", "#8a5a3a", 6, line("M-14 -44V-10M-22 12H42", "#5d3a28", 4))
    gpop = (hook(642, 440, 842, 260, 858, 430) + at(858, 478, boot) + sweat(900, 530)
            + who("gpop", 610, 440, 2.1, mouth="laugh", eyes="wide", arms=(-20, 40), look=(1, 0)))
    dad = (who("dad", 476, 420, 2.5, mouth="wobble", eyes="squeezed", brows=(2, 1.8), arms=(30, 30), head=(0, 5))
           + at(478, 330, urchin(FISH, "glad"), scale=.92) + bang(396, 348, .42))
    mom = who("mom", 352, 450, 1.9, True, mouth="flat", eyes="open", lid=.5, look=(.5, -.8), brows=(1, 0))
    bros = spoon(236, 560, 150, 1.4) + who("bros", 262, 470, 1.8, True, mouth="teeth", eyes="squeezed", arms=(10, -10))
    below = (f'<g opacity=".34">{flat(oval(520, 700, 330, 90) + "M830 700L960 640V770z", "#1f5f8a")}</g>'
             + flat(oval(310, 676, 11), "#e9fbff", .8) + flat(oval(312, 676, 6), INK, .7))
    away = at(150, 300, *tin(0, 0), donkey(-20, -58, 1.4, False, legs=(20, -10, 12, -20)), scale=.45)
    return (harbour.world(2) + away + gpop + dad + mom + bros
            + who("sis", 716, 462, 1.6, mouth="whistle", eyes="shut", extra="note", look=(0, 0)) + bowl(482, 530, 0, 1.5)
            + wave(600, "#79cdc9", 14) + below)


def fountain():
    """The shortest way there is up."""
    jet = solid("M-56 200C-44 80 -60 0 -120 -30C-150 -60 -90 -90 -60 -60C-40 -100 40 -100 60 -60C90 -90 150 -60 120 -30"
                "C60 0 44 80 56 200z", "#d6f4fb", 10,
                line("M-14 180C-8 90 -22 20 -46 -10M18 180C14 100 22 40 44 6", WHITE, 8), 4)
    riders = (who("gpop", 244, 152, 1.7, mouth="scream", eyes="wide", arms=(50, 50), lean=-12)
              + who("mom", 338, 128, 1.8, mouth="laugh", eyes="happy", arms=(50, 45))
              + who("dad", 446, 132, 2.1, mouth="scream", eyes="wide", arms=(50, 50), brows=(3, 1))
              + who("sis", 552, 130, 1.75, mouth="laugh", eyes="stars", arms=(45, 50))
              + who("bros", 642, 156, 1.7, mouth="laugh", arms=(45, 50), lean=12))
    beast = at(440, 560, gate("fish", "open_2"), scale=3)
    fled = (at(868, 560, *tin(0, 0), donkey(-14, -58, 1.45, False, legs=(20, -10, 12, -20)), scale=.82) + sweat(790, 404, -30, 2)
            + sweat(960, 400, 30, 2))
    return (harbour.world(2) + fled + beast + at(440, 304, jet, scale=1.5, scale_y=.68) + riders + bowl(440, 200, -3, 1.25)
            + wave(690, "#79cdc9", 20) + peppers((820, 300, 36, 20), (720, 262, 30, -40)))


PAGES = cast_off, fishing, fountain
