"""Garments that the player sews. The rough piece is longer; what she cuts off flies away, the rest is the finished piece:

    @piece("diy_top_007", CORAL, BUTTER, BUTTER, cuts=(below(.985), beyond(.100)))
    def long_top():
        return sew(*with_sleeves(top(hem=.86, neck=scoop(.074, .052), stitch=0), .20))
"""
from functools import partial
from itertools import permutations, product
from pathlib import Path
import sys
import numpy as np
from PIL import Image, ImageDraw, ImageFilter
from forms import Mesh, blend, cut, curve, gradient, hemmed, islands, join, lean, normals, smooth, unit
from wardrobe import (PUFF, BUTTER, CORAL, LIGHT_PETROL, MARIGOLD, PETROL, PLUM, WAIST, armhole, armholes, around_arm, band, cloth, collar, fitted, legs, plain_all, scoop, sew,
                      stitches, top, vee)
import lumo

PIECES = {}
top = partial(top, ledge=True)                    # what players have painted stays where it is
PLACES = Path(__file__).with_name("places.txt")    # where players have painted: lines are added, never altered


def piece(name, colour, trim, thread, cuts):
    """colour: the raw cloth; trim: piping and belts; thread: the stitches beside the cuts. cuts: what comes off, as functions that are positive there."""
    def keep(make):
        PIECES[name] = make, colour, trim, thread, cuts
        return make
    return keep


# ---- cut lines -----------------------------------------------------------------------------------
def of_sleeves(p):
    """Whether points belong to the sleeves and not to a wide skirt."""
    return np.abs(p[:, 0]) > .121 + .9 * np.maximum(.95 - p[:, 1], 0)


def below(height):
    """Cut line around the trunk or the legs; height: a number or a function of the points."""
    return lambda p: np.where(of_sleeves(p), -1., (height(p) if callable(height) else height) - p[:, 1])


def beyond(length, slant=0.):
    """Cut line across both sleeves; slant: how much longer they are on the upper side."""
    way = lumo.ARM - slant * lumo.PALM_OUT

    def off(p):
        along = (lumo.half(p) - lumo.SHOULDER) @ way - length
        return np.where(of_sleeves(p), along, np.minimum(along, -.01))            # goes on into the armpit, where a triangle may belong half to the trunk
    return off


def inside(neck):
    """Cut line of a neckline."""
    return lambda p: -neck(p)


def over(height):
    """Cut line that goes across the shoulders; height: a function of x."""
    return lambda p: p[:, 1] - height(p[:, 0])


def heart(height, straps=None):
    """Cut line over the bust, in front like the top of a heart; straps: how far from the middle the shoulders stay."""
    def off(p):
        x = np.abs(p[:, 0])
        above = p[:, 1] - height - np.where(p[:, 2] > 0, .026 * (1 - np.clip((x - .046) / .046, -1, 1) ** 2), 0)
        return above if straps is None else blend(above, straps - x, .01)
    return off


def halter(p):
    """Cuts both shoulders away beside the neck."""
    return np.where(p[:, 1] > 1.09, np.abs(p[:, 0]) - .058 - .050 * np.clip((1.28 - p[:, 1]) / .16, 0, 2) ** 1.7, -1.)


def slit(x, low, high, wide):
    """Cut line up to a point in front, and down again."""
    return lambda p: np.where(p[:, 2] > 0, wide / 2 * (high - p[:, 1]) / (high - low) - np.abs(p[:, 0] - x), -1.)


def way(p, axis=0.):
    """How far around her, or around a leg, a place lies: 0 in front, 1 behind. As far as the player sees it, evenly across the screen."""
    a = np.abs(np.arctan2(np.abs(p[:, 0]) - axis, p[:, 2] + .2 * axis))
    return np.where(a < np.pi / 2, np.sin(a), 1 + a - np.pi / 2) / (1 + np.pi / 2)


def zigzag(t):
    """-1 at every whole number, 1 between."""
    return 1 - 4 * np.abs(t % 1 - .5)


def tongues(t):
    """Round ones: 1 where they meet, at every whole number, 0 in their middle."""
    return (2 * (t % 1) - 1) ** 2


# ---- the flat cloth that the player paints ---------------------------------------------------------
def flat(p, tri, q, turns=40):
    """Spreads cloth on the table, beginning with the places q: triangles keep their shape and size as well as they can together."""
    e = p[np.roll(tri, -1, 1)] - p[tri]
    n = np.cross(e[:, 0], e[:, 1])
    across, twice = unit(e[:, 0]), np.linalg.norm(n, axis=1) + 1e-12
    up = np.cross(n / twice[:, None], across)
    own = np.stack([(e * across[:, None]).sum(-1), (e * up[:, None]).sum(-1)], -1)            # each triangle's sides, laid flat by itself
    strong = np.clip(-(np.roll(e, -1, 1) * np.roll(e, -2, 1)).sum(-1) / twice[:, None], .05, 5)
    a, b, net = tri, np.roll(tri, -1, 1), np.eye(len(p)) * 1e-7
    for i, j, s in (a, a, 1), (b, b, 1), (a, b, -1), (b, a, -1):
        np.add.at(net, (i, j), s * strong)
    solve, own = np.linalg.inv(net), (own * strong[..., None]) @ (1, 1j)
    q = q @ (1, 1j)
    for _ in range(turns):
        turn = (own.conj() * (q[b] - q[a])).sum(1, keepdims=True)
        side, pull = own * turn / np.maximum(np.abs(turn), 1e-12), np.zeros(len(p), complex)
        np.add.at(pull, b, side)
        np.add.at(pull, a, -side)
        q = solve @ pull
    return np.stack([q.real, q.imag], -1)


def drawn(triangles, cells):
    """The cells of a square that flat triangles touch."""
    shape = Image.new("L", (cells, cells))
    for corners in triangles:
        ImageDraw.Draw(shape).polygon([tuple(c) for c in corners], 1, 1)
    return np.array(shape)


def packed(pieces, cells=64):
    """The smallest square on which flat pieces (places, triangles) lie beside and between each other: its width, and their corners in it.
    The first lies near the middle, so a cloth laid on the front reaches round to the back."""
    y, x = np.mgrid[:2 * cells, :2 * cells]
    sizes = np.array([np.ptp(q, 0) for q, _ in pieces])
    wide = max(sizes.max(), np.sqrt(sum(np.abs(np.cross(q[t[:, 1]] - q[t[:, 0]], q[t[:, 2]] - q[t[:, 0]])).sum() / 2 for q, t in pieces)))
    layouts = []
    while not layouts:
        wide *= 1.02
        shapes, room = [], cells - np.ceil(sizes * cells / wide) - 1
        for q, t in pieces:
            shapes.append(np.fft.rfft2(drawn((q - q.min(0))[t] * cells / wide + 1, 2 * cells)))
        for order, best in product(permutations(range(len(pieces))), (x * 999 + y, y * 999 + x, np.maximum(x, y) * 999 + x)):
            taken, at = 0 * shapes[0], np.zeros((len(pieces), 2))
            for k in order:
                free = (np.fft.irfft2(taken * shapes[k].conj()) < .5) & (x < room[k, 0]) & (y < room[k, 1])
                if not free.any():
                    break
                at[k] = u, v = np.unravel_index(np.argmin(np.where(free, best, 1e9)), x.shape)[::-1]
                taken = taken + shapes[k] * np.exp(-1j * np.pi / cells * (u * x[:, :cells + 1] + v * y[:, :cells + 1]))
            else:
                layouts.append((at + 1) * wide / cells)
    far = lambda at: max(np.abs(end - at[0] - sizes[0] / 2).max() for end in (at, at + sizes))
    return wide, min(layouts, key=far)


def nearest(place, m):
    """Where cloth passes a place: a triangle, and the shares of its corners."""
    a, b, c = m.p[m.tri].transpose(1, 0, 2)
    e, f, d = b - a, c - a, place - a
    ee, ef, ff, de, df = ((u * v).sum(-1) for u, v in ((e, e), (e, f), (f, f), (d, e), (d, f)))
    whole = ee * ff - ef * ef + 1e-18
    s, t = (ff * de - ef * df) / whole, (ee * df - ef * de) / whole
    shares = np.clip(np.stack([1 - s - t, s, t], -1), 0, 1)
    shares /= shares.sum(1, keepdims=True)
    k = np.argmin(((np.einsum("ij,ijk->ik", shares, m.p[m.tri]) - place) ** 2).sum(-1))
    return m.tri[k], shares[k]


def places(name, m, pieces):
    """What keeps a garment's pieces where they are on its texture: how wide that is, and a point of each, on her and there. New ones are laid out."""
    for line in PLACES.read_text().splitlines():
        known, wide, *points = line.split()
        if known == name:
            return float(wide), np.reshape(points, (-1, 5)).astype(float)
    wide, corners = packed([(q, tri) for _, q, tri in pieces])
    points = []
    for (used, q, tri), corner in zip(pieces, corners):
        sides, count = np.unique(np.sort(np.concatenate([tri[:, :2], tri[:, 1:], tri[:, ::2]]), 1), axis=0, return_counts=True)
        rim, middles = q[sides[count == 1]].mean(1), q[tri].mean(1)
        k = np.argmax(((middles[:, None] - rim) ** 2).sum(-1).min(1))         # where a new hem or neckline changes least
        points.append([*m.p[used[tri[k]]].mean(0), *(middles[k] - q.min(0) + corner) / wide])
    if not sys.argv[1:]:                                                      # with ONLY it is still being drawn
        with PLACES.open("a") as file:
            print(name, *(f"{x:.9f}" for x in (wide, *np.ravel(points))), file=file)
    return wide, np.array(points)


def spread(name, m):
    """Gives cloth its place on the texture: all of it at one scale, seen from outside, the upper end above."""
    turn = lambda t: (t[:, 1, :1] * t[:, 2, 1:] - t[:, 2, :1] * t[:, 1, 1:]).sum()          # how far triangles run anticlockwise
    pieces = []
    for part in islands(m.tri):
        used, tri = np.unique(m.tri[part], return_inverse=True)
        tri, p, q = tri.reshape(-1, 3), m.p[used], m.uv[used] * (1, -1)
        q = flat(p, tri, q if turn(q[tri] - q[tri[:, :1]]) > 0 else -q * (1, -1))
        corners, rise = q[tri] - q[tri[:, :1]], (p[tri] - p[tri[:, :1]])[..., 1:2]
        pieces.append((used, q if turn(np.concatenate([corners[..., :1], rise], -1)) > 0 else -q, tri))
    wide, points = places(name, m, pieces)
    laid, taken = {}, 0
    for point in points:
        corners, shares = nearest(point[:3], m)
        used, q, tri = next(piece for piece in pieces if corners[0] in piece[0])
        laid[used[0]] = used, (q - shares @ q[np.searchsorted(used, corners)]) / wide + point[3:]
        taken = taken + drawn(laid[used[0]][1][tri] * 1024, 1024)
    outside = max(np.abs(q - .5).max() for _, q in laid.values()) > .5
    common = Image.fromarray((taken > 1) * np.uint8(1)).filter(ImageFilter.MinFilter(5)).getbbox()          # but for a pixel or two where they touch
    if outside or common or not len(laid) == len(points) == len(pieces):
        raise ValueError(f"{name} no longer fits the places of its pieces on the texture. Elsewhere they would lose what players have painted "
                         f"on them. Make it smaller, or give the new shape a name of its own. If no player has it yet, take its line out of {PLACES.name}.")
    for used, q in laid.values():
        m.uv[used] = q * (1, -1) + (0, 1)


# ---- cutting -------------------------------------------------------------------------------------
def front(line):
    """The part of a line that the player sees, without ends that run away from her."""
    ends = lambda p: (np.argmax(p[:, 0] + .05 * p[:, 1]), np.argmax(-p[:, 0] + .05 * p[:, 1]))          # on the shoulders the highest places
    around = np.linalg.norm(line[0] - line[-1]) < 1e-3
    if around:
        line = np.roll(line[:-1], -ends(line[:-1])[0], 0)
        line = np.concatenate([line, line[:1]])
    a, b = sorted(ends(line))
    line = max((part for part in (line[:a + 1], line[a:b + 1], line[b:]) if len(part) > 2), key=lambda part: part[:, 2].mean())
    (wide, high, _), (x, y, z) = np.ptp(line, 0), np.abs(np.diff(line, axis=0, append=line[-1:])).T
    hem = around and wide > 2 * high
    seen = np.flatnonzero(np.abs(line[:, 0] - line[:, 0].min() - wide / 2) < .47 * wide if hem else z < 3 * np.hypot(x, y))
    return line[seen[0]:seen[-1] + 1 + (not hem)]


def strokes(line):
    """A line in parts that run nearly straight on: a finger follows them without stopping, and one leads into the next."""
    (x, y), q = (line[-1] - line[0])[:2], line[:, :2] - line[0, :2]
    side = np.abs(q[:, 1] * x - q[:, 0] * y) / (x * x + y * y)
    k = int(np.argmax(side))
    return [line] if side[k] < .2 else strokes(line[:k + 1]) + strokes(line[k:])              # .2: an arc that begins at 45 degrees


def closed(m):
    """Without seams: what lies at one place becomes one vertex, but each trouser leg stays for itself."""
    places = np.round(np.c_[m.p * 2e4, m.arrays.get("side", 0 * m.p[:, :1]) * (m.p[:, 1:2] < .738)]).astype(int)
    _, first, same = np.unique(places, axis=0, return_index=True, return_inverse=True)
    return Mesh(same.reshape(-1)[m.tri], **{k: a[first] for k, a in m.arrays.items()})


def apart(m):
    """The pieces on her right and on her left, or the whole if it goes across the middle."""
    left = m.p[m.tri].mean(1)[:, 0] > 0
    if np.intersect1d(m.tri[left], m.tri[~left]).size:
        return [m]
    return [Mesh(m.tri[side], **m.arrays).tidy() for side in (~left, left) if side.any()]


def beside(line, off, m, distance):
    """The line moved along the cloth, away from what is cut off."""
    for step in 1, 1, 0:
        near = np.argmin(((line[:, None] - m.p) ** 2).sum(-1), 1)
        n, away = m.n[near], gradient(off, line, 1e-3)
        line = line - unit(away - n * (away * n).sum(1, keepdims=True)) * distance / 2 * step
        line = line - n * ((line - m.p[near]) * n).sum(1, keepdims=True)
    return line


def skirt(hem, flare, folds, depth=.018, columns=57, how=True):
    return sew(top(hem=hem, until=WAIST + .017, flare=flare, folds=folds, depth=depth, columns=columns, step=.05, stitch=0, ease=.0125 if how == "tight" else .0045), skirt=how,
               extra=[band(WAIST + .004, .030, .0063)], piping=0)


def trousers(columns=17, **how):
    """Both legs as one front, one back and the inner sides."""
    (left, *_), (right, waist, _) = legs(columns=columns, **how)
    both = join(left, right)
    around = ((np.arange(len(both.p)) % columns)[both.tri].min(1) + .5) / (columns - 1) - .5                     # 0 on the outer side
    inner = (np.abs(around) > .36) & (both.p[both.tri][..., 1].min(1) < .72)
    pieces = []
    for part, across in ((~inner & (around < 0), (1, 0, 0)), (~inner & (around > 0), (-1, 0, 0)), (inner, (0, 0, 1))):
        m = closed(Mesh(both.tri[part], **both.arrays).tidy())
        pieces.append((m.set(uv=np.stack([m.p @ across, m.p[:, 1]], -1)), [], []))
    return pieces


def sleeve(hole, length, ease, shape, rows=12):
    """Her left sleeve, from every point of the armhole to the end of the arm: its front and its back."""
    places, _, start, above = around_arm(hole, length, ease, shape)
    p = places(start + (length - start) * np.linspace(0, 1, rows)[:, None])
    halves = [lean(cloth(half).outward(lumo.SHOULDER + lumo.ARM * length / 2), 300, border=True) for half in (p[:, :above + 1], p[:, above:])]
    return sorted(halves, key=lambda m: -m.p[:, 2].mean()), p[-1]


def with_sleeves(trunk, length, ease=.008, shape=None):
    """A top whose front and back are one piece each with their halves of the sleeves: what is printed or laid on it goes on over the shoulders."""
    m, loops, lines = trunk
    sides = sorted((Mesh(m.tri[part], **m.arrays).tidy() for part in islands(m.tri)), key=lambda m: -m.p[:, 2].mean())
    for side, hole in armholes(m):
        halves, end = sleeve(hole, length, ease, shape)
        sides = [join(whole, half if side[0] > 0 else half.mirrored()) for whole, half in zip(sides, halves)]
        loops = loops + [end * side]
    whole = join(*sides)
    round_there = gradient(lambda p: blend(lumo.trunk(p), lumo.arm(lumo.half(p)), .06), whole.p, 2e-3)          # no shadow frays at the armholes
    near = smooth(.035, .010, np.abs(armhole(whole.p)))[:, None] * smooth(1.115, 1.145, whole.p[:, 1:2])
    whole.set(n=unit(normals(whole.p, whole.tri) * (1 - near) + round_there * near))
    ends = len(sides[0].p)
    front, back = (closed(side.set(n=n)) for side, n in zip(sides, (whole.n[:ends], whole.n[ends:])))
    for side, across in (front, 1), (back, -1):
        side.set(uv=side.p[:, :2] * (across, 1))
    return [(front, loops, lines), (back, [], [])]


def still(made):
    """Stays when the arms are raised, for it ends below the shoulders."""
    made[0].arrays["still"][:] = 1
    return made


def build(name, finished, rough):
    """Cuts the whole along its lines."""
    make, colour, trim, thread, cuts = PIECES[name]
    (rest, trims, _, *more), borders, count = make(), [], 0
    if trims is None or not np.all([off(trims.p) <= 0 for off in cuts], 0).any():
        raise ValueError("The cuts leave none of its piping and belts: give it some that stay.")
    cloth, piping = rough.material("Cloth", colour), rough.material("Trim", trim)
    for off in cuts:
        pieces, lines = cut(rest, off)
        rest, edges = cut(rest, lambda p: -off(p))
        borders += [beside(l, off, rest, .012) for l in edges]                        # stitches run beside the cut
        cuffs, trims = cut(trims, off)[0], cut(trims, lambda p: -off(p))[0]
        lines = [part for l in lines if (seen := front(l))[:, 2].mean() > -.01 for part in strokes(seen)]
        pieces = apart(closed(pieces))
        for m, cuff in zip(pieces, apart(cuffs) if len(pieces) > 1 and len(cuffs.tri) else [cuffs] * len(pieces)):
            places, count = {tuple(k): i for i, k in enumerate(np.round(m.p * 2e4).astype(int))}, count + 1
            own = [[places[k] for k in map(tuple, np.round(l * 2e4).astype(int)) if k in places] for l in lines]
            middle = (m.p.min(0) + m.p.max(0)) / 2                                    # it flies away as a rigid thing
            parts = [(part.set(p=part.p - middle), paint) for part, paint in ((m, cloth), (cuff, piping)) if len(part.tri)]
            rough.mesh(f"{name}_off{count}", *parts, at=middle, extras=dict(cutLines=[l for l in own if len(l) > 1]))
    rough.mesh(name, (rest, cloth), (trims, piping))
    spread(name, rest)
    threads = join(*[stitches(l, rest, lift=.0022) for l in borders])
    near = np.repeat(np.argmin(((threads.p.reshape(-1, 6, 3).mean(1)[:, None] - rest.p) ** 2).sum(-1), 1), 6)       # one place for a whole stitch: it never spans a slit
    threads.set(weights=rest.weights[near], shade=rest.shade[near])
    parts = [(trims, finished.material("Trim", trim)), (threads, finished.material("Thread", thread))]
    parts += [(fitted(join(*plain_all(ms)), floor=.9), finished.material(f"Trim{i + 2}", tint)) for i, (ms, tint) in enumerate(more)]
    rest = hemmed(rest)
    finished.mesh(name, (rest, finished.material("Cloth", colour)))                    # alone, so that pictures laid on it go on under a belt
    finished.mesh(name + "_trim", *parts)
    return len(rest.tri) + sum(len(m.tri) for m, _ in parts)


# ---- the pieces ----------------------------------------------------------------------------------
@piece("diy_top_001", CORAL, BUTTER, BUTTER, cuts=(below(.985), beyond(.100)))
def long_top():
    return sew(*with_sleeves(top(hem=.86, neck=scoop(.074, .052), hang=.5, stitch=0), .20, shape=curve((0, 0), (1, .010))), piping=.0030)


@piece("diy_top_002", PETROL, MARIGOLD, BUTTER, cuts=(below(lambda p: .892 + .012 * np.cos(way(p) * 6 * np.pi)), beyond(.175, -.35)))
def long_blouse():
    """Becomes a blouse with a short frill below the belt and wide sleeves to the elbow."""
    return sew(*with_sleeves(top(hem=.77, neck=vee(.070, .098), flare=.80, columns=65, step=.024, stitch=0), .330, shape=curve((0, 0), (.3, .008), (1, .034))),
               skirt=True, extra=[band(WAIST + .004, .022)], piping=.0030)


@piece("diy_top_003", MARIGOLD, PLUM, PLUM, cuts=(inside(scoop(.078, .122, .05, 1.32)), below(.985)))
def high_top():
    """Sleeveless; the player cuts its neckline."""
    return sew(top(hem=.84, neck=scoop(.056, .022, .016), arms=.012, hang=.5, stitch=0), piping=.0030)


@piece("diy_top_004", PLUM, BUTTER, BUTTER, cuts=(heart(1.152, straps=.066), below(.985)))
def heart_top():
    """Puffed sleeves beside a heart."""
    return sew(*with_sleeves(top(hem=.84, neck=scoop(.052, .020, .016), hang=.45, columns=65, stitch=0), .085, shape=PUFF), piping=.0030)


@piece("diy_top_005", LIGHT_PETROL, PLUM, PLUM, cuts=(over(lambda x: 1.205 + 1.05 * x), below(lambda p: .955 + .30 * p[:, 0])))
def slanting_top():
    """Ends on one shoulder."""
    return sew(top(hem=.80, neck=scoop(.052, .020, .016), arms=.010, hang=.8, ease=.010, columns=57, stitch=0), piping=.0030)


@piece("diy_top_006", CORAL, PLUM, BUTTER, cuts=(below(lambda p: .955 + .016 * zigzag(way(p) * 3.5)), beyond(.175)))
def zigzag_top():
    return sew(*with_sleeves(top(hem=.80, neck=scoop(.088, .040, .026), hang=.8, ease=.010, columns=97, step=.034, stitch=0), .30, shape=curve((0, 0), (1, .020))),
               piping=.0030)


@piece("diy_bottom_001", MARIGOLD, PLUM, PLUM, cuts=(below(.68),))
def long_skirt():
    return skirt(.44, .46, 8)


@piece("diy_bottom_002", PLUM, MARIGOLD, BUTTER, cuts=(below(lambda p: .30 + .25 * np.abs(p[:, 0])),))
def long_trousers():
    """Wide; they end at the calves, higher at the sides."""
    return sew(*trousers(hem=.085, ease=.0045, hang=1, flare=.014, stitch=0), extra=[band(.987, .028, .0060)], piping=0)


@piece("diy_bottom_003", CORAL, PLUM, BUTTER, cuts=(below(lambda p: .52 + .45 * p[:, 0] + .012 * np.sin(p[:, 0] * 22)),))
def ankle_skirt():
    """One long sweep from the knee to the shin."""
    return skirt(.20, .20, 5, .016)


@piece("diy_bottom_004", PETROL, MARIGOLD, BUTTER, cuts=(below(.46), slit(.040, .46, .68, .050)))
def narrow_skirt():
    return skirt(.24, .03, 0, how="tight")


@piece("diy_bottom_005", LIGHT_PETROL, CORAL, PLUM, cuts=(below(lambda p: .585 + .016 * tongues(way(p, .062) * 2.5 + .5)),))
def scalloped_shorts():
    return sew(*trousers(hem=.30, ease=.0045, hang=1, columns=33, flare=.012, stitch=0), extra=[band(.987, .028, .0060)], piping=0)


@piece("diy_bottom_006", PLUM, CORAL, BUTTER, cuts=(below(lambda p: .56 + .038 * tongues(way(p) * 3.5 + .5)),))
def petal_skirt():
    return skirt(.36, .40, 6, columns=81)


@piece("diy_bottom_007", MARIGOLD, PETROL, PETROL, cuts=(below(lambda p: .53 + np.where(p[:, 2] > 0, .12 * np.clip(1 - np.abs(p[:, 0]) / .17, 0, 1) ** 1.5, 0)),))
def tulip_skirt():
    """In front its hem rises to a point, as between two petals."""
    return skirt(.34, .20, 4, .010, columns=81)


@piece("diy_dress_001", CORAL, MARIGOLD, BUTTER, cuts=(below(.60), beyond(.100)))
def long_dress():
    return sew(*with_sleeves(top(hem=.34, neck=scoop(.070, .070, .04), flare=.36, folds=7, depth=.020, columns=57, step=.046, stitch=0), .19, shape=curve((0, 0), (1, .012))),
               skirt=True, extra=[band(WAIST + .004, .026)], piping=.0030)


def train(p):
    """A hem that rises over the knees and falls behind; it goes by the direction, so folds do not bend it."""
    x, z = (p[:, ::2] / np.linalg.norm(p[:, ::2], axis=1, keepdims=True)).T
    return .61 - .09 * x ** 2 - .25 * np.minimum(z, 0) ** 2


@piece("diy_dress_002", PETROL, BUTTER, BUTTER, cuts=(below(train),))
def long_gown():
    """Short in front and long behind, on narrow shoulders."""
    return sew(top(hem=.10, neck=scoop(.068, .095, .09), arms=.020, ease=.006, flare=.25, folds=7, depth=.022, columns=57, step=.06, stitch=0), skirt=True,
               extra=[band(WAIST + .004, .030)], piping=.0030)


@piece("diy_dress_003", MARIGOLD, PLUM, PLUM, cuts=(below(lambda p: .64 + .013 * np.cos(way(p) * 7 * np.pi)), beyond(.265, .3)))
def bell_dress():
    """Straight from the shoulders, with waves at the hem and bell sleeves."""
    neck = scoop(.066, .046, .026)
    return sew(*with_sleeves(top(hem=.46, neck=neck, hang=.8, ease=.010, flare=.20, columns=61, step=.048, stitch=0), .375, shape=curve((0, 0), (.5, .006), (1, .042))),
               skirt=True, extra=collar(neck, scoop(.096, .100, .062, 1.7, .55), .0145), piping=.0030)


@piece("diy_dress_004", PLUM, MARIGOLD, BUTTER, cuts=(heart(1.158), slit(.055, .07, .62, .075)))
def heart_gown():
    """Bare shoulders, and a slit up to the thigh."""
    return sew(still(top(hem=.07, neck=scoop(.052, .020, .016), arms=.006, ease=.006, flare=lambda y: .22 if y > .70 else .13, folds=5, depth=.014, columns=65, step=.06, stitch=0)), skirt=True,
               extra=[band(WAIST + .004, .026)], piping=.0030)


@piece("diy_dress_005", LIGHT_PETROL, PLUM, PLUM, cuts=(over(lambda x: 1.205 + 1.05 * x), below(lambda p: .58 - .30 * p[:, 0])))
def slanting_dress():
    return sew(top(hem=.36, neck=scoop(.052, .020, .016), arms=.010, ease=.006, flare=.34, folds=6, columns=57, step=.05, stitch=0), skirt=True,
               extra=[band(WAIST + .004, .026)], piping=.0030)


@piece("diy_dress_006", CORAL, PLUM, BUTTER, cuts=(halter, below(lambda p: .49 + .044 * zigzag(way(p) * 3))))
def pointed_dress():
    return sew(top(hem=.30, neck=scoop(.046, .018, .014), ease=.006, flare=.28, folds=6, columns=81, step=.05, stitch=0), skirt=True,
               extra=[band(WAIST + .004, .026)], piping=.0030)


@piece("diy_dress_007", MARIGOLD, CORAL, PLUM, cuts=(inside(scoop(.070, .105, .045, 5)), below(.56)))
def tiered_dress():
    """Puffed sleeves beside a square neckline, over a skirt of gathered tiers."""
    return sew(*with_sleeves(top(hem=.36, neck=scoop(.052, .020, .016), flare=.30, folds=9, depth=.012, columns=61, step=.046, tiers=(.85, .71), stitch=0), .085, shape=PUFF),
               skirt=True, extra=[band(WAIST + .004, .026)], piping=.0030)
