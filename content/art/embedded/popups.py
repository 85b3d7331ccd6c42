"""What the first popups are made of: those that must open before, or without, any file that is
loaded. Buttons and cards carry no words; the popups write on them."""

from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, oval, pepper, solid, svg
from ui._buttons import CROSS, button, round_button
from ui._frames import hollow, paper, paper_colour, tray, ribbon

RED = TABLES["tex_mex"]
GREEN = SHARED["pepper_green"]
PAPER = paper_colour(RED)
PHONE = 760, 640  # the whole screen of a small device


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/embedded/{name}.png", svg(width, height, *parts), width, height


def drawings():
    # A tray, the paper on it, and the hollow for the button at its corner.
    yield "ui_popup_main_frame", 700, 500, tray(700, 500)
    yield "ui_popup_bg_simple", 652, 440, paper(652, 440)
    yield "ui_popup_title", 460, 78, ribbon(460, 78, RED.band)
    yield "ui_popup_frame_close", 84, 84, solid(oval(42, 42, 40), RED.warm, 6)
    yield "ui_server_button_close", 64, 64, round_button(RED.band, CROSS)
    yield "ui_popup_deco_triangle_Big", 132, 112, at(66, 62, nacho(), scale=1.5)
    yield "disconnected_box", 270, 170, *telephone()
    yield "ui_popup_update_box", 270, 170, *fresh_soup()

    yield "ui_pre_facebook_triangle_indicator", 26, 24, at(13, 13, nacho(False, 7), scale=.27)
    yield "ui_pre_facebook_separation", 592, 14, line("M4 10" + "".join(f"L{4 + 16 * i} {4 if i % 2 else 10}" for i in range(1, 37)) + "H588",
                                                       mix(RED.warm, PAPER, .25), 5)
    yield "ui_pre_facebook_button_frame", 288, 98, hollow(288, 98)
    yield "ui_pre_facebook_button_green", 268, 78, button(268, 78, GREEN)
    yield "ui_pre_facebook_button_red", 268, 78, button(268, 78, RED.band)
    yield "ui_popup_reconnect_frame_button", 320, 106, hollow(320, 106)
    yield "ui_popup_reconnect_button", 300, 86, button(300, 86, GREEN)

    yield "ui_popup_exit_bg", 640, 400, tray(640, 400), at(24, 30, paper(592, 340))
    yield "ui_popup_exit_warning", 132, 118, at(66, 62, warning())

    # A page of 697 x 523 is shown inside, at 31, 90 and below the bar.
    yield "ui_facebook_bg_new", 760, 640, tray(760, 640), flat(box(28, 87, 703, 529, 6), WHITE)
    yield "ui_facebook_popup_button_close", 64, 64, round_button(RED.band, CROSS)
    yield "ui_mobile_bg_white", *PHONE, flat(box(0, 0, *PHONE), WHITE)
    yield "ui_mobile_bg_new", *PHONE, flat(box(0, 0, *PHONE), RED.main), flat(box(8, 80, 744, 552, 8), WHITE)
    yield "ui_mobile_bar_new", 1024, 76, flat(box(0, 0, 1024, 76), RED.main), flat(box(0, 68, 1024, 8), shadow(RED.main))


def nacho(spots=True, outline=2):
    """About 80 pixels wide."""
    chip = "M-38 26C-42 24 -42 20 -40 16L-6 -34C-3 -38 3 -38 6 -34L40 16C42 20 42 24 38 26Q0 34 -38 26z"
    inside = line("M-24 8L-6 -20", light(RED.warm), 5)
    if spots:
        inside += "".join(flat(oval(x, y, r), RED.main) for x, y, r in ((8, -8, 3), (-12, 14, 3.5), (20, 14, 2.6), (4, 18, 2)))
    return solid(chip, RED.warm, 7, inside, outline)


def warning():
    """A nacho with a pepper for its exclamation mark."""
    return at(0, 0, nacho(False, 2.7), scale=1.5) + pepper(1, -8, 44) + flat(oval(0, 27, 6), INK)


def telephone():
    """Two tins on a string that nobody has tied together yet."""
    card = solid(box(2, 2, 266, 166, 18), mix(RED.sky, WHITE, .45), 0, flat(box(0, 128, 270, 44), mix(RED.second, WHITE, .35)))
    grandpop = at(62, 88, draw("gpop", Pose(mouth="oh", eyes="wide", look=(.9, .2), head=(1, -1), brows=(3, 0))), scale=1.6)
    sister = at(208, 88, draw("sis", Pose(mouth="flat", look=(.9, .2), head=(2, -1), brows=(2, .8))), scale=-1.6, scale_y=1.6)
    strings = "".join(line(path, INK, 3.5) for path in (
        "M122 110C136 110 116 142 128 144M128 144l6 -3M128 144l5 5", "M148 110C134 110 156 138 143 140M143 140l-6 -4M143 140l-6 4"))
    return card, grandpop, sister, strings, at(110, 110, tin(), turn=4), at(160, 110, tin(), turn=-4, scale=-1, scale_y=1)


def fresh_soup():
    """Dad's has frozen over, and mom brings a hot one."""
    card = solid(box(2, 2, 266, 166, 18), mix(RED.sky, WHITE, .45), 0, flat(box(0, 128, 270, 44), mix(RED.second, WHITE, .35)))
    father = at(54, 72, draw("dad", Pose(mouth="teeth", eyes="wide", look=(.3, 1), head=(1, 2), brows=(3, 0))), scale=1.5)
    mother = at(216, 74, draw("mom", Pose(mouth="laugh", eyes="happy", head=(4, 0))), scale=-1.5, scale_y=1.5)
    ice = TABLES["fish"].sky
    frozen = (solid("M-34 -6Q-24 -20 -12 -14Q0 -26 12 -15Q26 -20 34 -6z", mix(ice, WHITE, .6), 3)
              + bowl(mix(ice, RED.second, .4)) + solid("M-30 -6h12l-5 18zM-8 -6h10l-5 13zM14 -6h12l-6 20z", mix(ice, WHITE, .7), 0, outline=2))
    steam = "".join(line(f"M{x} -16q-8 -9 0 -18q8 -9 0 -18", WHITE, 5) for x in (-16, 2, 20))
    return card, father, mother, at(58, 124, frozen), at(152, 124, steam, flat(oval(0, -5, 31, 8), RED.warm), bowl(RED.band))


def bowl(colour):
    return solid("M-40 -6H40Q38 26 14 30H-14Q-38 26 -40 -6z", colour, 5, line("M-30 6Q-27 17 -18 22", light(colour), 4))


def tin():
    metal = SHARED["metal"]
    return solid("M-10 -14L12 -16V16L-10 14z", metal, 3, flat(box(-4, -20, 9, 40), RED.band)) + flat(oval(-10, 0, 3, 12.5), shadow(metal))
