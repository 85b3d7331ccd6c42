"""The large pictures of the popups, and what lies on them."""

from boards._keepers import BLOCKERS, blocker
from cards import _lessons, _news, _people, _things
from cards._scene import CANDY, FISH, HEIGHT, RED, WIDTH
from palettes import FAMILY, TABLES
from shapes import at, svg
from ui._frames import ribbon
from ui._letters import letters
from ui._signs import crown, tick

STAFF = "dad", "mom", "gpop", "sis", "bros"  # in the order of their places


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/popups/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for name, lesson in _lessons.LESSONS.items():
        yield f"lesson_{name}", WIDTH, HEIGHT, lesson()
    for name, scene in _news.SCENES.items():
        yield name, WIDTH, HEIGHT, scene()
    for number, table in enumerate(TABLES, 1):
        yield f"unlock_gate_{number}", WIDTH, HEIGHT, _news.gate_open(table)
        yield f"locked_gate_{number}", WIDTH, HEIGHT, _news.gate_shut(table)
        name = BLOCKERS[table][0]
        yield f"ui_bigpopup_blocker_{name}", 240, 212, at(100, 112, blocker(table, "hearts"), scale=1.6)
        yield f"ui_popup_blocker_{name}", 150, 134, at(62, 64, blocker(table, "staff"), scale=.88)

    for member in FAMILY:
        yield f"{member}_card_icon", *_people.CARD, _people.card(member)
        yield f"{member}_power_icon", 96, 96, _people.power(member)
        yield f"{member}_unlock", WIDTH, HEIGHT, _people.unlocked(member)
    for place, member in enumerate(STAFF):
        yield f"ui_popup_image_char{place}", 92, 92, _people.helper(member)
    yield "ui_popup_image_staff", 92, 92, _people.free_place()
    yield "ui_popup_staff_checkmark", 36, 36, at(18, 18, tick(34))

    yield "versus_player", 150, 180, _people.rival(RED.warm)
    yield "versus_challenger", 150, 180, _people.rival(FISH.main)
    yield "versus_winner", 210, 220, _people.winner()
    yield "versus", 140, 92, letters("VS", 70, 46, 60, RED.warm, 17, 9)
    yield "banner_win", 210, 54, ribbon(210, 54, RED.band)
    yield "popup_challenge_crown", 84, 72, at(42, 38, crown(76))
    yield "rate_button_heart_full", 76, 76, _people.heart_slot(True)
    yield "rate_button_heart_empty", 76, 76, _people.heart_slot(False)

    yield "gift_large_gift", 104, 104, _things.gift()
    yield "gift_checkmark", 104, 104, _things.got()
    for kind in _things.LOOT:
        yield f"gift_large_{kind}", 104, 104, _things.loot(kind)
    for kind in (*_things.LOOT, "heart"):
        yield f"gift_small_{kind}", 48, 48, _things.small(kind)

    for name, colour, sign in (("icon_sound", RED.second, _things.loudspeaker()), ("icon_music", CANDY.main, _things.notes()),
                               ("facebook", FISH.main, _things.friends())):
        yield f"ui_popup_settings_{name}", 96, 98, _things.round_setting(colour, sign)
    yield "ui_popup_settings_off", 96, 98, _things.off()
    yield "sale", 140, 140, _things.sale()
    for number, colour in ((1, RED.second), (2, CANDY.main)):
        yield f"sale_editor_tag_{number}", 130, 62, _things.tag(colour)
