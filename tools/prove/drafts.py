#!/usr/bin/env python3
"""Hands the prover levels from a Python file, packaged or not:

    drafts.py FILE --out FOLDER    each level of its table, with the middle of what is open, as FOLDER/NAME.xml
    drafts.py FILE:NAME --vary SEED   variants of one without end, to the output

A level of the story may be named instead: level_2_5.

A variant is three texts that end with a 0 byte each: the functions with the numbers written in, what is wrong with
where things stand (or nothing), and the document. The answer is a line with what it is worth: the next ones are like the
best."""

import argparse
import ast
import pathlib
import random
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parents[2]
sys.dont_write_bytecode = True
sys.path[:0] = [str(ROOT / place) for place in
                ("content/levels", "content/data", "content/art", "content/kinds", "tools/pictures")]

from _level import Level
from _open import Draw
from _room import faults
from palettes import TABLES
from road import ACTS, FIRST, rows

LIKE_THE_BEST, KEPT = .7, 6  # the share of variants, and of how many


def main():
    parser = argparse.ArgumentParser(description=__doc__)
    parser.add_argument("source", help="FILE, FILE:NAME or a story level")
    parser.add_argument("--out", type=pathlib.Path, help="a folder for the levels")
    parser.add_argument("--vary", type=int, metavar="SEED")
    options = parser.parse_args()
    drafts = Drafts(source_of(options.source))
    if options.vary is None:
        with Draw():
            for row in drafts.rows():
                level, text = drafts.build(row)
                place = options.out / f"{row[0].__name__}.xml"
                place.write_text(text)
                print(place)
                for fault in faults(level):
                    print(f"{row[0].__name__}: {fault}", file=sys.stderr)
        return 0
    numbers, best = random.Random(options.vary), []
    while True:
        like = numbers.choice(best)[1] if best and numbers.random() < LIKE_THE_BEST else None
        with Draw(numbers, like) as draw:
            row = drafts.rows()[0]
            level, text = drafts.build(row)
        if not draw.chosen:
            raise SystemExit(f"{row[0].__name__} has no open numbers")
        wrong = next(faults(level), "")
        for part in (drafts.written(draw.chosen), wrong, "" if wrong else text):
            sys.stdout.write(part + "\0")
        sys.stdout.flush()
        worth = float(sys.stdin.readline() or 0)
        if worth > 0:
            best = sorted([*best, (worth, draw)], key=lambda known: -known[0])[:KEPT]


def source_of(name):
    """FILE:NAME of a story level; anything else as it is."""
    story = re.fullmatch(r"level_(\d+)_(\d+)", name)
    if not story:
        return name
    chapter, number = map(int, story.groups())
    table = dict(enumerate(TABLES, 1)).get(chapter)
    with Draw():  # its row may hold open numbers
        levels = [(act, row) for act in ACTS for row in rows(table, act)] if table else []
    if not 0 < number <= len(levels):
        raise SystemExit(f"there is no {name}")
    act, row = levels[number - 1]
    return f"{ROOT / 'content/levels' / table / act}.py:{row[0].__name__}"


class Drafts:
    """A file with a table LEVELS, as the acts of the story are. It is run again for each variant, since its table may
    hold open numbers, too. It is dressed for the table in whose folder it lies, else for the first."""

    def __init__(self, source):
        self.file, _, self.name = source.partition(":")
        path = pathlib.Path(self.file).resolve()
        self.table = path.parent.name if path.parent.name in TABLES else FIRST
        self.act = ACTS.index(path.stem) + 1 if path.stem in ACTS else 1
        self.source = path.read_text()
        self.code = compile(self.source, self.file, "exec")

    def rows(self):
        module = {"__name__": "drafts"}
        exec(self.code, module)
        rows = [row for row in module["LEVELS"] if self.name in ("", row[0].__name__)]
        if not rows:
            raise SystemExit(f"{self.file} has no level {self.name}")
        return rows

    def build(self, row):
        fill, entrance, exit, *mirrored = row
        level = Level(self.table, entrance, exit, self.act)
        fill(level)
        return level, level.text(bool(mirrored))

    def written(self, chosen):
        """The statements that hold open numbers, with those in their place."""
        lines = self.source.encode().split(b"\n")
        statements = ast.parse(self.source).body
        touched = set()
        for (file, line, column, end_line, end_column), value in sorted(chosen.items(), reverse=True):
            if file != self.file:
                continue
            touched |= {i for i, node in enumerate(statements) if node.lineno <= line <= node.end_lineno}
            lines[line - 1:end_line] = [lines[line - 1][:column] + repr(value).encode() + lines[end_line - 1][end_column:]]
            lines[line:line] = [None] * (end_line - line)  # the others keep their numbers
        return "\n\n".join("\n".join(line.decode() for line in lines[node.lineno - 1:node.end_lineno] if line is not None)
                           for i, node in enumerate(statements) if i in touched)


if __name__ == "__main__":
    try:
        sys.exit(main())
    except ConnectionError:
        sys.stdout = None  # the prover has seen enough
    except FileNotFoundError as fault:
        sys.exit(f"there is no {fault.filename}")
