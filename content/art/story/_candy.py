"""Who could run past all this? Nobody does."""

import math

from boards import _candy as sweets
from palettes import INK, WHITE, mix
from shapes import at, flat, line, n, oval, solid
from story._stage import CANDY, bang, bubble, donkey, dotted, drool, peppers, who


def lolly(x, y, r, colour, bitten=False, turn=0):
    """One to lick, as large as its eater."""
    swirl = "M" + "L".join(f"{n((2 + i * r / 46) * math.cos(i * .42))} {n((2 + i * r / 46) * math.sin(i * .42))}" for i in range(42))
    head = solid(oval(0, 0, r), colour, r * .14, line(swirl, mix(colour, WHITE, .65), r * .17), 4)
    bite = ("".join(flat(oval(r * .92 * math.cos(a), r * .92 * math.sin(a), r * .26), CANDY.cream) for a in (-.6, -.2, .2)) if bitten
            else "")
    return at(x, y, line(f"M0 {r}V{r * 2.6}", INK, 17), line(f"M0 {r}V{r * 2.6}", WHITE, 9), head, bite, turn=turn)


def temptation():
    """They had been so close."""
    thief = (donkey(806, 330, 1.3, legs=(24, -8, 20, -24), tail=20) + lolly(906, 316, 50, CANDY.accent, turn=14)
             + peppers((742, 410, 26, 30), (690, 436, 24, -20)))
    def dazed(member, x, y, scale, wet, **pose):
        face = {"mouth": "laugh", "eyes": "stars", "head": (3, -2), **pose}
        return who(member, x, y, scale, **face) + drool(x + 10 * scale, y + 21 * scale, wet, scale * .8)
    crowd = (dazed("mom", 130, 560, 2.2, 16) + dazed("bros", 280, 590, 2.2, 14) + dazed("dad", 452, 560, 2.9, 22, arms=(30, 30))
             + dazed("gpop", 628, 600, 2.1, 10) + dazed("sis", 764, 606, 2, 14))
    dreams = "".join(at(x, y, lolly(0, 0, r, colour, turn=turn))
                     for x, y, r, colour, turn in ((300, 280, 56, CANDY.main, -8), (470, 210, 66, CANDY.warm, 4),
                                                   (640, 300, 46, CANDY.second, 10)))
    return sweets.world(1) + dreams + thief + crowd


def full():
    """One more, and one more."""
    def round_one(member, x, y, scale, **pose):
        return who(member, x, y, scale, wide=1.3, tall=.96, **pose)
    sticks = "".join(at(x, y, line("M0 0L46 0", INK, 12), line("M0 0L46 0", WHITE, 6), flat(oval(50, 0, 6, 5), tone), turn=turn)
                     for x, y, turn, tone in (
        (120, 664, 10, CANDY.main), (330, 690, -24, CANDY.warm), (560, 700, 30, CANDY.second), (690, 676, -8, CANDY.accent),
        (230, 706, 50, CANDY.warm)))
    chew = (who("bros", 770, 566, 2.3, True, mouth="oh", eyes="wide", head=(0, 0)) + bubble(662, 470, 104)
            + line("M724 560L706 546", CANDY.main, 12))
    hung = who("sis", 902, 560, 2, True, mouth="laugh", eyes="happy", arms=(30, 20))
    thief = donkey(520, 262, 1.1, legs=(24, -8, 20, -24), turn=-4) + bang(620, 214, .3, CANDY.warm)
    return (sweets.world(2) + thief + round_one("mom", 146, 560, 2.4, eyes="shut", mouth="smile", arms=(-40, -40))
            + round_one("dad", 364, 566, 2.7, eyes="open", lid=.6, mouth="wobble", arms=(-50, -50), extra="")
            + lolly(510, 600, 46, CANDY.warm, True, 24) + round_one("gpop", 556, 628, 1.7, eyes="shut", mouth="smile") + chew + hung
            + sticks)


def balloons():
    """Chewing gum carries a family further than one thinks. A fork ends the journey."""
    fork = at(858, 352, line("M0 90V0M-18 -50V-16Q-18 0 0 0Q18 0 18 -16V-50M0 -50V0", INK, 17),
              line("M0 90V0M-18 -50V-16Q-18 0 0 0Q18 0 18 -16V-50M0 -50V0", "#dfe3ea", 8), turn=-32)
    rider = donkey(900, 492, 1.7, False, legs=(10, -6, 10, -12)) + fork + peppers((820, 566, 34, 20), (980, 570, 34, -30))
    def inside(member, x, y, r, **pose):
        return who(member, x, y, r / 46, **pose) + bubble(x, y, r)
    flock = (inside("gpop", 130, 470, 84, mouth="wobble", eyes="wide", brows=(3, 1))
             + inside("mom", 262, 250, 94, mouth="laugh", eyes="happy", arms=(30, 30))
             + inside("bros", 390, 520, 88, mouth="laugh") + inside("sis", 470, 180, 80, mouth="laugh", eyes="happy", lean=20)
             + inside("dad", 630, 340, 112, mouth="scream", eyes="wide", look=(1, .1), head=(5, 1), arms=(10, 40), brows=(3, 1)))
    return sweets.world(2) + dotted(((30, 640), (200, 600), (330, 640), (520, 560)), mix(CANDY.main, WHITE, .4), 6) + rider + flock


PAGES = temptation, full, balloons
