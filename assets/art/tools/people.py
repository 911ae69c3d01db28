"""Puts whole people together from the pieces in tools/people/, which aren't packed.

One line in PEOPLE is one person:
    people/whole/<name>.svg   the figure, 380 x 590, feet on the ground at y 574
    people/head/<name>.svg    the round portrait, 160 x 160, nothing outside the circle
    people/seat/<name>.svg    the portrait at the card table, 96 x 144: the head rises above the ring, whose middle lies at 48 96
    people/layers/              what the game puts together to the portraits of players and regulars, in the colours that they wear:
                                <who>-head, <who> for the face, each hairdo, -back, -front and -jewels, and the clothes; all in the same place of the sheet
    people/large/               the same for pictures in which players are seen large, on the whole sheet: at the card table, after a game, and from head to foot
    people/won/<name>.svg     head and shoulders in the hour of victory, 320 x 304; people/lost/<name>.svg the same after a defeat
wear names the clothes (cloth-<wear> and figure-<wear>); the other words name pieces and colours as in CLOTHS, HAIRS and SKINS of kit.py.
see is the circle of the portrait on the sheet of 320 x 360, as x, y and radius: larger where a hat needs room.
"""
import colorsys, copy, os, re
from kit import *

CLOTHS.update({"clay": ("#D8A27C", "#A9643F", "#633019"), "moss": ("#B4B571", "#78803F", "#434B22"), "rose": ("#F0A79A", "#C4615C", "#7D3038"), "wine": ("#A8505A", "#762635", "#45121D")})

PEOPLE = {
    "tea-master":          dict(wear="tea", cloth_color="clay", head="long", face="still", hair="bald", hair_color="grey", extras=("beard-long",), tilt=-2, see=(160, 142, 90)),
    "pipa-player":         dict(wear="pipa", cloth_color="vermilion", head="heart", face="stage", hair="cloud", extras=("peony",), tilt=-4, see=(158, 118, 104)),
    "ferry-captain":       dict(wear="captain", cloth_color="ink", skin="tan", head="broad", face="weathered", hair="crop", hair_color="grey", extras=("beard-full", "cap-captain"), tilt=2, see=(160, 126, 98)),
    "tailor":              dict(wear="tailor", cloth_color="plum", head="long", face="dry", hair="comb", extras=("moustache", "glasses-half"), tilt=3, see=(160, 136, 88)),
    "dim-sum-cook":        dict(wear="cook", cloth_color="cream", skin="warm", head="round", face="jolly", hair="crop", extras=("cap-cook",), tilt=-3, see=(160, 125, 95)),
    "photographer":        dict(wear="camera", cloth_color="gold", head="firm", face="amused", hair="curls", hair_color="brown", tilt=4, see=(160, 128, 88)),
    "herbalist":           dict(wear="herb", cloth_color="moss", head="soft", face="cool", hair="crown", extras=("sprig",), tilt=-3, see=(162, 126, 90)),
    "tram-driver":         dict(wear="tram", cloth_color="jade", skin="warm", head="broad", face="bold", hair="plait", extras=("cap-tram",), tilt=-3, see=(157, 129, 92)),
    "flower-seller":       dict(wear="flower", cloth_color="sky", skin="warm", head="old", face="beaming", hair="scarf", hair_color="grey", tilt=-4, see=(164, 131, 89)),
    "calligraphy-teacher": dict(wear="teacher", cloth_color="plum", head="soft", face="grand", hair="knot", hair_color="grey", tilt=2, see=(171, 114, 102)),
    "night-nurse":         dict(wear="nurse", cloth_color="ink", head="soft", face="gentle", hair="bob", extras=("cap-nurse",), tilt=3, see=(160, 120, 93)),
    "bookkeeper":          dict(wear="clerk", cloth_color="tea", head="firm", face="shy", hair="neat", extras=("glasses-big", "brush"), tilt=-4, see=(164, 128, 90)),
    # the two that players create; everything on them can be exchanged
    "player-woman":        dict(wear="day", cloth_color="jade", head="soft", face="open", hair="half", hair_color="brown", extras=("clip",), tilt=3),
    "player-man":          dict(wear="plain", cloth_color="ink", head="firm", face="frank", hair="tuft", tilt=-3),
}

# Who plays: the two figures of players by their numbers, and the faces of the regulars, men from 101 and women from 201 on.
# What they wear as figures stands in RegularData.tsv.
PLAYERS = {
    1: dict(head="firm", face="frank"),
    2: dict(head="soft", face="open"),
    101: dict(head="firm", face="easy"),
    102: dict(head="long", face="wise", extras=("glasses", "beard")),
    103: dict(head="long", face="dry", extras=("moustache",)),
    104: dict(head="round", face="jolly"),
    105: dict(head="firm", face="shy", extras=("glasses-big",)),
    106: dict(head="broad", face="amused"),
    107: dict(head="broad", face="weathered", extras=("beard-full",)),
    108: dict(head="firm", face="frank"),
    109: dict(head="round", face="easy", extras=("glasses",)),
    110: dict(head="firm", face="amused"),
    111: dict(head="long", face="still"),
    112: dict(head="broad", face="bold"),
    201: dict(head="soft", face="smile", extras=("earrings",)),
    202: dict(head="old", face="grand", extras=("earrings",)),
    203: dict(head="heart", face="shy", extras=("glasses-big",)),
    204: dict(head="heart", face="cool", extras=("earrings",)),
    205: dict(head="round", face="open", extras=("earrings",)),
    206: dict(head="soft", face="gentle"),
    207: dict(head="old", face="beaming"),
    208: dict(head="broad", face="bold"),
    209: dict(head="heart", face="smile"),
    210: dict(head="soft", face="open", extras=("glasses",)),
    211: dict(head="soft", face="cool", extras=("earrings",)),
    212: dict(head="round", face="gentle", extras=("earrings",)),
}

# What they can wear over all else, men and women: the piece that shows the cut of a garment.
DRESSES = {
    "m_": {"tunic": "plain", "shirt": "plain", "round": "plain", "vest": "vest", "waistcoat": "waistcoat", "apron": "apron", "windbreaker": "windbreaker",
           "suit": "coat", "overcoat": "coat", "gown": "robe"},
    "w_": {"tunic": "day", "jacket": "jacket", "shirt": "plain", "vest": "vest", "shawl": "stole", "cape": "cape", "apron": "apron", "cardigan": "casual", "cheongsam": "jacket"},
}

# Of what no shop lists, the regulars wear these.
REGULARS_OWN = ("m_jacket_mustard", "m_waistcoat_plum", "m_waistcoat_brown")

# What hair they can wear, as their clothes call it, and the piece that draws it.
HAIRDOS = {**{"w_hair_" + hair: hair for hair in ("half", "bob", "bun", "wave", "long", "plait", "knot", "crown")}, "w_hair_twin": "buns",
           **{"m_hair_" + hair: hair for hair in ("tuft", "crop", "slick", "curls")}, "m_hair_short": "fringe", "m_hair_neat": "short", "m_hair_comb": "slick",
           "m_hair_loose": "ragged", "m_hair_half": "loose"}


class Sheet:
    """Lays pieces on one another in one plain SVG."""
    def __init__(self, w, h, note): self.w, self.h, self.note, self.out, self.count = w, h, note, [], 0

    def put(self, piece, x, y, k, swap):
        if not os.path.exists(os.path.join(PARTS, "tools/people", piece + ".svg")): return self      # not every hair has a part behind the head
        self.count += 1
        s = "".join(write(c, "abcdefghijklmnopqrstuvwxyz"[self.count - 1]) for c in copy.deepcopy(Part.get("tools/people/" + piece).root))
        for a, b in (swap or {}).items(): s = re.sub(a, b, s, flags=re.I)
        self.out.append(f'<g transform="translate({n(x)} {n(y)}) scale({n4(k)})">{s}</g>'); return self

    def turn(self, a, x, y): self.out.append(f'<g transform="rotate({n(a)} {n(x)} {n(y)})">'); return self
    def end(self): self.out.append("</g>"); return self

    def save(self, path):
        os.makedirs(os.path.dirname(path), exist_ok=True)
        open(path, "w", encoding="utf-8").write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{self.w}" height="{self.h}" viewBox="0 0 {self.w} {self.h}">\n<!-- size {self.w}x{self.h}; {self.note} -->\n' + "\n".join(self.out) + "\n</svg>\n")


def head_place(wear):
    """Where the head lies on a figure: its first comment says so."""
    note = open(os.path.join(PARTS, f"tools/people/figure-{wear}.svg"), encoding="utf-8").read().split("-->")[0]
    return tuple(map(float, re.search(r"moved to (-?[\d.]+) (-?[\d.]+)", note).groups()))


def whole(name, wear, head="soft", face="smile", hair="bun", skin="fair", hair_color="black", cloth_color="jade", extras=(), tilt=0, see=None):
    m, (x, y), k = swaps(skin, hair_color, cloth_color), head_place(wear), .58
    s = Sheet(380, 590, f"{name}, whole figure; written by tools/people.py"); at = (tilt, x + 160 * k, y + 214 * k)
    s.turn(*at).put(f"hair-{hair}-back", x, y, k, m).put("head-" + head, x, y, k, m).end()
    s.put("figure-" + wear, 0, 0, 1, m).turn(*at)
    for p in ("face-" + face, f"hair-{hair}-front", *("extra-" + e for e in extras)): s.put(p, x, y, k, m)
    s.end().save(os.path.join(PARTS, "people/whole", name + ".svg"))


def head(name, wear, head="soft", face="smile", hair="bun", skin="fair", hair_color="black", cloth_color="jade", extras=(), tilt=0, see=(160, 126, 78)):
    m, k = swaps(skin, hair_color, cloth_color), 80 / see[2]
    x, y = 80 - see[0] * k, 80 - see[1] * k
    s = Sheet(160, 160, f"{name}, round portrait; written by tools/people.py"); at = (tilt, x + 160 * k, y + 214 * k)
    s.out.append('<defs><radialGradient id="disc" cx=".4" cy=".3" r=".9"><stop offset="0" stop-color="#4B8F80"/><stop offset="1" stop-color="#123B38"/></radialGradient><clipPath id="round"><circle cx="80" cy="80" r="80"/></clipPath></defs>\n<circle cx="80" cy="80" r="80" fill="url(#disc)"/>\n<g clip-path="url(#round)">')
    s.turn(*at).put(f"hair-{hair}-back", x, y, k, m).put("head-" + head, x, y, k, m).end()
    s.put("cloth-" + wear, x, y, k, m).turn(*at)
    for p in ("face-" + face, f"hair-{hair}-front", *("extra-" + e for e in extras)): s.put(p, x, y, k, m)
    s.end().end().save(os.path.join(PARTS, "people/head", name + ".svg"))


def seat(name, wear, head="soft", face="smile", hair="bun", skin="fair", hair_color="black", cloth_color="jade", extras=(), tilt=0, see=(160, 126, 78)):
    """Smaller where a hat needs room, as in the round portrait, but never so small that the face is lost."""
    m, k = swaps(skin, hair_color, cloth_color), 47 / 84 * (78 / see[2]) ** .5
    x, y = 48 - see[0] * k, 143 - 232 * k
    s = Sheet(96, 144, f"{name}, portrait that rises above its ring; written by tools/people.py"); at = (tilt, x + 160 * k, y + 214 * k)
    s.out.append('<defs><clipPath id="ring"><path d="M1 96V0H95V96A47 47 0 0 1 1 96Z"/></clipPath></defs>\n<g clip-path="url(#ring)">')
    s.turn(*at).put(f"hair-{hair}-back", x, y, k, m).put("head-" + head, x, y, k, m).end()
    s.put("cloth-" + wear, x, y, k, m).turn(*at)
    for p in ("face-" + face, f"hair-{hair}-front", *("extra-" + e for e in extras)): s.put(p, x, y, k, m)
    s.end().end().save(os.path.join(PARTS, "people/seat", name + ".svg"))


def bust(name, folder, face, wear, head="soft", hair="bun", skin="fair", hair_color="black", cloth_color="jade", extras=(), tilt=0, see=None, **_):
    m = swaps(skin, hair_color, cloth_color)
    s = Sheet(320, 304, f"{name}, head and shoulders; written by tools/people.py"); at = (tilt, 160, 214)
    s.turn(*at).put(f"hair-{hair}-back", 0, 0, 1, m).put("head-" + head, 0, 0, 1, m).end()
    s.put("cloth-" + wear, 0, 0, 1, m).turn(*at)
    for p in ("face-" + face, f"hair-{hair}-front", *("extra-" + e for e in extras)): s.put(p, 0, 0, 1, m)
    s.end().save(os.path.join(PARTS, f"people/{folder}", name + ".svg"))


def layer(name, turned, piece, swap=None, extras=(), large=False):
    """A piece on the part of the sheet that portraits show, 200 x 230 from 60 8; a large one on the whole sheet."""
    folder, w, h, k, x, y = ("large", 320, 304, 1, 0, 0) if large else ("layers", 120, 138, .6, -36, -4.8)
    s = Sheet(w, h, f"{name}, a layer of portraits; written by tools/people.py")
    s.turn(turned, x + 160 * k, y + 214 * k)
    for p in (piece, *extras): s.put(p, x, y, k, swap)
    s.end()
    if s.count: s.save(os.path.join(PARTS, "people", folder, name + ".svg"))


def dresses():
    """What portraits wear: the model, the piece and the colour, from the tables that figures are dressed by."""
    for table in ("garments", "companions"):
        for line in open(os.path.join(PARTS, f"../figures/{table}.tsv"), encoding="utf-8"):
            model, cut, color = (line.rstrip("\n").split("\t") + ["", ""])[:3]
            piece = DRESSES.get(model[:2], {}).get(cut)
            if piece and (table == "garments" or model in REGULARS_OWN): yield model, piece, color


def shades(color):
    """A cloth of this colour in light, as it is, and in shade."""
    h, l, s = colorsys.rgb_to_hls(*(int(color[i:i + 2], 16) / 255 for i in (0, 2, 4)))
    tone = lambda l, s: "#" + "".join(f"{round(v * 255):02X}" for v in colorsys.hls_to_rgb(h, l, min(s, 1)))
    return tone(min(l + .17, .94), s * (.65 + .9 * l)), "#" + color, tone(l * (.58 + .17 * l), s * (1.15 - .9 * l * l))


def layers():
    disc = Sheet(60, 60, "the disc behind portraits; written by tools/people.py")
    disc.out.append('<defs><radialGradient id="disc" cx=".4" cy=".3" r=".9"><stop offset="0" stop-color="#4B8F80"/><stop offset="1" stop-color="#123B38"/></radialGradient></defs><rect width="60" height="60" fill="url(#disc)"/>')
    disc.save(os.path.join(PARTS, "people/layers/disc.svg"))
    tilt = lambda woman: 3 if woman else -3
    for number, who in PLAYERS.items():
        turned = tilt(number == 2 or number > 200)
        for large in (False, True):
            layer(f"{number}-head", turned, "head-" + who["head"], large=large)
            layer(f"{number}", turned, "face-" + who["face"], extras=["extra-" + e for e in who.get("extras", ())], large=large)
    for model, piece, color in dresses():
        for large in (False, True): layer("dress-" + model, 0, "cloth-" + piece, dict(zip(CLOTH0, shades(color))), large=large)
    greys = dict(zip(HAIR0, ("#969696", "#606060", "#3C3C3C", "#D8D8D8", "#A0A0A0")))       # the game dyes them
    for model, hair in HAIRDOS.items():
        for large in (False, True):
            for side in ("back", "front"): layer(f"{model}-{side}", tilt(model[0] == "w"), f"hair-{hair}-{side}", greys, large=large)
    for large in (False, True): layer("w_hair_half-jewels", tilt(True), "extra-clip", large=large)
    for number in (1, 2):
        for name, face in (("won", "happy"), ("lost", "sorry")): layer(f"{number}-{name}", tilt(number == 2), "face-" + face, large=True)


if __name__ == "__main__":
    layers()
    for name, who in PEOPLE.items():
        whole(name, **who); head(name, **who); seat(name, **who)
        bust(name, "won", **{**who, "face": "happy"}); bust(name, "lost", **{**who, "face": "sorry"})
