"""The loading screen: the family hangs about on three lines of rubber, and somebody always has
something to say. The places are those that the speech bubbles point at."""

from _pinata import pinata
from _title import word
from characters._family import Pose, draw
from palettes import INK, TABLES, WHITE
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


def title():
    """Both words in one line, small: it was large a moment ago. A wide screen cuts off the upper 64 pixels."""
    return (word("GOMBLE", [("mom", Pose(mouth="laugh", head=(0, 0)))], 328, 114, .78, 8)
            + word("MUBOS", [("sis", Pose(eyes="happy", mouth="laugh", head=(0, 0)))], 713, 114, .78, 8))
