"""The family on cards: whom to win, whom to hire, who has won."""

import math

from cards._scene import RED, scene
from characters._family import Pose, draw
from palettes import FAMILY, INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, n, oval, solid, star
from ui._signs import ability, heart, padlock
from ui.level import POWERS, dish

CARD = 230, 280
CONFETTI = (RED.band, RED.warm, RED.accent, RED.second, TABLES["candy"].main, WHITE)
PROUD = {
    "dad": Pose(mouth="grin", arms=(-20, 50), head=(2, -1), brows=(1, -.6), lean=-6),
    "mom": Pose(mouth="laugh", eyes="wink", arms=(30, 30), head=(2, 0)),
    "sis": Pose(mouth="laugh", eyes="happy", arms=(50, 10), lean=8, extra=""),
    "bros": Pose(mouth="laugh", arms=(50, 50), head=(0, 0)),
    "gpop": Pose(mouth="laugh", eyes="wide", arms=(10, 50), head=(2, 0), lean=-5),
}


def rays(x, y, radius, colour, count=14, opacity=1):
    parts = []
    for i in range(count):
        a, b = (math.radians((i + half) * 360 / count - 6) for half in (0, .5))
        parts.append(f"M{n(x)} {n(y)}L{n(x + radius * math.cos(a))} {n(y + radius * math.sin(a))}"
                     f"L{n(x + radius * math.cos(b))} {n(y + radius * math.sin(b))}z")
    return flat("".join(parts), colour, opacity)


def confetti(places):
    return "".join(at(x, y, flat(box(-6, -3.5, 12, 7, 1.5), CONFETTI[i % 6]), turn=i * 47) for i, (x, y) in enumerate(places))


def card(member):
    """A collector's card; the name plate at the foot is 170 x 34 and begins at 30, 232."""
    colour, (width, height) = FAMILY[member], CARD
    window = box(18, 18, 194, 202, 14)
    picture = (flat(window, mix(colour, WHITE, .55)) + rays(115, 130, 190, mix(colour, WHITE, .72))
               + at(115, {"mom": 140, "gpop": 124}.get(member, 130), draw(member, PROUD[member]), scale=2.2 if member != "bros"
                    else 2.25))
    clip = f'<clipPath id="card"><path d="{window}"/></clipPath><g clip-path="url(#card)">{picture}</g>'
    corners = "".join(flat(star(x, y, 8, 3.6), WHITE) for x, y in ((17, 251), (213, 251)))
    return (solid(box(2, 2, width - 4, height - 4, 24), colour, 6, line(f"M24 9H{width - 40}", light(colour), 4), 4) + clip
            + line(window, INK, 3)
            + solid(box(30, 230, 170, 38, 12), mix(RED.cream, WHITE, .5), 0, outline=3) + corners)


def power(member):
    return dish(FAMILY[member], at(48, 45, ability(POWERS[member], 54)))


def unlocked(member):
    """Out of the crate at last."""
    wood, colour = SHARED["wood"], FAMILY[member]
    board = "".join(at(x, y, solid(box(-44, -8, 88, 16, 4), wood, 3, line("M-34 -2H20", shadow(wood), 2)), turn=turn)
                    for x, y, turn in ((112, 92, -50), (372, 96, 42), (404, 168, 12), (78, 166, -14)))
    crate = (solid("M150 168H330L320 236H160z", wood, 8, line("M150 190H340M152 212H336", shadow(wood), 4))
             + at(172, 206, padlock(38), turn=-24))
    return scene(flat("M0 0H480V240H0z", mix(colour, WHITE, .5)), rays(240, 130, 330, mix(colour, WHITE, .72), 16), board,
                 at(240, 112 if member != "mom"
                    else 122, draw(member, Pose(mouth="laugh", eyes="happy" if member != "bros"
                                                else "open", arms=(52, 52), head=(0, -2))), scale=2.15), crate,
                 confetti(((40, 40), (90, 24), (150, 30), (330, 26), (390, 44), (446, 28), (30, 110), (452, 112), (60, 214), (420, 220),
                           (250, 14), (200, 20))))


# --- staff -----------------------------------------------------------------------------------------

def helper(member):
    """In a helmet, ready to push."""
    gold = SHARED["gold"]
    hat = (solid("M-27 4C-27 -30 27 -30 27 4z", gold, 4, line("M-16 -8Q-12 -17 -4 -19", light(gold), 3.5))
           + solid("M-32 2H32Q34 9 28 9H-28Q-34 9 -32 2z", gold, 2))
    top = {"mom": -26, "sis": -29}.get(member, -25)
    return at(46, 56, draw(member, Pose(mouth="grin", head=(1, 3), eyes="open")), at(0, top, hat, scale=.92), scale=1.08)


def free_place():
    """Somebody with a helmet is missing here."""
    pale = mix(RED.cream, INK, .2)
    return (flat(oval(46, 52, 32), pale) + flat("M18 32C18 2 74 2 74 32z", mix(pale, INK, .16))
            + line("M38 46C38 36 54 36 54 46C54 52 46 52 46 58M46 68V68.1", WHITE, 6))


# --- friends and rivals ----------------------------------------------------------------------------

def rival(colour):
    """150 x 180: a portrait of 100 x 100 lies at 25, 22, the score below."""
    return (solid(box(2, 2, 146, 176, 20), colour, 6, line("M20 9H112", light(colour), 3.5))
            + flat(box(20, 17, 110, 110, 10), shadow(colour)) + flat(
        box(25, 22, 100, 100, 6), mix(colour, WHITE, .7)) + flat(box(18, 136, 114, 30, 12), mix(colour, WHITE, .82)))


def winner():
    """Light and laurels behind the card of who has won, 210 x 220."""
    leaves = ""
    for side in (-1, 1):
        for i in range(7):
            a = math.radians(100 - i * 22)
            x, y = 105 + side * 92 * math.cos(a), 112 + 92 * math.sin(a)
            leaves += at(x, y, solid("M0 -14C10 -8 10 8 0 14C-10 8 -10 -8 0 -14z", SHARED["gold"], 3, outline=2.6),
                         turn=side * (40 - i * 22))
    return rays(105, 110, 104, RED.warm, 12, .55) + leaves


def heart_slot(full):
    """76 x 76: one of the five that a level can get."""
    hollow = "M0 17C-29 -2 -18 -21 -8 -18C-3 -16.5 0 -12 0 -9C0 -12 3 -16.5 8 -18C18 -21 29 -2 0 17z"
    return at(38, 40, heart(66) if full else at(0, 0, flat(hollow, mix(RED.cream, INK, .22)), scale=1.65))
