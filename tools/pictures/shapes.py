"""Shapes that every picture shares, so that they look drawn by one hand.

Light falls from the upper left. Whatever the player can touch is a `solid`: flat colour, one
shadow tone at its lower right, a highlight where you ask for it, and a dark outline of three
design pixels. Backgrounds are `flat`: no outline, so that play stands out.

A shape is an SVG path text ("M0 0 ..."); the functions here return SVG texts that can be joined.
"""

import math
import zlib

from palettes import INK, SHARED, light, shadow

OUTLINE = 3


def svg(width, height, *parts):
    """A whole picture in design pixels."""
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{n(width)}" height="{n(height)}" '
            f'viewBox="0 0 {n(width)} {n(height)}">{"".join(parts)}</svg>')


def sheet(path, cell_width, cell_height, frames, columns=8):
    """A sprite sheet: equal cells, row by row. Cell 1_1 is the first frame; with `columns` 8 the
    ninth is 2_1. Data names them <sheet>_<row>_<column>. Yield the result like a picture."""
    frames = list(frames)
    rows = math.ceil(len(frames) / columns)
    cells = (f'<svg x="{i % columns * cell_width}" y="{i // columns * cell_height}" '
             f'width="{cell_width}" height="{cell_height}">{frame}</svg>'
             for i, frame in enumerate(frames))
    width, height = columns * cell_width, rows * cell_height
    return path, svg(width, height, *cells), width, height


# --- paths ---------------------------------------------------------------------------------------

def n(value):
    """A number as short as a picture needs it."""
    return f"{value:.2f}".rstrip("0").rstrip(".")


def oval(cx, cy, rx, ry=None):
    ry = rx if ry is None else ry
    return (f"M{n(cx - rx)} {n(cy)}a{n(rx)} {n(ry)} 0 1 1 {n(2 * rx)} 0"
            f"a{n(rx)} {n(ry)} 0 1 1 {n(-2 * rx)} 0z")


def box(x, y, width, height, corner=0):
    r = min(corner, width / 2, height / 2)
    return (f"M{n(x + r)} {n(y)}h{n(width - 2 * r)}a{n(r)} {n(r)} 0 0 1 {n(r)} {n(r)}"
            f"v{n(height - 2 * r)}a{n(r)} {n(r)} 0 0 1 {n(-r)} {n(r)}h{n(2 * r - width)}"
            f"a{n(r)} {n(r)} 0 0 1 {n(-r)} {n(-r)}v{n(2 * r - height)}"
            f"a{n(r)} {n(r)} 0 0 1 {n(r)} {n(-r)}z")


def polygon(*points):
    return "M" + "L".join(f"{n(x)} {n(y)}" for x, y in points) + "z"


def star(cx, cy, outer, inner, points=5, turn=-90):
    def at(i):
        angle, r = math.radians(turn + i * 180 / points), inner if i % 2 else outer
        return cx + r * math.cos(angle), cy + r * math.sin(angle)
    return polygon(*(at(i) for i in range(2 * points)))


# --- drawing -------------------------------------------------------------------------------------

def flat(path, fill, opacity=1):
    """Background: colour only."""
    return f'<path d="{path}" fill="{fill}"' + (f' opacity="{n(opacity)}"' if opacity != 1 else "") + "/>"


def line(path, colour=INK, width=OUTLINE):
    """A round-ended stroke."""
    return (f'<path d="{path}" fill="none" stroke="{colour}" stroke-width="{n(width)}" '
            f'stroke-linecap="round" stroke-linejoin="round"/>')


def solid(path, fill, depth=4, inside="", outline=OUTLINE):
    """Something to touch. `depth` is the width of the shadow at the lower right; `inside` is drawn
    on the body, cut at its edge and below the outline (stripes, highlights, patterns)."""
    clip = f"c{zlib.crc32(path.encode()):x}"  # the same text at every run, so that nothing is redrawn
    lit = f'<path d="{path}" fill="{fill}" transform="translate({n(-depth * .7)} {n(-depth)})"/>'
    return (f'<clipPath id="{clip}"><path d="{path}"/></clipPath>'
            f'<g clip-path="url(#{clip})"><path d="{path}" fill="{shadow(fill)}"/>{lit}{inside}</g>'
            + (line(path, INK, outline) if outline else ""))


def at(x, y, *parts, turn=0, scale=1, scale_y=None):
    """Parts moved to a place, then turned (degrees) and scaled about it."""
    sy = scale if scale_y is None else scale_y
    move = f"translate({n(x)} {n(y)})"
    move += f" rotate({n(turn)})" if turn else ""
    move += f" scale({scale:.4g} {sy:.4g})" if (scale, sy) != (1, 1) else ""
    return f'<g transform="{move}">{"".join(parts)}</g>'


# --- things that turn up everywhere --------------------------------------------------------------

def ball(cx, cy, r, fill):
    """A round thing with its highlight."""
    shine = line(f"M{n(cx - r * .62)} {n(cy - r * .2)}A{n(r * .66)} {n(r * .66)} 0 0 1 "
                 f"{n(cx - r * .2)} {n(cy - r * .62)}", light(fill), r * .16)
    return solid(oval(cx, cy, r), fill, r * .22, shine)


def band(x1, y1, x2, y2, fill, stripe, width=12, sag=0):
    """Striped rubber between two points; `sag` is how far its middle gives downwards."""
    chord = math.hypot(x2 - x1, y2 - y1)
    length = chord + 8 * sag * sag / (3 * chord)  # of a shallow arc
    cx, cy = (x1 + x2) / 2, (y1 + y2) / 2 + 2 * sag
    path = f"M{n(x1)} {n(y1)}Q{n(cx)} {n(cy)} {n(x2)} {n(y2)}"
    dash = length / (2 * round(length / (width * 1.6)) + 1)
    stripes = (f'<path d="{path}" fill="none" stroke="{stripe}" stroke-width="{n(width)}" '
               f'stroke-dasharray="{n(dash)}" stroke-dashoffset="{n(dash)}"/>')
    return line(path, INK, width + 2 * OUTLINE) + line(path, fill, width) + stripes


def pepper(cx, cy, size=30, fill=SHARED["pepper"], turn=0):
    """The pepper that players collect, `size` design pixels high, hanging from its stalk."""
    body = "M-9 -10C-15 -2 -12 8 -4 14C0 17 5 19 10 17C6 13 12 4 12 -5C12 -14 -4 -16 -9 -10z"
    stalk = "M-7 -11C-3 -17 8 -16 11 -9C6 -7 4 -10 1 -7C-2 -10 -4 -8 -7 -11z"
    stem = "M2 -12C2 -16 4 -18 7 -19"
    green, edge = SHARED["pepper_green"], OUTLINE * 40 / size  # the outline doesn't shrink with it
    return at(cx, cy,
              solid(body, fill, 4, line("M-7 -4C-8 1 -6 6 -3 9", light(fill), 3), edge),
              line(stem, INK, 3 + 1.4 * edge), line(stem, green, 3),
              solid(stalk, green, 2, outline=edge * .8),
              turn=turn, scale=size / 40)
