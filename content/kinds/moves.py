"""Words for the `moves` of a kind: how it moves, and at which event.

It has rows of event, playback, steps, and for "idle" and "timed" the shortest and longest wait.
Steps are frames with their milliseconds, or the name of a move that all things share. "default" is a
still picture wherever the game may send it again: a loop would then run twice. A {} in the name of
a sound is the number of the chapter.
"""

from palettes import FAMILY

DEATH = "death_chapter{}"


def step(frame, nextstep, **values):
    """A frame of None leaves the picture as it is."""
    return dict(frame=frame, nextstep=nextstep, **values)


def frames(*names, each):
    return [step(name, each) for name in names]


def scaled(*rows):
    return [dict(nextstep=time, scale_x=x, scale_y=y) for time, x, y in rows]


def heard(sound, steps):
    return [dict(steps[0], sound=sound), *steps[1:]]


# Moves without pictures. They glide from step to step and end as they began.
SHARED_MOVES = {
    "wobble": heard("poke", scaled((70, 1, 1), (70, 1.14, .88), (70, .92, 1.08), (70, 1.04, .97), (0, 1, 1))),
    "give": [dict(nextstep=time, scale_x=x, scale_y=y, shift_y=shift)
             for time, x, y, shift in ((50, 1, 1, 0), (90, 1.1, .9, 4), (90, .95, 1.05, -2), (0, 1, 1, 0))],
    "gulp": heard("cannon_enter", scaled((80, 1, 1), (110, 1.22, 1.12), (110, .92, .94), (0, 1, 1))),
    "breathe": scaled((420, 1, 1), (420, 1.05, .96), (0, 1, 1)),
    "pulse": scaled((220, 1, 1), (220, 1.1, 1.1)),
    "shake": [dict(nextstep=45, shift_x=x) for x in (0, 3, 0, -3)],
    "hop": [dict(nextstep=time, shift_y=y) for time, y in ((170, 0), (170, -11), (90, 0))],
    "squash": scaled((190, 1.1, .92), (190, .93, 1.08)),
    "wiggle": [dict(nextstep=time, rotate=angle) for time, angle in ((110, 0), (170, -12), (170, 11), (130, -6), (0, 0))],
}

UPRIGHT = dict(scale_x=1, scale_y=1, shift_x=0, shift_y=0)


def still(frame):
    return "default", "static", [step(frame, 0, **UPRIGHT)]


AT_ONCE = 1, 1  # the wait of an idle animation that never rests
POKED = ("poke", "one_shot", "wobble")
BOUNCED = ("gomblebounce", "one_shot", "give")


def shedding(event, effect, each, above=0):
    """While an ability makes it stand out, something drifts from it."""
    return event, "one_shot_loop", [step(None, each, trigger_particle_fx=dict(name=effect, shift_y=-above))]


REMOVABLE = [("delete_ability_shake", "one_shot_loop", "shake"), shedding("delete_ability_shake", "delete_ability_crumbs", 550),
             ("bouncy", "one_shot_loop", "hop")]
CLEANABLE = [("superclean_ability_highlight", "one_shot_loop", "squash"),
             shedding("superclean_ability_highlight", "superclean_bubbles", 450)]


def instead(frame, nextstep, **values):
    """A picture that mustn't be overtaken by those of the idle animation."""
    return step(frame, nextstep, event_self="STOP idle", **values)


def killer(first, laugh, *idle, waits=(1500, 5000)):
    """It shows the frame `laugh` when it has caught somebody."""
    return [still(first), ("idle", "one_shot", list(idle), *waits), POKED,
            ("hit", "one_shot", [instead(laugh, 900, sound=DEATH), step(first, 1)]), *REMOVABLE]


def automatic(first, laugh, idle):
    """It never rests, unless the player stops it."""
    return [still(first), ("idle", "one_shot", idle, *AT_ONCE), POKED,
            ("hit", "one_shot", [instead(laugh, 900, sound=DEATH)]), *REMOVABLE,
            ("stop_ability_highlight", "one_shot_loop", "pulse"), shedding("stop_ability_highlight", "stop_ability_frost", 500),
            shedding("slow_down_ability", "slow_down_snails", 900, above=52),
            ("stop_ability", "one_shot_loop", [instead("frozen", 50)]), shedding("stop_ability", "stop_ability_frost", 1400)]


def cannon(playback, *times):
    """Whoever falls in looks out of the window, then beams; `times` are those of the two faces."""
    return [still("empty"), POKED, ("enter", "one_shot", "gulp"),
            *((f"enter_cannon_{member}", playback, [step(face, time) for face, time in zip((member, f"{member}_glad"), times)])
              for member in FAMILY)]


def fired(special_event):
    """Steps of a shot: it swells, the character leaves, it jerks back."""
    return [step(None, 90, scale_x=.86, scale_y=1.1), step(None, 60, scale_x=.8, scale_y=1.14),
            step("gulp", 1, scale_x=1.12, scale_y=.94, event_self=special_event, sound="cannon_fire"),
            step("gulp", 90, scale_x=1.16, scale_y=.92, trigger_particle_fx=dict(name="cannon_puff")),
            step("empty", 70, scale_x=.95, scale_y=1.03), step("empty", 1, scale_x=1, scale_y=1)]


def whirl(turns, event):
    """A teleport: it turns for ever, and hands the character on to its partner."""
    spinning = [step("idle", 5200, rotate=0, scale_x=1, scale_y=1), step(None, 0, rotate=360 * turns, scale_x=1, scale_y=1)]
    handing = [step(None, 60, scale_x=size, scale_y=size) for size in (1.1, 1.22, 1.08, .9, .96)]
    handing[0]["sound"] = "whirl_in" if event == "teleport_enter" else "whirl_out"
    return [("default", "one_shot_loop", spinning),
            (event, "one_shot", [*handing, step(None, 1, event_self="default"), step(None, 1, event_linked=f"{event}_finished")])]


BLOWING = [("default", "one_shot_loop", frames("blow_0", "blow_1", "blow_2", "blow_3", each=140))]
WALK = frames(*["walk_0", "walk_1"] * 6, each=130)
