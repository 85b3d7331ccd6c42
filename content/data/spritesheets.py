"""All sprite sheets of the game: pictures of equal cells, which steps name <sheet>_<row>_<column>."""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text
from characters._poses import CELL
from kinds import SHARED, THEMED
from levels._sheets import folder, name
from palettes import FAMILY, TABLES


def sheets():
    """Name, folder, and the size of a cell in design pixels."""
    for member in FAMILY:
        yield member, "assets/characters", CELL, CELL
    for thing, kind in SHARED.items():
        if kind.draw:
            yield thing, folder(thing, ""), *kind.size
    for table in TABLES:
        for thing, kind in THEMED.items():
            yield name(thing, table), folder(thing, table), *kind.size


def files():
    root = Element("spritesheets")
    for sheet, path, width, height in sheets():
        element = SubElement(root, "anim_spritesheet", NAME=sheet)
        child(element, "imagesPath", path)
        child(element, "frameWidth", width)
        child(element, "frameHeight", height)
    yield "data/animations/anim_spritesheet_info_common.xml", text(root)
