"""Where a flight starts and ends, boards, and what only shows where things can go or holds them up."""

from kind import Kind
from levels import _platforms, _props
from moves import AT_ONCE, frames, instead, step, still
from pieces import Offer, single

KINDS = (
    Kind("platform_entrance", "Door", _platforms.platform_entrance, (150, 60), values=dict(collision_height=36),
         brings=("platform_spring", "platform_bottom")),
    # The exit is hit at every frame of a landing, so that is one picture.
    Kind("platform_exit", "Door", _platforms.platform_exit, (150, 60), values=dict(collision_height=36, subObjects=[("exit_flag", 62, -44)]),
         moves=[still("idle"), ("idle", "static", [step("idle", 0)], 250, 250), ("hit", "static", [step("pressed", 0)]),
                ("victory", "one_shot", [step("party_0", 110, trigger_particle_fx=dict(name="confetti", shift_y=-20)),
                                         *frames(*["party_1", "party_0"] * 7, each=110)])]),
    Kind("platform_spring", "", _platforms.platform_spring, (70, 50), values=dict(layer=0)),
    Kind("platform_bottom", "", _props.platform_bottom, (110, 40), values=dict(layer=0)),
    Kind("exit_flag", "", _platforms.exit_flag, (70, 96), values=dict(layer=0),
         moves=[still("wave_0"), ("idle", "one_shot", frames(*["wave_0", "wave_1", "wave_2", "wave_3"] * 4, each=130), *AT_ONCE),
                ("victory", "one_shot", [instead("wave_0", 50), *frames(*["wave_1", "wave_2", "wave_3", "wave_0"] * 8, each=50)])]),

    # A board to bounce off or to rest on: lying it is a shelf, at 90 degrees a wall. The level's name lies over it.
    Kind("platform_static", "Door", _platforms.platform_static, (160, 30), values=dict(layer=0), shared=True, offers=(
        Offer("editor_board", "static", single("platform_static")),
        Offer("editor_board_upright", "static", single("platform_static", 90)),
        Offer("editor_board_down", "static", single("platform_static", 35)),
        Offer("editor_board_up", "static", single("platform_static", -35)))),

    Kind("grate", "Door", _platforms.grate, (160, 30), values=dict(layer=0)),

    # Rails and rings, where something can be moved to, and the paths of those who walk by themselves.
    Kind("straight_bar_short", "Bar", _platforms.straight_bar_short, (120, 16)),
    Kind("straight_bar", "Bar", _platforms.straight_bar, (200, 16)),
    Kind("straight_bar_long", "Bar", _platforms.straight_bar_long, (320, 16)),
    Kind("footpath_short", "Bar", _props.footpath_short, (120, 16)),
    Kind("footpath", "Bar", _props.footpath, (200, 16)),
    Kind("footpath_long", "Bar", _props.footpath_long, (320, 16)),
    Kind("round_bar", "Bar", _platforms.round_bar, (130, 130)),
    Kind("round_bar_big", "Bar", _platforms.round_bar_big, (240, 240)),
    Kind("round_bar_wide", "Bar", _platforms.round_bar_wide, (320, 320)),

    # What holds things up lies behind everything, also behind the finger of the last aim.
    Kind("crate", "Background", _props.crate, (104, 52)),
    Kind("swing", "Background", _props.swing, (192, 18)),
    Kind("rope", "Background", _props.rope, (12, 900)),

    # Walls are never zoomed: they must reach past the edges of the widest window.
    Kind("wall_horizontal", "Wall", values=dict(width=4096, height=100), shared=True),
    Kind("wall_vertical", "Wall", values=dict(width=100, height=4096), shared=True),
)
