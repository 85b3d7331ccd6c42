"""How everything in a level moves, and at which event.

A thing has rows of event, playback, steps, and for "idle" and "timed" the shortest and longest wait.
Steps are frames with their milliseconds, or the name of a move that all things share. "default" is a
still picture wherever the game may send it again: a loop would then run twice. A {} in the name of
a sound is the number of the chapter.
"""

from _steps import numbered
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


def shown_by_ability(event, sound, *names, each):
    return [("default", "static", [step(names[0], 0, hide=1)]), (event, "one_shot", [step(None, 1, sound=sound)]),
            (event, "one_shot_loop", [step(name, each, hide=0) for name in names])]


LOOTS = ("energy", "hearts", "magnet_ability", "trajectory_ability", "superclean_ability", "remove_ability",
         "stop_ability", "skip_ability")
BLOWING = [("default", "one_shot_loop", frames("blow_0", "blow_1", "blow_2", "blow_3", each=140))]
WALK = frames(*["walk_0", "walk_1"] * 6, each=130)

MOVES = {
    # shared by all tables
    "red_pepper": [still("idle"), ("idle", "one_shot", "wiggle", 600, 4000),
                   ("timed", "one_shot", [step("shine", 200), step("idle", 1)], 2500, 9000)],
    # The loot is named before any picture is there, so its loop must have the last word.
    "power_up": [still("closed"), ("timed", "one_shot", "wiggle", 1500, 4000),
                 *((loot, "one_shot_loop", [step(loot, 150)]) for loot in LOOTS)],
    "cannon_raw": [*cannon("one_shot", 350, 250),
                   ("shoot_raw", "one_shot", [step(None, 700), *fired("ShootCharacterFromAutoCannon")])],
    "cannon_rotator": [*cannon("one_shot_loop", 900, 350),
                       ("shoot", "one_shot", [*fired("ShootCharacterFromCannon"),
                                              step(None, 1, event_self="ShootCharacterFromCannon_Finished")])],
    "teleport_entrance": whirl(1, "teleport_enter"),
    "teleport_inversed_entrance": whirl(1, "teleport_enter"),
    "teleport_exit": whirl(-1, "teleport_exit"),
    "teleport_inversed_exit": whirl(-1, "teleport_exit"),
    "magnetzone": shown_by_ability("magnet_on", "ability_magnet", "pull_0", "pull_1", "pull_2", each=90),
    "trajectoryzone": shown_by_ability("trajectory_on", "ability_trajectory", "spark_0", "spark_1", each=260),

    "object_not_found": [still("idle")],
    # It flies in from the left, stays a moment, and is gone; only then is the level over.
    "skip_level": [("default", "static", [step("ride_0", 0, shift_x=-900)]),
                   ("skip_level", "one_shot", [step(None, time, shift_x=x) for time, x in ((500, -900), (1100, -20), (450, 20), (0, 950))]),
                   ("skip_level", "one_shot", [step(None, 1, sound="ability_skip")]),
                   ("skip_level", "one_shot", [*frames(*["ride_0", "ride_1"] * 11, each=90),
                                               step(None, 1, event_self="SkipLevelAnimFinished")])],

    # platforms: the exit is hit at every frame of a landing, so that is one picture
    "platform_exit": [still("idle"), ("idle", "static", [step("idle", 0)], 250, 250), ("hit", "static", [step("pressed", 0)]),
                      ("victory", "one_shot", [step("party_0", 110, trigger_particle_fx=dict(name="confetti", shift_y=-20)),
                                               *frames(*["party_1", "party_0"] * 7, each=110)])],
    "exit_flag": [still("wave_0"), ("idle", "one_shot", frames(*["wave_0", "wave_1", "wave_2", "wave_3"] * 4, each=130), *AT_ONCE),
                  ("victory", "one_shot", [instead("wave_0", 50), *frames(*["wave_1", "wave_2", "wave_3", "wave_0"] * 8, each=50)])],

    # carriers
    **{thing: [still("idle"), POKED, BOUNCED] for thing in ("tomato", "lime_wedge", "tortilla_full", "guacamole_bowl", "tortilla_empty")},
    "avocado_a": [still("walk_0"), ("idle", "one_shot", [*WALK, *frames("blink_0", "blink_1", each=90)], *AT_ONCE), POKED, BOUNCED,
                  ("gomblebounce", "one_shot", [instead("glad", 600)])],
    "avocado_b": [still("dizzy"), ("idle", "one_shot", [step("ouch", 220), step("dizzy", 1)], 900, 2500),
                  POKED, BOUNCED],

    # killers
    "cactus_mad": killer("angry", "evil", step("glare", 700), *frames("blink", "angry", "blink", "angry", each=130)),
    "cactus_horizontal": killer("angry", "evil", step("glare", 900), step("angry", 1)),
    "cactus_vertical": killer("angry", "evil", step("glare", 900), step("angry", 1)),
    "cactus_gate": killer("angry", "evil", step("glare", 900), step("angry", 1)),
    "cactus_girl": killer("angry", "shock", step("blink", 130), step("angry", 1)),
    "hot_sauce": killer("burn_0", "burn_3", *frames(*["burn_0", "burn_1"] * 5, *["burn_2", "burn_1"] * 2, each=110), waits=AT_ONCE),
    "cactus_boy": automatic("walk_0", "evil", [*WALK, *frames("glare_0", "glare_1", "glare_0", "glare_1", each=130)]),
    "salsa_bottle": automatic("spin_0", "spin_1", frames(*["spin_0", "spin_1"] * 5, each=110)),

    # devices
    "sun_blow": [*BLOWING, POKED],
    "sun_blow_reverse": [*BLOWING, POKED],
    "wind": BLOWING,
    "stretcher": [still("angry"), ("idle", "one_shot", [step("blink", 130), step("angry", 1)], 1500, 4000),
                  ("poke", "one_shot", [instead("shock", 600), step("angry", 1)]), *REMOVABLE],
    # The game itself scales the flame when it is tapped: its moves must not.
    "stretcher_flame": [("default", "static", [step("burn_0", 0, shift_x=0, shift_y=0)]), *REMOVABLE,
                        ("flame", "one_shot_loop", frames("burn_0", "burn_1", "burn_2", "burn_3", each=100)),
                        *((str(count), "one_shot", frames("burn_2", "burn_0", "burn_2", each=50)) for count in range(4))],
    "stretch_house": [still("calm"), ("idle", "one_shot", [step("blink", 130), step("calm", 1)], 1500, 4000), POKED, *REMOVABLE,
                      ("0", "one_shot", [step("calm", 1)]),
                      *((str(count), "one_shot", [step("shock", 500, sound=numbered("duck", count)), step("calm", 1)]) for count in (1, 2, 3)),
                      ("clean_ability", "one_shot", [step("glad", 900, sound="ability_clean"), step("calm", 1)]), *CLEANABLE],
    # A smoker that was wiped away is transparent, and "default" leaves it so; only "fade_in" brings it back.
    "smoker": [still("whole"), ("idle", "one_shot", "breathe", 100, 600), *REMOVABLE,
               ("rub_stage2", "one_shot", [step("wiped_1", 1, sound="wipe")]), ("rub_stage3", "one_shot", [step("wiped_2", 1, sound="wipe_2")]),
               ("rub_stage4", "one_shot", [step("gone", 0, sound="wipe_3"), step("gone", 200), step(None, 1, alpha=0)]),
               ("fade_in", "one_shot", heard("goo_back", [step("whole", 70, alpha=size, scale_x=size, scale_y=size) for size in (.4, .7, 1)])
                + [step("grown", 160), step("whole", 1, alpha=1, scale_x=1, scale_y=1)]),
               ("clean_ability_small", "one_shot", [step(None, 1, sound="ability_clean", trigger_particle_fx=dict(name="foam"))]), *CLEANABLE],
    "squirter": [*killer("angry", "squirt", step("glare", 800), step("angry", 1)),
                 ("squirt", "one_shot", [step("squeeze", 260), step("squirt", 1, trigger_fx="sauce_shot", sound="squirt"), step("squirt", 420),
                                         step("angry", 1, event_linked="goo_fade_in"), step("angry", 1)])],
}
