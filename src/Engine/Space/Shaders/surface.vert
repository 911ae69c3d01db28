// Moves a surface with its bones, or as a whole, and hands on what its colour and its light need.
// BONES1, BONES2 and BONES4 tell how many bones a corner has at most; without them the mesh moves as a whole.
// OUTLINE draws the back faces again, a little larger.

layout(location = 0) in vec3 place;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec4 shading; // open sky, which of the colours it takes, gloss, width of the outline
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 shares;
layout(location = 6) in vec2 picture;

#if defined(BONES1) || defined(BONES2) || defined(BONES4)
layout(std140) uniform Bones { mat4 bone[128]; };
#else
uniform mat4 world;
#endif

uniform mat4 view;
uniform vec3 eye;
uniform vec3 boxCentre, boxHalf;     // where the mesh lies; its places are shares of that box
uniform vec3 mainColor, secondColor, thirdColor;
uniform float unit;                  // the length of one of the mesh's units in the world
uniform vec2 pixels;
uniform vec2 line;                   // the outline's width in pixels, and the distance at which it has that width

out vec3 atWorld, atRest, normalWorld, normalRest, up;
out vec4 baseColor;
out vec3 surface;                    // open sky, gloss, whether patterns show
out vec2 atPicture;

vec3 taken(int paint) {
    vec3 bright = mix(mainColor, sqrt(mainColor), 0.45);
    return paint == 0 ? vec3(1) : paint == 1 ? mainColor : paint == 2 ? bright : paint == 3 ? secondColor : thirdColor;
}

void main() {
    vec3 rest = boxCentre + place * boxHalf;
#if defined(BONES1)
    mat4 m = bone[bones.x];
#elif defined(BONES2)
    mat4 m = bone[bones.x] * shares.x + bone[bones.y] * shares.y;
#elif defined(BONES4)
    mat4 m = bone[bones.x] * shares.x + bone[bones.y] * shares.y + bone[bones.z] * shares.z + bone[bones.w] * shares.w;
#else
    mat4 m = world;
#endif
    vec4 p = m * vec4(rest, 1);
    vec3 n = normalize(mat3(m) * normal);
    int paint = int(shading.y * 255.0 + 0.5);
    atWorld = p.xyz;
    atRest = rest;
    normalWorld = n;
    normalRest = normal;
    up = m[1].xyz;
    baseColor = vec4(color.rgb * taken(paint), color.a);
    surface = vec3(shading.x, shading.z, paint == 1 ? 1.0 : 0.0);
    atPicture = picture;

    // What is drawn on a surface lies a little nearer to the eye, so that it isn't lost in it.
    if (shading.w == 0.0) {
#if defined(SKIN) || defined(HAIR)
        float towards = 0.0002;
#else
        float towards = 0.0002 + 0.004 * shading.z;
#endif
        p.xyz += normalize(eye - p.xyz) * (towards * unit);
    }
    gl_Position = view * p;

#ifdef OUTLINE
    vec4 q = view * vec4(p.xyz + n * (0.004 * unit), 1);
    vec2 d = (q.xy / q.w - gl_Position.xy / gl_Position.w) * pixels;
    float l = length(d);
    d = l > 1e-5 ? d / l : vec2(0);
    float w = line.x * shading.w * clamp(line.y / gl_Position.w, 0.6, 1.1);
    gl_Position.xy += d / pixels * w * 2.0 * gl_Position.w * min(1.0, l * 4.0);
    gl_Position.z += 0.0004 * gl_Position.w;
#endif
}
