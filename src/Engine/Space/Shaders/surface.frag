// Light and shadow come out of the colour itself: one formula gives the three tones that the paintings use.

in vec3 atWorld, atRest, normalWorld, normalRest, up;
in vec4 baseColor;
in vec3 surface;
in vec2 atPicture;
out vec4 result;

uniform vec3 eye;
uniform vec3 patternColor, patternColor2;
uniform vec4 patternSize;
uniform sampler2D image, backImage;
uniform vec4 imagePlace, backPlace;  // where a picture begins on its page, and how large it is there
uniform vec2 imageOffset;
uniform vec3 key, fill, fillColor, rim, rimColor, fade, fadeFrom;
uniform float lowLight;
uniform vec2 low;

// What a colour is multiplied with in the shadow, besides itself; and the light that faces get on top.
#if defined(SKIN)
const vec3 shade = vec3(1.0, 0.93, 0.96);
#define lift (0.25 * surface.y)
#elif defined(HAIR)
const vec3 shade = vec3(1.05, 1.0, 1.08);
#define lift 0.0
#else
const vec3 shade = vec3(1.0, 0.97, 0.98);
#define lift 0.0
#endif

float edge(float d) {
    float w = fwidth(d) * 0.75 + 1e-6;
    return smoothstep(-w, w, d);
}

// Patterns lie on the rest position, seen along the rest normal's main axis; wrapped around the body they would stretch on sleeves.
vec2 cloth() {
    return (abs(normalRest.z) > abs(normalRest.x) ? atRest.xy : atRest.zy) / patternSize.x;
}

vec3 patterned(vec3 c) {
#if defined(STRIPES)
    float s = abs(fract(cloth().x) - 0.5) - patternSize.y * 0.5;
    return mix(mix(c, patternColor, patternSize.z), c, edge(s * patternSize.x));
#elif defined(WAVES)    // rows of scales with three rings each, the lower row over the upper one
    vec2 q = cloth();
    float row = floor(q.y * 2.0), ring = 9.0;
    for (int i = 1; i >= -1; i--) {
        float r = row + float(i);
        float d = length(vec2(fract(q.x + 0.5 * mod(r, 2.0)) - 0.5, q.y - r * 0.5));
        if (d < 0.5) ring = d;
    }
    float l = min(min(abs(ring - 0.47), abs(ring - 0.34)), abs(ring - 0.21)) - patternSize.y;
    return mix(mix(c, patternColor, patternSize.z), c, edge(l * patternSize.x));
#elif defined(BORDER)   // below a height, with a line of the second colour on its edge and a finer one above
    float h = atRest.y;
    vec3 k = mix(patternColor, c, edge(h - patternSize.x));
    float l = min(abs(h - patternSize.x) - patternSize.y, abs(h - patternSize.x + patternSize.z) - patternSize.y * 0.45);
    return mix(patternColor2, k, edge(l));
#elif defined(BASECLOTHES) // the bare body is never bare: a top with straps, and shorts
    float x = abs(atRest.x), down = patternSize.w - atRest.y;
    float arm = patternSize.z * (1.0 - 0.26 * smoothstep(0.055, 0.010, down)) + max(0.0, down - 0.025) * 0.6 - x;
    float neck = (length(vec2(x / 0.034, (down + 0.006) / (atRest.z > 0.0 ? 0.046 : 0.024))) - 1.0) * 0.03;
    return mix(c, mix(patternColor2, patternColor, edge(atRest.y - patternSize.y)), edge(min(min(arm, neck), min(atRest.y - patternSize.x, down + 0.016))));
#elif defined(WEAVE)    // diamonds
    vec2 q = cloth(), f = abs(fract(vec2(q.x + q.y, q.x - q.y)) - 0.5);
    return mix(mix(c, patternColor, patternSize.z), c, edge((min(f.x, f.y) - patternSize.y) * patternSize.x));
#elif defined(CHECK)    // bands in both directions; where they cross, they cover twice
    vec2 q = abs(fract(cloth()) - 0.5);
    float across = edge((patternSize.y - q.x) * patternSize.x), along = edge((patternSize.y - q.y) * patternSize.x);
    return mix(c, patternColor, patternSize.z * 0.5 * (across + along));
#elif defined(FLOWERS) || defined(LEAVES) // scattered, each turned and moved in its cell
    vec2 q = cloth(), cell = floor(q);
    float chance = fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453), turn = chance * 6.2832;
    vec2 p = q - cell - 0.5 - 0.16 * vec2(cos(turn * 3.0), sin(turn * 5.0));
    p = mat2(cos(turn), -sin(turn), sin(turn), cos(turn)) * p;
    float r = length(p), a = atan(p.x, p.y);
#ifdef FLOWERS
    float shape = patternSize.y * (0.72 + 0.28 * abs(cos(a * 2.5))) - r;
    vec3 k = mix(patternColor, vec3(0.95, 0.75, 0.35), edge((patternSize.y * 0.28 - r) * patternSize.x));
#else
    float shape = min(patternSize.y * (1.0 - 0.5 * exp(-a * a * 400.0)) - r, (1.36 - abs(a)) * r);
    shape = max(shape, min(0.02 - abs(p.x), min(-p.y, p.y + patternSize.y * 0.6)));
    vec3 k = patternColor;
#endif
    return mix(c, mix(c, k, patternSize.z), edge(shape * patternSize.x));
#else
    return c;
#endif
}

void main() {
    vec3 base = baseColor.rgb;
#ifdef OUTLINE // the surface's own colour, deep and a little wine-red
    result = vec4(base * base * 0.34 + vec3(0.055, 0.035, 0.050), 1);
    return;
#endif
#ifdef SKIN    // the darker it is, the less colour it has
    float bright = dot(base, vec3(0.3, 0.5, 0.2));
    base = mix(base, vec3(bright), 0.55 * (1.0 - bright));
#endif
    base = mix(base, patterned(base), surface.z);
#if defined(PICTURE)
    // A picture that moves on comes back in on the other side.
    vec2 q = atPicture + imageOffset, across = dFdx(atPicture), down = dFdy(atPicture);
    if (imageOffset != vec2(0)) q = fract(q);
    vec4 place = gl_FrontFacing ? imagePlace : backPlace;
    vec2 at = place.xy + (gl_FrontFacing ? q : vec2(1.0 - q.x, q.y)) * place.zw;
    vec4 texel = gl_FrontFacing ? textureGrad(image, at, across * place.zw, down * place.zw) : textureGrad(backImage, at, across * place.zw, down * place.zw);
    if (texel.a < 0.1) discard;
    result = vec4(base * texel.rgb / texel.a, texel.a); // cut out by its samples, so that no order of drawing matters
#elif defined(DRAWN)
    result = vec4(base, surface.x) * baseColor.a;       // what has no shadow in itself only adds light
#else
    vec3 n = normalize(normalWorld), v = normalize(eye - atWorld);
    float open = surface.x;
    if (!gl_FrontFacing) { n = -n; open *= 0.42; }      // the inside of a sleeve
    float facing = dot(n, v);

    // How much lantern light arrives: direction, contact shadow, distance from the lantern, the table's shadow.
    float below = mix(lowLight, 1.0, smoothstep(low.x, low.y, atWorld.y));
    float k = (dot(n, key) * 0.5 + 0.5) * mix(0.55, 1.0, open) + (open - 1.0) * 0.12 + lift + dot(atWorld - fadeFrom, fade);
    k *= below;

    // The palette's own law: a painted colour's light is its root, its shadow the colour times itself.
    vec3 root = sqrt(base);
    vec3 light = mix(base, root, 0.58) * vec3(1.03, 1.0, 0.95);
    vec3 dark = base * (0.2 + 0.8 * root) * (vec3(1) - base * vec3(0.15, 0.20, 0.36)) * shade;
    float middle = smoothstep(0.36, 0.68, k), full = smoothstep(0.76, 1.10, k);
    vec3 c = mix(mix(dark, base, middle), light, full);
    c *= mix(0.72, 1.0, smoothstep(0.05, 0.36, k));

    float cool = (1.0 - middle) * max(0.0, dot(n, fill)) * open * below;
#ifdef SKIN   // skin glows on the edge of the shadow and takes little of the cool light
    c *= mix(vec3(1), vec3(1.04, 0.93, 0.88), middle * (1.0 - middle) * 1.8);
    c += cool * 0.35 * mix(fillColor, vec3(0.30, 0.22, 0.22), 0.8);
#else         // pale cloth keeps its warm shadow
    c += cool * fillColor * (0.10 + base * 0.45) * (1.0 - dot(base, vec3(0.35, 0.5, 0.2)));
#endif
#ifdef GOLD   // dark below, bright where it faces up and forward
    float g = n.y * 0.55 + facing * 0.45;
    c = mix(base * base * 0.75, base, smoothstep(-0.25, 0.35, g));
    c = mix(c, vec3(1.0, 0.90, 0.68), 0.75 * smoothstep(0.45, 0.95, g)) * mix(0.62, 1.05, middle);
#endif
#ifdef HAIR   // a soft ring of light across the hair
    float y = dot(n, normalize(up)) - 0.46 + 0.10 * facing;
    float ring = surface.y * smoothstep(0.16, 0.02, abs(y)) * smoothstep(0.15, 0.75, facing) * middle;
    c = mix(c, root * 0.62 + 0.10, 0.50 * ring);
#endif
    float back = smoothstep(0.58, 0.92, 1.0 - max(facing, 0.0)) * smoothstep(-0.15, 0.65, dot(n, rim)) * open;
    c += back * rimColor * (base * 0.5 + 0.25) * below;
    result = vec4(c, 1);
#endif
}
