"""The list of all sounds, data/sounds.xml: every effect and tune that is described in content/sounds."""

import pathlib
from xml.etree.ElementTree import Element, SubElement

from _xml import child, text

SOUNDS = pathlib.Path(__file__).resolve().parents[1] / "sounds"
# The mixer multiplies every volume by 4: .25 plays a file as it is.
VOLUMES = {"effect": .25, "tune": .2}


def files():
    sounds = Element("sounds")
    # How far an element is turned (degrees) or slid (part of its way) between two ticks.
    child(sounds, "rotationTickAmount", 10)
    child(sounds, "translationTickPercentage", .1)
    groups = {"tune": SubElement(sounds, "musics"), "effect": SubElement(sounds, "effects")}
    for file in sorted(SOUNDS.rglob("*.txt")):
        for line in file.read_text().splitlines():
            kind, name, *_ = (line + " - -").split()
            if kind in groups:
                sound = SubElement(groups[kind], "sound", NAME=name, LOOP="true" if kind == "tune" else "false")
                child(sound, "folderName", "assets/sounds/")
                child(sound, "filename", name)
                child(sound, "fileExtension", ".wav")
                child(sound, "volume", VOLUMES[kind])
    yield "data/sounds.xml", text(sounds)
