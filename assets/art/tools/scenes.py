"""Writes the large pictures behind the screens: scene-*.svg. Leaves are scattered with a fixed seed."""
import math, os, random, re, sys
from kit import PARTS, Part, curve, n, n1, write

LEAF = ["M0 0C-9 -3 -20 -6 -30 -7C-38 -8 -44 -10 -46 -14C-45 -30 -30 -48 -12 -50C-6 -51 -3 -48 -2 -46L0 -22L3 -46C5 -50 9 -51 14 -50C30 -46 44 -30 46 -14C43 -10 38 -8 30 -7C20 -6 9 -3 0 0ZM-1.5 -1C-1 12 -3 22 -8 33L-4 33C1 22 2.5 12 1.5 -1Z",
        "M0 0C-7 -6 -16 -12 -27 -16C-34 -18 -38 -22 -38 -27C-34 -38 -20 -48 -4 -49C14 -50 30 -42 37 -28C39 -22 36 -17 30 -15C18 -11 8 -7 0 0ZM-1.5 -1C-1 12 2 22 7 32L10 30C5 22 2 12 1.5 -1Z"]


def leaves(rnd, spots, count, size, light, tones, squash=1.0):
    """Leaves around the spots (x, y, spread). light(x, y) gives 0..1; tones runs from dark to bright."""
    out = []
    for _ in range(count):
        x, y, s = rnd.choice(spots)
        px, py = rnd.gauss(x, s), rnd.gauss(y, s * .62)
        l = max(0, min(.999, light(px, py) + rnd.gauss(0, .13)))
        out.append((l + rnd.random() * .5, px, py, rnd.uniform(*size), rnd.uniform(120, 240) if rnd.random() < .75 else rnd.uniform(0, 360), rnd.randrange(2), tones[int(l * len(tones))]))
    out.sort()
    by = ""
    for _, x, y, s, r, k, t in out:
        by += f'<use href="#l{k}" fill="{t}" transform="translate({x:.0f} {y:.0f}) rotate({r:.0f}) scale({n(round(s, 2))} {n(round(s * squash, 2))})"/>\n'
    return by


def branch(pts, w0, w1, fill):
    """A tapering limb through the points."""
    L, R, N = [], [], len(pts)
    for i, (x, y) in enumerate(pts):
        a, b = pts[max(0, i - 1)], pts[min(N - 1, i + 1)]
        dx, dy = b[0] - a[0], b[1] - a[1]; l = math.hypot(dx, dy) or 1
        w = (w0 + (w1 - w0) * i / (N - 1)) / 2
        L.append((x - dy / l * w, y + dx / l * w)); R.append((x + dy / l * w, y - dx / l * w))
    L[0] += (1,); R[0] += (1,); L[-1] += (1,); R[-1] += (1,)
    return f'<path d="{curve(L + R[::-1])}" fill="{fill}"/>\n'


def spray(pts, width, count, end=1.2):
    """A painted branch with single leaves on both sides, like gold on a lacquer screen."""
    s = branch(pts, width, end, "#7A5C2A")
    for i in range(count):
        t = (i + .6) / count * (len(pts) - 1); k = min(int(t), len(pts) - 2); f = t - k
        x, y = pts[k][0] + (pts[k + 1][0] - pts[k][0]) * f, pts[k][1] + (pts[k + 1][1] - pts[k][1]) * f
        side, size = (1 if i % 2 else -1), (.36, .28, .32, .4)[i % 4]
        a = math.degrees(math.atan2(pts[k + 1][1] - pts[k][1], pts[k + 1][0] - pts[k][0])) + 90 + side * (64 + 14 * (i % 3))
        dx, dy = 34 * size * math.sin(math.radians(a)), -34 * size * math.cos(math.radians(a))
        s += f'<use href="#l{i % 2}" transform="translate({x + dx:.0f} {y + dy:.0f}) rotate({a:.0f}) scale({size})"/>'
    return s + "\n"


def lantern(x, y, s, lit=1.0):
    """Silk lantern; x y is the middle of its body. One that isn't lit has no string either."""
    ribs = "".join(f'<path d="M0 -31C{k} -28 {k} 28 0 31" fill="none" stroke="#B9471F" stroke-opacity=".5" stroke-width="1.2"/>' for k in (-42, -24, 24, 42))
    glow = f'<circle r="150" fill="url(#glow)" opacity="{lit}"/>\n<path d="M0 -400V-38" stroke="#1A0D08" stroke-width="2"/>\n' if lit else ""
    return f'''<g transform="translate({x} {y}) scale({s})">
{glow}<ellipse rx="36" ry="32" fill="url(#lan)"/>{ribs}<path d="M0 -31V31" stroke="#B9471F" stroke-opacity=".5" stroke-width="1.2"/>
<path d="M-17 -37H17L20 -29H-20ZM-20 29H20L17 36H-17Z" fill="#5A2413"/><path d="M-17 -37H17M-17 36H17" stroke="#E0A54A" stroke-width="1.6"/>
<path d="M-3 36H3L4 46H-4ZM-4 47H4L6 76H-6Z" fill="#C8371F"/><circle cy="47" r="3.6" fill="#E0A54A"/>
</g>
'''


GLOW = '''<radialGradient id="glow"><stop offset="0" stop-color="#FFC873" stop-opacity=".62"/><stop offset=".28" stop-color="#FFB050" stop-opacity=".26"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<radialGradient id="lan" cx=".5" cy=".55" r=".62"><stop offset="0" stop-color="#FFF3CF"/><stop offset=".45" stop-color="#FFC163"/><stop offset="1" stop-color="#E0612A"/></radialGradient>
''' + "\n".join(f'<path id="l{i}" d="{d}"/>' for i, d in enumerate(LEAF))


def save(name, note, defs, body, w=1280, h=720, left=0):
    with open(os.path.join(PARTS, name + ".svg"), "w", encoding="utf-8") as f:
        f.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{w}" height="{h}" viewBox="{left} 0 {w} {h}">\n<!-- size {w}x{h}; {note} -->\n<defs>\n{defs.strip()}\n</defs>\n{body.strip()}\n</svg>\n')


def lobby():
    """0 to 1280 is what a window of 16:9 shows. Whoever stands in the gate is at 36 % of the picture, and so of each window."""
    rnd = random.Random(7)
    cx, cy, r = 462, 352, 262
    defs = GLOW + f'''
<linearGradient id="wall" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="1280" y2="0"><stop offset="0" stop-color="#0D302E"/><stop offset=".34" stop-color="#1B4E48"/><stop offset=".62" stop-color="#133B38"/><stop offset="1" stop-color="#0A2525"/></linearGradient>
<linearGradient id="down" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#031010" stop-opacity=".7"/><stop offset=".15" stop-color="#031010" stop-opacity=".06"/><stop offset=".7" stop-color="#031010" stop-opacity="0"/><stop offset="1" stop-color="#031010" stop-opacity=".5"/></linearGradient>
<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#1C4452"/><stop offset=".3" stop-color="#3F6A6C"/><stop offset=".52" stop-color="#A98E6A"/><stop offset=".66" stop-color="#E8AE6B"/><stop offset=".72" stop-color="#F4C583"/></linearGradient>
<linearGradient id="sea" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#D9A468"/><stop offset=".4" stop-color="#7C8270"/><stop offset="1" stop-color="#2F5556"/></linearGradient>
<linearGradient id="ring" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#8A4E30"/><stop offset=".5" stop-color="#4E2417"/><stop offset="1" stop-color="#26100B"/></linearGradient>
<linearGradient id="brass" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#F6D793"/><stop offset=".5" stop-color="#B98540"/><stop offset="1" stop-color="#7C5423"/></linearGradient>
<linearGradient id="floor" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#3A2018"/><stop offset="1" stop-color="#150B09"/></linearGradient>
<linearGradient id="screen" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#231712"/><stop offset=".6" stop-color="#171615"/><stop offset="1" stop-color="#0E1514"/></linearGradient>
<radialGradient id="moon"><stop offset="0" stop-color="#FFF6DC"/><stop offset=".8" stop-color="#FCE5B4"/><stop offset="1" stop-color="#F3CD8B"/></radialGradient>
<radialGradient id="halo"><stop offset="0" stop-color="#FFE9BC" stop-opacity=".6"/><stop offset="1" stop-color="#FFE9BC" stop-opacity="0"/></radialGradient>
<radialGradient id="pool"><stop offset="0" stop-color="#FFBE6B" stop-opacity=".5"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<clipPath id="gate"><circle cx="{cx}" cy="{cy}" r="{r}"/></clipPath>
<filter id="b2" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="2"/></filter>
<filter id="b6" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="7"/></filter>'''
    b = '<rect x="-144" width="1680" height="720" fill="url(#wall)"/>\n'
    # lacquer screen on the right, painted with a quiet gold branch
    b += '<g>'
    for i in range(5):
        x = 800 + i * 152
        b += f'<rect x="{x}" y="70" width="150" height="540" fill="url(#screen)"/><rect x="{x + .75}" y="70.75" width="148.5" height="538.5" fill="none" stroke="#7C5423" stroke-opacity=".8" stroke-width="1.5"/><path d="M{x + 16} 80H{x + 134}A6 6 0 0 0 {x + 140} 86V594A6 6 0 0 0 {x + 134} 600H{x + 16}A6 6 0 0 0 {x + 10} 594V86A6 6 0 0 0 {x + 16} 80Z" fill="none" stroke="#B98540" stroke-opacity=".35"/>'
    b += '</g>\n'
    b += '<g fill="#8A6A30" fill-opacity=".62">' + spray([(1570, 176), (1490, 214), (1400, 190), (1330, 196), (1253, 214)], 12, 8, 7) + spray([(1253, 214), (1200, 216), (1130, 240), (1050, 232), (960, 262), (872, 252)], 7, 9) + spray([(1130, 240), (1090, 282), (1030, 306), (968, 312)], 3.5, 7) + spray([(1050, 232), (1010, 190), (950, 172)], 3.5, 6) + '</g>\n'
    # floor
    b += '<rect x="-144" y="604" width="1680" height="116" fill="url(#floor)"/>\n<path d="' + "".join(f"M{430 + (x - 430) * .62:.0f} 604L{x} 720" for x in range(-948, 2500, 118)) + '" stroke="#0B0504" stroke-opacity=".55" stroke-width="1.5"/>\n'
    b += '<rect x="-144" y="598" width="1680" height="7" fill="#2A130D"/><rect x="-144" y="598" width="1680" height="1.2" fill="#B98540" fill-opacity=".5"/>\n'
    # view through the moon gate
    b += f'<g clip-path="url(#gate)">\n<g transform="translate({cx - 430} {cy - 336})">\n<rect x="{430 - r - 6}" y="{336 - r - 6}" width="{2 * r + 12}" height="{2 * r + 12}" fill="url(#sky)"/>\n'
    b += '<circle cx="566" cy="196" r="150" fill="url(#halo)"/><circle cx="566" cy="196" r="36" fill="#FFF7E0"/><circle cx="566" cy="196" r="36" fill="url(#moon)"/>\n'
    b += f'<path d="{curve([(150, 430, 1), (200, 392), (262, 378), (318, 398), (380, 366), (448, 352), (520, 384), (590, 372), (650, 396), (710, 420, 1)])}" fill="#7E8A74" fill-opacity=".75"/>\n'
    b += f'<path d="{curve([(150, 444, 1), (230, 416), (300, 424), (372, 408), (450, 420), (540, 402), (620, 424), (710, 438, 1)])}" fill="#4F6E66"/>\n'
    # far shore with towers and lamps
    b += '<g fill="#3C5B57">'
    x = 160
    while x < 700:
        w, h = rnd.randint(9, 22), rnd.randint(12, 44) * (1.25 if 300 < x < 520 else .8)
        b += f'<rect x="{x}" y="{444 - h:.0f}" width="{w}" height="{h + 4:.0f}"/>'; x += w + rnd.randint(-2, 7)
    b += '</g><g fill="#FFD890">' + "".join(f'<rect x="{rnd.randint(165, 695)}" y="{rnd.randint(418, 441)}" width="2" height="2" fill-opacity="{n1(rnd.uniform(.4, 1))}"/>' for _ in range(70)) + '</g>\n'
    b += '<rect x="150" y="445" width="560" height="90" fill="url(#sea)"/><g fill="#FFE3AE">' + "".join(f'<rect x="{rnd.gauss(560, 46):.0f}" y="{rnd.randint(448, 520)}" width="{rnd.randint(8, 30)}" height="1.4" rx=".7" fill-opacity="{rnd.uniform(.25, .8):.1f}"/>' for _ in range(46)) + "".join(f'<rect x="{rnd.randint(170, 690)}" y="{rnd.randint(447, 470)}" width="{rnd.randint(3, 10)}" height="1.2" fill-opacity="{rnd.uniform(.15, .5):.1f}"/>' for _ in range(40)) + '</g>\n'
    # a junk on the water
    b += '<g transform="translate(300 466) scale(.8)"><path d="M-34 0C-22 10 24 10 36 -4L30 12C18 16 -20 16 -28 12Z" fill="#2B2018"/><path d="M-4 0C-6 -26 -2 -46 6 -58C22 -44 28 -20 24 -2Z" fill="#9C3B22"/><path d="M-8 0C-12 -18 -18 -32 -26 -38C-30 -26 -30 -10 -28 0Z" fill="#7E2C1A"/><path d="M6 -58L8 2M-2 -30L24 -26M-4 -14L26 -12" stroke="#4E1A10" stroke-width="1.2"/></g>\n'
    # terrace and balustrade
    b += '<rect x="150" y="528" width="560" height="90" fill="#3B3A33"/><rect x="150" y="528" width="560" height="5" fill="#C99A5E"/>\n<g fill="#5D4A38">' + "".join(f'<rect x="{x}" y="486" width="10" height="46" rx="2"/>' for x in range(170, 700, 62)) + '<rect x="150" y="482" width="560" height="8" rx="3"/><rect x="150" y="512" width="560" height="4"/></g><rect x="150" y="482" width="560" height="1.6" fill="#F0C07A" fill-opacity=".8"/>\n'
    # ginkgo tree
    b += branch([(214, 620), (226, 520), (214, 430), (230, 340), (216, 262), (232, 190)], 46, 18, "#3A2619") + branch([(222, 350), (270, 282), (336, 240), (412, 206), (486, 172)], 20, 4, "#3A2619") + branch([(226, 250), (276, 186), (330, 142), (390, 112)], 15, 3, "#3A2619") + branch([(216, 420), (180, 360), (166, 300)], 14, 4, "#3A2619") + branch([(336, 240), (384, 250), (430, 246)], 7, 2, "#3A2619")
    lamp = [(318, 300), (566, 196)]
    light = lambda x, y: max(0, 1.02 - min(math.hypot(x - lamp[0][0], y - lamp[0][1]) / 190, math.hypot(x - lamp[1][0], y - lamp[1][1]) / 230))
    back = [(230, 150, 56), (300, 120, 52), (380, 96, 46), (200, 230, 44), (180, 290, 34), (470, 120, 40), (270, 200, 50), (350, 180, 44), (440, 170, 38)]
    b += '<g filter="url(#b2)" opacity=".95">' + leaves(rnd, back, 210, (.26, .44), lambda x, y: light(x, y) * .6, ["#6E4719", "#8A5A1F", "#A56E26", "#BF8630"]) + '</g>\n'
    front = [(230, 130, 44), (310, 118, 44), (390, 104, 36), (470, 150, 30), (498, 176, 20), (420, 204, 26), (340, 226, 30), (196, 300, 26), (428, 252, 14), (270, 262, 24), (180, 210, 30)]
    b += '<g stroke="#6E4412" stroke-opacity=".4" stroke-width="2.4">' + leaves(rnd, front, 250, (.22, .4), light, ["#9A6420", "#B97C28", "#D49A38", "#E9B650", "#F7CF74", "#FFE49A"]) + '</g>'
    b += '<circle cx="318" cy="306" r="93" fill="url(#glow)" opacity=".9"/>'
    b += f'</g>\n<circle cx="{cx}" cy="{cy}" r="{r}" fill="none" stroke="#061413" stroke-opacity=".42" stroke-width="18" filter="url(#b6)"/>\n</g>\n'
    # gate ring
    b += f'<circle cx="{cx}" cy="{cy}" r="{r + 9}" fill="none" stroke="url(#ring)" stroke-width="20"/><circle cx="{cx}" cy="{cy}" r="{r + 19.5}" fill="none" stroke="#B98540" stroke-opacity=".75" stroke-width="1.5"/><circle cx="{cx}" cy="{cy}" r="{r}" fill="none" stroke="url(#brass)" stroke-width="2.5"/><circle cx="{cx}" cy="{cy}" r="{r + 9}" fill="none" stroke="#F2CF86" stroke-opacity=".16" stroke-width="1"/>\n'
    # light from the gate on the floor
    b += '<g><ellipse cx="462" cy="650" rx="330" ry="46" fill="url(#pool)"/></g>\n'
    b += '<ellipse cx="782" cy="190" rx="210" ry="180" fill="url(#pool)" opacity=".55"/>\n'
    b += '<rect x="-144" width="1680" height="720" fill="url(#down)"/>\n'
    save("scene-lobby", "lobby: moon gate of the tea house on a harbour evening; the right third is kept quiet for buttons", defs, b, 1680, left=-144)
    # the lantern in the gate sways, so it is a picture of its own
    silk = GLOW[GLOW.index('<radialGradient id="lan"'):].splitlines()[0]
    save("lantern-small", "the lantern in the lobby's gate, which has its glow; it hangs from 26 0", silk, '<path d="M26 0V184" stroke="#1A0D08" stroke-width="1.3"/>\n' + lantern(26, 207, .62, 0), 52, 256)


# The tables that players own, as they look from above: rim, top from the lamp to the edge, the leaf in its middle, shade, and what the top is made of.
TABLES = {
    "scene-table": dict(
        note="lacquer rim, jade felt", rim="#A8623C #7A3F27 #4C2216 #2E120B", top="#3C9482 #26705F #164C44 #0F3833", leaf="#0B3A33 #7CC9B2", shade="#04201C #03130F #030F0E", made="felt"),
    "scene-table-straw": dict(
        note="bamboo rim, summer mat", rim="#E0C27A #B8934C #7A5C2A #4A3616", top="#E2CB93 #C4A66A #8E6C3C #573C1E", leaf="#5A3A14 #FFE9B8", shade="#3A1E0A #1E0E05 #140A04", made="mat"),
    "scene-table-marble": dict(
        note="rosewood rim, a slab of veined marble", rim="#8A4028 #5E2416 #3A140C #220A06", top="#A3AFA2 #82958B #5C736C #30484A", leaf="", shade="#04201C #03130F #030F0E", made="marble"),
    "scene-table-night": dict(
        note="dark blue rim, a night sky in lacquer", rim="#3C4E86 #1E2A52 #121A36 #0A1024", top="#34528A #223A66 #16264A #0C1630", leaf="#0B1A3A #8CA8E0", shade="#04101C #030813 #03070F", made="sky"),
}


def stops(colours, places):
    return "".join(f'<stop offset="{place}" stop-color="{colour}"/>' for colour, place in zip(colours.split(), places.split()))


# Stone shows where the noise passes through one height: thin, dark lines in a small window, soft clouds in a wide one.
MARBLE = "".join(
    f'\n<filter id="{name}" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency="{frequency}" numOctaves="{octaves}" seed="{seed}"/><feComponentTransfer>'
    + "".join(f'<feFunc{channel} type="linear" slope="0" intercept="{value}"/>' for channel, value in zip("RGB", colour.split()))
    + f'<feFuncA type="table" tableValues="{heights}"/></feComponentTransfer></filter>'
    for name, frequency, octaves, seed, colour, heights in [
        ("cloud", ".004 .007", 4, 11, ".95 .96 .9", "0 0 0 .1 .55 .1 0 0 0"),
        ("vein", ".0035 .006", 5, 3, ".1 .2 .19", "0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 .9 0 0 0 0 0 0 0 0 0 0 0 0 0 0")])


def surface(made, x, y, w, h):
    """What lies on the top's colour."""
    whole = f'<rect x="{x}" y="{y}" width="{w}" height="{h}"'
    if made == "marble":
        return f'{whole} filter="url(#cloud)" opacity=".5"/>{whole} filter="url(#vein)" opacity=".6"/>'
    b = f'{whole} filter="url(#nap)" opacity=".16"/>'
    if made == "mat":
        b += f'<path d="{"".join(f"M{x} {k}h{w}" for k in range(y, 720, 14))}" stroke="#4A3A1C" stroke-opacity=".2" stroke-width="1.5"/><path d="{"".join(f"M{k} {y}v{h}" for k in range(x + 42, x + w, 96))}" stroke="#5E2416" stroke-opacity=".22" stroke-width="2.5"/>'
    if made == "sky":
        sky = random.Random(9)
        b += '<path d="M262 250L322 212L396 236L446 190M930 420L1000 388L1062 430L1108 392M1062 430L1074 490M820 180L872 232L942 214M300 470L360 512L340 574" fill="none" stroke="#F2CF86" stroke-opacity=".4" stroke-width="1.2"/><g fill="#F6DDA0" fill-opacity=".8">'
        b += "".join(f'<circle cx="{px}" cy="{py}" r="2.6"/>' for px, py in [(262, 250), (322, 212), (396, 236), (446, 190), (930, 420), (1000, 388), (1062, 430), (1108, 392), (1074, 490), (820, 180), (872, 232), (942, 214), (300, 470), (360, 512), (340, 574)])
        b += "".join(f'<circle cx="{sky.randint(x, x + w)}" cy="{sky.randint(y, 720)}" r="{sky.choice([.9, 1.2, 1.7])}"/>' for _ in range(90)) + '</g>'
    return b


def table(name):
    look = TABLES[name]
    shade = look["shade"].split()
    rnd = random.Random(5)
    x, y, w, h, r = 118, 58, 1044, 960, 190
    defs = GLOW + f'''
<radialGradient id="room" gradientUnits="userSpaceOnUse" cx="640" cy="250" r="820"><stop offset="0" stop-color="#4A2A1B"/><stop offset=".55" stop-color="#27140E"/><stop offset="1" stop-color="#0E0706"/></radialGradient>
<linearGradient id="rim" x1="0" y1="0" x2="0" y2="1">{stops(look["rim"], "0 .12 .6 1")}</linearGradient>
<linearGradient id="rim2" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2A100A"/><stop offset="1" stop-color="#8A4A2E"/></linearGradient>
<linearGradient id="brass" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FBE3A4"/><stop offset=".5" stop-color="#B98540"/><stop offset="1" stop-color="#8A5E28"/></linearGradient>
<radialGradient id="felt" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="translate(640 236) scale(620 400)">{stops(look["top"], "0 .42 .8 1")}</radialGradient>
<radialGradient id="warm"><stop offset="0" stop-color="#FFD38A" stop-opacity=".26"/><stop offset=".5" stop-color="#FFC06A" stop-opacity=".09"/><stop offset="1" stop-color="#FFB050" stop-opacity="0"/></radialGradient>
<linearGradient id="near" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{shade[2]}" stop-opacity="0"/><stop offset="1" stop-color="{shade[2]}" stop-opacity=".72"/></linearGradient>
<clipPath id="in"><rect x="{x + 34}" y="{y + 34}" width="{w - 68}" height="{h - 68}" rx="{r - 34}"/></clipPath>
<filter id="sh" x="-10%" y="-10%" width="120%" height="130%"><feGaussianBlur stdDeviation="18"/></filter>
<filter id="b9" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="7"/></filter>
<filter id="nap" x="0" y="0" width="100%" height="100%"><feTurbulence type="fractalNoise" baseFrequency=".9" numOctaves="2" seed="4"/><feComponentTransfer><feFuncR type="linear" slope="0" intercept="0"/><feFuncG type="linear" slope="0" intercept="0"/><feFuncB type="linear" slope="0" intercept="0"/><feFuncA type="linear" slope="1.6" intercept="-.5"/></feComponentTransfer></filter>''' + (MARBLE if look["made"] == "marble" else "")
    b = '<rect width="1280" height="720" fill="url(#room)"/>\n<path d="' + "".join(f"M0 {k}H1280" for k in range(48, 720, 72)) + '" stroke="#080302" stroke-opacity=".6" stroke-width="1.5"/><path d="' + "".join(f"M{rnd.randint(0, 1280)} {k}V{k + 72}" for k in range(-24, 720, 72) for _ in range(3)) + '" stroke="#080302" stroke-opacity=".5" stroke-width="1.5"/>\n'
    b += f'<rect x="{x - 6}" y="{y + 22}" width="{w + 12}" height="{h}" rx="{r}" fill="#000000" fill-opacity=".75" filter="url(#sh)"/>\n'
    b += f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="url(#rim)"/><rect x="{x + 1}" y="{y + 1}" width="{w - 2}" height="{h - 2}" rx="{r - 1}" fill="none" stroke="#F0B98A" stroke-opacity=".4" stroke-width="1.5"/>\n'
    b += f'<rect x="{x + 12}" y="{y + 12}" width="{w - 24}" height="{h - 24}" rx="{r - 12}" fill="none" stroke="url(#brass)" stroke-opacity=".7" stroke-width="1.5"/>\n'
    b += f'<rect x="{x + 26}" y="{y + 26}" width="{w - 52}" height="{h - 52}" rx="{r - 26}" fill="url(#rim2)"/><rect x="{x + 32}" y="{y + 32}" width="{w - 64}" height="{h - 64}" rx="{r - 32}" fill="url(#brass)"/>\n'
    b += f'<g clip-path="url(#in)">\n<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="url(#felt)"/>{surface(look["made"], x, y, w, h)}<ellipse cx="640" cy="150" rx="520" ry="250" fill="url(#warm)"/>\n'
    # the leaf in the middle and the line round the table, woven in
    b += f'<g fill="none" stroke="#F2D596" stroke-opacity=".2"><rect x="{x + 74}" y="{y + 74}" width="{w - 148}" height="{h - 148}" rx="{r - 74}" stroke-width="1.5"/><rect x="{x + 80}" y="{y + 80}" width="{w - 160}" height="{h - 160}" rx="{r - 80}" stroke-opacity=".1"/></g>\n'
    for colour, alpha, y1 in zip(look["leaf"].split(), (".22", ".1"), (' y="1.2"', "")):
        b += f'<g transform="translate(640 384) scale(1.9)" fill="{colour}" fill-opacity="{alpha}"><use href="#l0"{y1}/></g>'
    b += "\n"
    # shade of the branches above the lantern
    b += f'<g filter="url(#b9)" fill="{shade[0]}" fill-opacity=".26">' + "".join(f'<use href="#l{rnd.randrange(2)}" transform="translate({px} {py}) rotate({rnd.randint(0, 360)}) scale({rnd.uniform(.9, 1.7):.2f})"/>' for px, py in [(210, 130), (280, 170), (330, 110), (250, 230), (390, 150), (190, 300), (1080, 520), (1010, 560), (1110, 440), (1150, 600), (1060, 640)]) + '</g>\n'
    b += f'<rect x="{x + 34}" y="{y + 34}" width="{w - 68}" height="{h - 68}" rx="{r - 34}" fill="none" stroke="{shade[1]}" stroke-opacity=".62" stroke-width="26" filter="url(#b9)"/>\n</g>\n'
    b += '<rect y="540" width="1280" height="180" fill="url(#near)"/>\n'
    # fallen leaves on floor and rim
    b += leaves(rnd, [(60, 90, 34), (40, 500, 26), (1230, 110, 30), (1236, 470, 26), (150, 606, 20), (1120, 640, 24)], 26, (.16, .32), lambda px, py: .55, ["#5E3C12", "#7E5219", "#9A6A24", "#B98230"])
    b += leaves(rnd, [(206, 100, 12), (1140, 520, 10)], 5, (.26, .36), lambda px, py: .8, ["#B97C28", "#D49A38", "#E9B650"])
    save(name, f"flat table: {look['note']}; the lower edge lies below the hand of cards", defs, b)


def mirror(d):
    """The same path on the other side of x = 640."""
    out, k = "", 0
    for cmd, rest in re.findall(r"([A-Z])([^A-Z]*)", d):
        v = [float(t) for t in re.findall(r"-?[0-9.]+", rest)]
        if cmd == "H": v = [1280 - v[0]]
        elif cmd != "V": v = [1280 - t if q % 2 == 0 else t for q, t in enumerate(v)]
        out += cmd + " ".join(n1(t) for t in v)
    return out


def tile_roof(top, half_top, eave, half_eave, tip, fill, edge, lines):
    """A hipped roof with raised corners, centred on 640."""
    a, b = 640 - half_top, 640 - half_eave
    left = f"M640 {top}H{a}C{a - 26} {top + 26} {b + 60} {eave - 18} {b} {tip}C{b + 6} {tip + 12} {b + 16} {eave + 2} {b + 40} {eave + 3}C{b + 120} {eave + 8} 560 {eave + 8} 640 {eave + 8}Z"
    s = f'<path d="{left}" fill="{fill}"/><path d="{mirror(left)}" fill="{fill}"/>'
    t = ""
    for k in range(-15, 16):
        x0, x1 = 640 + k * half_top / 15.5, 640 + k * (half_eave - 34) / 15.5
        t += f"M{x0:.0f} {top + 3}Q{(x0 * .62 + x1 * .38):.0f} {(top + eave) / 2 + 9:.0f} {x1:.0f} {eave + 6}"
    s += f'<path d="{t}" fill="none" stroke="{lines}" stroke-width="1.5"/>'
    e = f"M{b} {tip}C{b + 6} {tip + 12} {b + 16} {eave + 2} {b + 40} {eave + 3}C{b + 120} {eave + 8} 560 {eave + 8} 640 {eave + 8}"
    s += f'<path d="{e}{mirror(e)}" fill="none" stroke="{edge}" stroke-width="3.5" stroke-linecap="round"/>'
    s += f'<path d="M{a - 8} {top - 3}H{1280 - a + 8}" stroke="{edge}" stroke-width="6" stroke-linecap="round"/><path d="M{a - 12} {top - 12}L{a - 2} {top}M{1280 - a + 12} {top - 12}L{1280 - a + 2} {top}" stroke="{edge}" stroke-width="4" stroke-linecap="round"/>'
    return s + "\n"


def lattice(x, y, w, h, bar, step=17):
    """Window lattice: squares turned into a quiet pattern."""
    d = "".join(f"M{x + k} {y}V{y + h}" for k in range(step, int(w), step)) + "".join(f"M{x} {y + k}H{x + w}" for k in range(step, int(h), step))
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="url(#lit)"/><path d="{d}" stroke="{bar}" stroke-width="2"/><rect x="{x}" y="{y}" width="{w}" height="{h}" fill="none" stroke="{bar}" stroke-width="5"/>'


def login(night):
    rnd = random.Random(11)
    sky = ("#071F2B", "#123B45", "#2E6265", "#B98A5C") if night else ("#5FA9B5", "#9CCBC6", "#DCE3C6", "#F9DFA9")
    lit = ("#FFE9B4", "#FFB65A", "#D9742C") if night else ("#8A6A48", "#6A4A30", "#4A301E")
    wood, wood2, bar = ("#5A2818", "#2A110B", "#3A1A10") if night else ("#8E4A2E", "#5A2A1A", "#43200F")
    roof, rline, redge = ("#163B3B", "#0B2424", "#C28E42") if night else ("#2F6F68", "#1D4F4A", "#E0B35E")
    ground = ("#3A3F38", "#0D1413") if night else ("#D9C59A", "#8E7B55")
    defs = GLOW + f'''
<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{sky[0]}"/><stop offset=".36" stop-color="{sky[1]}"/><stop offset=".62" stop-color="{sky[2]}"/><stop offset=".8" stop-color="{sky[3]}"/></linearGradient>
<radialGradient id="lit" cx=".5" cy=".5" r=".8"><stop offset="0" stop-color="{lit[0]}"/><stop offset=".5" stop-color="{lit[1]}"/><stop offset="1" stop-color="{lit[2]}"/></radialGradient>
<radialGradient id="moon" cx=".42" cy=".4" r=".75"><stop offset="0" stop-color="#FFF8E2"/><stop offset=".7" stop-color="#FBE3B2"/><stop offset="1" stop-color="#E9BF82"/></radialGradient>
<linearGradient id="wood" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{wood}"/><stop offset="1" stop-color="{wood2}"/></linearGradient>
<linearGradient id="col" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#5E1D12"/><stop offset=".4" stop-color="#B5452B"/><stop offset="1" stop-color="#4A140C"/></linearGradient>
<linearGradient id="roof" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{roof}"/><stop offset="1" stop-color="{rline}"/></linearGradient>
<linearGradient id="ground" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{ground[0]}"/><stop offset="1" stop-color="{ground[1]}"/></linearGradient>
<radialGradient id="halo"><stop offset="0" stop-color="#FFF0CC" stop-opacity="{.55 if night else .9}"/><stop offset="1" stop-color="#FFE9BC" stop-opacity="0"/></radialGradient>
<radialGradient id="pool"><stop offset="0" stop-color="#FFBE6B" stop-opacity=".75"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<linearGradient id="down" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#031010" stop-opacity="{.24 if night else 0}"/><stop offset=".3" stop-color="#031010" stop-opacity="0"/><stop offset=".7" stop-color="#031010" stop-opacity="0"/><stop offset="1" stop-color="#031010" stop-opacity="{.8 if night else .45}"/></linearGradient>
<filter id="b3" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="3"/></filter>
<filter id="b14" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="12"/></filter>'''
    b = '<rect width="1280" height="720" fill="url(#sky)"/>\n'
    if night:
        b += '<g fill="#FFF3D6">' + "".join(f'<circle cx="{rnd.randint(0, 1280)}" cy="{rnd.randint(0, 260)}" r="{rnd.choice((.8, 1, 1.3))}" fill-opacity="{rnd.uniform(.2, .7):.1f}"/>' for _ in range(70)) + '</g>\n'
    b += '<circle cx="640" cy="196" r="300" fill="url(#halo)"/>' + ('<circle cx="640" cy="196" r="150" fill="url(#moon)"/><g fill="#D9B77C" fill-opacity=".22"><ellipse cx="596" cy="150" rx="34" ry="24"/><ellipse cx="690" cy="120" rx="26" ry="17"/><ellipse cx="706" cy="206" rx="42" ry="28"/><ellipse cx="570" cy="222" rx="22" ry="15"/></g><circle cx="640" cy="196" r="150" fill="none" stroke="#FFFFFF" stroke-opacity=".3" stroke-width="2"/>' if night else '') + '\n'
    hill = ("#23504F", "#163B3C") if night else ("#8FB7A4", "#5E9484")
    b += f'<path d="{curve([(0, 470, 1), (0, 392, 1), (110, 350), (230, 372), (330, 330), (470, 376), (640, 350), (800, 380), (930, 326), (1060, 366), (1190, 340), (1280, 372, 1), (1280, 470, 1)])}" fill="{hill[0]}"/>\n'
    b += f'<rect y="470" width="1280" height="100" fill="{hill[1]}" fill-opacity=".7"/><g fill="{hill[1]}">'
    x = -6
    while x < 1290:
        w, h = rnd.randint(16, 40), rnd.randint(26, 96); b += f'<rect x="{x}" y="{520 - h - 40}" width="{w}" height="{h + 90}"/>'; x += w + rnd.randint(-3, 12)
    b += '</g>\n' + ('<g fill="#FFD48A">' + "".join(f'<rect x="{rnd.randint(0, 1280)}" y="{rnd.randint(410, 500)}" width="2.5" height="3" fill-opacity="{rnd.uniform(.3, .9):.1f}"/>' for _ in range(170)) + '</g>\n' if night else '')
    b += '<rect y="560" width="1280" height="160" fill="url(#ground)"/>\n<path d="' + "".join(f"M{640 + (k - 640) * .52:.0f} 560L{k} 720" for k in range(-500, 1900, 120)) + "M0 588H1280M0 626H1280M0 676H1280" + '" stroke="#0A0F0E" stroke-opacity=".3" stroke-width="1.5"/>\n'
    # the tea house
    if night: b += '<ellipse cx="640" cy="470" rx="420" ry="190" fill="url(#pool)" opacity=".7"/>\n'
    b += '<rect x="446" y="318" width="388" height="62" fill="url(#wood)"/>' + "".join(lattice(x, 330, 68, 40, bar) for x in (462, 542, 670, 750)) + f'<rect x="622" y="326" width="36" height="50" fill="url(#lit)" stroke="{bar}" stroke-width="4"/>\n'
    b += tile_roof(262, 132, 316, 268, 296, "url(#roof)", redge, rline)
    b += '<rect x="352" y="412" width="576" height="156" fill="url(#wood)"/>' + "".join(lattice(x, 446, 72, 92, bar, 18) for x in (380, 474, 734, 828))
    b += f'<rect x="566" y="440" width="148" height="128" fill="url(#lit)"/><path d="M603 440V568M640 440V568M677 440V568" stroke="{bar}" stroke-width="4"/><path d="M566 470H714M566 530H714M584 440V568M622 440V568M658 440V568M696 440V568" stroke="{bar}" stroke-width="1.5"/><rect x="566" y="440" width="148" height="130" fill="none" stroke="{bar}" stroke-width="6"/>\n'
    b += "".join(f'<rect x="{x}" y="414" width="13" height="156" fill="url(#col)"/>' for x in (354, 456, 551, 716, 811, 913)) + '\n'
    b += tile_roof(370, 200, 420, 352, 398, "url(#roof)", redge, rline)
    b += f'<g><rect x="560" y="430" width="160" height="38" rx="4" fill="#2A0F08" stroke="{redge}" stroke-width="2.5"/><text x="643" y="457" text-anchor="middle" font-family="Noto Serif CJK TC" font-weight="700" font-size="22" letter-spacing="6" fill="#F6D487">銀杏茶樓</text></g>\n'
    b += f'<path d="M330 568H950L968 580H312ZM306 580H974L992 594H288Z" fill="{"#5A5546" if night else "#C9B68C"}"/><path d="M330 568H950M306 580H974" stroke="{"#D9A468" if night else "#F6E7C0"}" stroke-opacity=".7" stroke-width="1.5"/>\n'
    for x, s in ((412, .46), (510, .46), (770, .46), (868, .46)): b += lantern(x, 474, s, 1 if night else .25).replace("M0 -400V-38", "M0 -84V-38")
    if night: b += '<ellipse cx="640" cy="622" rx="360" ry="44" fill="url(#pool)" opacity=".8"/>\n'
    # ginkgo trees on both sides
    trunk = "#2B1C13" if night else "#6B4A30"
    tones = ["#6E4719", "#96621F", "#BB8029", "#D9A13C", "#F0C059", "#FFDD8A"] if night else ["#C98A2A", "#DDA238", "#EBB84C", "#F5CC66", "#FADB85", "#FFE9AC"]
    light = (lambda x, y: max(0, 1.0 - math.hypot((x - 640) / 1.5, y - 400) / 400, .95 - math.hypot(x - 640, y - 190) / 640)) if night else (lambda x, y: max(.1, 1 - y / 520))
    for side in (0, 1):
        m = (lambda x: 1280 - x) if side else (lambda x: x)
        t = lambda p: [(m(x), y) for x, y in p]
        b += branch(t([(86, 760), (110, 560), (92, 440), (120, 320), (100, 180), (128, 60)]), 64, 22, trunk) + branch(t([(112, 330), (176, 250), (262, 190), (350, 150)]), 24, 4, trunk) + branch(t([(104, 430), (40, 330), (10, 260)]), 20, 6, trunk) + branch(t([(102, 230), (170, 140), (250, 84), (330, 40)]), 18, 4, trunk) + branch(t([(176, 250), (240, 270), (300, 268)]), 10, 3, trunk)
        sp = lambda L: [(m(x), y, s) for x, y, s in L]
        b += '<g filter="url(#b3)">' + leaves(rnd, sp([(60, 90, 80), (180, 70, 70), (300, 60, 56), (40, 240, 60), (150, 180, 70), (380, 20, 40)]), 190, (.4, .66), lambda x, y: light(x, y) * .5, tones[:4]) + '</g>\n'
        b += '<g stroke="#5E3A10" stroke-opacity=".35" stroke-width="2">' + leaves(rnd, sp([(50, 60, 60), (150, 90, 60), (250, 90, 50), (330, 120, 44), (376, 40, 44), (296, 190, 42), (40, 200, 44), (120, 220, 46), (214, 236, 42), (30, 300, 34)]), 300, (.34, .58), light, tones) + '</g>\n'
    b += '<g stroke="#5E3A10" stroke-opacity=".3" stroke-width="2">' + leaves(rnd, [(150, 650, 90), (1130, 650, 90), (320, 690, 80), (960, 690, 80), (640, 700, 200)], 110, (.18, .36), lambda x, y: .3 + .5 * max(0, 1 - abs(x - 640) / 640), tones, .55) + '</g>\n'
    b += '<rect width="1280" height="720" fill="url(#down)"/>\n'
    save("scene-login-" + ("night" if night else "day"), f"login by {'night' if night else 'day'}: the tea house between two ginkgo trees", defs, b)


def thing(name, x, y, s, without=""):
    """A part drawn into the scene; x y is its upper left corner. without: elements to leave out, as a pattern."""
    inside = "".join(write(c, name.replace("/", "-") + "_") for c in Part.get(name).root)
    return f'<g transform="translate({n(x)} {n(y)}) scale({n(s)})">{re.sub(without, "", inside) if without else inside}</g>\n'


def window(night):
    """A table at the open window, the harbour behind it."""
    rnd = random.Random(21)
    sky = ("#0A2A35", "#1C4A54", "#5E7B72", "#D9A264") if night else ("#7FBFC4", "#B5DAD0", "#E6E9CB", "#FBE3B0")
    sea = ("#B98A58", "#3F6A68", "#14383B") if night else ("#F3E2B4", "#8CC4BC", "#4E958F")
    hill = ("#2E5A58", "#1C4346", "#14353A") if night else ("#A9CDBB", "#7FB3A2", "#5E9688")
    wood = ("#7A3F27", "#4A2014", "#2A110B") if night else ("#B06A43", "#7E432A", "#4E2617")
    top = ("#6E3824", "#3E1B11") if night else ("#C98A5C", "#8A4E30")
    edge = ("#3A1810", "#220E09", "#0F0605") if night else ("#5E2E1C", "#43200F", "#2A130B")
    defs = GLOW + f'''
<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{sky[0]}"/><stop offset=".42" stop-color="{sky[1]}"/><stop offset=".76" stop-color="{sky[2]}"/><stop offset="1" stop-color="{sky[3]}"/></linearGradient>
<linearGradient id="sea" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{sea[0]}"/><stop offset=".25" stop-color="{sea[1]}"/><stop offset="1" stop-color="{sea[2]}"/></linearGradient>
<linearGradient id="post" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="{wood[1]}"/><stop offset=".35" stop-color="{wood[0]}"/><stop offset="1" stop-color="{wood[2]}"/></linearGradient>
<linearGradient id="beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{wood[2]}"/><stop offset="1" stop-color="{wood[1]}"/></linearGradient>
<linearGradient id="top" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{top[0]}"/><stop offset="1" stop-color="{top[1]}"/></linearGradient>
<linearGradient id="front" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{edge[0]}"/><stop offset=".25" stop-color="{edge[1]}"/><stop offset="1" stop-color="{edge[2]}"/></linearGradient>
<linearGradient id="brass" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#7C5423"/><stop offset=".5" stop-color="#FBE3A4"/><stop offset="1" stop-color="#7C5423"/></linearGradient>
<radialGradient id="moon" cx=".42" cy=".4" r=".75"><stop offset="0" stop-color="#FFF8E2"/><stop offset=".7" stop-color="#FBE3B2"/><stop offset="1" stop-color="#E9BF82"/></radialGradient>
<radialGradient id="halo"><stop offset="0" stop-color="#FFF0CC" stop-opacity="{.5 if night else .95}"/><stop offset="1" stop-color="#FFE9BC" stop-opacity="0"/></radialGradient>
<radialGradient id="pool"><stop offset="0" stop-color="#FFD08A" stop-opacity="{.62 if night else .5}"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<clipPath id="open"><rect x="96" y="86" width="1088" height="400"/></clipPath>
<filter id="b3" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="2.4"/></filter>
<filter id="b9" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="8"/></filter>'''
    b = '<rect width="1280" height="720" fill="url(#beam)"/>\n<g clip-path="url(#open)">\n<rect x="96" y="86" width="1088" height="270" fill="url(#sky)"/>\n'
    if night: b += '<g fill="#FFF3D6">' + "".join(f'<circle cx="{rnd.randint(100, 1180)}" cy="{rnd.randint(90, 220)}" r="{rnd.choice((.8, 1, 1.3))}" fill-opacity="{rnd.uniform(.2, .7):.1f}"/>' for _ in range(46)) + '</g>\n'
    b += f'<circle cx="866" cy="190" r="210" fill="url(#halo)"/>' + ('<circle cx="866" cy="190" r="50" fill="url(#moon)"/>' if night else '<circle cx="866" cy="190" r="46" fill="#FFF9E4"/>') + '\n'
    b += f'<path d="{curve([(90, 360, 1), (90, 282, 1), (190, 250), (300, 272), (420, 232), (540, 262), (660, 290), (800, 300), (940, 268), (1060, 244), (1190, 276, 1), (1190, 360, 1)])}" fill="{hill[0]}"/>\n'
    b += f'<path d="{curve([(90, 360, 1), (90, 312, 1), (240, 292), (400, 306), (560, 296), (760, 316), (960, 300), (1100, 292), (1190, 306, 1), (1190, 360, 1)])}" fill="{hill[1]}" fill-opacity=".8"/>\n'
    # the far shore
    b += f'<g fill="{hill[2]}">'; x = 92
    while x < 1190:
        w, h = rnd.randint(11, 27), rnd.randint(16, 62) * (1.35 if 330 < x < 620 or 900 < x < 1060 else .8); b += f'<rect x="{x}" y="{354 - h:.0f}" width="{w}" height="{h + 4:.0f}"/>'; x += w + rnd.randint(-2, 9)
    b += '</g>\n'
    if night: b += '<g fill="#FFD890">' + "".join(f'<rect x="{rnd.randint(96, 1180)}" y="{rnd.randint(300, 350)}" width="2.2" height="2.6" fill-opacity="{rnd.uniform(.35, 1):.1f}"/>' for _ in range(190)) + '</g>\n'
    b += '<rect x="96" y="355" width="1088" height="140" fill="url(#sea)"/>\n'
    glint = "#FFE3AE" if night else "#FFFDF0"
    b += f'<g fill="{glint}">' + "".join(f'<rect x="{rnd.gauss(866, 62):.0f}" y="{rnd.randint(358, 470)}" width="{rnd.randint(12, 44)}" height="1.8" rx=".9" fill-opacity="{rnd.uniform(.3, .85):.1f}"/>' for _ in range(60)) + "".join(f'<rect x="{rnd.randint(100, 1170)}" y="{rnd.randint(358, 400)}" width="{rnd.randint(5, 16)}" height="1.3" fill-opacity="{rnd.uniform(.15, .5):.1f}"/>' for _ in range(70)) + '</g>\n'
    # a ferry under way, a junk farther out
    win = "#FFD27A" if night else "#2F6F68"
    hull = ("#123F3B", "#E8D8B4", "#9A6A3A") if night else ("#2B6E63", "#FFF9EA", "#B98A58")
    b += f'<g transform="translate(226 372) scale(1.16)"><path d="M-62 0H66L58 15C40 20 -38 20 -54 15Z" fill="{hull[0]}"/><path d="M-50 -15H54L50 0H-46Z" fill="{hull[1]}"/><path d="M-42 -30H44L41 -17H-39Z" fill="{hull[1]}"/><path d="M-54 -18H58V-15H-54ZM-46 -33H48V-30H-46Z" fill="{hull[2]}"/><path d="M8 -46H18V-33H8Z" fill="#C8371F"/><path d="M8 -46H18V-42H8Z" fill="#2A1712"/><g fill="{win}">' + "".join(f'<rect x="{k}" y="-11.5" width="8" height="6.5"/>' for k in range(-41, 44, 14)) + "".join(f'<rect x="{k}" y="-27" width="7" height="5.5"/>' for k in range(-34, 36, 13)) + f'</g><path d="M14 -49C22 -58 34 -52 44 -60C52 -66 62 -62 70 -66" fill="none" stroke="#FFF6E3" stroke-opacity=".5" stroke-width="5" stroke-linecap="round"/><path d="M-84 19H84M-100 25H60" stroke="{glint}" stroke-opacity=".5" stroke-width="1.6" stroke-linecap="round"/></g>\n'
    b += '<g transform="translate(1010 366) scale(.72)"><path d="M-34 0C-22 10 24 10 36 -4L30 12C18 16 -20 16 -28 12Z" fill="#2B2018"/><path d="M-4 0C-6 -26 -2 -46 6 -58C22 -44 28 -20 24 -2Z" fill="#B4482A"/><path d="M-8 0C-12 -18 -18 -32 -26 -38C-30 -26 -30 -10 -28 0Z" fill="#8E3620"/><path d="M6 -58L8 2M-2 -30L24 -26M-4 -14L26 -12" stroke="#5E1A10" stroke-width="1.2"/></g>\n'
    # the ginkgo outside, on the left
    trunk = "#2B1C13" if night else "#6B4A30"
    tones = ["#6E4719", "#96621F", "#BB8029", "#D9A13C", "#F0C059", "#FFDD8A"] if night else ["#C98A2A", "#DDA238", "#EBB84C", "#F5CC66", "#FADB85", "#FFE9AC"]
    light = (lambda px, py: max(0, 1.0 - math.hypot(px - 866, py - 190) / 900, .95 - math.hypot(px - 214, py - 170) / 240)) if night else (lambda px, py: max(.2, 1 - py / 460))
    b += branch([(60, 330), (150, 250), (250, 196), (372, 160), (480, 148)], 26, 4, trunk) + branch([(150, 250), (210, 280), (290, 288)], 10, 3, trunk) + branch([(250, 196), (330, 208), (400, 232)], 8, 2, trunk) + branch([(180, 226), (220, 150), (290, 110)], 12, 3, trunk)
    b += '<g filter="url(#b3)">' + leaves(rnd, [(130, 130, 50), (230, 120, 46), (330, 112, 40), (120, 230, 40)], 110, (.34, .54), lambda px, py: light(px, py) * .55, tones[:4]) + '</g>\n'
    b += '<g stroke="#5E3A10" stroke-opacity=".35" stroke-width="2">' + leaves(rnd, [(120, 120, 40), (210, 130, 40), (300, 110, 40), (392, 132, 32), (470, 146, 20), (130, 230, 34), (262, 262, 26), (386, 214, 22), (300, 178, 30)], 210, (.3, .5), light, tones) + '</g>\n'
    b += '<rect x="96" y="86" width="1088" height="400" fill="none" stroke="#061413" stroke-opacity=".5" stroke-width="16" filter="url(#b9)"/>\n</g>\n'
    # window: beam with a lattice, two posts, the sill lies behind the table
    b += '<rect width="1280" height="86" fill="url(#beam)"/>'
    lat = "".join(f"M{k} 22H{k + 148}V66H{k}ZM{k + 18} 32H{k + 130}V56H{k + 18}ZM{k + 58} 32V56M{k + 90} 32V56M{k} 44H{k + 18}M{k + 130} 44H{k + 148}M{k + 38} 22V32M{k + 110} 22V32M{k + 38} 56V66M{k + 110} 56V66" for k in range(122, 1157, 148))
    b += f'<rect x="122" y="22" width="1036" height="44" fill="{"#FFC873" if night else "#FFF3CE"}" fill-opacity="{.5 if night else .7}"/><path d="{lat}" stroke="{wood[2]}" stroke-width="3" fill="none"/><rect x="118" y="18" width="1044" height="52" fill="none" stroke="{wood[1]}" stroke-width="8"/><path d="M0 85H1280" stroke="#E0A54A" stroke-opacity=".7" stroke-width="2"/>\n'
    b += "".join(f'<rect x="{k}" width="44" height="500" fill="url(#post)"/><path d="M{k + 43} 86V500M{k + 1} 86V500" stroke="#E0A54A" stroke-opacity=".4" stroke-width="1.5"/>' for k in (60, 1176)) + '<rect width="60" height="500" fill="url(#beam)"/><rect x="1220" width="60" height="500" fill="url(#beam)"/>\n'
    b += lantern(1086, 170, .78, 1 if night else .3).replace("M0 -400V-38", "M0 -108V-38")
    # the table
    b += '<path d="M0 480H1280V606H0Z" fill="url(#top)"/><path d="' + "".join(f"M{640 + (k - 640) * .7:.0f} 480L{k} 606" for k in range(-300, 1700, 190)) + f'" stroke="#1A0906" stroke-opacity=".3" stroke-width="1.5"/><path d="M0 480.5H1280" stroke="#FFDFA3" stroke-opacity=".45" stroke-width="1.5"/>\n<ellipse cx="640" cy="546" rx="470" ry="62" fill="url(#pool)"/><ellipse cx="1086" cy="520" rx="170" ry="34" fill="url(#pool)" opacity="{.8 if night else .2}"/>\n'
    b += '<rect y="606" width="1280" height="114" fill="url(#front)"/><rect y="604.5" width="1280" height="3" fill="url(#brass)"/><rect y="612" width="1280" height="1" fill="#E9CB8D" fill-opacity=".2"/>\n'
    b += thing("items/steamer", 330, 376, 2.5) + thing("items/teapot-2", 792, 384, 2.5) + thing("items/teacup-3", 960, 470, 1.5) + (thing("emoji/sleep", 520, 340, 1.9, r'<circle cx="82".*?/><path d="M74 82.*?/>') if night else thing("emoji/tea", 520, 340, 1.9))
    b += '<g stroke="#5E3A10" stroke-opacity=".4" stroke-width="2">' + leaves(random.Random(4), [(236, 556, 30), (1130, 566, 34)], 9, (.3, .42), lambda x, y: .8, ["#B97C28", "#D49A38", "#E9B650", "#F7CF74"], .6) + '</g>\n'
    save("scene-window-" + ("night" if night else "day"), f"between two scenes, by {'night' if night else 'day'}: a table at the open window; words and bar stand on the table's edge from y 606 down", defs, b)


def stage():
    """The little stage of the tea house: a gold tree on lacquer, curtains of jade silk. Figures stand at x 390; the right half is quiet."""
    rnd = random.Random(9)
    cx = 390
    defs = GLOW + '''
<linearGradient id="wall" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#0C2B2A"/><stop offset=".32" stop-color="#1E554E"/><stop offset=".6" stop-color="#123936"/><stop offset="1" stop-color="#0A2424"/></linearGradient>
<linearGradient id="lac" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#12302E"/><stop offset=".55" stop-color="#1B4842"/><stop offset="1" stop-color="#0D2725"/></linearGradient>
<linearGradient id="brass" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#F6D793"/><stop offset=".5" stop-color="#B98540"/><stop offset="1" stop-color="#7C5423"/></linearGradient>
<linearGradient id="floor" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#4A2417"/><stop offset="1" stop-color="#190B08"/></linearGradient>
<linearGradient id="silk" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0B2524"/><stop offset=".3" stop-color="#236058"/><stop offset="1" stop-color="#0C2A28"/></linearGradient>
<linearGradient id="wood" x1="0" y1="0" x2="1" y2="0"><stop offset="0" stop-color="#4A2014"/><stop offset=".35" stop-color="#8A4A2E"/><stop offset="1" stop-color="#2E120B"/></linearGradient>
<radialGradient id="spot" gradientUnits="userSpaceOnUse" cx="390" cy="290" r="330"><stop offset="0" stop-color="#FFE2A0" stop-opacity=".62"/><stop offset=".5" stop-color="#FFC36B" stop-opacity=".2"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<linearGradient id="beam" gradientUnits="userSpaceOnUse" x1="0" y1="60" x2="0" y2="640"><stop offset="0" stop-color="#FFE9BC" stop-opacity=".34"/><stop offset="1" stop-color="#FFE9BC" stop-opacity=".02"/></linearGradient>
<radialGradient id="pool"><stop offset="0" stop-color="#FFC97E" stop-opacity=".7"/><stop offset="1" stop-color="#FF9A3A" stop-opacity="0"/></radialGradient>
<linearGradient id="down" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#031010" stop-opacity=".6"/><stop offset=".16" stop-color="#031010" stop-opacity="0"/><stop offset=".75" stop-color="#031010" stop-opacity="0"/><stop offset="1" stop-color="#031010" stop-opacity=".55"/></linearGradient>
<clipPath id="in"><rect x="108" y="58" width="564" height="548"/></clipPath>
<filter id="b2" x="-10%" y="-10%" width="120%" height="120%"><feGaussianBlur stdDeviation="2"/></filter>
<filter id="b9" x="-30%" y="-30%" width="160%" height="160%"><feGaussianBlur stdDeviation="8"/></filter>'''
    b = '<rect width="1280" height="720" fill="url(#wall)"/>\n'
    # three lacquer panels with one gold tree across them
    b += '<g clip-path="url(#in)"><rect x="108" y="58" width="564" height="548" fill="url(#lac)"/><rect x="108" y="58" width="564" height="548" fill="url(#spot)"/>\n'
    gold = "#7E5822"
    b += branch([(176, 640), (196, 520), (180, 410), (206, 300), (196, 180), (220, 60)], 44, 16, gold) + branch([(198, 330), (260, 260), (350, 214), (450, 196), (560, 160)], 18, 3, gold) + branch([(204, 230), (270, 160), (350, 120), (440, 100)], 13, 3, gold) + branch([(350, 214), (430, 246), (520, 250), (610, 226)], 7, 2, gold) + branch([(182, 400), (140, 340), (112, 300)], 10, 3, gold)
    light = lambda px, py: max(.05, 1.02 - math.hypot(px - cx, py - 250) / 330)
    tones = ["#6A4C1C", "#8C6524", "#AE802E", "#CF9C3C", "#EBBB56", "#FBDB8C"]
    b += '<g filter="url(#b2)" opacity=".7">' + leaves(rnd, [(220, 130, 50), (330, 110, 46), (450, 130, 44), (560, 150, 36), (160, 240, 40), (300, 230, 40)], 150, (.3, .46), lambda px, py: light(px, py) * .6, tones[:4]) + '</g>\n'
    b += '<g stroke="#4A3512" stroke-opacity=".45" stroke-width="2.2">' + leaves(rnd, [(200, 110, 44), (290, 110, 44), (390, 104, 42), (480, 116, 40), (210, 150, 50), (330, 130, 50), (440, 150, 46), (556, 160, 36), (596, 220, 32), (510, 240, 34), (420, 226, 32), (310, 212, 34), (170, 220, 36), (140, 300, 30)], 250, (.26, .42), light, tones) + '</g>\n'
    b += '<g fill="#061A19">' + "".join(f'<rect x="{k}" y="58" width="5" height="548"/>' for k in (293, 482)) + '</g>' + "".join(f'<path d="M{k}.5 58V606" stroke="#B98540" stroke-opacity=".7"/>' for k in (292, 298, 481, 487)) + '\n'
    b += '<path d="M300 58H480L640 640H140Z" fill="url(#beam)" filter="url(#b9)"/>\n</g>\n'
    b += '<path d="M108 58H672V606H108Z" fill="none" stroke="url(#brass)" stroke-width="2.5"/>\n'
    # floor
    b += '<rect y="604" width="1280" height="116" fill="url(#floor)"/>\n<path d="' + "".join(f"M{cx + (k - cx) * .62:.0f} 604L{k} 720" for k in range(-420, 2100, 118)) + '" stroke="#0B0504" stroke-opacity=".55" stroke-width="1.5"/>\n<rect y="598" width="1280" height="7" fill="#2A130D"/><rect y="598" width="1280" height="1.2" fill="#B98540" fill-opacity=".5"/>\n'
    b += f'<ellipse cx="{cx}" cy="654" rx="390" ry="62" fill="url(#pool)"/>\n'
    # posts and silk
    def silk(x0, x1, y0, y1, folds, side):
        """A curtain that hangs from the beam and is drawn to the side at y1."""
        s, w = "", (x1 - x0) / folds
        for i in range(folds):
            a, c = x0 + i * w, x0 + (i + 1) * w; pull = (lambda v: side + (v - side) * .52)
            s += f'<path d="M{a:.0f} {y0}H{c:.0f}C{c:.0f} {y0 + 190} {pull(c):.0f} {y1 - 150} {pull(c):.0f} {y1}H{pull(a):.0f}C{pull(a):.0f} {y1 - 150} {a:.0f} {y0 + 190} {a:.0f} {y0}Z" fill="url(#silk)"/>'
            s += f'<path d="M{a + w * .3:.0f} {y0}C{a + w * .3:.0f} {y0 + 190} {pull(a + w * .3):.0f} {y1 - 150} {pull(a + w * .3):.0f} {y1}" fill="none" stroke="#5FA894" stroke-opacity=".3" stroke-width="3"/><path d="M{a:.0f} {y0}C{a:.0f} {y0 + 190} {pull(a):.0f} {y1 - 150} {pull(a):.0f} {y1}" fill="none" stroke="#04130F" stroke-opacity=".7" stroke-width="3"/>'
            low = pull(a), pull(c)
            s += f'<path d="M{low[0]:.0f} {y1}H{low[1]:.0f}L{low[1] + (low[1] - side) * .5:.0f} {604}H{low[0] + (low[0] - side) * .5:.0f}Z" fill="url(#silk)"/><path d="M{low[0]:.0f} {y1}L{low[0] + (low[0] - side) * .5:.0f} 604" stroke="#04130F" stroke-opacity=".7" stroke-width="3"/>'
        edge = pull(x1 if side == x0 else x0)
        return s + f'<path d="M{min(side, edge):.0f} {y1 - 7}H{max(side, edge):.0f}V{y1 + 7}H{min(side, edge):.0f}Z" fill="url(#brass)"/>'
    b += silk(60, 200, 40, 410, 6, 60) + silk(580, 720, 40, 410, 6, 720) + '\n'
    b += "".join(f'<rect x="{k}" width="26" height="604" fill="url(#wood)"/><path d="M{k + .5} 0V604M{k + 25.5} 0V604" stroke="#E0A54A" stroke-opacity=".4"/>' for k in (40, 714)) + '\n'
    # beam with a scalloped edge of silk
    b += '<path d="M40 46H740' + "".join(f"C{k} 92 {k - 70} 92 {k - 70} 46" for k in range(740, 40, -70)) + 'Z" fill="url(#silk)"/><path d="M740 46' + "".join(f"C{k} 92 {k - 70} 92 {k - 70} 46" for k in range(740, 40, -70)) + '" fill="none" stroke="url(#brass)" stroke-width="3"/>\n'
    b += "".join(f'<path d="M{k} 48V64" stroke="#E0A54A" stroke-width="2"/><circle cx="{k}" cy="66" r="4" fill="#5FC3A4"/><path d="M{k - 3} 70H{k + 3}L{k + 5} 92H{k - 5}Z" fill="#C8371F"/>' for k in range(110, 720, 70)) + '\n'
    b += '<rect x="30" width="720" height="48" fill="url(#wood)"/><path d="M30 47H750" stroke="url(#brass)" stroke-width="3"/><path d="M30 40H750" stroke="#E9CB8D" stroke-opacity=".3"/>\n'
    b += '<rect width="1280" height="720" fill="url(#down)"/>\n'
    save("scene-stage", "the stage of the tea house, for a figure to look at: it stands at x 390 on stage.svg; the right half is quiet", defs, b)
    soft = defs + '\n<filter id="deep" x="0" y="0" width="100%" height="100%"><feGaussianBlur stdDeviation="3"/></filter>'
    save("dressing/stage-soft", "the same stage behind somebody who is seen from near: out of focus, so that half the size is enough", soft, f'<g transform="scale(.5)">\n<g filter="url(#deep)">\n{b}</g>\n</g>', 640, 360)


if __name__ == "__main__":
    scenes = {"lobby": lobby, **{name: (lambda name=name: table(name)) for name in TABLES}, "login-night": lambda: login(True), "login-day": lambda: login(False), "window-night": lambda: window(True), "window-day": lambda: window(False), "stage": stage}
    for name in sys.argv[1:] or scenes: scenes[name]()
