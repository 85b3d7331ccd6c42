"""What carries the pegs of bands. The two wide ones hold both ends of a band, 80 left and right of their middle; the
round ones hold one end each, the large ones near their rim."""

from kind import SLIDES, TURNS, Kind, by_itself, dishes
from levels import _carriers, _dishes
from moves import AT_ONCE, BOUNCED, POKED, WALK, frames, instead, step, still
from pieces import RIGHT, RIM, UP, Offer, pair, rocker

CARRIES = [still("idle"), POKED, BOUNCED]

KINDS = (
    Kind("peg", "Peg", _carriers.peg, (24, 24), shared=True),
    Kind("tomato", "Ornament", _carriers.tomato, (60, 60), CARRIES, dict(action="None"),
         dishes(_dishes.buoy, _dishes.peppermint, _dishes.kettle), hangs=True,
         offers=(Offer("editor_static_s_s", "static", pair("tomato", (-130, 0), (130, 0)), "Starter"),)),
    Kind("lime_wedge", "Ornament", _carriers.sliding(_carriers.lime), (60, 60), CARRIES, SLIDES,
         dishes(*map(_carriers.sliding, (_dishes.life_belt, _dishes.lollipop, _dishes.corn))), offers=(
             Offer("editor_lime_pair", "slide", pair("lime_wedge", (-100, 100), (100, 100), rail=UP), "Starter"),
             Offer("editor_lime_pair_flat", "slide", pair("lime_wedge", (-100, -80), (-100, 80), rail=RIGHT), "Starter"))),
    Kind("tortilla_full", "Ornament", _carriers.sliding_rocker(_carriers.lime), (204, 92), CARRIES, SLIDES,
         dishes(*map(_carriers.sliding_rocker, (_dishes.life_belt, _dishes.lollipop, _dishes.corn))), offers=(
             Offer("editor_tortilla", "slide", rocker("tortilla_full", UP), "Starter"),
             Offer("editor_tortilla_flat", "slide", rocker("tortilla_full", RIGHT), "Starter"))),
    Kind("guacamole_bowl", "Ornament", _carriers.guacamole_bowl, (100, 100), CARRIES, TURNS,
         dishes(_dishes.ships_wheel, _dishes.doughnut, _dishes.sauce_bowl), ring="round_bar", hangs=True,
         offers=(Offer("editor_bowl_pair", "rotate", pair("guacamole_bowl", (-110, 0), (110, 0), peg=RIM), "Regular"),)),
    Kind("tortilla_empty", "Ornament", _carriers.turning_rocker(), (204, 92), CARRIES, TURNS, ring="round_bar_big",
         offers=(Offer("editor_turning_tortilla", "rotate", rocker("tortilla_empty"), "Regular"),)),
    # The same for bands of 240: see `rocker` in content/levels/_level.py.
    Kind("tortilla_full_wide", "Ornament", _carriers.sliding_rocker(_carriers.lime, 120), (284, 92), CARRIES, SLIDES,
         dishes(*(_carriers.sliding_rocker(end, 120) for end in (_dishes.life_belt, _dishes.lollipop, _dishes.corn)))),
    Kind("tortilla_empty_wide", "Ornament", _carriers.turning_rocker(120), (284, 92), CARRIES, TURNS, ring="round_bar_wide"),
    Kind("windmill", "Ornament", _carriers.windmill, (204, 164), CARRIES, by_itself("Rotate", .35), hangs=True),
    Kind("avocado_a", "Ornament", _carriers.avocado_a, (66, 80),
         [still("walk_0"), ("idle", "one_shot", [*WALK, *frames("blink_0", "blink_1", each=90)], *AT_ONCE), POKED, BOUNCED,
          ("gomblebounce", "one_shot", [instead("glad", 600)])],
         by_itself("Translate", 1.5), dishes(_dishes.penguin, _dishes.gummy_bear, _dishes.corn_cob),
         offers=(Offer("editor_avocado_pair", "moving", pair("avocado_a", (-100, 100), (100, 100), rail=UP), "Regular"),)),
    Kind("avocado_b", "Ornament", _carriers.avocado_b, (100, 100),
         [still("dizzy"), ("idle", "one_shot", [step("ouch", 220), step("dizzy", 1)], 900, 2500), POKED, BOUNCED],
         by_itself("Rotate", .5), hangs=True,
         offers=(Offer("editor_turning_avocados", "moving", pair("avocado_b", (-110, 0), (110, 0), peg=RIM), "Regular"),)),
)
