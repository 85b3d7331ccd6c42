"""The bonus levels of the harbour, one an act. They rain presents."""

LEVELS = (
    None,  # morning
    None,  # noon
    None,  # evening
)
