using System.Numerics;
using System.Runtime.CompilerServices;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// A body as one lump. Whoever pulls at it carries what is near along, a short way at a time, and the rest makes room:
/// so the skin neither tears nor folds through itself, however far and wherever it is pulled.
/// </summary>
public sealed class Dough
{
    /// <summary>How much of the dough that makes room comes back beside the pull. All of it would dig a moat around the finger.</summary>
    private const float Fullness = 1.8f;

    /// <summary>What is held lower than this moves the body as if it were held here.</summary>
    private const float LowestWaist = 2.8f;

    private readonly Vector3[] _rest, _places;
    private readonly float[] _freedom, _softness;
    private readonly int[] _near;
    private readonly FirmParts _firmParts;
    private readonly float _floor;

    public Dough(UpdatableMeshData data)
    {
        (_rest, _places) = (data.OriginalVertices, data.Vertices);
        _floor = _rest.Min(place => place.Y);
        _freedom = [.. data.Connections.Staticity.Select(staticity => 1 - staticity)];
        _softness = [.. _rest.Select(_ => 1f)];
        _near = new int[_rest.Length];
        _firmParts = new FirmParts(data.FirmParts, _rest, _softness);
    }

    public Vector3 this[int vertex] => _places[vertex];

    public void Reset()
    {
        _rest.CopyTo(_places, 0);
        foreach (var part in _firmParts.All)
            part.Place = part.Shape.Centre;
    }

    /// <summary>The whole body goes along with what is held, but for its soles. Drawn up it gets slimmer, pressed down stouter.</summary>
    public void Lean(int held, float[] shares, Vector3 way)
    {
        for (var i = 0; i < _places.Length; i++)
            _places[i] = Lean(_places[i], shares[i], way);
        foreach (var part in _firmParts.All)
            part.Place = Lean(part.Place, Share(held, part.Shape.Centre), way);
    }

    /// <summary>How much of a held vertex's way each other one leans along. It takes long to find, and stays the same until the hand lets go.</summary>
    public float[] LeaningShares(int held) => [.. _rest.Select(place => Share(held, place))];

    private float Share(int held, Vector3 rest) =>
        1 - MathF.Exp(-2.5f * Math.Max(0, rest.Y - _floor - 0.1f) / Math.Max(LowestWaist, _rest[held].Y - _floor));

    private static Vector3 Lean(Vector3 place, float share, Vector3 way)
    {
        var width = 1 - 0.5f * way.Y * share * (1 - share);
        return place * new Vector3(width, 1, width) + way * share;
    }

    /// <summary>Carries a vertex along with what lies around it, in so many steps. Each takes a little less with it, so that the end is round.</summary>
    public void Carry(int held, Vector3 way, float reach, int steps)
    {
        if (way.LengthSquared() < 1e-7f)
            return;
        var (goal, slip) = (_places[held] + way, SlipAt(held));
        reach = Math.Max(reach, _firmParts.LeastReach(held));
        var near = Near(_places[held], 1.1f * reach + way.Length());
        for (var i = 0; i < steps; i++)
            Carry(held, (goal - _places[held]) / (steps - i), reach * (1.1f - 0.5f * i / steps), slip, near);
    }

    /// <summary>Whoever is farther away than a pull and its reach feels nothing of it.</summary>
    private ReadOnlySpan<int> Near(Vector3 place, float distance)
    {
        var (count, square) = (0, distance * distance);
        for (var i = 0; i < _places.Length; i++)
        {
            _near[count] = i;
            count += Vector3.DistanceSquared(_places[i], place) < square ? 1 : 0;
        }
        return _near.AsSpan(0, count);
    }

    private void Carry(int held, Vector3 way, float reach, Vector3 slip, ReadOnlySpan<int> near)
    {
        var (from, nearer) = (_places[held], 1 / reach);
        foreach (var i in near)
        {
            var offset = (_places[i] - from) * nearer;
            if (offset.LengthSquared() < 1)
                _places[i] += Flow(offset, way) * _softness[i] * Vector3.Min(Vector3.One, new Vector3(_freedom[i]) + slip);
        }
        _firmParts.Carry(held, _rest[held], from, way, reach, _places);
    }

    /// <summary>How readily the soles leave their place for who holds this: low pulls make them slide, and only a foot that is pulled itself comes off the floor.</summary>
    private Vector3 SlipAt(int held)
    {
        var slide = Math.Clamp(2.2f - (_rest[held].Y - _floor), 0, 1);
        return new Vector3(slide, Math.Clamp(5 * (0.9f - _freedom[held]), 0, 1), slide);
    }

    /// <summary>
    /// Where dough goes that lies so far from a place which is pushed a short way, counted in reaches. What is before it makes
    /// room to the sides, and what is behind closes up: a bulge and a neck.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector3 Flow(Vector3 offset, Vector3 way)
    {
        var far = Math.Min(1, offset.LengthSquared());
        var near = (1 - far * far) * (1 - far * far);
        return near * ((1 - far * far * (1 + Fullness)) * way + Fullness * far * Vector3.Dot(offset, way) * offset);
    }

    /// <summary>The floor is hard: what is pressed down to it gets flatter and flatter.</summary>
    public void RestOnFloor()
    {
        for (var i = 0; i < _places.Length; i++)
        {
            var height = _places[i].Y - _floor;
            var soft = Math.Clamp(_rest[i].Y - _floor, 0.02f, 0.5f);
            if (height < soft && _places[i].Y < _rest[i].Y)
                _places[i].Y = _floor + soft * MathF.Exp(height / soft - 1);
        }
    }
}
