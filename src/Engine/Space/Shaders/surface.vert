// Moves a surface with its bones, or as a whole, and hands on what its colour and its light need.
// BONES is the most bones a vertex of the mesh has; 0 is a mesh without any. OUTLINE draws the back faces again, a little larger.

layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 shading; // open sky, which of the colours it takes, gloss, width of the outline
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 shares;
layout(location = 6) in vec2 picture;

#if BONES > 0
layout(std140) uniform Bones { mat4 bone[128]; };
#else
uniform mat4 world;
#endif

uniform mat4 view;
uniform vec3 eye;
uniform vec3 boxCentre, boxHalf; // where the mesh lies; its places are shares of that box
uniform vec4 colors[5];
uniform float towards;           // how far drawn things are moved towards the eye, so that they lie on top
uniform vec2 pixels;
uniform float lineWidth;

out vec3 atWorld, atRest, normalWorld, normalRest;
out vec4 baseColor;
out vec3 surface; // open sky, gloss, whether patterns show
out vec2 atPicture;

void main() {
    vec3 rest = boxCentre + place * boxHalf;
#if BONES == 0
    mat4 m = world;
#elif BONES == 1
    mat4 m = bone[bones.x];
#elif BONES == 2
    mat4 m = bone[bones.x] * shares.x + bone[bones.y] * shares.y;
#else
    mat4 m = bone[bones.x] * shares.x + bone[bones.y] * shares.y + bone[bones.z] * shares.z + bone[bones.w] * shares.w;
#endif
    vec4 p = m * vec4(rest, 1);
    vec3 n = normalize(mat3(m) * normal);
    int paint = int(shading.y * 255.0 + 0.5);
    atWorld = p.xyz;
    atRest = rest;
    normalWorld = n;
    normalRest = normal;
    baseColor = color * colors[paint];
    surface = vec3(shading.x, shading.z, paint == 1 ? 1.0 : 0.0);
    atPicture = picture;
    if (shading.w == 0.0)
        p.xyz += normalize(eye - p.xyz) * towards;
    gl_Position = view * p;

#ifdef OUTLINE
    vec4 q = view * vec4(p.xyz + n * 0.004, 1);
    vec2 d = (q.xy / q.w - gl_Position.xy / gl_Position.w) * pixels;
    float l = length(d);
    d = l > 1e-5 ? d / l : vec2(0);
    float w = lineWidth * shading.w * clamp(1.0 / gl_Position.w, 0.45, 1.5);
    gl_Position.xy += d / pixels * w * 2.0 * gl_Position.w * min(1.0, l * 4.0);
    gl_Position.z += 0.0002 * gl_Position.w;
#endif
}
