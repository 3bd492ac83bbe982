using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>
/// A soft body that can be held in several places. What is held goes where it is pulled, and takes the more of its
/// surroundings along the nearer they are: through the body, so that a feeler bends and isn't flattened.
/// </summary>
public sealed class SquishableMeshUpdater(float softness, float springForce, float dampingRate) : ElasticMeshUpdater(springForce, dampingRate)
{
    /// <summary>Skin follows a finger closely, and swings back at its leisure.</summary>
    private const float HeldElasticity = 0.7f;

    private const float Floor = 0.1f;

    private readonly Dictionary<int, Hold> _holds = [];
    private bool _isMoved;

    protected override float Elasticity => _holds.Count > 0 ? HeldElasticity : base.Elasticity;

    /// <summary>Pulls a patch of skin, named by its middle, to an offset from its rest place. A new offset moves it on.</summary>
    public void Pin(int vertex, Vector3 offset)
    {
        if (!_holds.TryGetValue(vertex, out var hold))
            _holds[vertex] = hold = new Hold();
        hold.Offset = offset;
        _isMoved = true;
    }

    public void Unpin(int vertex)
    {
        _holds.Remove(vertex);
        _isMoved = true;
    }

    public override void Step(UpdatableMeshData data, float seconds)
    {
        if (_isMoved)
            Place(data);
        _isMoved = false;
        base.Step(data, seconds);
    }

    private void Place(UpdatableMeshData data)
    {
        foreach (var (vertex, hold) in _holds)
            hold.Pull ??= PullAt(data, vertex);
        for (var i = 0; i < data.Places.Length; i++)
        {
            var (offset, sum) = (Vector3.Zero, 0f);
            foreach (var hold in _holds.Values)
            {
                offset += hold.Offset * hold.Pull![i];
                sum += hold.Pull![i];
            }
            data.Places[i] = AboveFloor(data.OriginalVertices[i], offset / Math.Max(1, sum));
        }
    }

    /// <summary>The floor is hard: what is pulled down to it gets flatter and flatter.</summary>
    private static Vector3 AboveFloor(Vector3 rest, Vector3 offset)
    {
        var height = rest.Y - Floor;
        return offset.Y >= 0 || height <= 0 ? rest + offset : new Vector3(rest.X + offset.X, Floor + height * MathF.Exp(offset.Y / height), rest.Z + offset.Z);
    }

    /// <summary>How much of a pull reaches each vertex, from 0 to 1.</summary>
    private float[] PullAt(UpdatableMeshData data, int vertex)
    {
        var (vertices, middle) = (data.OriginalVertices, data.OriginalVertices[vertex]);
        var pull = new float[vertices.Length];
        for (var i = 0; i < pull.Length; i++)
            pull[i] = MathF.Exp(-Vector3.DistanceSquared(vertices[i], middle) / (softness * softness)) * (1 - data.Connections.Staticity[i]);
        return pull;
    }

    private sealed class Hold
    {
        public Vector3 Offset { get; set; }
        public float[]? Pull { get; set; }
    }
}
