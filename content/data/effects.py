"""Bursts and score texts. A push acts for one frame only: 6000 sends a particle off at 100 pixels a second."""

from xml.etree.ElementTree import Element, SubElement

from _xml import child, description, text

# Milliseconds, number, push and by how much it varies, first angle and range (counter-clockwise from
# the right), gravity, and the pictures to choose from.
BURSTS = {
    "death_zone_1": (1000, 16, 22000, 9000, 20, 140, 900, ("drop_red", "drop_red", "slice", "nacho")),
    "death_zone_2": (1000, 16, 22000, 9000, 20, 140, 800, ("drop_blue", "drop_blue", "bubble")),
    "death_zone_3": (1000, 16, 22000, 9000, 20, 140, 900, ("sweet", "heart", "sweet", "star")),
    "death_zone_4": (1000, 16, 22000, 9000, 20, 140, 500, ("ember", "ember", "soot")),
    "pepper_burst": (480, 12, 17000, 6000, 0, 360, 300, ("spark", "chunk", "chunk", "drop_red")),
    "confetti": (1600, 20, 24000, 10000, 30, 120, 520, ("paper_band", "paper_second", "paper_accent", "paper_warm", "star")),
    "sent_to_friends": (900, 14, 19000, 7000, 20, 140, 420, ("heart", "heart", "star", "paper_band")),
    "cannon_puff": (500, 8, 9000, 5000, -50, 100, -80, ("puff",)),  # out of the muzzle, which points to the right
    "foam": (700, 10, 9000, 5000, 0, 360, -60, ("foam",)),
    "superclean_ability_shoot": (600, 2, 14000, 4000, -12, 24, 0, ("foam",)),
    "superclean_bubbles": (1300, 2, 3500, 1800, 60, 60, -50, ("bubble", "foam", "bubble")),
    "slow_down_snails": (1500, 1, 3000, 800, 75, 30, 0, ("snail",)),
    "delete_ability_crumbs": (800, 2, 5000, 2500, 200, 140, 600, ("splinter",)),
    "stop_ability_frost": (1300, 2, 4500, 1500, 0, 360, 40, ("flake",)),
    "delete_ability": (800, 4, 17000, 6000, -40, 80, 700, ("splinter", "splinter", "star")),
    "skip_level_background": (1400, 5, 52000, 16000, 177, 6, 0, ("streak",)),  # drawn three times as wide
    "pepper_drop": (1600, 2, 7000, 2000, 80, 20, 900, ("pepper",)),  # into the neck of a bottle
}
UPRIGHT = {"skip_level_background", "slow_down_snails"}  # these don't tumble

# Which score, its colour, size and push. What may come in the same moment rises at another speed.
SCORES = {
    "pepper_score_text": ("pepper_score", "0xFFDF5A", 32, 16000),
    "perfectbounce_score_text": ("perfectbounce_score", "0x6FE3C4", 30, 20000),
    "max_perfectbounce_score_text": ("perfectbounce_score", "0xFFA24A", 40, 20000),
    "perfectlanding_score_text": ("perfectlanding_score", "0xF3C6FF", 42, 17000),
}
ABOVE = 62  # design pixels: a text stands at the top of a picture whose middle is who won it, clear of the face


def files():
    root = Element("particles")
    for name, (time, count, push, variation, angle, spread, gravity, pictures) in BURSTS.items():
        effect = begin(root, name, "EXPLOSION", time, count, push, variation, angle, spread, gravity)
        child(effect, "imagesPath", "assets/effects")
        for picture in pictures:
            child(effect, "image", f"{picture}.png")
        child(effect, "particlesInitialScaleMinimum", .75)
        child(effect, "particlesInitialScaleMaximum", 1.45)
        fade = [("alpha", dict(type="tween", startTime=time * .65, duration=time * .35, tweenTo=0))]
        if name not in UPRIGHT:
            child(effect, "particlesInitialRotationMaximum", 360)
            fade.append(("rotation", dict(type="incremental", startTime=0, duration=time, incrementBy=0, incrementVariation=9)))
        controllers(effect, fade)
    for name, (score, colour, size, push) in SCORES.items():
        effect = begin(root, name, "VARIABLE_TEXT", 800, 1, push, 0, 90, 0, 90)
        child(effect, "text_type", score)
        child(effect, "particlesInitialScaleMinimum", .3)
        child(effect, "particlesInitialScaleMaximum", .3)
        children(SubElement(effect, "text"), name=name, font="Gomble", fontsize=size, fontcolor=colour, align="center", outlinesize=5, outlinecolor="0x35202F",
                 width=240, height=size * 1.5 + 2 * ABOVE)
        controllers(effect, [("scale", dict(type="tween", startTime=0, duration=140, tweenTo=1.1)),
                             ("alpha", dict(type="tween", startTime=500, duration=300, tweenTo=0))])
    yield "data/animations/particle_fx_descriptions__common.xml", text(root)

    # What flies from one thing to its partner.
    root = Element("fx_descriptions")
    grows = [dict(image="sauce.png", nextstep=420, scale_x=.7, scale_y=.7, shift_x=0, shift_y=0),
             dict(nextstep=0, scale_x=1.8, scale_y=1.8, shift_x=0, shift_y=0)]
    shot = description(root, "sauce_shot", grows, "TWEEN", "assets/effects", "fx_description")
    children(shot, fxType="LINKED", width=28, height=28)
    yield "data/animations/anim_fx_asset_descriptions__common.xml", text(root)


def begin(root, name, kind, time, count, push, variation, angle, spread, gravity):
    effect = SubElement(root, "particle_fx_description", NAME=name)
    children(effect, type=kind, duration=time, numParticles=count, initialForceMagnitude=push,
             initialForceMagnitudeVariation=variation, startAngle=angle, angleRange=spread, gravityMagnitude=gravity,
             particlesUpdateRotationWithDirection="FALSE")
    return effect


def controllers(effect, changes):
    listed = SubElement(effect, "controllers")
    for changed, values in changes:
        children(SubElement(listed, "controller"), property=changed, **values)


def children(parent, **values):
    for key, value in values.items():
        child(parent, key, value)
