#!/usr/bin/env python3
"""Prints the names of the story's levels in a language, as the game's texts spell them: tools/level_names.py english

They stand beside the levels, in content/levels/TABLE/names.txt: a line a level, its number and five names."""

import sys
from pathlib import Path

LEVELS = Path(__file__).resolve().parent.parent / "content" / "levels"
TABLES = "tex_mex", "fish", "candy", "bbq"  # in the order of the chapters
LANGUAGES = "english", "french", "german", "italian", "spanish"


def lines(language):
    """Where each stands, and its text."""
    for chapter, table in enumerate(TABLES, 1):
        path = LEVELS / table / "names.txt"
        for row, line in enumerate(path.read_text("utf-8").splitlines(), 1):
            number, *names = (part.strip(" ") for part in line.split("|"))
            if len(names) != len(LANGUAGES):
                raise ValueError(f"{path}:{row}: a number and {len(LANGUAGES)} names are wanted, between them |")
            yield f"{table}/{path.name}:{row}", f"LevelName_{chapter}-{number},{names[LANGUAGES.index(language)]}"


if __name__ == "__main__":
    sys.stdout.reconfigure(encoding="utf-8")
    for _, text in lines(sys.argv[1]):
        print(text)
