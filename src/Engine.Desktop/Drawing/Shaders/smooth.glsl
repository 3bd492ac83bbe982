#version 330 core
// Stands in for multisampling: finds edges by their contrast and blurs along them.
in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

const vec3 Brightness = vec3(0.3, 0.59, 0.11);
const float LeastContrast = 0.03;
const float LongestStep = 8.0;

float bright(vec2 at) { return dot(texture(picture, at).rgb, Brightness); }

void main()
{
    vec2 texel = 1.0 / vec2(textureSize(picture, 0));
    pixel = texture(picture, uv);
    float middle = dot(pixel.rgb, Brightness);
    float topLeft = bright(uv + texel * vec2(-1, 1)), topRight = bright(uv + texel);
    float bottomLeft = bright(uv - texel), bottomRight = bright(uv + texel * vec2(1, -1));
    float darkest = min(middle, min(min(topLeft, topRight), min(bottomLeft, bottomRight)));
    float brightest = max(middle, max(max(topLeft, topRight), max(bottomLeft, bottomRight)));
    if (brightest - darkest < LeastContrast)
        return;

    vec2 along = vec2(bottomLeft + bottomRight - topLeft - topRight, topLeft + bottomLeft - topRight - bottomRight);
    float damping = max((topLeft + topRight + bottomLeft + bottomRight) / 32.0, 1.0 / 128.0);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + damping), -LongestStep, LongestStep) * texel;
    vec4 near = 0.5 * (texture(picture, uv - along / 6.0) + texture(picture, uv + along / 6.0));
    vec4 wide = 0.5 * near + 0.25 * (texture(picture, uv - along / 2.0) + texture(picture, uv + along / 2.0));
    float reached = dot(wide.rgb, Brightness);
    pixel = reached < darkest || reached > brightest ? near : wide;
}
