"""Draws the photo filters' pictures in content/art/filter.

A row says what black to white become, each channel by itself; a spot lies over the photo, from its middle to its corners;
a wash from its upper to its lower edge. The shaders "Filter - …" say how each is laid on."""
import os
import sys

FOLDER = os.path.join(os.environ["INTO"], "art", "filter")

ROWS = dict(
    goldleafMap="#1C0C06 #74421A #C98A2C #F4CC68 #FFF6D0",
    charcoalMap="#17131A #4E4852 #8C868E #C6C0C2 #FDF9F4",
    contrastMap="#000004 #1E1B24 #7C7B78 #E4E2DA #FFFFFF",
    duskCurves="#1E1448 #4C3C78 #8E6E96 #D6A896 #FFE2C0",
    duneMap="#4A3828 #80684E #AC9678 #C8BA9C #E6DCC4",
    vividMap="#000008 #342E3C #90868C #ECE4E0 #FFFFFF",
    morningCurves="#34365A #64688A #A0A6AC #DCDED0 #FFFDF0",
    morningMap="#0E0A18 #453F46 #8A8480 #CFC9BE #FFFFFF",
    dawnMap="#3E2A58 #7C6092 #B492B2 #E4C0C8 #FFEAE4",
    emberCurves="#200A14 #61382F #AF7858 #EDBB8C #FFF2D8",
    emberColorShift="#0C0412 #4A3B3C #90807A #D6C8B6 #FFFAF0",
    steelProcess="#141A2B #46505E #86909A #C8D0D2 #F8FCFA",
    steelContrast="#04060E #34363E #808080 #D0D0CE #FFFFFF",
    steelLuma="#0A1220 #3E4A55 #7E8A90 #C2CCCC #FFFFFF",
    meadowMap="#183020 #486C40 #84AC68 #C0DC98 #F4FFD8",
    lakeMap="#042840 #1C6084 #4CA0B8 #88D0DC #D4FAFF",
    honeyMap="#2A1610 #6E4C2C #B88E54 #EFCB8C #FFF8DC",
    honeyGradientMap="#3A1C14 #8A5A2C #D09E4C #F6D68E #FFFAE4",
    apricotMap="#38181C #84503C #CC8C60 #F4C094 #FFF0DC",
    apricotGradientMap="#5A2E3C #A8685C #E2A07C #F8CFA6 #FFF4E0",
    rosyMap="#401838 #88486C #CC7C98 #F4B0BC #FFECF0",
    retromap="#183C48 #446C6C #80987C #B4BC90 #E0E8BC",
    frostMap="#183860 #3C78A4 #70B0CC #A4DCEC #E8FCFF",
)
# Laid on whole, these would make skin green or purple: so much of each photo's own tones stays.
MILDER = dict(dawnMap=.45, meadowMap=.5, lakeMap=.5, rosyMap=.5, retromap=.5, frostMap=.45, duskCurves=.35, emberCurves=.6, honeyMap=.4)


def milder(colours, own):
    tones = [[int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in colours.split()]
    mixed = [[round(v * (1 - own) + 255 * k / (len(tones) - 1) * own) for v in tone] for k, tone in enumerate(tones)]
    return " ".join("#%02X%02X%02X" % tuple(tone) for tone in mixed)


# Colour and strength in the middle, half way out, and in the corners.
SPOTS = dict(
    vignetteMap="#FFFFFF 1  #FFFFFF 1  #B094A4 1",
    edgeBurn="#FFFFFF 1  #FFF6E6 1  #8A5638 1",
    duskEdgeBurn="#FFFFFF 1  #FFF4EC 1  #C49AA8 1",
    duneVignette="#FFF4DC .5  #C8A884 .12  #5A3B2C .6",
    blackboard1024="#FFFFFF .25  #B8A8A0 .10  #4A3440 .4",
    frostBackground="#FFFFFF .5  #DCEAF2 .25  #8FA8C0 .4",
    morningBlowout="#FFFBE8 .55  #FFE9C4 .25  #B89AA0 .2",
    steelBlowout="#FFFFFF .35  #B8C4CC .10  #2A3444 .6",
    retroblowout="#FFF6D0 .35  #D8B890 .12  #3C2E3A .6",
    softLight="#FFE8C8 .35  #FFD2A8 .15  #6B4A6A .3",
    emberSoftLight="#FFD9A0 .25  #F0A878 .10  #5A2430 .4",
    honeySoftLight="#FFE9A8 .25  #FFD080 .10  #8A5428 .3",
)
# Above, half way down, below.
WASHES = dict(
    overlayMap="#FFE9C8 .25  #C8A8A0 .08  #7A5A78 .25",
    morningOverlayMap="#FFDDB0 .35  #F0D0C8 .12  #8FA8C8 .25",
    emberOverlayMapWarm="#FFC888 .2  #E89060 .1  #7A3848 .25",
    duskMetal="#F0B890 .3  #B88098 .15  #4A3A70 .35",
    emberMetal="#F8D8A8 .15  #C8906C .05  #5A3040 .2",
    honeyMetal="#FFF0C0 .3  #E8B860 .12  #A86830 .25",
    steelScreen="#C8DCEC .2  #8098B0 .08  #405468 .15",
)


def stops(colours):
    last = len(colours) - 1
    return "".join(f'<stop offset="{100 * i / last:g}%" stop-color="{c}"' + (f' stop-opacity="{a}"' if a != "1" else "") + "/>"
                   for i, (c, a) in enumerate(colours))


def save(name, wide, high, gradient):
    if sys.argv[1:] and not ("filter/" + name).startswith(tuple(sys.argv[1:])):
        return
    with open(os.path.join(FOLDER, name + ".svg"), "w") as file:
        file.write(f'<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {wide} {high}">\n<defs>{gradient}</defs>\n'
                   f'<rect x="-4" y="-4" width="{wide + 8}" height="{high + 8}" fill="url(#g)"/>\n</svg>\n')


def linear(x, y, colours):
    return f'<linearGradient id="g" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="{x}" y2="{y}">{stops(colours)}</linearGradient>'


os.makedirs(FOLDER)
for name, text in ROWS.items():
    text = milder(text, MILDER.get(name, 0))
    save(name, 256, 4, linear(256, 0, [(c, "1") for c in text.split()]))
for kind in SPOTS, WASHES:
    for name, text in kind.items():
        words = text.split()
        colours = list(zip(words[::2], words[1::2]))
        save(name, 256, 256, linear(0, 256, colours) if kind is WASHES else
             f'<radialGradient id="g" gradientUnits="userSpaceOnUse" cx="128" cy="128" r="181">{stops(colours)}</radialGradient>')
