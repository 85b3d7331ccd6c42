"""What moves in popups."""

from xml.etree.ElementTree import Element

from _steps import numbered
from _xml import description, object_type, text

PICTURES = "assets/ui/popups"
PEPPERS = 5
FIRST_PEPPER, NEXT_PEPPER = 420, 170  # when they land in the popup of a won level; milliseconds
FALL = 160


def files():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    description(descriptions, "popup_pepper_hidden", [dict(image="big_pepper.png", nextstep=0, alpha=0)], "TWEEN", PICTURES)
    rows = [("default", "popup_pepper_hidden", "static")]
    for i in range(1, PEPPERS + 1):  # one after the other
        description(descriptions, f"popup_pepper_{i}", falls_in(i), "TWEEN", PICTURES)
        rows.append((f"show_pepper_{i}", f"popup_pepper_{i}", "one_shot"))
    description(descriptions, "popup_pepper_lying", [dict(image="big_pepper.png", nextstep=0, alpha=1, scale_x=1, scale_y=1)], "TWEEN", PICTURES)
    rows.append(("lie", "popup_pepper_lying", "static"))  # whoever doesn't wait for them
    object_type(types, "ui_popup_pepper_full", rows)

    description(descriptions, "popup_halo", [dict(image="halo.png", nextstep=500, alpha=.15), dict(nextstep=500, alpha=.9)], "TWEEN", PICTURES)
    description(descriptions, "popup_halo_hidden", [dict(image="halo.png", nextstep=0, alpha=0)], "TWEEN", PICTURES)
    object_type(types, "win_vs_button_halo", [("default", "popup_halo_hidden", "static"), ("bonus_button", "popup_halo", "one_shot_loop")])

    yield "data/animations/ui/popups/asset_descriptions__popups.xml", text(descriptions)
    yield "data/animations/ui/popups/anim_objects__popups.xml", text(types)


def falls_in(number):
    """Large at first, then it lands in its place; the one that makes them all is rung in."""
    return [dict(image="big_pepper.png", nextstep=FIRST_PEPPER + NEXT_PEPPER * (number - 1) - FALL, alpha=0, scale_x=2.2, scale_y=2.2),
            dict(nextstep=FALL, alpha=0, scale_x=2.2, scale_y=2.2),
            dict(nextstep=90, alpha=1, scale_x=.85, scale_y=.85, sound=numbered("pepper_catch", number)),
            dict(nextstep=90, alpha=1, scale_x=1.12, scale_y=1.12, **(dict(sound="BONUS_ACTIVE") if number == PEPPERS else {})),
            dict(nextstep=0, alpha=1, scale_x=1, scale_y=1)]
