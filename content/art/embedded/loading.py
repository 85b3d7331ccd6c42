"""The loading screen: the family hangs about on three lines of rubber, and somebody always has
something to say. The places are those that the speech bubbles point at."""

from _title import word
from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, light, mix
from shapes import at, ball, band, box, flat, line, oval, polygon, solid, svg
from splash import HEIGHT, WIDTH, cactus, nachos, sauce, table, wall

RED, CANDY = TABLES["tex_mex"], TABLES["candy"]
BUBBLE = 200, 128


def pictures():
    yield "assets/embedded/loading_bg.png", svg(WIDTH, HEIGHT, wall(), table(), things(), lines(), crowd(), title()), WIDTH, HEIGHT
    yield "assets/embedded/loadingbubble.png", svg(*BUBBLE, solid(box(1.5, 1.5, 197, 125, 24), WHITE, 0)), *BUBBLE
    # Each opens the outline of the bubble where it joins it.
    for name, width, height, opening, points in (
            ("down_left", 36, 36, box(8, 1, 22, 5), ((7, 3.5), (4, 32), (31, 3.5))),
            ("down_right", 36, 36, box(6, 1, 22, 5), ((5, 3.5), (32, 32), (29, 3.5))),
            ("left", 26, 36, box(19, 6, 6, 20), ((21.5, 5), (3, 30), (21.5, 27))),
            ("right", 26, 36, box(1, 6, 6, 20), ((4.5, 5), (23, 30), (4.5, 27)))):
        tail = flat(polygon(*points), WHITE) + flat(opening, WHITE) + line("M" + "L".join(f"{x} {y}" for x, y in points))
        yield f"assets/embedded/loading_bubble_tail_{name}.png", svg(width, height, tail), width, height


def lines():
    def pegs(y, *places):
        bands = (band(a, y, b, y, RED.band, RED.stripe, 15, 20) for a, b in zip(places, places[1:]))
        return "".join(bands) + "".join(at(x, y, ball(0, 0, 15, colour), flat(oval(0, 0, 4), INK))
                                        for x, colour in zip(places, (RED.accent, RED.warm, CANDY.main)))
    return pegs(318, 312, 458, 604) + pegs(434, 412, 554, 706) + pegs(612, 322, 468, 626)


def things():
    """Nothing at the lower right: the busy sign turns there."""
    return at(112, 604, cactus(), scale=1.1) + at(872, 552, sauce()) + at(690, 700, nachos())


def crowd():
    def member(name, x, y, scale, **pose):
        return at(x, y, draw(name, Pose(**pose)), scale=scale)
    return (member("sis", 385, 284, 1.6, eyes="happy", mouth="whistle", head=(-2, 0), lean=-5, extra="note")
            + member("bros", 530, 284, 1.65, mouth="oh", look=(.6, -.5), head=(0, -1))
            + member("gpop", 481, 405, 1.5, mouth="flat", eyes="open", look=(-.9, -.2), head=(-3, 0), brows=(3, -1), arms=(20, 5))
            + member("mom", 632, 408, 1.4, eyes="happy", mouth="laugh", head=(2, -1), arms=(40, 25))
            + member("dad", 545, 568, 1.95, mouth="laugh", look=(.9, -.3), head=(4, -1), brows=(2, 0), arms=(-55, 52), lean=4)
            + at(403, 574, pinata(), scale=1.08))


def pinata():
    """A paper donkey that can't wait for its peppers, about 110 pixels wide."""
    colours = (CANDY.main, RED.warm, RED.second, RED.accent)

    def fringes(x, y, width, rows, first=0):
        """Rows of cut paper, from below, so that each hangs over the next."""
        step = 11
        rows = [(y + i * step, colours[(first + i) % 4]) for i in range(rows)]
        return "".join(flat(f"M{x} {top - 20}H{x + width}V{top + step}" + "".join(
            f"l-4 5l-4 -5" for _ in range(width // 8)) + "z", colour) for top, colour in reversed(rows))
    tail = line("M44 -8Q58 -14 56 4", INK, 11) + line("M44 -8Q58 -14 56 4", colours[3], 5)
    legs = "".join(solid(box(x, 14, 15, 28, 4), colours[i % 4], 3, flat(box(x - 1, 34, 18, 10), RED.dark)) for i, x in enumerate((-28, -9, 12, 30)))
    body = solid(box(-34, -18, 82, 42, 14), colours[0], 0, fringes(-38, -14, 90, 4))
    ears = "".join(solid(f"M{x} -48C{x - 9} -62 {x - 5} -78 {x + 2} -80C{x + 10} -74 {x + 10} -60 {x + 8} -48z", colours[1], 3) for x in (-30, -14))
    neck = "M-40 -52H-6C2 -40 2 -20 0 -4H-32C-32 -14 -36 -20 -38 -24H-52C-62 -24 -62 -46 -52 -46z"
    muzzle = flat(box(-66, -50, 20, 40), RED.cream) + line("M-56 -31Q-50 -27 -45 -30", INK, 2.6) + flat(oval(-53, -39, 1.8), INK)
    eye = solid(oval(-29, -42, 7.5, 8.5), WHITE, 0, flat(oval(-31, -43, 4), INK) + flat(oval(-32.5, -45, 1.4), WHITE), 2.2)
    return tail + legs + body + ears + solid(neck, colours[1], 0, fringes(-66, -46, 72, 5, 2) + muzzle) + eye


def title():
    """Both words in one line, small: it was large a moment ago."""
    return (word("GOMBLE", [("mom", Pose(mouth="laugh", head=(0, 0)))], 320, 78, .82, 8)
            + word("MUBOS", [("sis", Pose(eyes="happy", mouth="laugh", head=(0, 0)))], 724, 78, .82, 8))
