"""The five members of the family: one round body, one face, and one thing each that tells them
apart at 60 pixels. Everything they can do is a pose, the same for all.

A member is drawn about (0, 0), looking to the right; the game mirrors it to fly left.
"""

import math
from dataclasses import dataclass

from palettes import FAMILY, INK, WHITE, light, mix, shadow
from shapes import OUTLINE, at, box, flat, line, n, oval, pepper, solid, star

RADIUS = 30 - OUTLINE / 2  # with its outline the body is the 60 pixels that its physics knows
MOUTH, TONGUE = "#7c1f3d", "#f2768a"
HAIR = "#8a4030"
HEADPHONES = "#25b5ac"
SECOND_BRO = "#b4d845"


@dataclass(frozen=True)
class Pose:
    wide: float = 1  # body stretched sideways and upwards
    tall: float = 1
    lean: float = 0  # degrees, clockwise
    lift: float = 0  # off the ground
    head: tuple = (2.5, 0)  # where the face has turned to
    eyes: str = "open"  # open, wide, happy, shut, squeezed, stars, wink
    look: tuple = (.5, 0)  # pupils, -1 to 1 each way
    lid: float = 0
    brows: tuple = (0, 0)  # raised by, worried (+) or keen (-)
    mouth: str = "smile"  # smile, grin, laugh, oh, scream, flat, sad, wobble, teeth, whistle
    arms: tuple = ()  # two angles in degrees, left and right: 0 sideways, 90 up
    reach: float = 9
    extra: str = ""  # sweat, tears, tears_low, sparks, peppers_left, peppers_right, note, dizzy


def draw(member, pose):
    """One member in one pose, about (0, 0)."""
    rx, ry = RADIUS * pose.wide, RADIUS * pose.tall
    # A squashed body stays on its band: its lowest point doesn't move.
    ground = RADIUS - ry if pose.tall < 1 else 0
    colour = FAMILY[member]
    face = (_two_faces if member == "bros" else _face)(member, pose)
    return at(0, ground - pose.lift,
              _arms(pose, rx, colour),
              _behind(member, rx, ry),
              _body(member, rx, ry),
              at(0, 0, _beard(), scale=pose.wide, scale_y=pose.tall) if member == "gpop" else "",
              at(pose.head[0], pose.head[1], face, scale=1 + (pose.wide - 1) * .6, scale_y=1 + (pose.tall - 1) * .6),
              _over(member, rx, ry),
              _extra(pose),
              turn=pose.lean)


# --- body and what is worn -----------------------------------------------------------------------

def _body(member, rx, ry):
    colour = FAMILY[member]
    inside = ""
    if member == "bros":  # the second brother has the right half
        half = f"M1 {n(-ry)}C6 {n(-ry / 3)} -4 {n(ry / 3)} 1 {n(ry)}H{n(rx + 2)}V{n(-ry)}z"
        inside = flat(half, SECOND_BRO) + flat(
            f"M{n(rx * .95)} {n(-ry * .4)}Q{n(rx * .9)} {n(ry * .75)} 0 {n(ry * .88)}V{n(ry + 2)}H{n(rx + 2)}z",
            shadow(SECOND_BRO)) + line(f"M1 {n(-ry)}C6 {n(-ry / 3)} -4 {n(ry / 3)} 1 {n(ry)}", INK, 2)
    if member == "mom":  # hair, parted in the middle
        inside = solid(f"M{n(-rx - 3)} {n(-ry * .12)}Q{n(-rx * .78)} {n(-ry * .6)} 0 {n(-ry * .8)}"
                       f"Q{n(rx * .78)} {n(-ry * .6)} {n(rx + 3)} {n(-ry * .12)}V{n(-ry - 3)}H{n(-rx - 3)}z", HAIR, 0, outline=2)
    shine = line(f"M{n(-rx * .76)} {n(-ry * .3)}Q{n(-rx * .66)} {n(-ry * .62)} {n(-rx * .36)} {n(-ry * .77)}",
                 light(HAIR if member == "mom" else colour), 3.5)
    return solid(oval(0, 0, rx, ry), colour, 6, inside + shine)


def _behind(member, rx, ry):
    if member == "mom":
        return at(1, -ry - 5, solid(oval(0, 0, 12, 10), HAIR, 4, line("M-6 -2Q-1 -7.5 5 -4.5", light(HAIR), 2.5)))
    return ""


def _over(member, rx, ry):
    if member != "sis":
        return ""
    hoop = f"M{n(-rx)} 0C{n(-rx * 1.02)} {n(-ry * 1.42)} {n(rx * 1.02)} {n(-ry * 1.42)} {n(rx)} 0"
    cups = "".join(solid(box(side * (rx + .5) - 5.5, -9, 11, 19, 5), HEADPHONES, 3,
                         line(f"M{n(side * (rx + .5) - 2)} -4v4", light(HEADPHONES), 2.5)) for side in (-1, 1))
    return line(hoop, INK, 5 + 2 * OUTLINE - 1) + line(hoop, HEADPHONES, 5) + cups


def _arms(pose, rx, colour):
    """Short arms with white gloves, drawn behind the body. They grow from its edge, a little lower
    than they point, so that raised arms don't look like ears."""
    parts = []
    for side, angle in zip((-1, 1), pose.arms):
        root, way = math.radians(angle * .5 - 8), math.radians(angle)
        x, y = (rx - 4) * math.cos(root), -(rx - 4) * math.sin(root)
        hx, hy = x + (pose.reach + 4) * math.cos(way), y - (pose.reach + 4) * math.sin(way)
        arm = f"M{n(x)} {n(y)}L{n(hx)} {n(hy)}"
        fingers = "M0 0L8 -4.5M0 0L9.5 0M0 0L8 4.5M0 0L1 -7"
        glove = at(hx, hy, line(fingers, INK, 4.6 + 2 * OUTLINE - 1), flat(oval(1, 0, 5.5), WHITE), line(fingers, WHITE, 4.6), turn=-angle)
        parts.append(f'<g transform="scale({side} 1)">{line(arm, INK, 5 + 2 * OUTLINE)}{line(arm, colour, 5)}{glove}</g>')
    return "".join(parts)


# --- faces ---------------------------------------------------------------------------------------

def _face(member, pose):
    raised, worried = pose.brows
    brow_colour = {"gpop": WHITE, "mom": HAIR}.get(member, INK)
    parts = [_eyes(pose, 8.6, 9, -4.5)]
    if member == "gpop":
        parts = [_mouth(pose.mouth, 0, 14.5, .8), _glasses(pose)]
    elif member == "dad":
        parts += [_mouth("oh" if pose.mouth == "whistle" else pose.mouth, 0, 16, .85), _moustache(pose)]
    else:
        parts.append(_mouth(pose.mouth, 0, 13, 1))
    if member == "mom" and pose.eyes in ("open", "wide", "stars") and pose.lid < .5:
        parts.insert(0, "".join(line(f"M{side * 14} -9l{side * 4.5} -2.5M{side * 14} -5.5l{side * 5.5} -.3", INK, 2.4)
                                for side in (-1, 1)))
    if member in ("mom", "sis"):
        parts.insert(0, "".join(flat(oval(side * 15.5, 7.5, 4.2, 3), mix(FAMILY[member], "#ff3b5c", .45)) for side in (-1, 1)))
    for side in (-1, 1):
        inner, outer = -17 - raised - worried * 2.4, -17 - raised + worried * 1.6
        path = f"M{side * 4.5} {n(inner)}Q{side * 9} {n((inner + outer) / 2 - 2)} {side * 14} {n(outer)}"
        if member == "gpop":
            parts.append(line(path, INK, 7) + line(path, brow_colour, 3.5))
        elif member != "mom":
            parts.append(line(path, INK, 4 if member == "dad" else 3))
        elif worried:  # hers are under her hair until she needs them
            parts.append(line(f"M{side * 4} {n(-15.5 - worried)}L{side * 10} {n(-15 + worried)}", INK, 2.5))
    return "".join(parts)


def _two_faces(member, pose):
    """Two small faces; the second brother does the same, a little differently."""
    raised, worried = pose.brows
    parts = []
    for x, mood in ((-13, 0), (14, 1)):
        brow = -13.5 - raised * .7 - mood
        parts.append(at(x - pose.head[0] * .6, mood * 1.5,
                        _eyes(pose, 5.4, 6.6, -4, cross=mood == 1 and abs(pose.look[0]) <= .5), _mouth(pose.mouth, 0, 10, .68),
                        "".join(line(f"M{side * 2.5} {n(brow - worried * 1.8)}L{side * 8} {n(brow + worried)}", INK, 2.5)
                                for side in (-1, 1) if worried)))
    return "".join(parts)


def _eyes(pose, apart, size, y, cross=False):
    return "".join(_eye(pose, side, side * apart, y, size, cross) for side in (-1, 1))


def _eye(pose, side, x, y, size, cross=False, rim=True):
    """One eye; `cross` makes it look the other way, without `rim` only what is inside is drawn."""
    kind, w, pen = pose.eyes, size * .86, 3 if size > 7 else 2.5
    if kind == "wink":
        kind = "happy" if side > 0 else "open"
    if kind == "happy":
        return line(f"M{n(x - w * .68)} {n(y + size * .3)}Q{n(x)} {n(y - size * .95)} {n(x + w * .68)} {n(y + size * .3)}", INK, pen)
    if kind == "shut":
        return line(f"M{n(x - w * .68)} {n(y)}Q{n(x)} {n(y + size * .65)} {n(x + w * .68)} {n(y)}", INK, pen)
    if kind == "squeezed":
        near, far = x - side * w * .5, x + side * w * .6
        return line(f"M{n(far)} {n(y - size * .5)}L{n(near)} {n(y)}L{n(far)} {n(y + size * .5)}", INK, pen)
    grown = 1.14 if kind in ("wide", "stars") and rim else 1
    rx, ry = w * grown, size * grown * (1 - pose.lid * .55)
    p = size * (.36 if kind == "wide" else .52)
    px = x + pose.look[0] * (-1 if cross else 1) * (rx - p) * .85
    py = y + pose.look[1] * (size * grown - p) * .8
    inside = flat(oval(px, py, p), INK) + flat(oval(px - p * .3, py - p * .4, p * .38), WHITE)
    if kind == "stars":
        inside = flat(star(x, y + size * .05, size * .85, size * .4), "#ff8c1a")
    return solid(oval(x, y, rx, ry), WHITE, 0, inside, 2.2) if rim else inside


def _mouth(kind, x, y, size):
    def hole(path, tongue):
        return solid(path, MOUTH, 0, tongue, 2.4 / size)
    paths = {
        "smile": line("M-8 -2Q0 6 8 -2", INK, 2.8 / size),
        "flat": line("M-5 1L6 -1", INK, 2.8 / size),
        "sad": line("M-7 4Q0 -5 7 4", INK, 2.8 / size),
        "wobble": line("M-8 1Q-5 -4 -2.5 1T2.5 1T8 1", INK, 2.8 / size),
        "oh": hole(oval(0, 1, 4, 4.8), ""),
        "whistle": hole(oval(3, 0, 2.6, 2.8), ""),
        "scream": hole("M0 -6C8 -6 9 9 0 9C-9 9 -8 -6 0 -6z", flat(oval(0, 9, 6, 4.5), TONGUE)),
        "grin": solid("M-10 -4Q0 -1 10 -4Q8 6 0 6Q-8 6 -10 -4z", WHITE, 0, line("M-10 1Q0 3 10 1", mix(INK, WHITE, .5), 1.2), 2.4 / size),
        "laugh": hole("M-11 -5Q0 -2 11 -5Q10 9 0 9Q-10 9 -11 -5z",
                      flat("M-11 -6H11V-1Q0 2 -11 -1z", WHITE) + flat(oval(1, 9, 6.5, 4.5), TONGUE)),
        "teeth": solid(box(-8.5, -4, 17, 8.5, 4), WHITE, 0, line("M-3 -5V6M3 -5V6M-9 .3H9", mix(INK, WHITE, .45), 1.3), 2.4 / size),
    }
    return at(x, y, paths[kind], scale=size)


def _moustache(pose):
    """It rises over an open mouth and hangs when he is sad."""
    up = 1.5 if pose.mouth in ("laugh", "scream", "grin", "oh", "teeth") else 0
    if pose.mouth in ("sad", "wobble", "flat"):
        path = "M0 0C4 -3.5 11 -3 14 2C16 5 18 8 18 11C13 12 9 10 7 8C4 7.5 1.5 6 0 3.5C-1.5 6 -4 7.5 -7 8C-9 10 -13 12 -18 11C-18 8 -16 5 -14 2C-11 -3 -4 -3.5 0 0z"
    else:
        path = ("M0 0C4 -3.5 10 -4 13 -.5C15 2 18 1.5 20 -1C20 5 15 8.5 9.5 8C5 7.7 1.5 6 0 3.5"
                "C-1.5 6 -5 7.7 -9.5 8C-15 8.5 -20 5 -20 -1C-18 1.5 -15 2 -13 -.5C-10 -4 -4 -3.5 0 0z")
    nose = solid(oval(0, 4.5 - up, 4.6, 3.8), mix(FAMILY["dad"], "#c02a2a", .35), 1.5, outline=2.2)
    return at(0, 7.5 - up, flat(path, "#4a2420"), line(path, INK, 1.5), line("M5 1Q9 .5 11.5 2.5M-5 1Q-9 .5 -11.5 2.5", "#86503f", 1.8)) + nose


def _beard():
    """The beard, and the arms of his glasses."""
    return line("M-26.5 -7H26.5", INK, 2.2) + solid("M-28.5 0C-22 4 -14 5 -8 5Q0 2 8 5C14 5 22 4 28.5 0C31 8 28 14 24 16C24 22 18 26 13 25C11 30 4 32 0 29"
                 "C-4 32 -11 30 -13 25C-18 26 -24 22 -24 16C-28 14 -31 8 -28.5 0z", WHITE, 4, outline=2.6)


def _glasses(pose):
    """His eyes fill the lenses, so that the rims are all there is to see."""
    parts = []
    for side in (-1, 1):
        lens = oval(side * 9.8, -4.5, 9.4)
        parts.append(flat(lens, WHITE) + _eye(pose, side, side * 9.8, -4.5, 9.4, rim=False)
                     + line(lens, INK, 6) + line(lens, "#ffc93c", 2.4))
    return "".join(parts)


# --- what flies about them -----------------------------------------------------------------------

def _extra(pose):
    drop = "M0 -6C4 0 4.5 5 0 5C-4.5 5 -4 0 0 -6z"
    if pose.extra == "sweat":
        return at(-29, -27, solid(drop, "#8fdcf5", 1, outline=2), turn=-40)
    if pose.extra in ("tears", "tears_low"):
        y = 5 if pose.extra == "tears" else 13
        return "".join(at(side * 18.5, y, solid(drop, "#8fdcf5", 1, outline=2)) for side in (-1, 1))
    if pose.extra == "note":
        return at(36, -34, flat(oval(0, 5, 4, 3), INK), line("M3.5 5V-6Q8 -5 8 -1", INK, 2.5))
    if pose.extra == "dizzy":
        return _spread(((-35, -20), (-21, -37), (23, -36), (36, -18)), lambda: solid(star(0, 0, 6, 2.8), "#ffc93c", 0, outline=2))
    if pose.extra == "sparks":
        return _spread(((-40, -32), (0, -46), (40, -32)), lambda: solid(star(0, 0, 7, 2.6, 4), "#ffe27a", 0, outline=2))
    if pose.extra in ("peppers_left", "peppers_right"):  # juggled from hand to hand
        side = -1 if pose.extra == "peppers_left" else 1
        return "".join(pepper(side * x, y, 19, turn=side * turn) for x, y, turn in ((-40, -38, -15), (22, -39, 20), (47, -28, 50)))
    return ""


def _spread(places, shape):
    return "".join(at(x, y, shape()) for x, y in places)
