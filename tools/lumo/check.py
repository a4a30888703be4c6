"""Looks for what tears: moves her through all clips and measures how far the edges of her clothes, hair and skin stretch.
check.py [the name of a file, or its beginning] ..."""
import glob
import json
import os
import struct
import sys
from multiprocessing import Pool
import numpy as np
import accessories  # this and clothes fill the wardrobe
import clothes
import hair
import lumo
import sewing
import wardrobe
from gltf import TYPES

MODELS = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "content", "models", "")
SIZES = dict(SCALAR=1, VEC3=3, VEC4=4, MAT4=16)
APART = .25                                                             # seconds between two looks
FINE = .004                                                             # edges as short as this may stretch more
TORN = 6.7                                                              # times longer than at rest; cloth under raised arms gets 6.4


class File:
    def __init__(self, name):
        raw = open(MODELS + name + ".glb", "rb").read()
        size = struct.unpack_from("<I", raw, 12)[0]
        self.doc, self.data = json.loads(raw[20:20 + size]), raw[28 + size:]

    def read(self, i):
        a = self.doc["accessors"][i]
        view, kind = self.doc["bufferViews"][a["bufferView"]], np.dtype(TYPES[a["componentType"]])
        n = SIZES[a["type"]]
        rows = np.ndarray((a["count"], n), kind, self.data, view["byteOffset"], (view.get("byteStride", n * kind.itemsize), kind.itemsize))
        return rows / np.iinfo(kind).max if a.get("normalized") else rows


def turned(q):
    x, y, z, w = q.T
    return np.stack([1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w), 2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w),
                     2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)], -1).reshape(-1, 3, 3)


def poses():
    """(clip, second) and how each bone has moved by then, as rows of 3 x 4."""
    f, moments, moved = File("player"), [], []
    place = {n: np.array(p, float) for n, (_, p) in lumo.BONES.items()}
    for clip in f.doc["animations"]:
        tracks = {}
        for c in clip["channels"]:
            s = clip["samplers"][c["sampler"]]
            tracks[c["target"]["node"], c["target"]["path"]] = f.read(s["input"])[:, 0], f.read(s["output"])
        times = np.arange(0, max(t[-1] for t, _ in tracks.values()) + 1e-6, APART)
        at = lambda i, path, rest: np.stack([np.interp(times, tracks[i, path][0], v) for v in tracks[i, path][1].T], -1) if (i, path) in tracks else np.tile(rest, (len(times), 1))
        world, out = {}, []
        for i, (name, (parent, _)) in enumerate(lumo.BONES.items()):
            q = at(i, "rotation", (0, 0, 0, 1.))
            m = np.tile(np.eye(4), (len(times), 1, 1))
            m[:, :3, :3] = turned(q / np.linalg.norm(q, axis=1, keepdims=True)) * at(i, "scale", (1., 1, 1))[:, None]
            m[:, :3, 3] = at(i, "translation", place[name] - (place[parent] if parent else 0))
            world[name] = world[parent] @ m if parent else m
            back = np.eye(4)
            back[:3, 3] = -place[name]
            out.append((world[name] @ back)[:, :3])
        moments += [(clip["name"], t) for t in times]
        moved.append(np.stack(out, 1))
    return moments, np.concatenate(moved)


def tears(name):
    """Of each part: how much longer its worst edge gets, when and where."""
    f, found = File(name), []
    for mesh in f.doc["meshes"]:
        for part in mesh["primitives"]:
            a = part["attributes"]
            if "JOINTS_0" not in a:
                continue
            p, joints, weights = f.read(a["POSITION"]), f.read(a["JOINTS_0"]), f.read(a["WEIGHTS_0"])
            tri = f.read(part["indices"]).reshape(-1, 3)
            edges = np.unique(np.sort(np.concatenate([tri[:, :2], tri[:, 1:], tri[:, ::2]]), 1), axis=0)
            w = np.zeros((len(p), len(lumo.BONES)))
            np.add.at(w, (np.arange(len(p))[:, None], joints), weights)
            rest = np.linalg.norm(p[edges[:, 0]] - p[edges[:, 1]], axis=1)
            worst = 0, ("", 0), []
            for moment, bones in zip(*POSES):
                q = np.einsum("vij,vj->vi", np.tensordot(w, bones, 1), np.c_[p, np.ones(len(p))])
                grown = (np.linalg.norm(q[edges[:, 0]] - q[edges[:, 1]], axis=1) - rest) / (rest + FINE)
                k = grown.argmax()
                worst = max(worst, (grown[k], moment, p[edges[k]].mean(0).round(3).tolist()))
            found.append((f.doc["materials"][part["material"]]["name"], worst))
    return name, found


POSES = poses()
if __name__ == "__main__":
    names = sorted(os.path.basename(f)[:-4] for f in glob.glob(MODELS + "*.glb"))
    worn = [n for n in names if n == "body" or n in wardrobe.GARMENTS or n in hair.STYLES or n in sewing.PIECES]
    torn = 0
    with Pool() as pool:
        for name, found in pool.imap(tears, [n for n in worn if not sys.argv[1:] or any(n.startswith(w) for w in sys.argv[1:])]):
            for part, (grown, (clip, second), place) in found:
                if grown > TORN:
                    print(f"{name}, {part}: an edge at {place} gets {grown:.1f} times longer in {clip} at {second} s")
                    torn += 1
    print("Torn:", torn)
    raise SystemExit(torn > 0)
