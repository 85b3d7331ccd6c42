"""What lies under words and buttons on every screen: trays, paper, plates, ribbons, badges."""

from palettes import INK, TABLES, WHITE, light, mix, shadow
from shapes import OUTLINE, at, box, flat, line, n, oval, solid

RED = TABLES["tex_mex"]


def paper_colour(c):
    return mix(c.cream, WHITE, .4)


def tray(width, height, c=RED):
    """Clay with a painted rim."""
    dots = "".join(flat(oval(x, y, 4), c.warm) for y in (16, height - 17) for x in range(44, int(width) - 40, 28))
    return solid(box(2, 2, width - 4, height - 4, 34), c.main, 6, dots, 4)


def paper(width, height, c=RED, corner=20):
    return (flat(box(0, 0, width, height, corner), shadow(c.main))
            + flat(box(3, 5, width - 6, height - 8, corner - 2), paper_colour(c)))


def hollow(width, height, c=RED, corner=26):
    """Where a button lies."""
    return (flat(box(0, 0, width, height, corner), mix(paper_colour(c), c.main, .38))
            + flat(box(2, 5, width - 4, height - 5, corner - 2), mix(paper_colour(c), c.main, .2)))


def plate(width, height, colour, inner=None, corner=None):
    """A frame of one colour round a light field for a number or a name."""
    corner = height / 2 if corner is None else corner
    field = inner or mix(WHITE, colour, .12)
    rim = OUTLINE + 4
    return solid(box(1.5, 1.5, width - 3, height - 3, corner), colour, 3,
                 flat(box(rim, rim + 2, width - 2 * rim, height - 2 * rim - 3, corner - 6), shadow(colour))
                 + flat(box(rim, rim + 4, width - 2 * rim, height - 2 * rim - 5, corner - 6), field))


def ribbon(width, height, colour):
    """A banner whose ends are folded back."""
    tail, fold = height * .52, height * .2
    left = f"M2 {n(fold + 3)}H{n(tail + 12)}V{n(height - 2)}H2L{n(tail * .45)} {n((height + fold) / 2)}z"
    ends = solid(left, shadow(colour), 0) + at(width, 0, solid(left, shadow(colour), 0), scale=-1, scale_y=1)
    body = solid(box(tail * .62, 2, width - 2 * tail * .62, height - fold - 4, 7), colour, 4,
                 line(f"M{n(tail * .62 + 12)} 9H{n(width - tail * .62 - 12)}", light(colour), 3))
    return ends + body


def badge(size, colour):
    """A small round field for one number."""
    r = size / 2
    return solid(oval(r, r, r - 1.5), colour, 3, line(
        f"M{n(r * .45)} {n(r * .8)}Q{n(r * .5)} {n(r * .48)} {n(r * .85)} {n(r * .42)}", light(colour), 2.5))


def field(width, height, corner=12):
    """Where the player writes."""
    return solid(box(1.5, 1.5, width - 3, height - 3, corner), WHITE, 0, flat(box(0, 0, width, 8), mix(WHITE, INK, .14)))
