#!/usr/bin/env python3
"""Writes the prover's figures of all story levels into the table of content/README.md, beside each level's name and
idea. With --check it changes nothing and ends with 1 when the table is out of date."""

import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
README = ROOT / "content" / "README.md"
SOLUTIONS = ROOT / "content" / "levels" / "solutions"
NAMES = ROOT / "content" / "localization" / "english" / "game.txt"
HEAD = "| Level | | Idea | Slack | Bounces | Plain wins | Prepared | Time to react |\n|---|---|---|---|---|---|---|---|\n"

sys.dont_write_bytecode = True
sys.path[:0] = [str(ROOT / place) for place in ("content/levels", "content/data", "content/art", "content/kinds", "tools/pictures")]


def main():
    text = README.read_text()
    start = text.index(HEAD) + len(HEAD)
    end = text.index("\n\n", start) + 1 if "\n\n" in text[start:] else len(text)
    fresh = text[:start] + "".join(rows()) + text[end:]
    if "--check" not in sys.argv:
        README.write_text(fresh)
    elif fresh != text:
        print("content/README.md: the levels' figures are out of date; run tools/prove/curve.py", file=sys.stderr)
        return 1
    return 0


def rows():
    from road import LEVELS
    names = dict(re.findall(r"^LevelName_1-(\d+),(.*)$", NAMES.read_text(), re.M))
    for number, (fill, *_) in enumerate(LEVELS, 1):
        proof = SOLUTIONS / f"level_1_{number}.txt"
        # peppers, slack px, bounces, plain %, straight %, prepared %, endless %, and for some a time to react
        figures = re.findall(r"[\d.]+", proof.read_text().partition("\n")[0]) if proof.exists() else []
        _, slack, bounces, plain, _, prepared, _, *reaction = figures or "-" * 7
        hand = f"{reaction[0]} s" if reaction else ""
        yield (f"| 1-{number} | {names[str(number)]} | {' '.join(fill.__doc__.split())} | {slack} px | {bounces} | {plain} % "
               f"| {prepared} % | {hand} |\n")


if __name__ == "__main__":
    sys.exit(main())
