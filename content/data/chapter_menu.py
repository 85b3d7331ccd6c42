"""The chapter menu: a column for each table with its three acts, and below them the way to everything else."""

from xml.etree.ElementTree import Element

from _screens import INK, MENUS, WHITE, action, element, words
from _steps import animation, frames, glide, size, still
from _xml import description, object_type, text

COLUMN, GAP = 190, 10  # all four are seen on a screen of 800
LEFT, TOP = -(4 * COLUMN + 3 * GAP) // 2, -196  # of the columns, from the middle of the screen
MOM = 345  # stands on the floor, beside the last button
ACT_X, ACT_Y, ACT_STEP = 35, 76, 104
FEATURE_STEP = 174

# Name, place in the row, text, action, and its two locks.
FEATURES = (
    ("build", 0, "ChapterMoreBuild", "goToEditorScreen", "build"),
    ("mylevels", 1, "ChapterMyLevels", "goToMyLevelScreen", "mylevels"),
    ("featured", 2, "ChapterMoreFeatured", "goToFeaturedScreen", "mylevels"),
    ("topweekly", 3, "ChapterMoreTopWeekly", "goToTopWeeklyScreen", "mylevels"),
)
ARROWS = {"tutorial_arrow_chapter_build": 0, "tutorial_arrow_chapter_featured": 2, "tutorial_arrow_chapter_top_weekly": 3}

# They duck behind the awning and come up again; mom hops.
DUCKS = glide((180, dict(shift_y=0)), (700, dict(shift_y=66)), (1, dict(shift_y=66)), (160, dict(shift_y=66)), (110, dict(shift_y=-7)), (0, dict(shift_y=0)))
HOPS = glide((110, dict(shift_y=0, **size(1))), (170, dict(shift_y=4, **size(1.1, .88))), (190, dict(shift_y=-34, **size(.95, 1.06))),
             (90, dict(shift_y=2, **size(1.08, .92))), (0, dict(shift_y=0, **size(1))))
FAMILY = [(f"ui_main_menu_peek_{i}", DUCKS, (5000 + 900 * i, 16000)) for i in range(1, 5)] + [("ui_main_menu_mom", HOPS, (1500, 5000))]


def files():
    yield "data/menu_screen/chapterMenuScreen.xml", text(screen())
    yield from animations()


def screen():
    root = Element("screen")
    element(root, "Background", "ui_main_menu_bg", "ui_main_menu_bg")
    for chapter in range(1, 5):  # the family looks over the awnings
        name = f"ui_main_menu_peek_{chapter}"
        element(root, "Image", name, animObject=name, w=110, h=72, anchor="center",
                offsetX=LEFT + (chapter - 1) * (COLUMN + GAP) + COLUMN // 2, offsetY=TOP - 35)
    element(root, "Image", "ui_main_menu_mom_shadow", "ui_main_menu_mom_shadow", anchor="bottom_center", offsetX=MOM - 36, offsetY=-31)
    element(root, "Image", "ui_main_menu_mom", animObject="ui_main_menu_mom", w=96, h=96, anchor="bottom_center", offsetX=MOM, offsetY=-66)
    board = element(root, "MenuBillboard", "ui_main_menu_billboard", "ui_main_menu_billboard", anchor="top_center",
                    offsetX=-310, offsetY=6)
    words(board, "subtitle", "news", 24, INK, x=30, y=29, width=560, height=40)
    element(board, "subasset", "ui_main_menu_billboard_frame", "ui_main_menu_billboard_frame")

    settings = element(root, "Button", "ui_main_menu_settings_button", "ui_main_menu_settings_button", TYPE="chapterMenuScreen",
                       anchor="top_right", offsetX=-88, offsetY=4)
    action(settings, "chapterMenuScreen", "actionLaunchSettings")

    acts = element(root, "ChapterContainer", "container_level_buttons", anchor="center", offsetX=LEFT, offsetY=TOP)
    for chapter in range(1, 5):
        x = (chapter - 1) * (COLUMN + GAP)
        element(acts, "subasset", f"ui_main_menu_chapter_{chapter}", f"ui_main_menu_chapter_{chapter}", x=x)
        words(acts, "TextField", f"chapter_{chapter}", 26, INK, textID=f"Chapter{chapter}Name", x=x + 12, y=16, width=COLUMN - 24, height=36)
        for number in range(1, 4):
            act(acts, chapter, number, x + ACT_X, ACT_Y + (number - 1) * ACT_STEP)

    more = element(root, "ChapterContainer", "container_feature_buttons", anchor="bottom_center", offsetX=-396, offsetY=-100)
    for name, place, title, function, lock in FEATURES:
        picture = f"ui_main_menu_{name}_button"
        button = element(more, "Button", picture, picture, x=place * FEATURE_STEP, lockedSound="ui_button_locked")
        action(button, "chapterMenuScreen", function)
        words(button, "subasset", f"{name}_title", 17, WHITE, textID=title, x=4, y=62, width=160, height=26)
        element(button, "subasset", f"{picture}_lock", f"{picture}_lock", TYPE="image")
        key = f"ui_main_menu_{lock}_button_lock_ol"
        element(button, "subasset", key, key, TYPE="image", x=62, y=5)
    for name, place in ARROWS.items():
        element(more, "Button", name, animObject=name, x=place * FEATURE_STEP + 84, y=-40, w=64, h=72, noFunction="true", show="false")
    return root


def act(parent, chapter, number, x, y):
    button = element(parent, "Button", f"act_{chapter}_{number}", f"ui_main_menu_act_{chapter}", x=x, y=y)
    action(button, "chapterMenuScreen", "handleNextChapter", chapter, number)
    element(button, "subasset", "act_button_halo", TYPE="image", animObject="act_button_halo", x=60, y=48, w=178, h=178)
    words(button, "subasset", "number", 46, WHITE, textstring=number, x=10, y=4, width=100, height=58)
    element(button, "subasset", "ui_main_menu_act_lock", "ui_main_menu_act_lock", TYPE="image")
    element(button, "subasset", "ui_main_menu_bubble", "ui_main_menu_bubble", TYPE="image", x=14, y=66)
    words(button, "subasset", "txt_bubble_entry", 18, INK, x=40, y=70, width=62, height=24, textstring="0/50")
    element(button, "subasset", "ui_main_menu_picture", "ui_main_menu_picture", TYPE="image", x=96, y=-6)
    element(button, "subasset", "ui_main_menu_crown", "ui_main_menu_crown", TYPE="image", x=106, y=-24)


def animations():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    halo = dict(image="act_button_halo.png")
    folder = MENUS.rstrip("/")
    description(descriptions, "halo_still", [dict(**halo, nextstep=0, rotate=0, scale_x=1, scale_y=1)], folder=folder)
    description(descriptions, "halo_turns", [dict(nextstep=14000, rotate=0), dict(nextstep=0, rotate=360)], "TWEEN")
    description(descriptions, "halo_bursts", [dict(nextstep=time, scale_x=size, scale_y=size)
                                              for time, size in ((1, 1), (260, .2), (260, 1.7), (200, .9), (0, 1))], "TWEEN")
    object_type(types, "act_button_halo", [("default", "halo_still", "static"), ("rotate", "halo_turns", "one_shot_loop"),
                                           ("act_unlock", "halo_bursts", "one_shot")])
    description(descriptions, "chapter_arrow_still", [dict(image="tutorial_arrow_chapter.png", nextstep=0, shift_y=0)], folder=folder)
    description(descriptions, "chapter_arrow_hops", [dict(nextstep=380, shift_y=0), dict(nextstep=380, shift_y=-16)], "TWEEN")
    for name in ARROWS:
        object_type(types, name, [("default", "chapter_arrow_still", "static"), ("bouncy", "chapter_arrow_hops", "ping_pong_loop")])
    for name, move, waits in FAMILY:
        animation(descriptions, types, name, [
            still("default", name), ("timed", "one_shot", frames((f"{name}_2", 140), (name, 1)), 1800, 5000),
            ("timed", "one_shot", move, *waits)], folder)
    yield "data/animations/ui/screens/asset_descriptions__chapterMenuScreen.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__chapterMenuScreen.xml", text(types)
