"""Paper and fire: that had to happen. And how it all ended."""

from boards import _bbq as garden
from palettes import INK, SHARED, WHITE
from shapes import at, flat, line, oval, solid
from story._stage import BBQ, RED, bottle, donkey, flame, peppers, puff, speed, sweat, who

EMBER = "#ff8a2b"


def fire(x, y, scale=1):
    logs = "".join(at(0, 18, solid("M-74 -12H74Q84 0 74 12H-74Q-84 0 -74 -12z", "#8a5034", 5, line("M-50 -3H10", "#6a3a28", 3.5)),
                      turn=turn) for turn in (-14, 14))
    return at(x, y, flat(oval(0, 0, 190, 120), EMBER, .16) + flat(oval(0, 0, 120, 80), EMBER, .18), logs, flame(-26, 8, 1.5, -8),
              flame(28, 8, 1.4, 8), flame(0, 12, 2.1))


def careless():
    """It toasts its supper and minds everything but its tail."""
    stick = at(486, 420, line("M0 0L-106 -34", INK, 11), line("M0 0L-106 -34", SHARED["wood"], 5),
               at(-116, -38, solid(oval(0, 0, 22, 18), "#fff2dc", 5, flat(oval(8, 6, 12, 8), "#d99a5a")), turn=-20))
    cook = (donkey(590, 470, 2.1, False, legs=(4, -4, 4, -4), shut=True) + flame(706, 452, .95, 24) + puff(742, 372, .5, "#8a7484")
            + puff(776, 322, .34, "#8a7484"))
    bushes = "".join(at(x, y, solid("M-90 60C-110 10 -70 -24 -46 -14C-40 -56 24 -58 34 -20C62 -40 104 0 90 60z", "#5d7a44", 12,
                                    line("M-62 10q8 -14 20 -12M-8 -18q12 -12 24 -6", "#8aa862", 5), 4), scale=s)
                     for x, y, s in ((150, 640, 1.5), (900, 640, 1.55)))
    spies = (who("dad", 106, 530, 2.2, mouth="oh", eyes="wide", look=(1, -.1), head=(4, -2), brows=(3, 0))
             + who("sis", 236, 548, 1.8, mouth="oh", eyes="wide", look=(1, -.1), head=(3, -2))
             + who("mom", 846, 546, 1.9, True, mouth="oh", eyes="wide", look=(1, -.1), head=(4, -2), brows=(2, 1))
             + who("gpop", 960, 540, 1.9, True, mouth="flat", eyes="wide", look=(1, -.1), brows=(3, 0)))
    return (garden.world(3) + fire(356, 520, 1.2) + stick + cook + spies + bushes
            + who("bros", 510, 672, 1.7, mouth="wobble", eyes="wide", look=(.4, -.9), head=(0, -3)))


def fire_brigade():
    """Red sauce, yellow sauce: whatever is at hand."""
    runner = (speed(250, 330, 150) + donkey(520, 340, 2.1, legs=(40, -30, 30, -42), tail=-40, turn=-6) + flame(378, 292, 1.9, -70)
              + flame(402, 330, 1.2, -50) + sweat(690, 190, 30, 2.2) + puff(330, 440, .7)
              + peppers((300, 480, 34, 30), (210, 500, 34, -20)))
    splats = "".join(solid(path, colour, 3) for path, colour in (
        ("M560 306c14 -20 36 -8 30 8c20 2 16 26 -2 24c-8 18 -32 8 -28 -8c-18 -2 -14 -22 0 -24z", BBQ.accent),
        ("M470 350c10 -18 30 -10 28 4c16 4 12 24 -4 22c-8 14 -28 8 -24 -8c-14 -2 -12 -18 0 -18z", RED.band)))
    left = (who("dad", 222, 620, 2.5, mouth="teeth", arms=(10, 40), lean=-6, brows=(0, -1.4), look=(.6, -.8))
            + bottle(332, 566, RED.band, WHITE, 28, 1.1, 60))
    right = (who("mom", 800, 616, 2.2, True, mouth="grin", arms=(10, 40), look=(.6, -.8))
             + bottle(696, 566, BBQ.accent, RED.band, -30, 1.1, 70))
    hit = (who("gpop", 930, 420, 1.8, True, mouth="wobble", eyes="shut")
           + solid("M884 372C900 350 960 350 976 376C986 402 966 398 962 384C956 372 946 378 944 392C938 408 926 398 926 384"
                   "C918 374 908 382 906 394C896 406 880 392 884 372z", BBQ.accent, 4))
    pail = at(520, 652, line("M-40 -34C-40 -78 40 -78 40 -34", INK, 5),
              solid("M-44 -36H44L34 36Q0 44 -34 36z", SHARED["metal"], 8, flat("M-46 -36H46V-24H-46z", "#8fdcf5")))
    return (garden.world(2) + runner + splats + hit + left + right
            + who("sis", 598, 650, 1.8, True, mouth="scream", eyes="wide", arms=(30, 20)) + pail
            + who("bros", 430, 660, 1.8, mouth="laugh", eyes="happy"))


def feast():
    """Whoever was chased this far may as well stay for supper."""
    breath = at(404, 384, flame(0, 0, 2.4, 84), flame(40, -2, 1.6, 88))
    hot = who("dad", 300, 392, 2.5, mouth="scream", eyes="squeezed", head=(5, 0), arms=(30, 30), extra="") + sweat(226, 300, -30, 2)
    grill = at(610, 420, line("M-60 40L-80 140M60 40L80 140", INK, 15), line("M-60 40L-80 140M60 40L80 140", SHARED["metal"], 7),
               solid("M-110 -30H110C104 40 50 66 0 66C-50 66 -104 40 -110 -30z", RED.band, 12,
                     line("M-88 -8Q-76 26 -44 40", "#ff9c8a", 6), 4),
               solid("M-120 -42H120V-28H-120z", "#6d6672", 2),
               *(at(x, -52, solid("M-32 -8Q-36 0 -32 8H32Q36 0 32 -8z", "#b5603f", 4, line("M-12 -6l6 12M6 -6l6 12", "#7a3a28", 3)))
                 for x in (-68, 6, 78)), flame(-40, -54, .8), flame(42, -56, .9))
    host = (donkey(838, 392, 1.9, False, legs=(0, 0, 0, 0), shut=True)
            + at(934, 372, solid("M-16 -13H16V13H-16z", WHITE, 2, line("M-8 -7L8 7M8 -7L-8 7", RED.band, 4)), turn=16))
    plate = solid("M-70 0H70Q54 30 0 30Q-54 30 -70 0z", WHITE, 5)
    meal = at(512, 676, peppers((-38, -14, 46, 40), (-6, -22, 50, -10), (30, -14, 46, 30), (8, -46, 44, 80)), plate, scale=1.25)
    guests = (who("mom", 150, 610, 2.2, mouth="laugh", eyes="happy", arms=(30, 30))
              + who("gpop", 336, 640, 2, mouth="laugh", eyes="happy")
              + who("sis", 692, 640, 2, True, mouth="laugh", eyes="happy", arms=(45, 30))
              + who("bros", 872, 618, 2.2, True, mouth="laugh", arms=(30, 40)))
    lamps = (line("M-10 120Q260 190 512 128Q770 190 1034 116", INK, 3.5)
             + "".join(flat(oval(x, y + 12, 24), "#ffe9a0", .25)
                       + solid(oval(x, y + 12, 10, 12), colour, 2, outline=2.4) for x, y, colour in (
        (60, 136, BBQ.warm), (160, 153, BBQ.accent), (264, 158, RED.second), (376, 150, RED.band), (650, 152, BBQ.accent),
        (770, 158, BBQ.warm), (880, 148, RED.second), (976, 128, RED.band))))
    return garden.world(3) + lamps + host + grill + hot + breath + meal + guests


PAGES = careless, fire_brigade, feast
