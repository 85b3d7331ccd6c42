"""The grid of story levels, data/mission.xml: each level's file, name and what its score counts with."""

from pathlib import Path
from xml.etree.ElementTree import Element, SubElement

from _teaching import lessons
from _xml import child, text

CHAPTERS, ACTS, LEVELS_PER_ACT, BONUS = 4, 3, 10, 99
SOLUTIONS = Path(__file__).resolve().parents[1] / "levels" / "solutions"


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
    child(element, "minNumBounces", bounces(chapter, level))
    child(element, "bonusEndTime", 45 + 3 * level)
    child(element, "maxBonusValue", 600)
    if chapter == 1 and level <= LEVELS_PER_ACT:
        child(element, "sendTelemetryFirstTimeCompletion", "yes")
    if (chapter, level) == (1, 5):  # by then a new player has met launch, bands and peppers
        child(element, "isEndUserExperience", "yes")


def bounces(chapter, level):
    """Off bands, that the best known way to win takes."""
    solution = SOLUTIONS / f"level_{chapter}_{level}.txt"
    if not solution.exists():
        return 1  # until it is proven
    return int(solution.read_text().split(maxsplit=5)[4])  # "#  peppers  slack px  bounces"
