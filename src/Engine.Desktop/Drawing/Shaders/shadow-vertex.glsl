#version 330 core
layout(location = 0) in vec3 position;

uniform mat4 World;
uniform mat4 ViewProjection;

out float height;

void main()
{
    vec4 place = World * vec4(position, 1);
    height = place.y;
    gl_Position = ViewProjection * place;
}
