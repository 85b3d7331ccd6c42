"""The shops: what can be bought, for Dedazir, hearts or money. The game writes amounts and prices."""

from _popup_kit import BRIGHT, INK, PALE, button, picture, popup, text, word_button

ABILITIES = ("trajectory", "magnet", "stop", "superclean", "break", "skip")


def price_button(name, action, x, y, price, coin="coin_28", size="small"):
    """With what it costs: the game writes the text `price`."""
    width = {"small": 128, "medium": 200}[size]
    sign = [picture(coin, 14, 8)] if coin else []
    return button(f"button_green_{size}", x, y, action, *sign,
                  text("", 44 if coin else 8, 9, width - (62 if coin else 16), 36, price, size=26, colour=BRIGHT), name=name)


def energy():
    parts = []
    for row, scale in ((1, .8), (2, 1), (3, 1.25)):
        x = 38 + (row - 1) * 246
        parts += [
            picture("shops/offer", x, 66),
            picture("energy_72", x + 106 - 39 * scale, 126 - 39 * scale, f"energy_pile{row}", scale=scale),
            text("", x + 10, 184, 192, 48, f"txt_add_energy_amount{row}", size=36),
            price_button(f"ui_popup_button_buy_energy{row}", "actionBuyEnergy", x + 42, 242, f"txt_add_energy_cost{row}"),
        ]
    trade = [
        picture("shops/offer_wide", 40, 344),
        picture("heart_44", 76, 364), text("", 128, 370, 70, 44, "txt_trade_hearts_cost", size=34, align="left"),
        picture("shops/arrow", 214, 370),
        picture("energy_44", 296, 364), text("", 348, 370, 70, 44, "txt_trade_hearts_amount", size=34, align="left"),
        word_button("pink", "medium", 514, 352, "TradeHearts", "actionTradeHearts", "ui_popup_button_trade_hearts"),
    ]
    note = text("EnergyComesBack", 60, 454, 660, 36, size=22, colour=PALE)
    return popup("popup_add_energy", "large", "PopupAddEnergyTitle", parts, trade, note, title_name="txt_add_energy_title", hud=5)


def dedazir():
    parts = []
    for row in range(1, 5):
        x = 38 + (row - 1) * 180
        parts += [
            picture("shops/offer_narrow", x, 78),
            picture(f"shops/coins_{row}", x + 17, 104),
            text("", x + 8, 226, 148, 50, f"txt_add_dedazir_amount{row}", size=36),
            price_button(f"ui_popup_button_buy_dedazir{row}", "actionBuyDedazir", x + 18, 290, f"txt_add_dedazir_cost{row}", coin=None),
        ]
    note = text("DedazirWhere", 60, 394, 660, 90, "txt_add_dedazir_note", size=24, colour=PALE, wordWrap="true")
    return popup("popup_add_dedazir", "large", "PopupAddDedazirTitle", parts, note, title_name="txt_add_dedazir_title", hud=4)


def ability():
    parts = []
    for row in range(1, 4):
        x = 38 + (row - 1) * 246
        parts += [
            picture("shops/offer", x, 66),
            picture("ability_magnet_64", x + 71, 90, f"ui_popup_ability_placeholder{row}"),
            text("", x + 10, 176, 192, 50, f"txt_add_ability_amount{row}", size=36),
            price_button(f"ui_popup_button_buy_ability{row}", "actionBuyAbility", x + 42, 242, f"txt_add_ability_cost{row}"),
        ]
    bundle = [picture("shops/offer_wide", 40, 352)]
    for place, kind in enumerate(ABILITIES):
        bundle.append(picture(f"ability_{kind}_36", 62 + place * 42, 377))
        # Where the pictures of the offers above come from.
        bundle.append(picture(f"ability_{kind}_64", 0, 0, f"ui_popup_small_icon_{kind}", show="false"))
    bundle += [
        text("", 320, 378, 236, 44, "txt_add_ability_bundle_amount", size=28),
        price_button("ui_popup_button_buy_ability_bundle", "actionBuyAbilityBundle", 584, 368, "txt_add_ability_bundle_cost"),
    ]
    return popup("popup_add_ability", "large", "", parts, bundle, title_name="txt_add_ability_title", hud=4)


def theme_pictures(x, y):
    return [picture(f"shops/parts_{table}", x, y, f"{table}_items_icon") for table in ("tex_mex", "fish", "candy", "bbq")]


def theme():
    return popup("popup_buy_theme", "medium", "", theme_pictures(64, 110),
                 text("", 300, 92, 320, 44, "txt_buy_theme_option_one", size=32),
                 text("", 300, 142, 320, 110, "txt_buy_theme_text", size=26, colour=PALE, wordWrap="true"),
                 price_button("ui_popup_button_buy_theme", "actionBuyTheme", 360, 290, "txt_buy_theme_option_one_amount", size="medium"),
                 title_name="txt_buy_theme_title", hud=4)


def try_element():
    return popup("popup_try_build_element", "medium", "", theme_pictures(220, 50),
                 text("", 60, 232, 540, 40, "txt_buy_theme_text", size=24, colour=PALE),
                 text("", 50, 286, 270, 40, "txt_buy_theme_option_one", size=26),
                 price_button("ui_popup_button_try_element", "actionUseItemOnce", 84, 330, "txt_buy_theme_option_one_amount", "heart_28", "medium"),
                 text("", 340, 286, 270, 40, "txt_buy_theme_option_two", size=26),
                 price_button("ui_popup_button_buy_theme", "actionBuyTheme", 376, 330, "txt_buy_theme_option_two_amount", size="medium"),
                 title_name="txt_buy_theme_title", hud=6)


def not_enough_hearts():
    return popup("popup_not_enough_hearts", "small", "HeartsNotEnoughTitle",
                 picture("heart_72", 241, 56), text("HeartsNotEnoughText", 50, 150, 460, 100, size=26, wordWrap="true"),
                 word_button("green", "medium", 180, 264, "OK", closes=True), hud=2)


def elements_unlocked():
    return popup("popup_metagame_build_elements_unlocked", "medium", "ElementsUnlockedTitle",
                 [picture(f"shops/parts_{table}", 220, 60, f"ui_popup_unlock_editor_element_{table}") for table in ("fish", "candy", "bbq")],
                 text("", 60, 250, 540, 80, "txt_build_elements_type", size=28, wordWrap="true"),
                 word_button("green", "medium", 230, 340, "SHARE", "actionShareBuildElementsUnlock", closes=True))


POPUPS = {
    "chapterPopupData": [elements_unlocked()],
    "hudPopupData": [energy(), dedazir(), ability(), theme(), try_element(), not_enough_hearts()],
}
