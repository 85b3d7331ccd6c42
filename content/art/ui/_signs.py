"""Signs on buttons and counters: drawn about (0, 0), 34 to 40 pixels high. The white ones belong on a
coloured button, the others stand by themselves."""

from levels import _icons
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, oval, pepper, polygon, solid, star

RED = TABLES["tex_mex"]


# --- white, for buttons ----------------------------------------------------------------------------

def stroke(path, width=6.5):
    return line(path, WHITE, width)


def fill(path, width=5):
    return flat(path, WHITE) + line(path, WHITE, width)


WHITE_SIGNS = {
    "close": stroke("M-9 -9L9 9M9 -9L-9 9", 7),
    "check": stroke("M-11 1L-3 9L11 -8", 7),
    "next": fill("M-6 -10L9 0L-6 10z"),
    "previous": fill("M6 -10L-9 0L6 10z"),
    "up": fill("M-10 6L0 -8L10 6z"),
    "down": fill("M-10 -6L0 8L10 -6z"),
    "back": stroke("M-3 -10L-13 0L-3 10M-11 0H13", 7),
    "plus": stroke("M0 -10V10M-10 0H10", 7),
    "play": fill("M-7 -11L11 0L-7 11z"),
    "replay": stroke("M9 -7A12 12 0 1 0 12 3", 5.5) + fill("M12 -14V-4H2z", 2),
    "settings": flat(star(0, 0, 15, 11, 8), WHITE) + line(star(0, 0, 13, 10, 8), WHITE, 3)
    + f'<circle r="5" fill="{INK}" opacity=".55"/>',
    "trash": stroke("M-11 -8H11M-4 -12H4", 4.5) + fill("M-8 -2H8L6.5 11H-6.5z", 3),
    "save": fill("M-10 -10H6L10 -6V10H-10z", 4) + flat(box(-6, -10, 10, 7, 1) + box(-6, 2, 12, 8, 1), INK, .45),
    "list": stroke("M-4 -9H12M-4 0H12M-4 9H12M-12 -9V-8.9M-12 0V.1M-12 9V9.1", 5),
    "copy": line(box(-11, -11, 15, 15, 3), WHITE, 4) + fill(box(-3, -3, 13, 13, 2), 3),
    "friend": fill(oval(0, -6, 5), 3) + fill("M-11 12C-11 2 11 2 11 12z", 3),
}


# --- things of their own ---------------------------------------------------------------------------

MOUSTACHE = "M0 -1C2 -5 8 -5 10 -2C11.5 0 13.5 -1 14.5 -3C15 2 11 5 7 4.5C4 4.2 1.5 3 0 1C-1.5 3 -4 4.2 -7 4.5C-11 5 -15 2 -14.5 -3C-13.5 -1 -11.5 0 -10 -2C-8 -5 -2 -5 0 -1z"


def coin(size=40):
    """A dinero: it wears dad's moustache."""
    gold = SHARED["gold"]
    inside = (line(oval(-.6, -.8, 13), shadow(gold), 2) + flat(MOUSTACHE, mix(gold, "#7a3b1c", .75))
              + line("M-15 -6Q-12 -13 -5 -15.5", light(gold), 3))
    edge = 2.8 * 40 / size if size < 40 else 3
    return at(0, 0, solid(oval(0, 0, 18.5), gold, 3.5, inside, edge), scale=size / 40)


def heart(size=40, colour=RED.band):
    path = "M0 17C-29 -2 -18 -21 -8 -18C-3 -16.5 0 -12 0 -9C0 -12 3 -16.5 8 -18C18 -21 29 -2 0 17z"
    return at(0, 0, solid(path, colour, 4, line("M-13 -6Q-13 -12 -7.5 -12", light(colour), 3.5)), scale=size / 40)


def energy(size=40):
    gold = SHARED["gold"]
    bolt = polygon((5, -19.5), (-13, 3), (-1.5, 3), (-6, 19.5), (13, -5), (1.5, -5))
    return at(0, 0, solid(bolt, gold, 3, line("M1 -12L-7 -1", light(gold), 3)), scale=size / 40)


def chilli(size=40):
    return pepper(0, 2 * size / 40, size)


def missing_pepper(size=40):
    """Where one is still to be caught: its shape, pressed into the paper."""
    body = "M-9 -10C-15 -2 -12 8 -4 14C0 17 5 19 10 17C6 13 12 4 12 -5C12 -14 -4 -16 -9 -10z"
    colour = mix(RED.cream, INK, .26)
    return at(0, 2 * size / 40, flat(body, colour), line(body, colour, 3), line("M2 -12C2 -16 4 -18 7 -19", colour, 5),
              line("M-8 -10C-3 -6 5 -7 11 -9", mix(RED.cream, INK, .1), 2.4), scale=size / 44)


def padlock(size=40, colour=SHARED["gold"]):
    hoop = "M-9 -4V-9A9 9 0 0 1 9 -9V-4"
    return at(0, size / 20, line(hoop, INK, 11), line(hoop, SHARED["metal"], 5),
              solid(box(-15.5, -5, 31, 24, 6), colour, 4, line("M-10 0H5", light(colour), 3)),
              flat(oval(0, 5, 3.6), INK), line("M0 6V12", INK, 3.4), scale=size / 44)


def tick(size=40, colour=SHARED["pepper_green"]):
    """Done."""
    return at(0, 0, solid(oval(0, 0, 18), colour, 4, line("M-14 -5Q-12 -12 -5 -14", light(colour), 3)),
              line("M-8.5 .5L-2.5 7L9 -6.5", WHITE, 6), scale=size / 40)


def crown(size=40):
    gold = SHARED["gold"]
    path = "M-17 13L-19 -8L-9 0L0 -14L9 0L19 -8L17 13Q0 17 -17 13z"
    gems = flat(oval(0, 7, 3), RED.band) + flat(oval(-9, 7, 2.2) + oval(9, 7, 2.2), RED.second)
    balls = "".join(solid(oval(x, y, 3), gold, 0, outline=2.4) for x, y in ((-19, -9), (0, -15), (19, -9)))
    return at(0, 0, solid(path, gold, 4, gems + line("M-13 2L-14 -2", light(gold), 2.5)), balls, scale=size / 46)


def cup(size=40):
    """What the best of the week win."""
    gold = SHARED["gold"]
    ears = "M-10 -12C-24 -14 -20 4 -8 2M10 -12C24 -14 20 4 8 2"
    return at(0, 0, line(ears, INK, 9), line(ears, gold, 3.6),
              solid("M-4 4H4V12H-4z", gold, 2), solid(box(-10, 11, 20, 7, 2), SHARED["wood"], 2),
              solid("M-12 -18H12C12 -2 8 6 0 7C-8 6 -12 -2 -12 -18z", gold, 4,
                    flat(star(0, -8, 6, 2.8), WHITE) + line("M-8 -12V-8", light(gold), 2.5)), scale=size / 46)


def spanner(size=40):
    """A hammer across a pencil: building."""
    pencil = at(0, 0, solid("M-4.5 -18H4.5V10L0 19L-4.5 10z", RED.warm, 2, flat(box(-5, -19, 10, 6), RED.band)
                            + flat("M-5 10H5L0 20z", WHITE)), turn=45)
    hammer = at(0, 0, solid(box(-3, -6, 6, 26, 3), SHARED["wood"], 2), solid(box(-12, -17, 24, 12, 3.5), SHARED["metal"], 3,
                line("M-7 -13H4", WHITE, 2)), turn=-40)
    return at(0, 0, pencil, hammer, scale=size / 40)


def folder(size=40):
    """My levels: a recipe box."""
    wood = SHARED["wood"]
    cards = "".join(solid(box(x, y, 20, 22, 3), colour, 0, line(f"M{x + 5} {y + 5}h9", mix(colour, INK, .4), 2), 2.4)
                    for x, y, colour in ((-13, -18, RED.warm), (-9, -15, WHITE), (-5, -12, RED.second)))
    return at(0, 0, cards, solid(box(-18, -4, 36, 22, 5), wood, 4, line("M-12 1H8", light(wood), 2.5)
                                 + flat(oval(0, 8, 4), shadow(wood))), scale=size / 40)


def spark(size=40):
    """Picked by the makers: a star."""
    gold = SHARED["gold"]
    return at(0, 1, solid(star(0, 0, 19, 9.5), gold, 4, line("M-4 -5L-9 -4.5", light(gold), 3)), scale=size / 40)


def crossed(size=40):
    """A challenge: two spoons crossed like swords."""
    def spoon(colour, turn):
        return at(0, 0, solid(box(-2.8, -8, 5.6, 27, 2.8), colour, 2, outline=2.8),
                  solid(oval(0, -12, 7.5, 9), colour, 2.5, flat(oval(-.5, -12, 4, 5.5), shadow(colour)), 2.8), turn=turn)
    return at(0, 0, spoon(SHARED["wood"], -42), spoon(SHARED["metal"], 42), scale=size / 40)


SIGNS = {"coin": coin, "heart": heart, "energy": energy, "pepper": chilli, "lock": padlock, "check": tick, "star": spark,
         "versus": crossed}

# The abilities, by the words the menus have for them.
ABILITIES = {"bolt": _icons.energy, "heart": _icons.hearts, "trajectory": _icons.trajectory_ability, "magnet": _icons.magnet_ability,
             "stop": _icons.stop_ability, "superclean": _icons.superclean_ability, "break": _icons.remove_ability,
             "skip": _icons.skip_ability}


def ability(name, size=40):
    return at(0, 0, ABILITIES[name](), scale=size / 36)
