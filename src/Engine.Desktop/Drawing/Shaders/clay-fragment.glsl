#version 330 core
// SETTINGS

in vec3 worldPosition;
in vec3 worldNormal;
in vec3 restPosition;
in vec4 vertexColor;
in float ambientLight;
in vec2 uv;

uniform vec3 Eye;
uniform vec3 EyeDirection;
uniform bool IsOrthographic;
uniform float seconds;

uniform vec4 Tint;
uniform float Gloss;
uniform float Glow;

uniform vec3 LightColor;
uniform vec3 SkyColor;
uniform vec3 GroundColor;

// Set when rendering the cached static image: alpha then stores the sunlight, so that shadows can be added later.
uniform bool KeepsSunlight;

out vec4 pixel;

struct Surface
{
    vec4 color;
    float gloss;
    float glow;
    vec3 normal;
};

// SURFACE

// SHADOWS

// Fast approximations of gamma 2.2 decoding and encoding, as pow is slow in software rendering.
vec3 toLinear(vec3 color) { return color * (color * (color * 0.186 + 0.851) - 0.0355); }
vec3 toGamma(vec3 light) { vec3 root = sqrt(light); return root * 0.977 + sqrt(root) * 0.0846 - light * 0.0632; }

float sun = 0.0;

vec3 clay(vec3 albedo, float gloss, vec3 normal, float shadows)
{
    vec3 toEye = IsOrthographic ? -EyeDirection : normalize(Eye - worldPosition);
    vec3 between = normalize(ToLight + toEye);
    float toLight = dot(normal, ToLight);
    float facing = clamp(dot(normal, toEye), 0.0, 1.0);
    float near = contact(worldPosition, normal) * shadows;
    float lit = mix(1.0, sunlight(worldPosition, normal), shadows) * (1.0 - 0.6 * near);
    sun = lit * max((toLight + 0.35) / 1.35, 0.0);
    float open = ambientLight * (1.0 - 0.7 * near);

    vec3 ambient = mix(GroundColor, SkyColor, normal.y * 0.5 + 0.5) * open * open;
    vec3 direct = LightColor * max((toLight + 0.35) / 1.35, 0.0) * mix(0.25, 1.0, lit) * mix(open, 1.0, 0.6);
    float across = 1.0 - abs(toLight), aside = 1.0 - facing;
    vec3 through = albedo * albedo * vec3(1.0, 0.45, 0.4) * across * across * 0.35;
    vec3 rim = mix(albedo, vec3(1), 0.55) * aside * aside * aside * (0.22 + 0.1 * aside) * (normal.y * 0.4 + 0.6);
    float shine = max(dot(normal, between), 0.0), shine3 = shine * shine * shine, shine9 = shine3 * shine3 * shine3;
    float shine18 = shine9 * shine9, shine72 = shine18 * shine18 * shine18 * shine18;
    float highlight = gloss * (shine72 * lit + shine9 * 0.06);

    vec3 light = albedo * (ambient + direct) + through + rim + highlight;
    vec3 film = light * (2.2 * light + 0.05) / (light * (1.95 * light + 0.60) + 0.12);
    film = mix(vec3(dot(film, vec3(0.3, 0.6, 0.1))), film, 1.12);
    return toGamma(clamp(film, 0.0, 1.0));
}

void main()
{
    Surface s = Surface(vec4(vertexColor.rgb * Tint.rgb, Tint.a), Gloss, Glow, normalize(worldNormal));
    surface(s);
    vec3 color = clay(toLinear(s.color.rgb), s.gloss, normalize(s.normal), 1.0 - s.glow);
    pixel = vec4(mix(color, s.color.rgb, s.glow) * s.color.a, s.color.a);
    if (KeepsSunlight)
        pixel.a = sun * (1.0 - s.glow);
}
