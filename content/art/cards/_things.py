"""Gifts, icons and marks that popups show alone."""

from cards._people import rays
from cards._scene import CANDY, RED
from palettes import INK, WHITE, light, mix, shadow
from shapes import at, box, flat, line, oval, solid, star
from ui._signs import WHITE_SIGNS, ability, heart, tick

LOOT = "bolt", "magnet", "trajectory", "superclean", "break", "stop"


def gift(size=104):
    """Still shut."""
    box_ = solid(box(-34, -8, 68, 46, 6), CANDY.main, 7, flat(box(-9, -10, 18, 50), RED.warm))
    lid = solid(box(-40, -26, 80, 22, 6), CANDY.main, 5, flat(box(-9, -28, 18, 26), RED.warm)
                + line("M-32 -20H-16", light(CANDY.main), 3.5))
    bow = solid("M0 -24C-32 -22 -32 -52 -14 -48C-4 -46 0 -34 0 -24C0 -34 4 -46 14 -48C32 -52 32 -22 0 -24z", RED.warm, 4)
    return at(size / 2, size / 2 + 5, box_, lid, bow, scale=size / 104)


def loot(kind, size=104):
    """What was in it."""
    return at(size / 2, size / 2, rays(0, 0, 50, RED.warm, 12, .8), solid(oval(0, 0, 37), mix(RED.cream, WHITE, .5), 4),
              ability(kind, 58), scale=size / 104)


def small(kind):
    """48 x 48, for a line of text."""
    return at(24, 24, heart(40) if kind == "heart" else ability(kind, 40))


def got(size=104):
    return at(size / 2, size / 2, tick(size * .8))


# --- settings ---------------------------------------------------------------------------------------

def round_setting(colour, sign):
    """96 x 96."""
    return (solid(oval(48, 50, 45), shadow(colour), 0, flat(oval(48, 45, 41.5), colour)
                  + line("M14 36A36 36 0 0 1 37 11", light(colour), 5)) + at(48, 45, sign))


def loudspeaker():
    return (line("M-22 -8H-12L4 -22V22L-12 8H-22z", WHITE, 5) + flat("M-22 -8H-12L4 -22V22L-12 8H-22z", WHITE)
            + line("M14 -10Q20 0 14 10M22 -18Q34 0 22 18", WHITE, 5.5))


def notes():
    return line("M-12 14V-18L16 -24V8", WHITE, 6) + flat(oval(-18, 15, 8.5, 7) + oval(10, 9, 8.5, 7), WHITE)


def friends():
    return at(-12, 0, WHITE_SIGNS["friend"], scale=1.35) + at(13, 2, WHITE_SIGNS["friend"], scale=1.35)


def off():
    """Over any of them."""
    return flat(oval(48, 45, 41.5), INK, .45) + line("M22 19L74 71", INK, 17) + line("M22 19L74 71", RED.band, 9)


# --- sale -------------------------------------------------------------------------------------------

def sale():
    """The number is written into its middle, 90 wide."""
    return at(70, 70, solid(star(0, 0, 67, 56, 16), RED.band, 6), flat(oval(0, -1, 46), mix(RED.band, WHITE, .12)), turn=-8)


def tag(colour):
    """On a string; 130 x 62, its text from x = 42 on."""
    return (line("M4 8Q10 28 28 31", INK, 3)
            + solid("M22 31L46 6H120Q127 6 127 13V49Q127 56 120 56H46z", colour, 5, line("M52 13H112", light(colour), 3))
            + solid(oval(40, 31, 5), WHITE, 0, outline=2.6))

