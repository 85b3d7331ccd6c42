"""The shops: what can be bought, for Dedazir, hearts or money. The game writes amounts and prices."""

from _cards import INK, WHITE, button, image, picture, popup, text
from _shop_parts import DEDAZIR, ENERGY, HEARTS, price_button

ABILITIES = ("trajectory", "magnet", "stop", "superclean", "break", "skip")
TABLES = ("tex_mex", "fish", "candy", "bbq")


def energy():
    parts = []
    for row, scale in ((1, .8), (2, 1), (3, 1.25)):
        x = 68 + (row - 1) * 236
        parts += [
            picture("shops/offer", x, 124),
            image(f"energy_pile{row}", "kit/energy_72", x + 106 - 39 * scale, 182 - 39 * scale, scale=scale),
            text(f"txt_add_energy_amount{row}", "", x + 10, 232, 192, 52, size=36, colour=INK),
            price_button(f"ui_popup_button_buy_energy{row}", "actionBuyEnergy", x + 42, 296, f"txt_add_energy_cost{row}"),
        ]
    parts += [
        picture("shops/offer_wide", 60, 388),
        picture("kit/heart_44", 96, 408), text("txt_trade_hearts_cost", "", 150, 410, 70, 48, size=34, colour=INK, align="left"),
        picture("shops/arrow", 230, 414),
        picture("kit/energy_44", 312, 408), text("txt_trade_hearts_amount", "", 366, 410, 70, 48, size=34, colour=INK, align="left"),
        button("ui_popup_button_trade_hearts", "pink_medium", 540, 396, "actionTradeHearts", label="TradeHearts"),
        text("", "EnergyComesBack", 60, 486, 700, 34, size=22),
    ]
    return popup("popup_add_energy", "large", *parts, title_name="txt_add_energy_title", close="", hud=ENERGY + DEDAZIR, down=24)


def dedazir():
    parts = []
    for row in range(1, 5):
        x = 52 + (row - 1) * 184
        parts += [
            picture("shops/offer_narrow", x, 126),
            picture(f"shops/coins_{row}", x + 17, 150),
            text(f"txt_add_dedazir_amount{row}", "", x + 8, 272, 148, 52, size=36, colour=INK),
            price_button(f"ui_popup_button_buy_dedazir{row}", "actionBuyDedazir", x + 18, 338, f"txt_add_dedazir_cost{row}", coin=""),
        ]
    parts.append(text("txt_add_dedazir_note", "DedazirWhere", 60, 446, 700, 76, size=24, wrap=True))
    return popup("popup_add_dedazir", "large", *parts, title_name="txt_add_dedazir_title", close="", hud=DEDAZIR, down=24)


def ability():
    parts = []
    for row in range(1, 4):
        x = 68 + (row - 1) * 236
        parts += [
            picture("shops/offer", x, 124),
            image(f"ui_popup_ability_placeholder{row}", "kit/ability_magnet_64", x + 71, 146),
            text(f"txt_add_ability_amount{row}", "", x + 10, 232, 192, 52, size=36, colour=INK),
            price_button(f"ui_popup_button_buy_ability{row}", "actionBuyAbility", x + 42, 296, f"txt_add_ability_cost{row}"),
        ]
    parts.append(picture("shops/offer_wide", 60, 404))
    for place, kind in enumerate(ABILITIES):
        parts.append(picture(f"kit/ability_{kind}_36", 86 + place * 42, 429))
        # Where the pictures of the offers above come from.
        parts.append(image(f"ui_popup_small_icon_{kind}", f"kit/ability_{kind}_64", 0, 0, show="false"))
    parts += [
        text("txt_add_ability_bundle_amount", "", 342, 428, 240, 48, size=28, colour=INK),
        price_button("ui_popup_button_buy_ability_bundle", "actionBuyAbilityBundle", 606, 420, "txt_add_ability_bundle_cost"),
    ]
    return popup("popup_add_ability", "large", *parts, title_name="txt_add_ability_title", close="", hud=DEDAZIR, down=24)


def theme_pictures(x, y):
    return [image(f"{table}_items_icon", f"shops/parts_{table}", x, y) for table in TABLES]


def buy_theme():
    return popup("popup_buy_theme", "medium", *theme_pictures(70, 170),
                 text("txt_buy_theme_option_one", "", 310, 160, 330, 48, size=32, colour=INK),
                 text("txt_buy_theme_text", "", 310, 212, 330, 90, wrap=True),
                 price_button("ui_popup_button_buy_theme", "actionBuyTheme", 375, 316, "txt_buy_theme_option_one_amount", size="medium"),
                 title_name="txt_buy_theme_title", close="", hud=DEDAZIR, down=24)


def try_element():
    return popup("popup_try_build_element", "medium", *theme_pictures(240, 112),
                 text("txt_buy_theme_text", "", 54, 296, 592, 40, size=24),
                 text("txt_buy_theme_option_one", "", 60, 340, 280, 40, colour=INK),
                 price_button("ui_popup_button_try_element", "actionUseItemOnce", 100, 382, "txt_buy_theme_option_one_amount", "heart", "medium"),
                 text("txt_buy_theme_option_two", "", 360, 340, 280, 40, colour=INK),
                 price_button("ui_popup_button_buy_theme", "actionBuyTheme", 400, 382, "txt_buy_theme_option_two_amount", size="medium"),
                 title_name="txt_buy_theme_title", close="", hud=HEARTS + DEDAZIR, down=24)


def not_enough_hearts():
    return popup("popup_not_enough_hearts", "small",
                 picture("kit/heart_72", 241, 104),
                 text("", "HeartsNotEnoughText", 50, 182, 460, 80, size=24, wrap=True),
                 button("hearts_ok", "green_medium", 180, 266, label="OK", closes=True),
                 title="HeartsNotEnoughTitle", close="")


def elements_unlocked():
    news = [image(f"ui_popup_unlock_editor_element_{table}", f"shops/parts_{table}", 240, 122) for table in TABLES[1:]]
    return popup("popup_metagame_build_elements_unlocked", "medium", *news,
                 text("txt_build_elements_type", "", 60, 308, 580, 80, size=28, colour=INK, wrap=True),
                 button("elements_share", "navy_medium", 250, 378, "actionShareBuildElementsUnlock",
                        label="SHARE", closes=True, isSocial="true"),
                 title="ElementsUnlockedTitle", close="")


# --- offers ---

CONSUMABLES = {"trajectory": "trajectory", "magnet": "magnet", "stop": "stop", "superclean": "superclean", "remove": "break",
               "skip": "skip", "energy": "bolt"}


def promo():
    """Of two themes, or of two amounts of what is used up."""
    parts = []
    for number, (option, x) in enumerate((("one", 50), ("two", 400)), 1):
        parts += [
            image(f"ui_popup_buybutton_frame_option_{option}", "shops/offer_large", x, 118),
            *[image(f"sale_option_{option}_consumable_{name}", f"kit/ability_{kind}_96", x + 74, 146) for name, kind in CONSUMABLES.items()],
            image(f"sale_option_{option}_consumable_pubundle", "shops/all_abilities", x + 35, 138, scale=1.5),
            *[image(f"sale_option_{option}_chapter_{chapter}", f"shops/parts_{table}", x + 37, 130, scale=.8)
              for chapter, table in enumerate(TABLES, 1)],
            image(f"sale_editor_tag_{number}", "kit/star_44", x + 194, 108),
            text(f"txt_buy_promo_option_{option}_editor", "", x + 8, 278, 234, 36, size=26, colour=INK),
            text(f"txt_buy_promo_option_{option}_consumable", "", x + 8, 270, 234, 60, size=42, colour=INK),
            text(f"txt_exclusive_items_{option}", "PromoForGood", x + 8, 312, 234, 32, size=20),
            price_button(f"ui_popup_button_buy_theme_{option}", "actionBuyPromoItem", x + 25, 348, f"txt_buy_promo_option_{option}_cost", size="medium"),
        ]
    parts += [image("sale_burst", "shops/sale", 285, 206), text("txt_buy_theme_sales_percentage", "", 300, 246, 100, 48, size=32, colour=WHITE)]
    return popup("popup_buy_promo_bundle", "medium", *parts, title_name="txt_buy_theme_text", close="", hud=DEDAZIR, down=24)


POPUPS = {
    "chapterPopupData": [promo(), elements_unlocked()],
    "hudPopupData": [energy(), dedazir(), ability(), buy_theme(), try_element(), not_enough_hearts()],
}
