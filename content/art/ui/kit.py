"""The parts that every screen and popup shares: buttons, plates, paper, arrows, locks, checks.
Buttons carry no words; what stands on them is written by the game."""

from palettes import INK, SHARED, TABLES, WHITE, mix
from shapes import at, flat, oval, svg
from ui._buttons import button, round_button
from ui._frames import RED, badge, field, hollow, paper, plate, ribbon, sign, tray
from ui._signs import ABILITIES, SIGNS, WHITE_SIGNS, ability, missing_pepper

COLOURS = {"green": SHARED["pepper_green"], "red": RED.band, "orange": RED.main, "yellow": RED.warm, "blue": RED.second,
           "pink": TABLES["candy"].main, "navy": TABLES["fish"].main, "grey": SHARED["grey"]}
SIZES = {"tiny": (88, 48), "small": (128, 58), "medium": (200, 76), "large": (268, 78), "wide": (340, 82)}
ROUND = {"close": "red", "check": "green", "next": "yellow", "previous": "yellow", "up": "yellow", "down": "yellow", "back": "red",
         "plus": "green", "minus": "red", "play": "green", "pause": "yellow", "replay": "blue", "help": "navy", "info": "navy",
         "share": "navy", "home": "orange", "settings": "blue", "trash": "red", "save": "green", "list": "blue", "grid": "blue",
         "zoom": "blue", "undo": "yellow", "turn": "blue", "copy": "blue", "friend": "pink"}


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/kit/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for colour, paint in COLOURS.items():
        for size, (width, height) in SIZES.items():
            yield f"button_{colour}_{size}", width, height, button(width, height, paint, 14 if height < 60 else 18)
        yield f"badge_{colour}", 36, 36, badge(36, paint)
        yield f"plate_{colour}", 180, 50, plate(180, 50, paint)
        yield f"ribbon_{colour}", 320, 64, ribbon(320, 64, paint)
    for name, colour in ROUND.items():
        yield f"round_{name}", 64, 64, round_button(COLOURS[colour], at(32, 29, WHITE_SIGNS[name]))
    yield "round_frame", 84, 84, hollow(84, 84, corner=42)

    for name, draw in SIGNS.items():
        for size in (28, 44, 72):
            yield f"{name}_{size}", size + 6, size + 6, at(size / 2 + 3, size / 2 + 3, draw(size))
    for name in ABILITIES:
        for size in (36, 64):
            yield f"ability_{name}_{size}", size + 6, size + 6, at(size / 2 + 3, size / 2 + 3, ability(name, size))
    yield "check_empty_44", 50, 50, flat(oval(25, 25, 20), mix(RED.cream, INK, .22)), flat(oval(25, 27, 18), mix(RED.cream, INK, .12))
    yield "pepper_empty_28", 34, 34, hole(28)
    yield "pepper_empty_44", 50, 50, hole(44)

    for table, colours in TABLES.items():
        yield f"tray_{table}", 700, 500, tray(700, 500, colours)
        yield f"paper_{table}", 652, 440, paper(652, 440, colours)
        yield f"card_{table}", 300, 110, card(300, 110, colours)
    yield "field", 320, 56, field(320, 56)
    yield "sign", 220, 60, sign(220, 60)
    yield "hollow", 220, 92, hollow(220, 92)


def card(width, height, c):
    return plate(width, height, c.second, mix(c.cream, WHITE, .4), 18)


def hole(size):
    return at(size / 2 + 3, size / 2 + 3, missing_pepper(size))
