"""The bonus levels of the first table, one an act. They rain presents."""


def pinata(level):
    """One wide band, and presents wherever it throws you."""
    level.trampoline((290, 690), (760, 690))
    level.presents((250, 380), (350, 330), (450, 410), (350, 470), (560, 560), (560, 330), (650, 420), (700, 300),
                   (790, 230), (470, 200), (620, 180), (250, 230))


def carousel(level):
    """From cannon to cannon, once round the kitchen; nobody has to steer."""
    for x, y, angle in ((560, 680, -125), (150, 392, -50), (900, 285, -160)):
        level.add("cannon_raw", x, y, angle)
    level.presents((475, 575), (380, 483), (270, 418), (225, 310), (300, 246), (385, 192), (470, 165), (558, 160), (646, 162),
                   (735, 182), (815, 226), (700, 248), (615, 236))


def waterfall(level):
    """Whoever falls into a whirl falls once more."""
    level.pair(("teleport_entrance", 520, 665), ("teleport_exit", 420, 200))
    level.pair(("teleport_entrance", 625, 665), ("teleport_exit", 740, 200))
    level.presents((450, 290), (480, 370), (510, 450), (540, 530), (765, 280), (788, 350), (811, 420), (834, 490),
                   (285, 445), (380, 485), (400, 375))


LEVELS = (
    (pinata, (168, 520), (900, 400)),
    (carousel, (168, 560), (470, 300)),
    (waterfall, (168, 560), (880, 590)),
)
