"""The grid of story levels, data/mission.xml: each level's file, name and what its score counts with."""

from xml.etree.ElementTree import Element, SubElement

from _teaching import lessons
from _xml import child, text

CHAPTERS, ACTS, LEVELS_PER_ACT, BONUS = 4, 3, 10, 99
FIRST_ACT_BOUNCES = (0, 1, 1, 3, 1, 1, 1, 1, 1, 2)  # that a good flight takes
EVENING_BOUNCES = (0, 1, 0, 1, 0, 1, 2, 1, 0, 1)  # the same of the first table's third act


def files():
    missions = Element("missions")
    for chapter in range(1, CHAPTERS + 1):
        chapter_element = SubElement(missions, "chapter", NUMBER=str(chapter))
        for act in range(1, ACTS + 1):
            act_element = SubElement(chapter_element, "act", NUMBER=str(act))
            for level in range((act - 1) * LEVELS_PER_ACT + 1, act * LEVELS_PER_ACT + 1):
                story_level(SubElement(act_element, "level", NUMBER=str(level)), chapter, level)
            bonus = SubElement(act_element, "level", NUMBER=str(BONUS))
            child(bonus, "file", f"bonus_{chapter}_{act}.xml")
            child(bonus, "name", "BonusLevelName")
    yield "data/mission.xml", text(missions)


def story_level(element, chapter, level):
    child(element, "file", f"level_{chapter}_{level}.xml")
    child(element, "name", f"LevelName_{chapter}-{level}")
    for kind, (name, _) in lessons().get((chapter, level), {}).items():
        if kind == "arrow":
            child(element, "textID", f"Hint{name.title()}")  # in the HUD
    # Later levels take more bounces and more thought.
    is_first_act = chapter == 1 and level <= LEVELS_PER_ACT
    is_evening = chapter == 1 and level > 2 * LEVELS_PER_ACT
    child(element, "minNumBounces", FIRST_ACT_BOUNCES[level - 1] if is_first_act else
          EVENING_BOUNCES[level - 2 * LEVELS_PER_ACT - 1] if is_evening else 2 + level // 5)
    child(element, "bonusEndTime", 45 + 3 * level)
    child(element, "maxBonusValue", 600)
    if is_first_act:
        child(element, "sendTelemetryFirstTimeCompletion", "yes")
    if (chapter, level) == (1, 5):  # by then a new player has met launch, bands and peppers
        child(element, "isEndUserExperience", "yes")
