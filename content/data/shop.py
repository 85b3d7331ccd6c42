"""What can be bought, server/monetization.xml, and the offers made of it, data/promoBundles.xml.

The game shows and takes what the catalogue says; the game server reads the same file and buys by the numbers in it.
So a bundle keeps its number for ever: new ones go to the end.
"""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, text

STORE = "mubos.gomble"  # the game's name in the stores

# Price in dollars, on the web and on devices, and the Dedazir for it.
DEDAZIR_PACKS = [("1.00", "0.99", 15), ("5.00", "4.99", 75), ("10.00", "9.99", 150), ("30.00", "29.99", 500)]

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
ABILITY_PACKS = [(3, 3), (8, 10), (15, 25)]  # price and charges
SKIP_PACKS = [(5, 1), (20, 5), (35, 10)]
ENERGY_PACKS = [(3, 5), (5, 10), (10, 25), (15, 50)]
HEART_BLOCKERS = ["chap1_act3", "chap2_act2", "chap3_act1", "chap3_act3", "chap4_act2"]
HEART_BLOCKER_PRICE = 7  # the popup shows the price of its blocker and takes that of any: they are one


def bundles():
    """Type, price and the changes on the player's account, in the order of their numbers."""
    yield "bonus_play", 8, []
    yield "end_gate", 10, []
    yield "heart_blocker_unlock", HEART_BLOCKER_PRICE, [(PLAYER, "actBlockerUnlocked", 1)]
    for places in range(1, 6):
        yield f"staff_blocker_unlock{places}", 2 * places, []
    for member in ("mom", "sis", "bros", "gpop"):
        yield f"{member}_unlock", 10, [(PLAYER, f"{member}Character", -1)]  # no longer locked
    for theme, variable in THEMES.items():
        yield f"{theme}_unlock", 20, [(UNLOCKS, variable, 1)]
    for ability, variable in ABILITIES.items():
        for number, (price, charges) in enumerate(SKIP_PACKS if ability == "skip" else ABILITY_PACKS, 1):
            yield f"{ability}_pack_{number}", price, [(ABILITY, variable, charges)]
    yield "ability_bundle_pack_1", 20, [(ABILITY, variable, 5) for variable in ABILITIES.values()]
    for number, (price, energy) in enumerate(ENERGY_PACKS, 1):
        yield f"energy_pack_{number}", price, [(PLAYER, "numEnergy", energy)]
    for place in HEART_BLOCKERS:
        yield f"heart_skip_{place}", HEART_BLOCKER_PRICE, []
    for sale, price in ((50, 10), (77, 5)):
        for theme, variable in THEMES.items():
            yield f"{theme}_sale_{sale}", price, [(UNLOCKS, variable, 1)]
    # Of the offers: half of what the same costs above.
    for ability, variable in ABILITIES.items():
        price, charges = (SKIP_PACKS if ability == "skip" else ABILITY_PACKS)[1]
        yield f"{ability}_sale_50", price // 2, [(ABILITY, variable, charges)]
    yield "ability_bundle_sale_50", 10, [(ABILITY, variable, 5) for variable in ABILITIES.values()]
    yield "energy_sale_50", 5, [(PLAYER, "numEnergy", 25)]


def catalogue():
    root = Element("monetization")
    purchases = SubElement(root, "purchase")
    for number, (web_price, price, amount) in enumerate(DEDAZIR_PACKS, 1):
        pack = SubElement(purchases, "dedazir", id=f"{STORE}.pack{number}", type=f"dedazir_pack_{number}")
        for platform, money in (("platform_web", web_price), ("platform_mobile", price)):
            item = SubElement(pack, "item", name="Money", diff=f"-{money}")
            child(item, "platform_include", platform)
        SubElement(pack, "item", name="Dedazir", diff=str(amount), category="CONCURRENT_VARS_CATEGORY")
    for number, (kind, price, changes) in enumerate(bundles()):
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
