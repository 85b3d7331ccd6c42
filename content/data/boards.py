"""The boards of the twelve acts, from the maps in _acts.py, and the animations of what stands on them."""

from xml.etree.ElementTree import Element, SubElement

from _acts import ACTS
from _board_animations import COMMON, OF_TABLE
from _steps import animation
from _teaching import lessons
from _xml import child, text
from palettes import TABLES
from unlockData import FAMILY, HEARTS

# Pixels from the middle of the screen to the first stop, and between columns and rows.
FIRST, STEP = (-316, -140), (142, 62)
WAY_OUT = 108  # beyond the gate

SHORT = {"tex_mex": "texmex", "fish": "fish", "candy": "candy", "bbq": "bbq"}
PATHS = {  # by day and, for the last act, by night: the band, and the dashes on it
    "tex_mex": (("0xD9653F", "0xFFF3D8"), ("0xFFC04A", "0x9C2F24")),
    "fish": (("0xFF7F6B", "0xFFFFFF"), ("0xFFA08E", "0x27425E")),
    "candy": (("0xA173DC", "0xFFFFFF"), ("0xFFD36B", "0xC02F73")),
    "bbq": (("0xB8412C", "0xFFE3A0"), ("0xFFB04A", "0x7A2418")),
}
LOCKED = "ui_button_locked"
COMMON_FOLDER = "assets/ui/board/common/"
SCREEN = dict(manager="EngineMenuScreenManager", screen="metaGameMenuScreen")

# Rewards beside the path: kind, id, picture, picture of its other state, action. What can be won is seen locked first.
REWARDS = {
    **{name: ("character", name, f"UI_texmex_menu_{name}_lock", f"UI_texmex_menu_{name}", "actionCharacterReward")
       for name, _, _ in FAMILY},
    **{name: ("socialElement", element, f"feature_{picture}_lock", f"feature_{picture}", action)
       for name, element, picture, action in (
           ("build", "BUILD_EDITOR", "build", "actionBuild"),
           ("challenge", "CHALLENGE", "challenge", "actionChallengeMenuScreen"),
           ("featured", "FEATURED_MAP", "featured", "actionTopWeeklyFeatured"),
           ("weekly", "TOP_WEEKLY", "top_weekly", "actionTopWeeklyFeatured"))},
}
DECORATIONS = {"a": 1, "b": 2}
# How a level names what it teaches.
LESSON_KEYS = {
    "popup": lambda device: ("tutorial", f"popup_tutorial_{device}"),
    "arrow": lambda gesture: ("arrowTutorial", f"tutorial_arrow_{gesture}"),
    "ability": lambda ability: ("gameTutorial", f"tutorial_{ability}"),
}
# The popup that tells again what an unlocked character can do.
LESSONS = {member: f"popup_tutorial_{lesson}" for member, _, lesson in FAMILY}



def files():
    for chapter, table in enumerate(TABLES, 1):
        root = Element("board")
        acts = SubElement(root, "Acts")
        for act in (1, 2, 3):
            Board(acts, chapter, act, table)
        yield f"data/chapters/metaGames/metagame_Chapter{chapter}.xml", text(root)
    yield from animations()


class Board:
    def __init__(self, acts, chapter, act, table):
        band, dashes = PATHS[table][act == 3]
        self.root = SubElement(acts, "Act", ID=str(act), pathColor=dashes, pathBGColor=band)
        self.chapter, self.act, self.table = chapter, act, table
        self.folder = f"assets/ui/board/{table}/"
        places = read_map(ACTS[chapter, act])
        self.pictures(places)
        self.pepper_score()
        for level in range(1, 11):
            for kind, blocker in (("h", "heart"), ("s", "staff")):
                if level == 5 and kind in places:
                    self.blocker(blocker, places[kind], self.number(5))
            self.level(level, places[str(level)])
        gate = places["*"]
        self.bend(gate)  # stays when the gate has gone
        self.node("gate", self.animated("gate", gate, 130, 134, "gateAction"))
        self.bend((gate[0] + WAY_OUT, gate[1]))
        for name, place in places.items():
            if name in REWARDS:
                self.reward(name, place)
            elif name == "pack":
                self.pack(place)

    def number(self, level):
        return (self.act - 1) * 10 + level

    def node(self, kind, button, **attributes):
        node = SubElement(self.root, "Node", {**({"TYPE": kind} if kind else {}), **attributes})
        node.append(button)
        return node

    def bend(self, place):
        self.node(None, self.button("levelButton_ghost", COMMON_FOLDER, corner(place, 84, 84)))

    def button(self, name, folder, place, function="", **keys):
        button = Element("Button")
        fields = dict(name=name, **(dict(assetPath=folder) if folder else {}), anchor="center", offsetX=place[0], offsetY=place[1], **keys)
        if function:
            fields |= dict(SCREEN, buttonFunction=function)
        else:
            fields |= dict(mouseEnabled="false")
        for key, value in fields.items():
            child(button, key, value)
        return button

    def animated(self, thing, place, width, height, function, name=None, **keys):
        return self.button(name or thing, "", place, function,
                           animObject=f"board_{thing}_{self.table}", w=width, h=height, **keys)

    def level(self, level, place):
        number = self.number(level)
        button = self.animated("level", place, 84, 84, "nodeAction", name=f"level_{number}", action=number, lockedSound=LOCKED)
        # Animated only because the chapter menu has other pictures of these names.
        for frame, width, height in (("ui_main_menu_picture", 53, 62), ("ui_main_menu_picture_double", 58, 66)):
            part(button, frame, width // 2 - 42, height // 2 - 92, animObject=frame, w=width, h=height, show="false")
        lettering(button, number, -42, -27, 84, 54, 40 if number < 10 else 36, "0x35202F")
        runs = {"isPinataMovableNode": "true"} if level <= 4 else {}
        drops = {"isPinataDropActive": "true"} if level in (2, 3) else {}
        node = self.node("level", button, **runs, **drops)
        for kind, (name, _) in lessons().get((self.chapter, number), {}).items():
            if kind in LESSON_KEYS:
                child(node, *LESSON_KEYS[kind](name))

    def blocker(self, kind, place, level):
        # The first who wants hearts also says how one comes by them.
        is_news = kind == "heart" and (self.chapter, level) == min(HEARTS)
        button = self.animated(f"blocker_{kind}", place, 120, 108, "blockerActionWithTutorial" if is_news else "blockerAction", action=level)
        self.node(f"blocker_{kind}", button, ID=f"{kind}_{self.chapter}_{level}")

    # What a character node hides behind its picture, it shows once the character has come.
    def reward(self, name, place):
        kind, element, locked, won, function = REWARDS[name]
        if kind == "character":
            # Dad comes by himself; for the others a press offers to take them along.
            sound = dict(lockedSound=LOCKED) if name == "dad" else {}
            button = self.button(locked, COMMON_FOLDER, corner(place, 92, 104), function, **sound)
            part(button, won)
        else:
            button = self.button("levelButton_ghost", COMMON_FOLDER, corner(place, 84, 84), function, lockedSound=LOCKED)
            part(button, locked, -4, -10)
            part(button, won, -4, -10)
        self.aside(kind, element, button, LESSONS.get(name))

    def pack(self, place):
        pack = f"ui_{SHORT[self.table]}_editor_pack"
        button = self.button("levelButton_ghost", COMMON_FOLDER, corner(place, 84, 84))
        part(button, pack, -4)
        part(button, f"{pack}_Lock", -4)
        self.aside("editorItem", self.table, button)

    def aside(self, kind, element, button, lesson=None):
        node = self.node(kind, button, ID=element, drawNodePath="false", drawDashPath="false")
        if lesson:
            child(node, "tutorial", lesson)

    # A strip with five peppers under each level, measured from its middle.
    def pepper_score(self):
        button = SubElement(SubElement(self.root, "PepperScoreButton"), "Button")
        for key, value in dict(name="UI_texmex_menu_path_empty_peppers", assetPath=COMMON_FOLDER, x=-43, y=33,
                               mouseEnabled="false").items():
            child(button, key, value)
        for i in range(5):
            part(button, "UI_texmex_menu_pepper", 4 + i * 16, 2)

    def pictures(self, places):
        hour = "" if self.act == 1 else f"_{self.act}"  # morning, noon, night
        background = SubElement(self.root, "Background")
        child(background, "name", f"UI_{SHORT[self.table]}_menu_bg{hour}")
        child(background, "assetPath", self.folder)
        for name, place in places.items():
            if name in DECORATIONS:
                picture = f"UI_{SHORT[self.table]}_menu_deco_{DECORATIONS[name]}{hour}"
                self.image(picture, corner(place, 140, 120), assetPath=f"{self.folder}{picture}.png")
        mark = "metagame_in_progress_swirlies"
        self.image(mark, (0, 0), animObject=mark, w=152, h=152)

    def image(self, name, place, **keys):
        image = SubElement(self.root, "Image")
        anchor = {} if "animObject" in keys else dict(anchor="center", offsetX=place[0], offsetY=place[1])
        for key, value in dict(name=name, **anchor, **keys).items():
            child(image, key, value)


def read_map(drawn):
    """The middle of everything in a map."""
    rows = [line.split() for line in drawn.strip().splitlines()]
    return {word: (FIRST[0] + x * STEP[0], FIRST[1] + y * STEP[1])
            for y, row in enumerate(rows) for x, word in enumerate(row) if word != "."}


def corner(place, width, height):
    return place[0] - width // 2, place[1] - height // 2


def part(button, name, x=0, y=0, folder="", **keys):
    subasset = SubElement(button, "subasset")
    for key, value in dict(name=name, **(dict(assetPath=folder) if folder else {}), x=x, y=y, **keys).items():
        child(subasset, key, value)


def lettering(button, words, x, y, width, height, fontsize, colour):
    subasset = SubElement(button, "subasset", TYPE="text")
    for key, value in dict(x=x, y=y, width=width, height=height, font="Gomble", fontsize=fontsize, fontcolor=colour,
                           align="center", textstring=words).items():
        child(subasset, key, value)


def animations():
    descriptions, types = Element("anim_descriptions"), Element("anim_objects")
    for thing, moves in COMMON.items():
        animation(descriptions, types, thing, moves, COMMON_FOLDER.rstrip("/"))
    for table in TABLES:
        for thing, moves in OF_TABLE.items():
            animation(descriptions, types, f"board_{thing}_{table}", moves, f"assets/ui/board/{table}")
    yield "data/animations/ui/screens/asset_descriptions__metaGameMenuScreen.xml", text(descriptions)
    yield "data/animations/ui/screens/anim_objects__metaGameMenuScreen.xml", text(types)

