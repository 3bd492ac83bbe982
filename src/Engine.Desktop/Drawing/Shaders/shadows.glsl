uniform vec3 ToLight;
uniform sampler2DShadow ShadowMap;
uniform mat4 ShadowMatrix;
uniform sampler2D ContactMap;
uniform mat4 ContactMatrix;
uniform float ContactFade;

// Returns the fraction of direct light that reaches a position, from 0 to 1 (percentage-closer filtering).
float sunlight(vec3 at, vec3 normal)
{
    vec3 place = (ShadowMatrix * vec4(at, 1)).xyz * 0.5 + 0.5;
    if (any(greaterThan(abs(place - 0.5), vec3(0.5))))
        return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(ShadowMap, 0));
    float slope = 1.0 - max(dot(normal, ToLight), 0.0);
    place.z -= 0.0012 + 0.005 * slope;
    float sum = 0.0;
    for (int x = 0; x < SHADOW_TAPS; x++)
        for (int y = 0; y < SHADOW_TAPS; y++)
            sum += texture(ShadowMap, vec3(place.xy + (vec2(x, y) - 0.5 * float(SHADOW_TAPS - 1)) * SHADOW_STEP * texel, place.z));
    return sum / float(SHADOW_TAPS * SHADOW_TAPS);
}

// Returns the contact shadow strength at a position, from 0 to 1. The map holds the blurred exp(-fade * height) of the casters.
float contact(vec3 at, vec3 normal)
{
    vec2 place = (ContactMatrix * vec4(at, 1)).xy * 0.5 + 0.5;
    float closeness = texture(ContactMap, place).r * exp(ContactFade * at.y);
    return min(closeness, 1.0 / max(closeness, 1e-4)) * clamp(normal.y, 0.0, 1.0);
}
