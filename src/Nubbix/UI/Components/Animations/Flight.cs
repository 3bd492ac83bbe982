using System.Numerics;

namespace Nubbix.UI;

/// <summary>Flies copies of a picture from one node to another, such as rewards into their gauge. The copies are children of this node.</summary>
public sealed class Flight : Component
{
    private const float Time = 0.7f;
    private const float Pause = 0.06f;

    /// <summary>How far a copy swings out before it heads for the target, in world units.</summary>
    private const float Leap = 3.5f;

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Random _random = null!;

    /// <summary>Name of the picture in pictures/things, such as "star".</summary>
    public required string Thing { get; init; }
    public float Size { get; init; } = 64;

    /// <summary>Raised for each copy that arrives, so that the subscriber can count it and play a sound.</summary>
    public event Action? Landed;

    /// <summary>Launches the copies. Completes when the last one has arrived.</summary>
    public async Task Fly(Node from, Node to, int count)
    {
        for (var i = 1; i < count; i++)
            _ = Send(from.WorldPosition, to, i * Pause);
        await Send(from.WorldPosition, to, count * Pause);
    }

    private Tween Send(Vector3 from, Node to, float delay)
    {
        var piece = Node.Add(UI.Thing.Template(Thing, Size));
        (piece.WorldPosition, piece.Scale) = (from, Vector3.Zero);
        var (x, y) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        var aside = from + new Vector3(x, y, 0) * Leap;
        _tweens.ScaleTo(piece, 1, Time / 3).Delay(delay).Ease(Ease.OutBack);
        return _tweens.Curve(piece, aside, Vector3.Lerp(aside, to.WorldPosition, 0.5f), to.WorldPosition, Time).Delay(delay).Ease(Ease.InOutQuad).OnDone(() =>
        {
            piece.Destroy();
            _tweens.Complete(to);
            _tweens.Punch(to, 0.15f, 0.2f);
            Landed?.Invoke();
        });
    }
}
