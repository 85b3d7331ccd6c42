"""The overlay of all menus: counters and their badges, the friend bar, and the act's pepper gauge,
which is a bottle that fills with sauce."""

from characters._family import Pose, draw
from palettes import INK, SHARED, TABLES, WHITE, light, mix, shadow
from shapes import at, box, flat, line, n, oval, solid, star, svg
from ui._buttons import round_button
from ui._frames import badge, ribbon
from ui._letters import letters
from ui._signs import WHITE_SIGNS, coin, energy, heart, padlock

RED, FISH = TABLES["tex_mex"], TABLES["fish"]
PAPER = mix(RED.cream, WHITE, .45)
WOOD = SHARED["wood"]
GLASS = 60, 282  # the colour card inside the bottle


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/hud/{name}.png", svg(width, height, *parts), width, height


def drawings():
    yield from counters()
    yield from friend_bar()
    yield from versus()
    yield from gauge()
    yield "hud_back_button", 68, 68, at(2, 2, round_button(RED.band, at(32, 29, WHITE_SIGNS["back"])))
    yield "hud_back_button_frame_red", 80, 80, wooden_ring(80)


def wooden_ring(size):
    r = size / 2
    return solid(oval(r, r, r - 2), WOOD, 4, line(f"M{n(r * .22)} {n(r * .8)}A{n(r * .82)} {n(r * .82)} 0 0 1 {n(r * .8)} {n(r * .22)}",
                                                  light(WOOD), 3)
                 + flat(oval(r, r, r - 9), shadow(WOOD)))


# --- counters ------------------------------------------------------------------------------------

def counter(colour, icon):
    """156 x 58. The numbers stand right of the icon, from x = 56 to 146, their middle at y = 28."""
    bar = solid(box(22, 8, 132, 42, 18), colour, 4, flat(box(28, 14, 120, 29, 13), shadow(colour))
                + flat(box(28, 16, 120, 27, 12), PAPER))
    return bar + at(29, 29, icon)


def counters():
    yield "hud_energy", 156, 58, counter(RED.warm, energy(52))
    yield "hud_heart", 156, 58, counter(RED.band, heart(53))
    yield "hud_dineros", 156, 58, counter(SHARED["pepper_green"], coin(54))
    yield ("hud_dineros_more", 28, 28, at(14, 14, solid(oval(0, 0, 12.5), SHARED["pepper_green"], 2, outline=2.6),
                                          at(0, 0, WHITE_SIGNS["plus"], scale=.58)))
    for name, icon in (("energy", energy), ("heart", heart), ("dedazir", coin)):  # the amount is written below the icon
        yield f"use_{name}", 72, 80, solid(box(10, 46, 52, 32, 15), RED.dark, 0), at(36, 28, icon(52))


# --- friends -------------------------------------------------------------------------------------

def friend_bar():
    """A board along the edge of the screen, and rows of 150 x 86 on it. A friend's picture shows through
    the window of its row, at 20, 18 and 48 x 42 large."""
    yield "leader_board_board", 170, 768, board(170, 768)
    yield "leader_board_title", 170, 52, ribbon(170, 52, RED.band)
    arrow = solid("M-31 12L-9 -10Q0 -16 9 -10L31 12Q0 17 -31 12z", RED.warm, 3) + at(0, 2, line("M-9 4L0 -5L9 4", WHITE, 5.5))
    yield "leader_board_arrow_up", 70, 32, at(35, 16, arrow, scale=.9)
    yield "leader_board_arrow_down", 70, 32, at(35, 16, arrow, scale=.9, scale_y=-.9)
    yield "leader_board_slot", 150, 86, flat(box(2, 4, 146, 80, 14), mix(PAPER, RED.main, .2))
    for name, colour in (("friend", RED.second), ("you", RED.warm), ("visit", TABLES["candy"].main)):
        yield f"leader_board_{name}", 150, 86, row(colour)
    yield "leader_board_invite_friends", 150, 86, invite()
    yield "leader_board_rank", 30, 30, badge(30, RED.band)
    yield "leader_board_heart", 26, 24, at(13, 12, heart(21))
    yield ("leader_board_notification", 32, 32, at(16, 16, solid(oval(0, 0, 14), RED.band, 3),
                                                   at(0, 0, line("M0 -6V1M0 6V6.1", WHITE, 4.5))))


def board(width, height):
    """A bill as long as the evening, torn off at its left."""
    edge = "".join(f"L{0 if i % 2 else 8} {n(i * 12)}" for i in range(1, int(height / 12) + 2))
    sheet = f"M8 -4{edge}H{width + 4}V-4z"
    lines = "".join(line(f"M26 {y}H{width - 14}", mix(PAPER, RED.main, .14), 2) for y in range(78, int(height), 24))
    return flat(sheet, PAPER) + lines + flat(box(width - 10, 0, 10, height), mix(PAPER, RED.main, .12)) + line(sheet, INK)


def row(colour):
    """The number stands right of the window, the name below."""
    window = box(20, 18, 48, 42, 5)
    card = (solid(box(1.5, 1.5, 147, 83, 14), colour, 4, line("M16 7H126", light(colour), 2.5) + flat(box(76, 18, 64, 42, 7), PAPER)
                  + flat(box(10, 64, 129, 15, 7), mix(colour, WHITE, .78))))
    hole = f'<mask id="window"><path d="M0 0H150V86H0z" fill="#ffffff"/><path d="{window}" fill="#000000"/></mask>'
    return f'{hole}<g mask="url(#window)">{card}</g>' + line(window, INK, 3)


def invite():
    """An empty chair: somebody's place is free."""
    colour = mix(RED.cream, WOOD, .16)
    dashed = f'<path d="{box(5, 5, 140, 76, 12)}" fill="none" stroke="{mix(WOOD, INK, .25)}" stroke-width="3" stroke-dasharray="10 7"/>'
    who = flat(oval(42, 28, 11), mix(WOOD, WHITE, .2)) + flat("M20 60C20 36 64 36 64 60z", mix(WOOD, WHITE, .2))
    return (flat(box(1.5, 1.5, 147, 83, 14), colour) + dashed + who
            + at(62, 54, solid(oval(0, 0, 13), SHARED["pepper_green"], 3), at(0, 0, WHITE_SIGNS["plus"], scale=.6)))


def versus():
    yield "ui_popup_button_versus", 84, 84, fighters()
    yield "ui_popup_button_versus_lock", 34, 40, at(17, 19, padlock(38))
    yield "ui_popup_frame_check", 96, 96, wooden_ring(96)
    yield ("leader_board_vs_button_deco", 170, 104, flat(box(9, 0, 161, 104), mix(RED.warm, PAPER, .5)), line("M9 1.5H170", INK), *bunting())
    for i in (0, 1):
        yield f"vs_button_halo_{i}", 150, 150, halo(75, RED.warm, i)


def bunting():
    colours = RED.band, RED.warm, RED.accent, RED.second, TABLES["candy"].main
    yield line("M8 12Q87 40 170 12", INK, 2.5)
    for i, x in enumerate(range(20, 170, 23)):
        y = 12 + 28 * (1 - ((x - 87) / 83) ** 2) / 2
        yield flat(f"M{x - 8} {n(y)}H{x + 8}L{x} {n(y + 18)}z", colours[i % 5])


def fighters():
    button = solid(oval(42, 43, 39.5), shadow(RED.second), 0, flat(oval(42, 39, 36), RED.second)
                   + line("M14 30A31 31 0 0 1 31 11", light(RED.second), 4.5))
    left = at(22, 38, draw("dad", Pose(look=(1, 0), head=(4, 0), brows=(0, -1.6), mouth="teeth")), scale=.48)
    right = at(62, 38, draw("mom", Pose(look=(1, 0), head=(4, 0), mouth="grin", lid=.3)), scale=-.48, scale_y=.48)
    return button + left + right + letters("VS", 42, 58, 22, RED.warm, 17, 10)


def halo(r, colour, phase):
    return "".join(at(r, r, flat(f"M-5 {n(-r * .5)}L{n(-r * .16)} {n(4 - r)}H{n(r * .16)}L5 {n(-r * .5)}z", colour, .9),
                      turn=i * 30 + phase * 15) for i in range(12))


# --- the bottle ----------------------------------------------------------------------------------

def gauge():
    """The card lies in the bottle at 19, 100. Its three colours end at 10, 25 and 50 peppers."""
    width, height = GLASS
    yield "thermometer", 98, 400, *shelf()
    yield "thermometer_board", 98, 400, bottle()
    yield "thermometer_colorcard_empty", width, height, sauce(False)
    yield "thermometer_colorcard_full", width, height, sauce(True)
    for number, colour in ((10, SHARED["pepper_green"]), (25, RED.warm), (50, RED.band)):
        yield f"thermometer_{number}", 48, 28, pennant(colour, str(number))
    yield "thermometer_button_frame", 96, 96, wooden_ring(96)
    for i, ending in enumerate(("", "_2")):
        yield f"thermometer_button{ending}", 84, 84, bonus(i)
        yield f"thermometer_button_halo{ending}", 150, 150, halo(75, RED.warm, i)
    yield "thermometer_button_replay", 84, 84, replay()
    yield "thermometer_button_arrow", 64, 72, pointer()


def shelf():
    """What the bottle stands on."""
    yield flat(box(0, 388, 98, 12, 5), shadow(WOOD)) + flat(box(0, 386, 98, 9, 4), WOOD)


def bottle():
    glass = "M6 134C6 102 34 96 34 70V52H64V70C64 96 92 102 92 134V376Q92 390 78 390H20Q6 390 6 376z"
    inside = at(-3, -3, flat(glass, mix(RED.cream, WHITE, .5)))
    cap = solid(box(28, 20, 42, 36, 8), SHARED["pepper_green"], 5, line("M38 28V46M48 28V46", light(SHARED["pepper_green"]), 3))
    tip = solid("M40 22Q40 4 49 4Q58 4 58 22z", SHARED["pepper_green"], 3)
    return tip + solid(glass, mix(RED.cream, RED.main, .25), 0, inside) + cap


def sauce(full):
    """Rounded like the inside of the bottle."""
    width, height = GLASS
    inside = (f"M6 18Q6 4 {n(width / 2)} 2Q{n(width - 6)} 4 {n(width - 6)} 18L{width - 1} 44"
              f"V{height - 14}Q{width - 1} {height - 1} {width - 15} {height - 1}H15Q1 {height - 1} 1 {height - 14}V44z")
    bands = ((0, .5, RED.band), (.5, .8, RED.warm), (.8, 1, SHARED["pepper_green"]))
    strips = []
    for top, end, colour in bands:
        tone = colour if full else mix(PAPER, colour, .2)
        strips.append(flat(box(0, height * top, width, height * (end - top) + 1), tone))
    if full:
        strips += [flat(box(0, 0, 12, height), WHITE, .28), "".join(flat(oval(x, y, r), WHITE, .35) for x, y, r in (
            (38, 40, 4), (26, 90, 3), (44, 130, 5), (24, 180, 4), (40, 222, 3), (30, 262, 4.5)))]
    ticks = "".join(line(f"M{width - 14} {n(height * i / 10)}H{width}", mix(INK, WHITE, .2 if full else .55), 2) for i in range(1, 10))
    return f'<clipPath id="inside"><path d="{inside}"/></clipPath><g clip-path="url(#inside)">{"".join(strips)}{ticks}</g>' + line(
        inside, mix(RED.main, INK, .35), 2)


def pennant(colour, number):
    return (solid("M2 14L12 2.5H43Q46 2.5 46 5.5V22.5Q46 25.5 43 25.5H12z", colour, 3, outline=2.6)
            + letters(number, 28, 14, 12.5, WHITE, 15, 9, 20))


def bonus(phase):
    """A present that can't wait."""
    lift = phase * 5
    gift = solid(box(-19, -4, 38, 25, 4), RED.band, 4, flat(box(-5, -6, 10, 30), RED.warm))
    lid = at(0, -lift, solid(box(-23, -13, 46, 12, 4), RED.band, 3, flat(box(-5, -14, 10, 14), RED.warm)),
             solid("M0 -13C-18 -12 -18 -28 -8 -26C-2 -25 0 -18 0 -13C0 -18 2 -25 8 -26C18 -28 18 -12 0 -13z", RED.warm, 2, outline=2.6),
             turn=phase * -7)
    return disc(RED.second) + (at(42, 38, solid(star(0, -10, 11, 5), WHITE, 0, outline=0)) if phase else "") + at(42, 43, gift, lid)


def replay():
    return disc(SHARED["pepper_green"]) + at(42, 39, at(0, 0, WHITE_SIGNS["replay"], scale=1.75), coin(27))


def disc(colour):
    return solid(oval(42, 43, 39.5), shadow(colour), 0, flat(oval(42, 39, 36), colour)
                 + line("M14 30A31 31 0 0 1 31 11", light(colour), 4.5))


def pointer():
    """Look here: a glove that points up."""
    hand = "M4 24Q0 16 8 15H36V10Q36 4 44 5L62 9Q69 11 69 19V40Q69 48 61 50L44 56Q34 60 32 50L30 31H10Q5 30 4 24z"
    glove = solid(hand, WHITE, 5, line("M38 34H52M39 43H51", mix(INK, WHITE, .5), 2.5)) + solid(box(58, 4, 12, 50, 4), RED.band, 2)
    return at(64, 0, glove, turn=90)


