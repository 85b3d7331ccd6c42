#!/usr/bin/env python3
"""Turns content/art into the pictures of the packaged game. See README.md beside this file."""

import argparse
import concurrent.futures
import hashlib
import json
import os
import pathlib
import re
import runpy
import subprocess
import sys
import xml.etree.ElementTree as ElementTree

TOOL = pathlib.Path(__file__).resolve().parent
ART = TOOL.parents[1] / "content" / "art"
DENSITY = 2  # picture pixels per design pixel; the game's display layer knows the same number
INDEX = ".pictures.json"

sys.dont_write_bytecode = True
KINDS = TOOL.parents[1] / "content" / "kinds"  # what the objects of levels are, and who draws them
sys.path[:0] = [str(TOOL), str(ART), str(KINDS), str(TOOL.parent)]
import content_fault  # noqa: E402
import palettes  # noqa: E402


class Broken(Exception):
    """A source that gives no picture; the text names the file."""


def main():
    arguments = argparse.ArgumentParser(description=__doc__)
    arguments.add_argument("--out", type=pathlib.Path, help="root of the packaged game")
    arguments.add_argument("--list", metavar="WORD", help="draw nothing: print path and design size of all pictures with WORD in their path")
    arguments.add_argument("--jobs", type=int, default=os.cpu_count())
    options = arguments.parse_args()

    if options.list is None and options.out is None:
        arguments.error("say where to draw with --out, or what to show with --list")

    sources = sorted(p for p in ART.rglob("*") if p.suffix in (".svg", ".py"))
    if options.list is not None:
        return listed(sources, options.list)
    state = digest(*(str(p).encode() + p.read_bytes() for p in [*sorted(TOOL.glob("*.py")), *sorted(KINDS.glob("*.py")), *sources]))
    index_file = options.out / INDEX
    index = json.loads(index_file.read_text()) if index_file.exists() else {"state": "", "pictures": {}}
    done = {path: mark for path, mark in index["pictures"].items() if (options.out / path).exists()}
    if index["state"] == state and len(done) == len(index["pictures"]):
        return 0

    pictures, problems = collect(sources)
    marks = {path: digest(svg.encode(), f"{width}x{height}".encode())
             for path, (_, svg, width, height) in pictures.items()}
    changed = [path for path in pictures if done.get(path) != marks[path]]
    with concurrent.futures.ThreadPoolExecutor(options.jobs) as pool:
        for path, problem in zip(changed, pool.map(lambda p: render(options.out / p, *pictures[p]), changed)):
            if problem:
                problems.append(problem)
                del marks[path]
    if not problems:  # after a fault the sources of a missing picture may only be broken, not gone
        for path in done.keys() - pictures.keys():
            (options.out / path).unlink()
    else:
        marks = {**done, **marks}

    options.out.mkdir(parents=True, exist_ok=True)
    fresh = index_file.with_name(INDEX + ".new")
    fresh.write_text(json.dumps({"state": "" if problems else state, "pictures": marks}, indent=0))
    fresh.replace(index_file)
    print(f"pictures: {len(changed)} drawn, {len(pictures)} in all")
    for problem in problems:
        print(problem, file=sys.stderr)
    return 1 if problems else 0


def listed(sources, word):
    pictures, problems = collect(sources)
    for path, (_, _, width, height) in sorted(pictures.items()):
        if word in path:
            print(f"{path}  {width:g} x {height:g}")
    print(*problems, sep="\n", end="", file=sys.stderr)
    return 1 if problems else 0


def collect(sources):
    """All pictures by path, as (source, svg text, design width, design height), and the faults."""
    pictures, problems = {}, []
    for source in sources:
        if source.name.startswith("_"):
            continue
        try:
            for path, svg, width, height in (drawn if source.suffix == ".py" else written)(source):
                if path in pictures:
                    raise Broken(f"{path} is also made by {pictures[path][0]}")
                if not re.fullmatch(r"assets/[\w./-]+\.png", path) or ".." in path:
                    raise Broken(f"{path!r} is no path like assets/folder/name.png")
                pictures[path] = (source, svg, width, height)
        except Exception as fault:  # whatever a generator does wrong, the others still get drawn
            problems.append(content_fault.told(fault, source))
    return pictures, list(dict.fromkeys(problems))  # several may need the same broken file


def drawn(source):
    yield from runpy.run_path(str(source))["pictures"]()


def written(source):
    text = re.sub(r"@([a-z]\w*(?:\.\w+)*)", lambda m: palettes.named(m[1]), source.read_text())
    root = ElementTree.fromstring(text)
    try:
        width, height = (float(root.attrib[side]) for side in ("width", "height"))
    except (KeyError, ValueError):
        raise Broken("the svg element needs a plain width and height in design pixels") from None
    yield f"assets/{source.relative_to(ART).with_suffix('.png')}", text, width, height


def render(target, source, svg, width, height):
    """Draws one picture; the answer is the fault, if any."""
    target.parent.mkdir(parents=True, exist_ok=True)
    fresh = target.with_name(target.name + ".new")  # an interrupted run leaves no half picture
    result = subprocess.run(
        ["rsvg-convert", "-w", str(round(width * DENSITY)), "-h", str(round(height * DENSITY)), "-o", fresh],
        input=svg.encode(), capture_output=True)
    if result.returncode:
        return f"{source}: {target.name}: {result.stderr.decode().strip()}"
    fresh.replace(target)
    return None


def digest(*parts):
    total = hashlib.sha256()
    for part in parts:
        total.update(hashlib.sha256(part).digest())
    return total.hexdigest()


if __name__ == "__main__":
    sys.exit(main())
