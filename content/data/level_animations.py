"""The animations of everything in a level, from their kinds and moves in content/kinds."""

from xml.etree.ElementTree import Element

from _xml import description, object_type, text
from kinds import SHARED, THEMED
from levels._sheets import cell, name
from moves import SHARED_MOVES
from palettes import TABLES

GLIDING = {"rotate", "shift_x"}  # a run of steps with one of these glides, others jump from picture to picture


def files():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    for move, steps in SHARED_MOVES.items():
        description(descriptions, move, steps, "TWEEN")
    yield from both("common", descriptions, types, SHARED, "")
    for number, table in enumerate(TABLES, 1):
        yield from both(f"chapter{number}", Element("anim_descriptions"), Element("anim_objects"), THEMED, table)


def both(file, descriptions, types, kinds, table):
    for thing in sorted(name for name, kind in kinds.items() if kind.moves):
        sheet, animations = name(thing, table), []
        for number, (event, playback, steps, *waits) in enumerate(kinds[thing].moves):
            described = steps
            if not isinstance(steps, str):
                described = f"{sheet}_{event}_{number}"
                glides = playback != "static" and any(GLIDING & step.keys() for step in steps)
                description(descriptions, described, [in_cells(thing, sheet, step, file[-1]) for step in steps],
                            "TWEEN" if glides else "FLIPBOOK")
            animations.append((event, described, playback, *waits))
        object_type(types, sheet, animations, sheet)
    yield f"data/animations/anim_asset_descriptions__{file}.xml", text(descriptions)
    yield f"data/animations/anim_object_info__{file}.xml", text(types)


def in_cells(thing, sheet, step, chapter):
    values = {key: value for key, value in step.items() if key != "frame"}
    if "sound" in values:
        values["sound"] = values["sound"].format(chapter)
    if step.get("frame"):
        return {"image": "{}_{}_{}".format(sheet, *cell(thing, step["frame"])), **values}
    return values
