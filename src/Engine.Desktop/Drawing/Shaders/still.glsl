#version 330 core
// SETTINGS

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D depth;
uniform mat4 ToWorld;
uniform vec3 Eye;

out vec4 pixel;

// SHADOWS

void main()
{
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec4 color = texelFetch(picture, here, 0);
    vec4 place = ToWorld * vec4(vec3(uv, texelFetch(depth, here, 0).r) * 2.0 - 1.0, 1);
    vec3 at = place.xyz / place.w;
    vec3 normal = normalize(cross(dFdx(at), dFdy(at)));
    normal *= sign(dot(normal, Eye - at));

    float shade = color.a * (1.0 - sunlight(at, normal));
    shade = 1.0 - (1.0 - shade) * (1.0 - 0.9 * color.a * contact(at, normal));
    // an empirical fit of how a tone-mapped colour darkens without direct light
    vec3 shaded = color.rgb * (0.4 + 0.515 * color.rgb);
    pixel = vec4(mix(color.rgb, shaded, shade), 1);
}
