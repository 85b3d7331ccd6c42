"""What ends a try: prickly or hot, and in a bad mood. Who moves by itself has feet, who can be pushed
out of the way sits in a lime cart.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

import math

from levels._faces import face, shoes
from palettes import INK, TABLES, WHITE, light, mix
from shapes import at, box, flat, line, n, oval, pepper, polygon, solid, star

# The skin of what pricks: never a colour that a carrier has.
PRICKLY = dict(zip(map(id, TABLES.values()), ("#4fa848", "#8a6fc4", "#e2517b", "#c2452f")))
TABLE = {id(palette): table for table, palette in TABLES.items()}

FLAME = "#fff0a8"  # the hot middle of every fire
ICE = "#a6e4ff"


def cactus_mad(c):
    bent = "M-14 8H-19C-27 8 -27 0 -27 -9M14 16H19C27 16 27 8 27 0"
    arms = line(bent, INK, 19) + line(bent, skin(c), 13)
    spikes = thorns([(-33, -14, 200), (-27, -20, 270), (-21, -14, 340), (-34, 2, 190), (33, -4, -20), (27, -10, 270), (21, -6, 200),
                     (34, 10, -10), (-19, -30, 200), (19, -30, -20), (-8, -43, 255), (8, -43, 285), (-20, 28, 180), (20, 34, 0)])
    body = box(-19, -42, 38, 86, 19)
    flower = at(0, -42, solid(star(0, 0, 10, 5.5, 6), c.warm, 2, flat(oval(0, 0, 3), c.band), 2.5))
    return {mood: spikes + arms + solid(body, skin(c), 6, _ridges(c, (-30, 24, 34), 12)) + flower + face(mood, 0, -12, .95)
            for mood in ("angry", "glare", "blink", "evil")}


def cactus_ball(c):
    """Small and round: no way past it is shorter than another."""
    spikes = thorns([(28 * math.cos(math.radians(turn)), 28 * math.sin(math.radians(turn)), turn) for turn in range(0, 360, 30)])
    body = solid(oval(0, 0, 26), skin(c), 5, marks(c, ((-16, -14), (16, -14), (-19, 8), (19, 8))))
    return {mood: spikes + body + face(mood, 0, -3, .85) for mood in ("angry", "glare", "blink", "evil")}


def urchin(c):
    """Of the harbour: long dark spines all round."""
    spines = "".join(at(0, 0, solid(f"M-4.5 -20L0 {-39 if i % 2 else -35}L4.5 -20z", mix(skin(c), INK, .45), 0, outline=2.4), turn=i * 22.5)
                     for i in range(16))
    return {mood: spines + solid(oval(0, 0, 24), skin(c), 5) + face(mood, 0, -3, .85) for mood in ("angry", "glare", "blink", "evil")}


def cactus_horizontal(c):
    return {mood: _log(c) + face(mood, -44, -3, .85) for mood in ("angry", "glare", "evil")}


def cactus_vertical(c):
    return {mood: at(0, 0, _log(c), turn=90) + face(mood, 0, -48, .85) for mood in ("angry", "glare", "evil")}


def cactus_gate(c):
    """It can be pushed aside: it rolls in turquoise wheels."""
    return {mood: _log(c, ()) + _wheels(c) + face(mood, 0, -3, .85) for mood in ("angry", "glare", "evil")}


def cactus_lift(c):
    """The same upright, to be pushed up and down."""
    return {mood: at(0, 0, _log(c, ()) + _wheels(c), turn=90) + face(mood, 0, -3, .85) for mood in ("angry", "glare", "evil")}


def _wheels(c):
    return "".join(at(side * 52, 0, solid(oval(0, 0, 22), c.accent, 5, outline=3), solid(oval(0, 0, 7), c.warm, 0, outline=2.5))
                   for side in (-1, 1))


def cactus_lid(c):
    """It walks to and fro by itself, and opens the way for a moment."""
    return _walking_lid(c, lambda mood: _log(c, ()) + face(mood, 0, -3, .85))


def kettle_lid(c):
    """Of the grill."""
    edge = thorns([(side * 80, 8, 90 - side * 90) for side in (-1, 1)] + [(x, -13, 270) for x in (-52, -30, 30, 52)])
    knob = solid(box(-13, -26, 26, 12, 5), c.warm, 3, outline=2.6)
    dome = solid("M-78 13Q-74 -15 -40 -17H40Q74 -15 78 13z", skin(c), 6, line("M-60 0Q-54 -9 -38 -10", light(skin(c)), 3.5))
    return _walking_lid(c, lambda mood: edge + knob + dome + face(mood, 0, -3, .8))


def _walking_lid(c, look):
    def lid(mood, step):
        return at(-48, 0, shoes(c.second, 9, 20, step)) + at(48, 0, shoes(c.second, 9, 20, -step)) + look(mood)
    return {"walk_0": lid("angry", 1), "walk_1": lid("angry", -1), "glare_0": lid("glare", 1), "glare_1": lid("glare", -1),
            "evil": lid("evil", 0), "frozen": lid("shock", 0) + _ice(172, 50)}


def _log(c, ridges=((-4, -7), (24, 2), (52, -6), (8, 8), (40, 9))):
    """A long cactus; its thorns all round say that there is no safe side."""
    places = [(x, side * 14, side * 90 + x * .2 * side) for x in range(-68, 69, 17) for side in (-1, 1)] + [(-77, 0, 180), (77, 0, 0)]
    return thorns(places) + solid(box(-78, -16, 156, 32, 16), skin(c), 6, marks(c, ridges, 90))


def cactus_boy(c):
    """He patrols by himself."""
    def walking(mood, step):
        return shoes(c.second, 9, 31, step) + _small(c, mood) + at(0, -26, _sombrero(c))
    return {"walk_0": walking("angry", 1), "walk_1": walking("angry", -1), "glare_0": walking("glare", 1), "glare_1": walking("glare", -1),
            "evil": walking("evil", 0), "frozen": walking("shock", 0) + _ice(66, 80)}


def cactus_girl(c):
    """She can be pushed aside: her cart has the colour of all that slides."""
    cart = solid("M-27 14H27L23 30H-23z", c.accent, 4, line("M-21 19H14", light(c.accent), 2.5)) + "".join(
        solid(oval(side * 14, 31, 6.5), c.warm, 2, flat(oval(side * 14, 31, 2), INK), 2.5) for side in (-1, 1))
    bow = at(9, -31, solid("M0 0L-11 -7V7zM0 0L11 -7V7z", c.band, 2, outline=2.5), solid(oval(0, 0, 3.4), c.band, 0, outline=2.5), turn=14)
    return {mood: _small(c, mood) + bow + cart for mood in ("angry", "blink", "shock")}


def _small(c, mood):
    spikes = thorns([(-21, -12, 190), (21, -12, -10), (-22, 6, 180), (22, 6, 0),
                     (-13, -28, 230), (13, -28, 310), (-20, 18, 170), (20, 18, 10)])
    return spikes + solid(box(-21, -32, 42, 60, 20), skin(c), 6, _ridges(c, (18,), 12)) + face(mood, 0, -8, .95)


def _sombrero(c):
    return (solid("M-11 0C-11 -14 11 -14 11 0z", c.warm, 3, line("M-11 -3H11", c.band, 4), 2.6)
            + solid("M-29 -4Q-22 2 0 2Q22 2 29 -4Q28 8 0 8Q-28 8 -29 -4z", c.warm, 3, outline=2.6))


def hot_sauce(c):
    """A bottle that burns at the top."""
    return {f"burn_{i}": flame(c, 0, -41, 1, lean) + at(0, 0, _bottle(c, 34), face(mood, 0, 10, .82))
            for i, (lean, mood) in enumerate(((-3, "angry"), (3, "angry"), (-2, "glare"), (4, "evil")))}


def _bottle(c, width):
    w = width / 2 - 1.5
    glass = f"M{n(-w)} 54V-8C{n(-w)} -18 -7 -20 -7 -32V-40H7V-32C7 -20 {n(w)} -18 {n(w)} -8V54Q0 58 {n(-w)} 54z"
    label = flat(box(-w - 3, -8, 2 * w + 6, 40), c.cream)
    return solid(glass, c.band, 6, label + line(f"M{n(-w + 5)} -10Q{n(-w + 6)} -15 -4 -22", light(c.band), 3.5))


def flame(c, x, y, size, lean):
    tongue = f"M-9 2C-13 -8 -3 -9 {lean} -20C{4 + lean} -11 13 -7 9 2Q0 7 -9 2z"
    return at(x, y, solid(tongue, c.warm, 0, at(0, 3, flat(tongue, FLAME), scale=.55)), scale=size)


def salsa_bottle(c):
    """It spins round its middle, and both ends spit fire."""
    def half(turn, lean):
        glass = solid("M-15.5 2V-22C-15.5 -36 -7 -38 -7 -50V-60H7V-50C7 -38 15.5 -36 15.5 -22V2z", c.band, 5,
                      line("M-9 -24Q-9 -31 -3 -37", light(c.band), 3.5))
        return at(0, 0, flame(c, 0, -62, .95, lean), glass, turn=turn)
    middle = solid(box(-18, -19, 36, 38, 6), c.cream, 4, pepper(0, 1, 27), 3)
    spinning = {f"spin_{i}": half(0, lean) + half(180, -lean) + middle for i, lean in enumerate((-3, 3))}
    return {**spinning, "frozen": spinning["spin_0"] + _ice(46, 168)}


def _ice(width, height):
    """The block in which it stands still."""
    x, y = width / 2, height / 2
    block = polygon((-x, 9 - y), (8 - x, -y), (x - 12, -y), (x, 12 - y), (x, y - 8), (x - 9, y), (11 - x, y), (-x, y - 12))
    shine = line(f"M{n(9 - x)} {n(24 - y)}V{n(14 - y)}L{n(17 - x)} {n(9 - y)}M{n(x - 10)} {n(y - 22)}V{n(y - 13)}", WHITE, 3.5)
    return flat(block, ICE, .55) + line(block, INK) + shine


def skewer(c):
    """What turns over the embers: meat, pepper and onion, and both points glow."""
    steel, chunks = "M0 -70V70", (skin(c), "#6fa63a", c.cream)
    food = "".join(solid(box(-15, y - 10, 30, 20, 7), chunks[i % 3], 4, line("M-7 4L5 -4", c.dark, 3) if i % 3 == 0 else "", 3)
                   for i, y in enumerate(range(-44, 45, 22)))

    def turning(lean):
        fires = "".join(at(0, 0, flame(c, 0, -64, .9, side * lean), turn=turn) for side, turn in ((1, 0), (-1, 180)))
        return fires + line(steel, INK, 9) + line(steel, "#c9d3d8", 4) + food
    spinning = {f"spin_{i}": turning(lean) for i, lean in enumerate((-3, 3))}
    return {**spinning, "frozen": spinning["spin_0"] + _ice(46, 168)}


def skin(c):
    return PRICKLY[id(c)]


def thorns(places):
    """Cream thorns growing outwards (degrees clockwise from the right)."""
    def thorn(x, y, turn):
        return at(x, y, solid("M-3 -4.5L10 0L-3 4.5z", WHITE, 0, outline=2.6), turn=turn)
    return "".join(thorn(*place) for place in places)


def _ridges(c, rows, apart):
    return marks(c, [(x, y + 3) for y in rows for x in (-apart, apart)])


def marks(c, places, turn=0):
    """What a skin shows: ridges, suckers, sprinkles, or the bars of the grill."""
    def sucker(i):
        return flat(oval(0, 0, 4.6), light(skin(c))) + flat(oval(0, 0, 2), skin(c))
    draw = {"fish": sucker,
            "candy": lambda i: at(0, 0, line("M0 -3V3", (c.warm, WHITE, c.second)[i % 3], 4), turn=50 * i),
            "bbq": lambda i: line("M-6 5L6 -5", c.dark, 4)}
    ridge = draw.get(TABLE[id(c)], lambda i: line("M0 -3V3", light(skin(c)), 3))
    return "".join(at(x, y, ridge(i), turn=turn) for i, (x, y) in enumerate(places))
