"""What the shops show, and the blockers' popups that sell a way past them."""

from boards._keepers import BLOCKERS
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, oval, solid, star, svg
from ui._frames import RED, hollow, plate
from ui._signs import ability, coin


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/shops/{name}.png", svg(width, height, *parts), width, height


def drawings():
    yield "offer", 212, 250, plate(212, 250, RED.warm, mix(RED.cream, WHITE, .75), 20)
    yield "offer_large", 250, 322, plate(250, 322, RED.warm, mix(RED.cream, WHITE, .75), 20)
    yield "offer_narrow", 164, 290, plate(164, 290, RED.warm, mix(RED.cream, WHITE, .75), 20)
    yield "offer_wide", 700, 92, plate(700, 92, RED.second, mix(RED.sky, WHITE, .78), 20)
    yield "arrow", 56, 40, at(28, 20, solid("M-22 -7H2V-16L24 0L2 16V7H-22z", RED.main, 3))
    for number, pile in enumerate(COIN_PILES, 1):
        yield f"coins_{number}", 130, 110, *(at(x, y, coin(40)) for x, y in pile)
    for table in TABLES:
        yield f"parts_{table}", 220, 180, *crate(table)
    yield "all_abilities", 120, 84, *(at(x, y, ability(name, 40)) for name, x, y in (
        ("trajectory", 24, 24), ("magnet", 60, 20), ("stop", 96, 24), ("superclean", 24, 60), ("break", 60, 62), ("skip", 96, 60)))
    yield "row", 640, 70, plate(640, 70, RED.second, mix(RED.sky, WHITE, .8), 18)
    yield "day", 124, 100, plate(124, 100, RED.warm, mix(RED.cream, WHITE, .75), 18)
    yield "hollow_staff", 240, 98, hollow(240, 98)
    yield "sale", 130, 130, solid(star(65, 65, 62, 50, 14), RED.band, 5, flat(oval(65, 63, 43), mix(RED.band, WHITE, .1)))


# From a handful to a chest full.
COIN_PILES = [
    [(48, 74), (82, 78)],
    [(38, 80), (92, 80), (65, 86), (52, 56), (80, 54)],
    [(28, 82), (102, 82), (52, 86), (80, 86), (40, 60), (90, 60), (66, 62), (52, 36), (80, 36)],
    [(24, 84), (108, 84), (46, 88), (86, 88), (66, 88), (30, 62), (102, 62), (54, 64), (80, 64), (42, 40), (92, 40), (67, 42), (56, 22), (80, 22)],
]


def crate(table):
    """New things for the level editor, and one who would rather stay inside."""
    c = TABLES[table]
    wood = SHARED["wood"]
    inside = at(110, 78, BLOCKERS[table][1](c, "shock"), scale=1.05)
    band = at(38, 66, solid(box(-8, -46, 16, 92, 8), c.band, 3, line("M-8 -30H8M-8 -10H8M-8 10H8", c.cream, 7)), turn=-14)
    ball = at(182, 70, solid(star(0, 0, 27, 20, 8), c.second, 4, flat(oval(0, 0, 8), light(c.second))))
    planks = "".join(line(f"M26 {y}H194", shadow(wood), 3) for y in (122, 146))
    front = solid(box(16, 98, 188, 74, 8), wood, 5, planks + line("M26 105H150", light(wood), 3)) + "".join(
        solid(box(x, 92, 20, 84, 5), wood, 4, flat(oval(x + 10, 106, 2.6) + oval(x + 10, 164, 2.6), INK)) for x in (12, 188))
    return band, ball, inside, front
