#!/usr/bin/env python3
"""Writes the prover's figures of all story levels into the tables of content/README.md, beside each level's name and
idea. With --check it changes nothing and ends with 1 when they are out of date. It also warns of each level that is off
its table's curve (of how many tries beginners need, from act to act), that has too little slack, or something to drag or
turn that nobody needs."""

import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
README = ROOT / "content" / "README.md"
SOLUTIONS = ROOT / "content" / "levels" / "solutions"
HEAD = "| Level | | Idea | Slack | Bounces | Plain wins | Prepared | Time to react | Tries | Gave up |\n" \
    "|---|---|---|---|---|---|---|---|---|---|\n"
ROADS = "through the first table", "through the harbour", "through the sweet shop", "across the veranda"  # headings

ACT = 10  # levels
PEPPERS, LEAST_SLACK = 5, 8  # pixels
PATIENCE = 25  # tries of a beginner
OPENING, MOST, HARDEST = (1, 3), (3, 8), (8, 15)  # tries: of an act's first level, of most, and of two in each act

sys.dont_write_bytecode = True
sys.path[:0] = [str(ROOT / place) for place in
                ("content/levels", "content/data", "content/art", "content/kinds", "tools", "tools/pictures")]


def main():
    text = fresh = README.read_text()
    for chapter, road in enumerate(ROADS, 1):
        start = fresh.index(f"\n## The road {road}\n")
        start = fresh.index(HEAD, start)
        end = fresh.index("\n\n", start) + 1 if "\n\n" in fresh[start:] else len(fresh)
        fresh = fresh[:start] + HEAD + "".join(figures(chapter)) + fresh[end:]
        for place, fault in [*off_curve(beginners(chapter)), *careless(chapter)]:
            print(f"warning: level {chapter}-{place} {fault}", file=sys.stderr)
    if "--check" not in sys.argv:
        README.write_text(fresh)
    elif fresh != text:
        print("content/README.md: the levels' figures are out of date; run tools/prove/curve.py", file=sys.stderr)
        return 1
    return 0


def proofs(chapter):
    """The first line of each solution, by the level's number."""
    return {int(proof.stem.rpartition("_")[2]): proof.read_text().partition("\n")[0]
            for proof in SOLUTIONS.glob(f"level_{chapter}_*.txt")}


def careless(chapter):
    """What the prover found wrong with which level."""
    for number, line in sorted(proofs(chapter).items()):
        peppers, slack = map(int, re.findall(r"\d+", line)[:2])
        if peppers < PEPPERS or slack < LEAST_SLACK:
            yield number, f"is won with {peppers} peppers and {slack} px of slack, not {PEPPERS} and {LEAST_SLACK}"
        for thing in line.split("  needless: ")[1:]:
            yield number, f"is as good with the {thing} left alone"


def figures(chapter):
    """A line for each of its levels."""
    from level_names import TABLES, lines
    from road import ACTS, rows
    names = dict(re.match(r"LevelName_(\d+-\d+),(.*)", line).groups() for _, line in lines("english"))
    levels = [row for act in ACTS for row in rows(TABLES[chapter - 1], act)]
    proven_levels = proofs(chapter)
    for number, row in enumerate(levels, 1):
        proven = proven_levels.get(number, "").partition("beginners:")
        # peppers, slack px, bounces, plain %, straight %, prepared %, endless %, and for some a time to react
        measured = re.findall(r"[\d.]+", proven[0])
        _, slack, bounces, plain, _, prepared, _, *reaction = measured or "-" * 7
        hand = f"{reaction[0]} s" if reaction else ""
        tries, gave_up = watched(proven[2]) or "--"
        tries = f"over {PATIENCE}" if tries == PATIENCE + 1 else tries
        place = f"{chapter}-{number}"
        yield (f"| {place} | {names[place]} | {' '.join(row[0].__doc__.split())} | {slack} px | {bounces} | {plain} % "
               f"| {prepared} % | {hand} | {tries} | {gave_up} |\n")


def watched(text):
    """Tries of the middle one of the beginners, and how many of them gave up."""
    return tuple(int(number) for number in re.findall(r"\d+", text)[:2])


def beginners(chapter):
    """By the level's number."""
    return {number: figures for number, line in proofs(chapter).items() if (figures := watched(line.partition("beginners:")[2]))}


def off_curve(levels):
    """What is wrong with which level, from its number to (tries, gave up). An act opens easily, two of its levels are
    hard, and after each of them comes a rest; a table ends harder than it starts."""
    for act in range(0, max(levels, default=0), ACT):
        hard = 0
        for number in range(act + 1, act + ACT + 1):
            if number not in levels:
                continue
            tries, gave_up = levels[number]
            if number == act + 1 and not OPENING[0] <= tries <= OPENING[1]:
                yield number, f"opens its act and takes {tries} tries, not {OPENING[0]} to {OPENING[1]}"
            elif tries > HARDEST[1]:
                yield number, f"takes {tries} tries, more than {HARDEST[1]}"
            if tries > MOST[1]:
                hard += 1
                if hard > 2:
                    yield number, f"is one hard level too many for its act ({tries} tries); two are enough"
                if levels.get(number - 1, (0, 0))[0] > MOST[1]:
                    yield number, f"is hard ({tries} tries) right after a hard one"
            if number <= ACT and gave_up:
                yield number, f"made {gave_up} beginners give up in the first act"
    if len(levels) > ACT and levels.get(1) and levels[max(levels)][0] <= levels[1][0]:
        yield max(levels), "ends the table no harder than it starts"


if __name__ == "__main__":
    sys.exit(main())
