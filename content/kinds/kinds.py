"""Every kind of object that a level can hold, by its name. The first table draws them all; the others draw the same in
their colours, or what is their `dress`."""

import carriers
import finds
import killers
import machines
import platforms

# The tabs of the level editor's palette.
TABS = "static", "slide", "rotate", "moving", "danger", "machines", "special_feature"


def by_name(*groups):
    kinds = {}
    for kind in (kind for group in groups for kind in group.KINDS):
        if kind.name in kinds:
            raise ValueError(f"two kinds are named {kind.name}")
        kinds[kind.name] = kind
    return kinds


KINDS = by_name(finds, carriers, platforms, killers, machines)
SHARED = {name: kind for name, kind in KINDS.items() if kind.shared}
THEMED = {name: kind for name, kind in KINDS.items() if not kind.shared}
OFFERS = [offer for kind in KINDS.values() for offer in kind.offers]
