#version 330 core
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in float occlusion;
layout(location = 4) in vec2 textureCoordinate;

uniform mat4 World;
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
    mat3 turn = mat3(World);
    // cofactors keep normals upright on stretched and mirrored nodes
    mat3 cofactors = mat3(cross(turn[1], turn[2]), cross(turn[2], turn[0]), cross(turn[0], turn[1]));
    worldNormal = cofactors * normal * sign(determinant(turn));
    worldPosition = place.xyz;
    restPosition = position;
    vertexColor = color;
    ambientLight = occlusion;
    uv = textureCoordinate;
    gl_Position = ViewProjection * place;
}
