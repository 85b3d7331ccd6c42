"""How the data files are written: elements with one text each, and animations from short rows."""

from xml.etree.ElementTree import SubElement, indent, tostring


def child(parent, name, value):
    SubElement(parent, name).text = str(value)


def text(root):
    indent(root, "\t")
    return '<?xml version="1.0" encoding="utf-8"?>\n' + tostring(root, encoding="unicode") + "\n"


def description(root, name, steps, kind="FLIPBOOK", folder="", tag="anim_description"):
    """A run of steps, each a dictionary of its elements; `nextstep` is its time in milliseconds."""
    element = SubElement(root, tag, NAME=name)
    if folder:
        child(element, "imagesPath", folder)
    child(element, "type", kind)
    for values in steps:
        step = SubElement(element, "step")
        for key, value in values.items():
            if isinstance(value, dict):
                nested = SubElement(step, key)
                for part in value.items():
                    child(nested, *part)
            else:
                child(step, key, value)
    return element


def object_type(root, name, animations, sheet=""):
    """`animations` are (event, description, playback) and, for those that wait, the shortest and longest wait."""
    kind = SubElement(root, "anim_object", NAME=name)
    if sheet:
        child(kind, "spritesheet", sheet)
    listed = SubElement(kind, "animations")
    for event, described, playback, *waits in animations:
        animation = SubElement(listed, "animation", USE_ASSET_DESCRIPTION=described)
        child(animation, "event", event)
        child(animation, "playback", playback)
        for key, wait in zip(("random_min", "random_max"), waits):
            child(animation, key, wait)
