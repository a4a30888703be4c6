"""Whether two files show and sound the same, though the last bits of their numbers differ, as they do from machine to machine."""
import io
import json
import struct
import subprocess


def pictures(old, new):
    import numpy as np
    from PIL import Image
    old, new = (Image.open(io.BytesIO(file)).convert("RGBA") for file in (old, new))
    if old.size != new.size:
        return False
    differs = np.abs(np.asarray(old, int) - np.asarray(new, int)).max(2) > 2
    # Few pixels may, along an edge, but never a whole patch.
    high, wide = (size // 3 for size in differs.shape)
    patches = differs[:high * 3, :wide * 3].reshape(high, 3, wide, 3).all((1, 3))
    return not patches.any() and differs.mean() < .002


NUMBERS = {5120: "i1", 5121: "u1", 5122: "<i2", 5123: "<u2", 5126: "<f4"}


def read_model(file):
    """What it says of itself, and its data: (numbers, how far they may differ), or a picture."""
    size = struct.unpack_from("<I", file, 12)[0]
    doc, data = json.loads(file[20:20 + size]), file[28 + size:]
    views = [data[view.get("byteOffset", 0):][:view["byteLength"]] for view in doc.pop("bufferViews")]
    kinds = {}
    for part in doc["accessors"]:
        kind = NUMBERS[part["componentType"]], 1e-4 if part["componentType"] == 5126 else int(part.get("normalized", False))
        if "bufferView" in part:
            kinds[part["bufferView"]] = kind
        if "sparse" in part:
            kinds[part["sparse"]["indices"]["bufferView"]] = "<u2", 0
            kinds[part["sparse"]["values"]["bufferView"]] = kind
        part.pop("min", None), part.pop("max", None)
    del doc["buffers"]
    return doc, [(view, *kinds.get(i, (None, None))) for i, view in enumerate(views)]


def models(old, new):
    import numpy as np
    (doc, views), (new_doc, new_views) = read_model(old), read_model(new)
    if doc != new_doc:
        return False
    for (view, kind, spare), (new_view, *_) in zip(views, new_views):
        if not kind:
            if not pictures(view, new_view):
                return False
        elif len(view) != len(new_view) or np.abs(np.frombuffer(view, kind).astype(float) - np.frombuffer(new_view, kind)).max() > spare:
            return False
    return True


def sounds(old, new):
    import numpy as np
    old, new = (np.frombuffer(subprocess.run(["oggdec", "-Q", "-R", "-o", "-", "-"], input=file, check=True, capture_output=True).stdout, "<i2").astype(int)
                for file in (old, new))
    return len(old) == len(new) and np.abs(old - new).max() < 200


COMPARE = {".png": pictures, ".jpg": pictures, ".glb": models, ".ogg": sounds}


def alike(old, new):
    """Texts have no last bits: they are rounded."""
    compare = COMPARE.get(new.suffix)
    return compare is not None and compare(old.read_bytes(), new.read_bytes())
