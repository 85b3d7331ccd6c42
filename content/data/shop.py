"""What can be bought, server/monetization.xml, and the offers made of it, data/promoBundles.xml.

The game shows and takes what the catalogue says; the game server reads the same file and buys by the numbers in it.
So a bundle keeps its number for ever, wherever its row stands; a new one takes the next that was never used.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text

STORE = "mubos.gomble"  # the game's name in the stores

# Number, price in dollars, on the web and on devices, and the Dedazir for it.
DEDAZIR_PACKS = [(1, "1.00", "0.99", 15), (2, "5.00", "4.99", 75), (3, "10.00", "9.99", 150), (4, "30.00", "29.99", 500)]

PLAYER, UNLOCKS, ABILITY = "PLAYER_DATA_CATEGORY", "UNLOCKS_CATEGORY", "ABILITIES_CATEGORY"
THEMES = {"texmex": "edit00", "fish": "edit01", "candy": "edit02", "bbq": "edit03"}
ABILITIES = {
    "skip": "numSkipLevelAbility",
    "magnet": "numMagnetAbility",
    "superclean": "numSupercleanAbility",
    "stop": "numStopAbility",
    "remove": "numRemoveAbility",
    "trajectory": "numTrajectoryAbility",
}
HEART_BLOCKER_PRICE = 7  # the popup shows the price of its blocker and takes that of any: they are one


def charges(ability, count):
    return [(ABILITY, ABILITIES[ability], count)]


def theme(name):
    return [(UNLOCKS, THEMES[name], 1)]


def energy(amount):
    return [(PLAYER, "numEnergy", amount)]


def member(name):
    return [(PLAYER, f"{name}Character", -1)]  # no longer locked


EVERY_ABILITY = [change for ability in ABILITIES for change in charges(ability, 5)]

# Number, type, price, and the changes on the player's account.
BUNDLES = [
    (0, "bonus_play", 8, []),
    (1, "end_gate", 10, []),
    (2, "heart_blocker_unlock", HEART_BLOCKER_PRICE, [(PLAYER, "actBlockerUnlocked", 1)]),
    (3, "staff_blocker_unlock1", 2, []),
    (4, "staff_blocker_unlock2", 4, []),
    (5, "staff_blocker_unlock3", 6, []),
    (6, "staff_blocker_unlock4", 8, []),
    (7, "staff_blocker_unlock5", 10, []),
    (8, "mom_unlock", 10, member("mom")),
    (9, "sis_unlock", 10, member("sis")),
    (10, "bros_unlock", 10, member("bros")),
    (11, "gpop_unlock", 10, member("gpop")),
    (12, "texmex_unlock", 20, theme("texmex")),
    (13, "fish_unlock", 20, theme("fish")),
    (14, "candy_unlock", 20, theme("candy")),
    (15, "bbq_unlock", 20, theme("bbq")),
    (16, "skip_pack_1", 5, charges("skip", 1)),
    (17, "skip_pack_2", 20, charges("skip", 5)),
    (18, "skip_pack_3", 35, charges("skip", 10)),
    (19, "magnet_pack_1", 3, charges("magnet", 3)),
    (20, "magnet_pack_2", 8, charges("magnet", 10)),
    (21, "magnet_pack_3", 15, charges("magnet", 25)),
    (22, "superclean_pack_1", 3, charges("superclean", 3)),
    (23, "superclean_pack_2", 8, charges("superclean", 10)),
    (24, "superclean_pack_3", 15, charges("superclean", 25)),
    (25, "stop_pack_1", 3, charges("stop", 3)),
    (26, "stop_pack_2", 8, charges("stop", 10)),
    (27, "stop_pack_3", 15, charges("stop", 25)),
    (28, "remove_pack_1", 3, charges("remove", 3)),
    (29, "remove_pack_2", 8, charges("remove", 10)),
    (30, "remove_pack_3", 15, charges("remove", 25)),
    (31, "trajectory_pack_1", 3, charges("trajectory", 3)),
    (32, "trajectory_pack_2", 8, charges("trajectory", 10)),
    (33, "trajectory_pack_3", 15, charges("trajectory", 25)),
    (34, "ability_bundle_pack_1", 30, EVERY_ABILITY),
    (35, "energy_pack_1", 3, energy(5)),
    (36, "energy_pack_2", 5, energy(10)),
    (37, "energy_pack_3", 10, energy(25)),
    (38, "energy_pack_4", 15, energy(50)),
    (39, "heart_skip_chap1_act3", HEART_BLOCKER_PRICE, []),
    (40, "heart_skip_chap2_act2", HEART_BLOCKER_PRICE, []),
    (41, "heart_skip_chap3_act1", HEART_BLOCKER_PRICE, []),
    (42, "heart_skip_chap3_act3", HEART_BLOCKER_PRICE, []),
    (43, "heart_skip_chap4_act2", HEART_BLOCKER_PRICE, []),
    (44, "texmex_sale_50", 10, theme("texmex")),
    (45, "fish_sale_50", 10, theme("fish")),
    (46, "candy_sale_50", 10, theme("candy")),
    (47, "bbq_sale_50", 10, theme("bbq")),
    (48, "texmex_sale_77", 5, theme("texmex")),
    (49, "fish_sale_77", 5, theme("fish")),
    (50, "candy_sale_77", 5, theme("candy")),
    (51, "bbq_sale_77", 5, theme("bbq")),
    # Of the offers: half of what the same costs above.
    (52, "skip_sale_50", 10, charges("skip", 5)),
    (53, "magnet_sale_50", 4, charges("magnet", 10)),
    (54, "superclean_sale_50", 4, charges("superclean", 10)),
    (55, "stop_sale_50", 4, charges("stop", 10)),
    (56, "remove_sale_50", 4, charges("remove", 10)),
    (57, "trajectory_sale_50", 4, charges("trajectory", 10)),
    (58, "ability_bundle_sale_50", 15, EVERY_ABILITY),
    (59, "energy_sale_50", 5, energy(25)),
]


def price(kind):
    return next(price for _, name, price, _ in BUNDLES if name == kind)


def catalogue():
    root = Element("monetization")
    purchases = SubElement(root, "purchase")
    for number, web_price, price, amount in DEDAZIR_PACKS:
        pack = SubElement(purchases, "dedazir", id=f"{STORE}.pack{number}", type=f"dedazir_pack_{number}")
        for platform, money in (("platform_web", web_price), ("platform_mobile", price)):
            item = SubElement(pack, "item", name="Money", diff=f"-{money}")
            child(item, "platform_include", platform)
        SubElement(pack, "item", name="Dedazir", diff=str(amount), category="CONCURRENT_VARS_CATEGORY")
    for number, kind, price, changes in BUNDLES:
        bundle = SubElement(purchases, "bundle", id=str(number), type=kind)
        # What was bought without the server has been handed over already; only the price is still due there.
        SubElement(bundle, "item", name="Dedazir", diff=str(-price), category="CONCURRENT_VARS_CATEGORY",
                   useForOfflinePurchase="true")
        for category, variable, change in changes:
            SubElement(bundle, "item", name=variable, diff=str(change), category=category)
    return root


# Offers: their chances, which add up to 100, their texts and what is in them.
CHARGES, ALL_ABILITIES, ENERGY = "consumable_ability", "consumable_ability_pack", "consumable_energy"
GOODS = {  # kind, what is sold
    **{ability: (CHARGES, f"{ability}_sale_50") for ability in ABILITIES},
    "pubundle": (ALL_ABILITIES, "ability_bundle_sale_50"),
    "energy": (ENERGY, "energy_sale_50"),
}
ABILITY_OFFERS = [
    (25, "PromoFlightSchool", ("trajectory", "magnet")),
    (25, "PromoSpringCleaning", ("superclean", "remove")),
    (25, "PromoSecondWind", ("energy", "stop")),
    (25, "PromoWholeFamily", ("pubundle", "skip")),
]
THEME_OFFERS = [(70, "PromoThemes", 50, 50), (30, "PromoThemesLast", 77, 75)]  # their sale, and percent off


def offers():
    root = Element("promoBundles")
    SubElement(root, "showEvery", type="editor").text = "3"  # visits of the builder screen
    SubElement(root, "probability", type="consumable").text = "0.25"  # at each start
    number = 0

    def offer(kind, chance, title, percent):
        nonlocal number
        number += 1
        bundle = SubElement(root, "Bundle", saleID=str(number))
        for name, value in (("type", kind), ("textID", title), ("sale", percent), ("probability", chance)):
            child(bundle, name, value)
        return SubElement(bundle, "Items")

    for chance, title, names in ABILITY_OFFERS:
        items = offer("consumable", chance, title, 50)
        for name in names:
            kind, sold = GOODS[name]
            item = SubElement(items, "item", type=kind)
            child(item, "monetizationName", sold)
            child(item, "name", f"consumable_{name}")
    for chance, title, sale, percent in THEME_OFFERS:
        items = offer("editor", chance, title, percent)
        for chapter, theme in enumerate(THEMES, 1):
            item = SubElement(items, "item", type="editor", chapter=str(chapter))
            child(item, "textID", f"Chapter{chapter}Name")
            child(item, "monetizationName", f"{theme}_sale_{sale}")
    return root


def files():
    yield "server/monetization.xml", text(catalogue())
    yield "data/promoBundles.xml", text(offers())
