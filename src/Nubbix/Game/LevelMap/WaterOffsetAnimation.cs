/*
 * Gives the mesh on this node a procedural water material when it wakes, then shifts the pattern a
 * little every frame through the material's tiling offset, so the geometry itself stays still.
 */
using System.Numerics;

namespace Nubbix.Game.LevelMap;

/// <summary>Scrolls the ripple pattern of the water mesh on the same node.</summary>
public sealed class WaterOffsetAnimation : Component
{
    /// <summary>
    /// The pattern is computed from world x and z, so it ignores the mesh's texture coordinates.
    /// White appears only on crests, where wave exceeds 0.72.
    /// </summary>
    private static readonly Shader Ripples = new("ripples", """
        uniform vec4 _Tiling;

        void surface(inout Surface s)
        {
            vec2 place = worldPosition.xz * _Tiling.xy + _Tiling.zw;
            float wave = sin(place.x * 1.3 + sin(place.y * 2.1) * 1.2) * sin(place.y * 2.6 + sin(place.x * 1.1));
            s.color.rgb = mix(vec3(0.36, 0.80, 0.95), vec3(0.62, 0.91, 0.99), smoothstep(-0.3, 0.9, wave));
            s.color.rgb = mix(s.color.rgb, vec3(1), smoothstep(0.72, 0.8, wave) * 0.8);
            s.glow = 0.55;
        }
        """);

    private Vector2 _offset;

    public Vector2 OffsetDirection { get; init; } = Vector2.One;
    public float OffsetSpeed { get; init; } = 0.1f;

    private Material Material => Node.Get<MeshRenderer>()!.Material;

    protected override void OnWake() => Node.Get<MeshRenderer>()!.Material = new Material(Ripples) { Gloss = 0.9f };

    protected override void OnUpdate()
    {
        // Scaling by the frame time keeps the speed independent of the frame rate: the defaults
        // add 0.1 per second on both axes.
        _offset += OffsetSpeed * Clock.Delta * OffsetDirection;
        Material.Tile(new Vector2(2.2f), _offset);
    }
}
