"""Shoes, stockings and what goes with the clothes.

    @garment("shoes_001_001", CORAL, DARK_CORAL)
    def ballerinas():
        return sew(*shoe(lambda p: LOW(p[:, 2])[:, 0] - p[:, 1]), piping=.0024, extra=soles(.007, .001))
"""
import numpy as np
from forms import V, blend, cord, curve, cut, exits, gradient, hemmed, join, lean, loft, net, sheet, smooth, unit
from hair import MIDDLE, STYLES, knob, outline
from wardrobe import (AMBER, ARMS, BUTTER, CORAL, CREAM, DARK_CORAL, DARK_PETROL, DARK_PLUM, LIGHT_CORAL, LIGHT_PETROL, LIGHT_PLUM, MARIGOLD, MINT, PETROL, PLUM, ROSE,
                      above, around, bead, blocks, bow, cloth, hood, dots, fitted, garment, heart, loose, on_trunk, plain_all, repeats, ribbon, scoop, sew, stitches, straps, stripes, to_leg, top, turned)
import face
import lumo


# ---- shoes -------------------------------------------------------------------------------------
def soles(tall=.010, wide=.003, heel=0., shape=None):
    """A plate under the shoe, as wide as its shape there; heel: how much higher its rim is behind."""
    a = np.linspace(0, 2 * np.pi, 29)
    d, middle = unit(np.stack([.36 * np.sin(a), 0 * a, -np.cos(a)], -1)), np.zeros((29, 3)) + V(.0630, .011, .024)
    widest = np.max([exits(lambda p: (shape or lumo.foot)(p) - wide, middle + V(0, up, 0), d, .17) for up in (0, .006, .012)], 0)
    rim = middle + d * widest[:, None]
    rim[:, 1], middle[:, 1] = 0, 0
    high = tall + heel * smooth(.0, -.04, rim[:, 2])
    rows = [(0, 0, 0), (1, -.0015, 0), (1, .0010, high * .5), (1, 0, high), (.80, 0, high)]
    m = sheet(np.array([(rim - middle) * k + middle + d * out * (1, 0, 1) + np.stack([0 * a, h + 0 * a, 0 * a], -1) for k, out, h in rows]), np.zeros((5, 29, 2)) + .5)
    m = m.outward(V(.063, .004, .02))
    return m, m.mirrored()


def booted(p):
    """A soft ankle boot: wider than the leg, so that it does not show every bone."""
    shaft = loft((.0590, .25, -.0215), (.0595, .05, -.024), (0, .0345, .0370), (.07, .0310, .0345), (.12, .0285, .0325), (.17, .0265, .0315), (.20, .0240, .0290))
    return blend(lumo.foot(p) - .0050, shaft(p), .030)


def shoe(opening, ease=.0035, shaft=0., triangles=520, shape=None):
    """The upper of a shoe over the foot: `opening`(points) > 0 is kept."""
    def field(p):
        return shape(p) if shape else blend(lumo.foot(p), lumo.leg(p), .02) - ease
    m = net(field, (.0, -.02, -.10), (.13, .16 + shaft, .15), .0062, 3)
    m, _ = cut(m, lambda p: p[:, 1] - .004)
    m, loops = cut(m, opening)
    m = lean(m, triangles, .02)
    a = np.arctan2(m.p[:, 0] - .064, m.p[:, 2] - .02) / 2 / np.pi
    m.set(uv=np.stack([np.abs(a) * .6, m.p[:, 1]], -1), dark=np.zeros((len(m.p), 1)), side=np.zeros((len(m.p), 1)))
    loops = loops[:1]
    return (m, loops, []), (m.mirrored(), [l * V(-1, 1, 1) for l in loops], [])


def over(y, z, ease, wide, span=112, level=0):
    """Straps around both feet; span: how far down on each side; level: 1 for one that lies around the ankle."""
    a = np.radians(np.linspace(-span, span, 17))
    d, o = np.stack([np.sin(a), np.cos(a) * (1 - level), np.cos(a) * level], -1), np.zeros((17, 3)) + V(.0600 + .06 * max(z, 0), y, z)
    ankle = lambda q: blend(lumo.foot(q), lumo.leg(q), .02)
    p = o + d * exits(lambda q: ankle(q) - ease, o, d, .12)[:, None]
    m = ribbon(p, gradient(ankle, p, .003), wide)
    return [m, m.mirrored()]


def cuff(shape, y, tall=.021, out=.0045):
    """The turned-down edge of boots."""
    a, k = np.linspace(0, 2 * np.pi, 17), np.array([0, .1, .9, 1])[:, None]
    d, o = np.stack([np.sin(a), 0 * a, np.cos(a)], -1) + np.zeros((4, 1, 3)), np.stack([.059 + 0 * a * k, y + k * tall + 0 * a, -.0215 + 0 * a * k], -1)
    m = sheet(o + d * (exits(shape, o, d, .08) + np.array([.001, out, out, 0])[:, None])[..., None], np.zeros((4, 17, 2)) + .5).outward(o[1, 0])
    return [m, m.mirrored()]


def cap(pieces, z, out=.0014):
    """A second layer over the toes."""
    tips = [hemmed(cut(m, lambda p: p[:, 2] - z)[0], .002) for m, *_ in pieces]
    return [m.set(p=m.p + m.n * out) for m in tips]


def laces(ease=.0090, places=(-.004, .014, .032)):
    out = []
    for z in places:
        x = np.linspace(-.016, .016, 5)
        o, d = np.stack([.0625 + .05 * max(z, 0) + x, .030 + 0 * x, z + 0 * x - .02], -1), np.zeros((5, 3)) + unit(V(0, 1, .7))
        p = o + d * exits(lambda q: blend(lumo.foot(q), lumo.leg(q), .02) - ease, o, d, .09)[:, None]
        out += [cord(p, .0030, 4, 0), cord(p * V(-1, 1, 1), .0030, 4, 0)]
    return out


LOW = curve((-.06, .062), (-.03, .050), (-.005, .036), (.035, .034), (.064, .037), (.082, .070))


@garment("shoes_001_001", CORAL, DARK_CORAL)
def ballerinas():
    return sew(*shoe(lambda p: LOW(p[:, 2])[:, 0] - p[:, 1]), piping=.0024, extra=soles(.007, .001))


@garment("shoes_001_002", PETROL, DARK_PETROL)
def petrol_ballerinas():
    return ballerinas()


UNDER_FLARES = dict.fromkeys(("bottom_004_002", "dress_010_001"), to_leg(.0050, above=.075))


@garment("shoes_003_004", PLUM, DARK_PLUM, beside=UNDER_FLARES)
def boots():
    m = sew(*shoe(lambda p: .212 - p[:, 1], shaft=.09, triangles=700, shape=booted), piping=0, extra=soles(.012, .002, .006, booted))
    return m + [(cuff(booted, .203), LIGHT_PLUM)]


@garment("shoes_005_002", CREAM, CORAL)
def sneakers():
    return sew(*shoe(lambda p: .088 - p[:, 1] + .15 * p[:, 2], ease=.005), piping=.0038, extra=[*soles(.015, .0070), *laces()])


@garment("shoes_002_001", PLUM, DARK_PLUM)
@garment("shoes_002_002", MARIGOLD, AMBER)
def strapped():
    """With a strap and a button."""
    return sew(*shoe(lambda p: LOW(p[:, 2])[:, 0] - p[:, 1]), piping=.0024, extra=[*soles(.011, .0042, .004), *over(.026, .020, .0055, .011)]) + [
        ([bead((s * .0925, .036, .020), .0050) for s in (1, -1)], BUTTER)]


@garment("shoes_004_001", AMBER, CORAL)
def sandals():
    """Straps on a sole."""
    return sew(*shoe(lambda p: np.minimum(.050 + .1 * p[:, 2] - p[:, 1] + .02, -.042 - p[:, 2])), piping=0, extra=[*over(.022, .050, .0030, .020, 100), *over(.086, -.024, .0035, .011, 180, 1)]) + [([*soles(.011, .0050)], AMBER)]


def wellington(p):
    """Wide enough for the calf and the trousers."""
    shaft = loft((.0590, .36, -.0215), (.0595, .05, -.024), (0, .0445, .0480), (.10, .0415, .0455), (.20, .0350, .0400), (.27, .0300, .0350), (.31, .0260, .0310))
    return blend(lumo.foot(p) - .0060, shaft(p), .030)


@garment("shoes_006_001", MARIGOLD, PETROL, beside=UNDER_FLARES)
def wellies():
    """For puddles."""
    return sew(*shoe(lambda p: .325 - p[:, 1], shaft=.22, triangles=620, shape=wellington), piping=0, extra=[*soles(.014, .003, .006, wellington), *cuff(wellington, .312, .016, .0030)])


@garment("shoes_007_001", CORAL, CREAM)
@garment("shoes_007_002", LIGHT_PETROL, CREAM)
def hightops():
    """Canvas shoes above the ankle, with white toes."""
    m = shoe(lambda p: .128 + .06 * p[:, 2] - p[:, 1], ease=.0055, shaft=.02, triangles=640)
    return sew(*m, piping=.0030, extra=[*soles(.016, .0075), *cap(m, .088), *laces(.0100, (-.012, .006, .024, .042))])


@garment("shoes_008_001", DARK_PLUM, BUTTER)
def loafers():
    m = shoe(lambda p: curve((-.06, .064), (-.03, .054), (-.005, .050), (.020, .058), (.040, .056), (.060, .074))(p[:, 2])[:, 0] - p[:, 1], ease=.0042)
    return sew(*m, piping=.0024, extra=[*soles(.011, .0060, .005), *over(.026, .030, .0058, .014, 80)])


def ears_forward(p):
    """Out of wide trousers."""
    above = lumo.foot(lumo.half(p))[:, None] * smooth(.042, .048, p[:, 1:2]) * smooth(.035, .045, p[:, 2:])
    return p + V(0, -.006, .016) * smooth(.011, .017, above) + V(0, -.006, .026) * smooth(.015, .045, above)


@garment("shoes_010_001", CREAM, ROSE, beside=dict(dress_010_001=ears_forward))
def slippers():
    """Two soft rabbits."""
    puffy = lambda p: lumo.foot(p) - .0100
    m = shoe(lambda p: np.maximum(curve((-.06, .040), (0, .034), (.020, .040), (.040, .095))(p[:, 2])[:, 0] - p[:, 1], p[:, 2] - .045), triangles=420, shape=puffy)
    ears, dark = [], []
    for s in (1, -1):
        for k in (1, -1):
            ears.append(knob((s * .066 + k * .014, .066, .058), (.0085, .027, .0055), up=(k * .35, 1, -.55), ridges=0, sides=9, rows=7))
            dark.append(bead((s * .0690 + k * .012, .0385, .0985), .0038))
        dark.append(bead((s * .0695, .0310, .1120), .0046))
    for e in ears:
        e.arrays.pop("shade")
    return sew(*m, piping=.0060, extra=[*soles(.008, .004, 0, puffy)]) + [(ears, CREAM), (dark, DARK_PLUM)]


def stocking(until, ease=.0022):
    """The skin of both legs, a little larger."""
    m = lumo.leg_skin(until)
    x, y, z = m.p.T
    foot = smooth(.10, .06, y)
    lies = np.pi / 2 * foot * smooth(-.01, .035, z)                          # where it lies in front of the leg, its front is above
    around = np.abs(np.arctan2(m.n[:, 0], m.n[:, 1] * np.sin(lies) + m.n[:, 2] * np.cos(lies))) * .035          # the pattern runs from the front to the back on both sides
    down, size = until + .02 - y + .68 * foot * np.maximum(z - .015, 0), until + .10
    ease = ease * (.40 + .60 * smooth(.05, .11, m.p[:, 1:2]))                # little room in shoes
    m.set(p=m.p + m.n * ease, uv=np.stack([around, down], -1) / size)
    both = fitted(join(m, m.mirrored()))
    both.size, both.thin = size, True
    return [both, None, None]


@garment("stockings_001_001", PETROL)
def tights():
    return stocking(.80)


@garment("stockings_002_001", CREAM, pattern=stripes(CREAM, CORAL, .020))
def knee_socks():
    return stocking(.46)


@garment("stockings_003_001", PLUM, pattern=blocks((.635, PLUM), (.650, BUTTER), (.665, PLUM), (.680, BUTTER), (9, PLUM)))
def overknees():
    return stocking(.62)


@garment("stockings_004_001", ROSE, pattern=dots(ROSE, CREAM, .044, .0075))
def dotted():
    return stocking(.80)


@garment("stockings_005_001", CREAM, CREAM, beside=dict.fromkeys(("bottom_001_001", "bottom_013_001", "dress_009_001", "dress_009_002", "shoes_003_004"), to_leg(.0030, above=.115)))
def anklets():
    """Short, with a frill."""
    m, *rest = stocking(.150)
    a, k = np.linspace(0, 2 * np.pi, 41), np.array([0, .4, 1])[:, None]
    d, o = np.stack([np.sin(a), 0 * a, np.cos(a)], -1) + np.zeros((3, 1, 3)), np.stack([.0595 + 0 * a * k, .150 - .020 * k + 0 * a, -.024 + 0 * a * k], -1)
    edge = sheet(o + d * (exits(lumo.leg, o, d, .08) + .0026 + k * (.007 + .0035 * np.cos(10 * a)))[..., None], np.zeros((3, 41, 2)) + .5).outward(o[1, 0])
    return [m, fitted(join(*plain_all([edge, edge.mirrored()]))), None]


def diamonds(a, b, c, wide=.055):
    @repeats(wide, wide * 1.5)
    def picture(x, y):
        u, v = x / wide % 1 - .5, y / wide / 1.5 % 1 - .5
        inner, line = (np.abs(u) + np.abs(v) < .5)[..., None], (np.abs(np.abs(u) - np.abs(v)) < .045)[..., None]
        return np.where(line, c, np.where(inner, b, a))
    return picture


@garment("stockings_006_001", PETROL, pattern=diamonds(PETROL, MARIGOLD, CREAM))
def argyle():
    return stocking(.44)


# ---- accessories; what sits on the head is drawn at the hair's places --------------------------
def on_head(*parts):
    return face.bound(join(*plain_all(parts)))


def over_hair(make):
    """What lies on the hair has a blend shape for every style after the first, for some are narrow and some full. make: is given the style's outline."""
    def fitted_to_all():
        first, *others = [make(outline(style)) for style in STYLES]
        for k, other in enumerate(others):
            for m, moved in zip(first, other):
                if m:
                    m.set(**{f"move{k}": moved.p - m.p})
        return first
    return fitted_to_all


def over_frill(p):
    """What hangs from the shoulders lies over a frill around the bust."""
    return p + V(0, 0, .016) * smooth(1.20, 1.165, p[:, 1:2]) * (smooth(0, .04, p[:, 2:]) - smooth(0, -.04, p[:, 2:]))


OVER_FRILLS = dict.fromkeys(("top_005_002", "dress_015_001", "dress_015_002"), over_frill)


def on_skin(p, by, where):
    """What leaves room for collars lies nearer on bare shoulders."""
    return p - gradient(lumo.clothed, p, .01) * by * where


def on_bare(by, *more):
    """Beside all that leaves both shoulders bare, or the right one."""
    near = lambda p, where=1: on_skin(p, by, where * smooth(1.19, 1.23, p[:, 1:2]))
    right = lambda p: near(p, smooth(.02, -.02, p[:, :1]))
    return (dict.fromkeys(("dress_003_001", "dress_013_001", "diy_dress_004", *more), near) | dict.fromkeys(("diy_top_005", "diy_dress_005"), right)
            | dict.fromkeys(OVER_FRILLS, lambda p: over_frill(near(p))))


@garment("accessories_001_001", BUTTER, PLUM)
def sun_hat():
    at = V(0, 1.553, -.022)
    hat = turned([(.200, -.030), (.196, -.025), (.150, -.004), (.125, .006), (.121, .030), (.114, .080), (.107, .097), (.095, .111), (.078, .120), (.050, .126), (.001, .128)], at, 10, 37)
    ribbon = turned([(.126, .006), (.127, .008), (.1235, .034), (.1220, .035)], at, 10, 37)
    return [on_head(hat), on_head(ribbon), None]


def over_scarf(p):
    return on_skin(p, -.0075, smooth(0, .03, p[:, 2:]) * smooth(.98, 1.03, p[:, 1:2]) * smooth(1.19, 1.13, p[:, 1:2]))


@garment("accessories_002_001", CORAL, PLUM, BUTTER, beside=on_bare(.0135, "top_015_001") | dict(accessories_010_001=over_scarf))
def bag():
    """A felt purse on a strap across the chest."""
    c, out, side = V(.122, .925, .088), unit(V(.62, 0, .78)), unit(V(.78, 0, -.62))
    t = np.linspace(0, 1, 25)
    y, ring = 1.215 - .240 * t, []
    for s, end in (1, 54), (-1, 126):                                    # over the chest and back over the shoulder blades, to the purse
        a = np.radians(-40 + (40 + end) * t)
        d = np.stack([np.sin(a), 0 * a, np.cos(a) * s], -1)
        o = np.stack([0 * a, y, 0 * a - .006], -1)
        ring.append(o + d * (exits(lambda p: loose(p) - .017, o, d, .3) + .026 * smooth(1.13, .97, y))[:, None])              # over wide dresses, too
    b = np.radians(np.linspace(126, 54, 9))                               # over the shoulder
    d, o = np.stack([0 * b, np.sin(b), np.cos(b)], -1), np.tile(V(-.058, 1.14, -.008), (9, 1))
    shoulder = o + d * exits(lambda p: lumo.clothed(p) - .019, o, d, .3)[:, None]
    strap = cord(np.concatenate([ring[0], [c - side * .052, c + side * .052], ring[1][::-1], shoulder, ring[0][:1]]), .0045, 4, 2)
    k, b = np.meshgrid([0, .8, 1, 1, .8, 0], np.linspace(0, 2 * np.pi, 17), indexing="ij")
    thick = np.array([1, 1, .7, -.7, -1, -1])[:, None] * .018
    x, y = np.cos(b) * k * .058, np.sin(b) * k * .052 * np.where(np.sin(b) > 0, .75, 1)
    q = x[..., None] * side + y[..., None] * V(0, 1, 0) + (thick + 0 * b)[..., None] * out
    purse = sheet(q + c, np.stack([.5 + x * 5, .5 - y * 5], -1)).outward(c)
    flap, (edge, *_) = cut(purse, lambda p: p[:, 1] - c[1] + .010 - 6 * ((p - c) @ side) ** 2)
    flap.set(p=c + (flap.p - c) * 1.06)
    seam = stitches(c + (edge - c) * 1.06 + (0, .007, 0), flap, dash=.008, gap=.007, wide=.0028)
    return [fitted(purse), fitted(strap), fitted(bead(c + out * .021, .009)), ([flap], LIGHT_CORAL), ([seam], CREAM)]


@garment("accessories_003_001", PLUM, mesh="accessories_003_001_glasses")
def glasses():
    a, parts = np.linspace(0, 2 * np.pi, 19), []
    for s in (1, -1):
        c = face.on(face.FACE, np.array(s * face.EYE), np.array(-.003)) + V(s * .002, 0, .014)
        ring = c + np.stack([np.cos(a) * .0315, np.sin(a) * .0300, -np.abs(np.cos(a) * .0315 + s * .004) * .22 * (np.cos(a) * s > 0)], -1)
        parts += [cord(ring, .0026, 5, 0), cord(np.array([c + V(s * .031, .006, -.006), V(s * .098, c[1] + .006, .045), V(s * .092, c[1] + .008, -.004)]), .0022, 4, 0)]
    parts.append(cord(np.array([[-.0125, 1.464, c[2]], [0, 1.468, c[2] + .002], [.0125, 1.464, c[2]]]), .0024, 4, 0))
    m = join(*parts)
    return [on_head(m), None, None]


OPEN_BEHIND = "dress_002_001", "dress_008_001", "dress_008_002", "dress_012_001", "dress_012_002", "top_003_002", "top_012_001"


@garment("accessories_004_001", CORAL, MARIGOLD, beside=on_bare(.0095) | dict.fromkeys(OPEN_BEHIND, lambda p: on_skin(p, .0095, smooth(-.030, -.055, p[:, 2:]))))
def beads():
    _, loops, _ = top(1.10, neck=scoop(.062, .060, .020), ease=.0170, bare=True, stitch=0)
    line = loops[0]
    s = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=-1))])
    n = 22
    at = np.stack([np.interp(np.arange(n) / n * s[-1], s, c) for c in line.T], -1)
    size = .0062 + .0040 * smooth(-.02, .06, at[:, 2])
    m = join(*[bead(p, r, 10, 6) for p, r in list(zip(at, size))[::2]])
    string = plain_all([cord(line, .0011, 4, 0)])
    return [fitted(m, floor=.95), fitted(join(*[bead(p, r * .8, 10, 6) for p, r in list(zip(at, size))[1::2]], *string), floor=.95), None]


def ticks(x, y):
    """A measuring tape: cream marks on coral."""
    return np.where(((y * 4 % 1 < .30) & (x > np.where(y * 2 % 1 < .5, .40, .62)))[..., None], CREAM, CORAL)


def over_rolls(p):
    """Around a rolled collar."""
    return p + unit((p - V(0, 0, -.012)) * (1, 0, 1)) * .0085 * smooth(1.235, 1.265, p[:, 1:2])


@garment("accessories_005_001", CORAL, pattern=ticks, beside=on_bare(.0115) | dict.fromkeys(("dress_018_001", "top_011_001", "top_011_002"), over_rolls) | dict(accessories_011_001=lambda p: on_skin(p, -.0055, 1)))
def tape():
    """The measuring tape around a dressmaker's neck."""
    way = curve((0, .058, 1.005, 0), (.30, .060, 1.13, 0), (.52, .062, 1.225, 0), (.70, .058, 1.272, .5), (.85, .042, 1.290, .9), (1, 0, 1.294, 1))
    x, y, back = way(np.linspace(0, 1, 18)).T
    o, d = np.stack([x * (1 - back), y, 0 * x - .008 * back], -1), unit(np.stack([x * back * 14, .55 * smooth(1.2, 1.26, y) * (1 - back), 1 - 2 * back], -1))
    p = o + d * exits(lambda q: loose(q) - .0200, o, d, .2)[:, None]
    p = np.concatenate([p, p[-2::-1] * V(-1, 1, 1)])
    along, out = unit(np.gradient(p, axis=0)), gradient(lumo.clothed, p, .01)
    side = unit(np.cross(along, out))
    s = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(p, axis=0), axis=-1))])
    w = np.array([-1, 1])[:, None, None] * .0105
    m = sheet((p + side * w).transpose(1, 0, 2), np.stack(np.broadcast_arrays(np.array([.02, .98]), (s * 7.5)[:, None]), -1))
    m = m if (m.n * np.repeat(out, 2, 0)).sum() > 0 else m.flipped().set(n=-m.n)
    return [fitted(m, floor=.95), None, None]


@garment("accessories_006_001", CORAL, DARK_CORAL)
def beret():
    at, narrow = V(.003, 1.554, -.021), (.99, 1, 1)                        # as heads are
    hat = turned([(.116, -.012), (.121, -.004), (.146, .016), (.155, .028), (.157, .038), (.153, .049), (.142, .059), (.105, .071), (.050, .078), (.001, .079)], at, 14, 37)
    rim = turned([(.120, -.020), (.1235, -.018), (.1245, -.004), (.121, .000)], at, 14, 37)
    stalk = cord(at + np.array([[0, .076, -.018], [.002, .088, -.021], [.006, .098, -.022]]), .0050, 6, 0)
    return [on_head(hat.set(p=hat.p * narrow)), on_head(rim.set(p=rim.p * narrow), stalk), None]


@garment("accessories_007_001", CORAL, BUTTER)
@over_hair
def hairbow(hair):
    """A ribbon over the hair, from behind one ear to behind the other, with a bow."""
    a = np.radians(np.linspace(-104, 104, 33))
    middle = 16 if hair.knots else 20
    d = unit(np.stack([np.sin(a), np.cos(a), (1.1 if hair.knots else .16) * np.cos(a) - .36 * np.sin(a) ** 2], -1))
    lift = .0025 - .0100 * smooth(97, 104, np.degrees(np.abs(a)))           # the ends are tucked in
    p = hair(d, lift)
    out, along = unit(d[middle] + V(0, 0, .9)), unit(p[middle + 1] - p[middle - 1])
    side = unit(along - out * (along @ out))
    turn, at = np.stack([side, np.cross(out, side), out]), p[middle] + out * .014
    loops = [m.set(p=m.p @ turn + at, n=m.n @ turn) for m in bow(V(0, 0, 0), .044)]
    for m in loops:                                                         # on the hair, not in it
        way = unit(m.p - MIDDLE)
        m.set(p=m.p + way * np.maximum(((hair(way, .0080) - m.p) * way).sum(-1, keepdims=True), 0))
    return [on_head(ribbon(p, d, .018, lambda q: hair(unit(q - MIDDLE), lift))), on_head(*loops), None]


@garment("accessories_008_001", DARK_PLUM, CORAL, mesh="accessories_008_001_glasses")
def sunglasses():
    """Hearts to look through."""
    lenses, frame = [], []
    for s in (1, -1):
        c = face.on(face.FACE, np.array(s * face.EYE), np.array(-.003)) + V(s * .003, .002, .015)
        flat = heart(.066) * (1, .92)
        around = lambda k: c + np.stack([k * flat[:, 0], k * flat[:, 1], -np.abs(k * flat[:, 0] + s * .004) * .24 * (flat[:, 0] * s > 0)], -1)
        lenses.append(sheet(np.array([around(k) for k in (0, .5, 1)]), np.full((3, len(flat), 2), .5)).outward(c - V(0, 0, .05)))
        frame += [cord(around(1), .0030, 5, 0), cord(np.array([c + V(s * .031, .009, -.006), V(s * .098, c[1] + .006, .045), V(s * .092, c[1] + .008, -.004)]), .0024, 4, 0)]
    frame.append(cord(np.array([[-.0125, 1.468, c[2]], [0, 1.470, c[2] + .002], [.0125, 1.468, c[2]]]), .0026, 4, 0))
    return [on_head(*lenses), on_head(*frame), None]


@garment("accessories_009_001", MARIGOLD, CORAL)
@over_hair
def earrings(hair):
    """They lie on hair that hides the ears."""
    a, rings, drops = np.linspace(0, 2 * np.pi, 17), [], []
    for s in (1, -1):
        lines = [hair(unit(np.stack(np.broadcast_arrays(s * .1035, np.linspace(1.30, 1.50, 41), z), -1) - MIDDLE), .0035) for z in (-.019, -.004, .011)]
        outside = lambda p: np.stack([s * np.max([s * p[:, 0], *[np.interp(p[:, 1], *(q[np.argsort(q[:, 1])] * (s, 1, 1))[:, 1::-1].T) for q in lines]], 0), p[:, 1], p[:, 2]], -1)
        at = V(s * .1065, 1.418, -.004)
        rings.append(cord(outside(at + np.stack([0 * a, .0165 * np.cos(a) - .012, .0165 * np.sin(a)], -1)), .0021, 5, 0))
        drops.append(bead(outside(at + [V(0, -.034, 0)])[0], .0062))
    hoops = on_head(*rings)
    hoops.thin = True                                                          # and stay round
    return [hoops, on_head(*drops), None]


@garment("accessories_010_001", PETROL, BUTTER, pattern=stripes(PETROL, CREAM, .020), beside=OVER_FRILLS)
def scarf():
    """Wound around the neck, with one end in front."""
    a = np.linspace(-np.pi, np.pi, 33)
    d = np.stack([np.sin(a), 0 * a, np.cos(a)], -1)
    o = np.stack([0 * a, 1.262 - .012 * np.cos(a), 0 * a - .012], -1)
    ring = o + d * (.058 + .012 * np.abs(np.sin(a)) + .006 * np.cos(a))[:, None]
    for _ in range(12):                                                   # it lies on the shoulders, not in them
        ring[:, 1] += np.maximum(.0160 - lumo.clothed(ring), 0)
    loop = cord(ring, .0205, 9, 3, .008)
    x, y = np.linspace(.030, .046, 9), np.linspace(1.235, 1.02, 9)
    p = on_trunk(x, y, .0200, shape=loose)
    end = ribbon(p, gradient(lumo.clothed, p, .01), .052)
    end.set(uv=np.stack([end.uv[:, 0], (p[np.tile(np.arange(9), 5), 1] * 1.)], -1))
    loop.set(uv=np.stack([loop.uv[:, 0] * .3, loop.uv[:, 1] * 12 * .040], -1))      # twelve pairs of stripes: no seam shows
    fringe = [cord(np.array([p[-1] + V(k, .004, .001), p[-1] + V(k * 1.1, -.022, .002)]), .0024, 4, 0) for k in np.linspace(-.021, .021, 6)]
    return [fitted(join(*plain_all([loop, end])), floor=.85), fitted(join(*plain_all(fringe)), floor=.9), None]


def over_long_hair(p):
    """What hangs on her back."""
    return p - V(0, 0, .045) * smooth(-.050, -.085, p[:, 2:])


@garment("accessories_011_001", MARIGOLD, PLUM, CREAM, beside=dict.fromkeys(("girl_hair_001", "girl_hair_007"), over_long_hair) | on_bare(.0160, "top_015_001"))
def backpack():
    """A small one with a flap."""
    def block(at, size, power=4):
        a, b = np.meshgrid(np.linspace(0, 2 * np.pi, 25), np.linspace(-np.pi / 2, np.pi / 2, 11))
        soft = lambda t: np.sign(t) * np.abs(t) ** (2 / power)
        q = np.stack([soft(np.cos(b)) * soft(np.sin(a)), soft(np.sin(b)), soft(np.cos(b)) * soft(np.cos(a))], -1)
        return sheet(np.array(at) + q * size, np.full(q.shape[:2] + (2,), .5)).outward(np.array(at))
    a = np.radians(np.linspace(37, 150, 13))                              # from the chest back below the arms
    d, o = np.stack([np.sin(a), 0 * a, np.cos(a)], -1), np.stack([0 * a, np.linspace(1.108, 1.045, 13), 0 * a], -1)
    p = o + d * exits(lambda q: lumo.trunk(q) - .0270, o, d, .2)[:, None]
    both = [*straps((.068, 1.105), (.050, 1.120), .017, .0215), ribbon(p, d, .012), ribbon(p, d, .012).mirrored()]
    for m in both:                                                        # they end in the bag
        m.p[:, 2] -= .030 * smooth(-.045, -.070, m.p[:, 2]) * smooth(1.165, 1.130, m.p[:, 1])
    bag_, pocket, flap = block((0, 1.105, -.118), (.078, .090, .036)), block((0, 1.065, -.156), (.050, .034, .014)), block((0, 1.160, -.122), (.081, .040, .040))
    parts = [bag_], [pocket, flap, *both], [bead((0, 1.128, -.162), .0085)]
    return [fitted(m.set(still=np.ones((len(m.p), 1))), floor=.9) for m in (join(*plain_all(p)) for p in parts)]


NARROW_CUFFS = ("top_002_001", "top_004_001", "top_007_001", "top_007_002", "top_008_001", "top_011_001", "top_011_002", "top_014_001", "dress_018_001")


def below_cuff(p):
    """No ring fits over a narrow sleeve, and in it none would be seen."""
    return p + lumo.ARM * .031 * np.where(p[:, :1] > 0, 1, V(-1, 1, 1))


@garment("accessories_012_001", CORAL, BUTTER, PETROL, beside=dict.fromkeys(NARROW_CUFFS, below_cuff))
def bangles():
    a, out = np.linspace(0, 2 * np.pi, 21), []
    for k, radius in ((.352, .0030), (.362, .0030), (.372, .0030)):
        d = lumo.FORE * np.cos(a)[:, None] + lumo.PALM_OUT * np.sin(a)[:, None]
        ring = cord(lumo.SHOULDER + lumo.ARM * k + d * (.0185, .0185, .0180)[int(k * 100) % 3], radius, 5, 0)
        out.append(fitted(join(*plain_all([ring, *([ring.mirrored()] if k == .362 else [])])), floor=.95))
    return out


@garment("accessories_013_001", CORAL, CREAM)
def bobble():
    """A woolly hat."""
    at = V(0, 1.532, -.026)
    hat = turned([(.134, .000), (.135, .030), (.130, .060), (.119, .086), (.102, .107), (.078, .123), (.045, .133), (.001, .137)], at, 14, 37)
    rim = turned([(.130, -.016), (.139, -.012), (.141, .010), (.139, .032), (.131, .036)], at, 14, 37)
    return [on_head(hat), on_head(rim, knob(at + V(0, .152, -.038), .036, ridges=9, twist=.6, sides=19, rows=9)), None]


def leaf(at, along, out, long=.034, wide=.0085):
    """Pointed, a little folded."""
    t, k = np.linspace(0, 1, 5)[:, None, None], np.array([-1, 0, 1])[None, :, None]
    p = at + along * long * t + np.cross(out, along) * wide * k * np.sin(np.pi * t ** .8) + out * (.0035 * np.abs(k) + .010 * t * (1 - t))
    return sheet(p, np.full((5, 3, 2), .5)).outward(at - out)


@garment("accessories_014_001", CORAL, BUTTER, MINT)
@over_hair
def wreath(hair):
    """Flowers in the hair, large and small ones on a twig."""
    a = np.linspace(0, 2 * np.pi, 49)[:-1]
    d = unit(np.stack([np.sin(a) * .1245, .094 + .028 * np.cos(a), np.cos(a) * .1330 - .012], -1))
    p = hair(d, .0025)
    flowers_, hearts, green = [], [], [cord(np.concatenate([p, p[:1]]), .0028, 4, 0)]
    for i in range(0, 48, 6):
        size = .0225 if i % 12 == 0 else .0160
        flowers_.append(knob(p[i] + d[i] * .004, (size, size * .36, size), up=d[i], ridges=5, twist=0, sides=21, rows=6, deep=.38))
        hearts.append(bead(p[i] + d[i] * size * .55, size * .34))
        for s in (1, -1):
            along = unit(p[(i + s * 3) % 48] - p[i])
            green.append(leaf(p[i] + along * size * .6 + d[i] * .001, unit(along + s * (i // 6 % 2 - .5) * V(0, .9, 0)), d[(i + s * 2) % 48]))
    return [on_head(*[m.set(uv=m.uv * 0 + .5) for m in flowers_]), on_head(*hearts), on_head(*green)]


@garment("accessories_015_001", MARIGOLD, CORAL)
@over_hair
def crown(hair):
    a = np.linspace(0, 2 * np.pi, 61)
    c, s = np.cos(np.radians(11)), np.sin(np.radians(11))                  # it leans back a little
    axes = np.array([[1, 0, 0], [0, c, -s], [0, s, c]])
    flat = np.stack([np.sin(a), 0 * a, np.cos(a)], -1)
    rests = hair(unit(flat * .95 + (0, .50, 0) if hair.knots else flat * .60 + (0, .80, 0)) @ axes)
    across = (rests - MIDDLE) @ axes.T
    low, middle, wide = np.quantile(across[:, 1], .1) - .003, across[:-1, 2].mean(), 2 * (across * flat)[:-1].mean(0) + V(.002, 0, .002)
    tip = np.abs(a / 2 / np.pi * 10 % 1 - .5) * 2                         # 1 in the valleys
    k = np.array([0, .5, 1])[:, None]
    rise = .020 + .034 * (1 - tip) * (1 + .35 * np.cos(a))
    p = flat * (wide + .012 * k[..., None]) + np.stack([0 * rise * k, low + k * rise, middle + 0 * rise * k], -1)
    p = p @ axes + MIDDLE
    band_ = hemmed(sheet(p, np.full(p.shape[:2] + (2,), .5)).outward(MIDDLE + V(0, .1, 0)), .003)
    gems = [bead(p[2, i] + V(0, .003, 0), .0062) for i in range(3, 60, 6)]
    return [on_head(band_), on_head(*gems), None]


def draped(m):
    """Cloth over the shoulders: an arm lifts it, the more the further out it lies, and on the shoulder from near the neck on; no elbow bends it."""
    top = smooth(1.14, 1.22, m.p[:, 1:2])
    out, arms = .97 * smooth(.070 - .040 * top, .170 - .040 * top, np.abs(m.p[:, :1])), [lumo.INDEX[b] for b in ARMS]
    m.weights[:, lumo.INDEX["Chest"]] += m.weights[:, arms].sum(1)
    m.weights[:, arms] = 0
    m.weights[:] *= 1 - out
    for side, there in ("L", m.p[:, 0] > 0), ("R", m.p[:, 0] <= 0):
        m.weights[:, lumo.INDEX["Arm_" + side]] = out[:, 0] * there
    return m


def over_wide_sleeves(p):
    return p + gradient(lambda q: lumo.arm(lumo.half(q)), p) * .016 * smooth(.06, .11, np.abs(p[:, :1]))


@garment("accessories_016_001", CORAL, DARK_CORAL, CREAM, beside=dict.fromkeys(("dress_011_001", "top_012_001"), over_wide_sleeves))
def cape():
    """Short and round, with a hood and a bow, over everything; shorter over the arms, or a raised one would make a wing of it."""
    a, up = np.linspace(-np.pi, np.pi, 57), np.radians(np.r_[np.zeros(7), np.linspace(8, 76, 9)])
    ys = 1.20 - np.r_[np.linspace(.135, 0, 7), np.zeros(9)][:, None] * (1 - .42 * np.sin(a) ** 2)
    d = np.stack(np.broadcast_arrays(np.sin(a) * np.cos(up)[:, None], np.sin(up)[:, None], np.cos(a) * np.cos(up)[:, None]), -1)
    o = np.stack([0 * ys, ys, 0 * ys - .012], -1)
    r = exits(lumo.mantle, o, d, .34, last=True)
    r = around(np.maximum(r, .03)) + .010 * smooth(1.20, 1.065, ys) * (1 + np.cos(12 * a))
    m, edge = cut(cloth(o + d * r[..., None]), scoop(.068, .027, .016, 1.7))
    parts = [draped(m) for m in sew((m, edge, [above(o + d * r[..., None], .016)]), extra=[*bow(V(0, 1.235, .075), .036)])]
    return parts + [([hood(.010)], CORAL * .93)]
