"""The bonus levels of the harbour, one an act. They rain presents."""


def haul(level):
    """Two nets full."""
    level.trampoline((280, 670), (500, 690))  # both lean, so that nobody hops on the spot
    level.trampoline((630, 670), (830, 690))
    level.presents(*((x + dx, y) for x in (395, 715)
                     for dx, y in ((-70, 560), (0, 560), (70, 560), (-35, 490), (35, 490), (0, 420))))


def shoal(level):
    """The currents carry him through a shoal that looks like one big fish."""
    for x in (330, 422, 514, 606, 698):
        level.fan("sun_blow", x, 690)
    level.presents((330, 270), (330, 410), (385, 340), (455, 285), (530, 245), (610, 245), (680, 285), (725, 340), (680, 395),
                   (610, 435), (530, 435), (455, 395))


def fountain(level):
    """Into the basin, and up with the water."""
    for side in (-1, 1):
        level.add("platform_static", 520 + 120 * side, 640, -30 * side)
    level.add("cannon_raw", 520, 680, -76)
    level.presents((520, 560), (520, 470), (520, 300), (520, 210), (475, 395), (565, 395), (435, 325), (605, 325), (375, 270),
                   (665, 270), (300, 270), (740, 270))


LEVELS = (
    (haul, (168, 520), (920, 540)),
    (shoal, (168, 400), (900, 560)),
    (fountain, (168, 520), (800, 380)),
)
