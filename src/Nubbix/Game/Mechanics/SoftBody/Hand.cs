using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// One grab of the soft body at a vertex, including the wobble after release. The vertex stays under the pointer; its neighbourhood and the whole body follow on
/// springs, more so the longer the pull.
/// </summary>
internal sealed class Hand(Dough dough, int vertex, Vector3 facing)
{
    /// <summary>Dent depth in mesh units: the skin follows a push exactly up to LinearDent, and never goes deeper than MaxDent.</summary>
    private const float LinearDent = 0.3f, MaxDent = 0.65f;

    /// <summary>Pull length in mesh units: the skin follows a pull exactly up to LinearPull, and never stretches beyond MaxPull.</summary>
    private const float LinearPull = 2.4f, MaxPull = 4.4f;

    private const float NeighbourhoodReach = 2.3f;

    /// <summary>After release, the displacement is multiplied by this factor while the skin swings past its rest position, opposite to the pull.</summary>
    private const float SwingInwards = 0.65f;

    private readonly Vector3 _grabbed = dough[vertex];
    private readonly float[] _leaningShares = dough.LeaningShares(vertex);
    private Vector3 _pull;
    private float _pinchReach;
    private Spring _body = new(quickness: 14, swingsPerSecond: 2.1f, damping: 0.24f);
    private Spring _neighbourhood = new(quickness: 26, swingsPerSecond: 2.9f, damping: 0.22f);
    private Spring _pinch = new(quickness: 0, swingsPerSecond: 4, damping: 0.2f);

    /// <summary>The pointer's offset from the grab point; null after release.</summary>
    public Vector3? Offset { get; set; }

    public bool IsGone => Offset is null && _body.IsAtRest && _neighbourhood.IsAtRest && _pinch.IsAtRest;

    /// <summary>The first of three deformation passes: leans the whole body. The lean is divided by the number of simultaneous grabs.</summary>
    public void Lean(float seconds, int hands)
    {
        if (Offset is { } offset)
        {
            _pull = SoftClamp(offset, LinearPull, MaxPull) + Dent(offset);
            // a short pull mostly moves the small patch at the pointer (see Pinch); a short push moves the body too
            var (length, pushed) = (_pull.Length(), Inwardness(_pull));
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
        dough.Lean(vertex, _leaningShares, Displacement(_body));
    }

    /// <summary>The second deformation pass: moves the neighbourhood of the grabbed vertex.</summary>
    public void MoveNeighbourhood() => dough.Carry(vertex, Displacement(_neighbourhood), NeighbourhoodReach, steps: 4);

    /// <summary>The third deformation pass: moves a small patch around the grabbed vertex the remaining distance to the pointer.</summary>
    public void Pinch(float seconds)
    {
        if (Offset is not null)
        {
            var displacement = SoftClamp(_grabbed + _pull - dough[vertex], LinearPull, MaxPull);
            displacement = Vector3.Lerp(displacement, SoftClamp(displacement, LinearDent, MaxDent), Math.Min(1, 2 * Inwardness(displacement)));
            _pinch.Jump(displacement, seconds);
            var length = displacement.Length();
            _pinchReach = 0.75f + 0.2f * length + 0.1f * length * length + 0.6f * Inwardness(displacement) * Math.Min(1, 2 * length);
        }
        dough.Carry(vertex, Displacement(_pinch), _pinchReach, steps: 8);
    }

    /// <summary>The dent (along -z) under a resting pointer. It gets shallower as the pointer moves away from the grab point.</summary>
    private Vector3 Dent(Vector3 offset) => -0.4f * Math.Max(0, facing.Z) / (1 + MathF.Pow(offset.Length() / 0.12f, 4)) * Vector3.UnitZ;

    private Vector3 Displacement(Spring spring) => Offset is null && Vector3.Dot(spring.Value, _pull) < 0 ? SwingInwards * spring.Value : spring.Value;

    /// <summary>How directly an offset points into the body, from 0 to 1.</summary>
    private float Inwardness(Vector3 displacement) => displacement == Vector3.Zero ? 0 : Math.Max(0, -Vector3.Dot(Vector3.Normalize(displacement), facing));

    /// <summary>Soft clamp of an offset's length: unchanged up to <paramref name="linear"/>, then approaching <paramref name="max"/>.</summary>
    private static Vector3 SoftClamp(Vector3 displacement, float linear, float max)
    {
        var (length, more) = (displacement.Length(), max - linear);
        return length <= linear ? displacement : displacement * ((linear + more * (1 - MathF.Exp((linear - length) / more))) / length);
    }
}
