"""What the picture book of the UI toolkit is made of (see content/data/menu_screen/uiBook.xml)."""

from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, mix
from shapes import at, box, flat, line, oval, pepper, polygon, solid, svg
from ui._buttons import CROSS, button, round_button

TEX, FISH, CANDY = (TABLES[name] for name in ("tex_mex", "fish", "candy"))
SCREEN = 1024, 768


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/book/{name}.png", svg(width, height, *parts), width, height


def drawings():
    yield "page", *SCREEN, *page()
    for name, colour in (("green", SHARED["pepper_green"]), ("red", TEX.main), ("blue", TEX.second), ("yellow", TEX.warm)):
        yield f"button_{name}", 200, 76, button(200, 76, colour)
    yield "tab", 176, 58, button(176, 58, FISH.main)
    yield "key", 84, 64, button(84, 64, CANDY.main, 12)
    yield "close", 64, 64, round_button(TEX.band, CROSS)
    for name, tip in (("previous", 1), ("next", -1)):
        yield f"arrow_{name}", 64, 64, round_button(
            TEX.warm, at(32, 30, line(polygon((7, -11), (-9, 0), (7, 11)), WHITE, 7), flat(polygon((7, -11), (-9, 0), (7, 11)), WHITE), scale=tip, scale_y=1))
    yield "card", 150, 190, solid(box(2, 2, 146, 186, 16), TEX.cream, 5), flat(box(12, 12, 126, 118, 10), mix(TEX.sky, WHITE, .35))
    yield "pepper", 34, 40, pepper(17, 21, 36)
    yield "hole", 34, 40, at(17, 21, flat(oval(0, 0, 12, 14), mix(TEX.cream, TEX.dark, .2)))
    yield "field", 320, 56, solid(box(2, 2, 316, 52, 12), WHITE, 0)
    yield "window", 560, 230, solid(box(2, 2, 556, 226, 18), mix(TEX.haze, WHITE, .5), 0)
    yield "strip", 3 * SCREEN[0], 190, *strip()
    yield "touch", 140, 108, flat(box(0, 0, 140, 108, 16), TEX.sky, .45), dashes(box(2, 2, 136, 104, 14), TEX.warm)
    yield "anchor", 40, 40, line("M20 4V36M4 20H36", CANDY.second, 5), line(oval(20, 20, 11), INK, 3)
    yield "bubble_left", 18, 56, bubble(box(2, 2, 60, 52, 14))
    yield "bubble_right", 18, 56, bubble(box(-44, 2, 60, 52, 14))
    yield "bubble_fill", 16, 56, bubble(box(-20, 2, 60, 52))
    yield "bubble_tail", 30, 24, flat(polygon((3, 0), (27, 0), (15, 18)), WHITE), line("M3 2L15 19L27 2")


def page():
    """A cookbook open on the table."""
    width, height = SCREEN
    yield flat(box(0, 0, width, height), TEX.haze)
    for row in range(9):
        for column in range(12):
            yield flat(oval(column * 96 + row % 2 * 48, row * 96 - 8, 15), mix(TEX.haze, TEX.sky, .6))
    yield flat(box(36, 92, width - 72, 590, 26), mix(TEX.haze, TEX.dark, .35), .5)
    yield flat(box(28, 78, width - 56, 590, 26), TEX.main)
    yield flat(box(42, 88, width - 84, 568, 18), mix(TEX.cream, TEX.dark, .12))
    yield flat(box(42, 84, width - 84, 564, 18), TEX.cream)


def bubble(path):
    return solid(path, WHITE, 0)


def dashes(path, colour):
    return f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="4" stroke-dasharray="12 8"/>'


def strip():
    """Three tables in a row, each as wide as the screen, with somebody at each."""
    guests = (TEX, "dad", "mom"), (FISH, "gpop", "sis"), (CANDY, "bros", "mom")
    for i, (colours, left, right) in enumerate(guests):
        x = i * SCREEN[0]
        yield flat(box(x, 0, SCREEN[0], 190), colours.haze)
        for j in range(7):
            yield flat(oval(x + 128 + j * 128, 150, 70, 46), mix(colours.haze, colours.far, .5))
        yield flat(box(x, 150, SCREEN[0], 40), colours.table)
        yield at(x + 330, 96, draw(left, Pose(mouth="laugh")), scale=2)
        yield at(x + 690, 96, draw(right, Pose(mouth="grin")), scale=2)
