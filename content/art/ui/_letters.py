"""Fat letters and digits drawn as strokes, for the few pictures that say something in every language."""

from palettes import INK, WHITE
from shapes import at, line

# Width, and the strokes of a sign 70 high.
GLYPHS = {
    "0": (46, "M23 3C-4 3 -4 67 23 67C50 67 50 3 23 3z"),
    "1": (24, "M4 16L18 4V67"),
    "2": (42, "M4 18C6 -4 42 -2 39 22C37 38 14 46 4 67H42"),
    "5": (42, "M39 3H9L6 32C20 20 42 28 41 46C40 70 10 74 3 55"),
    "V": (50, "M3 3L25 66L47 3"),
    "S": (46, "M43 12C34 -2 4 -1 5 19C6 38 43 31 43 52C43 73 10 74 2 57"),
    "%": (60, "M50 5L10 65M12 6A9 9 0 1 0 12.1 6M48 46A9 9 0 1 0 48.1 46"),
    "+": (44, "M22 14V56M1 35H43"),
    "x": (36, "M3 30L33 64M33 30L3 64"),
    "?": (42, "M4 18C6 -4 40 -2 38 18C37 34 21 32 21 46M21 64V64.1"),
}


def letters(text, x, y, height, colour=WHITE, pen=15, edge=9, gap=22):
    """Centred on (x, y), `height` design pixels high with their outline `edge` beyond."""
    total, left = sum(GLYPHS[c][0] for c in text) + gap * (len(text) - 1), 0
    under, over = [], []
    for c in text:
        width, path = GLYPHS[c]
        under.append(at(left - total / 2, -35, line(path, INK, pen + 2 * edge)))
        over.append(at(left - total / 2, -35, line(path, colour, pen)))
        left += width + gap
    return at(x, y, *(under if edge else ()), *over, scale=height / 70)
