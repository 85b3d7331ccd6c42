#!/usr/bin/env python3
"""Writes the prover's figures of all story levels into the tables of content/README.md, beside each level's name and
idea. With --check it changes nothing and ends with 1 when they are out of date."""

import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
README = ROOT / "content" / "README.md"
SOLUTIONS = ROOT / "content" / "levels" / "solutions"
HEAD = "| Level | | Idea | Slack | Bounces | Plain wins | Prepared | Time to react |\n|---|---|---|---|---|---|---|---|\n"
NONE = "It still plays the levels of the first table.\n"  # in place of a table
ROADS = "through the first table", "through the harbour", "through the sweet shop", "across the veranda"  # headings

sys.dont_write_bytecode = True
sys.path[:0] = [str(ROOT / place) for place in
                ("content/levels", "content/data", "content/art", "content/kinds", "tools", "tools/pictures")]


def main():
    text = fresh = README.read_text()
    for chapter, road in enumerate(ROADS, 1):
        start = fresh.index(f"\n## The road {road}\n")
        start = min(place for mark in (HEAD, NONE) if (place := fresh.find(mark, start)) >= 0)
        end = fresh.index("\n\n", start) + 1 if "\n\n" in fresh[start:] else len(fresh)
        figures = "".join(rows(chapter))
        fresh = fresh[:start] + (HEAD + figures if figures else NONE) + fresh[end:]
    if "--check" not in sys.argv:
        README.write_text(fresh)
    elif fresh != text:
        print("content/README.md: the levels' figures are out of date; run tools/prove/curve.py", file=sys.stderr)
        return 1
    return 0


def rows(chapter):
    """Of the levels that the chapter has of its own."""
    from level_names import TABLES, lines
    from road import ACTS, own
    names = dict(re.match(r"LevelName_(\d+-\d+),(.*)", line).groups() for _, line in lines("english"))
    levels = [row for act in ACTS for row in own(TABLES[chapter - 1], act)]
    for number, row in enumerate(levels, 1):
        if not row:
            continue
        proof = SOLUTIONS / f"level_{chapter}_{number}.txt"
        # peppers, slack px, bounces, plain %, straight %, prepared %, endless %, and for some a time to react
        figures = re.findall(r"[\d.]+", proof.read_text().partition("\n")[0]) if proof.exists() else []
        _, slack, bounces, plain, _, prepared, _, *reaction = figures or "-" * 7
        hand = f"{reaction[0]} s" if reaction else ""
        place = f"{chapter}-{number}"
        yield (f"| {place} | {names[place]} | {' '.join(row[0].__doc__.split())} | {slack} px | {bounces} | {plain} % "
               f"| {prepared} % | {hand} |\n")


if __name__ == "__main__":
    sys.exit(main())
