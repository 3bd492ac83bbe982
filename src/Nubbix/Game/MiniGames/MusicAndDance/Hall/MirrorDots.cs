using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>The rotating dots of light that the disco ball casts on the wall.</summary>
public sealed class MirrorDots(Random random) : Component
{
    private const int Count = 70;
    private const float Speed = 0.05f;

    private static readonly Shader Dot = new("dance dot", """
        void surface(inout Surface s)
        {
            s.color = vec4(vertexColor.rgb, (1.0 - smoothstep(0.55, 1.0, length(uv * 2.0 - 1.0))) * 0.55);
            s.glow = 1.0;
        }
        """);

    [Inject] private readonly IMiniGameManager _game = null!;

    protected override void OnWake() => Node.Add(new MeshRenderer
    {
        Mesh = HallLights.Quads([.. Enumerable.Range(0, Count).Select(i =>
        {
            var (place, size) = ((1.6f + 1.1f * MathF.Sqrt(i)) * new Vector2(MathF.Sin(i * 2.4f), MathF.Cos(i * 2.4f)), random.Range(0.12f, 0.24f));
            return (place + new Vector2(-size), place + new Vector2(size, -size), place + new Vector2(size), place + new Vector2(-size, size), HallLights.Colours[i % 4]);
        })]),
        Material = new Material(Dot) { Blend = Blend.Additive }, CastsShadow = false,
    });

    protected override void OnUpdate()
    {
        if (!_game.IsPaused)
            Node.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, Speed * Clock.Delta);
    }
}
