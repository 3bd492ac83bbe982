#version 330 core
in float height;

uniform float ContactFade;

out float closeness;

void main()
{
    // clamped, as an edge-on triangle can give an extreme height, which the blur would spread across the map
    closeness = exp(-ContactFade * max(height, 0.0));
}
