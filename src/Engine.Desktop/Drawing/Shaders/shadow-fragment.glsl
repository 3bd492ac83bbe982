#version 330 core
in float height;

uniform float ContactFade;

out float closeness;

void main()
{
    closeness = exp(-ContactFade * height);
}
