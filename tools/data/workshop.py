"""What the player sews: garments with the cut lines of their models."""
import math

import glb
from write import save

FREE = 0                                                # lock type
ROUGH, FINAL = 2, 3                                     # item types

# kind: its number, and the names of its pieces in the texts; piece top_001 has the models diy_top_001 and diy_top_001_rough
GARMENTS = {"Top": (1, "tshirt blouse vneck heart slanted zigzag"), "Bottom": (2, "skirt trousers midi pencil shorts petals tulip"),
            "Dress": (3, "dress gown tunic heartgown party pixie ruffle")}
PIECES = {kind.lower(): [f"{kind.lower()}_{i:03}" for i, _ in enumerate(names.split(), 1)] for kind, (_, names) in GARMENTS.items()}


def without_hook(line, places):
    """Seen from the front a line may turn off right behind its end. The shears, which look where the finger goes, would not set out."""
    (ax, ay, _), (bx, by, _), (cx, cy, _) = (places[v] for v in line[:3])
    return line[1:] if (bx - ax) * (cx - bx) + (by - ay) * (cy - by) < .3 * math.hypot(bx - ax, by - ay) * math.hypot(cx - bx, cy - by) else line


def cut_data(model):
    """Cut lines of a rough piece, from what the model says of itself, and the names of its parts."""
    doc, data = glb.read(model)
    low, high = glb.extent(doc)
    tall, cuts = high[1] - low[1], {}
    for node in doc["nodes"]:
        if "mesh" not in node:
            continue
        mesh, pivot = doc["meshes"][node["mesh"]], node.get("translation", [0, 0, 0])
        lines = mesh.get("extras", {}).get("cutLines", [])
        places, normals = (glb.vertices(doc, data, mesh, k) for k in ("POSITION", "NORMAL"))
        ends = {tuple(round(c, 4) for c in places[v]) for line in lines for v in line}
        inner, parts = [p for p in places if tuple(round(c, 4) for c in p) not in ends], []
        for line in lines:
            line, open_to = [v for i, v in enumerate(line) if not i or math.dist(places[v], places[line[i - 1]]) > 1e-4], 0
            if len(lines) == 1:
                line = without_hook(without_hook(line, places)[::-1], places)[::-1]
            for a, b in zip(line, line[1:]):            # a cut vertex moves along normal x line; the game turns the file's x round, and with it this
                beside = min(inner, key=lambda p: math.dist(p, places[a]))
                n, t, c = normals[a], *([q - p for p, q in zip(places[a], end)] for end in (places[b], beside))
                open_to -= sum(c[i] * (n[i - 2] * t[i - 1] - n[i - 1] * t[i - 2]) for i in range(3))
            parts.append({"VertexIndexes": line if open_to > 0 else line[::-1]})
        if parts:
            # Where its pivot ends, with the file's x turned round: it falls in front of the form, not through its hips.
            out = [-pivot[0] * 2.5, pivot[1] - 1.6 * tall, pivot[2] + .8]
            cuts[mesh["name"]] = {"RendererName": mesh["name"], "CutOffsetDistance": round(.018 * tall, 4), "MatchExtend": .09,
                                  "MoveOutOffset": {k: round(v, 2) + 0. for k, v in zip("xyz", out)}, "CutOverRatio": .9, "PartDatas": parts}
    return cuts, [m["name"] for m in doc["meshes"]]


def garment(id, name):
    model = "diy_" + id
    cuts, names = cut_data(model + "_rough")
    edge = lambda a, b: {"x": a, "y": b}
    # A dress is long: its cuts are easier to reach when it fills the height.
    rough, final = (edge(0, 0), edge(0, 0)) if id in PIECES["dress"] else (edge(.06, .08), edge(.09, .09))
    return {"Id": id, "FuzzyId": "", "LockType": FREE, "CategoryName": "txt_category_" + name, "CutAlignTargetNames": names, "DressDatas": [
        {"ItemType": ROUGH, "DressId": model + "_rough", "EdgeXRatio": edge(.04, .04), "EdgeYRatio": rough},
        {"ItemType": FINAL, "DressId": model, "EdgeXRatio": edge(.04, .04), "EdgeYRatio": final}], "CutDatas": cuts}


def write():
    for kind, (number, names) in GARMENTS.items():
        pieces = zip(PIECES[kind.lower()], names.split())
        save(f"diy/config/garment_{kind.lower()}", {"SceneType": number, "ItemDatas": {id: garment(id, name) for id, name in pieces}})
