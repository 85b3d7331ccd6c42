"""Faces for things that aren't family: whatever moves by itself or is out to hurt has one."""

from palettes import INK, WHITE
from shapes import at, flat, line, n, oval, solid

MOUTH, TONGUE = "#7c1f3d", "#f2768a"

# Mood: eyes, mouth, how far the inner ends of the brows are pulled down.
MOODS = {
    "angry": ("open", "growl", 3.4),
    "glare": ("narrow", "growl", 3.4),
    "evil": ("open", "fangs", 3.4),
    "shock": ("wide", "oh", 0),
    "calm": ("open", "smile", 0),
    "blink": ("shut", "smile", 0),
    "glad": ("happy", "laugh", 0),
    "ouch": ("squeezed", "wobble", 0),
    "dizzy": ("dizzy", "wobble", 0),
}


def face(mood, x=0, y=0, size=1, look=(0, 0), apart=9):
    """A face about 34 pixels wide whose eyes look along `look` (-1 to 1 each way)."""
    return eyes(mood, x, y, size, look, apart) + at(x, y + 13 * size, MOUTHS[MOODS[mood][1]], scale=size)


def eyes(mood, x=0, y=0, size=1, look=(0, 0), apart=9):
    kind, _, brow = MOODS[mood]
    parts = [at(side * apart, 0, EYES[kind](side, look)) for side in (-1, 1)]
    if brow:
        parts += [line(f"M{n(side * (apart + 7))} {n(-8.5 - brow * .6)}L{n(side * (apart - 6))} {n(-8.5 + brow)}", INK, 4)
                  for side in (-1, 1)]
    return at(x, y, *parts, scale=size)


def shoes(colour, apart, y, step):
    """Of who walks by himself: `step` lifts the right one (1) or the left one (-1)."""
    return "".join(at(side * apart, y - max(0, side * step) * 4, solid("M-8 -5H4Q10 -4 10 3.5H-8z", colour, 2, outline=2.5))
                   for side in (-1, 1))


def _open(side, look, height=7.5, pupil=3.8):
    inside = flat(oval(look[0] * 3, look[1] * 3.2, pupil), INK) + flat(oval(look[0] * 3 - 1.2, look[1] * 3.2 - 1.5, 1.4), WHITE)
    return solid(oval(0, 0, 7, height), WHITE, 0, inside, 2.5)


EYES = {
    "open": _open,
    "wide": lambda side, look: _open(side, look, 9, 2.8),
    "narrow": lambda side, look: _open(side, look, 4.6, 3.4),
    "shut": lambda side, look: line("M-6 0Q0 5 6 0", INK, 3),
    "happy": lambda side, look: line("M-6 2Q0 -7 6 2", INK, 3),
    "squeezed": lambda side, look: line(f"M{side * 5} -5L{side * -4} 0L{side * 5} 5", INK, 3),
    "dizzy": lambda side, look: (solid(oval(0, 0, 7.5), WHITE, 0, "", 2.5)
                                 + line("M0 0C2 -2 3.5 1 1 2.6C-3 4 -4.4 -1 -2.6 -3.2C0 -6 5 -4.6 5 0", INK, 1.8)),
}

MOUTHS = {
    "smile": line("M-6 -2Q0 4 6 -2", INK, 3),
    "growl": line("M-7 2Q0 -4 7 2", INK, 3),
    "wobble": line("M-7 1Q-4.5 -3.5 -2 1T2.5 1T7 1", INK, 3),
    "oh": solid(oval(0, 1, 3.6, 4.4), MOUTH, 0, "", 2.4),
    "laugh": solid("M-9 -4Q0 -1 9 -4Q8 7 0 7Q-8 7 -9 -4z", MOUTH, 0, flat(oval(1, 7, 5, 3.5), TONGUE), 2.4),
    "fangs": solid("M-11 -3Q0 1 11 -3Q9 7 0 7Q-9 7 -11 -3z", MOUTH, 0,
                   flat("M-8 -3L-5.5 3L-3 -2zM8 -3L5.5 3L3 -2z", WHITE), 2.4),
}
