"""The story before each chapter, told without words: three pages each."""

from palettes import WHITE
from shapes import at, flat, polygon, svg
from story import _bbq, _candy, _fish, _tex_mex
from story._stage import HEIGHT, RED, WIDTH
from ui._buttons import button

CHAPTERS = {1: _tex_mex, 2: _fish, 3: _candy, 4: _bbq}


def pictures():
    for chapter, module in CHAPTERS.items():
        for number, page in enumerate(module.PAGES, 1):
            yield f"assets/ui/story/story_{chapter}_{number}.png", svg(WIDTH, HEIGHT, page()), WIDTH, HEIGHT
    yield "assets/ui/story/story_skip_button.png", svg(150, 64, skip()), 150, 64


def skip():
    """Two arrows to the right."""
    tip = polygon((-9, -12), (10, 0), (-9, 12))
    return button(150, 64, RED.warm, 20) + at(62, 28, flat(tip, WHITE)) + at(86, 28, flat(tip, WHITE))
