"""Reads from the models what the data need."""
import json
import struct
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"
MODELS, ART, SOUNDS = CONTENT / "models", CONTENT / "art", CONTENT / "Sounds"
KINDS = {5126: ("f", 1), 5120: ("b", 127), 5122: ("h", 32767)}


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


def vertices(doc, data, mesh, what):
    """Places or normals of a mesh's first part; cut lines count in these."""
    a = doc["accessors"][mesh["primitives"][0]["attributes"][what]]
    view, (kind, top) = doc["bufferViews"][a["bufferView"]], KINDS[a["componentType"]]
    start = view.get("byteOffset", 0) + a.get("byteOffset", 0)
    step = view.get("byteStride") or struct.calcsize(kind) * 3
    return [tuple(v / top for v in struct.unpack_from("<3" + kind, data, start + i * step)) for i in range(a["count"])]
