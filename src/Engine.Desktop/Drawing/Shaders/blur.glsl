#version 330 core
in vec2 uv;

uniform sampler2D picture;
uniform vec2 Step;

out vec4 pixel;

void main()
{
    pixel = texture(picture, uv) * 0.2270270;
    pixel += (texture(picture, uv + Step * 1.3846154) + texture(picture, uv - Step * 1.3846154)) * 0.3162162;
    pixel += (texture(picture, uv + Step * 3.2307692) + texture(picture, uv - Step * 3.2307692)) * 0.0702703;
}
