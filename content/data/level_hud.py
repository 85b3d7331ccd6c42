"""What lies over a level: the way back, the clock, the tries, the abilities of the family, and the arrows of lessons.

The level shows through everywhere else, so nothing here may grow over what is played: see the margins of the levels.
"""

from xml.etree.ElementTree import Element, SubElement

from _screens import INK, WHITE, element
from _steps import animation, frame, glide
from _teaching import lessons
from _xml import child, text

LEVEL = "assets/ui/level/"
OUTLINED = dict(font="Gomble", fontcolor=WHITE, align="center", outlinesize=3, outlinecolor=INK)

# Whose button it is in the menu, and the picture of the ability in the bar.
FAMILY = {"dad": "trajectory", "mom": "magnet", "sis": "stoplock", "bros": "superclean", "gpop": "breakobstacle"}
HINT = "0xFFE27A"
BAR = 92, 8  # beside the way back
MENU = 178   # beside the bar: a tap that comes late must not hit what the menu shows in its place
# From one ability to the next in the menu, which ends before the clock. A thumb needs 94 on the small screen of a phone.
PORTRAIT = 76  # how wide each is
STEPS = (PORTRAIT, dict(maxWidth=911)), (94, dict(minWidth=912))


def files():
    yield "data/menu_screen/UIData.xml", text(hud())
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    for name, rows in {**{f"tutorial_arrow_{member}": pointing(f"tutorial_arrow_{member}") for member in FAMILY}, **GESTURES,
                        "tutorial_arrow_flight": flight()}.items():
        animation(descriptions, types, name, rows, LEVEL)
    yield "data/animations/ui/screens/asset_descriptions__UIData.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__UIData.xml", text(types)


def part(root, kind, name, anchor, x, y, /, picture=None, **values):
    """Something that stands at an edge or in the middle of the screen, offset by (x, y)."""
    return element(root, kind, name, picture and LEVEL + picture, TYPE="mainGameUI", anchor=anchor, offsetX=x, offsetY=y, **values)


def hud():
    root = Element("screen")
    part(root, "Image", "hud_back_button_frame", "top_left", 8, 8, "hud_back_button_frame")
    part(root, "Button", "hud_back_button_world", "top_left", 14, 14, "hud_back_button_world")
    timer = part(root, "Button", "gamehud_timer", "top_right", -162, 0, "gamehud_timer", animateButton="false")
    element(timer, "subasset", "gamehud_txt_time", TYPE="text", x=52, y=8, width=96, height=28, textstring="00 00 00", fontsize=20,
            **OUTLINED)
    part(root, "Image", "gamehud_img_nb_tries", "top_right", -162, 42, "gamehud_img_nb_tries")
    part(root, "TextField", "gamehud_txt_nb_tries", "top_right", -112, 51, textID="UINbTries", width=100, height=28, fontsize=20, **OUTLINED)
    part(root, "TextField", "gamehud_txt_level", "top_center", -250, 88, width=500, height=60, fontsize=36, **OUTLINED)
    bar(root)
    for step, screens in STEPS:
        menu(root, step, screens)
    for level in lessons().values():
        for kind, (name, thing) in level.items():
            if kind == "arrow":
                hint(root, f"Hint{name.title()}")
                gesture(root, name, thing)
            if kind == "ability":
                for step, screens in STEPS:
                    highlights(root, name, thing, step, screens)
    return root


def bar(root):
    """In flight: what the character can do, in one place for all of them."""
    x, y = BAR
    part(root, "Image", "ui_powerup_power_frame", "top_left", x, y, "ui_powerup_power_frame")
    for ability in FAMILY.values():
        name = f"ui_powerup_{ability}_icon"
        count(part(root, "Button", name, "top_left", x + 6, y + 6, name), "txt_powerup_amount", 46, 46)


def menu(root, step, screens):
    """Before the launch: everybody, and the whole family, who go on to the next level."""
    panel = part(root, "PowerupContainer", "ui_powerup_menu", "top_left", MENU, 2, **screens)
    beside = (step - PORTRAIT) // 2
    for place, member in enumerate((*FAMILY, "family")):
        name = f"ui_powerup_{member}_icon"
        button = element(panel, "Button", name, LEVEL + name, x=place * step + beside, y=0)
        if beside:
            children(SubElement(button, "touchArea", OFFSET_TYPE="parent"), offsetX=-beside, offsetY=0, width=step, height=84)
        lock = {"dad": None, "family": "ui_powerup_family_icon_empty"}.get(member, f"ui_powerup_{member}_lock")
        if lock:
            element(button, "subasset", lock, LEVEL + lock)
        count(button, f"txt_powerup_amount_{member}", 48, 52)
    for place, member in enumerate(FAMILY):
        arrow = f"tutorial_arrow_{member}"
        element(panel, "Button", arrow, x=place * step + step // 2, y=128, w=64, h=84, animObject=arrow, show="false", mouseEnabled="false")


def count(button, name, x, y):
    """How often it can still be used, on a badge."""
    element(button, "subasset", "ui_powerup_number", LEVEL + "ui_powerup_number", x=x, y=y)
    element(button, "subasset", name, TYPE="text", x=x - 4, y=y + 2, width=36, height=24, fontsize=18, **OUTLINED)


# --- lessons -------------------------------------------------------------------------------------

def hint(root, text):
    """A line below the name of the level, behind its things."""
    part(root, "TextField", text, "top_center", -350, 134, textID=text, width=700, height=40, fontsize=28, **{**OUTLINED, "fontcolor": HINT})


def gesture(root, name, thing):
    """A hand that does it, at the thing itself."""
    upright = thing.rail and abs(thing.rail[1] - thing.y) > abs(thing.rail[0] - thing.x)
    for sign, (dx, dy), (w, h) in SIGNS[name]:
        look = f"{sign}_upright" if upright else sign
        element(root, "Button", sign, TYPE="mainGameUI", x=thing.x + dx, y=thing.y + dy, w=w, h=h, animObject=look, mouseEnabled="false")


def highlights(root, name, thing, step, screens):
    """Bright in the dark: the button of the ability, then what to tap."""
    lesson = SubElement(root, "TutorialHighlight")
    children(lesson, name=f"tutorial_{name}", **screens)
    member = next(member for member, ability in FAMILY.items() if name in ability)
    hole(lesson, "top_left", MENU + list(FAMILY).index(member) * step - 2, 2, step + 4, 86)
    if thing:
        hole(lesson, "center", thing.x - 512 - 80, thing.y - 384 - 80, 160, 160, scalable="true")


def hole(lesson, anchor, x, y, width, height, **more):
    children(SubElement(lesson, "step"), anchor=anchor, offsetX=x, offsetY=y, width=width, height=height, **more)


def children(parent, **values):
    for key, value in values.items():
        child(parent, key, value)


def pointing(picture):
    return [("default", "static", [frame(picture, shift_y=0)]),
            ("bouncy", "one_shot_loop", glide((300, dict(shift_y=0)), (300, dict(shift_y=14)), (0, dict(shift_y=0))))]


def hidden(picture):
    """A HUD has all signs from the start; the event of its lesson shows each."""
    return "default", "static", [frame(picture, hide=1)]


PULL = -42, 150  # from the character, as far as the first level needs

# Where a sign stands from the thing that it is about, and its size: its picture lies around that point.
SIGNS = {
    "launch": [("tutorial_cursor_launch", (0, -16), (90, 130)), ("tutorial_arrow_launch", (46, -150), (90, 140))],
    "slide": [("tutorial_arrow_slide", (0, 12), (190, 140))],
    "rotate": [("tutorial_arrow_rotate", (0, 5), (170, 150))],
    "poke": [("tutorial_arrow_poke", (0, 19), (90, 130))],
    "rub": [("tutorial_arrow_rub", (0, 13), (140, 150))],
    "flight": [("tutorial_arrow_flight", (0, 19), (90, 130))],
}


def along(picture, event, *way):
    """A hand that goes to and fro."""
    return [hidden(picture), (event, "one_shot_loop", [frame(picture, 4000, hide=0)]), (event, "one_shot_loop", glide(*way))]


GESTURES = {
    # It comes, presses, pulls, lets go; and then the arrow shows where that leads.
    "tutorial_cursor_launch": [
        hidden("tutorial_cursor_launch"),
        ("launch", "one_shot_loop", [frame("tutorial_cursor_launch", 400, hide=0), frame("tutorial_cursor_launch_2", 1400),
                                     frame("tutorial_cursor_launch", 1200)]),
        ("launch", "one_shot_loop", glide(
            (600, dict(shift_x=0, shift_y=0, alpha=1)), (900, dict(shift_x=0, shift_y=0)), (500, dict(shift_x=PULL[0], shift_y=PULL[1], alpha=1)),
            (300, dict(alpha=0)), (700, dict(alpha=0))))],
    "tutorial_arrow_launch": [
        hidden("tutorial_arrow_launch"),
        ("launch", "one_shot_loop", [frame("tutorial_arrow_launch", 3000, hide=0, rotate=15)]),
        ("launch", "one_shot_loop", glide(
            (1700, dict(alpha=0, shift_x=0, shift_y=0)), (200, dict(alpha=0)), (700, dict(alpha=1, shift_x=0, shift_y=0)),
            (400, dict(alpha=1, shift_x=12, shift_y=-44)), (0, dict(alpha=0, shift_x=12, shift_y=-44))))],
    "tutorial_arrow_slide": along("tutorial_arrow_slide", "slide", *((500, dict(shift_x=x)) for x in (0, 70, 0, -70, 0))),
    "tutorial_arrow_slide_upright": along("tutorial_arrow_slide_upright", "slide", *((500, dict(shift_y=y)) for y in (0, 60, 0, -60, 0))),
    "tutorial_arrow_rotate": along("tutorial_arrow_rotate", "rotate", *((600, dict(rotate=angle)) for angle in (0, 25, 0, -25, 0))),
    "tutorial_arrow_poke": [hidden("tutorial_arrow_poke"),
                            ("poker", "one_shot_loop", [frame("tutorial_arrow_poke", 600, hide=0), frame("tutorial_arrow_poke_2", 350)])],
    "tutorial_arrow_rub": [hidden("tutorial_arrow_rub"),
                           ("rub", "one_shot_loop", [frame("tutorial_arrow_rub", 260, hide=0), frame("tutorial_arrow_rub_2", 260)])],
}


def flight():
    """A hand waits where something has to be moved in flight, and moves it in time."""
    push = next(push for level in lessons().values() for kind, (name, push) in level.items() if name == "flight")
    open_hand, pressed = "tutorial_cursor_launch", "tutorial_cursor_launch_2"
    come, press, pull = 250, 350, 400
    x, y = push.way
    there = dict(shift_x=x, shift_y=y)
    waits = max(push.after - come - press, 0)
    return [hidden(open_hand),
            ("flight", "one_shot", [frame(open_hand, come + waits, hide=0), frame(pressed, press + pull + 150), frame(open_hand, 300)]),
            ("flight", "one_shot", glide((come, dict(alpha=0, shift_x=0, shift_y=0)), (waits + press, dict(alpha=1, shift_x=0, shift_y=0)),
                                         (pull, dict(alpha=1, shift_x=0, shift_y=0)), (150, dict(alpha=1, **there)), (300, dict(alpha=1, **there)),
                                         (0, dict(alpha=0, **there))))]
