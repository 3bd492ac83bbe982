#version 330 core
in vec2 uv;

uniform sampler2D picture; // the blurred frame
uniform vec4 Frame; // its place in the window: low corner and size, in texture coordinates
uniform vec2 Texel;

out vec4 pixel;

// how much of the frame's edge the bars show, mirrored and ever more stretched
const float Edge = 0.16;

// distance of the dots, in heights of the frame
const float Spacing = 0.06;

// a smooth enlargement: linear interpolation would show the texels as a grid
vec3 smoothed(vec2 at)
{
    vec2 place = at / Texel - 0.5;
    vec2 part = fract(place);
    vec2 low = (1.0 - part) * (1.0 - part) * (1.0 - part) / 6.0;
    vec2 high = part * part * part / 6.0;
    vec2 next = high + (1.0 + 3.0 * part * (1.0 + part - part * part)) / 6.0;
    vec2 first = floor(place) - 0.5 + (1.0 - next - low) / (1.0 - next);
    vec2 second = floor(place) + 1.5 + high / next;
    vec4 four = vec4(first, second) * Texel.xyxy;
    return mix(mix(texture(picture, four.xy).rgb, texture(picture, four.zy).rgb, next.x), mix(texture(picture, four.xw).rgb, texture(picture, four.zw).rgb, next.x), next.y);
}

void main()
{
    vec2 at = (uv - Frame.xy) / Frame.zw;
    vec2 inside = clamp(at, 0.0, 1.0);
    vec2 beyond = at - inside;
    vec3 color = smoothed(inside - sign(beyond) * Edge * (1.0 - exp(-abs(beyond) / Edge)));

    // blurring greys the colours: make them clean again, but keep a dark picture dark
    color = mix(vec3(dot(color, vec3(0.3, 0.6, 0.1))), color, 1.2);
    color *= min(1.2, 0.97 / max(color.r, max(color.g, color.b)));

    // staggered dots, as on a wallpaper
    vec2 cell = (uv - 0.5) / Frame.w * vec2(Frame.w / Frame.z * 9.0 / 16.0, 1.0) / Spacing;
    cell.x += 0.5 * mod(floor(cell.y), 2.0);
    float spot = smoothstep(0.17, 0.14, length(fract(cell) - 0.5));
    color = mix(color, vec3(1.0), 0.12 + 0.22 * spot);

    // a soft shadow lifts the frame off it
    color *= 1.0 - vec3(0.16, 0.2, 0.12) * exp(-length(beyond * Frame.zw / Frame.w) / 0.016);

    // noise hides the steps between 8-bit colours
    float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    pixel = vec4(color + (noise - 0.5) / 255.0, 1.0);
}
