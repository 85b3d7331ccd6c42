"""The bonus levels of the veranda, one an act. They rain presents."""

LEVELS = (
    None,  # morning
    None,  # noon
    None,  # evening
)
