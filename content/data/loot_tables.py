"""What presents hold, data/loot_tables.xml: boxes with their chances, which add up to 100 in each table.

A box shows the picture of its first loot and how many loots it holds: so it is all of one kind, each loot one of it.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import text

ABILITIES = ("trajectory_ability", "magnet_ability", "stop_ability", "superclean_ability", "remove_ability")


def any_ability(chance, amount=1):
    return [(chance, ability, amount) for ability in ABILITIES]


TABLES = {
    # A row of days gets better to its end. There are no pictures of hearts and skipped levels on this calendar.
    "daily1": [(100, "energy", 1)],
    "daily2": any_ability(20),
    "daily3": [(100, "energy", 2)],
    "daily4": any_ability(20, 2),
    "daily5": any_ability(12, 3) + [(40, "energy", 5)],
    # For a new pepper level.
    "levelup1": [(100, "energy", 1)],
    "levelup2": any_ability(20),
    "levelup3": [(50, "energy", 2), (50, "hearts", 3)],
    "levelup4": any_ability(16, 2) + [(20, "skip_ability", 1)],
    # Power-ups of bonus levels: many are caught in one flight.
    "bonuslevel": any_ability(14) + [(30, "energy", 1)],
    # From friends.
    "gift": any_ability(12) + [(25, "energy", 1), (15, "hearts", 2)],
}


def files():
    root = Element("loot_tables")
    for name, boxes in TABLES.items():
        if sum(chance for chance, _, _ in boxes) != 100:
            raise ValueError(f"the chances of {name} don't add up to 100")
        table = SubElement(root, "loot_table", ID=name)
        for chance, kind, amount in boxes:
            box = SubElement(table, "loot_box", probability=str(chance))
            for _ in range(amount):
                SubElement(box, "loot", type=kind, amount="1")
    yield "data/loot_tables.xml", text(root)
