"""What ends a try when it is touched."""

from kind import SLIDES, Kind, by_itself, solid
from levels import _killers
from moves import AT_ONCE, WALK, automatic, frames, killer, step
from pieces import Offer, single


def offer(name, bundle):
    return (Offer(f"editor_{name}", "danger", single(name), bundle),)


KINDS = (
    Kind("cactus_mad", "Obstacle", _killers.cactus_mad, (90, 108),
         killer("angry", "evil", step("glare", 700), *frames("blink", "angry", "blink", "angry", each=130)),
         solid(50, 84), hangs=True, offers=offer("cactus_mad", "Starter"), pose="angry"),
    Kind("cactus_ball", "Obstacle", _killers.cactus_ball, (84, 84),
         killer("angry", "evil", step("glare", 700), *frames("blink", "angry", "blink", "angry", each=130)),
         solid(48, 48), dict(fish=_killers.urchin), hangs=True),
    Kind("cactus_horizontal", "Obstacle", _killers.cactus_horizontal, (180, 54),
         killer("angry", "evil", step("glare", 900), step("angry", 1)), solid(156, 34), offers=offer("cactus_horizontal", "Regular")),
    Kind("cactus_vertical", "Obstacle", _killers.cactus_vertical, (54, 180),
         killer("angry", "evil", step("glare", 900), step("angry", 1)), solid(34, 156), hangs=True,
         offers=offer("cactus_vertical", "Regular")),
    Kind("hot_sauce", "Obstacle", _killers.hot_sauce, (50, 130),
         killer("burn_0", "burn_3", *frames(*["burn_0", "burn_1"] * 5, *["burn_2", "burn_1"] * 2, each=110), waits=AT_ONCE),
         solid(32, 104), hangs=True, offers=offer("hot_sauce", "Regular")),

    # These can be pushed aside.
    Kind("cactus_gate", "Obstacle", _killers.cactus_gate, (180, 54), killer("angry", "evil", step("glare", 900), step("angry", 1)),
         dict(**SLIDES, **solid(156, 34))),
    Kind("cactus_lift", "Obstacle", _killers.cactus_lift, (54, 180), killer("angry", "evil", step("glare", 900), step("angry", 1)),
         dict(**SLIDES, **solid(34, 156))),
    Kind("cactus_girl", "Obstacle", _killers.cactus_girl, (72, 88), killer("angry", "shock", step("blink", 130), step("angry", 1)),
         dict(**SLIDES, **solid(44, 66)), offers=offer("cactus_girl", "Premium")),

    # These never rest.
    Kind("cactus_boy", "Obstacle", _killers.cactus_boy, (72, 88),
         automatic("walk_0", "evil", [*WALK, *frames("glare_0", "glare_1", "glare_0", "glare_1", each=130)]),
         dict(**by_itself("Translate", 1.5), **solid(44, 66)), offers=offer("cactus_boy", "Premium")),
    Kind("cactus_lid", "Obstacle", _killers.cactus_lid, (180, 60),
         automatic("walk_0", "evil", [*WALK, *frames("glare_0", "glare_1", "glare_0", "glare_1", each=130)]),
         dict(**by_itself("Translate", 1), **solid(156, 34)), dict(bbq=_killers.kettle_lid)),
    Kind("salsa_bottle", "Obstacle", _killers.salsa_bottle, (50, 176), automatic("spin_0", "spin_1", frames(*["spin_0", "spin_1"] * 5, each=110)),
         dict(**by_itself("Rotate", .6), **solid(28, 150)), dict(bbq=_killers.skewer), offers=offer("salsa_bottle", "Premium")),

    # A place, without a picture, that nobody may fly through. Who plays can't see it.
    Kind("teleport_death", "Teleport", values=dict(width=120, height=60), shared=True, passed_by=True,
         offers=(Offer("editor_teleport_death", "danger", single("teleport_death"), for_authors=True),)),
)
