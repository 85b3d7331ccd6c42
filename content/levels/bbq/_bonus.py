"""The bonus levels of the veranda, one an act. They rain presents."""

from _level import shelf


def sparks(level):
    """Down the grates, and off their end like a spark."""
    shelf(level, 340, 400, 3, 14, "grate")
    level.presents((271, 209), (353, 267), (426, 330), (510, 369), (589, 387), (672, 420), (758, 449), (830, 475), (420, 200),
                   (540, 270), (660, 330), (770, 370))


def popcorn(level):
    """Two wide pans, and whoever falls in pops out again."""
    level.trampoline((300, 690), (560, 690))
    level.trampoline((640, 640), (880, 640))
    level.presents((290, 400), (370, 380), (450, 420), (520, 520), (400, 540), (580, 430), (650, 330), (720, 420), (800, 480),
                   (620, 220), (730, 240), (830, 260))


def fireworks(level):
    """One rocket lights the next."""
    level.add("cannon_raw", 400, 670, -66)
    level.add("cannon_raw", 850, 400, -125)
    level.presents((263, 497), (340, 544), (454, 560), (498, 486), (546, 419), (610, 356), (688, 318), (767, 295), (685, 214),
                   (620, 170), (340, 136), (400, 190))


LEVELS = (
    (sparks, (168, 270), (925, 590)),
    (popcorn, (168, 520), (920, 400)),
    (fireworks, (168, 560), (240, 270)),
)
