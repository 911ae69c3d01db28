"""What the scripts beside this one share: reading a picture of assets/art, writing it into another one, smooth curves, and the colours of people."""
import os, re
import xml.etree.ElementTree as ET

PARTS = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
NS = "{http://www.w3.org/2000/svg}"


def n(v):
    s = f"{v:.2f}".rstrip("0").rstrip(".")
    return "0" if s in ("-0", "") else s


class Part:
    cache = {}

    def __init__(self, name):
        self.root = ET.fromstring(open(os.path.join(PARTS, name + ".svg"), encoding="utf-8").read())

    @classmethod
    def get(cls, name):
        if name not in cls.cache:
            cls.cache[name] = Part(name)
        return cls.cache[name]


def n4(v):
    return f"{v:.4f}".rstrip("0").rstrip(".") or "0"


def write(e, pre):
    t = e.tag.replace(NS, "")
    a = ""
    for k, v in e.attrib.items():
        k = k.split("}")[-1]
        if k == "id": v = pre + v
        v = re.sub(r"url\(#([^)]+)\)", lambda m: f"url(#{pre}{m[1]})", v)
        if k == "href" and v.startswith("#"): v = "#" + pre + v[1:]
        a += f' {k}="{v}"'
    inner = "".join(write(c, pre) for c in e)
    if e.text and e.text.strip(): inner = e.text.strip().replace("&", "&amp;") + inner
    return f"<{t}{a}>{inner}</{t}>" if inner else f"<{t}{a}/>"


def curve(pts, closed=True, k=1.0):
    """A smooth path through points (x, y); (x, y, 1) is a corner."""
    P = [(p[0], p[1]) for p in pts]; corner = [len(p) > 2 and p[2] for p in pts]; N = len(P)
    def tan(i):
        if corner[i]: return (0, 0)
        if not closed and i in (0, N - 1): return (0, 0)
        a, b = P[i - 1], P[(i + 1) % N]
        return ((b[0] - a[0]) / 6 * k, (b[1] - a[1]) / 6 * k)
    T = [tan(i) for i in range(N)]
    d = f"M{n1(P[0][0])} {n1(P[0][1])}"
    for i in range(N if closed else N - 1):
        j = (i + 1) % N
        # limit the handles to a third of the segment, so that uneven points make no loops
        L = ((P[j][0] - P[i][0]) ** 2 + (P[j][1] - P[i][1]) ** 2) ** .5 or 1
        def lim(t):
            l = (t[0] ** 2 + t[1] ** 2) ** .5
            m = L * .38
            return t if l <= m else (t[0] * m / l, t[1] * m / l)
        a, b = lim(T[i]), lim(T[j])
        if a == (0, 0) and b == (0, 0): d += f"L{n1(P[j][0])} {n1(P[j][1])}"; continue
        d += f"C{n1(P[i][0] + a[0])} {n1(P[i][1] + a[1])} {n1(P[j][0] - b[0])} {n1(P[j][1] - b[1])} {n1(P[j][0])} {n1(P[j][1])}"
    return d + ("Z" if closed else "")


def n1(v):
    s = f"{v:.1f}"
    return s[:-2] if s.endswith(".0") else s


SKINS = {"fair": None, "warm": ("#FBDCBC", "#F0C197", "#D99F74", "#B97A52"), "tan": ("#EDBE93", "#DDA274", "#BD7E54", "#9A5F3C")}
HAIRS = {"black": None, "brown": ("#8A5A3E", "#5C3826", "#3A2218", "#B98A66", "#8F6248"), "grey": ("#D8D5CF", "#A9A6A3", "#7B7878", "#F4F2EE", "#C9C6C2"),
         "wine": ("#7E3A46", "#52202C", "#33131C", "#B3707A", "#8A4A55"), "honey": ("#D79A54", "#A5682F", "#74441D", "#F0C68A", "#C98A4A")}
SKIN0 = ("#FFE6CE", "#FAD3B3", "#EBB391", "#CF8F6D")
HAIR0 = ("#574049", "#33232C", "#1F151D", "#9C7C82", "#6A4E58")
CLOTH0 = ("#4BA08D", "#2B6F63", "#174B45")
CLOTHS = {"jade": None, "vermilion": ("#E4664A", "#B93A27", "#7C2015"), "ink": ("#56647A", "#323D52", "#1D2536"), "cream": ("#FFF6E2", "#EBD9B4", "#C4A775"),
          "plum": ("#A5668C", "#713C60", "#45213C"), "gold": ("#F0C66E", "#C68F3A", "#8A5A1E"), "sky": ("#8CC3D2", "#4E8CA3", "#2B5A70"), "tea": ("#A98160", "#74513A", "#482F21")}


def swaps(skin="fair", hair="black", cloth="jade"):
    m = {}
    for keys, val in ((SKIN0, SKINS[skin]), (HAIR0, HAIRS[hair]), (CLOTH0, CLOTHS[cloth])):
        if val: m.update(zip(keys, val))
    return m
