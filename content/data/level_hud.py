"""What lies over a level: the way back, the clock, the tries, the abilities of the family, and the arrows of lessons.

The level shows through everywhere else, so nothing here may grow over what is played: see the margins of the levels.
"""

from xml.etree.ElementTree import Element

from _screens import INK, WHITE, element
from _steps import animation, frame, glide
from _xml import text

LEVEL = "assets/ui/level/"
OUTLINED = dict(font="Gomble", fontcolor=WHITE, align="center", outlinesize=3, outlinecolor=INK)

# Whose button it is in the menu, and the picture of the ability in the bar.
FAMILY = {"dad": "trajectory", "mom": "magnet", "sis": "stoplock", "bros": "superclean", "gpop": "breakobstacle"}
ABILITIES = 100, 8  # where the bar and the menu begin, beside the way back
STEP = 66           # in the menu


def files():
    yield "data/menu_screen/UIData.xml", text(hud())
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    for member in FAMILY:
        animation(descriptions, types, f"tutorial_arrow_{member}", pointing(f"tutorial_arrow_{member}"), LEVEL)
    yield "data/animations/ui/screens/asset_descriptions__UIData.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__UIData.xml", text(types)


def part(root, kind, name, anchor, x, y, /, picture=None, **values):
    """Something that stands at an edge or in the middle of the screen, offset by (x, y)."""
    return element(root, kind, name, picture and LEVEL + picture, TYPE="mainGameUI", anchor=anchor, offsetX=x, offsetY=y, **values)


def hud():
    root = Element("screen")
    part(root, "Image", "hud_back_button_frame", "top_left", 8, 8, "hud_back_button_frame")
    part(root, "Button", "hud_back_button_world", "top_left", 14, 14, "hud_back_button_world")
    timer = part(root, "Button", "gamehud_timer", "top_right", -164, 12, "gamehud_timer", animateButton="false")
    element(timer, "subasset", "gamehud_txt_time", TYPE="text", x=52, y=14, width=96, height=28, textstring="00 00 00", fontsize=20,
            **OUTLINED)
    part(root, "Image", "gamehud_img_nb_tries", "top_right", -298, 12, "gamehud_img_nb_tries")
    part(root, "TextField", "gamehud_txt_nb_tries", "top_right", -250, 26, textID="UINbTries", width=78, height=28, fontsize=20, **OUTLINED)
    part(root, "TextField", "gamehud_txt_level", "center", -250, -260, width=500, height=60, fontsize=36, **OUTLINED)
    bar(root)
    menu(root)
    return root


def bar(root):
    """In flight: what the character can do, in one place for all of them."""
    x, y = ABILITIES
    part(root, "Image", "ui_powerup_power_frame", "top_left", x, y, "ui_powerup_power_frame")
    for ability in FAMILY.values():
        name = f"ui_powerup_{ability}_icon"
        count(part(root, "Button", name, "top_left", x + 6, y + 6, name), "txt_powerup_amount", 46, 46)


def menu(root):
    """Before the launch: everybody, and the whole family, who go on to the next level."""
    x, y = ABILITIES
    panel = part(root, "PowerupContainer", "ui_powerup_menu", "top_left", x, y + 8)
    for place, member in enumerate((*FAMILY, "family")):
        name = f"ui_powerup_{member}_icon"
        button = element(panel, "Button", name, LEVEL + name, x=place * STEP, y=0)
        lock = {"dad": None, "family": "ui_powerup_family_icon_empty"}.get(member, f"ui_powerup_{member}_lock")
        if lock:
            element(button, "subasset", lock, LEVEL + lock)
        count(button, f"txt_powerup_amount_{member}", 40, 40)
    for place, member in enumerate(FAMILY):
        arrow = f"tutorial_arrow_{member}"
        element(panel, "Button", arrow, x=place * STEP, y=70, w=64, h=84, animObject=arrow, show="false", mouseEnabled="false")


def count(button, name, x, y):
    """How often it can still be used, on a badge."""
    element(button, "subasset", "ui_powerup_number", LEVEL + "ui_powerup_number", x=x, y=y)
    element(button, "subasset", name, TYPE="text", x=x - 4, y=y + 2, width=36, height=24, fontsize=18, **OUTLINED)


def pointing(picture):
    return [("default", "static", [frame(picture, shift_y=0)]),
            ("bouncy", "one_shot_loop", glide((300, dict(shift_y=0)), (300, dict(shift_y=14)), (0, dict(shift_y=0))))]
