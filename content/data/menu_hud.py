"""How the menu HUD moves: badges that fly off with what was paid, and the button of the bonus level."""

from xml.etree.ElementTree import Element

from _steps import animation, frame, frames, glide, lasting, numbered, size, still
from _xml import text


def badge(picture, **heard):
    """It hops out of its place, hangs there long enough to be read, and is gone: whoever paid waits for the level."""
    def shoot(way):
        return glide((1, dict(shift_y=0, alpha=1, **heard)), (90, dict(shift_y=0)), (200, dict(shift_y=way, alpha=1)),
                     (90, dict(shift_y=way * 1.05, alpha=1)), (0, dict(shift_y=way * 1.5, alpha=0)))
    return [still("default", picture), ("shoot_up", "one_shot", shoot(-90)), ("shoot_down", "one_shot", shoot(90)),
            ("wobble", "one_shot", glide((80, size(.4)), (90, size(1.35)), (80, size(.9)), (70, size(1.08)), (0, size(1))))]


def turning(first, second):
    return [frame(first, 260), frame(second, 260)]


BOUNCY = "one_shot_loop", glide((300, dict(shift_y=0)), (300, dict(shift_y=-14)), (0, dict(shift_y=0)))
POP = "one_shot", glide((1, size(.2)), (220, size(.2)), (140, size(1.25)), (110, size(.92)), (0, size(1)))
# The button itself is heard.
SOUNDING_POP = "one_shot", glide((1, size(.2)), (220, size(.2)), (140, dict(sound="BONUS_ACTIVE", **size(1.25))), (110, size(.92)), (0, size(1)))
HALO = turning("thermometer_button_halo", "thermometer_button_halo_2")

OBJECTS = {
    "use_energy": badge("use_energy", sound="energy_spend"),  # the others are heard when the purse changes
    **{f"use_{name}": badge(f"use_{name}") for name in ("heart", "dedazir")},
    "vs_button_halo": [still("default", "vs_button_halo_0"), ("bonus_button", "one_shot_loop", turning("vs_button_halo_0", "vs_button_halo_1"))],
    "thermometer_button": [
        still("default", "thermometer_button"), ("first_time_bonus", *SOUNDING_POP), ("first_time_replay", *POP),
        ("bonus_button", "one_shot_loop", frames(("thermometer_button", 700), ("thermometer_button_2", 260))),
        lasting("replay_button", "thermometer_button_replay")],
    "thermometer_button_frame": [still("default", "thermometer_button_frame"), ("first_time_bonus", *POP), ("first_time_replay", *POP)],
    "thermometer_button_halo": [
        still("default", "thermometer_button_halo"),
        *((event, "one_shot_loop", HALO) for event in ("bonus_button", "first_time_bonus", "first_time_replay"))],
    "thermometer_button_arrow": [still("default", "thermometer_button_arrow"), ("bouncy", *BOUNCY)],
    # Peppers one after the other. Each is an effect, which ends where the meter is full.
    "thermometer_drop_peppers": [
        (f"drop_peppers_{i}", "one_shot", [dict(nextstep=i * 180), dict(nextstep=1, sound=numbered("pepper_drop", (i + 1) // 2), trigger_particle_fx=dict(name="pepper_drop"))])
        for i in range(1, 11)],
}


def files():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    for name, rows in OBJECTS.items():
        animation(descriptions, types, name, rows, "assets/ui/hud")
    yield "data/animations/ui/screens/asset_descriptions__menuHud.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__menuHud.xml", text(types)
