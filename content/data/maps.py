"""The levels of content/levels, as data/map: documents as they are, and what generators make of a few lines
each. A generator has a function `levels()` that yields (path without .xml, text). With them goes how each is
won: a script for ./play --level NAME --self-play FOLDER."""

import pathlib
import runpy
import sys

LEVELS = pathlib.Path(__file__).resolve().parents[1] / "levels"
sys.path.insert(0, str(LEVELS))


def files():
    for source in sorted(LEVELS.rglob("*.xml")):
        yield f"data/map/{source.relative_to(LEVELS)}", source.read_text()
    for source in sorted(LEVELS.rglob("[!_]*.py")):
        for path, text in runpy.run_path(str(source))["levels"]():
            yield f"data/map/{path}.xml", text
    for source in sorted((LEVELS / "solutions").rglob("*.txt")):
        yield f"data/map/{source.relative_to(LEVELS / 'solutions')}", source.read_text()
