#version 330 core
// Post-process anti-aliasing, used instead of multisampling: finds edges by their contrast and blurs along them.
in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

const vec3 Brightness = vec3(0.3, 0.59, 0.11);
const float LeastContrast = 0.03;
const float LongestStep = 8.0;

float bright(ivec2 at) { return dot(texelFetch(picture, clamp(at, ivec2(0), textureSize(picture, 0) - 1), 0).rgb, Brightness); }

void main()
{
    ivec2 here = ivec2(gl_FragCoord.xy);
    pixel = texelFetch(picture, here, 0);
    float middle = dot(pixel.rgb, Brightness);
    float topLeft = bright(here + ivec2(-1, 1)), topRight = bright(here + 1);
    float bottomLeft = bright(here - 1), bottomRight = bright(here + ivec2(1, -1));
    float darkest = min(middle, min(min(topLeft, topRight), min(bottomLeft, bottomRight)));
    float brightest = max(middle, max(max(topLeft, topRight), max(bottomLeft, bottomRight)));
    if (brightest - darkest < LeastContrast)
        return;

    vec2 texel = 1.0 / vec2(textureSize(picture, 0));
    vec2 along = vec2(bottomLeft + bottomRight - topLeft - topRight, topLeft + bottomLeft - topRight - bottomRight);
    float damping = max((topLeft + topRight + bottomLeft + bottomRight) / 32.0, 1.0 / 128.0);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + damping), -LongestStep, LongestStep) * texel;
    vec4 near = 0.5 * (texture(picture, uv - along / 6.0) + texture(picture, uv + along / 6.0));
    vec4 wide = 0.5 * near + 0.25 * (texture(picture, uv - along / 2.0) + texture(picture, uv + along / 2.0));
    float reached = dot(wide.rgb, Brightness);
    pixel = reached < darkest || reached > brightest ? near : wide;
}
