"""The rooms behind the other menus. Soft and without outlines; the middle stays calm."""

import math

from boards._land import glow, two_tone
from characters._family import draw
from palettes import FAMILY, INK, SHARED, TABLES, WHITE, mix
from shapes import at, box, flat, line, oval, polygon, star
from ui.portraits import MOODS

WIDTH, HEIGHT = 1024, 768
RED, FISH, CANDY, BBQ = TABLES.values()
WOOD = SHARED["wood"]


def boards(y, colour, count=5):
    """A floor of planks that runs to the back."""
    yield flat(box(0, y, WIDTH, HEIGHT), colour)
    rows = [y + (HEIGHT - y) * (i / count) ** 1.5 for i in range(count + 1)]
    for i, row in enumerate(rows):
        yield flat(box(0, row - 1, WIDTH, 2 + i * .6), mix(colour, INK, .12))
        for x in range(-200, WIDTH + 200, 260):
            foot = 512 + (x + i % 2 * 130 - 512) * (1 + i * .12)
            yield flat(box(foot, row, 3, (rows[i + 1] if i < count else HEIGHT) - row), mix(colour, INK, .12))


def workshop():
    """Where levels are built: a wall of holes, each tool at its place, and a bench."""
    wall = mix(RED.second, WHITE, .66)
    yield flat(box(0, 0, WIDTH, HEIGHT), wall)
    yield flat("".join(oval(x, y, 3.4) for y in range(22, 600, 38) for x in range(20, WIDTH, 38)), mix(wall, RED.second, .28))
    soft, iron = mix(WOOD, wall, .45), mix(SHARED["metal"], wall, .3)
    saw = (flat("M0 0H96L104 26L88 34H-4z", iron) + flat("M-4 34l6 9l6 -9l6 9l6 -9l6 9l6 -9l6 9l6 -9l6 9l6 -9l6 9l6 -9l6 9l6 -9z", iron)
           + flat(box(-46, -4, 52, 44, 16), soft))
    hammer = flat(box(-6, 0, 12, 96, 6), soft) + flat(box(-30, -14, 60, 26, 8), iron)
    ruler = (flat(box(0, 0, 22, 210, 4), mix(RED.warm, wall, .4))
             + "".join(line(f"M0 {y}h{12 if i % 2 else 8}", mix(RED.warm, INK, .3), 2) for i, y in enumerate(range(14, 206, 14))))
    roll = (flat(oval(0, 0, 40), mix(RED.band, wall, .45)) + flat(oval(0, 0, 22), wall)
            + line(oval(0, 0, 31), mix(RED.stripe, wall, .3), 5))
    yield (at(90, 150, saw) + at(70, 280, hammer, turn=8) + at(20, 420, roll, scale=.9) + at(972, 120, ruler)
           + at(922, 130, hammer, turn=-6)
           + at(938, 410, roll) + at(84, 470, ruler, scale=.6, turn=12))
    yield (flat(box(0, 640, WIDTH, 26), mix(WOOD, WHITE, .3)) + flat(box(0, 666, WIDTH, 120), mix(WOOD, WHITE, .08))
           + flat(box(0, 666, WIDTH, 9), mix(WOOD, INK, .2)))
    curls = "M0 0q10 -16 20 0t-10 10"
    yield "".join(at(x, 638, line(curls, mix(WOOD, WHITE, .55), 5), scale=s) for x, s in ((130, 1), (240, .7), (760, 1), (880, .8)))


def parlour():
    """Where one visits: wallpaper, ancestors on the wall, a sofa."""
    wall = mix(CANDY.haze, RED.haze, .45)
    yield flat(box(0, 0, WIDTH, HEIGHT), wall)
    for x in range(0, WIDTH, 88):
        yield flat(box(x, 0, 44, 610), mix(wall, CANDY.main, .07))
        yield "".join(flat(star(x + 66, y, 8, 3.6, 4), mix(wall, CANDY.main, .2)) for y in range(30 + x // 88 % 2 * 40, 600, 80))
    for x, y, size, member in ((60, 226, .8, "gpop"), (960, 160, .9, "mom"), (54, 480, .7, "bros"), (972, 300, .75, "sis")):
        face = at(0, 4, draw(member, MOODS[member]), scale=.9)
        faded = (flat(oval(0, 0, 46, 54), mix(WOOD, wall, .3)) + flat(oval(0, 0, 37, 45), mix(FAMILY[member], wall, .72))
                 + f'<g opacity=".55">{face}</g>')
        yield at(x, y, faded, scale=size)
    yield flat(box(0, 596, WIDTH, 14), mix(WOOD, wall, .4)) + "".join(boards(610, mix(WOOD, wall, .45)))
    sofa = mix(FISH.main, wall, .4)
    for x, flip in ((70, 1), (954, -1)):
        yield at(x, 640, two_tone(box(-130, -96, 220, 120, 34), sofa, -6, -4),
                 two_tone(box(-140, -40, 236, 74, 26), mix(sofa, WHITE, .14), -6, -4),
                 two_tone(box(64, -60, 44, 98, 20), sofa, -4, -4), scale=flip, scale_y=1)
    lamp = (line("M0 0V-190", mix(WOOD, wall, .3), 8) + flat("M-52 -170L-30 -236H30L52 -170z", mix(RED.warm, wall, .3))
            + flat(oval(0, 0, 40, 9), mix(WOOD, wall, .3)))
    yield at(196, 690, lamp) + flat(oval(196, 520, 120, 70), "#fff3c4", .35)


def gallery():
    """Where the makers hang what they like: light from above, a rope before the walls."""
    wall = mix(CANDY.accent, WHITE, .68)
    yield (flat(box(0, 0, WIDTH, HEIGHT), wall) + flat(box(0, 0, WIDTH, 60), mix(wall, CANDY.accent, .3))
           + flat(box(0, 60, WIDTH, 10), mix(wall, WHITE, .5)))
    for x in (180, 512, 844):
        yield (flat(polygon((x - 18, 60), (x + 18, 60), (x + 190, 610), (x - 190, 610)), "#fff6d8", .34)
               + flat("M%d 60L%d 92H%dL%d 60z" % (x - 14, x - 24, x + 24, x + 14), mix(BBQ.main, wall, .3)))
    yield flat(box(0, 604, WIDTH, 16), mix(wall, CANDY.accent, .4)) + "".join(boards(620, mix(CANDY.accent, mix(WOOD, WHITE, .5), .72)))
    brass, rope = mix(SHARED["gold"], wall, .2), mix(CANDY.main, wall, .15)
    posts = range(40, WIDTH + 60, 236)
    yield "".join(line(f"M{x} 654Q{x + 118} 726 {x + 236} 654", rope, 11) for x in posts[:-1]) + "".join(
        flat(box(x - 5, 646, 10, 84, 4), brass) + flat(oval(x, 642, 12), brass) + flat(oval(x, 732, 26, 7), brass) for x in posts)


def fair():
    """Where the week's best are chosen: a tent in the evening, bulbs, and bunting."""
    night = mix(FISH.main, CANDY.accent, .4)
    yield flat(box(0, 0, WIDTH, HEIGHT), mix(night, WHITE, .3))
    for i in range(16):
        a, b = (math.radians(k * 360 / 32 - 90) for k in (2 * i, 2 * i + 1))
        yield flat(polygon((512, -40), (512 + 1100 * math.cos(a), -40 - 1100 * math.sin(a) * -1),
                           (512 + 1100 * math.cos(b), -40 + 1100 * math.sin(b))), mix(night, WHITE, .42))
    scallops = "".join(f"M{x} 0H{x + 64}V62A32 26 0 0 1 {x} 62z" for x in range(0, WIDTH, 128))
    others = "".join(f"M{x} 0H{x + 64}V62A32 26 0 0 1 {x} 62z" for x in range(64, WIDTH, 128))
    yield flat(scallops, mix(RED.band, night, .2)) + flat(others, mix(RED.cream, night, .12))
    for x in range(32, WIDTH, 64):
        yield flat(oval(x, 96, 15), "#ffe9a0", .25) + flat(oval(x, 96, 6), "#fff0b8")
    yield (flat("M-10 640Q512 590 1034 640V780H-10z", mix(SHARED["pepper_green"], night, .35))
           + flat("M-10 690Q512 640 1034 690V780H-10z", mix(SHARED["pepper_green"], night, .5)))
    for x, height, colour in ((60, 250, CANDY.main), (964, 250, RED.warm)):
        yield (line(f"M{x} 660V{660 - height}", mix(RED.cream, night, .3), 9)
               + flat(polygon((x, 660 - height), (x + (70 if x < 500 else -70), 684 - height), (x, 712 - height)),
                      mix(colour, night, .2)))
    for x in (60, 964):
        yield "".join(flat(oval(x + dx, 650 + dy, 34), mix(tone, night, .25))
                      for dx, dy, tone in ((-34, 0, RED.second), (34, 4, RED.band), (0, -34, RED.warm)))


def arena():
    """Where friends settle who is better: ropes, light, and a hall full of family."""
    dark = mix(BBQ.dark, RED.main, .28)
    yield flat(box(0, 0, WIDTH, HEIGHT), mix(dark, WHITE, .12))
    for x, lean in ((160, 250), (864, -250)):
        yield flat(polygon((x - 24, -10), (x + 24, -10), (x + lean + 220, 640), (x + lean - 220, 640)), "#fff0c8", .14)
    for row, (y, tone) in enumerate(((210, .06), (270, .1), (336, .14))):
        heads = [(x + row % 2 * 46, y) for x in range(-10, WIDTH + 60, 92)]
        yield flat("".join(oval(*head, 34) for head in heads), mix(dark, WHITE, .12 - tone * .6))
        yield flat("".join(oval(x + dx, y - 6, 5, 6.5) for i, (x, y) in enumerate(heads) if (i * 5 + row) % 4 for dx in (-9, 9)),
                   mix(dark, RED.cream, .4))
    yield flat(box(0, 360, WIDTH, 420), mix(dark, RED.main, .3))
    yield (flat(polygon((60, 470), (964, 470), (1100, 790), (-76, 790)), mix(RED.cream, RED.main, .42))
           + flat(polygon((60, 470), (964, 470), (972, 488), (52, 488)), mix(RED.cream, RED.main, .2)))
    yield flat(star(512, 640, 120, 60), mix(RED.cream, RED.main, .54))
    for y, colour in ((330, RED.band), (384, RED.cream), (438, FISH.main)):
        yield line(f"M44 {y}Q512 {y + 14} 980 {y}", mix(colour, dark, .3), 9)
    for x, colour in ((44, FISH.main), (980, RED.band)):
        yield two_tone(box(x - 16, 300, 32, 190, 8), mix(colour, dark, .22), -5, 0)
    yield glow(160, 0, 30, "#fff0c8") + glow(864, 0, 30, "#fff0c8")


ROOMS = {"builder": workshop, "profile": parlour, "featured": gallery, "topweekly": fair, "challenge": arena}
