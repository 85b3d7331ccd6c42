"""In the smoke: levels 4-11 to 4-20."""

from _level import shelf


def extra_crispy(level):
    """An easy one: tap and wipe the grill clean, and down you go before everything has grown back."""
    shelf(level, 340, 400, 3, 14, "grate")
    level.pot(600, 330)
    level.pair(("smoker", 790, 440), ("squirter", 960, 200))
    level.peppers((353, 267), (510, 369), (615, 398), (758, 449), (859, 488))


def marinade_marathon(level):
    """Hop, hop, hop, and through the smoke. It comes back after seven seconds: who wipes it before the start wipes too early."""
    for x in 360, 510, 660, 810:
        level.add("cannon_raw", x, 670, -85)
    for x in 585, 735:
        level.add("hot_sauce", x, 545)
    level.pair(("smoker", 885, 262), ("squirter", 330, 200))
    level.peppers((373, 540), (542, 382), (721, 262), (796, 535), (920, 342))


LEVELS = (
    (extra_crispy, (168, 270), (925, 590), "mirrored"),
    None,  # 12
    None,  # 13
    None,  # 14
    None,  # 15
    (marinade_marathon, (168, 520), (945, 480)),
    None,  # 17
    None,  # 18
    None,  # 19
    None,  # 20
)
