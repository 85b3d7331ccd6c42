"""Every pose of the family, in the order of its cells. The animation data asks here for their names."""

from dataclasses import replace

from characters._family import Pose

CELL = 120  # design pixels; the 60 of the body are in the middle, the rest is room for arms and jumps
COLUMNS = 8

_idle = Pose()
_hum = Pose(mouth="whistle", brows=(2, 0), look=(.6, -.4))
_balance = Pose(eyes="wide", mouth="wobble", brows=(3, 1), look=(0, .6))
_fly = Pose(wide=.95, tall=1.06, eyes="open", mouth="laugh", head=(3, -5), look=(.5, -.8), brows=(2, 0))
_fall = Pose(wide=.95, tall=1.07, eyes="wide", mouth="scream", head=(2, 4), look=(.2, .9), brows=(3, 1.4))
_dive = Pose(lean=14, head=(3.5, 3), look=(.9, .7), brows=(0, -1), mouth="grin")
_rest = Pose(mouth="flat", head=(0, 1), brows=(1, .6))
_cheer = Pose(mouth="smile", look=(.2, 0), head=(0, 0))
_sob = Pose(wide=1.04, tall=.95, eyes="shut", mouth="sad", brows=(1, 1.6), head=(0, 4), extra="tears")

POSES = {
    # waiting on the platform: breathe, blink, look ahead
    "idle_0": _idle,
    "idle_1": replace(_idle, wide=1.025, tall=.965, head=(2.5, 1)),
    "blink": replace(_idle, eyes="shut", head=(2.5, .5)),
    "ahead": replace(_idle, look=(1, -.5), head=(4, -1), brows=(1.5, 0)),
    "behind": replace(_idle, look=(-1, 0), head=(-4, 0), brows=(1, 0)),
    "wink": replace(_idle, eyes="wink", mouth="grin", head=(3, 0), lean=5),
    # the second way to wait: whistling from one side to the other
    "hum_0": replace(_hum, lean=-7, wide=1.01, tall=.98, extra="note"),
    "hum_1": replace(_hum, lean=7, eyes="shut"),
    # the platform tilts
    "balance_0": replace(_balance, lean=-12, arms=(-25, 55)),
    "balance_1": replace(_balance, lean=-4, arms=(20, 10), extra="sweat"),
    "balance_2": replace(_balance, lean=10, arms=(55, -25)),
    "balance_3": replace(_balance, lean=3, arms=(10, 20), extra="sweat"),
    "phew_0": replace(_idle, wide=1.05, tall=.93, eyes="shut", mouth="oh", brows=(2, .8), arms=(-20, -20), extra="sweat"),
    "phew_1": replace(_idle, eyes="happy", mouth="smile", brows=(2, 0)),
    # off they go
    "launch_0": Pose(wide=1.14, tall=.82, eyes="squeezed", mouth="teeth", brows=(0, -1)),
    "launch_1": Pose(wide=.88, tall=1.17, eyes="wide", mouth="laugh", head=(3, -4), look=(.4, -1), brows=(1, 0), arms=(-55, -55)),
    "fly_0": replace(_fly, arms=(-40, 52)),
    "fly_1": replace(_fly, arms=(-50, 44), head=(3, -4), wide=.97, tall=1.04),
    "top_0": Pose(eyes="wide", mouth="oh", head=(3, -1), look=(.4, 0), brows=(4, .3), arms=(12, 12)),
    "top_1": Pose(eyes="wide", mouth="oh", head=(3, 3), look=(.5, 1), brows=(4, 1), arms=(28, 28)),
    "fall_0": replace(_fall, arms=(62, 38)),
    "fall_1": replace(_fall, arms=(38, 62), head=(3, 5)),
    "dive_0": replace(_dive, arms=(22, 2)),
    "dive_1": replace(_dive, arms=(32, 10), lean=17, head=(4, 4)),
    # on a band
    "squash_0": Pose(wide=1.2, tall=.74, eyes="squeezed", mouth="teeth", head=(2, 0)),
    "stretch_0": Pose(wide=.86, tall=1.2, eyes="happy", mouth="laugh", head=(2, -5), arms=(50, 50)),
    "squash_1": Pose(wide=1.2, tall=.74, eyes="wide", mouth="oh", head=(2, 0), look=(0, .5), brows=(0, .5)),
    "stretch_1": Pose(wide=.86, tall=1.2, eyes="wink", mouth="grin", head=(2, -5), arms=(-30, 55)),
    # stranded
    "rest_0": replace(_rest, look=(.8, 0)),
    "rest_1": replace(_rest, look=(-.8, 0), head=(-4, 1)),
    "shrug": replace(_rest, eyes="open", look=(0, -.6), lid=.4, mouth="wobble", arms=(18, 18), wide=1.02, tall=.97),
    # safe: the more peppers, the wilder
    "win0_0": replace(_cheer, eyes="open", mouth="smile", lid=.25, extra="sweat"),
    "win0_1": replace(_cheer, eyes="happy", wide=1.03, tall=.95, head=(0, 2)),
    "win1_0": replace(_cheer, mouth="grin", arms=(-25, 50), lean=3),
    "win1_1": replace(_cheer, mouth="grin", arms=(-25, 28), lean=-2, eyes="happy"),
    "win2_0": replace(_cheer, mouth="grin", eyes="happy", arms=(10, 50), lean=8, lift=2),
    "win2_1": replace(_cheer, mouth="grin", eyes="happy", arms=(50, 10), lean=-8, lift=2),
    "win3_0": replace(_cheer, mouth="laugh", eyes="happy", arms=(15, 15), wide=1.1, tall=.86, head=(0, 2)),
    "win3_1": replace(_cheer, mouth="laugh", eyes="happy", arms=(52, 52), lift=5, wide=.96, tall=1.05, head=(0, -3)),
    "win4_0": replace(_cheer, mouth="laugh", eyes="happy", arms=(55, 30), lean=-13, lift=6, head=(-2, -3)),
    "win4_1": replace(_cheer, mouth="laugh", eyes="wink", arms=(30, 55), lean=13, lift=6, head=(2, -3)),
    "win5_0": replace(_cheer, mouth="laugh", eyes="stars", arms=(20, 20), wide=1.12, tall=.84, head=(0, 2), brows=(3, 0), extra="sparks"),
    "win5_1": replace(_cheer, mouth="laugh", eyes="stars", arms=(50, 18), lift=4, wide=.95, tall=1.07, lean=-6, head=(0, -3), extra="peppers_right"),
    "win5_2": replace(_cheer, mouth="laugh", eyes="happy", arms=(18, 50), lift=4, wide=.95, tall=1.07, lean=6, head=(0, -3), extra="peppers_left"),
    # lost
    "fail_0": Pose(wide=1.08, tall=.9, eyes="squeezed", mouth="wobble", brows=(0, 1), extra="dizzy"),
    "fail_1": Pose(eyes="open", lid=.45, look=(0, 1), mouth="sad", brows=(1, 1.8), head=(0, 3)),
    "sob_0": _sob,
    "sob_1": replace(_sob, wide=1, tall=1, head=(0, 2), mouth="wobble", extra="tears_low"),
}


def cell(pose):
    """Row and column of a pose in its sheet, both from 1."""
    row, column = divmod(list(POSES).index(pose), COLUMNS)
    return row + 1, column + 1
