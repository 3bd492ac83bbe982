using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Waits to be landed on, and bursts into small ones.</summary>
public sealed class Star : Component
{
    private const float Height = 0.55f, Burst = 1.4f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;

    private Node _star = null!;
    private float _phase;

    public void Take()
    {
        _star.IsActive = false;
        var small = new ParticleSystem
        {
            Mesh = _content.Load<Model>("models/effects/star").Parts[0].Mesh, Material = new Material(Shader.Clay) { Gloss = 0.5f, Glow = 0.2f },
            Burst = 8, Life = (0.5f, 0.8f), Size = (0.2f, 0.42f), Speed = (2, 4.5f), Cone = 80, Angle = (150, 210), Spin = (-200, 200), Gravity = new Vector3(0, -9, 0), SizeOverLife = life => 1 - life * life,
        };
        Node.Add(new Node("Burst", small) { Position = new Vector3(0, Burst / 4, -0.4f) });
    }

    protected override void OnWake()
    {
        _phase = _random.NextSingle() * MathF.Tau;
        _star = Node.Add(_content.Load<Model>("models/stairs/star").Build("Star"));
        _star.Scale = new Vector3(0.95f);
    }

    protected override void OnUpdate()
    {
        var swing = MathF.Sin((float)Clock.Time * 2.6f + _phase);
        (_star.Position, _star.Angles) = (new Vector3(0, Height + 0.06f * swing, 0), new Vector3(0, 180 + 16 * swing, 4 * swing));
    }
}
