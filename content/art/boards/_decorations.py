"""Small things beside the path, each about 130 x 110, drawn about (0, 0) on the ground."""

from boards import _bbq, _candy, _fish, _tex_mex
from shapes import at

# What, where and how large.
OF_TABLE = {
    "tex_mex": (((_tex_mex.cactus, -30, -4, .95), (_tex_mex.agave, 24, -4, 1), (_tex_mex.stone, 50, 0, 1)),
                ((_tex_mex.village, -56, -8, 1), (_tex_mex.pepper_bush, 44, 0, .6))),
    "fish": (((_fish.bank, -14, -26, .62), (_fish.palm, -18, -32, .62), (_fish.starfish, 26, -24, .7)),
             ((_fish.buoy, -30, -10, 1.3), (_fish.buoy, 34, -6, .9))),
    "candy": (((lambda: _candy.lolly(_candy.C.main), -24, -4, .85), (_candy.gum, 30, 0, .8)),
              ((_candy.house, -20, -8, 1), (_candy.gum, 44, 0, .55))),
    "bbq": (((_bbq.sausages, 0, -6, 1),),
            ((_bbq.corn, -26, -4, 1), (_bbq.corn, 16, 0, .7), (_bbq.tuft, 46, 0, .8))),
}


def decoration(parts):
    return "".join(at(x, y, draw(), scale=size) for draw, x, y, size in parts)
