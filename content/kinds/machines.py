"""Devices: what shoots, blows, swallows, stretches and smokes."""

from kind import TURNS, Kind, by_itself, solid
from levels import _machines
from moves import (BLOWING, CLEANABLE, POKED, REMOVABLE, cannon, fired, frames, heard, instead, killer, scaled, step, still, whirl)
from pieces import Offer, Part, single, together


def whirls(name, colour=""):
    """The two ends of a way."""
    names = f"teleport_{colour}entrance", f"teleport_{colour}exit"
    offer = Offer(name, "special_feature", together(Part(names[0], -90), Part(names[1], 90)))
    return (Kind(names[0], "Teleport", getattr(_machines, names[0]), (84, 84), whirl(1, "teleport_enter"), shared=True, offers=(offer,)),
            Kind(names[1], "Teleport", getattr(_machines, names[1]), (84, 84), whirl(-1, "teleport_exit"), shared=True))


def out_of_pot(name, editor_name):
    """It stretches as far as its handle, which authors see; its pot comes by itself."""
    piece = together(Part(name, 0, 0, 180), Part("rotating_point", 0, -176, 180))
    return dict(offers=(Offer(editor_name, "special_feature", piece, "Premium"),), beside=(("stretch_house", 0, 106),))


KINDS = (
    Kind("cannon_raw", "Cannon", _machines.cannon_raw, (110, 84),
         [*cannon("one_shot", 350, 250), ("shoot_raw", "one_shot", [step(None, 700), *fired("ShootCharacterFromAutoCannon")])],
         dict(launchVelocityNormal=12, **solid(54, 54)), shared=True, hangs=True, pose="empty", offers=(
             Offer("editor_cannon_up", "machines", single("cannon_raw", -90)),
             Offer("editor_cannon_right", "machines", single("cannon_raw", -45)),
             Offer("editor_cannon_left", "machines", single("cannon_raw", -135)))),
    Kind("cannon_rotator", "CannonRotator", _machines.cannon_rotator, (110, 84),
         [*cannon("one_shot_loop", 900, 350),
          ("shoot", "one_shot", [*fired("ShootCharacterFromCannon"), step(None, 1, event_self="ShootCharacterFromCannon_Finished")])],
         dict(launchVelocityNormal=12, **solid(54, 54), **TURNS), shared=True, hangs=True, pose="empty",
         offers=(Offer("editor_turning_cannon", "machines", single("cannon_rotator")),)),
    # Its window: a tap there fires, and a finger anywhere else turns the cannon.
    Kind("cannon_rotator_trigger", "CannonRotatorTrigger", values=dict(width=44, height=44), shared=True),

    Kind("sun_blow", "Fan", _machines.sun_blow, (90, 90), [*BLOWING, POKED], dict(action="None", subObjects=[("sun_middle", 0, 0), ("wind", 0, -120)]),
         dict(fish=_machines.puffer), beside=(("wind", 0, -74),), pose="blow_1", offers=(
             Offer("editor_sun", "machines", single("sun_blow"), "Regular"),
             Offer("editor_sun_right", "machines", single("sun_blow", 90), "Regular"),
             Offer("editor_sun_left", "machines", single("sun_blow", -90), "Regular"))),
    Kind("sun_blow_reverse", "Fan", _machines.sun_blow_reverse, (90, 90), [*BLOWING, POKED],
         dict(**by_itself("Rotate", .4, backAndForth="Yes", angleLimit=90), subObjects=[("sun_middle", 0, 0), ("beam", 0, -120)]),
         dict(fish=_machines.lighthouse), beside=(("beam", 0, -74),), pose="blow_1",
         offers=(Offer("editor_turning_sun", "machines", single("sun_blow_reverse"), "Premium"),)),
    # Unseen: the level editor puts its marks on the first part of a thing, and the air is none to tap.
    Kind("sun_middle", "", _machines.nothing, (8, 8), [still("nothing")], dict(layer=2)),
    Kind("wind", "", _machines.wind, (90, 150), BLOWING, dress=dict(fish=_machines.current)),
    Kind("beam", "", _machines.wind, (90, 150), BLOWING, dress=dict(fish=_machines.beam)),
    Kind("air_tunnel", "Air Tunnel", values=dict(width=60, height=150, force=4), shared=True),

    *whirls("editor_teleports"),
    *whirls("editor_inversed_teleports", "inversed_"),

    Kind("stretcher", "Stretcher", _machines.stretcher, (56, 168),
         [still("angry"), ("idle", "one_shot", [step("blink", 130), step("angry", 1)], 1500, 4000),
          *((event, "one_shot", [instead("shock", 600), step("angry", 1)]) for event in ("poke", "1", "2", "3")), *REMOVABLE],
         solid(32, 160), pose="angry", **out_of_pot("stretcher", "editor_stretcher")),
    # The game itself scales the flame when it is tapped: its moves must not.
    Kind("stretcher_flame", "StretcherScale", _machines.stretcher_flame, (60, 168),
         [("default", "static", [step("burn_0", 0, shift_x=0, shift_y=0)]), *REMOVABLE,
          ("flame", "one_shot_loop", frames("burn_0", "burn_1", "burn_2", "burn_3", each=100)),
          *((str(count), "one_shot", frames("burn_2", "burn_0", "burn_2", each=50)) for count in range(4))],
         solid(16, 108), **out_of_pot("stretcher_flame", "editor_flame")),
    Kind("stretch_house", "StretchHouse", _machines.stretch_house, (80, 70),
         [still("angry"), ("idle", "one_shot", [step("blink", 130), step("angry", 1)], 1500, 4000), POKED, *REMOVABLE,
          ("0", "one_shot", [step("angry", 1)]),
          *((count, "one_shot", [step("shock", 70, sound=sound), *scaled((110, 1.18, .86), (110, .93, 1.08), (210, 1, 1)), step("angry", 1)])
            for count, sound in (("1", "duck"), ("2", "duck_2"), ("3", "duck_3"))),
          ("clean_ability", "one_shot", [step("glad", 900, sound="ability_clean"), step("angry", 1)]), *CLEANABLE],
         solid(56, 60)),
    Kind("stretch_gap", "StretchGap", _machines.stretch_gap, (40, 18), shared=True),

    # A smoker that was wiped away is transparent, and "default" leaves it so; only "fade_in" brings it back.
    Kind("smoker", "Smoker", _machines.smoker, (130, 110),
         [still("whole"), ("idle", "one_shot", "breathe", 100, 600), *REMOVABLE,
          ("rub_stage2", "one_shot", [step("wiped_1", 1, sound="wipe")]), ("rub_stage3", "one_shot", [step("wiped_2", 1, sound="wipe_2")]),
          ("rub_stage4", "one_shot", [step("gone", 0, sound="wipe_3"), step("gone", 200), step(None, 1, alpha=0)]),
          ("fade_in", "one_shot", heard("goo_back", [step("whole", 70, alpha=size, scale_x=size, scale_y=size) for size in (.4, .7, 1)])
           + [step("grown", 160), step("whole", 1, alpha=1, scale_x=1, scale_y=1)]),
          ("clean_ability_small", "one_shot", [step(None, 1, sound="ability_clean", trigger_particle_fx=dict(name="foam"))]), *CLEANABLE],
         solid(90, 76), dict(bbq=_machines.smoke), pose="whole",
         offers=(Offer("editor_smoker", "special_feature", together(Part("smoker", 80), Part("squirter", -80)), "Regular"),)),
    Kind("squirter", "Obstacle", _machines.squirter, (56, 100),
         [*killer("angry", "squirt", step("glare", 800), step("angry", 1)),
          ("squirt", "one_shot", [step("squeeze", 260), step("squirt", 1, trigger_fx="sauce_shot", sound="squirt"), step("squirt", 420),
                                  step("angry", 1, event_linked="goo_fade_in"), step("angry", 1)])],
         solid(38, 78), dict(bbq=_machines.stove), hangs=True, pose="angry"),
)
