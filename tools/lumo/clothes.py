"""Dresses, tops, skirts and trousers."""
import numpy as np
from forms import cord, curve, cut, gradient, smooth
from wardrobe import (AMBER, BUTTER, CORAL, CREAM, DARK_CORAL, DARK_PETROL, DARK_PLUM, HEM, IN_BOOTS, LIGHT_PETROL, LIGHT_PLUM, MARIGOLD, MINT, PETROL, PLUM, PUFF,
                      ROSE, SAND, SKY, UNDER_TOPS, WAIST, band, bell, blocks, bow, box, buttons, checks, collar, dots, flowers, frill, garment, heart, hood, layer, legs,
                      lines, on, on_trunk, patch, plaid, pockets, roll, scoop, sew, sides, sleeves, star, strapless, straps, stripes, top, turnups, upright,
                      vee)
import lumo


@garment("top_001_001", CREAM, CORAL, CORAL, stripes(CREAM, CORAL))
def tee():
    return sew(top(hem=HEM, neck=scoop(.074, .050), hang=.45, stitch=0), *sleeves(.115, shape=curve((0, 0), (1, .006))))


@garment("top_002_001", CREAM, CORAL)
def blouse():
    m = top(hem=HEM, neck=vee(.068, .100), hang=.25, stitch=0)
    return sew(m, *sleeves(.365, shape=curve((0, 0), (.2, .012), (.6, .016), (.88, .026), (1, .002))),
               extra=buttons((0, 1.145), (0, 1.095), (0, 1.045), piece=m))


@garment("top_003_002", PETROL, BUTTER, pattern=dots(PETROL, CREAM, .05, .010))
def camisole():
    return sew(top(hem=1.0, neck=scoop(.068, .085, .075), arms=.024, ease=.0035, stitch=0))


@garment("top_004_001", MARIGOLD, AMBER, DARK_PLUM)
def jumper():
    return sew(top(hem=HEM - .004, neck=scoop(.066, .036, .022), hang=.5, ease=.011, stitch=.016),
               *sleeves(.372, ease=.010, shape=curve((0, 0), (.5, .010), (.9, .012), (1, .001)), stitch=.020), piping=.0062)


@garment("top_005_002", PLUM, LIGHT_PLUM, BUTTER)
def bardot():
    """Bare shoulders and a wide frill."""
    return sew(top(hem=HEM, neck=strapless(1.17, 0), bare=True, hang=.2, stitch=.016), extra=[frill(1.090, 1.176)])


@garment("top_006_003", MINT, CREAM, CORAL)
def sailor():
    neck = vee(.064, .080)
    return sew(top(hem=HEM, neck=neck, hang=.4), *sleeves(.10, shape=PUFF), extra=collar(neck, scoop(.098, .112, .085, 1.5))) + [
        (bow(on_trunk(0, 1.185, .018), .030), CORAL)]

@garment("top_007_001", CORAL)
@garment("top_007_002", LIGHT_PETROL)
def hoodie(colour):
    m = top(hem=HEM - .030, neck=scoop(.062, .034, .020), hang=.8, ease=.0125, stitch=0)
    strings = [cord(on(m, s * np.array([.016, .019, .020]), np.array([1.232, 1.19, 1.14]), .004), .0024, 5, 0) for s in (1, -1)]
    return sew(m, *sleeves(.374, ease=.011, shape=curve((0, 0), (.5, .012), (.92, .016), (1, .001))), piping=.0060) + [
        ([hood(), patch(m, 0, 1.005, box(.105, .048, 5))], colour * .92), (strings, CREAM)]


def shirtfront(neck):
    """What an open jacket shows of the top below."""
    m, edge, _ = top(hem=HEM, neck=neck, hang=.3, stitch=0)
    return sew((cut(m, lambda p: .080 - np.abs(p[:, 0]))[0], edge, []), piping=.0028)


@garment("top_008_001", MARIGOLD, AMBER, CREAM)
def cardigan():
    """Open over a white top."""
    neck, gap = scoop(.070, .055), lambda p: np.where(p[:, 2] > 0, np.abs(p[:, 0]) - .014 - .20 * np.maximum(p[:, 1] - 1.06, 0) - .10 * np.maximum(1.06 - p[:, 1], 0), 1.)
    m = top(hem=HEM - .020, neck=lambda p: np.minimum(neck(p), gap(p)), hang=.6, ease=.0140, stitch=0)
    return sew(m, *sleeves(.372, ease=.0128, shape=curve((0, 0), (.5, .008), (.92, .009), (1, -.001))), piping=.0055) + layer(shirtfront(scoop(.064, .060)), CREAM, CREAM * .9) + [
        (buttons(*[(.031, y) for y in (1.055, 1.015, .975)], piece=m, size=.0068), CREAM)]


@garment("top_009_001", CORAL, DARK_CORAL, CREAM, plaid(CORAL, DARK_PLUM, BUTTER, .070))
@garment("top_009_002", CREAM, PETROL, PETROL, checks(CREAM, PETROL, .014))
def shirt():
    """With a collar and a pocket."""
    neck = vee(.066, .056)
    m = top(hem=HEM - .012, neck=neck, hang=.7, ease=.0095, stitch=0)
    return sew(m, *sleeves(.250, shape=curve((0, 0), (.9, .010), (1, .010))), piping=.0034,
               extra=[*collar(neck, scoop(.092, .084, .048, 1.35)), *lines([(0, 1.215), (0, 1.1), (0, .97)], piece=m), patch(m, .048, 1.135, box(.040, .042))]) + [
        (buttons(*[(0, y) for y in (1.18, 1.125, 1.07, 1.015)], piece=m, size=.0058), CREAM)]


@garment("top_010_001", CREAM, PETROL, PETROL)
def raglan():
    """Sleeves in another colour and a star."""
    m = top(hem=HEM - .012, neck=scoop(.072, .046), arms=.002, hang=.7, ease=.0120, stitch=0)
    arms = sew(*[arm(m) for arm in sleeves(.235, ease=.0095, shape=curve((0, 0), (1, .006)))], piping=.0030, joined=True)
    return sew(m, piping=.0036, joined=True, extra=[patch(m, 0, 1.115, star(.095))]) + layer(arms, PETROL, MARIGOLD)


@garment("top_011_001", DARK_PLUM, DARK_PLUM * .85, BUTTER)
@garment("top_011_002", CREAM, CREAM * .92, CORAL)
def rollneck():
    m = top(hem=HEM, neck=scoop(.050, .016, .012), hang=.15, stitch=0)
    return sew((m[0], [], []), *sleeves(.376, shape=curve((0, 0), (.35, .006), (.55, .0135), (.8, .007), (1, .002))), piping=.0034, extra=[roll(m, .032)])


@garment("top_012_001", BUTTER, CORAL, CREAM, flowers(BUTTER, CORAL, CREAM, .060, .014))
def milkmaid():
    """A square neckline and round sleeves."""
    m = top(hem=HEM, neck=scoop(.070, .100, .06, 5), hang=.2, stitch=0)
    return sew(m, *sleeves(.155, shape=curve((0, .006), (.25, .018), (.62, .032), (.88, .020), (1, .002))), piping=.0030, extra=bow(on(m, 0, 1.165, .006), .024))


@garment("top_013_001", PETROL, DARK_PETROL, BUTTER)
@garment("top_013_002", ROSE, CORAL, CREAM)
def jacket():
    """Short, open, with seams, over a striped tee."""
    neck, gap = scoop(.070, .050), lambda p: np.where(p[:, 2] > 0, np.abs(p[:, 0]) - .022 - .16 * np.maximum(p[:, 1] - 1.04, 0), 1.)
    m = top(hem=HEM - .006, neck=lambda p: np.minimum(neck(p), gap(p)), hang=.55, ease=.0145, stitch=.012)
    return sew(m, *sleeves(.360, ease=.0134, shape=curve((0, 0), (.5, .004), (1, .006)), stitch=.016), piping=.0040,
               extra=[*[cut(part, gap)[0] for part in collar(neck, scoop(.094, .120, .046, 1.3), .0165)], *pockets(m, .066, 1.125, .034, .036)]) + layer(shirtfront(scoop(.064, .050)), stripes(CREAM, PLUM, .014), CREAM)


@garment("top_014_001", MINT, CREAM, CREAM, plaid(MINT, PETROL, CREAM, .060))
def slipover():
    """Without sleeves, over a blouse."""
    neck = scoop(.066, .044, .026)
    blouse = sew(top(hem=1.06, neck=neck, ease=.0050, stitch=0), *sleeves(.362, shape=curve((0, 0), (.5, .010), (.9, .018), (1, .002))), piping=.0030, extra=collar(neck, scoop(.092, .088, .050, 1.5, .55), .0150))
    return sew(top(hem=HEM - .014, neck=vee(.062, .098, .046), arms=.010, hang=.6, ease=.0115, stitch=0), piping=.0050) + layer(blouse, CREAM, CREAM)


@garment("top_015_001", LIGHT_PLUM, BUTTER, CREAM)
def halter():
    """Tied in the neck."""
    keep = lambda p: np.where(p[:, 2] > 0, np.minimum(1.228 - p[:, 1], .040 + 1.1 * np.maximum(1.215 - p[:, 1], 0) - np.abs(p[:, 0])), 1.146 - p[:, 1])
    return sew(top(hem=HEM, neck=keep, hang=.2, stitch=0, bare=True, over=lumo.trunk),
               extra=[*straps((.034, 1.222), (.006, 1.262), .014, .0070, lumo.trunk, .046), *bow(on_trunk(0, 1.262, .012, True), .024)])


@garment("top_016_001", CREAM, CORAL, CORAL)
def wrapped():
    """Crossed and tied at the side."""
    m = top(hem=HEM, neck=vee(.072, .125, .035), hang=.25, stitch=0)
    return sew(m, *sleeves(.230, shape=curve((0, 0), (.5, .012), (1, .030))), piping=.0034,
               extra=[*lines([(0, 1.165), (-.030, 1.09), (-.070, 1.02)], piece=m)[:1], band(WAIST + .002, .020, .0132), *bow(on_trunk(.055, WAIST + .002, .014), .030)])



def over_shoes(p):
    """Narrow legs that end where high shoes do."""
    return p + gradient(lambda q: lumo.leg(lumo.half(q)), p) * .0070 * smooth(.185, .140, p[:, 1:2])


@garment("bottom_001_001", PETROL, DARK_PETROL, BUTTER, beside=IN_BOOTS | dict.fromkeys(("shoes_007_001", "shoes_007_002"), over_shoes))
def jeans():
    pocket, fly = [(.045, .965), (.058, .925), (.092, .905)], [(.0, .965), (.0, .92), (0, .878)]
    return sew(*legs(hem=.112, ease=.005, hang=.30, knee_room=.006), extra=lines(pocket, fly, ease=.0055) + buttons((0, .985), ease=.0045, size=.006))


@garment("bottom_002_001", LIGHT_PLUM, DARK_PLUM, CREAM, plaid(LIGHT_PLUM, PLUM, BUTTER), beside=UNDER_TOPS)
def pleated():
    return sew(top(hem=.67, until=WAIST + .012, flare=.48, folds=14, depth=.008, columns=57, step=.04, ease=.0045), skirt=True, extra=[band(WAIST, .022, .0063)])


@garment("bottom_003_001", CREAM, AMBER, AMBER)
def shorts():
    return sew(*legs(hem=.665, ease=.0045, hang=.9), extra=[band(.985, .026, .0060)])


@garment("bottom_004_002", CORAL, DARK_CORAL, BUTTER)
def flares():
    return sew(*legs(hem=.062, ease=.0045, hang=.55, flare=.044, knee_room=.013), extra=[band(.987, .024, .0060)])


@garment("bottom_005_001", PETROL, MARIGOLD, BUTTER, beside=UNDER_TOPS)
def circle():
    return sew(top(hem=.66, until=WAIST + .012, flare=.57, folds=8, depth=.022, columns=57, step=.036, stitch=.024, ease=.0045), skirt=True,
               extra=[band(WAIST, .028, .0063)])


@garment("bottom_006_001", ROSE, DARK_CORAL, CREAM, flowers(ROSE, CREAM, MARIGOLD))
def midi():
    return sew(top(hem=.40, until=WAIST + .012, flare=.24, folds=7, depth=.020, columns=57, step=.05, stitch=.024, ease=.0045), skirt=True,
               extra=[band(WAIST, .024, .0063)])

@garment("bottom_007_001", PLUM, DARK_PLUM, BUTTER, beside=UNDER_TOPS)
@garment("bottom_007_002", CREAM, PETROL, PETROL, checks(CREAM, PETROL, .018), beside=UNDER_TOPS)
def narrow():
    """A pencil skirt with two buttons."""
    m = top(hem=.50, until=WAIST + .012, ease=.0125, flare=.07, columns=41, step=.035, stitch=.020)
    return sew(m, skirt="tight", extra=[band(WAIST, .026, .0076)]) + [(buttons((-.030, .955), (.030, .955), piece=m, size=.0075), BUTTER)]


@garment("bottom_008_001", CORAL, CREAM, CREAM, beside=UNDER_TOPS)
def culottes():
    return sew(*legs(hem=.42, ease=.0050, hang=1., flare=.034, since=.82, stitch=.022), extra=[band(.985, .026, .0060), *bow(on_trunk(.030, .955, .011), .024)])


@garment("bottom_009_001", CREAM, CORAL, CREAM, blocks((.137, LIGHT_PETROL), (.272, CREAM), (9, PETROL)))
def tiers():
    return sew(top(hem=.42, until=WAIST + .012, ease=.0045, flare=.24, folds=12, depth=.007, columns=73, step=.06, stitch=0, tiers=(.80, .61), full=.018), skirt=True, extra=[band(WAIST, .024, .0063)])


@garment("bottom_010_001", BUTTER, CORAL, CREAM, beside=UNDER_TOPS)
def balloon():
    return sew(top(hem=.69, until=WAIST + .012, ease=.0045, flare=curve((.69, -.45), (.74, -.10), (.79, .02), (.85, .34), (.90, .60), (.98, .60)), folds=10, depth=.006, columns=61, step=.022, stitch=0), skirt=True,
               extra=[band(WAIST, .028, .0070)])


@garment("bottom_011_001", SAND, AMBER, CREAM, beside=IN_BOOTS | UNDER_TOPS)
def gathered():
    """Trousers tied high at the waist, wide above the ankle."""
    return sew(*legs(hem=.155, ease=.0055, hang=.95, flare=.004, stitch=.018, knee_room=.006), extra=[band(.985, .026, .0060), *bow(on_trunk(0, .955, .012), .030),
                                                                                            *lines([(.024, .955), (.030, .90), (.034, .84)], ease=.0062)])


@garment("bottom_012_001", LIGHT_PETROL, PETROL, BUTTER, beside=UNDER_TOPS)
@garment("bottom_012_002", MARIGOLD, AMBER, CREAM, beside=UNDER_TOPS)
def buttoned():
    """Short, with pockets and a row of buttons."""
    m = top(hem=.69, until=WAIST + .012, flare=.36, columns=41, step=.035, stitch=.018, ease=.0045)
    return sew(m, skirt=True, extra=[band(WAIST, .024, .0063), *pockets(m, .068, .870, .046, .050)]) + [(buttons(*[(0, y) for y in (.95, .89, .83, .77, .72)], piece=m, size=.0072), CREAM)]


@garment("bottom_013_001", DARK_PETROL, BUTTER, CREAM, beside=IN_BOOTS)
def joggers():
    """With a stripe on each side and cuffs."""
    m = legs(hem=.110, ease=.0060, hang=.70, knee_room=.009, stitch=0)
    return sew(*m, extra=[band(.985, .026, .0060), *sides(m[0], .125, .965), *turnups(m, .135, .002)])


@garment("bottom_014_001", ROSE, CORAL, CREAM, beside=UNDER_TOPS)
@garment("bottom_014_002", LIGHT_PLUM, PLUM, CREAM, beside=UNDER_TOPS)
def tutu(colour):
    """Two layers of tulle."""
    make = lambda hem, flare, folds, ease: top(hem=hem, until=WAIST + .010, flare=flare, folds=folds, depth=.010, columns=81, step=.05, stitch=0, ease=ease)
    return sew(make(.715, .67, 13, .0045), skirt=True, extra=[band(WAIST, .026, .0065)]) + layer(sew(make(.660, .53, 11, .0030), skirt=True), colour * .5 + .5)


@garment("bottom_015_001", CORAL, BUTTER, CREAM, flowers(CORAL, BUTTER, CREAM, .11, .026), beside=UNDER_TOPS)
def wrapskirt():
    """Long, with a rising hem."""
    m = top(hem=.22, until=WAIST + .012, flare=lambda y: .32 if y > .86 else .17, folds=5, depth=.014, columns=57, step=.06, stitch=0, ease=.0060)
    cloth_, edge = cut(m[0], lambda p: p[:, 1] - .24 - .22 * np.exp(-((p[:, 0] + .04) / .07) ** 2) * (p[:, 2] > 0))
    return sew((cloth_, edge, []), skirt=True, piping=.0045, extra=[band(WAIST, .026, .0070), *bow(on_trunk(-.060, .952, .016), .030)])


@garment("bottom_016_001", PETROL, CREAM, BUTTER)
def cuffed():
    """Short trousers with turned-up hems."""
    m = legs(hem=.700, ease=.0050, hang=.9, flare=.002, stitch=0)
    return sew(*m, piping=.0030, extra=[*turnups(m, .728), *lines([(.045, .965), (.058, .925), (.092, .905)], piece=m[0]), *buttons((0, .985), ease=.0045, size=.006)])



@garment("dress_001_001", MARIGOLD, PLUM, DARK_PLUM)
def own():
    """Lumo's own."""
    neck = scoop(.066, .046, .026)
    m = sew(top(hem=.585, neck=neck, flare=bell(.42, .585), folds=7, depth=.018, columns=61, step=.040, scallops=10, stitch=.024), *sleeves(.085, shape=PUFF), skirt=True,
            extra=[band(WAIST + .002, .030)], piping=0)
    return m + [(collar(neck, scoop(.100, .108, .066, 1.7, .62)) + buttons((0, WAIST + .002), ease=.0167, size=.0105), CREAM)]


@garment("dress_002_001", CORAL, MARIGOLD, BUTTER, dots(CORAL, CREAM, .062, .0115))
def sundress():
    return sew(top(hem=.60, neck=scoop(.070, .088, .08), arms=.022, ease=.006, flare=bell(.43, .60), folds=6, depth=.022, columns=49, step=.040, stitch=.022), skirt=True,
               extra=[band(WAIST + .004, .034), *bow(on_trunk(0, WAIST + .004, .018), .036)])


@garment("dress_003_001", PLUM, MARIGOLD, BUTTER)
def gown():
    return sew(top(hem=.045, neck=strapless(), bare=True, flare=lambda y: .21 - .05 * (1 - y), folds=8, depth=.030, columns=113, step=.075, stitch=.034),
               skirt=True, extra=[band(WAIST + .004, .026, .0145)])


@garment("dress_004_001", PETROL, CREAM, BUTTER, dots(PETROL, LIGHT_PETROL, .070, .015))
def teadress():
    neck = scoop(.066, .060, .04)
    return sew(top(hem=.50, neck=neck, flare=.34, folds=6, depth=.020, columns=49, step=.048, stitch=.022), *sleeves(.20, shape=curve((0, 0), (1, .016))), skirt=True,
               extra=[band(WAIST + .004, ease=.0160), *collar(neck, scoop(.094, .092, .062))])


@garment("dress_005_001", CORAL, CREAM, CREAM, blocks((.075, PLUM), (.15, MARIGOLD), (.235, CREAM), (9, CORAL)))
def shift():
    """Straight and short, in felt stripes."""
    return sew(top(hem=.66, neck=scoop(.066, .034, .024), arms=.010, hang=.62, ease=.010, flare=.16, columns=41, step=.030, stitch=0), skirt=True)


@garment("dress_006_001", MINT, DARK_PETROL, CREAM, flowers(MINT, CREAM, CORAL))
def wrap():
    return sew(top(hem=.44, neck=vee(.070, .125, .035), flare=.28, folds=6, depth=.020, columns=49, step=.050, stitch=.022),
               *sleeves(.11, shape=curve((0, 0), (.5, .012), (1, .022))), skirt=True, extra=[band(WAIST + .004, .026, .0160), *bow(on_trunk(.05, WAIST + .004, .0195), .028)])

@garment("dress_007_001", CORAL, CREAM, CREAM, checks(CORAL, CREAM))
@garment("dress_007_002", PETROL, CREAM, BUTTER)
def pinafore():
    """Over a blouse with puffed sleeves."""
    skirt = top(hem=.60, neck=scoop(.058, .110, .07, 3.5), arms=.026, ease=.0105, flare=bell(.40, .60), folds=7, depth=.018, columns=53, step=.045, stitch=.022)
    neck = scoop(.066, .046, .026)
    blouse = sew(top(hem=1.06, neck=neck, ease=.0055, stitch=0), *sleeves(.10, ease=.007, shape=PUFF), piping=.0028, extra=collar(neck, scoop(.096, .096, .060, 1.7, .62), .0155))
    return sew(skirt, skirt=True, extra=[band(WAIST + .002, .026, .0160), *buttons((-.040, 1.160), (.040, 1.160), piece=skirt, size=.0085)]) + layer(blouse, CREAM, CREAM)


@garment("dress_008_001", SKY, CORAL, CREAM, flowers(SKY, CREAM, BUTTER, .07, .016))
@garment("dress_008_002", BUTTER, PETROL, CREAM, flowers(BUTTER, CREAM, CORAL, .07, .016))
def empire():
    """The seam lies high, below the bust."""
    m = top(hem=.52, neck=scoop(.072, .078, .05, 3.2), hang=.9, flare=.17, folds=9, depth=.016, columns=61, step=.05, stitch=.022, ease=.010)
    return sew(m, *sleeves(.075, shape=curve((0, 0), (.5, .014), (1, .026))), skirt=True, extra=[band(1.088, .018, .0130), *bow(on(m, 0, 1.088, .008), .026)])


@garment("dress_009_001", PETROL, DARK_PETROL, BUTTER, beside=IN_BOOTS)
@garment("dress_009_002", MARIGOLD, AMBER, CREAM, beside=IN_BOOTS)
def dungarees():
    tee = sew(top(hem=.97, neck=scoop(.072, .046), ease=.0055, hang=.3, stitch=0), *sleeves(.110, shape=curve((0, 0), (1, .006))), piping=.0030)
    bib = top(hem=WAIST - .006, neck=lambda p: np.maximum(np.minimum(.066 - np.abs(p[:, 0]), np.minimum(1.150 - p[:, 1], p[:, 2] + 0)), 1.030 - p[:, 1]), ease=.0115, hang=.5, bare=True, columns=49, stitch=0)
    return sew(*legs(hem=.115, ease=.0085, hang=.92, stitch=.022, waist=.0115), bib, piping=.0030,
               extra=[band(WAIST, .024, .0175), *straps((.052, 1.140), (.040, 1.020), .019, .0125), patch(bib, 0, 1.085, box(.070, .052)), *pockets(bib, .052, 1.135, .020, .020)]) + layer(tee, stripes(CREAM, CORAL, .016), CORAL)


@garment("dress_010_001", PLUM, MARIGOLD, BUTTER)
def jumpsuit():
    """Wide legs and a deep neckline."""
    return sew(*legs(hem=.055, ease=.006, hang=1., flare=.030, stitch=.026, knee_room=.008, waist=.009), top(hem=WAIST - .010, neck=vee(.070, .115), arms=.012, hang=.4, stitch=0),
               extra=[band(WAIST, .028, .0125), *bow(on_trunk(.030, WAIST, .016), .028)])


@garment("dress_011_001", PLUM, MARIGOLD, BUTTER, flowers(PLUM, ROSE, BUTTER, .10, .024))
def kimono():
    """Wide sleeves, crossed in front, a broad sash."""
    neck = vee(.062, .135, .020)
    m = top(hem=.36, neck=neck, ease=.0125, flare=.10, hang=.3, columns=45, step=.05, stitch=0)
    return sew(m, *sleeves(.245, ease=.0114, shape=curve((0, 0), (.3, .007), (1, .039))), skirt="tight", piping=.0030,
               extra=[band(WAIST + .018, .075, .0215), *collar(neck, vee(.084, .170, .040), .0155)]) + [([band(WAIST + .018, .014, .0270), *bow(on_trunk(0, WAIST + .018, .030, True), .060)], CORAL)]


@garment("dress_012_001", BUTTER, CREAM, CREAM, blocks((.216, CORAL), (.410, MARIGOLD), (9, BUTTER)))
@garment("dress_012_002", SKY, CREAM, CREAM, blocks((.216, PETROL), (.410, LIGHT_PETROL), (9, CREAM)))
def tiered():
    return sew(top(hem=.46, neck=scoop(.066, .092, .08, 3), arms=.026, ease=.006, flare=.26, folds=12, depth=.007, columns=73, step=.06, stitch=0, tiers=(.80, .64), full=.020), skirt=True,
               extra=[band(WAIST + .004, .022)])


@garment("dress_013_001", ROSE, CORAL, CREAM)
def bubble():
    """Round like a balloon, with a large bow."""
    return sew(top(hem=.665, neck=strapless(1.170, .006), bare=True, flare=curve((.665, -.75), (.72, -.45), (.78, -.05), (.84, .45), (.90, .85), (.98, .95)), folds=10, depth=.006, columns=61, step=.022, stitch=0),
               skirt=True, extra=[band(WAIST + .004, .030), *bow(on_trunk(0, WAIST + .004, .020), .052)])


@garment("dress_014_001", MARIGOLD, AMBER, CREAM)
def raincoat():
    m = top(hem=.60, neck=scoop(.062, .030, .020), hang=.9, ease=.013, flare=.20, columns=41, step=.05, stitch=.020)
    return sew(m, *sleeves(.372, ease=.011, shape=curve((0, 0), (.5, .008), (1, .014)), stitch=.020), skirt=True,
               extra=[hood(), *lines([(0, 1.235), (0, 1.0), (0, .61)], piece=m), *pockets(m, .085, .82, .070, .012)]) + [(buttons(*[(.018, y) for y in (1.19, 1.08, .97, .86, .75)], piece=m, size=.0105), CREAM)]


@garment("dress_015_001", SKY, BUTTER, CREAM, dots(SKY, CREAM, .085, .006))
@garment("dress_015_002", ROSE, BUTTER, CREAM, dots(ROSE, CREAM, .085, .006))
def ballgown():
    """For the great evening: bare shoulders, a wide skirt in soft folds that sways out at its hem."""
    sway = lambda y: .23 + .25 * smooth(.80, .93, y) + .26 * smooth(.42, .06, y)
    return sew(top(hem=.045, neck=strapless(1.165, .010), bare=True, flare=sway, folds=9, depth=.026, columns=113, step=.055, stitch=.030), skirt=True,
               extra=[band(WAIST + .004, .026, .0145), frill(1.120, 1.178, .012, 14, .006)])


@garment("dress_016_001", CREAM, PETROL, PETROL, upright(CREAM, LIGHT_PETROL))
def shirtdress():
    neck = vee(.066, .070)
    m = top(hem=.50, neck=neck, flare=.22, columns=45, step=.05, stitch=0, scallops=2, folds=5, depth=.010)
    return sew(m, *sleeves(.180, shape=curve((0, 0), (1, .012))), skirt=True, piping=.0030,
               extra=[band(WAIST + .004, .022, .0160), *collar(neck, scoop(.094, .092, .050, 1.4)), *lines([(0, 1.20), (0, .9), (0, .52)], piece=m), *buttons(*[(0, y) for y in (1.17, 1.10, 1.04, .93, .85, .77, .69, .61)], piece=m, size=.006)])


@garment("dress_017_001", DARK_PLUM, MARIGOLD, BUTTER)
def pencil():
    """Close to the figure, with a short frill at the waist."""
    return sew(top(hem=.50, neck=scoop(.084, .030, .030, 1.6), arms=.010, ease=.0110, flare=.07, columns=49, step=.035, stitch=0), skirt="tight",
               extra=[band(WAIST + .006, .018, .0190)])


@garment("dress_018_001", MINT, MINT * .88, CREAM)
def knitted():
    """A long warm jumper with a rolled collar."""
    m = top(hem=.62, neck=scoop(.052, .018, .012), hang=.85, ease=.0125, flare=.15, columns=41, step=.05, stitch=0)
    return sew((m[0], [], []), *sleeves(.374, ease=.011, shape=curve((0, 0), (.6, .014), (.92, .014), (1, .001))), skirt=True, piping=.0070, extra=[roll(m)]) + [
        ([patch(m, 0, 1.135, heart(.095))], CORAL)]
