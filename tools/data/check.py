"""Checks the documents and rows in content/: forms, ids, paths, texts."""
import csv
import json
import re
from glb import ART, CONTENT, SOUNDS, read, vertices
from names import clips, exists

N, T, B, F = int, str, bool, float
ELEMENT, ASSET, PROPERTY = {"type": N, "key": T, "value": N}, {"id": T, "assetType": N, "value": T}, {"id": T, "type": N, "value": T}
STEP, PAIR, HOLDER = {"Id": T, "FuzzyId": T, "LockType": N}, {"x": F, "y": F}, {"assetPath": T}
GAIN = {k: N for k in ("RoleMinCount", "RoleMaxCount", "GainMinLikes", "GainMaxLikes")}
PICTURES = {"ItemDatas": [STEP | {"SpriteAssetPath": T, "IconAssetPath": T, "IsCustomized": B, "Scale": F, "TileCount": N}]}
GARMENTS = {"SceneType": N, "ItemDatas": {"*": STEP | {"CategoryName": T, "CutAlignTargetNames": [T], "DressDatas": [{"ItemType": N, "DressId": T, "EdgeXRatio": PAIR, "EdgeYRatio": PAIR}], "CutDatas": {
    "*": {"RendererName": T, "CutOffsetDistance": F, "MatchExtend": F, "MoveOutOffset": PAIR | {"z": F}, "CutOverRatio": F, "PartDatas": [{"VertexIndexes": [N]}]}}}}}
FOLDERS = ("asset_config", "diy", "gld", "request", "video", "db")
LISTS = [{"id": T, "assetPath": T}]
FORMS = {                                               # "*": any name; "?": may be missing
    "asset_config/config_asset_global": {k: LISTS for k in ("categoryConfigHolders", "sceneConfigHolders", "roleDressConfigHolders", "roleBodyConfigHolders", "roleConfigHolders")},
    "asset_config/category_*": {"id": T, "isMain": B, "?coverLayerId": T, "itemHolders": [{"id": T, "?coverLayerId": T, "modelHolders": [HOLDER | {"?materialHolders": [HOLDER]}], "?spriteHolders": [HOLDER]}]},
    "asset_config/scene_*": {"id": T, "categoryHolders": [{"id": T, "itemHolders": [{"id": T, "order": N}]}]},
    "asset_config/wardrobe_*": {"id": T, "sceneHolders": [{"id": T, "itemHolders": [{"id": T, "order": N, "price": N, "lockType": N}]}]},
    "asset_config/body_*": {"id": T, "bodyBones": {"*": T}, "bodyRenderers": {"*": T}},
    "asset_config/role_*": {"id": T, "boneItemId": T, "basicItemIds": [T], "dressId": T, "bodyId": T, "enableShadow": B},
    "diy/config/diy_config_data": {"SceneConfigAssetPaths": {"*": T}, "StepConfigAssetPaths": {"*": T}, "BackgroundConfigAssetPath": T},
    "diy/config/garment_*": GARMENTS, "diy/config/backgrounds": [{"StepType": N, "BgAssetPath": T}], "diy/config/step_cut": {"FinishEffectAssetPaths": [T]},
    "diy/config/step_pattern": PICTURES, "diy/config/step_sticker": PICTURES, "diy/config/step_custom": PICTURES,
    "diy/config/step_paint": {"ItemDatas": [STEP | {"IconAssetPath": T, "BrushColor": {c: F for c in "rgba"}}]},
    "diy/config/step_decoration": {"ItemDatas": [STEP | {"IconAssetPath": T, "ItemAssetPath": T, "ScaleRange": PAIR}]},
    "gld/gld_like_config": {"VideoGainDecayFactor": F, "VideoLikeConfigData": {k: N for k in ("BaseLikes", "ContestAddedLikes", "DIYAddedLikes", "MissionStepBonusFactor", "MissionCompleteBonusFactor")},
                            "VideoDislikeConfigData": {"MinBaseFactor": F, "MaxBaseFactor": F, "IncompleteAddedFactor": F}, "VideoViewConfigData": {"MinFactor": F, "MaxFactor": F},
                            "VoteConfigData": {"MinLikes": N, "MaxLikes": N}, "ContestConfigData": {"MinRandomFactor": F, "MaxRandomFactor": F, "StylingBonusFactor": F,
                                                                                                   "PlaceConfigDatas": [{"Place": N, "BaseLikes": N, "WinExtraLikes": N}]}},
    "gld/gld_vote_config": {"PlaceConfigDatas": [{k: N for k in ("Place", "TaskRVFactor", "TaskNoRVFactor", "NoTaskRVFactor", "NoTaskNoRVFactor")}]},
    "gld/gld_leaderboard_config": {"MainRoleId": T, "RoleConfigDatas": [{"RoleId": T, "NickName": T, "IconAssetPath": T, "?Wears": [T], "?Look": {"*": N}}],
                                   "AIDailyConfigData": {"NeighborCount": N, "BehaviorDatas": [{"PlayerMinRank": N, "PlayerMaxRank": N, "NeighborGainData": GAIN, "OtherGainData": GAIN}]},
                                   "AITimeConfigData": {k: N for k in ("MoversPerDay", "MaxExtraMovers", "GainBaseLikes", "GainPlaceFactor")} | {"GainRandomMinFactor": F, "GainRandomMaxFactor": F}},
    "gld/gld_leadboard_state_init": {"MainRoleNickName": T, "RankDatas": [{"RoleId": T, "Likes": N, "Ranking": N, "LastRanking": N}]},
    "gld/gld_mission_config": {"SceneStepMaxCount": N, "StepSequence": [N], "RandomScenePool": [N], "RandomStepPool": [N], "MissionStepGroups": [{"StepTypes": [N]}],
                               "MissionDatas": [{"Id": N, "SpecifiedSceneType": N, "OnlyFree": B, "StepDatas": [{"StepType": N, "SpecifiedId": T, "Ratio": N}]}]},
    "request/diy_request_config_data": {"FollowerDatas": [{"Id": T, "IconAssetPath": T, "BgAssetPath": T}], "ToolDatas": [{"StepType": N, "IconAssetPath": T}],
                                        "TitleDatas": [{"Id": T, "Text": T, "ContainCategory": B}]},
    "video/config/diy_video_config_data": {"BgImageDatas": [{"Id": T, "BgAssetPath": T}], "TitleDatas": [{"Id": T, "SpriteAssetPath": T}], "BgMusicDatas": [{"Id": T, "AudioId": N}]},
    "video/config/diy_video_config_data_avatar": {"AnimDatas": [{"AssetPath": T, "ClipNames": [T], "CameraPointId": T}]},
    "video/config/diy_video_config_data_effect": {"TransitionDatas": [{"Id": T}]},
    "video/config/diy_video_config_data_comment": {"TextDatas": [{"Id": T, "Level": N, "Text": T, "EmojiSpecifiedIds": [T], "EmojiRandomMin": N, "EmojiRandomMax": N}],
                                                   "EmojiDatas": [{"Id": T, "Level": N, "IconAssetPath": T}]},
    "db/general_parameter_config": [{"id": T, "type": T, "value": T, "description": T}], "db/text_config": [{"id": T, "key": T, "value": T, "lang": T}],
    "db/rank_config": [{"id": T, "index": N, "name": T, "xp": N, "rankUpTextId": T, "restrictions": [ELEMENT], "properties": [PROPERTY]}],
    "db/category_config": [{"id": T, "name": T, "index": N}], "db/item_group_config": [{"id": T, "name": T, "category": T, "index": N, "type": N, "items": [T]}],
    "db/item_config": [{"id": T, "name": T, "category": T, "index": N, "?quantity": N, "itemType": N, "itemTypeKey": T, "?costs": [ELEMENT], "?assets": [ASSET]}],
    "db/reward_config": [{"id": T, "rewardType": N, "delayType": N, "delays": [N], "?rvFactor": F, "?socialFactor": F}],
    "db/reward_item_config": [{"id": T, "rewardConfigId": T, "index": N, "?weight": F, "?rangeMultiplayer": F, "rewards": [ELEMENT], "?allowRVFactor": B, "?allowSocialFactor": B}],
    "db/achievement_config": [{"id": T, "name": T, "achievementId": T, "progress": N, "store": T}], "db/leaderboard_config": [{"id": T, "name": T, "leaderboardId": T, "store": T}],
    "db/wexo_config": [{"id": T, "bindings": [{"Bind": T, "To": T, "Options": [T]}]}], "db/state": [{"id": T, "data": {"*": T}}], "db/sync_info": [{"key": T, "value": T}],
    "db/db_version": [{"version": N}], "db/*": []}
CODE_ITEMS = """player head body girl_hair_000 girl_hair_001 girl_hair_002 girl_hair_003 girl_hair_004 girl_hair_005 girl_hair_006 girl_hair_007 girl_hair_008 dress_001_001 shoes_001_001
    shoes_001_002 shoes_003_004 shoes_005_002 top_003_002 top_005_002 top_006_003 bottom_001_001 bottom_002_001 bottom_004_002""".split()
with open(CONTENT / "texts/GameLocalization.csv", newline="") as table:
    TEXTS = {row.pop("KEY"): row for row in csv.DictReader(table)}
wrong = []


def expect(good, *words):
    if not good:
        wrong.append(" ".join(map(str, words)))


def fits(value, form, where):
    if isinstance(form, list):
        expect(isinstance(value, list), where, "is no list")
        for i, v in enumerate(value):
            fits(v, form[0] if form else None, f"{where}[{i}]")
    elif isinstance(form, dict):
        names = {k.strip("?"): v for k, v in form.items()}
        for k in value:
            if k in names or "*" in names:
                fits(value[k], names.get(k, names.get("*")), f"{where}.{k}")
            else:
                expect(False, where, "has the strange name", k)
        expect(all(k in value or k[0] in "?*" for k in form), where, "lacks", [k for k in form if k not in value])
    else:
        expect(type(value) in ((int, float) if form is float else (form,)), where, "should be", form.__name__, "but is", repr(value))


def walk(value, name=""):
    """All texts with the name they stand under."""
    if isinstance(value, dict):
        for k, v in value.items():
            yield from walk(v, k)
    elif isinstance(value, list):
        for v in value:
            yield from walk(v, name)
    elif isinstance(value, str):
        yield name, value


def read_all():
    docs = {}
    for file in (f for folder in FOLDERS for f in sorted((CONTENT / folder).rglob("*.json"))):
        name = str(file.relative_to(CONTENT))[:-5]
        try:
            docs[name] = json.loads(file.read_text())
        except ValueError as error:
            expect(False, name, "is no JSON:", error)
    for name, value in docs.items():
        form = next((FORMS[k] for k in FORMS if re.fullmatch(k.replace("*", ".*"), name)), None)
        expect(form is not None, name, "is a document nobody asks for")
        fits(value, form, name)
    for path in FORMS:
        expect("*" in path or (CONTENT / f"{path}.json").exists(), path, "is not there")
    return docs


def check_names(docs):
    """Every path, text and id must lead to something: the rules look them up."""
    ids = lambda of, rows, key="id": {r[key] for k, v in docs.items() if k.startswith(of) for r in (v[rows] if rows else [v])}
    pieces, film = ids("asset_config/category_", "itemHolders"), set(re.findall(r'"(?:\./)?(\w+)"', (CONTENT / "scenes/DIYVideo.json").read_text()))
    known = {"boneItemId": pieces, "basicItemIds": pieces, "DressId": pieces, "Wears": pieces, "dressId": ids("asset_config/wardrobe_", ""), "bodyId": ids("asset_config/body_", ""),
             "EmojiSpecifiedIds": ids("video/config/diy_video_config_data_comment", "EmojiDatas", "Id"), "ClipNames": clips("player"), "CameraPointId": film}
    rivals = ids("gld/gld_leaderboard_config", "RoleConfigDatas", "IconAssetPath")
    for name, value in docs.items():
        for field, word in walk(value):
            if ("/" in word and not re.search("://| ", word) or field.lower().endswith(("assetpath", "assetpaths"))) and word not in rivals:
                expect(exists(word), name, "needs", word)
            expect(not word.startswith("txt_") or word in TEXTS, name, "needs the text", word)
            expect(word in known.get(field, [word]), name, "needs the", field, word)
    for row in sum(docs["asset_config/config_asset_global"].values(), []):
        expect(row["id"] == docs.get(row["assetPath"][:-5], row)["id"], row["assetPath"], "is not called", row["id"])
    for scene in docs["asset_config/wardrobe_common"]["sceneHolders"]:
        expect(scene["id"] in ids("asset_config/scene_", ""), "asset_config/wardrobe_common has no scene", scene["id"])
    for category in docs["asset_config/scene_common"]["categoryHolders"]:
        expect(category["id"] in ids("asset_config/category_", ""), "asset_config/scene_common has no category", category["id"])
    worn = {"tools/data/check.py": CODE_ITEMS}
    for name, holders in (("asset_config/scene_common", "categoryHolders"), ("asset_config/wardrobe_common", "sceneHolders")):
        worn[name] = [i["id"] for h in docs[name][holders] for i in h["itemHolders"]]
    for name, some in worn.items():
        for i in some:
            expect(i in pieces, name, "names no piece", i)
    for row in docs["video/config/diy_video_config_data_effect"]["TransitionDatas"]:
        expect(row["Id"] in film, "scenes/DIYVideo has no transition", row["Id"])
    for asset in sum((r.get("assets", []) for r in docs["db/item_config"]), []):
        expect(exists(asset["value"]), "db/item_config needs", asset["value"])
    for picture in json.loads((ART / "sprites.json").read_text())["borders"]:
        expect(exists(picture), "art/sprites.json has borders for no picture", picture)


def check(docs):
    get = lambda path: docs[path]

    # catalogue
    pieces = [i["id"] for k, v in docs.items() if "asset_config/category_" in k for i in v["itemHolders"]]
    for id in {i for i in pieces if pieces.count(i) > 1}:
        expect(False, "two pieces are called", id)
    first = get("gld/gld_like_config")["VideoLikeConfigData"]["BaseLikes"]
    for o in get("asset_config/wardrobe_common")["sceneHolders"][0]["itemHolders"]:
        expect(o["price"] <= first, o["id"], "costs more than the first garment earns")
    nodes, head, body = ({n["name"] for n in read(m)[0]["nodes"]} for m in ("player", "head", "body"))
    figure = get("asset_config/body_common")
    expect(set(figure["bodyBones"].values()) <= nodes and set(figure["bodyRenderers"].values()) <= head | body, "bones or renderers that the models do not have")

    # workshop
    steps = {n: {i["Id"]: i for i in get(f"diy/config/step_{s}")["ItemDatas"]} for n, s in ((4, "pattern"), (5, "paint"), (6, "decoration"), (8, "sticker"), (9, "custom"))}
    garments = {k: get(p) for k, p in get("diy/config/diy_config_data")["SceneConfigAssetPaths"].items()}
    steps[2] = {i: g for v in garments.values() for i, g in v["ItemDatas"].items()}
    for id, g in steps[2].items():
        expect(g["Id"] == id and all(c["RendererName"] == name for name, c in g["CutDatas"].items()), id, "or what is cut off it has two names")
        doc, data = read(next(d["DressId"] for d in g["DressDatas"] if d["ItemType"] == 2))
        meshes, nodes = {m["name"]: m for m in doc["meshes"]}, {n["name"]: n for n in doc["nodes"]}
        expect(g["CutDatas"] and set(g["CutAlignTargetNames"]) <= set(meshes), id, "has nothing to cut or frames strange parts")
        for name, cut in g["CutDatas"].items():
            expect("skin" not in nodes[name], name, "is bound to bones and will not fly away")
            count = len(vertices(doc, data, meshes[name], "POSITION"))
            for p in cut["PartDatas"]:
                v = p["VertexIndexes"]
                expect(len(v) > 1 and len(set(v)) == len(v) and max(v) < count, name, "has a bad cut line")
    for t in steps[5].values():
        reel = re.search('fill="#(......)"', (ART / f"{t['IconAssetPath']}.svg").read_text())[1]
        expect([round(t["BrushColor"][c] * 255) for c in "rgb"] == [*bytes.fromhex(reel)], t["Id"], "paints in another colour than its reel")
    for d in steps[6].values():
        expect(len(read(d["ItemAssetPath"])[0]["meshes"]) == 1, d["Id"], "has several meshes: a tap finds only the first")

    # orders, films, rivals
    missions, request = get("gld/gld_mission_config"), get("request/diy_request_config_data")
    for m in missions["MissionDatas"]:
        for s in m["StepDatas"]:
            piece = steps[s["StepType"]].get(s["SpecifiedId"], {"LockType": 0} if not s["SpecifiedId"] else None)
            expect(piece and not (m["OnlyFree"] and piece["LockType"]), "order", m["Id"], "asks for", s["SpecifiedId"])
    expect({t["StepType"] for t in request["ToolDatas"]} == set(missions["StepSequence"]), "steps without a tool icon")
    for m in get("video/config/diy_video_config_data")["BgMusicDatas"]:
        expect((SOUNDS / f"bgm/lumo_diy_youtube_clip_music_{m['AudioId'] - 3020}.ogg").exists(), "no music", m)
    board, rows = get("gld/gld_leaderboard_config"), get("gld/gld_leadboard_state_init")["RankDatas"]
    rivals = {r["RoleId"]: r["IconAssetPath"] for r in board["RoleConfigDatas"]}
    expect([r["Ranking"] for r in rows] == list(range(1, len(rows) + 1)) and [r["Likes"] for r in rows] == sorted((r["Likes"] for r in rows), reverse=True), "rivals out of order")
    for one in {r["RoleId"] for r in rows} ^ set(rivals):
        expect(False, "the rival", one, "stands in only one of gld_leaderboard_config and gld_leadboard_state_init")
    looks = [(r["Wears"][0], r["Look"]["hairColorIndex"]) for r in board["RoleConfigDatas"] if "Wears" in r]
    expect(len(set(looks)) == len(looks), "two rivals have the same hair")
    for picture in rivals.values():
        expect((ART / f"avatar/{picture}.svg").exists(), "a rival needs the portrait", f"art/avatar/{picture}.svg")
    ranks = [r for b in board["AIDailyConfigData"]["BehaviorDatas"] for r in range(b["PlayerMinRank"], b["PlayerMaxRank"] + 1)]
    expect(ranks == list(range(1, len(rows) + 2)), "BehaviorDatas must hold each rank from 1 to", len(rows) + 1, "once: the rivals and the player")
    places = get("gld/gld_vote_config")["PlaceConfigDatas"]
    expect(all(sum(p[k] for p in places) == 100 for k in places[0] if k != "Place"), "chances of the contest do not add up to 100")

    # database
    ids = {k: {r["id"] for r in v} for k, v in docs.items() if k.startswith("db/") and v and "id" in v[0]}
    for table, field, other in (("item_config", "category", "category_config"), ("item_group_config", "category", "category_config"), ("reward_item_config", "rewardConfigId", "reward_config"), ("rank_config", "rankUpTextId", "text_config")):
        expect(all(r[field] in ids[f"db/{other}"] for r in get(f"db/{table}")), table, "points to nothing in", other)
    expect(all(i in ids["db/item_config"] for g in get("db/item_group_config") for i in g["items"]), "a group holds an unknown item")
    for k, v in docs.items():
        keys = [r.get("id", r.get("Id")) for r in (v if isinstance(v, list) else v.get("ItemDatas", [])) if isinstance(r, dict)]
        expect(None in keys or len(set(keys)) == len(keys), k, "has an id twice")

    for key, row in TEXTS.items():
        expect(all(row.values()) and len({t.count("{0}") for t in row.values()}) == 1, key, "lacks a language, or a {0} in one")


if __name__ == "__main__":
    documents = read_all()
    for step in (check_names, check):
        if not wrong:
            step(documents)
    print(*wrong, sep="\n", end="\n" * bool(wrong))
    raise SystemExit(bool(wrong))
