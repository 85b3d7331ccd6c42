"""Everything on the chapter menu."""

from characters._family import Pose, draw
from menus._kitchen import HEIGHT, STALL, WIDTH, kitchen, stall
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, oval, pepper, solid, star, svg
from ui._buttons import button, round_button
from ui._signs import WHITE_SIGNS, crown, cup, folder, padlock, spanner, spark
from ui.hud import halo, pointer

RED, FISH, CANDY, BBQ = TABLES.values()
WOOD = SHARED["wood"]
# Who looks over the awnings, how, and what changes for a moment.
PEEKING = (
    ("dad", dict(mouth="grin", look=(.6, .6), brows=(2, 0)), dict(eyes="shut")),
    ("gpop", dict(mouth="laugh", eyes="wide", look=(-.5, .6)), dict(look=(.6, .6))),
    ("sis", dict(mouth="laugh", eyes="happy"), dict(eyes="open", look=(-.6, .6))),
    ("bros", dict(mouth="laugh", look=(-.6, .5)), dict(eyes="shut")),
)
MOM = dict(mouth="laugh", look=(-.5, -.3), arms=(20, 60))
ACT, FEATURE, BILLBOARD = (120, 96), (168, 92), (620, 84)


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/menus/{name}.png", svg(width, height, *parts), width, height


def drawings():
    yield "ui_main_menu_bg", WIDTH, HEIGHT, *kitchen()
    for number in (1, 2, 3, 4):
        yield f"ui_main_menu_chapter_{number}", *STALL, stall(number)
        yield f"ui_main_menu_act_{number}", *ACT, act(number)
    yield "ui_main_menu_act_lock", *ACT, shutter(*ACT), at(60, 49, padlock(50))
    for number, (member, pose, other) in enumerate(PEEKING, 1):
        yield f"ui_main_menu_peek_{number}", 110, 72, peeking(member, **pose)
        yield f"ui_main_menu_peek_{number}_2", 110, 72, peeking(member, **{**pose, **other})
    for ending, pose in (("", {}), ("_2", dict(eyes="shut"))):
        yield f"ui_main_menu_mom{ending}", 96, 96, at(48, 54, draw("mom", Pose(**{**MOM, **pose})), scale=1.2)
    yield "ui_main_menu_mom_shadow", 72, 14, flat(oval(36, 7, 34, 6), INK, .16)
    yield "act_button_halo", 160, 160, halo(80, RED.warm, 0)
    yield "ui_main_menu_bubble", 92, 34, solid(box(1.5, 1.5, 89, 31, 15), WHITE, 2, outline=2.6), pepper(17, 17, 24)
    yield "ui_main_menu_picture", 52, 40, portrait()
    yield "ui_main_menu_crown", 34, 28, at(17, 15, crown(30))

    for name, colour, icon in (("build", RED.warm, spanner), ("mylevels", RED.second, folder), ("featured", CANDY.main, spark),
                               ("topweekly", FISH.main, cup)):
        yield f"ui_main_menu_{name}_button", *FEATURE, feature(colour, icon)
        yield f"ui_main_menu_{name}_button_lock", *FEATURE, half_shut(*FEATURE)
    for name in ("build", "mylevels"):
        yield f"ui_main_menu_{name}_button_lock_ol", 44, 52, at(22, 25, padlock(48))
    yield ("ui_main_menu_settings_button", 84, 84, at(5, 6, round_button(RED.second, at(32, 29, WHITE_SIGNS["settings"], scale=1.15)),
                                                      scale=1.16))
    yield "tutorial_arrow_chapter", 64, 72, at(63, 71, pointer(), turn=180, scale=.97)
    yield "ui_main_menu_billboard", *BILLBOARD, flat(box(10, 8, 600, 68, 12), mix(RED.cream, WHITE, .35)), *notes()
    yield "ui_main_menu_billboard_frame", *BILLBOARD, frame(*BILLBOARD)


def act(number):
    """A button of the table's own make; its number is written on it."""
    c = list(TABLES.values())[number - 1]
    width, height = ACT
    colour = (c.main, c.main, c.main, c.second)[number - 1]
    trims = (
        line("M14 70" + "l11.5 -9l11.5 9" * 4, c.warm, 4.5),
        line("M12 66" + "q6 -9 12 0t12 0" * 4, light(c.main), 4.5),
        "".join(at(x, y, line("M-3 0H3", tone, 4), turn=turn) for x, y, turn, tone in (
            (20, 22, 30, WHITE), (32, 66, -40, c.warm), (16, 48, 70, c.second), (98, 24, -20, c.warm), (104, 50, 60, WHITE),
            (86, 68, 15, c.second))),
        line("M16 64H104M16 72H104", mix(colour, "#3a1010", .45), 3.5),
    )
    return button(width, height, colour, 22) + trims[number - 1]


def shutter(width, height):
    """Closed: the shop opens later."""
    slats = mix(WOOD, WHITE, .42)
    lines = "".join(line(f"M0 {y}H{width}", shadow(slats), 2.5)
                    + line(f"M0 {y + 3}H{width}", mix(slats, WHITE, .4), 2) for y in range(15, height - 10, 12))
    return solid(box(2.5, 2.5, width - 5, height - 5, 20), slats, 0, lines + flat(box(0, height - 15, width, 15), shadow(slats)))


def peeking(member, **pose):
    """Somebody behind an awning, whose upper edge is the lower edge of the picture."""
    return (at(55, 58, draw(member, Pose(**pose)), scale=1.35)
            + "".join(solid(oval(x, 67, 8.5, 7), WHITE, 2, outline=2.8) for x in (12, 98)))


def half_shut(width, height):
    """The same over a feature's icon; its name can still be read."""
    low = height - 34
    clip = f'<clipPath id="upper"><path d="M0 0H{width}V{low}H0z"/></clipPath>'
    return clip + f'<g clip-path="url(#upper)">{shutter(width, height)}</g>' + line(f"M3 {low}H{width - 3}", INK)


def feature(colour, icon):
    """Its name is written below the icon."""
    width, height = FEATURE
    return button(width, height, colour, 20) + flat(oval(width / 2, 32, 27, 25), mix(colour, WHITE, .78)) + at(width / 2, 32, icon(46))


def portrait():
    """Its window of 40 x 30 lies at 6, 5."""
    rim = 'M8 1.5H44Q50.5 1.5 50.5 8V32Q50.5 38.5 44 38.5H8Q1.5 38.5 1.5 32V8Q1.5 1.5 8 1.5z'
    hole = "M6 5V35H46V5z"
    return f'<path fill-rule="evenodd" d="{rim}{hole}" fill="{RED.warm}" stroke="{INK}" stroke-width="2.6" stroke-linejoin="round"/>'


def notes():
    """Pins and a stain of sauce: news of the kitchen."""
    yield flat(oval(560, 60, 26, 12) + oval(592, 30, 9, 6), mix(RED.band, WHITE, .72))
    yield flat(star(44, 60, 9, 4) + star(66, 24, 6, 3), mix(RED.warm, WHITE, .55))


def frame(width, height):
    """Wood round a window of 572 x 56 at 24, 14."""
    rim, hole = box(1.5, 1.5, width - 3, height - 3, 16), f"M24 18Q24 14 28 14H592Q596 14 596 18V66Q596 70 592 70H28Q24 70 24 66z"
    grain = "".join(line(f"M{x} {y}h{length}", shadow(WOOD), 2)
                    for x, y, length in ((50, 8, 70), (210, 9, 110), (430, 8, 60), (110, 77, 90), (330, 76, 120), (520, 77, 40)))
    mask = f'<mask id="hole"><path d="M0 0H{width}V{height}H0z" fill="#ffffff"/><path d="{hole}" fill="#000000"/></mask>'
    bolts = "".join(solid(oval(x, y, 4.5), RED.warm, 0, outline=2) for x in (12, width - 12) for y in (13, height - 13))
    return f'{mask}<g mask="url(#hole)">{solid(rim, WOOD, 4, grain)}</g>' + line(hole, INK, 3) + bolts


