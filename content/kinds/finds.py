"""Who flies, what he finds, and what shows abilities at work."""

from kind import Kind
from levels import _finds, _platforms
from moves import frames, still, step

EMPTY = "$fx$"  # the name of a picture with nothing on it

# As heavy as this, it is launched up to 190 pixels high and 630 far: less than a level is wide, so it needs bands.
# These throw it back a little higher than it came from; light ones would give way near their ends.
BALL = dict(width=60, height=60, density=2.4, friction=0, restitution=.5)

LOOTS = ("energy", "hearts", "magnet_ability", "trajectory_ability", "superclean_ability", "remove_ability",
         "stop_ability", "skip_ability")


def shown_by_ability(event, sound, *names, each):
    return [("default", "static", [step(names[0], 0, hide=1)]), (event, "one_shot", [step(None, 1, sound=sound)]),
            (event, "one_shot_loop", [step(name, each, hide=0) for name in names])]


KINDS = (
    Kind("character", "Character", values=dict(name=EMPTY, **BALL), shared=True),
    Kind("projectedball", "ProjectedBall", values=BALL, shared=True),
    Kind("plank", "Plank", values=dict(width=100, height=12, density=100, friction=0, restitution=1.2), shared=True),

    Kind("red_pepper", "Mubos", _finds.red_pepper, (48, 48),
         [still("idle"), ("idle", "one_shot", "wiggle", 600, 4000),
          ("timed", "one_shot", [step("shine", 200), step("idle", 1)], 2500, 9000)], shared=True, passed_by=True),
    # The loot is named before any picture is there, so its loop must have the last word.
    Kind("power_up", "PowerUp", _finds.power_up, (64, 64),
         [still("closed"), ("timed", "one_shot", "wiggle", 1500, 4000), *((loot, "one_shot_loop", [step(loot, 150)]) for loot in LOOTS)],
         shared=True, passed_by=True),

    Kind("magnetzone", "MagnetZone", _platforms.magnetzone, (120, 120),
         shown_by_ability("magnet_on", "ability_magnet", "pull_0", "pull_1", "pull_2", each=90), shared=True),
    Kind("trajectoryzone", "Ornament", _platforms.trajectoryzone, (150, 60),
         shown_by_ability("trajectory_on", "ability_trajectory", "spark_0", "spark_1", each=260), shared=True),
    # It flies in from the left, stays a moment, and is gone; only then is the level over.
    Kind("skip_level", None, _finds.skip_level, (575, 266),
         [("default", "static", [step("ride_0", 0, shift_x=-900)]),
          ("skip_level", "one_shot", [step(None, time, shift_x=x) for time, x in ((500, -900), (1100, -20), (450, 20), (0, 950))]),
          ("skip_level", "one_shot", [step(None, 1, sound="ability_skip")]),
          ("skip_level", "one_shot", [*frames(*["ride_0", "ride_1"] * 11, each=90), step(None, 1, event_self="SkipLevelAnimFinished")])],
         shared=True),
    Kind("object_not_found", None, _finds.object_not_found, (60, 60), [still("idle")], shared=True),

    # Handles, for authors.
    Kind("moving_point", "Moving Point", _finds.moving_point, (30, 30), shared=True),
    Kind("rotating_point", "Rotating Point", _finds.rotating_point, (30, 30), shared=True),
)
