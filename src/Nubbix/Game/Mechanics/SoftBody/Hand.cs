using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// A hand that holds the dough by one vertex, and what is left of its pull after it let go. That vertex stays under the
/// finger; the farther it goes, the more its neighbourhood and the whole body come along, at their leisure.
/// </summary>
internal sealed class Hand(Dough dough, int vertex, Vector3 facing)
{
    /// <summary>A finger pushes the skin in by so much, and a little more, before the body gets out of its way.</summary>
    private const float DeepDent = 0.3f, DeepestDent = 0.65f;

    /// <summary>Skin goes so far with a finger to a hair, and then less and less, and never farther than this.</summary>
    private const float WillingPull = 2.4f, LongestPull = 4.4f;

    private const float NeighbourhoodReach = 2.3f;

    /// <summary>Dough swings less far into the body than it was pulled out.</summary>
    private const float SwingInwards = 0.65f;

    private readonly Vector3 _grabbed = dough[vertex];
    private readonly float[] _leaningShares = dough.LeaningShares(vertex);
    private Vector3 _pull;
    private float _pinchReach;
    private Spring _body = new(quickness: 14, swingsPerSecond: 2.1f, damping: 0.24f);
    private Spring _neighbourhood = new(quickness: 26, swingsPerSecond: 2.9f, damping: 0.22f);
    private Spring _pinch = new(quickness: 0, swingsPerSecond: 4, damping: 0.2f);

    /// <summary>How far the finger is from where it took hold; null once it has let go.</summary>
    public Vector3? Offset { get; set; }

    public bool IsGone => Offset is null && _body.IsAtRest && _neighbourhood.IsAtRest && _pinch.IsAtRest;

    /// <summary>First the whole body follows. Several hands together move it as one does.</summary>
    public void Lean(float seconds, int hands)
    {
        if (Offset is { } offset)
        {
            _pull = Limited(offset, WillingPull, LongestPull) + Touch(offset);
            // a short pull is left to the pinch, but a push goes deeper at once
            var (length, pushed) = (_pull.Length(), Pushed(_pull));
            _neighbourhood.Follow(_pull * float.Lerp(Share(0.6f, 1.6f), Share(0.32f, 0.4f), pushed) / MathF.Sqrt(hands), seconds);
            _body.Follow(_pull * float.Lerp(Share(0.35f, 2.5f), Share(0.55f, 0.6f), pushed) / hands, seconds);

            float Share(float most, float halfway) => most * length / (length + halfway);
        }
        else
        {
            _body.Swing(seconds);
            _neighbourhood.Swing(seconds);
            _pinch.Swing(seconds);
        }
        dough.Lean(vertex, _leaningShares, Way(_body));
    }

    /// <summary>Then what lies around.</summary>
    public void Draw() => dough.Carry(vertex, Way(_neighbourhood), NeighbourhoodReach, steps: 4);

    /// <summary>And a pinch of dough takes all that is still missing.</summary>
    public void Pinch(float seconds)
    {
        if (Offset is not null)
        {
            var way = Limited(_grabbed + _pull - dough[vertex], WillingPull, LongestPull);
            way = Vector3.Lerp(way, Limited(way, DeepDent, DeepestDent), Math.Min(1, 2 * Pushed(way)));
            _pinch.Jump(way, seconds);
            var length = way.Length();
            _pinchReach = 0.75f + 0.2f * length + 0.1f * length * length + 0.6f * Pushed(way) * Math.Min(1, 2 * length);
        }
        dough.Carry(vertex, Way(_pinch), _pinchReach, steps: 8);
    }

    /// <summary>The finger comes from the player's side and leaves a dent where it rests. Once it moves, it takes the skin along instead.</summary>
    private Vector3 Touch(Vector3 offset) => -0.4f * Math.Max(0, facing.Z) / (1 + MathF.Pow(offset.Length() / 0.12f, 4)) * Vector3.UnitZ;

    private Vector3 Way(Spring spring) => Offset is null && Vector3.Dot(spring.Value, _pull) < 0 ? SwingInwards * spring.Value : spring.Value;

    /// <summary>How straight a way goes into the body, from 0 to 1.</summary>
    private float Pushed(Vector3 way) => way == Vector3.Zero ? 0 : Math.Max(0, -Vector3.Dot(Vector3.Normalize(way), facing));

    /// <summary>As it is up to a length, and from there on ever more reluctant.</summary>
    private static Vector3 Limited(Vector3 way, float willing, float longest)
    {
        var (length, more) = (way.Length(), longest - willing);
        return length <= willing ? way : way * ((willing + more * (1 - MathF.Exp((willing - length) / more))) / length);
    }
}
