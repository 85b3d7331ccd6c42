"""Who bars the way on an act board. A gate is a big mouth with a padlock on its teeth, and its tongue is
the carpet once it opens. A blocker is one grumpy thing in the middle of the path, with a sign that says
what it wants: hearts, or hands to help.

All are drawn about (0, 0) and stand on the ground at y = FEET.
"""

from levels._faces import eyes, face, shoes
from levels._killers import thorns
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, n, oval, solid, star
from ui._signs import heart, padlock

FEET = 56
TONGUE, THROAT = "#f2607a", "#5c1733"


# --- gates ------------------------------------------------------------------------------------------

def clay(c):
    """A house of clay in a sombrero."""
    body = solid("M-58 56V-18C-58 -48 58 -48 58 -18V56Q0 62 -58 56z", c.main, 8, line("M-49 -14Q-44 -30 -24 -34", light(c.main), 4))
    zigzag = line("M-40 -56L-30 -64L-20 -56L-10 -64L0 -56L10 -64L20 -56L30 -64L40 -56", c.band, 5)
    hat = (solid("M-32 -48C-30 -92 30 -92 32 -48z", c.warm, 6, zigzag + line("M-21 -66Q-17 -77 -8 -80", light(c.warm), 4))
           + solid("M-80 -58Q-60 -42 0 -42Q60 -42 80 -58Q76 -28 0 -28Q-76 -28 -80 -58z", c.warm, 5,
                   line("M-62 -46Q0 -34 62 -46", c.band, 3.5)))
    return body, hat


def whale(c):
    fins = (solid("M-54 24C-80 20 -84 40 -76 48C-66 46 -56 42 -50 40z", c.main, 4)
            + solid("M54 24C80 20 84 40 76 48C66 46 56 42 50 40z", c.main, 4))
    body = fins + solid("M-62 20C-62 -66 62 -66 62 20C62 50 40 58 0 58C-40 58 -62 50 -62 20z", c.main, 8,
                        flat("M-62 34Q0 14 62 34V62H-62z", mix(c.cream, c.main, .18)) + line("M-51 -8Q-44 -28 -24 -36", light(c.main), 5))
    spout = solid("M-5 -44C-6 -62 -26 -60 -28 -76C-22 -86 -6 -80 0 -66C6 -80 22 -86 28 -76C26 -60 6 -62 5 -44z", mix(c.sky, WHITE, .5), 3)
    return spout + body, ""


def cake(c):
    """A cup cake with icing down to its eyes."""
    paper = solid("M-56 -8H56L46 56Q0 62 -46 56z", c.accent, 7,
                  line("M-40 0L-33 60M40 0L33 60M-20 0L-17 60M20 0L17 60", mix(c.accent, WHITE, .35), 4))
    icing = solid("M-62 -12C-70 -34 -52 -44 -44 -44C-44 -62 -24 -68 -12 -66C-8 -80 12 -80 16 -66C32 -68 46 -58 44 -44C58 -42 68 -30 62 -12"
                  "C58 -2 46 -2 42 -10C36 0 24 0 20 -8C12 0 -8 2 -14 -8C-20 0 -34 0 -38 -10C-44 -2 -58 -2 -62 -12z", c.main, 6,
                  line("M-50 -26Q-46 -36 -36 -38M-28 -54Q-22 -60 -12 -60", light(c.main), 4)
                  + "".join(at(x, y, line("M-3 0H3", tone, 3.6), turn=turn) for x, y, turn, tone in (
                      (-12, -48, 30, c.warm), (14, -54, -40, WHITE), (32, -46, 60, c.second), (50, -26, 10, c.warm),
                      (-54, -16, 70, c.second))))
    cherry = line("M2 -82Q4 -94 16 -96", INK, 3.5) + solid(oval(0, -76, 10), c.band, 3, line("M-5 -78Q-4 -82 0 -82", light(c.band), 2.5))
    return paper + icing, cherry


def kettle(c):
    """A round grill; its lid lifts with the mouth."""
    legs = line("M-34 40L-44 56M34 40L44 56", INK, 11) + line("M-34 40L-44 56M34 40L44 56", SHARED["metal"], 4.5)
    body = legs + solid("M-62 -4C-62 -64 62 -64 62 -4V8C62 42 40 56 0 56C-40 56 -62 42 -62 8z", c.second, 8,
                        line("M-52 -14Q-44 -36 -22 -42", light(c.second), 5))
    knob = (solid(box(-14, -62, 28, 12, 6), SHARED["wood"], 3) + solid(box(-68, -4, 14, 12, 5), SHARED["wood"], 3)
            + solid(box(54, -4, 14, 12, 5), SHARED["wood"], 3))
    return knob + body, ""


GATES = {"tex_mex": clay, "fish": whale, "candy": cake, "bbq": kettle}
# How far its mouth is open, its eyes, and whether the padlock still hangs.
GATE_FRAMES = {"closed": (0, "narrow", True), "closed_2": (0, "shut", True), "open_1": (0, "wide", True), "open_2": (.25, "wide", False),
               "open_3": (.65, "happy", False), "open_4": (1, "happy", False)}


def gate(table, frame):
    """About 166 wide, 100 above and 70 below its middle."""
    c = TABLES[table]
    opened, look, locked = GATE_FRAMES[frame]
    body, hat = GATES[table](c)
    top = 4 - opened * 4
    mouth = box(-36, top, 72, 54 - top, 15)
    if opened:
        inside = (flat(box(-36, top, 72, 11 + opened * 3, 3), WHITE)
                  + line(f"M-18 {n(top)}v12M0 {n(top)}v14M18 {n(top)}v12", mix(INK, WHITE, .6), 2))
        jaw = solid(mouth, THROAT, 0, flat(oval(0, 60, 30, 16 + opened * 8), shadow(TONGUE)) + inside)
        reach = 52 + opened * 12
        carpet = solid(f"M-17 {n(54 - opened * 20)}H17L{n(17 + opened * 7)} {n(reach)}Q0 {n(reach + 7)} {n(-17 - opened * 7)} {n(reach)}z", TONGUE, 4,
                       line(f"M0 {n(58 - opened * 20)}V{n(reach - 4)}", shadow(TONGUE), 3))
        jaw += carpet if opened > .5 else ""
    else:
        teeth = line("M-40 29H40M-18 0V58M0 0V58M18 0V58", mix(INK, WHITE, .45), 2.4)
        jaw = solid(mouth, WHITE, 5, teeth)
    lock = at(0, 33, padlock(42)) if locked else ""
    eyes_y = {"tex_mex": -15, "fish": -14, "candy": -22, "bbq": -18}[table]
    mood = {"narrow": "glare", "shut": "blink", "wide": "shock", "happy": "glad"}[look]
    return body + eyes(mood, 0, eyes_y, 1.25, (0, .4), 13) + hat + jaw + lock


# --- blockers ---------------------------------------------------------------------------------------

def cactus(c, mood):
    green = "#4fa848"
    spikes = thorns([(-29, -34, 200), (29, -34, -20), (-31, -6, 180), (31, -6, 0), (-30, 28, 170), (30, 28, 10), (-14, -53, 245),
                     (14, -53, 295)])
    ridges = line("M-17 -36v9M17 -30v9M-17 32v8M17 36v8M0 38v7", light(green), 3.5)
    flower = at(0, -54, solid(star(0, 0, 14, 7.5, 6), TABLES["candy"].main, 3, flat(oval(0, 0, 4), c.warm), 2.8))
    return spikes + solid(box(-29, -54, 58, 108, 28), green, 8, ridges) + flower + face(mood, 0, -16, 1.3)


def urchin(c, mood):
    purple = "#7a5fc0"
    spines = solid(star(0, 4, 50, 32, 17, -90), shadow(purple), 0)
    return spines + solid(oval(0, 4, 37), purple, 8, line("M-30 -4Q-26 -22 -10 -27", light(purple), 4.5)) + face(mood, 0, -2, 1.3)


def jawbreaker(c, mood):
    """Its layers show where somebody has tried to bite it."""
    rings = "".join(flat(oval(34, -34, r), colour) for r, colour in ((31, c.warm), (24, c.second), (17, WHITE), (10, c.band)))
    dots = "".join(flat(oval(x, y, 3.4), tone)
                   for x, y, tone in ((-34, 8, c.warm), (-24, 32, WHITE), (8, 42, c.second), (32, 22, c.warm), (-12, -34, WHITE),
                                      (-34, -18, c.second)))
    return solid(oval(0, 4, 49), c.main, 9, dots + rings + line("M-39 -6Q-34 -28 -16 -36", light(c.main), 5)) + face(mood, -5, 0, 1.35)


def meatball(c, mood):
    brown = "#a8593a"
    lumps = "M-46 10C-54 -12 -40 -26 -34 -30C-26 -48 -6 -46 0 -44C14 -50 32 -42 36 -30C50 -22 52 -4 46 10C50 28 36 44 24 44C12 56 -12 56 -22 46C-40 46 -50 28 -46 10z"
    sauce = solid("M-38 -22C-34 -44 -12 -48 0 -45C14 -50 34 -42 38 -26C42 -14 32 -10 30 -18C26 -28 18 -24 18 -18C16 -8 6 -12 4 -20"
                  "C0 -28 -8 -24 -10 -20C-12 -14 -18 -14 -20 -20C-26 -26 -28 -18 -30 -14C-36 -10 -40 -16 -38 -22z",
                  c.band, 4, line("M-28 -32Q-20 -40 -10 -40", light(c.band), 3.5), 2.6)
    crumbs = "".join(flat(oval(x, y, r), shadow(brown))
                     for x, y, r in ((-32, 22, 3.4), (-14, 38, 3), (20, 36, 3.6), (36, 14, 2.8), (30, 0, 2)))
    leaf = at(6, -46, solid("M0 0C-4 -14 8 -20 20 -16C20 -4 12 4 0 0z", SHARED["pepper_green"], 2.5,
                            line("M3 -3L14 -11", shadow(SHARED["pepper_green"]), 2), 2.6))
    return solid(lumps, brown, 9, crumbs) + sauce + leaf + face(mood, 0, 4, 1.3)


BLOCKERS = {"tex_mex": ("cactus", cactus), "fish": ("urchin", urchin), "candy": ("jawbreaker", jawbreaker), "bbq": ("meatball", meatball)}


def blocker(table, wants="", mood="angry"):
    """About 150 wide and 130 high. `wants`: hearts, staff, or nothing."""
    c = TABLES[table]
    who = BLOCKERS[table][1](c, mood)
    feet = shoes(c.second, 14, 0, 0)
    legs = at(0, FEET - 7, feet, scale=1.35)
    return legs + who + (at(56, 6, paddle(wants)) if wants else "")


def paddle(wants):
    """A sign on a stick, held up."""
    wood = SHARED["wood"]
    stick = solid(box(-4, -12, 8, 58, 3), wood, 2)
    disc = solid(oval(0, -24, 24), WHITE, 3, outline=3)
    inside = heart(30) if wants == "hearts" else helpers()
    hand = solid(oval(-1, 22, 8.5), WHITE, 2)
    return stick + disc + at(0, -24, inside) + hand


def helpers():
    """Three heads under one helmet each."""
    gold = SHARED["gold"]
    one = solid(oval(0, 3, 7), TABLES["tex_mex"].second, 2, outline=2.4) + solid("M-9 0C-9 -13 9 -13 9 0z", gold, 2, outline=2.4)
    return at(-8, -2, one, scale=.78) + at(8, -2, one, scale=.78) + at(0, 5, one, scale=.95)

