"""Drafts: `prove` plays them, the game doesn't. A good one moves into its act, with its row.

The first four have been won with all five peppers, with 12 px of slack and more, but aren't proven yet."""

from _level import between


def sugar_rush(level):
    """He would come straight back: turn the band, and it throws him on."""
    level.rocker("tortilla_empty", 530, 640, width=240, angle=-40)
    level.peppers((267, 493), (346, 522), (512, 534), (607, 424), (757, 386))


def gummy_bounce(level):
    """Up on this side of the liquorice, over it on the next bounce: turn the band while he is in the air."""
    level.rocker("tortilla_empty", 460, 610, width=240, angle=20)
    level.add("cactus_vertical", 600, 320)
    level.peppers((331, 447), (467, 237), (492, 471), (603, 160), (730, 248))


def sticky_fingers(level):
    """The cannon shoots him back onto the band that fed it: turn it while the fuse burns."""
    level.rocker("tortilla_empty", 560, 630, angle=5)
    level.add("cannon_raw", 900, 470, 175)
    level.peppers((374, 475), (562, 489), (600, 300), (652, 110), (845, 356))


def marshmallow_landing(level):
    """Two cradles pass him to and fro: the first throws him out, once it has been turned."""
    level.rocker("tortilla_empty", 430, 600, angle=-5)
    level.rocker("tortilla_empty", 680, 630, angle=5)
    level.peppers((430, 351), (612, 533), (466, 490), (530, 237), (577, 111))


def cotton_clouds(level):
    """The violet whirl sends him back to the band that threw him in: turn it before he is there. Its numbers are open:
    so far the slack is too small, or he wins without a hand."""
    level.rocker("tortilla_empty", between(400, 460, 10), 660, angle=-25)
    level.pair(("teleport_inversed_entrance", between(750, 810, 10), 440),
               ("teleport_inversed_exit", between(800, 860, 10), between(270, 330, 10)))


LEVELS = (
    (sugar_rush, (168, 540), (840, 460)),
    (gummy_bounce, (168, 480), (700, 380)),
    (sticky_fingers, (168, 540), (840, 180)),
    (marshmallow_landing, (168, 400), (708, 160)),
    (cotton_clouds, (168, between(520, 560, 10)), (between(370, 430, 10), between(280, 320, 10))),
)
