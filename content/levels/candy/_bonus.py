"""The bonus levels of the sweet shop, one an act. They rain presents."""

LEVELS = (
    None,  # morning
    None,  # noon
    None,  # evening
)
