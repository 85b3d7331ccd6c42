"""What lies behind a level: soft, without outlines, and pale in the middle, where the play is."""

import math

from boards._land import EVENING, MORNING, NOON, lit
from palettes import WHITE, mix
from shapes import at, box, flat, line, oval, star

WIDTH, HEIGHT = 1024, 768


class Hour:
    """What the window shows at a time of the day, and the light that it lets in."""

    def __init__(self, top, horizon, sun, place, size, lamp):
        self.top, self.horizon, self.sun, self.place, self.size, self.lamp = top, horizon, sun, place, size, lamp


HOURS = {
    MORNING: Hour("#ffe3b8", "#fff1d2", "#fffbea", (-206, 104), 66, (1, .995, .975)),
    NOON: Hour("#b4e3e4", "#e9f5e2", "#fffdf0", (150, -150), 50, (1, 1.045, 1.06)),
    EVENING: Hour("#c9a0cf", "#ffc39a", "#fff0c4", (60, 112), 112, (.94, .84, .92)),
}


def tex_mex(c, hour):
    """The kitchen: a wide window on the desert, paper flags, and the table below."""
    room = _shelf(c, 0, 250, 1) + _shelf(c, 1024, 300, -1) + _flags(c) + _table(c)
    light = HOURS[hour]
    return (lit(_wall(c), light.lamp) + at(512, 336, _window(c, light)) + lit(room, light.lamp)
            + (_lanterns() if hour == EVENING else ""))


def _wall(c):
    tiles = "".join(flat(star(x, y, 7, 3.5, 4), mix(c.haze, c.sky, .35))
                    for y in range(36, 640, 76) for x in range(30 + y // 76 % 2 * 38, WIDTH, 76))
    return flat(box(0, 0, WIDTH, HEIGHT), mix(c.haze, WHITE, .28)) + tiles


def _window(c, light):
    """800 wide and 520 high about (0, 0), its upper edge an arch."""
    opening = "M-372 250V-60C-372 -200 -210 -262 0 -262C210 -262 372 -200 372 -60V250z"
    frame = "M-396 262V-62C-396 -218 -222 -286 0 -286C222 -286 396 -218 396 -62V262z"
    sky = flat(box(-380, -270, 760, 540), light.top) + "".join(
        flat(f"M-380 {y}Q-190 {y - 22} 0 {y}T380 {y}V270H-380z", mix(light.top, light.horizon, share))
        for y, share in ((-150, .25), (-80, .5), (-10, .75), (60, 1)))
    glow = "".join(flat(oval(*light.place, light.size * r), light.sun, o) for r, o in ((2.2, .28), (1.6, .34), (1, 1)))
    clouds = "".join(flat(box(x, y, w, 14, 7) + box(x + w * .2, y - 11, w * .5, 16, 8), mix(light.horizon, WHITE, .55))
                     for x, y, w in ((-290, -90, 120), (170, -70, 150), (-110, -190, 90)))
    mesas = flat("M-380 150H-330L-310 86H-216L-196 128H-150L-136 104H-70L-48 150"
                 "H150L172 112H210L226 66H318L334 150H380V260H-380z", mix(c.far, WHITE, .45))
    near = mix(c.near, WHITE, .38)
    dunes = flat("M-380 176C-270 130 -150 190 -20 168C110 146 230 196 380 160V260H-380z", near)
    cacti = "".join(at(x, y, line("M0 0V-74M0 -22H-20V-46M0 -32H20V-58", mix(near, c.table, .2), 13), scale=size)
                    for x, y, size in ((-268, 196, 1), (292, 208, .8), (-206, 200, .6)))
    view = sky + glow + clouds + lit(mesas + dunes + cacti, light.lamp)
    wood = [mix(c.haze, c.far, share) for share in (.3, .42, .62)]
    bars = flat(box(-4, -262, 8, 512), wood[0], .55) + flat(box(-372, -44, 744, 8), wood[0], .55)
    return (lit(flat(frame, wood[1]), light.lamp) + f'<clipPath id="window"><path d="{opening}"/></clipPath>'
            f'<g clip-path="url(#window)">{view}</g>' + lit(bars + flat(box(-420, 250, 840, 22, 8), wood[2]), light.lamp))


def _shelf(c, edge, y, side):
    """Jars on a board at the left or right edge."""
    wood, glass, lid = mix(c.far, c.haze, .35), mix(c.far, c.haze, .62), mix(c.near, c.haze, .35)
    jars = "".join(flat(box(x, -h, w, h, 7), glass) + flat(box(x + 4, -h - 8, w - 8, 11, 4), lid)
                   for x, w, h in ((6, 30, 48), (42, 24, 34), (70, 26, 56)))
    return at(edge, y, flat(box(-10, 0, 112, 11, 4), wood), jars, scale=side, scale_y=1)


def _string(x):
    """How low it hangs."""
    return 26 + 34 * math.sin(math.pi * x / WIDTH)


def _flags(c):
    """Cut paper on a string, from wall to wall."""
    colours = [mix(colour, c.haze, .7) for colour in (c.band, c.second, c.warm, c.main, c.accent)]
    parts = [line("M-10 24Q512 94 1034 24", mix(c.far, c.haze, .3), 3)]
    for i, x in enumerate(range(30, 1024, 74)):
        tilt = math.degrees(math.atan(34 * math.pi / WIDTH * math.cos(math.pi * x / WIDTH)))
        cut = "M-25 0H25V36L16.7 44L8.3 36L0 44L-8.3 36L-16.7 44L-25 36z" + star(0, 21, 8, 3.6, 4) + oval(-14, 10, 3) + oval(14, 10, 3)
        parts.append(at(x, _string(x), f'<path fill-rule="evenodd" d="{cut}" fill="{colours[i % 5]}"/>', turn=tilt))
    return "".join(parts)


def _table(c):
    top, hem = mix(c.table, c.haze, .42), mix(c.warm, c.haze, .35)
    zigzag = "M-20 724" + "".join(f"L{x} {706 if i % 2 else 728}" for i, x in enumerate(range(0, 1061, 32)))
    edge = flat("M-10 672Q512 648 1034 672V680Q512 656 -10 680z", mix(top, WHITE, .35))
    return flat("M-10 672Q512 648 1034 672V780H-10z", top) + edge + line(zigzag, hem, 7)


def _lanterns():
    """Paper lamps between the flags: nobody goes home yet."""
    return "".join(at(x, _string(x) + 4, flat(oval(0, 20, 38), "#ffe9a8", .22) + flat(oval(0, 20, 26), "#ffe9a8", .3)
                      + flat(oval(0, 20, 13, 15), "#ffdf92") + flat(box(-6, 3, 12, 5, 2), "#d99a5a")) for x in (141, 363, 659, 881))
