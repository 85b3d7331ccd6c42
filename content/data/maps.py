"""The level documents of content/levels, as data/map: story levels by their names in mission.py, one
small level for each device under try/, and the two that a new level starts from."""

import pathlib

LEVELS = pathlib.Path(__file__).resolve().parents[1] / "levels"


def files():
    for document in sorted(LEVELS.rglob("*.xml")):
        yield f"data/map/{document.relative_to(LEVELS)}", document.read_text()
