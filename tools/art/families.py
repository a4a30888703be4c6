"""Draws the picture families of content/art.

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
HAIR = {  # behind the head / before it
    "bob": ("hair- M96 116 Q92 44 160 44 Q228 44 224 116 Q236 160 222 186 Q200 198 188 176 L132 176 Q120 198 98 186 Q84 160 96 116 Z",
            "hair M184 58 Q166 92 112 96 Q104 104 103 124 Q92 118 94 96 Q98 42 160 42 Q222 42 226 96 Q228 118 217 126 Q216 100 204 92 Q190 80 184 58 Z | hair/10 M98 110 Q90 146 104 180 M221 110 Q230 146 216 180"),
    "waves": ("hair- M94 112 Q90 42 160 42 Q230 42 226 112 Q244 150 228 176 Q232 196 212 208 L108 208 Q88 196 92 176 Q76 150 94 112 Z",
              "hair M160 52 Q146 84 114 98 Q104 126 106 154 Q112 182 96 204 Q78 190 88 166 Q78 138 94 104 Q98 42 160 42 Q222 42 226 104 Q242 138 232 166 Q242 190 224 204 Q208 182 214 154 Q216 126 206 98 Q174 84 160 52 Z"),
    "pixie": ("hair- M100 110 Q96 46 160 46 Q224 46 220 110 L214 146 L106 146 Z",
              "hair M100 132 Q84 60 132 42 Q196 26 220 70 Q230 100 216 130 Q214 104 204 90 Q176 102 150 84 Q134 104 110 102 Q102 114 100 132 Z"),
    "tail": ("hair- M196 44 Q262 48 250 120 Q246 164 222 190 Q224 130 196 84 Z | hair- M100 110 Q96 46 160 46 Q224 46 220 110 Z",
             "hair M101 118 Q94 44 160 42 Q226 44 219 118 Q212 84 190 74 Q150 92 112 90 Q104 100 101 118 Z | gold/8 M206 48 L214 64"),
    "buns": ("hair o 108 48 25; 212 48 25 | hair- M100 110 Q96 46 160 46 Q224 46 220 110 L214 140 L106 140 Z | hair+/5 M92 46 Q96 32 108 31 M196 46 Q200 32 212 31",
             "hair M101 122 Q92 44 160 42 Q228 44 219 122 Q216 104 208 98 Q160 106 112 98 Q104 104 101 122 Z"),
    "braids": ("hair- M98 112 Q92 44 160 44 Q228 44 222 112 L216 150 L104 150 Z",
               "hair M160 50 Q146 84 112 98 Q104 108 103 128 Q90 110 96 90 Q104 42 160 42 Q216 42 224 90 Q230 110 217 128 Q216 108 208 98 Q174 84 160 50 Z | hair o 96 138 14; 93 158 13; 96 177 12; 224 138 14; 227 158 13; 224 177 12 | hair-/3 M84 148 L106 147 M83 168 L105 167 M214 147 L236 148 M215 167 L237 168 | coral o 98 193 8; 222 193 8"),
    "curls": ("hair- o 100 128 26; 220 128 26; 108 152 20; 212 152 20 | hair o 98 96 28; 112 62 30; 144 42 30; 180 42 30; 210 64 30; 222 98 28",
              "hair o 116 82 17; 138 68 18; 162 62 19; 186 69 18; 206 84 16 | hair+/5 M96 68 Q100 50 116 46 M136 38 Q146 26 160 30"),
    "fringe": ("hair- M94 112 Q90 42 160 42 Q230 42 226 112 Q234 170 222 206 L98 206 Q86 170 94 112 Z",
               "hair M96 196 Q82 44 160 42 Q238 44 224 196 L210 198 Q216 130 209 100 Q160 112 111 100 Q104 130 110 198 Z"),
    "topknot": ("hair o 160 30 28 | hair- M100 110 Q96 46 160 46 Q224 46 220 110 Z | hair+/5 M142 28 Q144 12 160 10",
                "hair M101 120 Q94 44 160 42 Q226 44 219 120 Q212 78 160 70 Q108 78 101 120 Z"),
    "crop": ("", "hair M104 110 Q92 62 114 54 Q136 30 180 38 Q224 42 216 110 Q212 92 206 78 Q168 88 128 74 Q110 86 104 110 Z"),
    "side": ("", "hair M103 112 Q94 52 150 44 Q210 34 220 78 Q222 96 217 112 Q212 96 206 84 Q186 84 176 66 Q150 86 116 84 Q106 94 103 112 Z"),
    "scarf": ("top M92 110 Q90 40 160 40 Q230 40 228 110 Q236 170 214 206 L106 206 Q84 170 92 110 Z", "top/17 M109 128 Q106 74 160 72 Q214 74 211 128 Q208 158 184 174 Q160 186 136 174 Q112 158 109 128 Z | top-/4 M120 184 Q160 204 206 176"),
    "none": ("", ""),
}
MORE = {
    "glasses": "petrol/5 o 135 122 18; 183 122 18 | petrol/5 M153 120 Q159 115 165 120",
    "round": "gold-/5 o 135 122 18; 183 122 18 | gold-/5 M153 120 Q159 115 165 120",
    "beard": "hair M104 120 Q106 166 136 182 Q160 192 184 182 Q214 166 216 120 Q206 144 182 140 Q160 132 138 140 Q114 144 104 120 Z",
    "moustache": "hair M160 141 Q148 132 134 147 Q148 154 160 148 Q172 154 186 147 Q172 132 160 141 Z",
    "freckles": "skin- o 118 138 2.5; 126 142 2.5; 134 138 2.5; 184 138 2.5; 192 142 2.5; 200 138 2.5",
    "rings": "gold o 105 146 6; 215 146 6",
    "drops": "coral o 105 150 7; 215 150 7 | gold o 105 141 3; 215 141 3",
    "flower": "coral o 200 46 9; 212 56 9; 207 70 9; 193 70 9; 188 56 9 | gold+ o 200 59 7",
    "bow": "gold M160 40 Q130 18 128 38 Q128 60 160 46 Q192 60 192 38 Q190 18 160 40 Z | gold+ o 160 43 8",
    "band": "top/11 M102 88 Q112 52 160 50 Q208 52 218 88",
    "beret": "top- M92 78 Q84 26 168 26 Q240 32 228 78 Q160 58 92 78 Z | top M94 74 Q90 24 168 24 Q234 30 226 70 Q160 54 94 74 Z | top/6 M166 25 L170 14",
    "hat": "gold- M74 86 Q160 50 246 86 Q160 72 74 86 Z | gold M70 82 Q100 62 112 66 Q110 18 160 18 Q210 18 208 66 Q220 62 250 82 Q160 58 70 82 Z | coral M111 54 Q160 40 209 54 L208 66 Q160 54 112 66 Z",
    "shades": "gold/4 o 136 66 15; 184 66 15 | petrol o 136 66 15; 184 66 15 | gold/5 M151 64 L169 64 | mint+/4 M128 68 L136 60 M176 68 L184 60",
    "star": "gold M200 40 L205 52 L218 54 L208 62 L211 75 L200 68 L189 75 L192 62 L182 54 L195 52 Z",
}
HEAD = """skin- M144 160 L176 160 L180 208 L140 208 Z
top M100 202 Q112 196 138 197 Q160 214 182 197 Q208 196 220 202 Q196 221 160 221 Q124 221 100 202 Z
top- M182 197 Q208 196 220 202 Q204 216 180 220 Q184 208 182 197 Z"""
FACE = """skin M104 108 Q104 60 160 60 Q216 60 216 108 Q216 150 184 172 Q160 186 136 172 Q104 150 104 108 Z
skin- M216 96 Q220 150 184 172 Q160 186 140 174 Q196 166 200 90 Z"""
LOOK = {
    "open": "ink o 135 122 9 12.5; 183 122 9 12.5 | eye o 135 127 6; 183 127 6 | paper o 132 117 3.8; 180 117 3.8 | ink/4.5 M119 120 Q126 105 145 111 M199 120 Q192 105 173 111",
    "plain": "ink o 135 122 8 11; 183 122 8 11 | paper o 132 117 3.5; 180 117 3.5",
    "happy": "ink/5 M123 125 Q134 111 146 125 M172 125 Q184 111 195 125",
}
SKIN = "#FBD9BE #F3C09C #DFA27C #BE7F5C #94593F #663B2E".split()
LOCKS = "#2E2230 #6B3049 #8A4B2C #C4703A #E3B261 #B9B0B8 #2A8586 #E58C9E".split()
PEOPLE = """follower_01 1 2 curls    petrol open  drops
follower_02 4 0 crop     gold   plain beard
follower_03 0 5 topknot  plum   happy round
follower_04 3 0 braids   coral  open  freckles
follower_05 2 0 scarf    petrol open
follower_06 1 3 side     leaf   plain freckles
follower_07 5 0 pixie    gold   open  rings
follower_08 0 5 none     coral  happy beard round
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
        back, front = HAIR[hair]
        beard = [MORE[m] for m in more if m in ("beard", "moustache")]
        rest = [MORE[m] for m in more if MORE[m] not in beard]
        brows = "hair-/4 M122 98 Q131 92 143 96 M196 98 Q187 92 175 96" if hair != "fringe" else ""
        lips = "#B9403F M146 151 Q160 166 174 151 Q160 156 146 151 Z"
        shine = "hair+/7 M112 78 Q122 58 150 54" if not {"curls", "scarf", "none", "hat", "beret"} & {hair, *more} else ""
        save("avatar/" + name, 192, "\n".join(["{ translate(-40 0) scale(.85)", back, HEAD, FACE, "coral@.35 o 123 143 11 7; 192 143 11 7",
             *beard, LOOK[eyes], brows, "skin-/3.5 M158 138 Q161 141 164 138", lips, front, shine, *rest, "}"]))
    save("avatar/back", 192, "# recolour the coral; put the person on it at the same size\ncoral- o 96 105 87\ncoral o 96 101 87\ncoral+/4/11.8,11.8 o 96 101 75.1")


# ---------------------------------------------------------------- make-up: 10 shades of every thing
SHADES = dict(cheek="F08A7A E9A6A0 E8614E F2A07A D97C8E C9607A F6B99B B9576E E58C9E A9689A",
              lipgloss="F28C8C E58C9E E8614E F6A98C C9607A A9689A F3C069 B9403F 8ACBC4 D98AB0",
              lipstick="E8614E B9403F C9607A D97C8E A34A72 7C3F6E F2876B 6B3049 A8694C E58C9E",
              eyeline="43263F 2A8586 7C3F6E A8694C 4E9C86 B9403F FFBE4A 3F6E9B A9689A C9D6D6",
              eyelash="43263F 6B3049 7C3F6E 2A8586 A8694C 4E9C86 B9403F D9862B 3F6E9B A9689A",
              eyeshadow="A9689A 8ACBC4 F3C069 E9A6A0 9CCB9E D97C8E 6FA3C7 C98768 7C3F6E F2876B 2A8586",
              eyecolor="3F9E9B 6FA3C7 4E9C86 A8694C 6B3A2A D9862B 8A6A80 A9689A 9DB0B2 3F6E9B")
MAKEUP = dict(
    cheek="gold- o 48 54 37 | gold o 48 49 37 | c- o 48 49 28 | c o 48 51 27 | c+/4/6,6 M48 66 Q32 54 37 44 Q44 38 48 47 Q52 38 59 44 Q64 54 48 66 | gold+/4 M16 42 Q22 24 38 17",
    lipgloss="mint r 32 34 32 54 9 | c r 36 42 24 42 6 | c- r 50 42 10 42 5 | c+/4 M41 50 L41 74 | gold r 35 8 26 28 6 | gold- r 51 8 10 28 5 | gold+/3 M41 14 L41 28",
    lipstick="c M34 44 L34 22 Q48 6 62 14 L62 44 Z | c- M52 12 Q58 12 62 14 L62 44 L52 44 Z | c+/4 M40 40 L40 25 Q43 20 47 17 | gold r 30 42 36 14 2 | gold- r 54 42 12 14 2 | plum r 26 54 44 34 5 | plum- M56 54 L65 54 Q70 54 70 59 L70 83 Q70 88 65 88 L56 88 Z",
    eyeline="{ rotate(38 48 48) | c r 40 4 16 56 4 | c- r 49 4 7 56 3 | c+/3 M44 12 L44 50 | gold r 39 56 18 10 2 | wood+ M40 66 L56 66 L50 86 L46 86 Z | c M44 80 L52 80 L48 92 Z | }",
    eyeshadow="plum- r 8 22 80 58 12 | plum r 8 18 80 58 12 | c- r 17 27 28 40 6; 51 27 28 40 6 | c r 17 30 28 37 6 | c+ r 51 30 28 37 6 | paper/3@.7 M22 58 L38 38 M56 58 L72 38",
    eyelash="skin M6 40 Q48 4 90 40 Q86 66 48 68 Q10 66 6 40 Z | c/7 M10 46 Q48 74 86 46 | c/5 M16 52 L6 64 M29 58 L22 74 M43 62 L40 80 M56 62 L59 80 M69 57 L77 72 M81 51 L91 62",
    eyecolor="paper- o 48 52 40 | paper+ o 48 48 40 | c- o 48 48 29 | c o 48 51 25 | c+/4/3,9.57 o 48 50 20 | ink o 48 49 12 | paper o 38 38 7",
)
TOOL = dict(  # what she holds: the second picture of an item
    cheek="{ rotate(38 48 48) | plum r 42 2 12 40 6 | gold r 38 38 20 16 3 | gold- r 50 38 8 16 3 | wood+ M37 54 L59 54 Q70 74 60 84 L36 84 Q26 74 37 54 Z | c M30 70 Q48 78 66 70 Q66 92 48 94 Q30 92 30 70 Z | }",
    lipgloss="{ rotate(38 48 48) | gold r 36 2 24 34 6 | gold- r 50 2 10 34 5 | steel/4 M48 38 L48 64 | c/12 M48 68 L48 84 | c+/3 M46 69 L46 78 | }",
    eyelash="{ rotate(38 48 48) | plum r 38 2 20 40 7 | plum- r 50 2 8 40 4 | gold r 37 38 22 9 3 | steel/3 M48 48 L48 56 | c/6 M48 58 L48 88 | c/3 M39 62 L57 62 M38 69 L58 69 M38 76 L58 76 M40 83 L56 83 | }",
    eyeshadow="{ rotate(38 48 48) | petrol r 43 2 10 48 5 | steel r 41 46 14 16 2 | steel- r 49 46 6 16 2 | wood+ M41 62 L55 62 L55 76 L41 76 Z | c M41 72 L55 72 Q58 84 48 92 Q38 84 41 72 Z | }",
)
PLACE = dict(cheek="cheek/makeup_cheek", lipgloss="lip_gloss/makeup_lipgloss", lipstick="lipstick/makeup_lipstick", eyeline="eyeliner/makeup_eyeline",
             eyelash="eyelash/eyelash", eyeshadow="eyeshadow/makeup_eyeshadow", eyecolor="eyecolor/facemorph_eyecolor")
PAINT = """skin o 48 48 40 | coral M48 74 C14 52 22 26 37 26 Q45 26 48 36 Q51 26 59 26 C74 26 82 52 48 74 Z
skin o 48 48 40 | gold M48 20 L56 39 L76 41 L61 54 L66 74 L48 63 L30 74 L35 54 L20 41 L40 39 Z
skin o 48 48 40 | rose o 48 31 10; 64 43 10; 58 62 10; 38 62 10; 32 43 10 | gold o 48 48 8
skin o 48 48 40 | petrol M46 48 Q38 20 22 26 Q16 42 30 50 Q22 58 32 68 Q44 70 46 48 Z M50 48 Q58 20 74 26 Q80 42 66 50 Q74 58 64 68 Q52 70 50 48 Z | plum/5 M48 38 L48 64
skin o 48 48 40 | plum/5 M22 38 L44 44 M20 50 L44 50 M22 62 L44 56 M74 38 L52 44 M76 50 L52 50 M74 62 L52 56
skin o 48 48 40 | gold M56 20 Q27 21 26 48 Q28 76 55 75 Q68 73 74 62 Q52 64 47 46 Q45 30 56 20 Z
skin o 48 48 40 | coral/7 M14 58 Q14 26 48 26 Q82 26 82 58 | gold/7 M24 60 Q24 36 48 36 Q72 36 72 60 | petrol/7 M34 62 Q34 46 48 46 Q62 46 62 62
skin o 48 48 40 | leaf M30 70 Q26 34 66 26 Q72 62 30 70 Z | leaf+/4 M34 66 Q46 52 58 38
skin o 48 48 40 | petrol/6 M48 48 Q56 42 58 50 Q54 64 40 58 Q30 44 44 34 Q66 28 70 50 Q68 72 46 74
skin o 48 48 40 | coral o 28 40 5; 48 30 5; 68 40 5 | gold o 36 56 5; 60 56 5 | petrol o 48 46 5; 48 68 5""".splitlines()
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
        save(f"Sprite/eyebrow/facemorph_eyebrow_{i:03}", 96, f"skin r 8 14 80 68 20\nberry M18 56 Q{58 - thick} {y} 82 {end} Q{58 - thick} {y + 2 * thick} 20 {56 + thick} Q12 {58 + thick // 2} 18 56 Z")
        save(f"Sprite/forehead painting/forehead_painting_{i:03}", 96, paint.replace("skin o 48 48 40", "skin M8 62 Q8 8 48 8 Q88 8 88 62 L88 86 L8 86 Z"))
    for name in "painting/makeup", "forehead painting/forehead": save(f"Sprite/{name}_painting_brush", 96, "{ rotate(38 48 48) | coral r 43 2 10 50 5 | coral- r 49 2 4 50 2 | steel r 41 50 14 12 2 | wood- M41 62 L55 62 Q56 80 48 94 Q40 80 41 62 Z | gold M43 78 L53 78 Q51 88 48 94 Q45 88 43 78 Z | }")
    # category buttons: the chosen one is larger
    dye("c", "#E8614E")
    pans = "plum- r 8 22 80 58 12 | plum r 8 18 80 58 12 | rose r 17 27 28 18 5 | mint r 51 27 28 18 5 | gold r 17 50 28 18 5 | coral r 51 50 28 18 5"
    eye = "paper M8 52 Q48 14 88 52 Q48 84 8 52 Z | petrol o 48 50 17 | ink o 48 50 8 | paper o 42 44 4 | ink/6 M8 52 Q48 12 88 52"
    category = dict(eyeshadow=pans, eyeliner=eye + " | ink/6 M84 48 L93 38", eyelash=MAKEUP["eyelash"].replace("c/", "ink/"), cheek=MAKEUP["cheek"], lipgloss=MAKEUP["lipgloss"],
                    lipstick=MAKEUP["lipstick"], painting=PAINT[3].replace("skin", "rose+"))
    old = dict(eyebrow="skin r 8 14 80 68 20 | berry M18 50 Q50 18 82 42 Q50 34 22 60 Q14 58 18 50 Z", eyecolor=re.sub(r"\bc\b", "petrol", MAKEUP["eyecolor"]),
               forehead_painting="skin M14 58 Q14 14 48 14 Q82 14 82 58 L82 82 L14 82 Z | gold M48 24 L54 38 L68 40 L57 50 L60 64 L48 56 L36 64 L39 50 L28 40 L42 38 Z | coral o 24 60 4; 72 60 4")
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
    for i, dyed in enumerate(DYES, 1):
        dye("c", "#" + dyed)
        save(f"item/hair_color_{i:03}", (80, 136), "# a lock\nc- M14 18 L66 18 Q74 42 65 64 Q58 84 66 108 L63 130 L54 122 L46 133 L36 123 L26 131 L17 120 L14 106 Q10 84 18 62 Q24 42 14 18 Z\n"
             "c M14 18 L48 18 Q58 42 48 64 Q42 86 49 108 L46 133 L36 123 L26 131 L17 120 L14 106 Q10 84 18 62 Q24 42 14 18 Z\nc+/4.5 M26 30 Q32 46 27 62 Q20 84 25 104 M38 30 Q44 44 39 58\nc/4 M59 32 Q64 46 58 64 Q52 84 57 106")
        save(f"item/hair_brush_{i:02}", (80, 136), "# wet bristles, up as in a jar\n{ translate(0 136) scale(1 -1)\nc- M17 60 L63 60 Q72 84 64 106 L60 128 L51 117 L42 132 L33 118 L22 127 L16 106 Q9 84 17 60 Z\n"
             "c M17 60 L47 60 Q56 84 47 108 L42 132 L33 118 L22 127 L16 106 Q9 84 17 60 Z\nc+/4.5 M26 72 Q21 88 26 106 M38 72 Q41 84 38 96\n}")
    save("item/hair_clip", (80, 136), "gold- r 8 8 64 17 8\ngold r 8 5 64 16 8\ngold+/3 M18 11 L46 11")
    save("item/hair_brush", (80, 136), "{ translate(0 136) scale(1 -1)\npetrol- r 31 3 18 48 8\npetrol r 31 3 11 48 5\nsteel r 14 44 52 20 5\nsteel- M50 44 L61 44 Q66 44 66 49 L66 59 Q66 64 61 64 L50 64 Z\nsteel+/3 M20 50 L38 50\n}")
    lock = "M36 16 L60 16 Q66 34 60 50 Q54 66 60 80 L52 76 L46 86 L40 77 L33 82 Q30 66 36 50 Q42 34 36 16 Z"
    pair("category/ico_color", f"{{ rotate(26 48 10) | petrol {lock} | }} | {{ rotate(-26 48 10) | gold {lock} | }} | coral {lock} | coral+/4 M50 30 Q52 42 47 56 | plum r 26 6 44 16 8 | plum+/3 M34 12 L56 12")
    pair("category/ico_hair", "{ translate(-32 -12) scale(.5)\n" + HAIR["bob"][0].replace("hair", "berry") + "\n" + FACE.replace("skin-", "#DDBB9B").replace("skin", "#F3DCC2")
         + "\n" + HAIR["bob"][1].replace("hair", "berry") + "\nberry+/9 M112 78 Q122 58 150 54\n}")
    pair("category/ico_brush", "{ rotate(38 48 48) | petrol r 42 0 13 46 6 | steel r 30 42 36 13 3 | wood+ r 32 55 32 16 2 | coral M30 66 L66 66 L64 92 L56 84 L48 94 L40 84 L33 90 Z | coral+/3 M38 72 L39 80 | }")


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
EYES = dict(holes="#7A3B22 o 35 41 5.5; 61 41 5.5", arcs="#7A3B22/5 M27 43 Q35 33 42 43 M54 43 Q61 33 69 43", wink="#7A3B22 o 35 41 5.5 | #7A3B22/5 M54 42 Q62 36 69 42",
            shut="#7A3B22/5 M27 40 Q35 47 42 40 M54 40 Q61 47 69 40", frame="#7A3B22 o 35 41 5; 61 41 5 | petrol/4 o 35 41 12; 61 41 12 | petrol/4 M46 39 L50 39",
            heart="coral M34 53 Q20 42 25 34 Q31 30 34 37 Q37 30 43 34 Q48 42 34 53 Z M62 53 Q48 42 53 34 Q59 30 62 37 Q65 30 71 34 Q76 42 62 53 Z",
            star="coral M34 28 L37 36 L46 37 L39 43 L41 51 L34 47 L27 51 L29 43 L22 37 L31 36 Z M62 28 L65 36 L74 37 L67 43 L69 51 L62 47 L55 51 L57 43 L50 37 L59 36 Z")
EXTRA = dict(cry="#3F8FA8 M70 50 Q80 64 70 68 Q60 64 70 50 Z", party="coral M18 28 L32 2 L56 14 Z | gold+/4 M26 20 L42 12 | gold o 32 5 5", yummy="coral M48 64 L60 62 Q62 78 54 78 Q47 76 48 64 Z",
             kiss="coral M74 72 Q60 60 65 53 Q71 50 74 57 Q77 50 83 53 Q88 60 74 72 Z")


def disc(c):
    return f"{c}- o 48 52 40 | {c}+ o 48 47 40 | {c} o 48 48.5 38.5"


def rounds():
    for row in EMOJI.splitlines():
        name, c, eyes, mouth = row.split(None, 3)
        thread = "#7A3B22 " + mouth if mouth[0] == "o" or mouth.endswith("Z") else "coral-/5.5 " + mouth
        save("emoji/" + name, 96, f"{disc(c)} | {EYES[eyes]} | {thread} | {EXTRA.get(name, '')}")
    for n, c in METAL.items():
        save(f"rank_{n}", 96, f"coral M26 54 L18 88 L32 82 L42 92 L50 62 Z | coral- M70 54 L78 88 L64 82 L54 92 L46 62 Z | {c}- o 48 43 35 | {c}+ o 48 39 35 | {c} o 48 40 33.5 | {c}-/2.5/5.5,5.81 o 48 39 27\n{{ translate(9.6 .6) scale(.8)\nplum/11 {DIGIT[n]}\n}}")
        save(f"countdown_{n}", 96, f"ink-/31@.3 {DIGIT[n]}\npaper/27 {DIGIT[n]}\ncoral/17 {DIGIT[n]}\nrose+/2/4,5 {DIGIT[n]}")
    save("RankIcon/up", 48, "leaf- o 24 26 20 | leaf o 24 23 20 | paper M24 12 L35 27 L13 27 Z | paper/5 M24 26 L24 34")
    save("RankIcon/same", 48, "gold- o 24 26 20 | gold o 24 23 20 | paper/5 M15 19 L33 19 M15 28 L33 28")
    save("RankIcon/down", 48, "coral- o 24 26 20 | coral o 24 23 20 | paper M24 35 L35 20 L13 20 Z | paper/5 M24 21 L24 13")


# ---------------------------------------------------------------- cloth: seamless tiles of 256
HEART = "M0 30 C-38 4 -30 -28 -13 -28 Q-4 -28 0 -17 Q4 -28 13 -28 C30 -28 38 4 0 30 Z"
LEAF = "M-26 26 Q-34 -22 26 -30 Q34 24 -26 26 Z"
PATTERN = {  # ground, motif at 64 64 and 192 192, and what stands between
    "dots": ("petrol", "paper o 0 0 27"),
    "hearts": ("rose+", f"coral {HEART}"),
    "flowers": ("plum", "rose o 0 -22 15; 21 -7 15; 13 18 15; -13 18 15; -21 -7 15 | gold o 0 0 11"),
    "leaves": ("leaf", f"leaf+ {LEAF} | leaf-/4 M-32 34 L12 -16"),
    "stars": ("ink+", "gold M0 -36 L10 -13 L35 -11 L16 6 L22 30 L0 17 L-22 30 L-16 6 L-35 -11 L-10 -13 Z"),
    "buttons": ("mint", "gold- o 0 3 31 | gold o 0 -1 31 | gold-/3 o 0 -1 20 | #A85C22 o -7 -8 4.5; 7 -8 4.5; -7 6 4.5; 7 6 4.5"),
    "cherries": ("paper", "leaf/4 M-16 16 Q-8 -14 14 -30 Q12 -6 18 14 | leaf M12 -28 Q26 -42 38 -30 Q30 -14 12 -28 Z | coral o -17 20 15; 19 18 15 | coral+/4 M-26 17 Q-25 11 -19 10 M10 15 Q11 9 17 8"),
    "paisley": ("coral-", "gold M2 38 C-30 38 -34 2 -14 -12 C-2 -20 2 -30 -14 -40 C20 -42 40 -14 33 12 C29 30 16 38 2 38 Z | plum M4 26 C-16 26 -18 4 -6 -4 C4 -10 10 -18 10 -24 C24 -12 26 2 22 12 C19 22 12 26 4 26 Z | rose+ o 5 11 7; 11 -6 4", "rose+ o 0 0 8; 0 -18 5; 18 0 5; 0 18 5; -18 0 5"),
    "scissors": ("rose", "paper M15 -38 Q24 -30 17 -16 L-2 14 L-9 8 Z | steel+ M-15 -38 Q-24 -30 -17 -16 L2 14 L9 8 Z | plum/8 o -16 23 10; 16 23 10 | gold o 0 2 4", "coral/6 M-13 0 L-1 0 M11 0 L13 0"),
    "reels": ("gold+", "petrol r -18 -24 36 48 | petrol-/4 M-16 -10 L16 -14 M-16 2 L16 -2 M-16 14 L16 10 | coral r -26 -36 52 14 6; -26 22 52 14 6", "coral/5 M-18 6 Q-8 -12 0 0 Q8 12 18 -6"),
    "pins": ("paper", "steel-/5 M-22 30 L10 -14 | coral o 15 -21 13 | coral+ o 11 -25 4", "steel-/5 M22 30 L-10 -14 | petrol o -15 -21 13 | petrol+ o -19 -25 4"),
    "daisies": ("petrol+", "paper o 0 -23 11; 16 -16 11; 23 0 11; 16 16 11; 0 23 11; -16 16 11; -23 0 11; -16 -16 11 | paper o 0 0 20 | gold o 0 0 12", "petrol o 0 0 7"),
    "butterflies": ("mint+", "plum M-2 0 Q-14 -34 -32 -26 Q-42 -6 -24 4 Q-34 22 -20 28 Q-6 28 -2 6 Z M2 0 Q14 -34 32 -26 Q42 -6 24 4 Q34 22 20 28 Q6 28 2 6 Z | gold o -23 -13 6; 23 -13 6 | plum-/5 M0 -14 L0 22", "coral o 0 0 9"),
    "lemons": ("leaf+", "{ rotate(-24) | gold- r -36 -2 72 12 6 | gold- o 0 5 29 23 | gold r -36 -6 72 12 6 | gold o 0 0 29 22 | gold+ o -5 -5 18 11 | }", "leaf M-20 12 Q-14 -16 20 -14 Q16 16 -20 12 Z"),
    "doughnuts": ("mint+", "wood+ o 0 3 33 | coral o 0 -1 31 | mint+ o 0 0 11 | paper/5 M-20 -10 L-15 -14 M2 -24 L8 -22 M20 -6 L22 0 M-22 8 L-18 12 M-4 20 L2 22 M14 14 L18 10"),
    "lollies": ("rose+", "gold+/8 M0 14 L0 38 | coral M-18 16 L-18 -18 Q-18 -38 0 -38 Q18 -38 18 -18 L18 16 Z | gold r -18 -12 36 14 | petrol+ r -18 2 36 14 | paper/5 M-9 -18 Q-9 -27 -3 -29", "coral o 0 0 7"),
    "clouds": ("mint", "paper M-32 18 Q-44 14 -40 0 Q-34 -12 -22 -8 Q-14 -30 6 -24 Q20 -22 22 -8 Q40 -8 38 8 Q34 18 26 18 Z", "paper/7 M-12 8 L-6 -8 M6 8 L12 -8"),
    "moons": ("plum-", "gold+ M8 -34 A34 34 0 1 0 34 14 A27 27 0 0 1 8 -34 Z", "gold M0 -18 L5 -5 L18 0 L5 5 L0 18 L-5 5 L-18 0 L-5 -5 Z"),
    "confetti": ("paper", "coral r -38 -12 30 13 6 | petrol o 18 -24 10 | gold- r 10 14 13 28 6 | plum o -20 26 9", "petrol r -36 12 30 13 6 | coral o 18 20 10 | plum r 8 -38 13 28 6 | gold- o -22 -18 9"),
}
TOOTH = "M0 0 L32 0 L32 32 L0 32 Z M32 0 L48 0 L64 16 L64 32 Z M32 16 L48 32 L32 32 Z M0 32 L16 32 L32 48 L32 64 Z M0 48 L16 64 L0 64 Z"
BANDS = {
    "stripes": "rose+ r -4 -4 264 264 | coral r 0 -4 32 264; 64 -4 32 264; 128 -4 32 264; 192 -4 32 264",
    "gingham": "paper r -4 -4 264 264 | petrol@.45 r 0 -4 64 264; 128 -4 64 264 | petrol@.45 r -4 0 264 64; -4 128 264 64",
    "tartan": "coral r -4 -4 264 264 | plum@.55 r 32 -4 72 264 | plum@.55 r -4 32 264 72 | gold/6 M180 -10 L180 266 M-10 180 L266 180 | paper/4 M212 -10 L212 266 M-10 212 L266 212 | paper/4/10,11.33 M68 -6 L68 264 M-6 68 L264 68",
    "waves": "gold r -4 -4 264 264 | coral/18 M-32 32 Q0 -8 32 32 Q64 72 96 32 Q128 -8 160 32 Q192 72 224 32 Q256 -8 288 32 M-32 160 Q0 120 32 160 Q64 200 96 160 Q128 120 160 160 Q192 200 224 160 Q256 120 288 160 | paper/18 M-32 96 Q0 56 32 96 Q64 136 96 96 Q128 56 160 96 Q192 136 224 96 Q256 56 288 96 M-32 224 Q0 184 32 224 Q64 264 96 224 Q128 184 160 224 Q192 264 224 224 Q256 184 288 224",
    "patchwork": "rose r -4 -4 264 264 | gold r 128 -4 132 132 | petrol r -4 128 132 132 | plum r 128 128 132 132 | rose+ o 32 32 11; 96 32 11; 64 64 11; 32 96 11; 96 96 11 | coral/12 M152 -6 L152 128 M192 -6 L192 128 M232 -6 L232 128 | petrol+/12 M-6 152 L128 152 M-6 192 L128 192 M-6 232 L128 232 | plum+ o 160 160 13; 224 160 13; 192 192 13; 160 224 13; 224 224 13",
    "houndstooth": "paper r -4 -4 264 264 | " + " | ".join(f"{{ translate({x} {y}) scale(2)\nink {TOOTH}\n}}" for x in (0, 128) for y in (0, 128)),
    "pinstripes": "petrol- r -4 -4 264 264 | petrol+ r " + "; ".join(f"{x} -4 8 264" for x in range(12, 256, 32)),
    "argyle": "plum r -4 -4 264 264 | rose M64 0 L128 128 L64 256 L0 128 Z | gold M192 -128 L256 0 L192 128 L128 0 Z M192 128 L256 256 L192 384 L128 256 Z"
              " | paper/5/14,14.62 M-4.75 -9.5 L132.75 265.5 M123.25 -9.5 L260.75 265.5 M132.75 -9.5 L-4.75 265.5 M260.75 -9.5 L123.25 265.5",
    "chevrons": "rose+ r -4 -4 264 264 | " + " | ".join(f"{c}/22 M-32 {y} " + " ".join(f"L{x} {y + (32 if x % 64 == 0 else 0)}" for x in range(0, 320, 32)) for c, y in zip("petrol coral gold leaf petrol".split(), range(0, 257, 64))),
    "crosses": "leaf- r -4 -4 264 264 | " + " | ".join(f"{colour}/9 " + " ".join(f"M{x} {y} L{x + 22} {y + 22} M{x + 22} {y} L{x} {y + 22}" for x in range(21 + 64 * shift, 256, 128) for y in range(21 + 64 * up, 256, 128)) for colour, shift, up in (("paper", 0, 0), ("gold+", 1, 1), ("coral+", 1, 0), ("coral+", 0, 1))),
}


def cloth():
    for name, (ground, motif, *between) in PATTERN.items():
        places = [(motif, 64, 64), (motif, 192, 192)] + [(b, x, 256 - x) for b in between for x in (64, 192)]
        save("pattern/" + name, 256, f"{ground} r -4 -4 264 264\n" + "\n".join(f"{{ translate({x} {y}) scale(1.4)\n{m}\n}}" for m, x, y in places))
    for name, text in BANDS.items(): save("pattern/" + name, 256, text)


# ---------------------------------------------------------------- stamps, colours, flags, photo moods
STAMP = dict(heart="M48 82 C4 52 14 18 34 18 Q44 18 48 31 Q52 18 62 18 C82 18 92 52 48 82 Z", star="M48 12 L59 36 L84 39 L65 57 L70 83 L48 70 L26 83 L31 57 L12 39 L37 36 Z",
             leaf="M20 78 Q8 22 78 16 Q88 76 20 78 Z", moon="M58 12 A36 36 0 1 0 84 64 A32 32 0 0 1 58 12 Z", bow="M48 48 Q18 16 10 32 Q8 62 14 68 Q24 74 48 52 Q72 74 82 68 Q88 62 86 32 Q78 16 48 48 Z",
             flower="M48 34 Q34 8 52 10 Q70 14 60 36 Q84 26 86 44 Q84 60 62 56 Q78 76 62 84 Q46 86 48 62 Q36 86 24 76 Q14 62 36 52 Q10 48 14 32 Q24 18 42 36 Z",
             drop="M48 10 Q82 50 74 68 Q66 86 48 86 Q30 86 22 68 Q14 50 48 10 Z", cloud="M18 74 Q6 72 8 58 Q12 46 26 48 Q32 24 52 30 Q70 28 72 48 Q90 48 88 64 Q84 74 74 74 Z")
REELS = "43263F FFF8EE E8614E F2876B FFBE4A FFE08A 9CCB9E 4E9C86 2A8586 8ACBC4 6FA3C7 3F6E9B A9689A 7C3F6E E9A6A0 A8694C".split()
FLAGS = """fr v 3F5C9B FFF8EE D9483F
it v 4E9C66 FFF8EE D9483F
be v 43263F FFBE4A D9483F
ie v 4E9C66 FFF8EE F08A4A
mx v 4E9C66 FFF8EE D9483F | #A8694C o 36 24 5
ro v 3F5C9B FFBE4A D9483F
pe v D9483F FFF8EE D9483F
ng v 4E9C66 FFF8EE 4E9C66
de h 43263F D9483F FFBE4A
nl h D9483F FFF8EE 3F5C9B
ru h FFF8EE 3F5C9B D9483F
at h D9483F FFF8EE D9483F
hu h D9483F FFF8EE 4E9C66
es h D9483F FFBE4A D9483F | #D9483F r 14 20 7 8 2
in h F08A4A FFF8EE 4E9C66 | #3F5C9B/2 o 36 24 4.5
ar h 8AC0DC FFF8EE 8AC0DC | #FFBE4A o 36 24 4.5
co h FFBE4A 3F5C9B D9483F
ee h 5B8FC7 43263F FFF8EE
ua h 5B8FC7 5B8FC7 FFBE4A | #FFBE4A r 3 24 66 8
pl h FFF8EE FFF8EE D9483F | #D9483F r 3 24 66 8
id h D9483F D9483F FFF8EE | #FFF8EE r 3 24 66 8
th h D9483F FFF8EE D9483F | #3F5C9B r 3 19 66 10
pt v 4E9C66 D9483F D9483F | #FFBE4A o 25 24 6
br h 4E9C66 4E9C66 4E9C66 | #FFBE4A M36 8 L62 24 L36 40 L10 24 Z | #3F5C9B o 36 24 8
jp h FFF8EE FFF8EE FFF8EE | #D9483F o 36 24 10
cn h D9483F D9483F D9483F | #FFBE4A M17 9 L19 15 L25 15 L20 19 L22 25 L17 21 L12 25 L14 19 L9 15 L15 15 Z | #FFBE4A o 30 10 1.8; 34 15 1.8; 34 21 1.8; 30 26 1.8
vn h D9483F D9483F D9483F | #FFBE4A M36 12 L39 21 L48 21 L41 27 L44 36 L36 30 L28 36 L31 27 L24 21 L33 21 Z
kr h FFF8EE FFF8EE FFF8EE | #D9483F M26 24 A10 10 0 0 1 46 24 Q41 29 36 24 Q31 19 26 24 Z | #3F5C9B M26 24 A10 10 0 0 0 46 24 Q41 29 36 24 Q31 19 26 24 Z | ink/2.5 M14 14 L19 10 M53 38 L58 34 M53 10 L58 14 M14 34 L19 38
tr h D9483F D9483F D9483F | #FFF8EE M34 14 A11 11 0 1 0 34 34 A9 9 0 1 1 34 14 Z | #FFF8EE o 42 24 3
se h 3F6E9B 3F6E9B 3F6E9B | #FFBE4A r 22 3 8 42; 3 20 66 8
dk h D9483F D9483F D9483F | #FFF8EE r 22 3 8 42; 3 20 66 8
no h D9483F D9483F D9483F | #FFF8EE r 20 3 12 42; 3 18 66 12 | #3F5C9B r 23 3 6 42; 3 21 66 6
ch h D9483F D9483F D9483F | #FFF8EE r 32 12 8 24; 24 20 24 8
gb h 3F5C9B 3F5C9B 3F5C9B | #FFF8EE/6 M6 6 L66 42 M66 6 L6 42 | #D9483F/2.5 M6 6 L66 42 M66 6 L6 42 | #FFF8EE r 29 2 14 44; 2 17 68 14 | #D9483F r 32 2 8 44; 2 20 68 8
us h D9483F D9483F D9483F | #FFF8EE r 2.5 9 67 6; 2.5 21 67 6; 2.5 33 67 6 | #3F5C9B r 2.5 2.5 31 25 | paper o 9 9 1.8; 18 9 1.8; 27 9 1.8; 9 15 1.8; 18 15 1.8; 27 15 1.8; 9 21 1.8; 18 21 1.8; 27 21 1.8
ca v D9483F FFF8EE D9483F | #D9483F M36 11 L39 17 L44 15 L42 22 L48 24 L41 29 L37 30 L37 36 L35 36 L35 30 L31 29 L24 24 L30 22 L28 15 L33 17 Z"""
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
    for i, (name, path) in enumerate(STAMP.items()):
        c = "coral gold leaf plum rose coral petrol mint".split()[i]
        save("stamp/" + name, 96, f"{c} {path}")
        save(f"stamp/{name}_1", 96, f"{{ translate(2 5)\nink@.22 {path}\n}}")
        save(f"stamp/{name}_xz", 96, f'<path d="{path}" fill="#FFF8EE" stroke="#E8614E" stroke-width="13" stroke-linejoin="round"/>\n<path d="{path}" fill="#FFF8EE" stroke="#FFF8EE" stroke-width="6" stroke-linejoin="round"/>')
    for i, c in enumerate(REELS, 1):
        dye("c", "#" + c)
        save(f"reel/{i:02}", 96, "c r 22 18 52 60 8\nc- r 58 18 16 60 6\nc+/4 M27 33 L54 29 M27 46 L54 42 M27 59 L54 55\nwood- r 13 77 70 13 6\nwood+ r 13 74 70 12 6\nwood- r 13 9 70 13 6\nwood+ r 13 6 70 12 6")
    for row in FLAGS.splitlines():
        name, way, a, b, c, *more = row.split(None, 5)
        at, tones, bands = {"v": (3, 25, 47, 69), "h": (3, 17, 31, 45)}[way], (a, b, c), []
        for i in range(3):  # a band reaches one unit under the next: no seams
            if i and tones[i] == tones[i - 1]: continue
            end = next((k for k in range(i, 3) if tones[k] != tones[i]), 3)
            x, wide = at[i], at[end] - at[i] + (end < 3)
            bands.append(f"#{tones[i]} r " + (f"{x} 3 {wide} 42" if way == "v" else f"3 {x} 66 {wide}"))
        save("flag/" + name, (72, 50), "ink@.16 r 3 5 66 43\n" + "\n".join(bands) + "\n" + "".join(more).lstrip("| "))
    for row in MOODS.splitlines():
        name, tint, *n = row.split()
        m = lambda c: mood(c, tint, *map(float, n))
        save("filter/" + name, 96, f"{m('#FFE3B8')} r 4 4 88 88 14\n{m('#8ACBC4')} M18 4 L78 4 Q92 4 92 18 L92 42 Q50 30 4 46 L4 18 Q4 4 18 4 Z\n{m('#FFE08A')} o 72 24 10\n{m('#4E9C86')} M4 66 Q30 44 60 60 Q80 50 92 60 L92 78 Q92 92 78 92 L18 92 Q4 92 4 78 Z\n"
             f"{m('#E8614E')} M38 34 Q44 36 48 42 Q52 36 58 34 L56 52 L72 82 Q48 92 24 82 L40 52 Z\n{m('#B9403F')} M58 34 Q53 36 50 42 L50 52 L60 85 Q66 84 72 82 L56 52 Z\n{m('#FFF8EE')} r 38 49 20 7 3")


# ---------------------------------------------------------------- gift boxes and decorations
GIFTS = {  # box, then lid
    "parcel": ("wood+ r 24 62 80 54 5 | wood M84 62 L104 62 L104 111 Q104 116 99 116 L84 116 Z | coral r 58 62 12 54", "wood+ r 18 48 92 20 6 | wood M88 48 L104 48 Q110 48 110 54 L110 62 Q110 68 104 68 L88 68 Z | coral r 58 48 12 20 | coral/5 M64 48 Q40 22 32 36 Q34 50 64 48 Q88 22 96 36 Q94 50 64 48 | gold- o 64 49 10 | gold o 64 46 10 | #A85C22 o 61 46 2; 67 46 2"),
    "hatbox": ("rose+ M22 58 L106 58 L106 104 Q64 124 22 104 Z | plum r 32 58 10 49; 52 58 10 54; 72 58 10 53 | rose M90 58 L106 58 L106 104 Q98 108 90 111 Z", "plum- M14 46 L114 46 L114 60 Q64 82 14 60 Z | plum o 64 46 50 17 | plum+ o 64 44 42 12 | gold M64 42 Q38 14 32 28 Q32 44 64 42 Q96 44 96 28 Q90 14 64 42 Z | gold+ o 64 41 7"),
    "chest": ("petrol r 16 64 96 52 8 | petrol- M88 64 L112 64 L112 108 Q112 116 104 116 L88 116 Z | petrol+/3.5/7,7 M26 108 L82 108 | gold r 24 64 10 52; 94 64 10 52", "petrol M16 68 L16 56 Q18 30 64 30 Q110 30 112 56 L112 68 Z | petrol- M90 34 Q110 40 112 56 L112 68 L90 68 Z | petrol+/5 M26 52 Q30 42 46 39 | gold M24 68 L24 46 Q28 40 34 37 L34 68 Z M94 68 L94 37 Q100 40 104 46 L104 68 Z | gold- r 52 58 24 26 6 | gold r 52 56 24 24 6 | #A85C22 o 64 66 4 | #A85C22/3.5 M64 66 L64 73"),
}
DECORATION = """= bow
coral M48 46 Q18 14 8 30 Q6 62 12 68 Q22 74 48 50 Z | coral- M48 46 Q78 14 88 30 Q90 62 84 68 Q74 74 48 50 Z | coral+/4 M16 34 Q20 30 28 36 | coral-/4 M40 46 Q28 42 20 46 | #8F2F33/4 M56 46 Q68 42 76 46 | gold- r 38 35 20 26 8 | gold r 38 33 20 24 8
= long_bow
petrol M44 40 L18 88 L34 82 L44 90 L52 46 Z | petrol- M52 40 L78 88 L62 82 L52 90 L46 46 Z | petrol+ M48 36 Q20 6 12 20 Q8 48 14 54 Q24 60 48 40 Z | petrol M48 36 Q76 6 84 20 Q88 48 82 54 Q72 60 48 40 Z | petrol-/4 M40 36 Q28 32 22 36 M56 36 Q68 32 74 36 | paper o 48 38 8
= rose
rose- o 48 50 38 | rose o 48 46 38 | rose+ M48 12 Q78 14 76 44 Q72 70 46 68 Q24 64 26 44 Q30 26 48 28 Q64 30 62 46 Q58 58 46 54 Q38 50 42 42 | rose-/4 M46 54 Q36 48 42 42 Q56 36 60 48 Q58 66 42 66 Q24 60 28 40 Q38 22 58 26 Q76 34 74 54
= round_gem
gold- o 48 51 37 | gold o 48 47 37 | coral- o 48 47 28 | coral M48 19 L68 27 L76 47 L68 67 L48 75 L28 67 L20 47 L28 27 Z | coral+ M36 35 L60 35 L66 47 L60 60 L36 60 L30 47 Z | rose+ M36 35 L60 35 L48 47 Z | paper/4 M26 40 L31 30
= drop_gem
gold/4 o 48 10 5 | petrol M48 14 Q82 54 74 70 Q66 88 48 88 Q30 88 22 70 Q14 54 48 14 Z | petrol+ M48 14 Q24 50 24 62 L48 56 Z | mint+ M48 56 L24 62 Q26 80 44 87 Z | petrol- M48 56 L74 64 Q70 84 52 88 Z | paper/4 M36 46 L42 36
= heart_gem
plum M48 86 L10 46 L10 28 L24 14 L38 14 L48 26 L58 14 L72 14 L86 28 L86 46 Z | plum+ M10 28 L24 14 L38 14 L48 26 L30 42 L10 46 Z | #C78BB8 M48 26 L66 42 L48 86 L30 42 Z | plum- M86 46 L66 42 L48 86 Z | paper/4 M20 30 L26 24
= pearls
paper- o 18 34 12; 32 54 13; 52 62 14; 72 52 13; 84 32 11 | paper o 17 32 11.5; 31 52 12.5; 51 60 13.5; 71 50 12.5; 83 30 10.5 | mint M51 74 Q60 86 51 92 Q42 86 51 74 Z | paper+ o 13 28 3.5; 27 47 4; 46 55 4.5; 67 46 4; 80 27 3
= gold_button
gold- o 48 52 38 | gold+ o 48 46 38 | gold o 48 47.5 36.5 | gold-/3.5 o 48 46 24 | #A85C22 o 41 39 5; 55 39 5; 41 53 5; 55 53 5 | paper/5 M20 38 Q25 22 38 17
= felt_flower
coral o 48 22 17; 73 40 17; 64 69 17; 32 69 17; 23 40 17 | coral-/3/5,5 M48 34 L48 20 M60 44 L73 40 M55 58 L63 68 M41 58 L33 68 M36 44 L23 40 | gold- o 48 49 14 | gold o 48 47 14 | gold+ o 44 43 3.5
= tassel
gold/5 M48 22 Q36 4 48 4 Q60 4 48 22 | plum o 48 28 12 | plum M36 42 L60 42 L68 90 L28 90 Z | plum- M54 42 L60 42 L68 90 L58 90 Z | plum+/3 M42 50 L38 84 M49 50 L49 84 | gold- r 34 37 28 9 4 | gold r 34 35 28 8 4
= heart_patch
rose- M48 87 L28 71 Q12 56 12 40 Q14 20 30 20 Q42 20 48 33 Q54 20 66 20 Q82 20 84 40 Q84 56 68 71 Z | rose M48 83 L28 67 Q12 52 12 36 Q14 16 30 16 Q42 16 48 29 Q54 16 66 16 Q82 16 84 36 Q84 52 68 67 Z | paper/4/7,7 M48 74 L33 61 Q20 49 20 37 Q22 24 31 24 Q40 26 48 40 Q56 26 65 24 Q74 24 76 37 Q76 49 63 61 Z
= star_patch
gold- M48 11 L60 36 L88 39 L67 58 L73 86 L48 72 L23 86 L29 58 L8 39 L36 36 Z | gold M48 7 L60 32 L88 35 L67 54 L73 82 L48 68 L23 82 L29 54 L8 35 L36 32 Z | plum/4/7,7 M48 20 L56 37 L75 40 L61 53 L65 70 L48 61 L31 70 L35 53 L21 40 L40 37 Z
= lace_flower
rose- o 48 18 13; 70 27 13; 79 49 13; 70 71 13; 48 80 13; 26 71 13; 17 49 13; 26 27 13 | rose+ o 48 15 13; 70 24 13; 79 46 13; 70 68 13; 48 77 13; 26 68 13; 17 46 13; 26 24 13 | rose+ o 48 46 31 | rose- o 48 16 4.5; 69 25 4.5; 78 46 4.5; 69 67 4.5; 48 76 4.5; 27 67 4.5; 18 46 4.5; 27 25 4.5; 55 29 3; 65 39 3; 65 53 3; 55 63 3; 41 63 3; 31 53 3; 31 39 3; 41 29 3 | rose o 48 48 10 | paper o 48 45 10
= pompom
rose- M48 10 L55 16 L64 13 L68 21 L78 22 L78 31 L87 36 L83 45 L89 53 L82 59 L83 69 L74 72 L70 81 L61 80 L54 88 L47 82 L37 86 L33 78 L23 77 L22 68 L12 63 L16 54 L8 46 L15 39 L13 29 L22 26 L25 16 L35 18 Z | rose M46 10 L53 15 L62 13 L66 21 L75 22 L75 31 L83 36 L79 44 L84 52 L77 58 L77 67 L69 69 L64 77 L56 75 L48 81 L42 75 L33 77 L30 69 L21 67 L21 58 L13 52 L18 44 L13 36 L21 31 L21 22 L30 21 L34 13 Z | rose+/5 M46 38 L46 24 M38 42 L26 34 M40 52 L32 64 M54 52 L62 62 M56 42 L68 34 | rose-/4 M34 48 L24 50 M47 58 L47 68 M60 49 L70 50 M38 30 L34 23 M55 30 L59 23
= feather
petrol M26 86 Q14 62 30 38 Q50 16 82 10 Q84 32 68 56 Q50 78 26 86 Z | petrol+ M25 82 Q14 60 30 36 Q50 14 80 8 Q80 30 64 52 Q46 74 25 82 Z | petrol/4 M36 64 L25 56 M45 52 L34 40 M56 38 L48 25 M37 63 L52 64 M47 50 L63 49 M58 36 L73 33 | paper/4 M16 92 L40 60 L76 13
= ruffle
plum M10 36 L86 36 L90 76 Q84 84 78 76 Q72 84 66 76 Q60 84 54 76 Q48 84 42 76 Q36 84 30 76 Q24 84 18 76 Q12 84 6 76 Z | plum+ M10 36 L86 36 L90 70 Q84 78 78 70 Q72 78 66 70 Q60 78 54 70 Q48 78 42 70 Q36 78 30 70 Q24 78 18 70 Q12 78 6 70 Z | plum/4 M20 42 L18 62 M32 42 L30 62 M43 42 L42 62 M54 42 L54 62 M65 42 L66 62 M76 42 L78 62 | plum- r 4 28 88 15 7 | plum r 4 25 88 15 7 | gold+/4/7,7 M12 32 L84 32
= zipper
petrol- r 28 6 40 88 8 | petrol r 28 3 40 88 8 | gold/5 M41 44 L49 44 M47 51 L55 51 M41 58 L49 58 M47 65 L55 65 M41 72 L49 72 M47 79 L55 79 | gold- r 39 13 18 18 6 | gold r 39 10 18 18 6 | gold-/5 M48 24 Q38 28 40 40 Q48 52 56 40 Q58 28 48 24
= rosette
petrol- M34 52 L22 90 L33 85 L42 92 L50 56 Z M62 52 L74 90 L63 85 L54 92 L46 56 Z | petrol M48 10 L56 14 L64 12 L69 19 L77 21 L78 30 L84 36 L81 44 L84 52 L77 57 L74 65 L66 66 L59 72 L51 69 L43 72 L36 66 L28 65 L25 57 L18 52 L20 44 L17 36 L23 30 L24 21 L32 19 L38 12 Z | petrol+ M48 6 L56 10 L64 8 L69 15 L77 17 L78 26 L84 32 L81 40 L84 48 L77 53 L74 61 L66 62 L59 68 L51 65 L43 68 L36 62 L28 61 L25 53 L18 48 L20 40 L17 32 L23 26 L24 17 L32 15 L38 8 Z | petrol/4 M50 20 L50 13 M61 23 L65 17 M69 32 L76 29 M70 43 L77 45 M62 53 L66 58 M50 56 L50 62 M39 53 L35 58 M31 43 L24 45 M32 32 L25 29 M39 23 L35 17 | paper- o 50 40 15 | paper o 50 37 15 | coral o 46 33 3; 54 33 3; 46 41 3; 54 41 3
= butterfly
gold- M46 50 Q34 20 16 18 Q4 32 14 50 Q22 58 32 56 Q16 64 24 80 Q38 86 46 64 Z M50 50 Q62 20 80 18 Q92 32 82 50 Q74 58 64 56 Q80 64 72 80 Q58 86 50 64 Z | gold M46 46 Q34 16 16 14 Q4 28 14 46 Q22 54 32 52 Q16 60 24 76 Q38 82 46 60 Z M50 46 Q62 16 80 14 Q92 28 82 46 Q74 54 64 52 Q80 60 72 76 Q58 82 50 60 Z | coral o 22 31 6; 74 31 6; 32 67 4.5; 64 67 4.5 | plum/8 M48 30 L48 72 | plum/3 M47 28 Q44 16 36 12 M49 28 Q52 16 60 12
= safety_pin
gold/5 M80 20 L16 20 Q4 22 6 32 Q12 42 22 38 L80 40 | gold- r 74 17 16 28 7 | gold r 74 14 16 28 7 | gold-/4 M48 38 L48 50 | coral- M48 90 Q28 74 29 63 Q34 50 48 61 Q62 50 67 63 Q68 74 48 90 Z | coral M48 86 Q28 70 29 59 Q34 46 48 57 Q62 46 67 59 Q68 70 48 86 Z | coral+/4 M36 60 Q37 56 41 56"""


def prizes():
    for name, (box, lid) in GIFTS.items():
        shade = "ink@.14 o 64 118 48 6\n"
        save("gift_" + name, 128, shade + box + "\n" + lid)
        save(f"gift_{name}_open", 128, shade + f"gold+@.5 M30 66 L10 14 L118 14 L98 66 Z\n{box}\ngold+ o 64 64 38 7\n{{ translate(22 -6) rotate(14 64 50) scale(.8)\n{lid}\n}}")
    for name, text in table(DECORATION): save("decoration/" + name, 96, text)


if __name__ == "__main__":
    for family in (stickers, people, makeup, hair, rounds, cloth, boards, prizes): family()
