"""The chapter files: what every object of a level is, from the records in content/kinds. Levels name an object by its
category. What has a picture is as large as that.

The four tables hold the same objects, so that a level can be moved to another table.

Each frame steps the level by 1/30 s and there are 60 a second: what moves by 1 here moves by 2 on the screen, and
gravity pulls four times as hard.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text
from kinds import SHARED, THEMED
from levels._sheets import ACTS, background, name
from palettes import INK, TABLES

GRAVITY = 5
EDITOR = "tex_mex"  # whose look the level editor's own objects wear
LAYERS = {"Bar": 0, "Peg": 2, "Character": 2}  # all else lies on 1
BEHIND = "indicator_light", "indicator_dark", "moving_point"  # come with the background


def files():
    yield "data/chapters/chapter0.xml", text(chapter("", SHARED))
    for number, table in enumerate(TABLES, 1):
        yield f"data/chapters/chapter{number}.xml", text(chapter(table, THEMED))
    yield "data/chapters/editor.xml", text(chapter(EDITOR, THEMED))


def chapter(table, kinds):
    root = Element("chapter")
    child(root, "root", "assets/levels/")
    if table:
        colours, rubber = TABLES[table], SubElement(root, "Gomble")
        for key, colour in (("gombleColor1", colours.band), ("gombleColor2", colours.stripe), ("gombleOutline", INK)):
            child(rubber, key, colour.replace("#", "0x"))
        for act in ACTS:
            entity(root, "background", "Background", behind(table, act), BEHIND, table)
    else:
        child(root, "gravity", GRAVITY)
    for kind in kinds.values():
        if kind.type is not None:
            entity(root, kind.name, kind.type, {**look(kind, table), **kind.values}, kind.brings, table)
    return root


def entity(root, category, kind, values, brings, table):
    element = SubElement(root, "Entity", CATEGORY=category)
    if kind:
        child(element, "type", kind)
    for key, value in {"layer": LAYERS.get(kind, 1), **values}.items():
        if key == "subObjects":
            parts = SubElement(element, key)
            for part, x, y in value:
                offset = SubElement(parts, "subObject", CATEGORY=part)
                child(offset, "offsetX", x)
                child(offset, "offsetY", y)
        else:
            child(element, key, value)
    for companion in brings:
        sub_asset = SubElement(element, "subAsset")
        for item in picture(companion, table).items():
            child(sub_asset, *item)


def look(kind, table):
    """Its name and size, and what draws it: a picture, an animation, or the game's own code."""
    if not kind.draw:
        return dict(name=kind.name)
    width, height = kind.size
    drawn = dict(name=name(kind.name, table), animObject=name(kind.name, table)) if kind.moves else picture(kind.name, table)
    return dict(**drawn, width=width, height=height)


def behind(table, act):
    """The background of an act; the first one's is also that of levels that players build."""
    own_name = background(table, act)
    return dict(name=own_name, assetPath=f"{table}/{own_name}.png", width=1024, height=768)


def picture(thing, table):
    shared = thing in SHARED or thing.startswith("indicator")
    own_name = thing if shared else name(thing, table)
    return dict(name=own_name, assetPath=f"{'shared' if shared else table}/{own_name}.png")
