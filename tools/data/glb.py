"""Reads from the models what the data need."""
import json
import math
import struct
from pathlib import Path
from statistics import median

CONTENT = Path(__file__).resolve().parents[2] / "content"
MODELS, ART, SOUNDS = CONTENT / "models", CONTENT / "art", CONTENT / "Sounds"
KINDS = {5126: ("f", 1), 5120: ("b", 127), 5122: ("h", 32767), 5123: ("H", 65535), 5125: ("I", 1)}
WIDTHS = {"SCALAR": 1, "VEC2": 2, "VEC3": 3}


def read(name):
    file = MODELS / f"{name}.glb"
    if not file.exists():
        raise SystemExit(f"There is no model {name}: run make in tools/lumo, or mend the name.")
    raw = file.read_bytes()
    size = struct.unpack_from("<I", raw, 12)[0]
    return json.loads(raw[20:20 + size]), raw[28 + size:]


def extent(doc):
    """The lowest and the highest corner of a garment; its offcuts stand at places of their own."""
    boxes = [(doc["accessors"][p["attributes"]["POSITION"]], n.get("translation", [0, 0, 0])) for n in doc["nodes"] if "mesh" in n for p in doc["meshes"][n["mesh"]]["primitives"]]
    return [[end(b[side][i] + at[i] for b, at in boxes) for i in range(3)] for end, side in ((min, "min"), (max, "max"))]


def numbers(doc, data, accessor):
    a = doc["accessors"][accessor]
    view, (kind, top), width = doc["bufferViews"][a["bufferView"]], KINDS[a["componentType"]], WIDTHS[a["type"]]
    start = view.get("byteOffset", 0) + a.get("byteOffset", 0)
    step = view.get("byteStride") or struct.calcsize(kind) * width
    rows = [struct.unpack_from(f"<{width}{kind}", data, start + i * step) for i in range(a["count"])]
    return [tuple(v / top for v in row) for row in rows] if a.get("normalized") else rows


def vertices(doc, data, mesh, what):
    """Places, normals or places in the texture of a mesh's first part; cut lines count in these."""
    return numbers(doc, data, mesh["primitives"][0]["attributes"][what])


def texture_size(name):
    """How many metres of a garment's cloth its texture covers, across and up."""
    doc, data = read(name)
    mesh, across, up = doc["meshes"][0], [], []
    places, spots = (vertices(doc, data, mesh, what) for what in ("POSITION", "TEXCOORD_0"))
    corners = [i for i, in numbers(doc, data, mesh["primitives"][0]["indices"])]
    for a, b, c in zip(*(corners[i::3] for i in range(3))):
        (u, v), (s, t) = ([q - p for p, q in zip(spots[a], spots[end])] for end in (b, c))
        if area := u * t - v * s:
            ways = [(q - p, r - p) for p, q, r in zip(places[a], places[b], places[c])]
            across.append(math.hypot(*(t * m - v * n for m, n in ways)) / abs(area))
            up.append(math.hypot(*(u * n - s * m for m, n in ways)) / abs(area))
    return median(across), median(up)
