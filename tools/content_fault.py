"""Says in one line what went wrong in a file under content/, for the tools that run these files."""

import pathlib
import traceback

CONTENT = pathlib.Path(__file__).resolve().parents[1] / "content"


def told(fault, source):
    """Names the deepest place below content that led to it: the file that was run may only have imported that one."""
    places = [(frame.filename, frame.lineno) for frame in traceback.extract_tb(fault.__traceback__)]
    if isinstance(fault, SyntaxError):  # Python has read that file, not run it
        places.append((fault.filename, fault.lineno))
    inside = [place for place in places if place[0] and CONTENT in pathlib.Path(place[0]).parents]
    place = "{}:{}".format(*inside[-1]) if inside else source
    return f"{place}: {type(fault).__name__}: {fault}"
