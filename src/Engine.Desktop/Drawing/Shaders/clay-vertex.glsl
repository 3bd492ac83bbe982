#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in float occlusion;
layout(location = 4) in vec2 textureCoordinate;

uniform mat4 World;
uniform mat4 InverseWorld;
uniform mat4 ViewProjection;

out vec3 worldPosition;
out vec3 worldNormal;
out vec3 restPosition;
out vec4 vertexColor;
out float ambientLight;
out vec2 uv;

void main()
{
    vec4 place = World * vec4(position, 1);
    // the inverse transpose keeps normals correct under non-uniform and mirrored scale
    worldNormal = normal * mat3(InverseWorld);
    worldPosition = place.xyz;
    restPosition = position;
    vertexColor = color;
    ambientLight = occlusion;
    uv = textureCoordinate;
    gl_Position = ViewProjection * place;
}
