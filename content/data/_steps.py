"""How the animations of menus are written down: a thing has rows of event, playback and steps, and for "timed" the
shortest and longest wait. A step is a picture and its milliseconds, or the way to the next values."""

from _xml import description, object_type


FOR_EVER = 10 ** 9


def frame(picture, time=0, **values):
    return dict(image=f"{picture}.png", nextstep=time, **values) if picture else dict(nextstep=time, **values)


def frames(*steps):
    return [frame(*step) for step in steps]


def still(event, picture):
    return event, "static", [frame(picture, scale_x=1, scale_y=1, shift_x=0, shift_y=0, alpha=1)]


def lasting(event, picture, **values):
    """A picture that stays. One that has come to its end gives way to "default" when other things are loaded."""
    return event, "one_shot_loop", [frame(picture, FOR_EVER, scale_x=1, scale_y=1, shift_x=0, shift_y=0, **values)]


def glide(*steps):
    """Milliseconds to the next step, and what is so at this one."""
    return [dict(nextstep=time, **values) for time, values in steps]


def size(x, y=None):
    return dict(scale_x=x, scale_y=x if y is None else y)


def numbered(sound, number):
    """The second of several like sounds is named wipe_2."""
    return sound if number == 1 else f"{sound}_{number}"


def animation(descriptions, types, name, rows, folder):
    events = []
    for number, (event, playback, steps, *waits) in enumerate(rows):
        kind = "FLIPBOOK" if any("image" in step for step in steps) else "TWEEN"
        description(descriptions, f"{name}_{number}", steps, kind, folder)
        events.append((event, f"{name}_{number}", playback, *waits))
    object_type(types, name, events)
