"""The game's name in fat letters, drawn as strokes, with the family's faces for its Os."""

from characters._family import draw
from palettes import INK, TABLES, light, shadow
from shapes import at, line

HEIGHT, PEN, GAP = 70, 25, 34
# Width, and the strokes of a letter 70 high.
LETTERS = {
    "G": (54, "M50 13C36 -5 2 -1 2 35C2 71 52 76 54 42H34"),
    "M": (66, "M2 69L9 3L33 44L57 3L64 69"),
    "B": (46, "M3 3H22C47 3 45 34 22 34H5M22 34C53 34 52 69 22 69H3V3"),
    "L": (38, "M3 3V68H38"),
    "E": (40, "M40 3H3V68H40M3 35H33"),
    "U": (52, "M2 3V40C2 78 50 78 50 40V3"),
    "S": (46, "M43 12C34 -2 4 -1 5 19C6 38 43 31 43 52C43 73 10 74 2 57"),
    "O": (60, ""),
}
PAINT = (TABLES["tex_mex"].accent, TABLES["tex_mex"].warm, TABLES["fish"].accent, TABLES["candy"].main,
         TABLES["tex_mex"].warm, TABLES["tex_mex"].accent)


def word(text, faces, x, y, scale=1, arch=0):
    """A word centred on x, its middle at y, its ends `arch` lower than its middle. `faces` are the
    (member, pose) of its Os."""
    faces = iter(faces)
    total = sum(LETTERS[c][0] for c in text) + GAP * (len(text) - 1)
    layers, left = ["", "", "", ""], -total / 2
    for i, c in enumerate(text):
        width, path = LETTERS[c]
        place = (left + width / 2) / total * 2  # -1 to 1 along the word
        where = dict(turn=place * arch * .45 + (-3, 3)[i % 2])
        cx, cy = left + width / 2, arch * place * place
        left += width + GAP
        if c == "O":
            face = draw(*next(faces))
            layers[0] += at(cx, cy + 7, f'<circle r="44" fill="{INK}"/>', **where)
            layers[1] += at(cx, cy, f'<circle r="43" fill="{INK}"/>', **where)
            layers[2] += at(cx, cy, f'<circle r="38" fill="#fffaf0"/>', **where)
            layers[3] += at(cx, cy, face, scale=1.16, **where)
            continue
        colour, middle = PAINT[i % len(PAINT)], (-width / 2, -HEIGHT / 2 - 1)

        def stroke(paint, pen, dx=0, dy=0):
            return at(cx, cy, at(middle[0] + dx, middle[1] + dy, line(path, paint, pen)), **where)
        layers[0] += stroke(INK, PEN + 20, 0, 8)
        layers[1] += stroke(INK, PEN + 18)
        layers[2] += stroke("#fffaf0", PEN + 9)
        layers[3] += (stroke(INK, PEN + 2) + stroke(shadow(colour), PEN - 3) + stroke(colour, PEN - 7, -1, -1.8)
                      + stroke(light(colour), 3.5, -3.5, -5))
    return at(x, y, *layers, scale=scale)
