"""Readable JSON: what fits in a line stands in one line."""
import json
import os
from pathlib import Path


def text(value, indent=0, width=200):
    line = json.dumps(value, ensure_ascii=False)
    if len(line) + indent <= width or not isinstance(value, (dict, list)):
        return line
    if isinstance(value, list) and all(isinstance(v, int) for v in value):
        return line
    pad = " " * (indent + 2)
    rows = ([f"{pad}{json.dumps(k)}: {text(v, indent + 2)}" for k, v in value.items()] if isinstance(value, dict)
            else [pad + text(v, indent + 2) for v in value])
    return "{["[isinstance(value, list)] + "\n" + ",\n".join(rows) + "\n" + " " * indent + "}]"[isinstance(value, list)]


def save(path, value):
    file = Path(os.environ["INTO"], f"{path}.json")
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(text(value) + "\n")
