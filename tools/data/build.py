#!/usr/bin/env python3
"""Turns content/data into the data folder of the packaged game.

XML files are copied; a generator (any .py whose name doesn't start with _) has a function
`files()` that yields (path, text), the path spelled from the game's root: "data/map.xml". What the
game server reads, too, lies in "server".
Every XML file must be well-formed, or the build names it and ends with 1.
"""

import argparse
import pathlib
import runpy
import sys
import xml.etree.ElementTree as ElementTree

ROOT = pathlib.Path(__file__).resolve().parents[2]
DATA = ROOT / "content" / "data"

sys.dont_write_bytecode = True
# Generators may ask the art what it holds, so that frame names and colours are written once.
sys.path[:0] = [str(DATA), str(ROOT / "content" / "art"), str(ROOT / "content" / "kinds"), str(ROOT / "tools" / "pictures"),
               str(ROOT / "tools")]
import content_fault  # noqa: E402


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, required=True, help="root of the packaged game")
    out = arguments.parse_args().out

    made, problems = {}, []
    for source in sorted(p for p in DATA.rglob("*") if p.is_file() and not p.name.startswith("_")):
        try:
            for path, content in generated(source) if source.suffix == ".py" else copied(source):
                if path in made:
                    raise ValueError(f"{path} is also made by {made[path]}")
                if not path.startswith(("data/", "server/")) or ".." in path:
                    raise ValueError(f"{path!r} is no path like data/folder/name.xml")
                if path.endswith(".xml"):
                    ElementTree.fromstring(content)
                made[path] = source
                write(out / path, content)
        except Exception as fault:  # one broken file doesn't hide the next
            problems.append(content_fault.told(fault, source))

    index = out / ".data.txt"  # what this tool wrote; others may add to the folder
    before = set(index.read_text().split("\n")) if index.exists() else set()
    if not problems:
        for path in before - made.keys() - {""}:
            (out / path).unlink(missing_ok=True)
    out.mkdir(parents=True, exist_ok=True)
    index.write_text("\n".join(sorted(before | made.keys() if problems else made)))
    print(f"data: {len(made)} files")
    for problem in dict.fromkeys(problems):  # several may need the same broken file
        print(problem, file=sys.stderr)
    return 1 if problems else 0


def generated(source):
    for path, text in runpy.run_path(str(source))["files"]():
        yield path, text.encode()


def copied(source):
    yield f"data/{source.relative_to(DATA)}", source.read_bytes()


def write(target, content):
    """Leaves a file alone that already holds this, so that its time tells when it changed."""
    if target.exists() and target.read_bytes() == content:
        return
    target.parent.mkdir(parents=True, exist_ok=True)
    fresh = target.with_name(target.name + ".new")  # whole, also for a game that starts just now
    fresh.write_bytes(content)
    fresh.replace(target)


if __name__ == "__main__":
    sys.exit(main())
