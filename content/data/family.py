"""How the family moves, and when: the three data files of each member, all from two tables."""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, description, object_type, text
from characters._poses import CELL, cell
from palettes import FAMILY

BODY = 60  # wide in the game, which draws a sheet's cell as wide as the body unless told

# Animation: its poses with their milliseconds, and the animation that follows. Without one it repeats.
MOVES = {
    "default": ([("idle_0", 380), ("idle_1", 320)] * 3 + [("blink", 110), ("idle_0", 300), ("blink", 90)], None),
    "default2": ([("idle_0", 360), ("idle_1", 320), ("idle_0", 360), ("blink", 110), ("ahead", 400), ("ahead", 400),
                  ("blink", 90), ("idle_0", 360), ("idle_1", 320), ("behind", 400), ("behind", 200), ("blink", 90)]
                 + [("hum_0", 280), ("hum_1", 280)] * 3
                 + [("idle_0", 360), ("idle_1", 320), ("blink", 110), ("ahead", 300), ("wink", 400)], None),
    "platform_balance": ([("balance_0", 110), ("balance_1", 90), ("balance_2", 110), ("balance_3", 90)], None),
    "platform_recover": ([("phew_0", 350), ("phew_1", 350)], "default2"),
    "launch": ([("launch_0", 50), ("launch_1", 180)], "fly_up"),
    "fly_up": ([("fly_0", 110), ("fly_1", 110)], None),
    "top": ([("top_0", 160), ("top_1", 200)], "falling_soon"),
    "falling_soon": ([("top_0", 90), ("top_1", 90)], None),
    "fall": ([("fall_0", 80), ("fall_1", 80)], None),
    "fall_arc": ([("dive_0", 120), ("dive_1", 120)], None),
    "bounce": ([("squash_0", 60), ("stretch_0", 140)], "fly_up"),
    "bounce_again": ([("squash_1", 60), ("stretch_1", 140)], "fly_up"),
    "rest": ([("rest_0", 400), ("rest_1", 400), ("blink", 90), ("shrug", 400), ("shrug", 300)], None),
    "win_0": ([("win0_0", 400), ("win0_1", 300), ("win0_0", 200), ("win0_1", 300)], None),
    "win_1": ([("win1_0", 170), ("win1_1", 170)], None),
    "win_2": ([("win2_0", 170), ("win2_1", 170)], None),
    "win_3": ([("win3_0", 110), ("win3_1", 210)], None),
    "win_4": ([("win3_0", 80), ("win4_0", 170), ("win3_0", 80), ("win4_1", 170)], None),
    "win_5": ([("win5_0", 90), ("win5_1", 180), ("win5_0", 90), ("win5_2", 180)], None),
    "fail": ([("fail_0", 260), ("fail_1", 260)], "sob"),
    "sob": ([("sob_0", 160), ("sob_1", 160)], None),
}

SOUNDS = {"fail_0": "ouch"}

# Rule, its condition, and the rules that must wait while it is the last one applied. Tried in this
# order whenever the motion changes. A rule never fires while its own animation is the last one
# started, so a second band contact in a row needs a second rule. What follows by itself (see MOVES)
# waits here, or it would cut the launch and the bounce short.
RULES = (
    ("default2", "RESPAWNED", ""),
    ("platform_balance", "OFF_BALANCE", ""),
    ("platform_recover", "WAS_OFF_BALANCED_LAST_FRAME && (OFF_BALANCE == 0)", "default2"),
    ("launch", "LAUNCHED", "fly_up"),
    ("bounce", "CONTACT_GOMBLE", "fly_up"),
    ("bounce_again", "CONTACT_GOMBLE", "fly_up"),
    ("fly_up", "GOING_UP", ""),
    ("top", "HIGHEST_POINT", ""),
    ("fall", "COMING_DOWN_STRAIGHT", "top:fall_arc"),
    ("fall_arc", "COMING_DOWN_IN_ARC", "top:fall"),
    ("rest", "AT_REST", "top"),
    ("win_5", "SUCCESS && FIVE_PEPPERS", ""),
    ("win_4", "SUCCESS && FOUR_PEPPERS", ""),
    ("win_3", "SUCCESS && THREE_PEPPERS", ""),
    ("win_2", "SUCCESS && TWO_PEPPERS", ""),
    ("win_1", "SUCCESS && ONE_PEPPER", ""),
    ("win_0", "SUCCESS && NO_PEPPERS", ""),
    ("fail", "FAILURE", ""),
)


def files():
    for member in FAMILY:
        descriptions, types = Element("anim_descriptions"), Element("anim_objects")
        for name, (poses, following) in MOVES.items():
            description(descriptions, f"{member}_{name}", steps(member, poses, following))
        object_type(types, f"{member}_animObj", [(name, f"{member}_{name}", "one_shot" if following else "one_shot_loop")
                                                 for name, (_, following) in MOVES.items()], member)
        yield f"data/animations/anim_character_asset_descriptions__{member}.xml", text(descriptions)
        yield f"data/animations/anim_object_info__character_{member}.xml", text(types)
        yield f"data/character/evaluators__{member}.xml", text(rules())


def steps(member, poses, following):
    for pose, milliseconds in poses:
        heard = {"sound": SOUNDS[pose]} if pose in SOUNDS else {}
        yield {"image": "{}_{}_{}".format(member, *cell(pose)), "nextstep": milliseconds,
               "scale_x": CELL / BODY, "scale_y": CELL / BODY, **heard}
    if following:  # a short step of its own: a step that is entered twice sends its event twice
        yield {"nextstep": 1, "event_self": following, "scale_x": CELL / BODY, "scale_y": CELL / BODY}


def rules():
    root = Element("evaluators")
    character = SubElement(root, "Character")
    for name, condition, waiting in RULES:
        rule = SubElement(character, "animation", TYPE=name)
        child(rule, "condition", condition)
        if waiting:
            child(rule, "equivalent", waiting)
    return root
