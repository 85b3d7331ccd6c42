"""Devices. As with carriers, turquoise is for the player to turn.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

import math

from characters._family import Pose, draw
from levels._carriers import turning
from levels._faces import face
from levels._killers import FLAME, marks, skin, thorns
from palettes import FAMILY, INK, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, n, oval, solid, star


# --- cannons ------------------------------------------------------------------------------------

def cannon_raw(c):
    """It fires by itself: its fuse burns."""
    cord = "M-36 -6Q-45 -8 -45 -17"
    fuse = line(cord, INK, 7) + line(cord, c.cream, 2.5) + at(-45, -22, solid(star(0, 0, 9, 4, 7), FLAME, 0, outline=2.6))
    return _cannon(c.warm, c.band, fuse, "")


def cannon_rotator(c):
    return _cannon(c.second, c.warm, "", turning(28, c.cream, 3.4))


def _cannon(colour, trim, behind, mark):
    """It points to the right, and whoever is inside looks out of its window."""
    def barrel(inside, muzzle=0):
        pipe = solid(f"M10 -23H{40 + muzzle}V23H10z", colour, 6, line("M12 -16H34", light(colour), 3))
        rim = solid(box(35 + muzzle, -28, 15, 56, 6), trim, 4)
        window = solid(oval(-4, 0, 21), "#4a2c40", 0, inside)
        return behind + pipe + rim + solid(oval(-4, 0, 35), colour, 7, mark and at(-4, 0, mark)) + window
    frames = {"empty": barrel(""), "gulp": barrel("", -4)}
    for member in FAMILY:
        frames[member] = barrel(at(-4, 2, draw(member, Pose(eyes="wide", mouth="oh", head=(2, 0))), scale=.66))
        frames[f"{member}_glad"] = barrel(at(-4, 2, draw(member, Pose(eyes="happy", mouth="laugh", head=(2, 0))), scale=.66))
    return frames


# --- teleports ----------------------------------------------------------------------------------

def teleport_entrance(c):
    return _whirl(c.second, "#1d3f5c", 1)


def teleport_exit(c):
    return _whirl(c.second, c.cream, -1)


def teleport_inversed_entrance(c):
    return _whirl(TABLES["candy"].accent, "#40245c", 1)


def teleport_inversed_exit(c):
    return _whirl(TABLES["candy"].accent, c.cream, -1)


def _whirl(colour, middle, way):
    """A whirl with a dark middle swallows, one with a bright middle spits out."""
    arms = []
    for start in range(0, 360, 72):
        points = []
        for i in range(13):
            angle, radius = math.radians(start + way * i * 13), 35 - i * 2.4
            points.append((radius * math.cos(angle), radius * math.sin(angle)))
        arms.append(line("M" + "L".join(f"{n(x)} {n(y)}" for x, y in points), mix(colour, WHITE, .62), 5))
    edge = "M" + "L".join(f"{n((36 + 3 * math.cos(a * 10)) * math.cos(a))} {n((36 + 3 * math.cos(a * 10)) * math.sin(a))}"
                          for a in (math.radians(i * 3) for i in range(120))) + "z"
    return {"idle": solid(edge, colour, 0, "".join(arms) + flat(oval(0, 0, 13.5), mix(colour, middle, .5)) + flat(oval(0, 0, 10), middle))}


# --- fans ---------------------------------------------------------------------------------------

def sun_blow(c):
    """It lies on its back and blows upwards; turned to the right it stands upright."""
    return _sun(c, c.warm)


def sun_blow_reverse(c):
    """The same, sweeping to and fro."""
    return _sun(c, mix(c.warm, c.main, .55))


def _sun(c, colour):
    def sun(puff, shut, turn):
        rays = "".join(at(0, 0, solid("M-8 -24L0 -40L8 -24z", c.main if i % 2 else c.band, 0, outline=2.8), turn=i * 30 + turn)
                       for i in range(12) if i not in (3, 4))
        eye = line("M-5 1Q0 -6 5 1", INK, 3) if shut else solid(oval(0, 0, 5.4, 6.8), WHITE, 0, flat(oval(2, 0, 3), INK), 2.4)
        cheeks = flat(oval(0, 11, 8 + puff, 7 + puff), mix(colour, c.band, .42))
        lips = solid(oval(27 + puff, 9, 9, 10), mix(colour, c.band, .6), 3, outline=2.8) + flat(oval(31 + puff, 9, 3.4, 5), INK)
        return at(0, 0, rays, solid(oval(0, 0, 28 + puff / 3), colour, 5, cheeks), at(-2, -9, eye), at(13, -9, eye), lips, turn=-90)
    return {"blow_0": sun(0, False, 0), "blow_1": sun(1.5, False, 4), "blow_2": sun(3, True, 8), "blow_3": sun(1.5, True, 4)}


def puffer(c):
    """The harbour's: a blowfish that makes the current."""
    spikes = "".join(at(0, 0, solid("M-5 -26L0 -36L5 -26z", shadow(c.warm), 0, outline=2.6), turn=turn) for turn in (-60, -20, 20, 160, 200, 240))
    belly, eye = mix(c.warm, WHITE, .65), solid(oval(0, 0, 6, 7), WHITE, 0, flat(oval(2, 0, 3), INK), 2.4)

    def fish(puff, wag):
        tail = at(-29, 0, solid("M2 0L-13 -13Q-8 0 -13 13z", c.second, 3, outline=2.8), turn=wag)
        body = solid(oval(0, 0, 28 + puff), c.warm, 5, flat(oval(4, 20, 26, 15), belly))
        lips = solid(oval(28 + puff, 3, 7, 9), c.second, 2, outline=2.8) + flat(oval(31 + puff, 3, 3, 5), INK)
        fin = at(-4, 6, solid("M0 -6Q-16 -8 -18 3Q-10 8 0 6z", c.second, 2, outline=2.6), turn=wag)
        return at(0, 0, tail, spikes, body, at(13, -10, eye), fin, lips, turn=-90)
    return {f"blow_{i}": fish(puff, wag) for i, (puff, wag) in enumerate(((0, -12), (1.5, 0), (3, 12), (1.5, 0)))}


def lighthouse(c):
    """Its lamp turns, and its beam blows."""
    def lamp(glow):
        house = solid("M-25 34L-20 -12H20L25 34z", c.band, 5, flat("M-30 4H30V18H-30z", WHITE))
        glass = solid(box(-17, -31, 34, 22, 6), mix(c.warm, WHITE, glow), 0, line("M0 -31V-9", INK, 2.4))
        return solid(oval(0, 6, 33), c.main, 5) + house + glass + solid(box(-24, -14, 48, 8, 3), c.dark, 2)
    return {f"blow_{i}": lamp(glow) for i, glow in enumerate((.1, .35, .6, .35))}


def nothing(c):
    return {"nothing": flat(box(-4, -4, 8, 8, 0), WHITE, 0)}


def beam(c):
    """The light that blows out of it."""
    cone, shine = "M-13 75L-44 -75H44L13 75z", mix(c.warm, WHITE, .35)
    return {name: flat(cone, shine, .42) + flat("M-5 75L-18 -75H18L5 75z", WHITE, .4) + streaks for name, streaks in _streaks(WHITE).items()}


def current(c):
    """Of the harbour: water that rises."""
    return _streaks(mix(c.main, WHITE, .3))


def wind(c):
    """What blows out of it: streaks that fade on their way up."""
    return _streaks(mix(c.second, WHITE, .45))


def _streaks(breeze):
    frames = {}
    for i in range(4):
        streaks = []
        for x, phase, bend in ((-31, 0, 6), (-10, 2, -6), (11, 1, 6), (32, 3, -6)):
            for k in range(3):
                up = ((k * 4 + phase + i) % 12) / 12  # 0 at the nozzle
                y = 66 - up * 128
                streaks.append(f'<g opacity="{n(.95 * math.sin(math.pi * min(1, up * .92 + .08)))}">'
                               + line(f"M{x} {n(y)}q{bend} -9 0 -18t0 -14", breeze, 5.5) + "</g>")
        frames[f"blow_{i}"] = "".join(streaks)
    return frames


# --- stretchers ---------------------------------------------------------------------------------

def stretcher(c):
    """A chain of four links, as many as it has lengths: each tap drives one into its pot, and the head stays out."""
    joints = range(-42, 84, 42)

    def chain(mood):
        places = [(side * 17, y, 90 - side * 90) for y in (-21, 21, 63) for side in (-1, 1)] + [(-10, -74, 240), (10, -74, 300)]
        stripes = marks(c, [(x, y + 3) for y in (-21, 21, 63) for x in (-7, 7)])
        stripes += line("".join(f"M-12 {y}Q0 {y + 6} 12 {y}" for y in joints), INK, 3)
        return thorns(places) + solid(_both_sides(joints), skin(c), 6, stripes) + face(mood, 0, -60, .82)
    return {mood: chain(mood) for mood in ("angry", "blink", "shock")}


def _both_sides(joints, half=18, waist=11):
    """The outline of links, from the head down."""
    right = "".join(f"V{y - 9}Q{half} {y} {waist} {y}Q{half} {y} {half} {y + 9}" for y in joints)
    left = "".join(f"V{y + 9}Q{-half} {y} {-waist} {y}Q{-half} {y} {-half} {y - 9}" for y in reversed(joints))
    return f"M{-half} -64C{-half} -84 {half} -84 {half} -64{right}V84H{-half}{left}z"


def stretcher_flame(c):
    return {f"burn_{i}": _fire(c, lean) for i, lean in enumerate((-6, 2, 7, -1))}


def _fire(c, lean):
    def tongue(w, h):
        def to(across, up, sway=1):
            return f"{n(w * across + lean * sway)} {n(70 - h * up)} "
        return (f"M{to(-1, 0, 0)}C{to(-1.5, .3, 0)}{to(-.2, .45)}{to(-.5, .72)}Q{to(-.1, .78)}{to(0, 1, 1.3)}"
                f"Q{to(.5, .8)}{to(.55, .55)}C{to(.5, .4, 0)}{to(1.5, .3, 0)}{to(1, 0, 0)}Q0 84 {to(-1, 0, 0)}z")
    # Its foot stands in the pot.
    return at(0, 9, solid(tongue(20, 150), c.main, 0, flat(tongue(14, 112), c.warm) + flat(tongue(8, 66), FLAME)))


def stretch_house(c):
    """The pot they come out of, as deadly as they are."""
    def pot(mood):
        places = [(side * 27, y, 90 - side * 90) for y in (-22, 0, 17) for side in (-1, 1)]
        return (thorns(places)
                + solid("M-29 -16H29L26 26Q0 35 -26 26z", c.main, 7, line("M-26 20L-17 12L-8 20L0 12L8 20L17 12L26 20", c.warm, 4))
                + solid(box(-30, -33, 60, 20, 7), c.main, 4, line("M-23 -28H13", light(c.main), 2.5)) + face(mood, 0, 1, .72))
    return {mood: pot(mood) for mood in ("angry", "blink", "shock", "glad")}


def stretch_gap(c):
    """The collar between the two."""
    return {"idle": solid(box(-18, -7, 36, 14, 6), c.warm, 3)}


# --- smokers ------------------------------------------------------------------------------------

def smoker(c):
    """Sauce in the air."""
    return _cloud(c.band)


def smoke(c):
    """Of the grill."""
    return _cloud(mix(c.main, WHITE, .25))


def _cloud(sauce):
    """It is wiped away in three swipes; every swipe leaves fewer blots."""

    def splat(blots, mood, size=1):
        layers = [flat("".join(oval(x - shift * .8, y - shift, r + grown) for x, y, r in blots), colour)
                  for grown, shift, colour in ((1.5, 0, INK), (-1.5, 0, shadow(sauce)), (-4.5, 3, sauce))]
        shine = "".join(at(x, y, line("M-.55 -.25Q-.45 -.6 -.1 -.62", light(sauce), 3.4 / r), scale=r) for x, y, r in blots if r > 16)
        return at(0, 0, *layers, shine, face(mood, 0, -2) if mood else "", scale=size)
    whole = [(0, 0, 32), (-30, 6, 20), (30, 8, 21), (-18, -22, 18), (20, -22, 19), (2, 26, 19),
             (-42, -18, 7), (46, -16, 8), (-36, 34, 6), (34, 36, 7)]
    return {"whole": splat(whole, "angry"),
            "wiped_1": splat([(0, 2, 27), (-26, 8, 15), (26, 10, 16), (14, -18, 14),
                              (-40, -14, 5), (44, -12, 6), (34, 34, 6)], "shock", .96),
            "wiped_2": splat([(0, 3, 25), (-26, 12, 11), (27, -6, 12), (-40, -14, 5), (42, 24, 5)], "ouch", .96),
            "gone": splat([(-30, 14, 4), (22, -18, 3.5), (34, 22, 4)], ""), "grown": splat(whole, "evil", 1.06)}


def squirter(c):
    """The bottle that squirts it."""
    return _bottle(c, c.band)


def stove(c):
    """Its smoke comes out of this one."""
    return _bottle(c, c.dark)


def _bottle(c, colour):
    def bottle(wide, tall, mood):
        body = solid("M-19 38V-6C-19 -20 -9 -18 -7 -26H7C9 -18 19 -20 19 -6V38Q0 43 -19 38z", colour, 6, flat(box(-24, 6, 48, 22), c.cream))
        tip = solid("M-9 -25H9L4 -40H-4z", c.warm, 3)
        return at(0, 38, at(0, -38, tip, body, face(mood, 0, 10, .72)), scale=wide, scale_y=tall)
    return {"angry": bottle(1, 1, "angry"), "glare": bottle(1, 1, "glare"),
            "squeeze": bottle(1.16, .84, "ouch"), "squirt": bottle(.9, 1.08, "evil")}
