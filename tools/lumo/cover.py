"""Lumo on the cover: a needle in her hand, its thread sewn to the moon, and the clip that moves all three.

The moon is a picture behind her, so the thread ends at one place (HOLE) whatever she does; content/scenes/CoverPage.json puts the
button's hole there. The thread keeps its length: where the needle comes closer it hangs in a wider loop."""
import numpy as np
from forms import V, cord, join, smooth, unit
from moves import CLIPS, FACES, FIST, OTHER, RATE, STAND, arc, loop, moved, on_hip, only, places, reach
from wardrobe import CORAL, hexa, plain_all, turned
import face
import lumo

HOLE, LONG, LINKS = V(-.470, .895, -.20), .98, 22                       # where the thread enters the moon; its length; its bones
THREAD = {f"Thread{i}": ("Root", (0, 0, LONG * i / (LINKS - 1))) for i in range(LINKS)}      # at rest it lies straight along z
FLIP = V(-1, 1, 1)
PALM = (lumo.WRIST + lumo.ARM * .070 - lumo.PALM_OUT * .019) * FLIP     # the middle of what her right hand holds
UP, OUT = lumo.FORE * FLIP, lumo.PALM_OUT * FLIP
EYE = PALM + UP * .205


def needle():
    """Longer than her forearm, the eye above. It belongs to her right hand."""
    axes = np.stack([np.cross(UP, OUT), UP, OUT])
    shaft = turned([(.0004, -.140), (.0046, -.075), (.0062, .06), (.0062, .175)], V(0, 0, 0), sides=9)
    a = np.linspace(0, 2 * np.pi, 19)
    ring = cord(np.stack([0 * a, .203 + .030 * np.cos(a), .0105 * np.sin(a)], -1), .0046, 6, 0)
    m = join(*plain_all([shaft, ring]))
    return m.set(p=m.p @ axes + PALM, n=m.n @ axes) if np.linalg.det(axes) > 0 else m.flipped().set(p=m.p @ axes + PALM, n=m.n @ axes)


def hangs(eye):
    """The thread's way from the hole to the needle's eye, in even steps: one bow, as wide as the thread is long."""
    t = np.linspace(0, 1, 61)[:, None]
    low, high = 0, 3
    for _ in range(14):
        wide = (low + high) / 2
        line = HOLE * (1 - t) ** 3 + (HOLE + wide * V(-.30, -.36, 0)) * 3 * t * (1 - t) ** 2 + (eye + wide * V(-.24, -.16, 0)) * 3 * t * t * (1 - t) + eye * t ** 3
        far = np.append(0, np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1)))
        low, high = (wide, high) if far[-1] < LONG else (low, wide)
    return np.stack([np.interp(np.linspace(0, far[-1], LINKS), far, c) for c in line.T], -1)


def tracks(poses):
    """Where each link of the thread lies, and how it is turned."""
    lines = []
    for pose in poses:
        world, spot = places(pose)
        hand = spot["Hand_R"] + pose["Sway"]
        lines.append(hangs(hand + moved(world["Hand_R"], EYE - lumo.BONES["Hand_R"][1])))
    out = []
    for i in range(LINKS):
        turns = [arc(V(0, 0, 1), unit(np.gradient(line, axis=0)[i])) for line in lines]
        out += [(len(lumo.BONES) + i, "translation", np.array([line[i] for line in lines])), (len(lumo.BONES) + i, "rotation", np.array(turns))]
    return out


def build(g):
    """Her head, needle and thread on the skeleton with its links."""
    seconds, pose = CLIPS["cover"]
    poses = [pose(t) for t in np.arange(0, seconds, 1 / RATE)]
    moving = [f for f in FACES if max(p[f] for p in poses) > 0]
    count = len(lumo.BONES) + LINKS
    def add(name, m, weights, colour):
        g.mesh(name, (m.set(weights=weights, shade=np.ones((len(m.p), 1))), g.material("Trim", colour)))
        return len(m.tri)
    steel = needle()
    w = np.zeros((len(steel.p), count))
    w[:, lumo.INDEX["Hand_R"]] = 1
    n = face.build(g, moving) + add("Needle", steel, w, hexa("C3D0DC")[0])
    thread = cord(np.linspace((0, 0, 0), (0, 0, LONG), 64), .0052, 6, 0)
    at = np.clip(thread.p[:, 2] / LONG * (LINKS - 1), 0, LINKS - 1)
    links = smooth(1, 0, np.abs(at[:, None] - np.arange(LINKS)))
    return n + add("Thread", thread.set(uv=np.full((len(thread.p), 2), .5)), np.c_[np.zeros((len(at), len(lumo.BONES))), links], CORAL)


# ---- what she does -----------------------------------------------------------------------------------
def holds(pose, out=.262, high=1.315, ahead=.150, lean=.25):
    """The needle in her right hand, which is so far from her middle; lean: its eye towards the moon."""
    return reach(pose, "R", "Chest", (out, high, ahead), (.6, -1, -.2), ((.25, .40, .9), (-1, lean, .2))) | only("R", FIST)


HERS = on_hip(STAND | dict(Hips=(1, -4, -6), Chest=(-3, -8, 5), Head=(0, 9, -5)))
EASY = on_hip(OTHER | dict(Chest=(-3, -6, -3), Head=(0, 8, 6)))
AT_MOON = HERS | dict(Chest=(-1, -15, 5), Head=(5, -20, 3), LookRight=.55, LookDown=.15, Smile=.55)
REST, GLAD = holds(HERS), dict(Smile=1, MouthOpen=.35, BrowsUp=.4)
STITCH = holds(AT_MOON, .330, 1.200, .130, .75)
PULL = holds(AT_MOON | dict(Chest=(-4, -8, 3), Head=(-4, -13, -3), LookDown=0, LookUp=.3, Smile=.8), .250, 1.430, .170, .10)
wave = lambda lean: holds(HERS | GLAD | dict(Head=(-2, 10, -8)), .262 + .04 * lean, 1.365, .160, .25 + .45 * lean)
loop("cover", STITCH, 26, (.8, PULL), (1.5, wave(1)), (1.85, wave(-1)), (2.2, wave(1)), (2.6, wave(-.6)), (3.4, REST | dict(Smile=.9)), (6.2, REST),
     (7.2, STITCH), (7.9, PULL), (8.9, STITCH), (9.6, PULL), (10.4, REST | GLAD | dict(Head=(-3, 6, -11))), (11.8, REST), (13.6, REST),
     (14.8, holds(EASY)), (16.4, holds(EASY)), (17.4, holds(EASY | dict(Head=(-11, -3, 8), LookUp=.5, Smile=.9), high=1.300)), (19.2, holds(EASY | dict(Head=(-9, 12, 5), LookUp=.4, Smile=.9))),
     (20.2, holds(EASY | dict(Smile=1))), (20.6, holds(EASY | dict(Smile=1, BlinkLeft=1, Head=(2, 9, 11)))), (21.0, holds(EASY | dict(Smile=1))), (22.4, REST), (24.8, REST),
     blinks=(.052, .165, .205, .262, .395, .47, .53, .64, .72, .86, .875, .95), shift=.7)
