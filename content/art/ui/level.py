"""What lies over a level: the way back, the clock, the tries, the family's powers, and the hands that show how."""

from characters._family import Pose, draw
from palettes import FAMILY, INK, SHARED, TABLES, WHITE, greyed, light, mix, shadow
from shapes import at, box, flat, line, oval, solid, svg
from ui._buttons import round_button
from ui._frames import badge
from ui._signs import WHITE_SIGNS, ability, padlock
from ui.hud import wooden_ring
from ui.portraits import MOODS

RED = TABLES["tex_mex"]
POWERS = {"dad": "trajectory", "mom": "magnet", "sis": "stop", "bros": "superclean", "gpop": "break"}
ICONS = {"trajectory": "trajectory", "magnet": "magnet", "stop": "stoplock", "superclean": "superclean", "break": "breakobstacle"}
POWER, SIZE, BAR = 96, 74, 72  # as they are drawn here, in the menu, in the bar
SLOT = 76, 84  # in the menu a finger has all of it


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/level/{name}.png", svg(width, height, *parts), width, height


def drawings():
    yield "hud_back_button_frame", 84, 84, wooden_ring(84)
    yield "hud_back_button_world", 72, 72, at(4, 4, round_button(RED.band, at(32, 29, WHITE_SIGNS["back"])))
    yield "gamehud_timer", 156, 44, plate(156, 44), at(28, 22, clock(), scale=.84)  # the time stands from x = 54 to 146
    yield "gamehud_img_nb_tries", 156, 44, plate(156, 44), at(28, 23, tries(), scale=.84)  # the text stands from x = 52 on
    yield "ui_powerup_power_frame", 84, 84, wooden_ring(84), flat(oval(42, 42, 34), mix(RED.cream, WHITE, .5))
    yield "ui_powerup_number", 28, 28, badge(28, RED.band)

    for member, power in POWERS.items():
        yield fitted(f"ui_powerup_{ICONS[power]}_icon", BAR, dish(FAMILY[member], at(48, 45, ability(power, 54))))
        yield slot(f"ui_powerup_{member}_icon", portrait(member, power))
        yield slot(f"ui_powerup_{member}_lock", greyed(portrait(member, power)) + at(48, 50, padlock(42)))
    yield slot("ui_powerup_family_icon", family())
    yield slot("ui_powerup_family_icon_empty", greyed(family()))

    yield from lessons()


def fitted(name, size, picture):
    return name, size, size, at(0, 0, picture, scale=size / POWER)


def slot(name, picture):
    return name, *SLOT, at((SLOT[0] - SIZE) / 2, (SLOT[1] - SIZE) / 2, picture, scale=SIZE / POWER)


def plate(width, height):
    """Dark and half clear, so that the level shows through."""
    return flat(box(10, 3, width - 12, height - 6, 19), INK, .72)


def clock():
    metal = SHARED["metal"]
    bells = solid(oval(-11, -16, 7), RED.band, 2, outline=2.6) + solid(oval(11, -16, 7), RED.band, 2, outline=2.6)
    return bells + solid(oval(0, 2, 20), metal, 4) + flat(oval(0, 2, 14), WHITE) + line("M0 2V-7M0 2L7 6", INK, 3)


def tries():
    """Somebody in flight."""
    return (at(0, 0, draw("dad", Pose(mouth="laugh", look=(.8, -.4), head=(4, -2))), scale=.68)
            + line("M-25 16L-19 13M-24 6L-21 5", WHITE, 3))


def dish(colour, inside):
    """A round plate with a light middle, which looks as if it gave."""
    return (solid(oval(48, 49, 45), shadow(colour), 0, flat(oval(48, 45, 41.5), colour)
                  + line("M14 36A36 36 0 0 1 37 11", light(colour), 5)) + flat(
        oval(48, 45, 30.5), mix(colour, INK, .25)) + flat(oval(48, 46.5, 29.5), mix(RED.cream, WHITE, .5)) + inside)


def portrait(member, power):
    """Whose power it is, and a small sign of what it does."""
    colour = FAMILY[member]
    face = at(48, {"mom": 52, "bros": 46}.get(member, 47), draw(member, MOODS[member]), scale={"mom": .92, "sis": .95}.get(member, 1.06))
    rim = solid(oval(48, 49, 45), shadow(mix(colour, WHITE, .45)), 0, flat(oval(48, 45, 41.5), mix(colour, WHITE, .62)))
    return rim + face + at(20, 74, solid(oval(0, 0, 18), WHITE, 2, outline=2.6), ability(power, 25))


def family():
    """All together: on to the next level."""
    crowd = "".join(at(x, y, draw(member, MOODS[member]), scale=.46)
                    for member, x, y in (("gpop", 26, 38), ("sis", 70, 38), ("bros", 30, 58), ("mom", 66, 60), ("dad", 48, 48)))
    colour = RED.second
    rim = solid(oval(48, 49, 45), shadow(colour), 0, flat(oval(48, 45, 41.5), colour)
                + line("M14 36A36 36 0 0 1 37 11", light(colour), 5))
    return rim + crowd + at(48, 76, ability("skip", 30))


# --- lessons -------------------------------------------------------------------------------------

def arrow(path, *tips, width=15):
    """A fat arrow with a head at each tip (x, y, degrees)."""
    head = "M-19 3L0 -22L19 3z"
    edge = line(path, INK, width + 8) + "".join(at(x, y, line(head, INK, 9), flat(head, INK), turn=turn) for x, y, turn in tips)
    return (edge + line(path, RED.warm, width)
            + "".join(at(x, y, flat(head, RED.warm), line(head, RED.warm, 2), turn=turn) for x, y, turn in tips))


def finger(down=False):
    """A glove that points up; its tip is at (0, 0)."""
    hand = "M-8 4Q-8 -4 0 -4Q8 -4 8 4V26L22 30Q30 33 29 42L25 60Q23 68 15 68H-9Q-15 68 -19 62L-31 44Q-34 38 -28 35Q-23 33 -19 38L-8 48z"
    pressed = ("".join(line(path, RED.warm, 5) for path in ("M-24 -6L-34 -12M-14 -18L-20 -28M24 -6L34 -12M14 -18L20 -28M0 -22V-33",))
               if down else "")
    return (pressed + solid(hand, WHITE, 5, line("M9 38V50M18 40L17 51", mix(INK, WHITE, .55), 2.6))
            + solid("M-12 64H18L16 78H-10z", RED.band, 3))


def lessons():
    """Where and how to touch. Two pictures of one name take turns."""
    yield "tutorial_arrow_launch", 90, 140, arrow("M45 124V44", (45, 32, 0))
    yield "tutorial_cursor_launch", 90, 130, at(45, 46, finger())
    yield "tutorial_cursor_launch_2", 90, 130, at(45, 46, finger(True))
    yield "tutorial_arrow_rotate", 170, 150, arrow("M26 88A62 62 0 0 1 136 66", (143, 80, 152)), at(85, 70, finger())
    yield "tutorial_arrow_slide", 190, 140, arrow("M50 30H140", (150, 30, 90), (40, 30, -90)), at(95, 58, finger())
    yield "tutorial_arrow_slide_upright", 140, 190, arrow("M30 50V140", (30, 150, 180), (30, 40, 0)), at(74, 95, finger())
    for i, ending in enumerate(("", "_2")):
        yield f"tutorial_arrow_poke{ending}", 90, 130, at(45, 46, finger(i == 1))
        sweep = arrow("M24 30H96", (106, 30, 90), width=11) if i == 0 else arrow("M116 30H44", (34, 30, -90), width=11)
        yield f"tutorial_arrow_rub{ending}", 140, 150, sweep, at((46, 90)[i], 62, finger())
    for member in POWERS:
        yield f"tutorial_arrow_{member}", 64, 84, arrow("M32 70V38", (32, 28, 0), width=13)
