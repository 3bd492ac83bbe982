#version 330 core
in float height;

uniform float ContactFade;

out float closeness;

void main()
{
    // a triangle seen edge-on has no height that could be trusted, and one wild value would spread when the map is blurred
    closeness = exp(-ContactFade * max(height, 0.0));
}
