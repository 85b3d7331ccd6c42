"""The builder, profiles, challenges, and the lists of featured and top-rated levels."""

from levels._sheets import frames
from menus._rooms import HEIGHT, ROOMS, WIDTH
from palettes import INK, SHARED, TABLES, WHITE, light, mix
from shapes import at, band, box, flat, line, oval, pepper, solid, star, svg
from ui._buttons import button
from ui._frames import hollow, ribbon
from ui._letters import letters
from ui._signs import WHITE_SIGNS, chilli, energy, heart, tick
from ui.level import arrow

RED, FISH, CANDY, BBQ = TABLES.values()
PAPER, WOOD = mix(RED.cream, WHITE, .45), SHARED["wood"]
SLOT, LEVEL, FEATURED, CHALLENGE = (190, 150), (176, 132), (292, 226), (640, 116)


def pictures():
    for name, width, height, *parts in drawings():
        yield f"assets/ui/menus/{name}.png", svg(width, height, *parts), width, height


def drawings():
    for name, room in ROOMS.items():
        yield f"{name}_bg", WIDTH, HEIGHT, *room()
    yield "screen_title", 460, 74, ribbon(460, 74, RED.band)
    yield from builder()
    yield from levels()
    for number in range(1, 7):
        yield f"featured{number}", *(round(side * .9) for side in FEATURED), at(0, 0, featured(number), scale=.9)
    yield from challenges()
    yield from gauges()


# What players have built can't be seen before it is loaded: bands from peg to peg, peppers, a star, on papers of many colours.
SKETCHES = (
    ("tex_mex", ((22, 50, 74, 34), (84, 58, 120, 44)), ((50, 18), (104, 26)), (124, 20)),
    ("fish", ((18, 30, 50, 44), (58, 50, 90, 62)), ((34, 16), (78, 36)), (116, 40)),
    ("candy", ((30, 56, 110, 56),), ((40, 32), (70, 22), (100, 32)), (70, 42)),
    ("bbq", ((24, 22, 30, 60), (108, 24, 114, 62)), ((52, 40), (88, 40)), (70, 18)),
    ("fish", ((20, 58, 58, 40), (80, 40, 118, 58)), ((40, 24), (98, 24)), (69, 56)),
    ("candy", ((20, 24, 62, 24), (64, 58, 112, 50)), ((30, 52), (96, 30)), (122, 26)),
)


def sketch(number, x, y, opacity=1):
    """A level on paper, 140 x 76; paler where figures stand on it."""
    table, bands, peppers, goal = SKETCHES[number]
    c = TABLES[table]
    peg = solid(oval(0, 0, 7), c.second, 2, outline=2.4)
    drawn = [band(*ends, c.band, c.stripe, 8, 7) + at(*ends[:2], peg) + at(*ends[2:], peg) for ends in bands]
    drawn += [pepper(*place, 14) for place in peppers] + [solid(star(*goal, 11, 5), SHARED["gold"], 2, outline=2.4)]
    return at(x, y, flat(box(0, 0, 140, 76, 8), mix(c.haze, WHITE, .3)), f'<g opacity="{opacity}">{"".join(drawn)}</g>')


# --- builder ---------------------------------------------------------------------------------------

def builder():
    """The level's name is written on the lower 34 pixels of a slot. The game lays the second picture over a free one."""
    width, height = SLOT
    page = solid(box(2, 2, width - 4, height - 4, 16), PAPER, 5)
    blank = f'<path d="{box(25, 16, 140, 82, 10)}" fill="{mix(PAPER, WOOD, .14)}" stroke="{mix(WOOD, PAPER, .3)}" stroke-width="3" stroke-dasharray="9 7"/>'
    plus = at(95, 57, solid(oval(0, 0, 24), SHARED["pepper_green"], 4), at(0, 0, WHITE_SIGNS["plus"]))
    yield "builderButton_created_new", width, height, page, blank, plus
    for number in range(len(SKETCHES)):
        yield f"builder_page_{number}", width, height, page, sketch(number, 25, 18), at(width - 24, 24, tick(30))
    yield "builderButton_tutorial_arrow", 64, 84, arrow("M32 14V46", (32, 56, 180), width=13)


# --- levels of others --------------------------------------------------------------------------------

def levels():
    """176 x 132: five small hearts fit at 14, 92; a name below the picture or above it."""
    width, height = LEVEL
    for name, colour in (("level_button", RED.second), ("level_button_weekly", CANDY.main)):
        yield name, width, height, level_card(colour)
    for number in range(len(SKETCHES)):
        yield f"level_sketch_{number}", 140, 76, sketch(number, 0, 0, .4)
    yield "level_button_empty", width, height, flat(box(4, 4, width - 8, height - 8, 16), INK, .12)
    yield ("level_button_create", width, height, flat(box(4, 4, width - 8, height - 8, 16), INK, .16),
           at(88, 54, solid(oval(0, 0, 26), SHARED["pepper_green"], 4), at(0, 0, WHITE_SIGNS["plus"])))
    yield "display_heart", 26, 25, at(13, 12.5, heart(22))
    yield ("display_heart_empty", 26, 25,
           at(13, 12.5, flat("M0 17C-29 -2 -18 -21 -8 -18C-3 -16.5 0 -12 0 -9C0 -12 3 -16.5 8 -18C18 -21 29 -2 0 17z",
                             mix(RED.cream, INK, .3)), scale=.55))
    yield "unrated_level_heart", 44, 44, at(22, 22, heart(40), line("M0 -9V1M0 7V7.1", WHITE, 4.5))
    yield "views", 30, 22, eye()


def level_card(colour):
    width, height = LEVEL
    return solid(box(2, 2, width - 4, height - 4, 16), colour, 5, line("M18 8H140", light(colour), 3)
                 + flat(box(10, 90, width - 20, 31, 10), mix(colour, WHITE, .78)))


def eye():
    return flat("M1 11Q15 -6 29 11Q15 28 1 11z", INK) + flat(oval(15, 11, 6.5), WHITE) + flat(oval(15, 11, 3.2), INK)


# --- featured ------------------------------------------------------------------------------------------

def featured(number):
    """A picture in its frame; the name stands on the plate, 200 x 32 at 46, 184."""
    width, height = FEATURED
    table, parts = EXHIBITS[number - 1]
    c = TABLES[table]
    colour = (SHARED["gold"], FISH.second, CANDY.second, BBQ.accent, RED.main, CANDY.accent)[number - 1]
    frame = solid(box(2, 14, width - 4, 164, 12), colour, 6, line("M16 21H250", light(colour), 4)) + "".join(
        flat(star(x, y, 7, 3, 4), WHITE) for x in (13, width - 13) for y in (26, 166))
    hook = line("M116 16L146 3L176 16", INK, 4)
    plate = solid(box(40, 180, 212, 40, 12), mix(colour, WHITE, .68), 4)
    window = box(22, 32, 248, 126, 8)
    things = "".join(at(x, y, frames(thing, table)[frame], scale=size, turn=turn) for thing, frame, x, y, size, turn in parts)
    view = flat(window, mix(c.haze, WHITE, .35)) + flat(box(22, 138, 248, 20, 4), mix(c.table, c.haze, .45)) + things
    clip = f'<clipPath id="window"><path d="{window}"/></clipPath><g clip-path="url(#window)">{view}</g>'
    return hook + frame + clip + line(window, INK, 3) + plate


# What hangs there: (object, frame, x, y, size, turn) in the colours of a table.
EXHIBITS = (
    ("tex_mex", (("cannon_raw", "dad", 74, 104, .85, -30), ("red_pepper", "idle", 146, 60, .8, 0),
                 ("red_pepper", "idle", 180, 72, .8, 20),
                 ("cactus_mad", "angry", 232, 108, .75, 0))),
    ("fish", (("teleport_entrance", "idle", 72, 92, .8, 0), ("cactus_mad", "evil", 146, 98, .8, 0),
              ("teleport_exit", "idle", 222, 92, .8, 0))),
    ("candy", (("tortilla_full", "idle", 106, 84, .72, -14), ("sun_blow", "blow_1", 222, 118, .7, 0),
               ("red_pepper", "idle", 222, 58, .8, 0))),
    ("bbq", (("stretcher", "angry", 60, 112, .62, 0), ("smoker", "whole", 146, 92, .7, 0), ("stretcher", "angry", 232, 112, .62, 0))),
    ("tex_mex", (("salsa_bottle", "spin_0", 146, 92, .62, 60), ("avocado_b", "dizzy", 62, 82, .5, 0),
                 ("avocado_b", "dizzy", 230, 100, .5, 0))),
    ("candy", (("platform_exit", "party_0", 146, 128, .8, 0), ("magnetzone", "pull_0", 146, 78, .75, 0),
               ("cactus_boy", "walk_0", 52, 108, .8, 0),
               ("cactus_girl", "angry", 242, 108, .8, 0))),
)


# --- challenges ------------------------------------------------------------------------------------------

def challenges():
    """640 x 116. Portraits of 50 x 50 lie behind the holes at 27, 9 and 143, 9; the buttons at the right."""
    width, height = CHALLENGE
    def window(x, colour):
        return solid(box(x - 5, 4, 60, 60, 8), colour, 0)
    holes = "".join(f'<path d="{box(x, 9, 50, 50, 4)}" fill="#000000"/>' for x in (27, 143))
    mask = f'<mask id="holes"><path d="M0 0H{width}V{height}H0z" fill="#ffffff"/>{holes}</mask>'
    body = solid(box(2, 2, width - 4, height - 4, 22), RED.second, 5, line(f"M24 8H{width - 50}", light(RED.second), 3)
                 + flat(box(212, 12, 232, 92, 14), PAPER))
    scores = flat(box(14, 72, 82, 28, 10) + box(126, 72, 82, 28, 10), mix(RED.second, WHITE, .75))
    yield ("mainBody", width, height, f'{mask}<g mask="url(#holes)">{body}{window(27, RED.warm)}{window(143, FISH.main)}</g>',
           letters("VS", 110, 35, 26, RED.warm, 17, 9), scores)
    yield "acceptButtonFrame", 98, 92, hollow(98, 92, corner=22)
    yield "resignButtonFrame", 88, 84, hollow(88, 84, corner=22)
    yield "acceptButton", 88, 82, button(88, 82, SHARED["pepper_green"], 20), at(44, 36, WHITE_SIGNS["check"], scale=1.1)
    yield "resignButton", 78, 74, button(78, 74, RED.band, 20), at(39, 32, WHITE_SIGNS["close"])
    yield "energy_bolt", 34, 38, at(17, 19, energy(34))


# --- the player's own page ---------------------------------------------------------------------------------

def gauges():
    """262 x 60. The number of the level stands on the disc at 46, 43, what fills the gauge at 69, 21, the amount right of it."""
    for kind, filling, icon, colour in (("pepper", "red", chilli(52), SHARED["pepper"]), ("heart", "pink", heart(50), CANDY.main)):
        plate = solid(box(22, 8, 238, 44, 18), colour, 4, flat(box(28, 14, 226, 31, 13), PAPER))
        groove = flat(box(66, 18, 110, 22, 9), mix(PAPER, INK, .3))
        yield f"progressbar_{kind}_level", 262, 60, plate, groove, at(28, 28, icon), solid(oval(46, 43, 13), INK, 0)
        yield f"{filling}_level_full", 104, 16, flat(box(0, 0, 104, 16, 6), colour), line("M7 5H97", light(colour), 2.5)
