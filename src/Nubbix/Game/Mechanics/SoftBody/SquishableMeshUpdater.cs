using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// A soft body whose vertices can be held at an offset. While something is held, the rest of the body hangs loosely on
/// its place, so that it follows like dough; once all is let go it springs back.
public sealed class SquishableMeshUpdater(
    int verticesCount, float maxBackwardOffset, float lockingElasticity, float springForce, float dampingRate, float elasticity)
    : ElasticMeshUpdater(springForce, dampingRate, elasticity)
{
    /// What still counts as hanging freely: such a vertex may be pushed in as deep as it goes.
    private const float FreeStaticity = 0.001f;

    private readonly Dictionary<int, Vector3> _lockedVerticesOffset = [];
    private readonly HashSet<int> _lockedVerticesToUnpin = [];
    private readonly bool[] _lockedVertices = new bool[verticesCount];

    /// Holds vertices at their rest place plus an offset; a new offset moves them along.
    public void PinVertices(IReadOnlyList<int> vertices, Vector3 offset)
    {
        for (var i = 0; i < vertices.Count; i++)
            _lockedVerticesOffset[vertices[i]] = offset;
    }

    public void UnpinVertices(IReadOnlyList<int> vertices)
    {
        for (var i = 0; i < vertices.Count; i++)
            _lockedVerticesToUnpin.Add(vertices[i]);
    }

    public override void Step(UpdatableMeshData data, float seconds)
    {
        ApplyPins(data);
        var anchor = _lockedVerticesOffset.Count > 0 ? lockingElasticity : Elasticity;
        for (var i = 0; i < verticesCount; i++)
        {
            if (_lockedVertices[i])
                data.Velocities[i] = Vector3.Zero;
            else if (!Rest(data, i))
                Move(data, i, anchor, seconds);
        }
    }

    private void ApplyPins(UpdatableMeshData data)
    {
        foreach (var vertex in _lockedVerticesToUnpin)
        {
            _lockedVertices[vertex] = false;
            _lockedVerticesOffset.Remove(vertex);
        }
        _lockedVerticesToUnpin.Clear();

        foreach (var (vertex, offset) in _lockedVerticesOffset)
        {
            _lockedVertices[vertex] = true;
            data.Vertices[vertex] = data.NextVertices[vertex] = data.OriginalVertices[vertex] + offset;
        }
    }

    private void Move(UpdatableMeshData data, int vertex, float anchor, float seconds)
    {
        var velocity = Velocity(data, vertex, anchor, seconds);
        var staticity = data.Connections.Staticity[vertex];
        if (staticity > FreeStaticity)
        {
            var normal = data.OriginalNormals[vertex];
            var depth = Vector3.Dot(data.OriginalVertices[vertex] - data.Vertices[vertex], normal);
            var room = Math.Max(0, (1 - staticity) * maxBackwardOffset - depth);
            // Pushed in as deep as it goes, the skin stops. It mustn't be thrown back, or single vertices would flutter
            // for ever, and sideways it stays free, or it would tear at a long pull.
            var tooFast = -Vector3.Dot(velocity, normal) - room / seconds;
            if (tooFast > 0)
                velocity += normal * tooFast;
        }
        data.Velocities[vertex] = velocity;
        data.NextVertices[vertex] = data.Vertices[vertex] + velocity * seconds;
    }
}
