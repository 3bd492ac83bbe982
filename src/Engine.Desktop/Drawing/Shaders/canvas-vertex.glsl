#version 330 core
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 textureCoordinate;
layout(location = 2) in vec4 color;

uniform vec2 Screen;

out vec2 uv;
out vec4 tint;
out vec2 behind;

void main()
{
    uv = textureCoordinate;
    tint = color;
    behind = position / Screen;
    gl_Position = vec4(behind * 2.0 - 1.0, 0, 1);
}
