#!/usr/bin/env python3
"""Writes the card faces into cards/, each from its suit and rank. Run it without arguments.

  poker_1 .. poker_52     plain faces; number = (suit - 1) x 13 + rank; suits: diamonds, clubs, hearts, spades; rank 1 = ace
  poker_53 .. poker_104   the same faces as wild cards (plain number + 52)
  poker_105 .. poker_117  a wild card that stands for a rank, ace to king, of no suit
"""
import os

W, H = 120, 168
RANKS = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"]
DISC = "M{0} {1}A{2} {2} 0 1 1 {3} {1}A{2} {2} 0 1 1 {0} {1}Z"
disc = lambda x, y, r: DISC.format(x - r, y, r, x + r)
#        name        colour     dark       light      shape around 0 0, about 21 high
SUITS = [("diamond", "#D0431F", "#8F2812", "#F08A5E", "M0 -11.5C2.2 -7 5.2 -3.2 9 0C5.2 3.2 2.2 7 0 11.5C-2.2 7 -5.2 3.2 -9 0C-5.2 -3.2 -2.2 -7 0 -11.5Z"),
         ("club",    "#1C4F45", "#0E2D28", "#5FA08E", disc(0, -5.4, 5.1) + disc(-5.6, 2.2, 5.1) + disc(5.6, 2.2, 5.1) + "M-3 -3H3L1.1 4.5C1.4 7.6 2.4 9.6 4.2 11H-4.2C-2.4 9.6 -1.4 7.6 -1.1 4.5Z"),
         ("heart",   "#C1273A", "#7E1526", "#EE7F86", "M0 10.5C-6.4 6.2 -11 2 -11 -3.2C-11 -7.2 -8.2 -9.8 -5 -9.8C-2.6 -9.8 -.9 -8.5 0 -6.5C.9 -8.5 2.6 -9.8 5 -9.8C8.2 -9.8 11 -7.2 11 -3.2C11 2 6.4 6.2 0 10.5Z"),
         ("spade",   "#20293B", "#111725", "#6E7E9C", "M0 -11C4.6 -6.2 11 -2.2 11 3C11 6.2 8.6 8.2 6 8.2C3.9 8.2 2.1 7.2 1.1 5.3C1.4 7.9 2.4 9.7 4.2 11H-4.2C-2.4 9.7 -1.4 7.9 -1.1 5.3C-2.1 7.2 -3.9 8.2 -6 8.2C-8.6 8.2 -11 6.2 -11 3C-11 -2.2 -4.6 -6.2 0 -11Z")]
LEAF = "M0 0C-9 -3 -20 -6 -30 -7C-38 -8 -44 -10 -46 -14C-45 -30 -30 -48 -12 -50C-6 -51 -3 -48 -2 -46L0 -22L3 -46C5 -50 9 -51 14 -50C30 -46 44 -30 46 -14C43 -10 38 -8 30 -7C20 -6 9 -3 0 0Z"
VEINS = "M-4 -9L-36 -15M-4 -11L-30 -28M-3 -12L-20 -39M-2 -13L-10 -44M4 -9L36 -15M4 -11L30 -28M3 -12L21 -39M2 -13L11 -44"
STEM = "M-1.5 -1C-1 12 -3 22 -8 33L-4 33C1 22 2.5 12 1.5 -1Z"
FONT = 'font-family="Noto Serif CJK TC" font-weight="700"'


def mark(shape, x, y, scale, fill, extra=""):
    return f'<path d="{shape}" transform="translate({x} {y}) scale({scale})" fill="{fill}"{extra}/>'


def index(rank, shape, colour):
    """Rank and suit for the upper left corner."""
    x, y, size, extra = 21, 39, 43, ""
    if rank in "JQ": y, size = 37, 40                                       # they reach below the line
    if rank == "10": x, extra = 20, ' letter-spacing="-3"'
    narrow = "scale(.76 1)" if rank == "10" else ""
    return (f'<text transform="translate({x} {y}){narrow}" text-anchor="middle" {FONT} font-size="{size}"{extra} fill="{colour}">{rank}</text>'
            + mark(shape, 21, 60, 1.05, colour))


def court(rank, colour, dark, light, shape):
    """Half-length figure before a ginkgo leaf: J with a cap, Q with a high bun, K with a crown and a beard."""
    s = f'<g transform="translate(66 84) scale(.94)">\n<path d="{LEAF}" transform="translate(0 22) scale(.92 1.06)" fill="url(#leaf)"/><path d="{VEINS}" transform="translate(0 22) scale(.92 1.06)" fill="none" stroke="#FFF6D8" stroke-width="1.2" stroke-linecap="round" stroke-opacity=".9"/>\n'
    hair = "#2B211B"
    if rank == "Q":
        s += f'<circle cy="-27" r="9" fill="{hair}"/><path d="M-15 -6C-17 -22 -9 -27 0 -27C9 -27 17 -22 15 -6C16 2 13 8 9 10H-9C-13 8 -16 2 -15 -6Z" fill="{hair}"/>'
    if rank == "J":
        s += f'<path d="M-13.5 -4C-15 -18 -9 -24 0 -24C9 -24 15 -18 13.5 -4L11 5H-11Z" fill="{hair}"/>'
    if rank == "K":
        s += f'<path d="M-13 -4C-14 -16 -9 -21 0 -21C9 -21 14 -16 13 -4L11 4H-11Z" fill="{hair}"/>'
    # robe, neck, face
    s += f'\n<path d="M-6 12C-14 15 -25 18 -29 26C-32 32 -33 40 -33 47H33C33 40 32 32 29 26C25 18 14 15 6 12L0 16Z" fill="{colour}"/><path d="M6 12C14 15 25 18 29 26C32 32 33 40 33 47H19C19 36 16 22 6 12Z" fill="{dark}"/>'
    s += '<path d="M-4.5 4V13L0 21L4.5 13V4Z" fill="#E9BE96"/><path d="M0 -17C6.5 -17 10.5 -12.5 10.5 -5C10.5 2 6 9.5 0 9.5C-6 9.5 -10.5 2 -10.5 -5C-10.5 -12.5 -6.5 -17 0 -17Z" fill="#FCE3C8"/>'
    s += '\n<path d="M-7 -3.5C-5.8 -2 -3.6 -2 -2.4 -3.5M2.4 -3.5C3.6 -2 5.8 -2 7 -3.5" fill="none" stroke="#2B211B" stroke-width="1.3" stroke-linecap="round"/>'
    s += '<path d="M-8 13L0 25L8 13" fill="none" stroke="#F2CB7C" stroke-width="2.6" stroke-linejoin="round"/><path d="M0 25L9 47" fill="none" stroke="#F2CB7C" stroke-width="2"/>'
    if rank == "Q":
        s += f'\n<path d="M0 -17C7 -18 12 -12 11 -2C9 -8 5 -12 0 -14C-5 -12 -9 -8 -11 -2C-12 -12 -7 -18 0 -17Z" fill="{hair}"/><path d="M-2.2 4.3C-1 3.5 1 3.5 2.2 4.3C1.5 6 -1.5 6 -2.2 4.3Z" fill="#C8371F"/>'
        s += f'<path d="M-19 -31L19 -23" stroke="#D9A441" stroke-width="2.2" stroke-linecap="round"/><path d="{LEAF}" transform="translate(-17 -27) rotate(-40) scale(.2)" fill="#D9A441"/><path d="M18 -22V-14" stroke="#D9A441" stroke-width="1.2"/><circle cx="18" cy="-12" r="2.2" fill="{light}"/>'
    if rank == "J":
        s += f'\n<path d="M-14 -12C-14 -24 -7 -29 2 -29C10 -29 15 -23 14 -13C5 -17 -6 -16 -14 -12Z" fill="{colour}"/><path d="M-15 -11C-6 -16 5 -17 15 -12L14.5 -9C5 -13.5 -6 -12.5 -14.5 -8Z" fill="#F2CB7C"/><path d="{LEAF}" transform="translate(9 -17) rotate(28) scale(.3)" fill="#D9A441"/><path d="M-2 4.6C-.8 5.6 1 5.6 2.2 4.4" fill="none" stroke="#A4503C" stroke-width="1.3" stroke-linecap="round"/>'
    if rank == "K":
        s += f'\n<path d="M-12 -14L-14 -27L-6.5 -21.5L0 -31L6.5 -21.5L14 -27L12 -14C4 -17 -4 -17 -12 -14Z" fill="#E3B04D"/><path d="M-12 -14C-4 -17 4 -17 12 -14L11.6 -11.5C4 -14 -4 -14 -11.6 -11.5Z" fill="#A8752B"/><circle cy="-20" r="2" fill="{colour}"/>'
        s += f'<path d="M-8.5 2C-5 4 -2 2.5 0 1.5C2 2.5 5 4 8.5 2C9 9 5 15 0 22C-5 15 -9 9 -8.5 2Z" fill="{hair}"/><path d="M-2 5.2H2" stroke="#F0C9A8" stroke-width="1.2" stroke-linecap="round"/>'
    return s + mark(shape, -19, 35, .62, "#F7DCA0") + "\n</g>\n"


def centre(rank, shape, colour, light):
    if rank == "A":
        return (f'<path d="{LEAF}" transform="translate(62 122) scale(.98)" fill="url(#leaf)"/><path d="{VEINS}" transform="translate(62 122) scale(.98)" fill="none" stroke="#FFFDF2" stroke-width="1" stroke-linecap="round"/><path d="{STEM}" transform="translate(62 122) scale(.74)" fill="#E2BE77"/>\n'
                + mark(shape, 62, 90, 2.3, colour) + "\n")
    return mark(shape, 64, 93, 3.15, "none", ' stroke="#D9BC82" stroke-opacity=".8" stroke-width=".32"') + mark(shape, 64, 93, 2.6, colour) + "\n"


def face(rank, suit, wild):
    """suit is an entry of SUITS, or None for a wild card that only has a rank."""
    if suit: name, colour, dark, light, shape = suit
    else: name, colour, dark, light, shape = "any suit", "#8A5A12", "#5E3A0A", "#F2CB7C", LEAF
    top, low = ("#FFF8DF", "#F5DC9C") if wild else ("#FFFEF9", "#F6EDD9")
    s = f'<svg xmlns="http://www.w3.org/2000/svg" width="{W}" height="{H}" viewBox="0 0 {W} {H}">\n<!-- size {W}x{H}; {name} {rank}{", wild" if wild else ""} -->\n<defs>\n'
    s += f'<linearGradient id="p" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{top}"/><stop offset="1" stop-color="{low}"/></linearGradient>\n'
    s += '<linearGradient id="leaf" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#F6DFA6"/><stop offset="1" stop-color="#E2B765"/></linearGradient>\n</defs>\n'
    if wild: s += f'<rect width="{W}" height="{H}" rx="10" fill="#8A5A16"/><rect width="{W}" height="{H - 1.5}" rx="10" fill="#D9A441"/><rect x="3.5" y="3.5" width="{W - 7}" height="{H - 8.5}" rx="7" fill="url(#p)"/>\n'
    else: s += f'<rect width="{W}" height="{H}" rx="10" fill="#B7A27A"/><rect x="1" y="1" width="{W - 2}" height="{H - 2.5}" rx="9" fill="url(#p)"/>\n'
    if suit:
        s += court(rank, colour, dark, light, shape) if rank in "JQK" else centre(rank, shape, colour, light)
        corner = index(rank, shape, colour)
    else:
        s += f'<path d="{LEAF}" transform="translate(63 116) scale(.98)" fill="url(#leaf)"/><path d="{VEINS}" transform="translate(63 116) scale(.98)" fill="none" stroke="#FFFDF2" stroke-width="1.2" stroke-linecap="round"/><path d="{STEM}" transform="translate(63 116) scale(.8)" fill="#D2A04A"/>\n'
        tight = ' letter-spacing="-5"' if rank == "10" else ""
        s += f'<text x="63" y="108" text-anchor="middle" {FONT} font-size="54"{tight} fill="{dark}">{rank}</text>\n'
        corner = index(rank, "M0 0Z", colour) + f'<path d="{LEAF}" transform="translate(21 64) scale(.27)" fill="{colour}"/><path d="{STEM}" transform="translate(21 64) scale(.2)" fill="{colour}"/>'
    s += f'<g>{corner}</g>\n'
    if wild:        # a seal in the lower right corner says what the card is
        s += f'<g transform="translate(94 142)"><rect x="-17" y="-17" width="34" height="34" rx="7" fill="#C8371F"/><rect x="-14.5" y="-14.5" width="29" height="29" rx="5" fill="none" stroke="#FFDFA3" stroke-opacity=".7"/><text y="-1.5" text-anchor="middle" {FONT} font-size="12.5" fill="#FFF1D0">百</text><text y="11.5" text-anchor="middle" {FONT} font-size="12.5" fill="#FFF1D0">搭</text></g>\n'
    else:
        s += f'<g transform="translate({W} {H}) rotate(180) scale(.7)">{corner}</g>\n'
    return s + "</svg>\n"


if __name__ == "__main__":
    here = os.path.join(os.path.dirname(os.path.dirname(os.path.abspath(__file__))), "cards")
    def put(number, text):
        with open(os.path.join(here, f"poker_{number}.svg"), "w", encoding="utf-8") as f: f.write(text)
    for s, suit in enumerate(SUITS):
        for r, rank in enumerate(RANKS):
            put(s * 13 + r + 1, face(rank, suit, False))
            put(s * 13 + r + 53, face(rank, suit, True))
    for r, rank in enumerate(RANKS): put(105 + r, face(rank, None, True))
