"""Draws the icons of clothes, haircuts and the contest's stages from their models, as the game shows them."""
import json
import os
import re
import subprocess
import sys
import tempfile
from pathlib import Path
import numpy as np
from PIL import Image, ImageDraw
import glb
from glb import CONTENT

TOOLS = Path(__file__).resolve().parents[1]
GAME = Path(os.environ.get("BUILD", TOOLS.parent / "build")) / "lumo"
SIZE, ACROSS, DOWN = 280, 8, 6                          # twice the list cell; so many are drawn at once, on 4 : 3
FAR = 1000
TURN = {"shoes": (22, 40), "accessories_001": (0, 25), "accessories_011": (0, 180), "accessories_012": (0, 90), "accessories_014": (25, 0)}                     # degrees from above and from the side

CUT, CUT_HIGH = (272, 304), .36                         # a haircut's picture, twice its cell, and how many metres it shows
STAGES, STAGE_SIZE, CORNER = ("content_diystudio", "content_diystudio_002", "content_diystudio_003"), (544, 764), 44


def photo(content, things, wide, high):
    """Of a scene that holds only these things. What the game logs as an error ends the run: the picture would lack something."""
    (content / "scenes/Icons.json").write_text(json.dumps({"children": things}))
    (content / "play").write_text(f"wait 0.2\npicture {content}/shot.png\n")
    game = subprocess.run([GAME, "--content", content, "--scene", "Icons", "--drive", content / "play", "--data", content / "data", "--size", f"{wide}x{high}"],
                          stderr=subprocess.PIPE, text=True, env=os.environ | {"SDL_VIDEODRIVER": "offscreen", "SDL_AUDIODRIVER": "dummy"})
    sys.stderr.write(game.stderr)
    if game.returncode or re.search("^E ", game.stderr, re.M):
        raise SystemExit("icons.py: no icons, for the game says what is wrong above")
    return Image.open(content / "shot.png").convert("RGB")


def save(picture, path):
    file = Path(os.environ["INTO"], "art", path)
    file.parent.mkdir(parents=True, exist_ok=True)
    picture.save(file, optimize=True)


# How she poses on each stage, and in what.
POSES = {
    "content_diystudio": ("trendy_pose03", ["girl_hair_001", "dress_007_002", "stockings_002_001", "shoes_002_001"]),
    "content_diystudio_002": ("trendy_pose02", ["girl_hair_004", "dress_007_001", "shoes_001_002"]),
    "content_diystudio_003": ("selfies_pose03", ["girl_hair_003", "dress_012_001", "shoes_008_001"]),
}


def held(thing, pose):
    """What hangs on her right hand: nothing but the bones that lead there, and the clip that moves them."""
    nodes = glb.read("player")[0]["nodes"]
    name = "Hand_R"
    while name:
        i = next(i for i, n in enumerate(nodes) if n["name"] == name)
        x, y, z = nodes[i].get("translation", [0, 0, 0])
        thing = {"name": name, "at": [-x, y, z], "children": [thing]}           # the game's x runs the other way
        name = next((n["name"] for n in nodes if i in n.get("children", [])), None)
    return {"children": [thing], "ClipPlayer": {"clip": f"models/player.glb@{pose}"}}


def draw_stage(name, content):
    """In the shape of its card, with round corners, and her on it."""
    pose, outfit = POSES[name]
    her = {"ModelView": {"model": "player", "worn": ["head", "body", *outfit]}, "ClipPlayer": {"clip": f"models/player.glb@{pose}"}, "children": [{"template": "role/role_shadow"}]}
    camera = {"at": [0, 1.0, 3.4], "turn": [2, 180, 0], "Camera": {"fieldOfView": 32, "narrowest": .7, "background": "#5A2A50"}}
    things = [camera, {"template": f"Models/{name}"}, {"template": "contest/hall"}, her]
    if pose.startswith("selfies"):
        things.append(held({"ModelView": "phone"}, pose))
    picture = photo(content, things, *STAGE_SIZE)
    mask = Image.new("L", [side * 4 for side in STAGE_SIZE])
    ImageDraw.Draw(mask).rounded_rectangle((0, 0, *(side * 4 - 1 for side in STAGE_SIZE)), CORNER * 4, 255)
    picture.putalpha(mask.resize(picture.size, Image.Resampling.LANCZOS))
    save(picture, f"contest/{name}.png")


def placed(i, holder):
    """A model in the middle of its cell, a unit high and wide, in the piece's own cloth if it has one."""
    name, *materials = (Path(h["assetPath"]).stem for h in (holder, *holder.get("materialHolders", [])))
    low, high = np.array(glb.extent(glb.read(name)[0]))
    middle = list((low + high) / 2 * (1, -1, -1))       # the game's x runs the other way
    tilt, yaw = next((v for k, v in TURN.items() if name.startswith(k)), (0, 0))
    (wide, high, deep), side, above = high - low, *np.radians([yaw, tilt])
    wide, deep = wide * abs(np.cos(side)) + deep * np.sin(side), wide * np.sin(side) + deep * abs(np.cos(side))
    scale = .8 / max(wide, high * np.cos(above) + deep * np.sin(above))
    return {"at": [ACROSS / 2 - .5 - i % ACROSS, DOWN / 2 - .5 - i // ACROSS, 0], "turn": [tilt, 0, 0], "scale": [scale] * 3,
            "children": [{"turn": [0, yaw, 0], "children": [{"at": middle, "ModelView": {"model": name, "materials": materials}}]}]}


def cut_out(things, half_height, wide, high, content):
    """A picture of these things that is see-through around them."""
    shots = []
    for ground in 0, 1:                                 # there black and white ground differ
        # From so far away it sees all from the same side: a model looks the same in every cell.
        camera = {"orthographic": True, "halfHeight": half_height, "near": FAR - 9, "far": FAR + 9, "background": [ground] * 3 + [1]}
        shots.append(np.asarray(photo(content, [{"name": "Camera", "at": [0, 0, FAR], "turn": [0, 180, 0], "Camera": camera}, *things], wide, high), float))
    alpha = 1 - (shots[1] - shots[0]).mean(2, keepdims=True) / 255
    return np.concatenate([shots[0] / np.maximum(alpha, 1e-3), alpha * 255], 2).clip(0, 255).round().astype(np.uint8)


def save_icon(pixels, path):
    save(Image.fromarray(pixels).quantize(256, Image.Quantize.FASTOCTREE, dither=Image.Dither.NONE), path)


def draw(icons, content):
    """icons: their paths, each with the model that it shows."""
    sheet = cut_out([placed(i, holder) for i, (_, holder) in enumerate(icons)], DOWN / 2, SIZE * ACROSS, SIZE * DOWN, content)
    for i, (path, _) in enumerate(icons):
        x, y = i % ACROSS * SIZE, i // ACROSS * SIZE
        save_icon(sheet[y:y + SIZE, x:x + SIZE], path)


def draw_haircut(path, hair, content):
    """On her, down to the shoulders."""
    lumo = {"at": [0, -1.48, 0], "ModelView": {"model": "player", "worn": ["head", "body", hair, "dress_001_001"]}, "ClipPlayer": {"clip": "models/player.glb@salon_standby"}}
    save_icon(cut_out([lumo], CUT_HIGH / 2, *CUT, content), path)


def main(words):
    items = [i for f in CONTENT.glob("asset_config/category_*.json") for i in json.loads(f.read_text())["itemHolders"]]
    icons = [(s["assetPath"], i["modelHolders"][0]) for i in items if not i["id"].endswith("_rough") for s in i.get("spriteHolders", [])]       # a rough piece has that of the finished one
    icons = [(p, holder) for p, holder in icons if p.endswith(".png") and (not words or any(w in p for w in words))]
    haircuts, icons = ([i for i in icons if ("/hair_" in i[0]) == is_hair] for is_hair in (True, False))
    with tempfile.TemporaryDirectory() as folder:
        content = Path(folder)
        subprocess.run([TOOLS / "make_content", content], check=True)
        (content / "DB").mkdir(exist_ok=True)
        subprocess.run([GAME.parent / "make_db", CONTENT / "db", content / "DB/game.db"], check=True)
        (content / "scenes").unlink()
        (content / "scenes").mkdir()
        for i in range(0, len(icons), ACROSS * DOWN):
            draw(icons[i:i + ACROSS * DOWN], content)
        for path, holder in haircuts:
            draw_haircut(path, Path(holder["assetPath"]).stem, content)
        for stage in STAGES:
            if not words or any(w in stage for w in words):
                draw_stage(stage, content)


if __name__ == "__main__":
    main(sys.argv[1:])
