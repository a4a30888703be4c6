"""What followers ask for and say: orders, films, comments. A {0} in a text stands for the garment, for example "a skirt"."""
from social import BOTTOM, CUSTOM, CUT, DECORATION, DRESS, PAINT, PATTERN, STICKER, STYLE, TOP
from texts import numbered
from write import save

# the face that goes with a comment, by the comment's number
WITH_GOOD = {2: "yummy", 4: "wow", 7: "clever", 8: "laugh", 11: "kiss", 13: "stars", 16: "party", 17: "wow", 24: "laugh", 25: "love", 29: "party", 31: "love", 33: "yummy", 35: "wink"}
WITH_BAD = {3: "meh", 5: "puzzle", 9: "meh", 12: "yawn"}
FACES = ["smile", "love", "laugh", "stars", "wow", "party", "kiss", "wink", "clever", "yummy"], ["meh", "sad", "puzzle", "cry", "yawn"]

# the first orders: garment, piece or "", and what may be asked for: one step of each group, with its chance in percent and the piece if it matters
FIRST_ORDERS = [
    (BOTTOM, "bottom_001", {PATTERN: (100, "repeat_pattern_dots"), STICKER: (100, "sticker_004")}),
    (TOP, "top_001", {PAINT: (100, "paint_03"), STICKER: (100, "")}),
    (DRESS, "dress_001", {PATTERN: (100, ""), DECORATION: (100, "decoration_bow")}),
    (TOP, "", {CUSTOM: (100, "pattern_own"), DECORATION: (50, ""), STICKER: (50, "")}),
    (0, "", {PATTERN: (60, ""), PAINT: (40, ""), DECORATION: (60, ""), STICKER: (40, "")})]
GROUPS = [[STYLE], [PATTERN, PAINT, CUSTOM], [STICKER, DECORATION]]
# behind their faces
GROUNDS = ["@marigold", "", "@petrol", "@plum"]
TOOLS = {STYLE: "sewing", CUT: "tool-scissors", PATTERN: "tool-cloth", PAINT: "tool-brush", DECORATION: "tool-gem", STICKER: "tool-sticker", CUSTOM: "tool-draw"}

POSES = {"Clip_Full": ["standby_pose01", "standby_pose02", "colorful_pose01", "turn"], "Clip_Half": ["basic_pose01", "basic_pose02", "basic_pose05", "standby_pose04"],
         "Clip_Near": ["trendy_pose01", "trendy_pose03", "girl_face_nod", "girl_face_look"]}          # by place of the camera
TRANSITIONS = ["fade_paper", "fade_coral", "curtain"]
COVER_PICTURES = [13, 3, 1, 28, 25, 33, 2, 53]          # stickers on the covers of films


def comments():
    for level, (name, faces) in enumerate((("comment_good", WITH_GOOD), ("comment_bad", WITH_BAD))):
        for i, (key, _) in enumerate(numbered(name), 1):
            yield key, level, [faces[i]] if i in faces else []


def write():
    save("gld/gld_mission_config", {
        "SceneStepMaxCount": 5, "StepSequence": [STYLE, CUT, PATTERN, CUSTOM, PAINT, STICKER, DECORATION],
        "RandomScenePool": [TOP, BOTTOM, DRESS], "RandomStepPool": [PATTERN, PAINT, STICKER, DECORATION, CUSTOM], "MissionStepGroups": [{"StepTypes": g} for g in GROUPS],
        "MissionDatas": [{"Id": i, "SpecifiedSceneType": kind, "OnlyFree": True, "StepDatas": [
            {"StepType": s, "SpecifiedId": id, "Ratio": ratio} for s, (ratio, id) in ({STYLE: (100, piece)} | steps).items()]}
            for i, (kind, piece, steps) in enumerate(FIRST_ORDERS, 1)]})
    save("request/diy_request_config_data", {
        "FollowerDatas": [{"Id": f"follower_{i:02}", "IconAssetPath": f"avatar/follower_{i:02}", "BgAssetPath": "avatar/back" + GROUNDS[i % 4]} for i in range(1, 13)],
        "ToolDatas": [{"StepType": s, "IconAssetPath": p} for s, p in TOOLS.items()],
        "TitleDatas": [{"Id": key[4:], "Text": key, "ContainCategory": "{0}" in t} for key, t in numbered("order")]})
    save("video/config/diy_video_config_data", {
        "BgImageDatas": [{"Id": g, "BgAssetPath": f"ground/{g}"} for g in ("arch", "evening", "meadow", "quilt", "tent")],
        "TitleDatas": [{"Id": f"cover_{n:03}", "SpriteAssetPath": f"Stickers/icon_{n:03}"} for n in COVER_PICTURES],
        "BgMusicDatas": [{"Id": name, "AudioId": 3021 + i} for i, name in enumerate(("sunny", "evening", "parade"))]})
    save("video/config/diy_video_config_data_avatar", {"AnimDatas": [
        {"AssetPath": "models/player.glb", "ClipNames": clips, "CameraPointId": place} for place, clips in POSES.items()]})
    save("video/config/diy_video_config_data_effect", {"TransitionDatas": [{"Id": t} for t in TRANSITIONS]})
    save("video/config/diy_video_config_data_comment", {
        "TextDatas": [{"Id": key[4:], "Level": level, "Text": key, "EmojiSpecifiedIds": faces, "EmojiRandomMin": 1, "EmojiRandomMax": 3} for key, level, faces in comments()],
        "EmojiDatas": [{"Id": f, "Level": level, "IconAssetPath": f"emoji/{f}"} for level, faces in enumerate(FACES) for f in faces]})
