"""Small things beside the path, each about 130 x 110, drawn about (0, 0) on the ground."""

from boards import _tex_mex
from boards._land import at


def tex_mex_corner():
    return at(-30, -4, _tex_mex.cactus(), scale=.95) + at(24, -4, _tex_mex.agave()) + at(50, 0, _tex_mex.stone())


def tex_mex_market():
    return at(-56, -8, _tex_mex.village()) + at(44, 0, _tex_mex.pepper_bush(), scale=.6)


def tex_mex_pyramids():
    return at(-24, -6, _tex_mex.pyramid()) + at(30, -2, _tex_mex.pyramid(), scale=.6)


OF_TABLE = {"tex_mex": (tex_mex_corner, tex_mex_market, tex_mex_pyramids)}
