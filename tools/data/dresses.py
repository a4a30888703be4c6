"""What Lumo can wear, and what it costs."""
from glb import ART, CONTENT, texture_size
from workshop import PIECES
from write import save

FREE, GOLD = 0, 3                                       # lock types
DRAWN = {"earrings_hoops", "bag_pincushion"}            # by hand in art/item: nobody would know them by their models alone

# category: (always worn, body areas, pieces in the order of the list); a piece: id, price, and where they differ: areas, model, and cloth for the model's parts:
# a file in materials/, or a pattern/ and how many metres of it begin anew
CLOTHES = {
    "hair": (True, "Head_Hair", [(f"girl_hair_{i:03}", 0) for i in range(9)]),
    "dress": (True, "Dress", [
        ("dress_001_001", 0), ("dress_007_001", 0), ("dress_002_001", 0), ("dress_009_001", 0), ("dress_012_001", 0), ("dress_008_001", 0), ("dress_005_001", 0),
        ("dress_018_001", 0), ("dress_014_001", 0), ("dress_016_001", 0), ("dress_010_001", 0), ("dress_006_001", 0),
        ("dress_013_001", 160), ("dress_004_001", 180), ("dress_017_001", 200), ("dress_011_001", 240), ("dress_009_002", 260), ("dress_007_002", 280), ("dress_012_002", 300),
        ("dress_008_002", 320), ("dress_003_001", 420), ("dress_015_001", 520), ("dress_015_002", 560)]),
    "top": (True, "Top_Coat", [
        ("top_001_001", 0), ("top_007_001", 0), ("top_002_001", 0), ("top_010_001", 0), ("top_012_001", 0), ("top_003_002", 0), ("top_009_001", 0), ("top_011_001", 0),
        ("top_008_001", 0), ("top_004_001", 0), ("top_015_001", 0), ("top_006_003", 0),
        ("top_016_001", 90), ("top_014_001", 120), ("top_013_001", 140), ("top_005_002", 160), ("top_007_002", 180), ("top_011_002", 200), ("top_013_002", 220), ("top_009_002", 240)]),
    "bottom": (True, "Bottom_Pants", [
        ("bottom_002_001", 0), ("bottom_001_001", 0), ("bottom_012_001", 0), ("bottom_005_001", 0), ("bottom_016_001", 0), ("bottom_008_001", 0), ("bottom_014_001", 0),
        ("bottom_003_001", 0), ("bottom_007_001", 0), ("bottom_013_001", 0), ("bottom_006_001", 0), ("bottom_009_001", 0),
        ("bottom_004_002", 90), ("bottom_011_001", 110), ("bottom_010_001", 130), ("bottom_015_001", 150), ("bottom_012_002", 170), ("bottom_007_002", 190), ("bottom_014_002", 220)]),
    "shoes": (True, "Bottom_Shoes", [
        ("shoes_001_001", 0), ("shoes_005_002", 0), ("shoes_002_001", 0), ("shoes_007_001", 0), ("shoes_004_001", 0), ("shoes_001_002", 0),
        ("shoes_008_001", 60), ("shoes_006_001", 80), ("shoes_003_004", 100), ("shoes_002_002", 120), ("shoes_007_002", 140), ("shoes_010_001", 180)]),
    # the dressing room has no tab for stockings: they lie among the accessories. Names such as glasses, necklace, earring and socks bring sparkles
    "accessories": (False, "", [
        ("hat_sun", 0, "Head_Hat", "accessories_001_001"), ("socks_frilled", 0, "Bottom_Stocking", "stockings_005_001"), ("necklace_tape", 0, "Top_Necklace", "accessories_005_001"),
        ("hat_bow", 0, "Head_Hat", "accessories_007_001"), ("tights_petrol", 0, "Bottom_Stocking", "stockings_001_001"), ("hat_beret", 0, "Head_Hat", "accessories_006_001"),
        ("bag_backpack", 0, "Top_Backpack", "accessories_011_001"), ("socks_striped", 0, "Bottom_Stocking", "stockings_002_001"),
        ("earrings_hoops", 40, "Head_Earring", "accessories_009_001"), ("bracelet_bangles", 50, "Top_Bracelet", "accessories_012_001"), ("glasses_round", 60, "Head_Glasses", "accessories_003_001"),
        ("tights_dotted", 70, "Bottom_Stocking", "stockings_004_001"), ("necklace_scarf", 80, "Top_Necklace", "accessories_010_001"), ("hat_bobble", 90, "Head_Hat", "accessories_013_001"),
        ("necklace_beads", 100, "Top_Necklace", "accessories_004_001"), ("socks_argyle", 110, "Bottom_Stocking", "stockings_006_001"), ("glasses_hearts", 130, "Head_Glasses", "accessories_008_001"),
        ("bag_pincushion", 150, "Top_Backpack", "accessories_002_001"), ("socks_long", 160, "Bottom_Stocking", "stockings_003_001"), ("cape_hooded", 180, "Top_Backpack, Top_Necklace", "accessories_016_001"),
        ("hat_wreath", 200, "Head_Hat", "accessories_014_001"), ("hat_crown", 300, "Head_Hat", "accessories_015_001")]),
}
SEWN = {kind: ["diy_" + id for id in ids] for kind, ids in PIECES.items()}                               # finished pieces; each has a rough one


def printed(id, model, pattern, size):
    """A material of its own: each garment lies differently in its texture."""
    if not (ART / f"pattern/{pattern}.svg").exists():
        raise SystemExit(f"dresses.py: {id} needs content/art/pattern/{pattern}.svg, which isn't there")
    save(f"materials/{id}_{pattern}", {"shader": "Cloth", "pictures": {"_MainTex": f"pattern/{pattern}"}, "textureScale": [round(metres / size, 3) for metres in texture_size(model)]})
    return f"{id}_{pattern}"


def piece(id, model, areas, icon, *materials):
    own = {"materialHolders": [{"assetPath": f"{name}.json"} for name in materials]} if materials else {}
    return ({"id": id} | ({"coverLayerId": areas} if areas else {})
            | {"modelHolders": [{"assetPath": f"{model}.glb"} | own], "spriteHolders": [{"assetPath": icon}]})


def write():
    scene, offers = [], []
    for category, (main, areas, pieces) in CLOTHES.items():
        items = []
        for id, _, *more in pieces:
            own, model, *cloths = more or ("", id)
            for file in (f"models/{model}.glb", *(f"materials/{name}.json" for name in cloths if isinstance(name, str))):
                if not (CONTENT / file).exists():
                    raise SystemExit(f"dresses.py: {id} needs content/{file}, which isn't there")
            materials = [cloth if isinstance(cloth, str) else printed(id, model, *cloth) for cloth in cloths]
            items.append(piece(id, model, own, f"item/{id.removeprefix('girl_')}.png" if category == "hair" else f"item/{id}.svg" if id in DRAWN else f"role/{category}/common/icons/{id}.png", *materials))
        scene.append({"id": category, "itemHolders": [{"id": id, "order": i} for i, (id, *_) in enumerate(pieces)]})
        offers += [{"id": id, "order": i, "price": price, "lockType": GOLD if price else FREE} for i, (id, price, *_) in enumerate(pieces)]
        for sewn in SEWN.get(category, []):             # the rough piece, too, shows what it will be
            items += [piece(id, id, "", f"role/{category}/diy/icons/{sewn}.png") for id in (sewn, sewn + "_rough")]
        save(f"asset_config/category_{category}", {"id": category, "isMain": main, "coverLayerId": areas, "itemHolders": items})
    save("asset_config/scene_common", {"id": "common", "categoryHolders": scene})
    save("asset_config/wardrobe_common", {"id": "common", "sceneHolders": [{"id": "common", "itemHolders": offers}]})
