// Blends each pixel on an edge with its neighbours along that edge, so that steps become a line.

uniform sampler2D picture;
out vec4 result;

// Dark lines also end where there is nothing: what covers counts like light.
float weight(vec4 c) { return dot(c, vec4(0.3, 0.6, 0.1, 0.5)); }

void main()
{
    ivec2 at = ivec2(gl_FragCoord.xy), last = textureSize(picture, 0) - 1;
    vec4 middle = texelFetch(picture, at, 0);
    float own = weight(middle);
    float upLeft = weight(texelFetch(picture, clamp(at + ivec2(-1, 1), ivec2(0), last), 0));
    float upRight = weight(texelFetch(picture, clamp(at + ivec2(1, 1), ivec2(0), last), 0));
    float lowLeft = weight(texelFetch(picture, clamp(at + ivec2(-1, -1), ivec2(0), last), 0));
    float lowRight = weight(texelFetch(picture, clamp(at + ivec2(1, -1), ivec2(0), last), 0));
    float least = min(own, min(min(upLeft, upRight), min(lowLeft, lowRight)));
    float most = max(own, max(max(upLeft, upRight), max(lowLeft, lowRight)));
    if (most - least < max(0.06, most * 0.12)) {
        result = middle;
        return;
    }

    // Across the way in which the picture changes lies the edge.
    vec2 along = vec2(lowLeft + lowRight - upLeft - upRight, upLeft + lowLeft - upRight - lowRight);
    along /= max(min(abs(along.x), abs(along.y)), 0.02 + 0.03 * (upLeft + upRight + lowLeft + lowRight));
    along = clamp(along, -6.0, 6.0) / vec2(last + 1);
    vec2 place = gl_FragCoord.xy / vec2(last + 1);
    result = (middle + texture(picture, place - along / 3.0) + texture(picture, place + along / 3.0)) / 3.0;
}
