using System.Numerics;

namespace Nubbix.Game.MiniGames.StuffNinja.Slicing;

/// <summary>The swipe trail: white with a golden edge, and a spark at its tip.</summary>
public sealed class Blade : Component
{
    /// <summary>Distance from the camera in world units, in front of all items.</summary>
    private const float Depth = 8;

    /// <summary>Seconds in which the spark fades after the pointer stops.</summary>
    private const float Afterglow = 0.12f;

    [Inject] private readonly Content _content = null!;

    private readonly Trail _steel = NewTrail(Color.White, 0.2f), _edge = NewTrail(Color.Hex("FFD23F"), 0.38f);
    private Node _spark = null!;
    private float _glow;

    /// <summary>Clears the trail and starts a new one on this ray.</summary>
    public void Lift(Ray ray)
    {
        Node.WorldPosition = ray.At(Depth);
        _steel.Clear();
        _edge.Clear();
    }

    public void Pass(Ray ray)
    {
        var place = ray.At(Depth);
        if (place != Node.WorldPosition)
            _glow = Afterglow;
        Node.WorldPosition = place;
        _steel.Pass();
        _edge.Pass();
    }

    protected override void OnWake()
    {
        Node.Add(new Node("Edge", _edge) { Position = new Vector3(0, 0, 0.1f) });
        Node.Add(new Node("Steel", _steel));
        _spark = Node.Add(_content.Load<Model>("models/effects/sparkle").Build("Spark", castsShadow: false));
        _spark.Position = new Vector3(0, 0, -0.3f);
    }

    protected override void OnUpdate()
    {
        _glow = Math.Max(0, _glow - Clock.Delta);
        _spark.Scale = new Vector3(0.75f * _glow / Afterglow);
    }

    private static Trail NewTrail(Color color, float width) =>
        new() { Width = width, Memory = 0.28f, Material = new Material(Shader.Clay) { Color = color, Glow = 1, Blend = Blend.Transparent } };
}
