#version 330 core
in vec2 uv;

uniform sampler2D picture;
uniform sampler2D depth;
uniform float seconds;

out vec4 pixel;

// PAINT

void main()
{
    pixel = texelFetch(picture, ivec2(gl_FragCoord.xy), 0);
    paint(pixel);
}
