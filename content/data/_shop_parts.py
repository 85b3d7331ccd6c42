"""What every popup that sells something is made of."""

from _cards import RED, button, picture, text

ENERGY, HEARTS, DEDAZIR = 1, 2, 4  # what the menu HUD shows with it


def written_title(name, card):
    """A title that the game writes, where others have theirs."""
    width = {"medium": 700, "large": 820}[card]
    return [text(name, "", 54, 46, width - 108, 56, size=38, colour=RED), picture(f"popups/zigzag_{card}", 54, 104)]


def price_button(name, action, x, y, price, coin="coin", size="small", colour="green", **keys):
    """With what it costs: the game writes the text `price`."""
    left, top = {"tiny": (10, 5), "small": (14, 10), "medium": (40, 19)}[size]
    sign = [picture(f"kit/{coin}_28", left, top)] if coin else []
    return button(name, f"{colour}_{size}", x, y, action, label_name=price, room=26 if coin else 0, parts=sign, **keys)
