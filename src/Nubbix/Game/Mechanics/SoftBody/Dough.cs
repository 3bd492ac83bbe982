using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// Deforms a mesh like dough. A pull is applied in small steps, in which the vertices around the pulled one flow along with it and past it. The surface therefore
/// neither tears nor self-intersects, however far it is pulled.
/// </summary>
public sealed class Dough
{
    /// <summary>
    /// Controls how much the surrounding material flows back around a pull. It only partly preserves volume, as doing so fully would form a groove around the
    /// pointer.
    /// </summary>
    private const float Fullness = 1.8f;

    /// <summary>In mesh units above the floor. A grab below this height leans the body as if it were at this height.</summary>
    private const float LowestWaist = 2.8f;

    private readonly Vector3[] _rest, _positions;
    private readonly float[] _freedom, _softness;
    private readonly int[] _near;
    private readonly UpdatableMeshData _data;
    private readonly float _floor;
    private FirmParts _firmParts;
    private IReadOnlyList<FirmPart> _shapes;

    public Dough(UpdatableMeshData data)
    {
        (_data, _rest, _positions) = (data, data.OriginalVertices, data.Vertices);
        _floor = _rest.Min(position => position.Y);
        _freedom = [.. data.Connections.Staticity.Select(staticity => 1 - staticity)];
        _softness = new float[_rest.Length];
        _near = new int[_rest.Length];
        Firm();
    }

    public Vector3 this[int vertex] => _positions[vertex];

    public void Reset()
    {
        if (_shapes != _data.FirmParts)
            Firm();
        _rest.CopyTo(_positions, 0);
        foreach (var part in _firmParts.All)
            part.Position = part.Shape.Centre;
    }

    [MemberNotNull(nameof(_firmParts), nameof(_shapes))]
    private void Firm()
    {
        Array.Fill(_softness, 1);
        _shapes = _data.FirmParts;
        _firmParts = new FirmParts(_shapes, _rest, _softness);
    }

    /// <summary>Leans the whole body, except the soles, along the pull. Pulling up makes it slimmer, pushing down wider.</summary>
    public void Lean(int held, float[] shares, Vector3 displacement)
    {
        for (var i = 0; i < _positions.Length; i++)
            _positions[i] = Lean(_positions[i], shares[i], displacement);
        foreach (var part in _firmParts.All)
            part.Position = Lean(part.Position, Share(held, part.Shape.Centre), displacement);
    }

    /// <summary>Returns each vertex's share (0 to 1) of the body's lean while the given vertex is held. Expensive, so compute it once per grab.</summary>
    public float[] LeaningShares(int held) => [.. _rest.Select(position => Share(held, position))];

    private float Share(int held, Vector3 rest) =>
        1 - MathF.Exp(-2.5f * Math.Max(0, rest.Y - _floor - 0.1f) / Math.Max(LowestWaist, _rest[held].Y - _floor));

    private static Vector3 Lean(Vector3 position, float share, Vector3 displacement)
    {
        var width = 1 - 0.5f * displacement.Y * share * (1 - share);
        return position * new Vector3(width, 1, width) + displacement * share;
    }

    /// <summary>Moves a vertex and its surroundings in several steps. The radius shrinks with each step, which rounds the tip.</summary>
    public void Carry(int held, Vector3 displacement, float reach, int steps)
    {
        if (displacement.LengthSquared() < 1e-7f)
            return;
        var (goal, slip) = (_positions[held] + displacement, SlipAt(held));
        reach = Math.Max(reach, _firmParts.MinReach(held));
        var near = Near(_positions[held], 1.1f * reach + displacement.Length());
        for (var i = 0; i < steps; i++)
            Carry(held, (goal - _positions[held]) / (steps - i), reach * (1.1f - 0.5f * i / steps), slip, near);
    }

    /// <summary>Indices of the vertices within a distance of a point; only these can be affected by the pull.</summary>
    private ReadOnlySpan<int> Near(Vector3 position, float distance)
    {
        var (count, square) = (0, distance * distance);
        for (var i = 0; i < _positions.Length; i++)
        {
            _near[count] = i;
            count += Vector3.DistanceSquared(_positions[i], position) < square ? 1 : 0;
        }
        return _near.AsSpan(0, count);
    }

    private void Carry(int held, Vector3 displacement, float reach, Vector3 slip, ReadOnlySpan<int> near)
    {
        var (from, inverseReach) = (_positions[held], 1 / reach);
        foreach (var i in near)
        {
            var offset = (_positions[i] - from) * inverseReach;
            if (offset.LengthSquared() < 1)
                _positions[i] += Flow(offset, displacement) * _softness[i] * Vector3.Min(Vector3.One, new Vector3(_freedom[i]) + slip);
        }
        _firmParts.Carry(held, _rest[held], from, displacement, reach, _positions);
    }

    /// <summary>How freely the soles may move on each axis (0 to 1): a grab low on the body lets them slide, and only a grab on a foot lets them leave the floor.</summary>
    private Vector3 SlipAt(int held)
    {
        var slide = Math.Clamp(2.2f - (_rest[held].Y - _floor), 0, 1);
        return new Vector3(slide, Math.Clamp(5 * (0.9f - _freedom[held]), 0, 1), slide);
    }

    /// <summary>
    /// The displacement field of a small push, at an offset from its centre measured in pull radii. Material in front moves aside and material behind closes in,
    /// which forms a bulge and a neck.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector3 Flow(Vector3 offset, Vector3 displacement)
    {
        var far = Math.Min(1, offset.LengthSquared());
        var near = (1 - far * far) * (1 - far * far);
        return near * ((1 - far * far * (1 + Fullness)) * displacement + Fullness * far * Vector3.Dot(offset, displacement) * offset);
    }

    /// <summary>Keeps vertices above the floor, flattening them smoothly as they approach it.</summary>
    public void RestOnFloor()
    {
        for (var i = 0; i < _positions.Length; i++)
        {
            var height = _positions[i].Y - _floor;
            var soft = Math.Clamp(_rest[i].Y - _floor, 0.02f, 0.5f);
            if (height < soft && _positions[i].Y < _rest[i].Y)
                _positions[i].Y = _floor + soft * MathF.Exp(height / soft - 1);
        }
    }
}
