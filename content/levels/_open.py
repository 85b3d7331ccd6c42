"""Open numbers: what a designer leaves to `prove --vary`.

    level.trampoline((360, between(600, 690)), (660, between(600, 690)))
    level.add(either("tomato", "lime_wedge"), 500, between(300, 500, step=20))

A place in the source is one number, however often it is passed in one variant. Levels of the story are packaged with
closed numbers only."""

import sys


def between(low, high, step=1):
    """A number from low to high, in steps that begin at low."""
    return choose(lambda: range(low, high + 1, step), f"between({low}, {high})")


def either(*values):
    return choose(lambda: values, f"either{values}")


class Draw:
    """One variant: what was chosen where. Without a random generator that is the middle of everything; with another
    variant it is mostly what was chosen there, or something near it."""

    current = None

    def __init__(self, random=None, like=None):
        self.random, self.like = random, like.chosen if like else {}
        self.chosen = {}  # (file, line, column, end line, end column): value

    def __enter__(self):
        Draw.current = self
        return self

    def __exit__(self, *fault):
        Draw.current = None

    def value(self, place, values):
        if place not in self.chosen:
            self.chosen[place] = values[self.index(len(values), self.like.get(place), values)]
        return self.chosen[place]

    def index(self, count, known, values):
        if not self.random:
            return count // 2
        if known not in values:
            return self.random.randrange(count)
        if self.random.random() < .5:
            return values.index(known)
        return min(max(values.index(known) + round(self.random.gauss(0, count / 8)), 0), count - 1)


def choose(values, written):
    if not Draw.current:
        raise ValueError(f"{written} is still open: `prove --vary` finds its number")
    frame = sys._getframe(2)
    line, end_line, column, end_column = list(frame.f_code.co_positions())[frame.f_lasti // 2]
    return Draw.current.value((frame.f_code.co_filename, line, column, end_line, end_column), values())
