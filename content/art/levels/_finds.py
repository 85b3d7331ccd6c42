"""What there is to collect, the handles of the level editor, and what the game shows by itself.

Every function returns its frames by name, drawn about (0, 0), in the colours of a table.
"""

from characters._family import Pose, draw
from levels._carriers import turning
from levels._icons import ICONS
from palettes import INK, SHARED, WHITE, light
from shapes import at, box, flat, line, oval, pepper, polygon, solid, star


def red_pepper(c):
    return {"idle": pepper(0, 1, 40), "shine": pepper(0, 1, 40) + at(-13, -13, solid(star(0, 0, 7, 2.4, 4), "#fff3b0", 0, outline=0))}


def power_up(c):
    """A box that shows what it holds."""
    def crate(inside):
        lid = solid(box(-28, -28, 56, 56, 9), SHARED["wood"], 5, line("M-20 -21H12", light(SHARED["wood"]), 3))
        return lid + solid(oval(0, 1, 21.5), c.cream, 0, outline=2.6) + at(0, 1, inside, scale=.98)
    question = line("M-7 -7C-7 -17 8 -16 7 -6C7 0 0 0 0 6M0 13V13.1", INK, 6)
    return {"closed": crate(question), **{name: crate(icon()) for name, icon in ICONS.items()}}


def moving_point(c):
    arrows = "".join(at(0, 0, flat(polygon((-3.5, -6.5), (3.5, -6.5), (0, -10.5)), INK), turn=turn) for turn in (0, 90, 180, 270))
    return {"idle": solid(oval(0, 0, 13), c.cream, 2, arrows, 2.6)}


def rotating_point(c):
    return {"idle": solid(oval(0, 0, 13), c.cream, 2, turning(6.6, c.second, 2.6), 2.6)}


def skip_level(c):
    """The family rides a pepper straight to the next level."""
    red, green = SHARED["pepper"], SHARED["pepper_green"]
    body = ("M-176 -44C-90 -66 60 -60 150 -30C196 -14 230 6 252 -4C250 34 190 58 110 58"
            "C10 62 -110 62 -176 44C-196 30 -196 -30 -176 -44z")
    cap = ("M-186 -46C-150 -60 -122 -40 -132 -22C-116 -8 -118 12 -134 22C-124 44 -152 58 -186 46"
           "C-206 30 -206 -30 -186 -46z")
    rocket = solid(body, red, 14, line("M-140 -34C-60 -48 40 -42 110 -22", light(red), 9), 4) + solid(cap, green, 8, outline=4)
    fire = "M14 -34C-40 -50 -80 -20 -46 -8C-90 0 -72 32 -36 26C-24 44 0 40 14 30z"
    riders = (("gpop", -116, -70, Pose(mouth="laugh", eyes="wide", arms=(40, 50))),
              ("mom", -60, -77, Pose(mouth="laugh", eyes="happy", arms=(50, 30))),
              ("bros", -3, -77, Pose(mouth="laugh", arms=(30, 50))),
              ("sis", 55, -73, Pose(mouth="laugh", eyes="wink", arms=(45, 20))),
              ("dad", 112, -62, Pose(mouth="laugh", head=(3, -2), look=(.8, 0), arms=(45, 20))))

    def ride(lean, burn):
        flames = at(-190, 0, solid(fire, SHARED["gold"], 0, at(0, 0, flat(fire, WHITE), scale=.5), 4), scale=burn, scale_y=1)
        seated = "".join(at(x, y, draw(member, pose), turn=lean * (-1) ** i) for i, (member, x, y, pose) in enumerate(riders))
        return at(0, 46, flames, seated, rocket)
    return {"ride_0": ride(-4, 1), "ride_1": ride(4, 1.2)}


def object_not_found(c):
    question = line("M-8 -9C-8 -21 9 -20 8 -8C8 0 0 0 0 7M0 16V16.1", WHITE, 7)
    return {"idle": solid(box(-28, -28, 56, 56, 8), "#d431c4", 0, question)}
