"""What names lead to. Run by itself, it checks those in the code: what a call is given that loads or plays something, and
what begins with a folder of content/. The keys of buttons and pop-ups, too, must be known to somebody, and each saved record
needs its row. Names that are put together at run time can't be found here."""
import json
import re
from glb import ART, CONTENT, read

ENDING = r"\.(glb|glsl|jpg|json|ogg|png|svg)$"
GIVEN = r"""(?:(?:Animation\(\)|moves)\.Play\w*\(|\b(?:AppModalHandle|Instantiate\w*|Load|LoadAsync|LoadData|LoadFrameworkResource|LoadFromJsonResource|LoadLater|Need
    |PlayBgMusic|PlayEffect|PlaySound|SetAnimatorController|SetSprite|ShowPopup)(?:<[\w:<>]*>)?\()((?:[^"();]|"[^"\n]*")*)"""
FILES = [f.relative_to(CONTENT).parts for f in CONTENT.rglob("*") if f.is_file()]
# A path begins in content/, in the folder of its kind, or in the framework's there.
PATHS = {re.sub(ENDING, "", "/".join(f[i:])) for f in FILES for i in range(3 if "Framework" in f[1:2] else 2)}
FOLDERS = {p.split("/")[0] for p in PATHS if "/" in p}
COLOURS = json.loads((ART / "sprites.json").read_text())["colours"]


def clips(model):
    return {a["name"] for a in read(model)[0].get("animations", [])}


def exists(path):
    """Whether there is such a thing as "cover/lamp", "item/bow.svg", "pill@petrol" or "models/player.glb@standby"."""
    if re.sub(ENDING, "", path) in PATHS:               # Some names hold an @ themselves.
        return True
    file, _, variant = path.partition("@")
    name = re.sub(ENDING, "", file)
    return name in PATHS and variant in (clips(name.removeprefix("models/")) if file.endswith(".glb") else COLOURS)


def literals(code):
    """Whole names and where they stand; one that ends in "_" or beside a + is only a part."""
    return {(m.start(), m[1]) for m in re.finditer(r'(?<!\+ )"([\w@./-]*[^\W_])"(?!\s*\+)', code)}


def wrong_names(code):
    code = re.sub(r"(?<!:)//.*|^#.*", "", code, flags=re.M)
    optional = re.findall(r'\bHas<\w+>\("(.+?)"\)', code)
    given = {(call.start(1) + at, name) for call in re.finditer(GIVEN, code, re.X) for at, name in literals(call[1])}
    # Preferences are called "phone/...", too.
    placed = {(at, name) for at, name in literals(code) if "/" in name and name.split("/")[0] in FOLDERS - {"phone"}}
    scenes = {(file.start(1), file[1]) for file in re.finditer(r'\.file = "(\w+)"', code)}
    return [(code.count("\n", 0, at) + 1, name) for at, name in sorted(given | placed | scenes) if not exists(name) and name not in clips("player") and name not in optional]


def unheard_keys(root, code):
    """Keys of buttons and pop-ups that neither the code nor a test knows. Those in a row differ by a number."""
    tests = "".join(f.read_text() for kind in ("cpp", "drive") for f in (root / "tests").rglob(f"*.{kind}"))
    known = {re.sub(r"\d+$", "", word) for word in re.findall(r"\w+", code + tests)}
    for file in sorted(CONTENT.rglob("*.json")):
        text = file.read_text()
        for found in re.finditer(r'"(ButtonKey|m_PopupKey|Button": {"key)": "(\w+)"', text):
            member, key = found.groups()
            if re.sub(r"\d+$", "", key) not in known:
                line = text.count("\n", 0, found.start()) + 1
                yield f'{file.relative_to(root)}:{line}: nobody hears of a {"pop-up" if "Popup" in member else "button"} "{key}"'


def rowless_records(root, files):
    """What the game saves, but has no row to save it in."""
    rows = {row["id"] for row in json.loads((CONTENT / "db/state.json").read_text())}
    for file in files:
        for name in re.findall(r'GetStateName\(\) const override {\s*return "(\w+)"', file.read_text()):
            if name not in rows:
                yield f'{file.relative_to(root)}: content/db/state.json has no row "{name}"'


if __name__ == "__main__":
    root = CONTENT.parent
    files = sorted(f for floor in ("engine", "framework", "shell", "game", "app") for f in (root / floor).rglob("*.[ch]*"))
    wrong = [f'{f.relative_to(root)}:{line}: there is no "{name}" in content/' for f in files for line, name in wrong_names(f.read_text())]
    wrong += [*unheard_keys(root, "".join(f.read_text() for f in files)), *rowless_records(root, files)]
    print(*wrong, sep="\n", end="\n" * bool(wrong))
    raise SystemExit(bool(wrong))
