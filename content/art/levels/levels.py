"""First shapes, to build levels with."""
from palettes import TABLES
from shapes import ball, box, flat, line, oval, plank, solid, svg, pepper

ROUND = {"peg": "warm", "moving_point": "cream", "rotating_point": "cream", "tomato": "band", "lime_wedge": "accent", "guacamole_bowl": "main", "avocado_a": "second", "avocado_b": "second",
         "sun_blow": "warm", "sun_blow_reverse": "warm", "power_up": "warm", "smoker": "far"}
SIZES = dict(peg=(24, 24), moving_point=(30, 30), rotating_point=(30, 30), tomato=(60, 60), lime_wedge=(60, 60), guacamole_bowl=(100, 100), avocado_a=(64, 72), avocado_b=(100, 100),
             sun_blow=(84, 84), sun_blow_reverse=(84, 84), power_up=(64, 64), smoker=(130, 110),
             platform_entrance=(150, 60), platform_exit=(150, 60), platform_spring=(70, 50), platform_bottom=(110, 40),
             straight_bar_short=(120, 16), straight_bar=(200, 16), straight_bar_long=(320, 16), round_bar=(130, 130), round_bar_big=(240, 240),
             tortilla_full=(200, 60), tortilla_empty=(200, 60), cactus_mad=(76, 96), cactus_horizontal=(170, 50), cactus_vertical=(50, 170),
             hot_sauce=(56, 120), cactus_girl=(70, 80), cactus_boy=(70, 80), salsa_bottle=(56, 170), stretcher=(50, 160),
             stretcher_flame=(60, 160), stretch_house=(84, 70), squirter=(70, 90),
             cannon_raw=(110, 84), cannon_rotator=(110, 84), stretch_gap=(30, 20), teleport_entrance=(84, 84), teleport_exit=(84, 84),
             teleport_inversed_entrance=(84, 84), teleport_inversed_exit=(84, 84), platform_static=(160, 30))
SHARED = {"peg", "moving_point", "rotating_point", "power_up", "cannon_raw", "cannon_rotator", "stretch_gap", "teleport_entrance", "teleport_exit",
          "teleport_inversed_entrance", "teleport_inversed_exit", "platform_static"}


def pictures():
    for table, colours in TABLES.items():
        yield f"assets/levels/{table}/background.png", svg(1024, 768, flat(box(0, 0, 1024, 768), colours.sky), flat(box(0, 600, 1024, 200), colours.haze)), 1024, 768
        for name in SIZES.keys() - SHARED:
            yield one(table, name, colours)
    for name in SHARED:
        yield one("shared", name, TABLES["tex_mex"])
    yield "assets/levels/shared/red_pepper.png", svg(48, 48, pepper(24, 25, 40)), 48, 48
    for name, colour in (("indicator_light", "#ffffff"), ("indicator_dark", "#ba4c2e")):
        yield f"assets/levels/shared/{name}.png", svg(40, 40, flat(oval(20, 20, 14), colour, .7)), 40, 40


def one(folder, name, colours):
    w, h = SIZES[name]
    if "platform_e" in name:
        drawn = plank(2, 2 if name == "platform_entrance" else 14, w - 4, 32, colours.main)
    elif "round_bar" in name:
        drawn = line(oval(w / 2, h / 2, w / 2 - 8), colours.cream, 10)
    elif name in ROUND:
        drawn = solid(oval(w / 2, h / 2, w / 2 - 3, h / 2 - 3), colours[ROUND[name]])
    else:
        role = "accent" if "cactus" in name else "cream" if "bar" in name else "second" if folder == "shared" else "main"
        drawn = solid(box(2, 2, w - 4, h - 4, 10), colours[role])
    return f"assets/levels/{folder}/{name}.png", svg(w, h, drawn), w, h
