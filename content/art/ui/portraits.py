"""The family as round pictures for buttons and lists."""

from characters._family import Pose, draw
from palettes import FAMILY, INK, WHITE, mix
from shapes import at, line, oval, solid, svg

SIZE = 96
MOODS = {
    "dad": Pose(mouth="grin", head=(2, 0), brows=(1, 0)),
    "mom": Pose(eyes="wink", mouth="grin", head=(2, 0)),
    "sis": Pose(mouth="laugh", eyes="happy", head=(2, 0)),
    "bros": Pose(mouth="laugh", head=(0, 0)),
    "gpop": Pose(mouth="laugh", head=(2, 0), brows=(1, 0)),
}


def pictures():
    for member, pose in MOODS.items():
        yield f"assets/ui/portraits/{member}.png", svg(SIZE, SIZE, medal(member, pose)), SIZE, SIZE


def medal(member, pose):
    """The bust before a plate of its own tint; the head may look over the rim."""
    middle, radius = SIZE / 2, SIZE / 2 - 2
    tint = mix(FAMILY[member], WHITE, .68)
    clip = (f'<clipPath id="bust"><path d="M0 0H{SIZE}V{middle}A{radius} {radius} 0 0 1 {SIZE - middle - radius} {middle}H0z"/></clipPath>')
    y, scale = {"mom": (62, 1.18), "sis": (58, 1.2), "gpop": (54, 1.3)}.get(member, (62, 1.34))  # what they wear needs room
    bust = at(middle, y, draw(member, pose), scale=scale)
    return (solid(oval(middle, middle, radius), tint, 5) + clip
            + f'<g clip-path="url(#bust)">{bust}</g>'
            + line(f"M{middle + radius} {middle}A{radius} {radius} 0 0 1 {middle - radius} {middle}", INK))
