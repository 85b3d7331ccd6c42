"""What lies over a level: the way back, the clock, the tries, the abilities of the family, and the arrows of lessons.

The level shows through everywhere else, so nothing here may grow over what is played: see the margins of the levels.
"""

from xml.etree.ElementTree import Element, SubElement

from _screens import INK, WHITE, element
from _steps import animation, frame, frames, glide
from _xml import child, text

LEVEL = "assets/ui/level/"
OUTLINED = dict(font="Gomble", fontcolor=WHITE, align="center", outlinesize=3, outlinecolor=INK)

# Whose button in the menu, and the picture of the ability in the bar.
FAMILY = {"dad": "trajectory", "mom": "magnet", "sis": "stoplock", "bros": "superclean", "gpop": "breakobstacle"}


def files():
    yield "data/menu_screen/UIData.xml", text(hud())
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    yield "data/animations/ui/screens/asset_descriptions__UIData.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__UIData.xml", text(types)


def part(root, kind, name, anchor, x, y, /, picture=None, **values):
    """Something that stands at an edge or in the middle of the screen, offset by (x, y)."""
    return element(root, kind, name, picture and LEVEL + picture, TYPE="mainGameUI", anchor=anchor, offsetX=x, offsetY=y, **values)


def hud():
    root = Element("screen")
    part(root, "Image", "hud_back_button_frame", "top_left", 8, 8, "hud_back_button_frame")
    part(root, "Button", "hud_back_button_world", "top_left", 14, 14, "hud_back_button_world")
    timer = part(root, "Button", "gamehud_timer", "top_right", -168, 12, "gamehud_timer", animateButton="false")
    element(timer, "subasset", "gamehud_txt_time", TYPE="text", x=50, y=13, width=98, height=30, textstring="00 00 00", fontsize=22,
            **OUTLINED)
    part(root, "Image", "gamehud_img_nb_tries", "top_center", -66, 12, "gamehud_img_nb_tries")
    part(root, "TextField", "gamehud_txt_nb_tries", "top_center", -16, 25, textID="UINbTries", width=76, height=30, fontsize=20, **OUTLINED)
    part(root, "TextField", "gamehud_txt_level", "center", -250, -260, width=500, height=60, fontsize=36, **OUTLINED)
    return root
