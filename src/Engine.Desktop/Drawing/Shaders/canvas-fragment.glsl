#version 330 core
in vec2 uv;
in vec4 tint;
in vec2 behind;

uniform sampler2D picture;
uniform float seconds;

out vec4 pixel;

// PAINT

void main()
{
    pixel = texture(picture, uv) * tint;
    paint(pixel);
}
