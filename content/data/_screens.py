"""How the files of the menu screens are written. Places are design pixels."""

from xml.etree.ElementTree import SubElement

from _xml import child

MENUS = "assets/ui/menus/"
INK, SOFT, WHITE = "0x35202F", "0x5B3440", "0xFFFBF1"


def element(parent, tag, name, picture=None, /, TYPE=None, **values):
    """`picture` is a file below assets/ui/menus, or a whole path; values become child elements."""
    node = SubElement(parent, tag, **({"TYPE": TYPE} if TYPE else {}))
    child(node, "name", name)
    if picture:
        child(node, "assetPath", picture if "/" in picture else MENUS + picture)
    for key, value in values.items():
        child(node, key, value)
    return node


def words(parent, tag, name, size, colour=INK, /, **values):
    """Written in the middle of its place."""
    return element(parent, tag, name, TYPE="text", font="Gomble", fontsize=size, fontcolor=colour, align="center", **values)


def action(node, screen, function, *numbers):
    for key, value in (("manager", "EngineMenuScreenManager"), ("screen", screen), ("buttonFunction", function)):
        child(node, key, value)
    for number in numbers:
        child(node, "action", number)
