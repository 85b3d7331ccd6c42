"""What every object of a level is: the chapter files. Levels name an object by its category; its
numbers stand here, in design pixels, degrees, and physics units of 30 pixels. What has a picture is
as large as that: see content/art/levels/_sheets.py.

The four tables hold the same objects, so that a level can be moved to another table.

Each frame steps the level by 1/30 s and there are 60 a second: what moves by 1 here moves by 2 on the screen, and
gravity pulls four times as hard.
"""

from xml.etree.ElementTree import Element, SubElement

from _moves import MOVES
from _xml import child, text
from levels._sheets import ACTS, SHARED as SHARED_SHEETS, THEMED as THEMED_SHEETS, background, name, size
from palettes import INK, TABLES

GRAVITY = 5
EDITOR = "tex_mex"  # whose look the level editor's own objects wear
LAYERS = {"Bar": 0, "Peg": 2, "Character": 2}  # all else lies on 1
EMPTY = "$fx$"  # the name of a picture with nothing on it

# As heavy as this, it is launched up to 190 pixels high and 630 far: less than a level is wide, so it needs bands.
# These throw it back a little higher than it came from; light ones would give way near their ends.
BALL = dict(width=60, height=60, density=2.4, friction=0, restitution=.5)
SLIDES, TURNS = dict(action="Translate"), dict(action="Rotate")


def solid(width, height):
    """How much of a picture counts when it is touched."""
    return dict(collision_width=width, collision_height=height)


def by_itself(action, speed, **more):
    return dict(action=action, isAutomated="Yes", speed=speed, **more)


# Category, type, and whatever else its kind asks for.
SHARED = (
    ("character", "Character", dict(name=EMPTY, **BALL)),
    ("projectedball", "ProjectedBall", BALL),
    ("plank", "Plank", dict(width=100, height=12, density=100, friction=0, restitution=1.2)),
    ("peg", "Peg", {}),
    ("red_pepper", "Mubos", {}),
    ("power_up", "PowerUp", {}),
    ("magnetzone", "MagnetZone", {}),
    ("trajectoryzone", "Ornament", {}),
    ("moving_point", "Moving Point", {}),
    ("rotating_point", "Rotating Point", {}),
    # Walls are never zoomed: they must reach past the edges of the widest window.
    ("wall_horizontal", "Wall", dict(width=4096, height=100)),
    ("wall_vertical", "Wall", dict(width=100, height=4096)),
    ("air_tunnel", "Air Tunnel", dict(width=60, height=150, force=4)),
    ("cannon_raw", "Cannon", dict(launchVelocityNormal=12, **solid(54, 54))),
    ("cannon_rotator", "CannonRotator", dict(launchVelocityNormal=12, **solid(54, 54), **TURNS)),
    ("cannon_rotator_trigger", "CannonRotatorTrigger", dict(width=60, height=60)),
    ("stretch_gap", "StretchGap", {}),
    ("teleport_entrance", "Teleport", {}),
    ("teleport_exit", "Teleport", {}),
    ("teleport_inversed_entrance", "Teleport", {}),
    ("teleport_inversed_exit", "Teleport", {}),
    ("teleport_death", "Teleport", dict(width=120, height=60)),
    # A board to bounce off or to rest on: lying it is a shelf, at 90 degrees a wall. The level's name lies over it.
    ("platform_static", "Door", dict(layer=0)),
)

THEMED = (
    ("platform_entrance", "Door", dict(collision_height=36)),
    ("platform_exit", "Door", dict(collision_height=36, subObjects=[("exit_flag", 62, -44)])),
    ("platform_spring", "", dict(layer=0)),
    ("platform_bottom", "", dict(layer=0)),
    ("exit_flag", "", dict(layer=0)),

    # Rails and rings, where something can be moved to, and the paths of those who walk by themselves.
    ("straight_bar_short", "Bar", {}),
    ("straight_bar", "Bar", {}),
    ("straight_bar_long", "Bar", {}),
    ("footpath_short", "Bar", {}),
    ("footpath", "Bar", {}),
    ("footpath_long", "Bar", {}),
    ("round_bar", "Bar", {}),
    ("round_bar_big", "Bar", {}),

    # What holds things up lies behind everything, also behind the finger of the last aim.
    ("crate", "Background", {}),
    ("swing", "Background", {}),
    ("rope", "Background", {}),

    # What carries pegs. The two wide ones hold both ends of a band, 80 left and right of their
    # middle; the round ones hold one end each, the large ones near their rim.
    ("tomato", "Ornament", dict(action="None")),
    ("lime_wedge", "Ornament", SLIDES),
    ("tortilla_full", "Ornament", SLIDES),
    ("guacamole_bowl", "Ornament", TURNS),
    ("tortilla_empty", "Ornament", TURNS),
    ("avocado_a", "Ornament", by_itself("Translate", 1.5)),
    ("avocado_b", "Ornament", by_itself("Rotate", .5)),

    # What kills.
    ("cactus_mad", "Obstacle", solid(50, 84)),
    ("cactus_horizontal", "Obstacle", solid(156, 34)),
    ("cactus_vertical", "Obstacle", solid(34, 156)),
    ("hot_sauce", "Obstacle", solid(32, 104)),
    ("cactus_gate", "Obstacle", dict(**SLIDES, **solid(156, 34))),
    ("cactus_girl", "Obstacle", dict(**SLIDES, **solid(44, 66))),
    ("cactus_boy", "Obstacle", dict(**by_itself("Translate", 1.5), **solid(44, 66))),
    ("salsa_bottle", "Obstacle", dict(**by_itself("Rotate", .6), **solid(28, 150))),

    # Devices that go with the table.
    ("sun_blow", "Fan", dict(action="None", subObjects=[("wind", 0, -120)])),
    ("sun_blow_reverse", "Fan", dict(**by_itself("Rotate", .4, backAndForth="Yes", angleLimit=90), subObjects=[("wind", 0, -120)])),
    ("wind", "", {}),
    ("stretcher", "Stretcher", solid(32, 160)),
    ("stretcher_flame", "StretcherScale", solid(32, 150)),
    ("stretch_house", "StretchHouse", solid(60, 62)),
    ("smoker", "Smoker", solid(90, 76)),
    ("squirter", "Obstacle", solid(38, 78)),
)

# The game makes these by itself, so their pictures come with what is there anyway.
COMPANIONS = {
    "background": ("indicator_light", "indicator_dark", "moving_point"),
    "platform_entrance": ("platform_spring", "platform_bottom"),
}


def files():
    yield "data/chapters/chapter0.xml", text(chapter("", SHARED))
    for number, table in enumerate(TABLES, 1):
        yield f"data/chapters/chapter{number}.xml", text(chapter(table, THEMED))
    yield "data/chapters/editor.xml", text(chapter(EDITOR, THEMED))


def chapter(table, objects):
    root = Element("chapter")
    child(root, "root", "assets/levels/")
    if table:
        objects = [*(("background", "Background", behind(table, act)) for act in ACTS), *objects]
        colours, rubber = TABLES[table], SubElement(root, "Gomble")
        for key, colour in (("gombleColor1", colours.band), ("gombleColor2", colours.stripe), ("gombleOutline", INK)):
            child(rubber, key, colour.replace("#", "0x"))
    else:
        child(root, "gravity", GRAVITY)
    for category, kind, more in objects:
        entity = SubElement(root, "Entity", CATEGORY=category)
        if kind:
            child(entity, "type", kind)
        for key, value in {**look(category, table), "layer": LAYERS.get(kind, 1), **more}.items():
            if key == "subObjects":
                parts = SubElement(entity, key)
                for part, x, y in value:
                    offset = SubElement(parts, "subObject", CATEGORY=part)
                    child(offset, "offsetX", x)
                    child(offset, "offsetY", y)
            else:
                child(entity, key, value)
        for companion in COMPANIONS.get(category, ()):
            sub_asset = SubElement(entity, "subAsset")
            for item in picture(companion, table).items():
                child(sub_asset, *item)
    return root


def look(category, table):
    """Its name and size, and what draws it: a picture, an animation, or the game's own code."""
    if category not in (THEMED_SHEETS if table else SHARED_SHEETS):
        return dict(name=category)
    width, height = size(category)
    drawn = dict(name=name(category, table), animObject=name(category, table)) if category in MOVES else picture(category, table)
    return dict(**drawn, width=width, height=height)


def behind(table, act):
    """The background of an act; the first one's is also that of levels that players build."""
    own_name = background(table, act)
    return dict(name=own_name, assetPath=f"{table}/{own_name}.png", width=1024, height=768)


def picture(thing, table):
    shared = thing in SHARED_SHEETS or thing.startswith("indicator")
    own_name = thing if shared else name(thing, table)
    return dict(name=own_name, assetPath=f"{'shared' if shared else table}/{own_name}.png")
