"""What every object of a level is: the chapter files. Levels name an object by its category; all
its numbers stand here, in design pixels, degrees, and physics units of 30 pixels.

The four tables hold the same objects, so that a level can be moved to another table.
"""

from xml.etree.ElementTree import Element, SubElement, indent, tostring

from palettes import INK, TABLES

GRAVITY = 20
LAYERS = {"Bar": 0, "Peg": 2, "Character": 2}  # all else lies on 1
EDITOR = "tex_mex"  # whose look the level editor's own objects wear

# The game draws these itself, or nobody does: their names give an empty picture.
DRAWN_BY_CODE = {"plank", "wall_horizontal", "wall_vertical", "magnetzone", "projectedball", "air_tunnel",
                 "cannon_rotator_trigger", "teleport_death"}
INVISIBLE, EMPTY = {"character", "trajectoryzone"}, "$fx$"

# Category, type, width and height, and whatever else its kind asks for.
SHARED = (
    ("character", "Character", 60, 60, dict(density=1, friction=0, restitution=.5)),
    ("projectedball", "ProjectedBall", 60, 60, dict(density=1, friction=0, restitution=.5)),
    ("plank", "Plank", 100, 12, dict(density=10, friction=0, restitution=.95)),
    ("peg", "Peg", 24, 24, {}),
    ("red_pepper", "Mubos", 48, 48, {}),
    ("power_up", "PowerUp", 64, 64, {}),
    ("magnetzone", "MagnetZone", 120, 120, {}),
    ("trajectoryzone", "Ornament", 150, 60, {}),
    ("moving_point", "Moving Point", 30, 30, {}),
    ("rotating_point", "Rotating Point", 30, 30, {}),
    # Walls are never zoomed: they must reach past the edges of the widest window.
    ("wall_horizontal", "Wall", 4096, 100, {}),
    ("wall_vertical", "Wall", 100, 4096, {}),
    ("air_tunnel", "Air Tunnel", 60, 150, dict(force=8)),
    ("cannon_raw", "Cannon", 110, 84, dict(collision_width=54, collision_height=54, launchVelocityNormal=25)),
    ("cannon_rotator", "CannonRotator", 110, 84,
     dict(collision_width=54, collision_height=54, launchVelocityNormal=25, action="Rotate", angleLimit=360)),
    ("cannon_rotator_trigger", "CannonRotatorTrigger", 60, 60, {}),
    ("stretch_gap", "StretchGap", 30, 20, {}),
    ("teleport_entrance", "Teleport", 84, 84, {}),
    ("teleport_exit", "Teleport", 84, 84, {}),
    ("teleport_inversed_entrance", "Teleport", 84, 84, {}),
    ("teleport_inversed_exit", "Teleport", 84, 84, {}),
    ("teleport_death", "Teleport", 120, 60, {}),
    # A board to bounce off or to rest on: lying it is a shelf, at 90 degrees a wall.
    ("platform_static", "Door", 160, 30, {}),
    ("platform_bottom", "", 10, 10, {}),  # its feet: none
)

SLIDES, TURNS = dict(action="Translate"), dict(action="Rotate")
THEMED = (
    ("background", "Background", 1024, 768, {}),
    ("platform_entrance", "Door", 150, 60, dict(collision_height=36)),
    ("platform_exit", "Door", 150, 60, dict(collision_height=36)),
    ("platform_spring", "", 70, 50, dict(layer=0)),
    ("platform_bottom", "", 110, 40, dict(layer=0)),

    # Rails and rings: where something can be moved to.
    ("straight_bar_short", "Bar", 120, 16, {}),
    ("straight_bar", "Bar", 200, 16, {}),
    ("straight_bar_long", "Bar", 320, 16, {}),
    ("round_bar", "Bar", 130, 130, {}),
    ("round_bar_big", "Bar", 240, 240, {}),

    # What carries pegs. The wide ones hold both ends of a band, the others one end each.
    ("tomato", "Ornament", 60, 60, dict(action="None")),
    ("lime_wedge", "Ornament", 60, 60, SLIDES),
    ("tortilla_full", "Ornament", 200, 60, SLIDES),
    ("guacamole_bowl", "Ornament", 100, 100, TURNS),
    ("tortilla_empty", "Ornament", 200, 60, TURNS),
    ("avocado_a", "Ornament", 64, 72, dict(action="Translate", isAutomated="Yes", speed=3)),
    ("avocado_b", "Ornament", 100, 100, dict(action="Rotate", isAutomated="Yes", speed=1)),

    # What kills.
    ("cactus_mad", "Obstacle", 76, 96, dict(collision_width=44, collision_height=80)),
    ("cactus_horizontal", "Obstacle", 170, 50, dict(collision_width=154, collision_height=30)),
    ("cactus_vertical", "Obstacle", 50, 170, dict(collision_width=30, collision_height=154)),
    ("hot_sauce", "Obstacle", 56, 120, dict(collision_width=34, collision_height=96)),
    ("cactus_girl", "Obstacle", 70, 80, dict(collision_width=44, collision_height=64, **SLIDES)),
    ("cactus_boy", "Obstacle", 70, 80,
     dict(collision_width=44, collision_height=64, action="Translate", isAutomated="Yes", speed=3)),
    ("salsa_bottle", "Obstacle", 56, 170,
     dict(collision_width=34, collision_height=150, action="Rotate", isAutomated="Yes", speed=1.2)),

    # Devices that go with the table.
    ("sun_blow", "Fan", 84, 84, dict(action="None")),
    ("sun_blow_reverse", "Fan", 84, 84,
     dict(action="Rotate", isAutomated="Yes", backAndForth="Yes", speed=.8, angleLimit=90)),
    ("stretcher", "Stretcher", 50, 160, dict(collision_width=30, collision_height=150)),
    ("stretcher_flame", "StretcherScale", 60, 160, dict(collision_width=34, collision_height=140)),
    ("stretch_house", "StretchHouse", 84, 70, dict(collision_width=60, collision_height=60)),
    ("smoker", "Smoker", 130, 110, dict(collision_width=90, collision_height=80)),
    ("squirter", "Obstacle", 70, 90, dict(collision_width=44, collision_height=70)),
)


def files():
    yield "data/chapters/chapter0.xml", text(chapter("shared", SHARED))
    for number, table in enumerate(TABLES, 1):
        yield f"data/chapters/chapter{number}.xml", text(chapter(table, THEMED))
    yield "data/chapters/editor.xml", text(chapter(EDITOR, THEMED))


def chapter(look, objects):
    root = Element("chapter")
    child(root, "root", "assets/levels/")
    if look == "shared":
        child(root, "gravity", GRAVITY)
    else:
        colours, rubber = TABLES[look], SubElement(root, "Gomble")
        for key, colour in (("gombleColor1", colours.band), ("gombleColor2", colours.stripe), ("gombleOutline", INK)):
            child(rubber, key, colour.replace("#", "0x"))
    for category, kind, width, height, more in objects:
        entity = SubElement(root, "Entity", CATEGORY=category)
        if kind:
            child(entity, "type", kind)
        picture(entity, category, look)
        keys = {"width": width, "height": height, "layer": LAYERS.get(kind, 1), **more}
        for key, value in keys.items():
            child(entity, key, value)
    return root


def picture(entity, category, look):
    """Its name, and the files to load with it."""
    if category in DRAWN_BY_CODE:
        child(entity, "name", category)
    elif category in INVISIBLE or (look, category) == ("shared", "platform_bottom"):
        child(entity, "name", EMPTY)
    else:
        with_file(entity, category, look)
    # The game makes these itself, so they come with what is always there.
    companions = {"background": ("indicator_light", "indicator_dark", "moving_point"),
                  "platform_entrance": ("platform_spring", "platform_bottom"),
                  "platform_exit": ("platform_bottom",)}
    for companion in companions.get(category, ()):
        with_file(SubElement(entity, "subAsset"), companion, "shared" if category == "background" else look)


def with_file(element, category, look):
    # One name, one picture: pictures of all tables may lie in memory together.
    child(element, "name", category if look in ("shared", "tex_mex") else f"{category}_{look}")
    child(element, "assetPath", f"{look}/{category}.png")


def child(parent, name, value):
    SubElement(parent, name).text = str(value)


def text(root):
    indent(root, "\t")
    return '<?xml version="1.0" encoding="utf-8"?>\n' + tostring(root, encoding="unicode") + "\n"
