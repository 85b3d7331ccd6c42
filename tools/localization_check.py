#!/usr/bin/env python3
"""Compares the text tables of the five languages and looks for letters that a font lacks.

Prints one line for each fault and ends with 1 when there is one. Run it from anywhere:
tools/localization_check.py
"""

import re
import struct
import sys
from itertools import chain
from pathlib import Path

import level_names

CONTENT = Path(__file__).resolve().parent.parent / "content"
LANGUAGES = level_names.LANGUAGES  # the first one is compared with

# Texts on one line that doesn't grow: the beginning of their ids, the size of their letters, and the pixels they have at
# that size. Buttons draw theirs up to a seventh smaller.
ROOMS = (("Ticker", 24, 560), ("ChapterMore", 17, 185), ("ChapterMyLevels", 17, 185), ("LoadingIndicator", 19, 100))


def read_table(language):
    """The texts by id, as the game reads them, and the faults found on the way."""
    table, faults = {}, []
    lines = ((f"{path.parent.name}/{path.name}:{number}", line)
             for path in sorted((CONTENT / "localization" / language).glob("*.txt"))
             for number, line in enumerate(path.read_text("utf-8").removesuffix("\n").split("\n"), 1))
    for place, line in chain(lines, level_names.lines(language)):
        name, comma, text = line.partition(",")
        if not comma:
            faults.append(f"{place}: no comma, so the whole line belongs to no id")
        elif name != name.strip() or not name:
            faults.append(f"{place}: the id is empty or has blanks around it")
        elif name in table:
            faults.append(f"{place}: {name} is there twice, only the first is used")
        elif name[-2:-1] == "_":
            faults.append(f"{place}: {name} can never be found, the game cuts off _ and one more character")
        elif text != text.strip(" \r\t") or not text:
            faults.append(f"{place}: {name} is empty or has blanks around it, and the game shows them")
        table.setdefault(name, text)
    return table, faults


def placeholders(text):
    return sorted(set(re.findall(r"%\w+%", text, re.ASCII)))


def compare(first, other, language):
    for name in first.keys() - other.keys():
        yield f"{language}: {name} is missing"
    for name in other.keys() - first.keys():
        yield f"{language}: {name} is not in {LANGUAGES[0]}"
    for name in first.keys() & other.keys():
        wanted, found = placeholders(first[name]), placeholders(other[name])
        if wanted != found:
            yield f"{language}: {name} has {found or 'no placeholder'}, {LANGUAGES[0]} has {wanted or 'none'}"


def font_glyphs(path):
    """The glyph of each code point in a font's character map (its table "cmap", formats 4 and 12), and how wide the
    glyphs are, as a share of the letters' size."""
    data = path.read_bytes()
    count = struct.unpack_from(">H", data, 4)[0]
    tables = {tag: offset for tag, _, offset, _ in (struct.unpack_from(">4sIII", data, 12 + 16 * i) for i in range(count))}
    cmap, found = tables[b"cmap"], {}
    for i in range(struct.unpack_from(">H", data, cmap + 2)[0]):
        start = cmap + struct.unpack_from(">I", data, cmap + 8 + 8 * i)[0]
        kind = struct.unpack_from(">H", data, start)[0]
        if kind == 4:
            count = struct.unpack_from(">H", data, start + 6)[0] // 2
            lasts = struct.unpack_from(f">{count}H", data, start + 14)
            firsts, steps, offsets = (struct.unpack_from(f">{count}H", data, start + 16 + 2 * count * k) for k in (1, 2, 3))
            for k, (first, last, step, offset) in enumerate(zip(firsts, lasts, steps, offsets)):
                for code in range(first, last + 1):
                    place = start + 16 + 6 * count + 2 * k + offset + 2 * (code - first)
                    glyph = struct.unpack_from(">H", data, place)[0] if offset and place + 2 <= len(data) else code
                    found.setdefault(code, (glyph + step) & 0xFFFF if glyph or not offset else 0)
        elif kind == 12:
            for group in range(struct.unpack_from(">I", data, start + 12)[0]):
                first, last, glyph = struct.unpack_from(">III", data, start + 16 + 12 * group)
                found.update(zip(range(first, last + 1), range(glyph, glyph + last - first + 1)))
    em = struct.unpack_from(">H", data, tables[b"head"] + 18)[0]
    known = struct.unpack_from(">H", data, tables[b"hhea"] + 34)[0]
    widths = [struct.unpack_from(">H", data, tables[b"hmtx"] + 4 * glyph)[0] / em for glyph in range(known)]
    return found, widths


def check_fonts(tables):
    used = {character: language for language, table in tables.items() for text in table.values() for character in text}
    for line in (CONTENT / "fonts.txt").read_text("utf-8").splitlines():
        family, package, file = line.split("\t")
        if not Path(file).is_file():
            yield f"fonts.txt: {family} needs {file}; install the package {package}"
            continue
        covered, _ = font_glyphs(Path(file))
        for character in sorted(c for c in used if ord(c) not in covered):
            yield f"{used[character]}: {family} has no letter {character!r}"


def check_rooms(tables):
    fonts = (line.split("\t") for line in (CONTENT / "fonts.txt").read_text("utf-8").splitlines())
    file = Path(next(file for family, _, file in fonts if family == "Gomble"))
    if not file.is_file():
        return  # said already
    glyphs, widths = font_glyphs(file)
    for language, table in tables.items():
        for name, text in table.items():
            for start, size, room in ROOMS:
                text = re.sub(r"%\w+%", "000", text)
                width = size * sum(widths[min(glyphs.get(ord(letter), 0), len(widths) - 1)] for letter in text)
                if name.startswith(start) and width > room:
                    yield f"{language}: {name} is {width - room:.0f} pixels too long"


def main():
    tables, faults = {}, []
    for language in LANGUAGES:
        tables[language], found = read_table(language)
        faults += found
    for language in LANGUAGES[1:]:
        faults += sorted(compare(tables[LANGUAGES[0]], tables[language], language))
    faults += chain(check_fonts(tables), check_rooms(tables))
    print("\n".join(faults) or f"{len(tables[LANGUAGES[0]])} texts in {len(LANGUAGES)} languages, no fault")
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main())
