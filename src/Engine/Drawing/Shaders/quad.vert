uniform mat4 viewProjection;

layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 clip;
layout(location = 4) in vec2 greyAndLight;
layout(location = 5) in vec2 place;
layout(location = 6) in vec2 halfSize;
layout(location = 7) in vec4 outlineColor;
layout(location = 8) in vec4 shape;

out vec2 pagePlace;
out vec4 tint;
#ifndef PLAIN
out vec2 clipPlace;
out vec2 tone;
#endif
#ifdef SHAPED
out vec2 shapePlace;
flat out vec2 shapeHalfSize;
flat out vec4 shapeOutlineColor;
flat out vec4 shapeLook;
#endif

void main()
{
    gl_Position = viewProjection * vec4(position, 1);
    pagePlace = uv;
    tint = vec4(color.rgb * color.a, color.a);
#ifndef PLAIN
    clipPlace = clip;
    tone = greyAndLight;
#endif
#ifdef SHAPED
    shapePlace = place;
    shapeHalfSize = halfSize;
    shapeOutlineColor = vec4(outlineColor.rgb * outlineColor.a, outlineColor.a);
    shapeLook = shape;
#endif
}
