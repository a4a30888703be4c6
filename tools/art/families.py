"""Draws the picture families of content/art; what they are put together from lies in drawings.txt.

A drawing is a text, one shape a line:  colour[/width[/dash]] shape
  shape   M… a path | o x y r [ry] circles | r x y w h [round] boxes; several parted by ;
  colour  a family of INK, + lighter, - darker; or #rrggbb; @.5 see-through; width! cuts the ends of the line straight
  *       before a shape that belongs to the outline: `edged` puts white paper behind it
  { moves … }   a group with that transform
"""
import math, os, re, sys

INK = dict(coral="#FF9A80 #E8614E #B9403F", petrol="#6CC3B8 #2A8586 #1B5C66", plum="#A9689A #7C3F6E #552A50",
           gold="#FFE08A #FFBE4A #D9862B", paper="#FFFFFF #FFF8EE #E3C6A8", leaf="#9CCB9E #4E9C86 #35705F",
           rose="#F9D3C2 #E9A6A0 #C97F7E", mint="#B6E6DC #8ACBC4 #5FA7A2", wood="#D99B78 #A8694C #7A4A38",
           steel="#EEF3F0 #C9D6D6 #9DB0B2", bronze="#F0B08A #CF8257 #96522F", lilac="#D9B3CC #BC87AE #8F5C83", ink="#8A6A80 #43263F #36182F", berry="#A2566B #6B3049 #4A2038")
HERE = os.path.dirname(os.path.abspath(__file__))
ART = os.path.join(HERE, "..", "..", "content", "art")


def hue(name):
    return name if name[0] == "#" else INK[name.rstrip("+-")].split()[{"+": 0, "-": 2}.get(name[-1], 1)]


def lengths(text):
    """of every line in a path, or of a circle"""
    if text[0] == "o":
        x, y, *r = map(float, text[1:].split(";")[0].split())
        a, b = r[0], r[-1]
        return [math.pi * (3 * (a + b) - math.sqrt((3 * a + b) * (a + 3 * b)))]
    out = []
    for kind, numbers in re.findall(r"([MLQCZ])([^MLQCZ]*)", text):
        n = [float(v) for v in re.findall(r"-?[\d.]+", numbers)]
        p = list(zip(n[::2], n[1::2]))
        if kind == "M": out.append(0); at = start = p.pop(0); kind = "L"
        if kind == "Z": p, kind = [start], "L"
        for i in range(0, len(p), step := {"L": 1, "Q": 2, "C": 3}[kind]):
            curve = [at, *p[i:i + step]]
            for k in range(1, 65):  # one small step after the other, by halving the corners
                points = curve
                while len(points) > 1: points = [tuple(u + (v - u) * k / 64 for u, v in zip(a, b)) for a, b in zip(points, points[1:])]
                out[-1] += math.dist(at, points[0]); at = points[0]
    return out


def stitches(dash, text):
    """stretches the stitches a little, so that every line ends inside a gap: the loader draws streaks otherwise"""
    stitch, gap = map(float, dash.split(","))
    long = lengths(text)
    def spare(scale):
        return min(min(over - stitch, stitch + gap - over) / gap for over in (l / scale % (stitch + gap) for l in long))
    scale = max((1 + k / 250 * side for k in range(60) for side in (1, -1)), key=lambda s: min(spare(s), .3) - abs(s - 1) / 9)
    return f"{stitch * scale if stitch > .5 else stitch:.4g} {gap * scale:.4g}"


def style(word, text="M0 0"):
    word, _, clear = word.partition("@")
    word, *line = word.split("/")
    if not line: return f'fill="{hue(word)}"' + (f' fill-opacity="{clear}"' if clear else "")
    ends = "" if line[0][-1] == "!" else ' stroke-linecap="round" stroke-linejoin="round"'
    return (f'fill="none" stroke="{hue(word)}" stroke-width="{line[0].rstrip("!")}"{ends}'
            + (f' stroke-dasharray="{stitches(line[1], text)}"' if line[1:] else "") + (f' stroke-opacity="{clear}"' if clear else ""))


def shape(text, look=""):
    look = look and " " + look
    if text[0] == "M": return f'<path d="{text}"{look}/>'
    made = []
    for n in map(str.split, text[1:].split(";")):
        tag, keys = ("rect", "x y width height rx") if text[0] == "r" else ("circle", "cx cy r") if len(n) == 3 else ("ellipse", "cx cy rx ry")
        made.append(f"<{tag}" + "".join(f' {k}="{v}"' for k, v in zip(keys.split(), n)))
    return f"{made[0]}{look}/>" if len(made) == 1 else f"<g{look}>" + "".join(m + "/>" for m in made) + "</g>"


def rows(text):
    return [line for line in map(str.strip, text.replace("|", "\n").splitlines()) if line]


def drawing(text):
    for line in rows(text):
        if line[:2] == "# ": yield f"<!-- {line[2:]} -->"
        elif line[0] == "{": yield f'<g transform="{line[1:].strip()}">'
        elif line[0] == "}": yield "</g>"
        elif line[0] == "<": yield line
        else:
            word, text = line.lstrip("*").split(None, 1)
            yield shape(text, style(word, text))


def edged(text, white=9):
    """the drawing as a patch cut out of white paper"""
    rim = []
    for paper, more in (("#E3C6A8", 3), ("#FFFFFF", 0)):
        for line in rows(text):
            word, _, what = line.partition(" ")
            if line[0] in "{}": rim.append(next(drawing(line)))
            elif line[0] == "*":
                wide = float(word.split("/")[1]) if "/" in word else 0
                rim.append(shape(what, f'fill="{"none" if wide else paper}" stroke="{paper}" stroke-width="{wide + white + more:g}" stroke-linecap="round" stroke-linejoin="round"'))
    return "\n".join(rim) + "\n" + text


def save(name, size, text):
    if sys.argv[1:] and not name.startswith(tuple(sys.argv[1:])): return
    w, h = size if isinstance(size, tuple) else (size, size)
    path = os.path.join(os.environ["INTO"], "art", name + ".svg")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "w") as f:
        f.write(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {w} {h}">\n' + "".join(f"  {line}\n" for line in drawing(text)) + "</svg>\n")


def table(text):
    """= name, then the lines of its drawing"""
    for part in re.split(r"^= ", text, flags=re.M)[1:]:
        name, _, lines = part.partition("\n")
        yield name, lines


DRAWINGS = [*table(open(os.path.join(HERE, "drawings.txt")).read())]


def drawings(kind):
    """By name; their lines stand in drawings.txt."""
    return {name.removeprefix(kind + " "): lines.rstrip() for name, lines in DRAWINGS if name.startswith(kind + " ")}


def dye(name, main, shade=(.80, .68, .70)):
    """a new family: light and dark of one colour, warm like lamplight"""
    rgb = [int(main[i:i + 2], 16) for i in (1, 3, 5)]
    light = [round(c + (w - c) * .38) for c, w in zip(rgb, (255, 222, 206))]
    dark = [round(c * k) for c, k in zip(rgb, shade)]
    INK[name] = " ".join("#%02X%02X%02X" % tuple(c) for c in (light, rgb, dark))


def stickers():
    for name, lines in table(open(os.path.join(HERE, "stickers.txt")).read()):
        save("Stickers/" + name.split()[0], 96, f"# {name.split(None, 1)[1]}\n{{ translate(3 3) scale(.94)\n{edged(lines)}}}")


# ---------------------------------------------------------------- people: head, hair, clothes and extras from shared parts
HAIR, BEHIND, MORE, LOOK = map(drawings, ("hair", "behind", "more", "look"))
HEAD = """skin- M144 160 L176 160 L180 208 L140 208 Z
top M100 202 Q112 196 138 197 Q160 214 182 197 Q208 196 220 202 Q196 221 160 221 Q124 221 100 202 Z
top- M182 197 Q208 196 220 202 Q204 216 180 220 Q184 208 182 197 Z"""
FACE = """skin M104 108 Q104 60 160 60 Q216 60 216 108 Q216 150 184 172 Q160 186 136 172 Q104 150 104 108 Z
skin- M216 96 Q220 150 184 172 Q160 186 140 174 Q196 166 200 90 Z"""
SKIN = "#FBD9BE #F3C09C #DFA27C #BE7F5C #94593F #663B2E".split()
LOCKS = "#2E2230 #6B3049 #8A4B2C #C4703A #E3B261 #B9B0B8 #2A8586 #E58C9E".split()
PEOPLE = """follower_01 1 2 curls    gold   open  drops
follower_02 4 0 crop     gold   plain beard
follower_03 0 5 topknot  plum   happy round
follower_04 3 0 braids   mint   open  freckles
follower_05 2 0 scarf    coral  open
follower_06 1 3 side     leaf   plain freckles
follower_07 5 0 pixie    petrol open  rings
follower_08 0 5 none     petrol happy beard round
follower_09 2 0 tail     rose   open  glasses
follower_10 0 4 pixie    plum   open  drops
follower_11 3 0 side     mint   plain moustache glasses
follower_12 0 7 buns     gold   happy bow
ava  0 4 waves   plum   open star
lily 4 0 topknot coral  open rings
rose 1 3 fringe  coral  open beret
zora 5 0 curls   gold   open band drops
hugo 2 0 crop    plum   plain shades
mina 1 0 bob     mint   open hat"""


def people():
    for row in PEOPLE.splitlines():
        name, skin, lock, hair, top, eyes, *more = row.split()
        dye("hair", LOCKS[int(lock)]); dye("skin", SKIN[int(skin)], (.91, .81, .78)); dye("eye", "#3F9E9B"); INK["top"] = INK[top]
        beard = [MORE[m] for m in more if m in ("beard", "moustache")]
        rest = [MORE[m] for m in more if MORE[m] not in beard]
        brows = "hair-/4 M122 98 Q131 92 143 96 M196 98 Q187 92 175 96" if hair != "fringe" else ""
        lips = "#B9403F M146 151 Q160 166 174 151 Q160 156 146 151 Z"
        shine = "hair+/7 M112 78 Q122 58 150 54" if not {"curls", "scarf", "none", "hat", "beret"} & {hair, *more} else ""
        save("avatar/" + name, 192, "\n".join(["{ translate(-40 0) scale(.85)", BEHIND.get(hair, ""), HEAD, FACE, "coral@.35 o 123 143 11 7; 192 143 11 7",
             *beard, LOOK[eyes], brows, "skin-/3.5 M158 138 Q161 141 164 138", lips, HAIR.get(hair, ""), shine, *rest, "}"]))
    save("avatar/back", 192, "# recolour the coral; put the person on it at the same size\n"
         "coral- o 96 105 87\ncoral o 96 101 87\ncoral+/4/11.8,11.8 o 96 101 75.1")


# ---------------------------------------------------------------- make-up: 10 shades of every thing
SHADES = dict(cheek="F08A7A E9A6A0 E8614E F2A07A D97C8E C9607A DE7C4E B9576E E58C9E A9689A",
              lipgloss="F28C8C E58C9E E8614E F6A98C C9607A A9689A F3C069 B9403F 8ACBC4 D98AB0",
              lipstick="E8614E B9403F C9607A D97C8E A34A72 7C3F6E F2876B 6B3049 753A2B E58C9E",
              eyeline="43263F 2A8586 7C3F6E 6B3A2A 4E9C86 B9403F FFBE4A 3F6E9B A9689A C9D6D6",
              eyelash="43263F 6B3049 7C3F6E 2A8586 A8694C 4E9C86 B9403F D9862B 3F6E9B A9689A",
              eyeshadow="A9689A 8ACBC4 F3C069 E9A6A0 9CCB9E D97C8E 6FA3C7 C98768 7C3F6E F2876B 2A8586",
              eyecolor="3F9E9B 6FA3C7 4E9C86 A8694C 6B3A2A D9862B 8A6A80 A9689A 9DB0B2 3F6E9B")
MAKEUP, TOOL, PAINT = drawings("makeup"), drawings("tool"), [*drawings("paint").values()]
PLACE = dict(cheek="cheek/makeup_cheek", lipgloss="lip_gloss/makeup_lipgloss", lipstick="lipstick/makeup_lipstick", eyeline="eyeliner/makeup_eyeline",
             eyelash="eyelash/eyelash", eyeshadow="eyeshadow/makeup_eyeshadow", eyecolor="eyecolor/facemorph_eyecolor")
BROWS = "30 7 46;24 8 44;34 10 48;20 6 50;28 12 44;22 11 42;36 7 40;26 5 44;32 14 46;18 9 46".split(";")  # height of the arch, thickness, height of the end


def makeup():
    dye("skin", "#F3C09C", (.91, .81, .78))
    for kind, place in PLACE.items():
        for i, shade in enumerate(SHADES[kind].split(), 1):
            dye("c", "#" + shade)
            save(f"Sprite/{place}_{i:03}", 96, MAKEUP[kind])
            if kind in TOOL: save(f"Sprite/{place}_{'brush' if kind == 'eyelash' else 'shua'}_{i:03}", 96, TOOL[kind])
    for i, (paint, brow) in enumerate(zip(PAINT, BROWS), 1):
        save(f"Sprite/painting/makeup_painting_{i:03}", 96, paint)
        y, thick, end = map(int, brow.split())
        save(f"Sprite/eyebrow/facemorph_eyebrow_{i:03}", 96, "skin r 8 14 80 68 20\n"
             f"berry M18 56 Q{58 - thick} {y} 82 {end} Q{58 - thick} {y + 2 * thick} 20 {56 + thick} Q12 {58 + thick // 2} 18 56 Z")
        save(f"Sprite/forehead painting/forehead_painting_{i:03}", 96, paint.replace("skin o 48 48 40", "skin M8 62 Q8 8 48 8 Q88 8 88 62 L88 86 L8 86 Z"))
    for name in "painting/makeup", "forehead painting/forehead": save(f"Sprite/{name}_painting_brush", 96, TOOL["paint"])
    # category buttons: the chosen one is larger
    dye("c", "#E8614E")
    category = drawings("button") | {kind: MAKEUP[kind] for kind in ("cheek", "lipgloss", "lipstick")}
    category |= dict(eyelash=MAKEUP["eyelash"].replace("c/", "ink/"), painting=PAINT[3].replace("skin", "rose+"))
    old = drawings("old_button") | dict(eyecolor=re.sub(r"\bc\b", "petrol", MAKEUP["eyecolor"]))
    for kind, text in old.items(): save("Sprite/CategoryOld/makeup_icon_" + kind, 96, text)
    for kind, text in category.items(): pair("Sprite/Category/ico_" + kind, text)
    own = lambda name: "\n".join(open(os.path.join(ART, name + ".svg")).read().splitlines()[1:-1])
    for kind, name in dict(btn_dresses="dress", ico_bottom="skirt", ico_shoes="shoes", ico_top="top", btn_accessories="hat", ico_diy="sewing").items(): pair("Sprite/Category/" + kind, own(name))


def pair(name, text):
    save(name + "_normal", 96, "{ translate(9 9) scale(.81)\n" + text + "\n}")
    save(name + "_focus", 96, text)


# ---------------------------------------------------------------- dyes, as game/roles/look/hair_color_data.cpp has them; the first is hair as it grew, which the game tints
DYES = "FFFFFF B9513A E08B4A EBBD77 8EAE4E 7CB45C 519C4E 3F9E91 3F93A8 4A78B5 5B63B0 765BB0 8157A8 9C55A9 C955AA D95892 E0607A F3EE4E C3C3D0 5E3B2A 2D2230".split()


def hair():
    salon = drawings("salon")
    for i, dyed in enumerate(DYES, 1):
        dye("c", "#" + dyed)
        save(f"item/hair_color_{i:03}", (80, 136), salon["hair_color"])
        save(f"item/hair_brush_{i:02}", (80, 136), salon["hair_brush"])
    save("item/hair_clip", (80, 136), "gold- r 8 8 64 17 8\ngold r 8 5 64 16 8\ngold+/3 M18 11 L46 11")
    save("item/hair_brush", (80, 136), salon["handle"])
    lock = "M36 16 L60 16 Q66 34 60 50 Q54 66 60 80 L52 76 L46 86 L40 77 L33 82 Q30 66 36 50 Q42 34 36 16 Z"
    pair("category/ico_color", f"{{ rotate(26 48 10)\npetrol {lock}\n}}\n{{ rotate(-26 48 10)\ngold {lock}\n}}\ncoral {lock}\n"
         "coral+/4 M50 30 Q52 42 47 56 | plum r 26 6 44 16 8 | plum+/3 M34 12 L56 12")
    berry = lambda text: text.replace("hair", "berry")
    face = FACE.replace("skin-", "#DDBB9B").replace("skin", "#F3DCC2")
    pair("category/ico_hair", "\n".join(["{ translate(-32 -12) scale(.5)", berry(BEHIND["bob"]), face, berry(HAIR["bob"]), "berry+/9 M112 78 Q122 58 150 54", "}"]))
    pair("category/ico_brush", salon["ico_brush"])


# ---------------------------------------------------------------- round things
DIGIT = {1: "M40 32 L51 25 L51 71", 2: "M34 38 Q35 25 48 25 Q62 26 61 39 Q59 50 34 70 L63 70", 3: "M35 29 Q48 20 58 29 Q65 45 47 47 Q67 50 61 64 Q50 77 34 67"}
METAL = {1: "gold", 2: "steel", 3: "bronze"}
EMOJI = """smile  gold  holes M30 58 Q48 78 66 58
laugh  gold  arcs  M30 54 Q48 60 66 54 Q64 78 48 78 Q32 78 30 54 Z
love   gold  heart M32 60 Q48 76 64 60
wink   gold  wink  M32 60 Q48 76 64 58
stars  gold  star  M32 58 Q48 78 64 58
wow    gold  holes o 48 65 8 10
kiss   rose  arcs  M44 58 Q56 60 48 65 Q56 69 44 72
clever gold  frame M34 62 Q48 72 62 62
party  mint  arcs  M32 58 Q48 78 64 58
yummy  gold  arcs  M30 58 Q48 72 66 58
meh    mint  holes M34 64 L62 64
sad    mint  holes M33 70 Q48 54 63 70
cry    mint  holes M34 70 Q48 56 62 70
yawn   lilac shut  o 48 66 9 8
puzzle rose  frame M34 66 Q42 58 48 65 Q54 72 62 64"""
EYES, EXTRA = drawings("eyes"), drawings("extra")


def disc(c):
    return f"{c}- o 48 52 40 | {c}+ o 48 47 40 | {c} o 48 48.5 38.5"


def rounds():
    for row in EMOJI.splitlines():
        name, c, eyes, mouth = row.split(None, 3)
        thread = "#7A3B22 " + mouth if mouth[0] == "o" or mouth.endswith("Z") else "coral-/5.5 " + mouth
        save("emoji/" + name, 96, f"{disc(c)} | {EYES[eyes]} | {thread} | {EXTRA.get(name, '')}")
    medal = drawings("medal")["rank"]
    for n, c in METAL.items():
        INK["c"] = INK[c]
        save(f"rank_{n}", 96, f"{medal}\n{{ translate(9.6 .6) scale(.8)\nplum/11 {DIGIT[n]}\n}}")
        save(f"countdown_{n}", 96, f"ink-/31@.3 {DIGIT[n]}\npaper/27 {DIGIT[n]}\ncoral/17 {DIGIT[n]}\nrose+/2/4,5 {DIGIT[n]}")
    save("RankIcon/up", 48, "leaf- o 24 26 20 | leaf o 24 23 20 | paper M24 12 L35 27 L13 27 Z | paper/5 M24 26 L24 34")
    save("RankIcon/same", 48, "gold- o 24 26 20 | gold o 24 23 20 | paper/5 M15 19 L33 19 M15 28 L33 28")
    save("RankIcon/down", 48, "coral- o 24 26 20 | coral o 24 23 20 | paper M24 35 L35 20 L13 20 Z | paper/5 M24 21 L24 13")


# ---------------------------------------------------------------- cloth: seamless tiles of 256
TOOTH = "M0 0 L32 0 L32 32 L0 32 Z M32 0 L48 0 L64 16 L64 32 Z M32 16 L48 32 L32 32 Z M0 32 L16 32 L32 48 L32 64 Z M0 48 L16 64 L0 64 Z"
BANDS = drawings("band") | {
    "houndstooth": "paper r -4 -4 264 264 | " + " | ".join(f"{{ translate({x} {y}) scale(2)\nink {TOOTH}\n}}" for x in (0, 128) for y in (0, 128)),
    "pinstripes": "petrol- r -4 -4 264 264 | petrol+ r " + "; ".join(f"{x} -4 8 264" for x in range(12, 256, 32)),
    "chevrons": "rose+ r -4 -4 264 264 | " + " | ".join(
        f"{c}/22 M-32 {y} " + " ".join(f"L{x} {y + (32 if x % 64 == 0 else 0)}" for x in range(0, 320, 32))
        for c, y in zip("petrol coral gold leaf petrol".split(), range(0, 257, 64))),
    "crosses": "leaf- r -4 -4 264 264 | " + " | ".join(
        f"{colour}/9 " + " ".join(f"M{x} {y} L{x + 22} {y + 22} M{x + 22} {y} L{x} {y + 22}" for x in range(21 + 64 * shift, 256, 128) for y in range(21 + 64 * up, 256, 128))
        for colour, shift, up in (("paper", 0, 0), ("gold+", 1, 1), ("coral+", 1, 0), ("coral+", 0, 1))),
}


def cloth():
    between = drawings("between")
    for pattern, motif in drawings("pattern").items():
        name, ground = pattern.split()
        places = [(motif, 64, 64), (motif, 192, 192)] + [(between[name], x, 256 - x) for x in (64, 192) if name in between]
        save("pattern/" + name, 256, f"{ground} r -4 -4 264 264\n" + "\n".join(f"{{ translate({x} {y}) scale(1.4)\n{m}\n}}" for m, x, y in places))
    for name, text in BANDS.items(): save("pattern/" + name, 256, text)


# ---------------------------------------------------------------- stamps, colours, flags, photo moods
REELS = "43263F FFF8EE E8614E F2876B FFBE4A FFE08A 9CCB9E 4E9C86 2A8586 8ACBC4 6FA3C7 3F6E9B A9689A 7C3F6E E9A6A0 A8694C".split()
MOODS = """goldleaf FFC04D .45 .5 1
charcoal 8A7F84 .9 0 .9
dusk     7C3F6E .42 .8 .85
sepia    A8794C .75 .1 1
contrast 43263F .12 1.3 .95
dune     F0C9A0 .4 .7 1.05
vivid    E8614E .08 1.5 1
morning  FFE9A8 .3 .9 1.08
dawn     F2876B .35 .9 1
ember    E0503F .4 .8 .9
steel    7FA0B0 .6 .3 .95
meadow   9CCB7E .35 .9 1
lake     6FA3C7 .4 .9 1
honey    E8A53A .38 1 1
apricot  FFB38A .4 .8 1.05
rosy     F08AA0 .38 .8 1.04
retro    C9A56B .45 .6 .95
frost    CFE4EC .5 .6 1.05"""


def mood(main, tint, much, rich, light):
    rgb, tint = ([int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (main, "#" + tint))
    grey = .3 * rgb[0] + .59 * rgb[1] + .11 * rgb[2]
    return "#" + "".join("%02X" % max(0, min(255, round(((grey + (c - grey) * rich) * (1 - much) + t * (.42 + grey / 300) * much) * light))) for c, t in zip(rgb, tint))


def boards():
    board = drawings("board")
    for i, (name, path) in enumerate(drawings("stamp").items()):
        c = "coral gold leaf plum rose coral petrol mint".split()[i]
        save("stamp/" + name, 96, f"{c} {path}")
        save(f"stamp/{name}_1", 96, f"{{ translate(2 5)\nink@.22 {path}\n}}")
        save(f"stamp/{name}_xz", 96, "\n".join(f'<path d="{path}" fill="#FFF8EE" stroke="{edge}" stroke-width="{wide}" stroke-linejoin="round"/>' for edge, wide in (("#E8614E", 13), ("#FFF8EE", 6))))
    for i, c in enumerate(REELS, 1):
        dye("c", "#" + c)
        save(f"reel/{i:02}", 96, board["reel"])
    for flag, more in drawings("flag").items():
        name, way, a, b, c = flag.split()
        at, tones, bands = {"v": (3, 25, 47, 69), "h": (3, 17, 31, 45)}[way], (a, b, c), []
        for i in range(3):  # a band reaches one unit under the next: no seams
            if i and tones[i] == tones[i - 1]: continue
            end = next((k for k in range(i, 3) if tones[k] != tones[i]), 3)
            x, wide = at[i], at[end] - at[i] + (end < 3)
            bands.append(f"#{tones[i]} r " + (f"{x} 3 {wide} 42" if way == "v" else f"3 {x} 66 {wide}"))
        save("flag/" + name, (72, 50), "ink@.16 r 3 5 66 43\n" + "\n".join(bands) + "\n" + more)
    for row in MOODS.splitlines():
        name, tint, *n = row.split()
        save("filter/" + name, 96, re.sub(r"#\w+", lambda colour: mood(colour[0], tint, *map(float, n)), board["view"]))


# ---------------------------------------------------------------- gift boxes and decorations
def prizes():
    lids = drawings("lid")
    for name, box in drawings("gift").items():
        lid = lids[name]
        shade = "ink@.14 o 64 118 48 6\n"
        save("gift_" + name, 128, shade + box + "\n" + lid)
        save(f"gift_{name}_open", 128, shade + f"gold+@.5 M30 66 L10 14 L118 14 L98 66 Z\n{box}\ngold+ o 64 64 38 7\n{{ translate(22 -6) rotate(14 64 50) scale(.8)\n{lid}\n}}")
    for name, text in drawings("decoration").items(): save("decoration/" + name, 96, text)


if __name__ == "__main__":
    for family in (stickers, people, makeup, hair, rounds, cloth, boards, prizes): family()
