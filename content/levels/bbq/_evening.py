"""The last evening: levels 4-21 to 4-30."""


def volcano(level):
    """The last one: up inside, out of the top, and down the other side. Wipe the smoke off the crater, then tap the sausage away."""
    for x, y, angle in ((392, 425, -50), (656, 432, 50), (756, 551, 50)):
        level.add("grate", x, y, angle)
    level.add("cannon_raw", 512, 670, -84)
    level.pair(("smoker", 556, 325), ("squirter", 330, 190))
    level.pot(775, 415)
    level.peppers((349, 548), (521, 591), (597, 249), (707, 410), (840, 581))


LEVELS = (
    None,  # 21
    None,  # 22
    None,  # 23
    None,  # 24
    None,  # 25
    None,  # 26
    None,  # 27
    None,  # 28
    None,  # 29
    (volcano, (168, 560), (915, 640)),
)
