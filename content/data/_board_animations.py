"""How everything on the act boards moves: rows of event, playback and steps, see _steps.py."""

from _steps import FOR_EVER, frame, frames, glide, lasting, size, still

# The events of a level are the numbers of its states.
LEVEL = [
    still("default", "level_locked"), still("0", "level_locked"), lasting("1", "level_open"),
    lasting("2", "level_done", event_self="STOP 1"),
    # The lock is gone at once, since the number shows already.
    ("first_time_unlock", "one_shot", [frame("level_locked", 90), frame("level_open", 1, event_self="1", sound="level_opens")]),
    ("first_time_unlock", "one_shot", glide(
        (90, size(1)), (170, size(.3)), (140, size(1.35)), (110, size(.9)), (90, size(1.08)), (0, size(1)))),
]

GATE = [
    still("default", "gate_closed"), still("closed", "gate_closed"),
    ("timed", "one_shot", frames(("gate_closed_2", 160), ("gate_closed", 1)), 2500, 6000),
    # It wakes up, opens its mouth and lets the path through.
    ("unlock", "one_shot", [
        frame("gate_closed_2", 400), frame("gate_open_1", 500, sound="gate_opens"), frame("gate_open_2", 350), frame("gate_open_3", 250),
        frame("gate_open_4", 250), frame("gate_open_3", 250), frame("gate_open_4", 900),
        frame("gate_open_4", FOR_EVER, event_self="SkullAnimFinished")]),
    ("unlock", "one_shot", glide((400, size(1)), (120, size(1)), (160, size(1.12, .9)), (160, size(.92, 1.12)), (0, size(1)))),
]


def blocker(first, second, grumpy):
    return [still("default", first),
            ("timed", "one_shot", frames((second, 150), (first, 1)), 1800, 4500),
            ("timed", "one_shot", frames((grumpy, 1100), (first, 1)), 5000, 11000),
            ("timed", "one_shot", glide((160, size(1)), (160, size(1.06, .94)), (160, size(.97, 1.04)), (0, size(1))), 5000, 11000)]


MARK_AT_ONCE = glide((180, size(1.5)), (120, size(.92)), (0, size(1)))
MARK_LATER = [dict(nextstep=340, alpha=0), dict(nextstep=1, alpha=0), *glide((180, dict(alpha=1, **size(1.7))), (130, size(.92)), (0, size(1)))]

OF_TABLE = {
    "level": LEVEL,
    "gate": GATE,
    "blocker_heart": blocker("blocker_1", "blocker_2", "blocker_grumpy"),
    "blocker_staff": blocker("blocker_staff", "blocker_staff_2", "blocker_staff_grumpy"),
}

COMMON = {
    **{frame: [still("default", frame)] for frame in ("ui_main_menu_picture", "ui_main_menu_picture_double")},
    # The mark where the player stands.
    "metagame_in_progress_swirlies": [
        still("default", "metagame_in_progress_swirlies"),
        ("swirlie_set_on_button", "one_shot", MARK_AT_ONCE),
        ("swirlie_set_on_button_gate", "one_shot", MARK_AT_ONCE),
        ("swirlie_set_on_button_delayed", "one_shot", MARK_LATER),
        ("swirlie_set_on_button_delayed_gate", "one_shot", MARK_LATER),
        ("timed", "one_shot", glide((260, size(1)), (240, size(1.16)), (0, size(1))), 1300, 1300),  # here it goes on!
    ],
    "Pinata": [
        ("default", "static", [frame("pinata_1", hide=1)]),
        ("looping_run", "one_shot_loop", [frame(f"pinata_{i}", 80, hide=0) for i in (1, 2, 3, 4)]),
    ],
    "Pinata_Peppers": [
        ("default", "static", [frame("pinata_peppers_1", hide=1)]),
        # Beside the level that it leaves, whose number stays readable.
        ("drop_peppers", "one_shot", [frame(f"pinata_peppers_{i}", 90, hide=0, shift_x=-71) for i in (1, 2, 3, 4, 5)]
         + [frame("pinata_peppers_5", 600), frame("pinata_peppers_5", 1, hide=1)]),
    ],
}
