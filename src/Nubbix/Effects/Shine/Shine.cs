using System.Numerics;

namespace Nubbix.Effects.Shine;

/// <summary>A disc of light rays, one unit in radius and facing +Z, to put behind something. It pops up when it appears and rotates slowly.</summary>
public sealed class Shine : Component
{
    private static readonly Shader Light = new("shine", """
        void surface(inout Surface s)
        {
            vec2 way = 2.0 * vertexColor.xy - 1.0;
            float far = length(way);
            float ray = smoothstep(-0.25, 0.25, sin(atan(way.y, way.x) * 12.0));
            s.color = vec4(mix(vec3(1.0, 0.98, 0.86), vec3(1.0, 0.87, 0.45), smoothstep(0.2, 0.8, far)), (0.35 + 0.6 * ray) * (1.0 - smoothstep(0.45, 1.0, far)));
            s.glow = 1.0;
        }
        """);

    /// <summary>A quad whose vertex colours tell the shader where on the disc a pixel is.</summary>
    private static readonly Mesh Disc = new()
    {
        Name = "Shine", Positions = [new(-1, -1, 0), new(1, -1, 0), new(1, 1, 0), new(-1, 1, 0)], Normals = [.. Enumerable.Repeat(Vector3.UnitZ, 4)],
        Colors = [new(0, 0, 0, 1), new(1, 0, 0, 1), new(1, 1, 0, 1), new(0, 1, 0, 1)], Indices = [0, 1, 2, 0, 2, 3],
    };

    [Inject] private readonly Tweens _tweens = null!;

    protected override void OnStart()
    {
        var disc = Node.Add(new Node("Rays", new MeshRenderer { Mesh = Disc, Material = new Material(Light) { Blend = Blend.Transparent }, CastsShadow = false }) { Scale = Vector3.Zero });
        _tweens.ScaleTo(disc, 1, 1).Ease(Ease.OutBounce);
        _tweens.Spin(disc, -360, 20).Ease(Ease.Linear).Loop();
    }
}
