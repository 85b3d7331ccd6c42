"""A paper donkey that can't wait for its peppers."""

from palettes import INK, TABLES, WHITE
from shapes import at, box, flat, line, oval, solid

RED, CANDY = TABLES["tex_mex"], TABLES["candy"]


def pinata(legs=(0, 0, 0, 0), tail=0, shut=False):
    """About 110 pixels wide and drawn about (0, 0), its hooves at y = 42. `legs` are turned by degrees."""
    colours = (CANDY.main, RED.warm, RED.second, RED.accent)

    def fringes(x, y, width, rows, first=0):
        """Rows of cut paper, from below, so that each hangs over the next."""
        step = 11
        rows = [(y + i * step, colours[(first + i) % 4]) for i in range(rows)]
        return "".join(flat(f"M{x} {top - 20}H{x + width}V{top + step}" + "".join(
            f"l-4 5l-4 -5" for _ in range(width // 8)) + "z", colour) for top, colour in reversed(rows))
    whisk = at(44, -8, line("M0 0Q14 -6 12 12", INK, 11), line("M0 0Q14 -6 12 12", colours[3], 5), turn=tail)
    feet = "".join(at(x + 7, 16, solid(box(-7.5, -2, 15, 28, 4), colours[i % 4], 3, flat(box(-8.5, 18, 18, 10), RED.dark)), turn=turn)
                   for i, (x, turn) in enumerate(zip((-28, -9, 12, 30), legs)))
    body = solid(box(-34, -18, 82, 42, 14), colours[0], 0, fringes(-38, -14, 90, 4))
    ears = "".join(solid(f"M{x} -48C{x - 9} -62 {x - 5} -78 {x + 2} -80C{x + 10} -74 {x + 10} -60 {x + 8} -48z", colours[1], 3)
                   for x in (-30, -14))
    neck = "M-40 -52H-6C2 -40 2 -20 0 -4H-32C-32 -14 -36 -20 -38 -24H-52C-62 -24 -62 -46 -52 -46z"
    muzzle = flat(box(-66, -50, 20, 40), RED.cream) + line("M-56 -31Q-50 -27 -45 -30", INK, 2.6) + flat(oval(-53, -39, 1.8), INK)
    eye = solid(oval(-29, -42, 7.5, 8.5), WHITE, 0, flat(oval(-31, -43, 4), INK) + flat(oval(-32.5, -45, 1.4), WHITE), 2.2)
    if shut:
        eye = line("M-36 -41Q-29 -36 -22 -41", INK, 3)
    return whisk + feet + body + ears + solid(neck, colours[1], 0, fringes(-66, -46, 72, 5, 2) + muzzle) + eye
