// The outline takes the surface's own colour, deep and a little wine-red.

in vec4 baseColor;
out vec4 result;

void main() {
    vec3 c = baseColor.rgb;
    result = vec4(c * c * 0.34 + vec3(0.055, 0.035, 0.050), 1);
}
