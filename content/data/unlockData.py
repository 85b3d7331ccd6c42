"""What opens when, data/unlockData.xml and data/bundleData.xml. What isn't listed is open from the start.

A level is written (chapter, number in the chapter): the one that has to be won first.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text
from kinds import OFFERS
from palettes import TABLES
from pieces import item

ACTS, LEVELS_PER_ACT = 3, 10

# Blockers on the boards, by the level behind them: hearts to give away, or places that friends take. Only these
# acts have a price for those who are short of hearts. A friend's place can be bought, too, but a player without
# friends has few coins: keep such blockers rare.
HEARTS = {(1, 25): 3, (2, 15): 5, (3, 5): 7, (3, 25): 9, (4, 15): 12}
STAFF = {(1, 15): 1, (3, 15): 1}

# The peppers that open the next act, of the 50 in the one before it; the last one ends the story.
PEPPERS = (20, 20, 22, 22, 24, 24, 26, 28, 30, 32, 34, 35)

# Member of the family, level won, the lesson on what it can do.
FAMILY = (
    ("dad", (1, 4), "trajectory"),
    ("mom", (1, 8), "magnet"),
    ("gpop", (1, 14), "break"),
    ("sis", (1, 24), "stop"),
    ("bros", (2, 6), "clean"),
)

# Each stands beside its level on the board. None comes with the last level of an act: that one opens the gate.
FEATURES = (("CHALLENGE", (1, 7)), ("BUILD_EDITOR", (1, 6)), ("FEATURED_MAP", (1, 17)), ("TOP_WEEKLY", (1, 18)))

# What the level editor offers of each chapter's table: a kind of bundle, the level won for it (none: it comes with
# the table), and the hearts for which one piece can be used before. A piece names its bundle in content/kinds.
BUNDLES = ("Starter", 5, 1), ("Regular", 15, 2), ("Premium", None, 0)
FIRST_PIECE = "editor_static_s_s", "tex_mex"  # what the lesson in building places


def files():
    yield "data/unlockData.xml", text(unlocks())
    yield "data/bundleData.xml", text(bundles())


def unlocks():
    root = Element("unlocks")
    levels = SubElement(root, "Levels")
    for kind, blockers in (("hearts", HEARTS), ("staffMembers", STAFF)):
        for (chapter, level), amount in blockers.items():
            blocker = "heart" if kind == "hearts" else "staff"
            rule = SubElement(levels, "Level", levelID=str(level), actID=str(act_of(level)), chapterID=str(chapter),
                              blockerID=f"{blocker}_{chapter}_{level}")
            child(requirements(rule, (chapter, level - 1)), kind, amount)

    acts = SubElement(root, "Acts")
    for index, peppers in enumerate(PEPPERS[:-1], 1):
        chapter, act = place(index)
        rule = SubElement(acts, "Act", actID=str(act), chapterID=str(chapter))
        needs = SubElement(rule, "Requirements")
        act_won(needs, "levelCompleted", "peppersCollected", place(index - 1), peppers)
    rule.set("isFinalAct", "true")
    act_won(needs, "finalLevelCompleted", "finalPeppersCollected", (chapter, act), PEPPERS[-1])

    characters = SubElement(root, "Characters")
    for member, level, lesson in FAMILY:
        rule = SubElement(characters, "Character", characterID=member)
        child(rule, "Tutorial", f"popup_tutorial_{lesson}")
        child(rule, "textID", f"Unlock{member.title()}Text")
        requirements(rule, level)

    features = SubElement(root, "SocialElements")
    for feature, level in FEATURES:
        requirements(SubElement(features, "SocialElement", socialElementName=feature), level)
    return root


def bundles():
    root = Element("bundles")
    for chapter, table in enumerate(TABLES, 1):
        theme = SubElement(root, "Chapter", chapterID=str(chapter))
        for kind, level, hearts in BUNDLES:
            bundle = SubElement(theme, "Bundle", type=kind)
            needs = SubElement(bundle, "Requirements")
            if level:
                child(needs, "levelCompleted", level)
            if hearts:
                child(needs, "heartLevel", hearts)
            for offer in OFFERS:
                if offer.bundle == kind and (offer.name, table) != FIRST_PIECE:
                    child(SubElement(bundle, "EditorItem"), "name", item(offer.name, table))
    return root


def act_of(level):
    return (level + LEVELS_PER_ACT - 1) // LEVELS_PER_ACT


def place(index):
    """Chapter and act, of the twelve counted from 0."""
    return index // ACTS + 1, index % ACTS + 1


def requirements(rule, level):
    needs = SubElement(rule, "Requirements")
    SubElement(needs, "levelCompleted", chapterID=str(level[0])).text = str(level[1])
    return needs


def act_won(needs, level_tag, peppers_tag, won, peppers):
    chapter, act = won
    SubElement(needs, level_tag, chapterID=str(chapter)).text = str(act * LEVELS_PER_ACT)
    SubElement(needs, peppers_tag, chapterID=str(chapter), actID=str(act)).text = str(peppers)
