"""Readable JSON: what fits in a line stands in one line."""
import json
from pathlib import Path

CONTENT = Path(__file__).resolve().parents[2] / "content"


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


documents = {}                                          # as they stand in content/, by the name by which the game asks for them


def save(path, value):
    documents[path] = text(value) + "\n"
