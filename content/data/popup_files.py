"""The popup files, put together from the modules in content/data/popups. Each has a list for every file that it adds to:
POPUPS = {"hudPopupData": [popup(...), ...]}."""

import runpy
from pathlib import Path
from xml.etree.ElementTree import Element

from _xml import text

FILES = ("chapterPopupData", "hudPopupData", "tutorialPopupData", "endgamePopupData")


def files():
    roots = {name: Element(name) for name in FILES}
    for module in sorted((Path(__file__).parent / "popups").glob("_*.py")):
        for name, popups in runpy.run_path(str(module))["POPUPS"].items():
            roots[name].extend(popups)
    for name, root in roots.items():
        yield f"data/popups/{name}.xml", text(root)
