"""The menus behind the chapter menu: each a room of its own, with a title, a way back and a list."""

from xml.etree.ElementTree import Element, SubElement

from _screens import INK, SOFT, WHITE, action, element, words
from _xml import child, description, object_type, text

HUD, KIT = "assets/ui/hud/", "assets/ui/kit/"
SLOTS = 18  # for the player's own levels
SKETCHES = 6  # of levels that nobody has loaded yet, see art/menus/rooms.py
TOP = -150  # of what is in a room, from the middle of the screen


def files():
    yield "data/menu_screen/playerEditorLevelMenuScreen.xml", text(builder())
    yield "data/menu_screen/featuredMenuScreen.xml", text(featured())
    yield "data/menu_screen/topWeeklyMenuScreen.xml", text(top_weekly())
    yield "data/menu_screen/challengeMenuScreen.xml", text(challenges())
    yield "data/menu_screen/profileMenuScreen.xml", text(profile())
    yield from animations()


def room(name, getter, picture, title="", anchor="top_center", middle=0):
    """The title stands about `middle`, from its anchor."""
    root = Element("screen")
    element(root, "Background", picture, picture)
    element(root, "Image", "hud_back_button_frame_red", HUD + "hud_back_button_frame_red", anchor="top_left", offsetX=8, offsetY=6)
    back = element(root, "Button", "hud_back_button", HUD + "hud_back_button", TYPE=name, anchor="top_left", offsetX=14, offsetY=12)
    action(back, getter, "backButtonPressed")
    element(root, "Image", "screen_title", "screen_title", anchor=anchor, offsetX=middle - 230, offsetY=80)
    words(root, "TextField", "txt_level_created", 30, WHITE, textID=title, anchor=anchor, offsetX=middle - 180, offsetY=92, width=360, height=44)
    return root


def arrows(parent, y):
    for way in ("previous", "next"):
        element(parent, "Button", f"arrow_{way}", f"{KIT}round_{way}", TYPE=f"arrow-{way}", y=y)


def hearts(parent, name, x, y):
    """Five places, and what fills them."""
    for i in range(5):
        element(parent, "subasset", f"heart_place_{i}", "display_heart_empty", TYPE="image", x=x + 27 * i, y=y)
    for i in range(5):
        element(parent, "subasset", f"{name}_{i}", "display_heart", TYPE="image", x=x + 27 * i, y=y)


def figures(button, hearts_name):
    """How often a level was played, how much it is liked, and whether the player may still say so, over one of the sketches."""
    for number in range(SKETCHES):
        element(button, "subasset", f"level_sketch_{number}", f"level_sketch_{number}", TYPE="image", x=18, y=10, show="false")
    element(button, "subasset", "views", "views", TYPE="image", x=14, y=14)
    words(button, "subasset", "amount_view_text", 18, INK, x=42, y=12, width=50, height=26, textstring="0")
    hearts(button, hearts_name, 20, 60)
    element(button, "subasset", "unrated_level_heart", "unrated_level_heart", TYPE="image", x=130, y=2, show="false")


def builder():
    root = room("playerEditorLevelScreen", "builderMenuScreen", "builder_bg", "ChapterMoreBuild")
    grid = element(root, "ScrollableContainer", "builder_slots", anchor="center", offsetX=0, offsetY=0, viewableY=TOP, marginX=90,
                   frameWidth=20, arrowSpacing=10, componentWidth=190, componentHeight=150, componentSpacingX=16,
                   componentSpacingY=16, numOfComponents=SLOTS, maskHeight=340)
    SubElement(grid, "subasset", TYPE="frame-list")
    arrows(grid, TOP + 130)
    for slot in range(1, SLOTS + 1):
        button = element(grid, "Button", f"builder_slot_{slot}", f"builder_page_{slot % SKETCHES}")
        action(button, "builderMenuScreen", "builderButtonPressed", slot)
        element(button, "subasset", "builderButton_created_new", "builderButton_created_new", TYPE="image")
        words(button, "subasset", "editor_level_button_text_new", 22, SOFT, x=10, y=108, width=170, height=34, textstring=slot)
        if slot == 1:
            element(button, "subasset", "builderButton_tutorial_arrow", TYPE="image", animObject="builderButton_tutorial_arrow",
                    x=172, y=132, w=40, h=64, show="false")
    return root


def featured():
    root = room("featuredMenuScreen", "featuredScreen", "featured_bg", "ChapterMoreFeatured")
    for i in range(6):
        name = f"featured{i + 1}"
        button = element(root, "Button", name, name, TYPE="featuredMenuScreen", anchor="center", offsetX=-395 + i % 3 * 264,
                         offsetY=TOP + i // 3 * 214)
        action(button, "featuredScreen", "featuredButtonPressed", i + 1)
        words(button, "subasset", name, 20, SOFT, x=44, y=168, width=174, height=26, textstring=i + 1)
    return root


def top_weekly():
    root = room("topWeeklyMenuScreen", "topWeeklyScreen", "topweekly_bg", "ChapterMoreTopWeekly")
    words(root, "TextField", "weekly_none", 30, INK, textID="WeeklyNone", anchor="center", offsetX=-260, offsetY=TOP + 150, width=520, height=90,
          wordWrap="true", show="false")
    grid = element(root, "ScrollableContainer", "top_weekly", anchor="center", offsetX=0, offsetY=0, viewableY=TOP, marginX=90,
                   frameWidth=20, arrowSpacing=10, componentWidth=176, componentHeight=132, componentSpacingX=18,
                   componentSpacingY=16, numOfComponents=0, maskHeight=450)
    SubElement(grid, "subasset", TYPE="frame-list")
    arrows(grid, TOP + 186)
    button = element(SubElement(grid, "TemplateButton"), "Button", "top_weekly_level", "level_button_weekly")
    action(button, "topWeeklyScreen", "topWeeklyButtonPressed")
    words(button, "subasset", "top_weekly_name", 20, SOFT, x=12, y=93, width=152, height=28, textstring="")
    figures(button, "weekly_heart")
    return root


def challenges():
    root = room("challengeMenuScreen", "challengeScreen", "challenge_bg", "ChallengesTitle")
    words(root, "TextField", "challenges_none", 28, INK, textID="ChallengesNone", anchor="center", offsetX=-260, offsetY=TOP + 250, width=520, height=80,
          wordWrap="true", show="false")
    rows = element(root, "ScrollableElement", "challenges", anchor="center", offsetX=-320, offsetY=TOP, ViewableX=0, ViewableY=0,
                   ViewableWidth=640, ViewableHeight=378, ViewableVerticalElements=3, componentSpacingY=14)
    element(rows, "ArrowPrevious", "challenge_previous", KIT + "round_up", x=660, y=70)
    element(rows, "ArrowNext", "challenge_next", KIT + "round_down", x=660, y=240)
    node = SubElement(SubElement(rows, "Template"), "ChallengeNode")
    child(node, "name", "challenge_node")
    element(node, "mainBody", "mainBody", "mainBody")
    element(node, "resignButtonFrame", "resignButtonFrame", "resignButtonFrame", x=448, y=16)
    element(node, "acceptButtonFrame", "acceptButtonFrame", "acceptButtonFrame", x=536, y=12)
    resign = element(node, "resignButton", "resignButton", "resignButton", x=453, y=20)
    action(resign, "challengeScreen", "actionResignChallenge")
    accept = element(node, "acceptButton", "acceptButton", "acceptButton", x=541, y=16)
    action(accept, "challengeScreen", "actionAcceptChallenge")
    element(accept, "subasset", "energy_bolt", "energy_bolt", TYPE="image", x=56, y=-6)
    words(node, "challengeText", "challenge_text", 19, INK, x=222, y=22, width=212, height=74, wordWrap="true", textstring="")
    words(node, "challengerScore", "challenger_score", 19, INK, x=16, y=74, width=78, height=26, textstring="")
    words(node, "playerScore", "player_score", 19, INK, x=128, y=74, width=78, height=26, textstring="?")
    return root


def profile():
    """At its right stands the bar of friends."""
    root = room("profileMenuScreen", "profileScreen", "profile_bg", anchor="top_left", middle=378)
    gift = element(root, "Button", "send_gift", KIT + "button_pink_small", TYPE="profileMenuScreen", anchor="top_left", offsetX=12, offsetY=90)
    action(gift, "profileScreen", "sendGift")
    words(gift, "subasset", "send_gift_title", 17, WHITE, x=6, y=7, width=116, height=44, wordWrap="true", textID="ProfileSendGift")
    for i, kind in enumerate(("pepper", "heart")):
        gauge(root, kind, 88 + 274 * i, TOP - 72)
    levels(root, "userMaps", TOP - 6, 2, "profileButtonPressed")
    words(root, "TextField", "rated_title", 23, INK, textID="RatedMapsTitle", anchor="left_center", offsetX=84, offsetY=TOP + 278, width=570, height=32)
    levels(root, "userRatedMaps", TOP + 312, 1, "lastRatedButtonPressed")
    return root


def gauge(root, kind, x, y):
    """How far the player is on the way to his next level, on his own page."""
    name = f"progressbar_{kind}_level"
    bar = element(root, "ProgressBar", name, name, anchor="left_center", offsetX=x, offsetY=y, fill_type="width", mouseEnabled="false")
    # Its name must not say "pepper": such pictures are peppers that the game counts.
    full = f"{'red' if kind == 'pepper' else 'pink'}_level_full"
    element(bar, "subasset", full, full, TYPE="image", x=69, y=21)
    words(bar, "subasset", "level_number", 17, WHITE, x=32, y=31, width=28, height=24, textstring="")
    words(bar, "subasset", "level_amount", 20, INK, x=178, y=16, width=76, height=28, textstring="")


def levels(root, name, y, rows, function):
    grid = element(root, "ScrollableElement", name, anchor="left_center", offsetX=0, offsetY=y, ViewableX=84, ViewableY=0,
                   ViewableWidth=552, ViewableHeight=140 * rows + 8, ViewableHorizontalElements=3, ViewableVerticalElements=rows,
                   componentSpacingX=8, componentSpacingY=8, overrideElementWidth=176, overrideElementHeight=132)
    # Both at the left: on a narrow screen the list ends where the friends begin.
    element(grid, "ArrowPrevious", f"{name}_previous", KIT + "round_previous", x=14, y=70 * rows - 70)
    element(grid, "ArrowNext", f"{name}_next", KIT + "round_next", x=14, y=70 * rows - 2)
    cell = SubElement(grid, "Template")
    button = element(cell, "Button", "profile_button_level", "level_button")
    action(button, "profileScreen", function)
    figures(button, "display_heart")
    if rows == 2:
        words(cell, "text", "txt_map_name", 20, SOFT, x=12, y=93, width=152, height=28, textstring="")
    else:  # these are by many builders
        words(cell, "text", "txt_map_name", 18, SOFT, x=12, y=84, width=152, height=24, textstring="")
        words(cell, "text", "txt_map_owner", 16, SOFT, x=12, y=104, width=152, height=22, textstring="")
    element(cell, "Button", "profile_empty_level_button", "level_button_empty")
    if rows == 2:  # only here can there be nothing at all
        create = element(cell, "Button", "profile_create_level_button", "level_button_create")
        action(create, "profileScreen", "postToWallCreateLevel")
        words(cell, "text", "txt_create_level", 17, INK, x=12, y=90, width=152, height=38, wordWrap="true", textstring="")


def animations():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    description(descriptions, "builder_arrow_still", [dict(image="builderButton_tutorial_arrow.png", nextstep=0, shift_x=0, shift_y=0)],
                folder="assets/ui/menus")
    description(descriptions, "builder_arrow_hops", [dict(nextstep=380, shift_x=0, shift_y=0), dict(nextstep=380, shift_x=10, shift_y=10)], "TWEEN")
    object_type(types, "builderButton_tutorial_arrow", [("default", "builder_arrow_still", "static"), ("bouncy", "builder_arrow_hops", "ping_pong_loop")])
    yield "data/animations/ui/screens/asset_descriptions__common.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__common.xml", text(types)
