"""The bonus levels of the sweet shop, one an act. They rain presents."""

from math import cos, radians, sin


def around(x, y, radius, *degrees):
    """Places on a circle, from its right end clockwise."""
    return [(x + round(radius * cos(radians(angle))), y + round(radius * sin(radians(angle)))) for angle in degrees]


def carousel(level):
    """It turns by itself, and throws whoever gets on from present to present."""
    wheel = level.add("windmill", 460, 580, speed=.6)
    corners = around(0, 0, 80, 0, 90, 180, 270)
    for one, other in zip(corners, corners[1:] + corners[:1]):
        level.band(wheel, wheel, one, other)
    level.presents(*around(460, 580, 190, *range(-165, 0, 30)), *around(460, 580, 280, -120, -90, -60), (740, 330), (830, 410))


def vending_machine(level):
    """Four columns of presents: each cannon serves the next one."""
    for x in (360, 500, 640, 780):
        level.add("cannon_raw", x, 680, -85)
    level.presents(*((x, y) for x in (400, 540, 680, 820) for y in (300, 400, 500)))


def snow_globe(level):
    """Under the glass it snows: it throws him back through the flakes."""
    rim = [level.add("tomato", *place) for place in around(560, 425, 250, *range(-120, 31, 30))]
    for one, other in zip(rim, rim[1:]):
        level.band(one, other)
    level.presents((560, 250), (480, 290), (640, 290), (420, 370), (560, 360), (700, 370), (390, 460), (470, 450), (560, 460),
                   (650, 450), (740, 460))


LEVELS = (
    (carousel, (168, 460), (750, 540)),
    (vending_machine, (168, 540), (930, 560)),
    (snow_globe, (168, 420), (600, 600)),
)
