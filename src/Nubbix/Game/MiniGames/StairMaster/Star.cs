/*
 * Bobs and sways a star model until Take hides it and adds a burst of small stars under the same
 * parent node. OnWake builds the model that Take and OnUpdate use, so it must run first.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Home;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>A collectable star that bursts into small stars when the character lands on it.</summary>
public sealed class Star : Component
{
    private const float Height = 0.55f;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Random _random = null!;

    private Node _star = null!;
    private float _phase;

    public void Take()
    {
        _star.IsActive = false;
        var small = PetEffects.Stars(_content);
        (small.Position, small.Scale) = (new Vector3(0, Height, -0.4f), new Vector3(0.7f));
        Node.Add(small);
    }

    protected override void OnWake()
    {
        // A random starting phase keeps neighbouring stars from moving in unison.
        _phase = _random.NextSingle() * MathF.Tau;
        _star = Node.Add(_content.Load<Model>("models/stairs/star").Build("Star"));
        _star.Scale = new Vector3(0.95f);
    }

    protected override void OnUpdate()
    {
        // One sine drives height, yaw and roll together: at swing 1 the star is at 0.61, turned to
        // 196 degrees and tilted by 4.
        var swing = MathF.Sin((float)Clock.Time * 2.6f + _phase);
        (_star.Position, _star.Angles) = (new Vector3(0, Height + 0.06f * swing, 0), new Vector3(0, 180 + 16 * swing, 4 * swing));
    }
}
