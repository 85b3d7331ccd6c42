"""What lies behind a level: soft, without outlines, and pale in the middle, where the play is."""

import math

from palettes import WHITE, mix
from shapes import at, box, flat, line, oval, star

WIDTH, HEIGHT = 1024, 768


def tex_mex(c):
    """The kitchen at sunset: a wide window on the desert, paper flags, and the table below."""
    return _wall(c) + at(512, 336, _window(c)) + _shelf(c, 0, 250, 1) + _shelf(c, 1024, 300, -1) + _flags(c) + _table(c)


def _wall(c):
    tiles = "".join(flat(star(x, y, 7, 3.5, 4), mix(c.haze, c.sky, .35))
                    for y in range(36, 640, 76) for x in range(30 + y // 76 % 2 * 38, WIDTH, 76))
    return flat(box(0, 0, WIDTH, HEIGHT), mix(c.haze, WHITE, .28)) + tiles


def _window(c):
    """800 wide and 520 high about (0, 0), its upper edge an arch."""
    opening = "M-372 250V-60C-372 -200 -210 -262 0 -262C210 -262 372 -200 372 -60V250z"
    frame = "M-396 262V-62C-396 -218 -222 -286 0 -286C222 -286 396 -218 396 -62V262z"
    sky, sun = mix(c.sky, WHITE, .42), mix(c.sky, WHITE, .78)
    far, near = mix(c.far, WHITE, .45), mix(c.near, WHITE, .38)
    glow = "".join(flat(oval(60, 108, r), sun, o) for r, o in ((250, .3), (185, .35), (122, 1)))
    clouds = "".join(flat(box(x, y, w, 14, 7) + box(x + w * .2, y - 11, w * .5, 16, 8), mix(c.sky, WHITE, .7))
                     for x, y, w in ((-290, -90, 120), (170, -140, 150), (-110, -190, 90)))
    mesas = flat("M-380 150H-330L-310 86H-216L-196 128H-150L-136 104H-70L-48 150"
                 "H150L172 112H210L226 66H318L334 150H380V260H-380z", far)
    dunes = flat("M-380 176C-270 130 -150 190 -20 168C110 146 230 196 380 160V260H-380z", near)
    cacti = "".join(at(x, y, line("M0 0V-74M0 -22H-20V-46M0 -32H20V-58", mix(near, c.table, .2), 13), scale=size)
                    for x, y, size in ((-268, 196, 1), (292, 208, .8), (-206, 200, .6)))
    view = flat(box(-380, -270, 760, 540), sky) + glow + clouds + mesas + dunes + cacti
    bars = flat(box(-4, -262, 8, 512), mix(c.haze, c.far, .3), .55) + flat(box(-372, -44, 744, 8), mix(c.haze, c.far, .3), .55)
    sill = flat(box(-420, 250, 840, 22, 8), mix(c.haze, c.far, .62))
    return (flat(frame, mix(c.haze, c.far, .42)) + f'<clipPath id="window"><path d="{opening}"/></clipPath>'
            f'<g clip-path="url(#window)">{view}</g>{bars}{sill}')


def _shelf(c, edge, y, side):
    """Jars on a board at the left or right edge."""
    wood, glass, lid = mix(c.far, c.haze, .35), mix(c.far, c.haze, .62), mix(c.near, c.haze, .35)
    jars = "".join(flat(box(x, -h, w, h, 7), glass) + flat(box(x + 4, -h - 8, w - 8, 11, 4), lid)
                   for x, w, h in ((6, 30, 48), (42, 24, 34), (70, 26, 56)))
    return at(edge, y, flat(box(-10, 0, 112, 11, 4), wood), jars, scale=side, scale_y=1)


def _flags(c):
    """Cut paper on a string, from wall to wall."""
    def height(x):
        return 26 + 34 * math.sin(math.pi * x / WIDTH)
    colours = [mix(colour, c.haze, .7) for colour in (c.band, c.second, c.warm, c.main, c.accent)]
    parts = [line("M-10 24Q512 94 1034 24", mix(c.far, c.haze, .3), 3)]
    for i, x in enumerate(range(30, 1024, 74)):
        tilt = math.degrees(math.atan(34 * math.pi / WIDTH * math.cos(math.pi * x / WIDTH)))
        cut = "M-25 0H25V36L16.7 44L8.3 36L0 44L-8.3 36L-16.7 44L-25 36z" + star(0, 21, 8, 3.6, 4) + oval(-14, 10, 3) + oval(14, 10, 3)
        parts.append(at(x, height(x), f'<path fill-rule="evenodd" d="{cut}" fill="{colours[i % 5]}"/>', turn=tilt))
    return "".join(parts)


def _table(c):
    top, hem = mix(c.table, c.haze, .42), mix(c.warm, c.haze, .35)
    zigzag = "M-20 724" + "".join(f"L{x} {706 if i % 2 else 728}" for i, x in enumerate(range(0, 1061, 32)))
    edge = flat("M-10 672Q512 648 1034 672V680Q512 656 -10 680z", mix(top, WHITE, .35))
    return flat("M-10 672Q512 648 1034 672V780H-10z", top) + edge + line(zigzag, hem, 7)
