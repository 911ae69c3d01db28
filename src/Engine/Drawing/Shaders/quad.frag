// Colours are multiplied by alpha throughout.
uniform sampler2D page;

in vec2 pagePlace;
in vec4 tint;
#ifndef PLAIN
in vec2 clipPlace;
in vec2 tone;
#endif
out vec4 result;

#ifdef SHAPED
in vec2 shapePlace;
flat in vec2 shapeHalfSize;
flat in vec4 shapeOutlineColor;
flat in vec4 shapeLook;

const float Turn = 6.2831853;

// Below 0 inside the shape, above 0 outside, in the units of the shape.
float distanceToEdge(float radius)
{
    vec2 corner = abs(shapePlace) - shapeHalfSize + radius;
    return length(max(corner, 0)) + min(max(corner.x, corner.y), 0) - radius;
}

// How much of a pixel lies within the sweep, which begins at a share of the full turn, clockwise from the top.
float coverageOfSweep(float sweep, float start, float pixel)
{
    float way = fract((atan(shapePlace.x, shapePlace.y) / Turn - start) * sign(sweep));
    float toEnd = min(way, abs(sweep) - way) * Turn * length(shapePlace);
    return clamp(toEnd / pixel + .5, 0, 1);
}

vec4 cut(vec4 color)
{
    float radius = shapeLook.x, outline = shapeLook.y, sweep = shapeLook.z, start = shapeLook.w;
    float pixel = max(length(dFdx(shapePlace)), 1e-6);
    float toEdge = distanceToEdge(radius);
    if (outline > 0)
    {
        float share = clamp((toEdge + outline) / pixel + .5, 0, 1) * shapeOutlineColor.a;
        color = color * (1 - share) + vec4(shapeOutlineColor.rgb, shapeOutlineColor.a) * (share / max(shapeOutlineColor.a, 1e-6));
    }
    color *= clamp(-toEdge / pixel, 0, 1);
    return abs(sweep) < 1 ? color * coverageOfSweep(sweep, start, pixel) : color;
}
#endif

void main()
{
#ifdef PLAIN
    result = texture(page, pagePlace) * tint;
#else
    vec4 color = texture(page, pagePlace) * tint;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(.299, .587, .114))), tone.x);
    color.rgb = min(color.rgb * (1 + tone.y), color.a);
#ifdef SHAPED
    color = cut(color);
#endif
    result = max(abs(clipPlace.x), abs(clipPlace.y)) > 1 ? vec4(0) : color;
#ifdef MASK
    if (result.a < .5)
        discard;
#endif
#endif
}
