#!/usr/bin/env python3
"""Lays the drawn pictures with a word in their path on one sheet, at their size in the game:

    python3 tools/pictures/look.py board/fish sheet.png [--scale .5] [--ground "#ffc890"]

Look at small things at half their size, too: that is how a small screen shows them."""

import argparse
import base64
import pathlib
import struct
import subprocess

from build import DENSITY

GAME = pathlib.Path(__file__).resolve().parents[2] / "build" / "game"
GAP, LETTERS = 10, 10


def main():
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    arguments.add_argument("word")
    arguments.add_argument("sheet")
    arguments.add_argument("--scale", type=float, default=1)
    arguments.add_argument("--width", type=int, default=1300)
    arguments.add_argument("--ground", default="#e4d3bf")
    arguments.add_argument("--game", type=pathlib.Path, default=GAME, help="where the content was built")
    options = arguments.parse_args()

    parts, x, y, row = [], 0, 0, 0
    for path in sorted(options.game.rglob("*.png")):
        if options.word not in str(path.relative_to(options.game)):
            continue
        data = path.read_bytes()
        width, height = (side / DENSITY * options.scale for side in struct.unpack(">II", data[16:24]))
        if x and x + width > options.width:
            x, y, row = 0, y + row + GAP + LETTERS, 0
        parts.append(f'<image x="{x}" y="{y}" width="{width}" height="{height}" href="data:image/png;base64,{base64.b64encode(data).decode()}"/>'
                     f'<text x="{x}" y="{y + height + LETTERS}" font-size="{LETTERS}">{path.stem[:max(8, int(width / 5))]}</text>')
        x, row = x + width + GAP, max(row, height)
    sheet = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{options.width}" height="{y + row + LETTERS + GAP}">'
             f'<rect width="100%" height="100%" fill="{options.ground}"/>{"".join(parts)}</svg>')
    subprocess.run(["rsvg-convert", "--unlimited", "-o", options.sheet], input=sheet.encode(), check=True)
    print(f"{len(parts)} pictures on {options.sheet}")


if __name__ == "__main__":
    main()
