"""What every popup that sells something is made of."""

from _cards import button, picture

ENERGY, HEARTS, DEDAZIR = 1, 2, 4  # what the menu HUD shows with it


def price_button(name, action, x, y, price, coin="coin", size="small", colour="green", **keys):
    """With what it costs: the game writes the text `price`."""
    left, top = {"tiny": (10, 5), "small": (14, 10), "medium": (40, 19)}[size]
    sign = [picture(f"kit/{coin}_28", left, top)] if coin else []
    return button(name, f"{colour}_{size}", x, y, action, label_name=price, room=26 if coin else 0, parts=sign, **keys)
