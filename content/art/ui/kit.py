"""The parts that every screen and popup shares: buttons, arrows, icons, abilities.
Buttons carry no words; what stands on them is written by the game."""

from palettes import INK, SHARED, TABLES, mix
from shapes import at, flat, oval, svg
from ui._buttons import button, round_button
from ui._frames import RED, badge, field
from ui._signs import ABILITIES, SIGNS, WHITE_SIGNS, ability, missing_pepper

COLOURS = {"green": SHARED["pepper_green"], "red": RED.band, "yellow": RED.warm, "blue": RED.second, "pink": TABLES["candy"].main,
           "navy": TABLES["fish"].main}
SIZES = {"tiny": (88, 48), "small": (128, 58), "medium": (200, 76), "large": (268, 78)}
# Those that some screen or popup has. One more is one more word here.
BUTTONS = {"green": ("tiny", "small", "medium", "large"), "red": ("medium",), "yellow": ("small",), "blue": ("small", "medium"),
           "pink": ("small", "medium", "large"), "navy": ("small", "medium")}
ROUND = {"close": "red", "next": "yellow", "previous": "yellow", "up": "yellow", "down": "yellow", "friend": "pink"}
ICONS = {"coin": (28,), "heart": (28, 44, 72), "energy": (44, 72), "pepper": (28, 44, 72), "lock": (44,), "check": (28, 44), "star": (44,),
         "versus": (44,)}


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/kit/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for colour, sizes in BUTTONS.items():
        for size in sizes:
            width, height = SIZES[size]
            yield f"button_{colour}_{size}", width, height, button(width, height, COLOURS[colour], 14 if height < 60 else 18)
    for name, colour in ROUND.items():
        yield f"round_{name}", 64, 64, round_button(COLOURS[colour], at(32, 29, WHITE_SIGNS[name]))
    yield "badge_green", 36, 36, badge(36, COLOURS["green"])

    for name, sizes in ICONS.items():
        for size in sizes:
            yield f"{name}_{size}", size + 6, size + 6, at(size / 2 + 3, size / 2 + 3, SIGNS[name](size))
    for name in ABILITIES:
        for size in (36, 64, 96):
            yield f"ability_{name}_{size}", size + 6, size + 6, at(size / 2 + 3, size / 2 + 3, ability(name, size))
    yield "check_empty_44", 50, 50, flat(oval(25, 25, 20), mix(RED.cream, INK, .22)), flat(oval(25, 27, 18), mix(RED.cream, INK, .12))
    yield "pepper_empty_44", 50, 50, hole(44)
    yield "field", 320, 56, field(320, 56)


def hole(size):
    return at(size / 2 + 3, size / 2 + 3, missing_pepper(size))
