"""What shows when nothing else can: behind popups, around the game, and in the place of a lost picture."""

from palettes import INK, TABLES, WHITE, mix
from shapes import at, box, flat, line, oval, solid, star, svg

RED, CANDY = TABLES["tex_mex"], TABLES["candy"]


def pictures():
    for name, width, height, *parts in (
            ("modal_background", 1024, 768, flat(box(0, 0, 1024, 768), INK, .62)),
            ("background_frame_tile", 64, 64, *tile()),
            ("NoImage", 64, 64, *lost()),
            ("9patchtest", 96, 96, *patches())):
        yield f"assets/embedded/{name}.png", svg(width, height, *parts), width, height


def tile():
    """Kitchen tiles at night, without a seam."""
    night = mix(INK, "#000000", .35)
    yield flat(box(0, 0, 64, 64), night)
    yield flat(star(32, 32, 15, 6, 4) + oval(32, 32, 4), mix(night, RED.table, .3))
    for x, y in ((0, 0), (64, 0), (0, 64), (64, 64)):
        yield flat(oval(x, y, 9), mix(night, RED.second, .3))


def lost():
    """An empty picture frame."""
    yield solid(box(2, 2, 60, 60, 8), CANDY.main, 4)
    yield solid(box(11, 11, 42, 42, 4), WHITE, 0, outline=2.5)
    yield at(32, 31, line("M-7 -6C-7 -17 8 -16 7 -6C7 0 0 0 0 5M0 12V12.1", INK, 5.5))


def patches():
    """Corners of 24 that stay, edges and a middle that stretch."""
    yield solid(box(2, 2, 92, 92, 22), RED.main, 4)
    yield flat(box(24, 24, 48, 48), RED.cream)
    for x, y in ((15, 15), (81, 15), (15, 81), (81, 81)):
        yield flat(oval(x, y, 4), RED.warm)
