"""Lighting the fire: levels 4-1 to 4-10."""

LEVELS = (
    None,  # 1
    None,  # 2
    None,  # 3
    None,  # 4
    None,  # 5
    None,  # 6
    None,  # 7
    None,  # 8
    None,  # 9
    None,  # 10
)
