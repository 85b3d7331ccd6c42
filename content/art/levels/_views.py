"""The other corners of the kitchen, one for each table: the boat house, the sweet shop, the veranda.
As pale in the middle as the first one, since that is where the play is."""

import math

from boards._land import at_hour
from levels._background import HEIGHT, WIDTH, tex_mex
from palettes import SHARED, WHITE, mix
from shapes import at, box, flat, line, n, oval, polygon


def pane(name, opening, view):
    """What is seen through a window."""
    return f'<clipPath id="{name}"><path d="{opening}"/></clipPath><g clip-path="url(#{name})">{view}</g>'


def hung(y, sag, count, draw, start=34):
    """Things on a string from wall to wall."""
    parts = []
    for i in range(count):
        x = start + i * (WIDTH - 2 * start) / (count - 1)
        parts.append(at(x, y + sag * math.sin(math.pi * x / WIDTH), draw(i)))
    return "".join(parts)


def cloth(top, edge, hem):
    """The table in front."""
    return (flat("M-10 672Q512 648 1034 672V780H-10z", top) + hem
            + flat("M-10 672Q512 648 1034 672V680Q512 656 -10 680z", edge))


# --- fish: the boat house ------------------------------------------------------------------------------

def fish(c):
    wall = mix(c.haze, WHITE, .45)
    planks = "".join(flat(box(0, y, WIDTH, 3), mix(wall, c.far, .35)) for y in range(38, 660, 62)) + "".join(
        flat(box(x + row % 2 * 130, 41 + row * 62, 3, 59), mix(wall, c.far, .35)) for row in range(10) for x in range(60, WIDTH, 260))
    opening, frame = box(150, 88, 724, 492, 120), box(126, 64, 772, 540, 142)
    bolts = "".join(flat(oval(x, y, 7), mix(c.far, wall, .2)) for x, y in (
        (138, 200), (138, 334), (138, 468), (886, 200), (886, 334), (886, 468), (330, 76), (512, 76), (694, 76), (330, 592), (512, 592),
        (694, 592)))
    return (flat(box(0, 0, WIDTH, HEIGHT), wall) + planks + flat(frame, mix(c.far, wall, .42)) + pane("porthole", opening, _harbour(c))
            + bolts
            + _net(c, wall) + _oars(c, wall) + _belt(c, wall) + _sea_cloth(c))


def _harbour(c):
    sky, sun = mix(c.sky, WHITE, .5), mix(c.warm, WHITE, .78)
    halo = "".join(flat(oval(640, 236, r), sun, o) for r, o in ((190, .3), (130, .35), (76, 1)))
    clouds = "".join(flat(box(x, y, w, 15, 7) + box(x + w * .2, y - 12, w * .5, 18, 9), mix(c.sky, WHITE, .75))
                     for x, y, w in ((210, 200, 130), (460, 150, 100), (700, 170, 120)))
    waves = "".join(flat(f"M130 {y}" + "q30 -14 60 0t60 0" * 7 + "V600H130z", mix(c.near, WHITE, tint))
                    for y, tint in ((372, .62), (430, .52), (496, .42)))
    mill = at(246, 376, flat("M-26 0L-17 -150H17L26 0z", mix(c.cream, c.far, .12)),
              flat("M-23 -42L-20.5 -84H20.5L23 -42zM-18.5 -118L-17.4 -136H17.4L18.5 -118z", mix(c.second, WHITE, .55)),
              flat(box(-20, -180, 40, 30, 4), mix(c.warm, WHITE, .5)), flat("M-27 -178Q0 -214 27 -178z", mix(c.second, WHITE, .5)))
    boat = at(746, 384, flat("M-52 0H54L40 26H-36z", mix(c.second, WHITE, .55)),
              flat("M-2 -6V-96L46 -6zM-10 -6V-74L-38 -6z", mix(c.cream, c.far, .16)))
    return flat(box(120, 60, 790, 560), sky) + halo + clouds + mill + boat + waves


def _net(c, wall):
    """Drying over the window, with its floats."""
    rope = mix(c.far, wall, .25)
    mesh = "".join(line(f"M{x} {n(24 + 30 * math.sin(math.pi * x / WIDTH))}q14 26 28 0t28 0", rope, 2.5) for x in range(-20, WIDTH, 56))
    floats = hung(30, 30, 15, lambda i: flat(oval(0, 2, 11, 9), mix((c.second, c.warm, c.accent)[i % 3], wall, .5)))
    return line("M-10 22Q512 84 1034 22", rope, 4) + mesh + floats


def _oars(c, wall):
    wood = mix(SHARED["wood"], wall, .62)
    oar = (flat(box(-5, -170, 10, 300, 5), wood) + flat("M-5 -150C-22 -176 -20 -230 0 -240C20 -230 22 -176 5 -150z", wood)
           + flat("M-15 -200H15L12 -184H-12z", mix(c.second, wall, .5)))
    return at(40, 420, oar, turn=7) + at(84, 420, oar, turn=-6)


def _belt(c, wall):
    ring = f'<circle r="38" fill="none" stroke="{mix(c.far, wall, .35)}" stroke-width="22"/>'
    marks = "".join(at(0, 0, flat("M-9 -49H9L7 -27H-7z", mix(c.second, wall, .45)), turn=turn) for turn in (45, 135, 225, 315))
    return at(964, 300, ring, marks)


def _sea_cloth(c):
    top = mix(c.table, c.haze, .42)
    hem = "".join(line(f"M-20 {y}" + "q16 -16 32 0t32 0" * 17, mix(colour, c.haze, .35), 6)
                  for y, colour in ((712, c.cream), (734, c.accent)))
    return cloth(top, mix(top, WHITE, .35), hem)


# --- candy: the sweet shop --------------------------------------------------------------------------------

def candy(c):
    wall = mix(c.haze, WHITE, .3)
    stripes = "".join(flat(box(x, 0, 32, 670), mix(wall, c.sky, .5)) for x in range(0, WIDTH, 64))
    opening = "M152 560V236Q152 214 172 206Q182 120 268 124Q300 60 392 84Q450 40 512 66Q574 40 632 84Q724 60 756 124Q842 120 852 206Q872 214 872 236V560z"
    frame = f'<path d="{opening}" fill="none" stroke="{mix(c.near, wall, .35)}" stroke-width="40" stroke-linejoin="round"/>'
    sill = flat(box(108, 560, 808, 24, 12), mix(c.near, wall, .2))
    return (flat(box(0, 0, WIDTH, HEIGHT), wall) + stripes + frame + pane("icing", opening, _hills(c)) + sill + _shelves(c, wall)
            + _sweets(c, wall) + _lace(c))


def _hills(c):
    sky = mix(c.sky, WHITE, .45)
    halo = "".join(flat(oval(420, 250, r), mix(c.warm, WHITE, .7), o) for r, o in ((180, .3), (124, .35), (72, 1)))
    clouds = "".join(flat(box(x, y, w, 16, 8) + box(x + w * .2, y - 13, w * .5, 20, 10), WHITE)
                     for x, y, w in ((220, 250, 130), (560, 170, 150), (690, 300, 110)))

    def hill(y, swing, colour):
        return flat(f"M140 {y}C260 {y - swing} 360 {y - swing} 480 {y}C600 {y + swing} 740 {y - swing} 890 {y - swing / 2}V580H140z",
                    colour)

    def lolly(x, y, r, colour):
        soft = mix(colour, WHITE, .58)
        return (flat(box(x - 4, y, 8, 150, 3), WHITE) + flat(oval(x, y, r), soft)
                + line(f"M{x} {y}c6 -8 16 0 10 11c-10 12 -28 3 -24 -15c6 -19 33 -18 37 3c2 22 -24 36 -42 24", mix(soft, WHITE, .6), 6))
    return (flat(box(130, 40, 760, 560), sky) + halo + clouds + lolly(268, 330, 34, c.accent) + hill(430, 44, mix(c.main, WHITE, .66))
            + lolly(770, 350, 40, c.warm)
            + hill(492, -30, mix(c.second, WHITE, .62)))


def _shelves(c, wall):
    """Glasses of sweets at both edges."""
    parts = []
    for edge, side, y in ((0, 1, 300), (WIDTH, -1, 330), (0, 1, 470), (WIDTH, -1, 500)):
        glasses = ""
        for i, (x, w, h) in enumerate(((8, 36, 52), (54, 30, 40))):
            tone = (c.main, c.second, c.warm, c.accent)[(i + y // 10) % 4]
            drops = "".join(flat(oval(x + 8 + k % 2 * (w - 17), -8 - k // 2 * 11, 5.5), mix(tone, wall, .5))
                            for k in range(6 if h > 45 else 4))
            glasses += (flat(box(x, -h, w, h, 8), mix(wall, WHITE, .55)) + drops
                        + flat(box(x + 3, -h - 8, w - 6, 10, 4), mix(c.near, wall, .25)))
        parts.append(at(edge, y, flat(box(-10, 0, 106, 11, 5), mix(c.near, wall, .3)), glasses, scale=side, scale_y=1))
    return "".join(parts)


def _sweets(c, wall):
    """Wrapped ones on a string."""
    def sweet(i):
        tone = mix((c.main, c.second, c.warm, c.accent)[i % 4], wall, .42)
        return (flat("M-15 0L-31 -11V11zM15 0L31 -11V11z", mix(tone, wall, .3)) + flat(oval(0, 0, 16), tone)
                + line("M-6 -8Q2 0 -4 10M5 -10Q12 0 5 9", mix(tone, WHITE, .5), 3))
    return line("M-10 18Q512 62 1034 18", mix(c.near, wall, .3), 3) + hung(22, 21, 14, sweet)


def _lace(c):
    top = mix(c.table, c.haze, .42)
    lace = "".join(flat(oval(x, 674 - 23 * math.sin(math.pi * x / WIDTH), 26), mix(c.cream, c.haze, .2)) + flat(
        oval(x, 682 - 23 * math.sin(math.pi * x / WIDTH), 6), top) for x in range(0, WIDTH + 40, 44))
    return cloth(top, mix(c.cream, c.haze, .2), lace)


# --- bbq: the veranda --------------------------------------------------------------------------------------

def bbq(c):
    """Light enough for the charcoal of its platforms."""
    wall = mix(c.haze, c.cream, .5)
    wood = mix(c.main, c.cream, .52)
    sky, low = mix(c.main, WHITE, .68), mix(c.warm, c.cream, .68)  # smoke above, embers below
    halo = "".join(flat(oval(500, 392, r), mix(c.warm, WHITE, .74), o) for r, o in ((250, .3), (180, .35), (112, 1)))
    clouds = "".join(flat(box(x, y, w, 15, 7) + box(x + w * .2, y - 12, w * .5, 17, 8), mix(sky, WHITE, .4))
                     for x, y, w in ((170, 210, 150), (620, 160, 170), (380, 120, 110)))
    trees = "".join(flat(oval(x, 470, r) + oval(x + r * .8, 486, r * .7) + oval(x - r * .8, 488, r * .66), mix("#8f9a5a", wall, .52))
                    for x, r in ((120, 70), (330, 48), (712, 54), (900, 76)))
    fence = ("".join(flat(f"M{x} 610V500L{x + 17} 484L{x + 34} 500V610z", mix(wood, wall, .3)) for x in range(-6, WIDTH, 46))
             + flat(box(0, 530, WIDTH, 13), mix(wood, wall, .12)))
    view = (flat(box(0, 0, WIDTH, HEIGHT), sky) + "".join(
        flat(f"M0 {y}Q256 {y - 26} 512 {y}T1024 {y}V{HEIGHT}H0z", mix(sky, low, share)) for y, share in ((190, .3), (290, .6), (390, 1)))
            + halo + clouds + trees + _grill(c, wall)
            + fence)
    posts = "".join(flat(box(x, 0, 44, 680), wood) + flat(box(x, 0, 8, 680), mix(wood, WHITE, .3)) for x in (20, 960))
    beam = flat(box(0, 0, WIDTH, 36), wood) + flat(box(0, 36, WIDTH, 7), mix(wood, c.table, .22))
    bulbs = hung(50, 32, 13, lambda i: flat(oval(0, 10, 19), "#fff0b8", .4) + flat(box(-4, -6, 8, 8, 2), mix(c.dark, wall, .5))
                 + flat(oval(0, 9, 9, 10), mix((c.warm, c.accent, c.second)[i % 3], "#fff3c4", .62)), 90)
    return view + posts + beam + line("M40 44Q512 112 984 44", mix(c.dark, wall, .5), 3) + bulbs + _check(c, wall)


def _grill(c, wall):
    """Supper is on its way."""
    iron, red = mix(c.main, wall, .55), mix(c.second, wall, .58)
    smoke = "".join(line(f"M{x} -70c-18 -24 18 -38 0 -62s16 -34 2 -58", mix(wall, WHITE, .5), 10) for x in (-30, 8, 44))
    return at(236, 520, f'<g opacity=".6">{smoke}</g>', line("M-34 0L-46 84M34 0L46 84", iron, 8),
              flat("M-66 -34H66C62 14 32 28 0 28C-32 28 -62 14 -66 -34z", red), flat(box(-72, -44, 144, 11, 5), iron))


def _check(c, wall):
    """A chequered cloth."""
    top = mix(c.second, wall, .45)
    checks = "".join(flat(polygon((x, 690 + row * 32), (x + 42, 690 + row * 32), (x + 42, 722 + row * 32), (x, 722 + row * 32)),
                          mix(top, c.cream, .42))
                     for row in range(3) for x in range(-42 + row % 2 * 42, WIDTH, 84))
    return cloth(top, mix(top, WHITE, .4), checks)


LAMPS = {"fish": (.92, .85, .94), "candy": (.96, .87, .97), "bbq": (.95, .83, .88)}  # what the evening leaves of the day


def view(table, colours, hour):
    """What lies behind the levels of an act: the same room from morning to evening."""
    if table == "tex_mex":
        return tex_mex(colours, hour)
    return at_hour({"fish": fish, "candy": candy, "bbq": bbq}[table](colours), hour, LAMPS[table])
