using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>A ceiling lamp whose beam swings back and forth once every eight beats.</summary>
public sealed class Spotlight(float lean, Color light, MusicAndDanceMusicPlayer music) : Component
{
    private const float Swing = 9, Beats = 8;

    private static readonly Shader Beam = new("dance beam", """
        void surface(inout Surface s)
        {
            float across = 1.0 - smoothstep(0.35, 1.0, abs(uv.x * 2.0 - 1.0));
            s.color.a = across * pow(1.0 - uv.y, 1.3) * 0.3;
            s.glow = 1.0;
        }
        """);

    [Inject] private readonly Content _content = null!;

    protected override void OnWake()
    {
        Node.Add(_content.Load<Model>("models/dance/spot").Build("Lamp", castsShadow: false));
        Node.Add(new MeshRenderer
        {
            Mesh = HallLights.Quad(new(-2.3f, -15), new(2.3f, -15), new(0.45f, 0), new(-0.45f, 0)),
            Material = new Material(Beam) { Blend = Blend.Additive, Color = light }, CastsShadow = false,
        });
    }

    protected override void OnUpdate() => Node.Angles = new Vector3(0, 0, lean + Swing * MathF.Sin(music.Beats * MathF.Tau / Beats + lean));
}
