using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>The soft part of a body: steps the vertices while somebody touches it and until it has come to rest.</summary>
public sealed class UpdateableMesh(Mesh mesh, MeshConnections connections, params IReadOnlyList<FirmPart> firmParts) : Component
{
    private readonly List<IMeshUpdater> _updaters = [];
    private float? _secondsToStop;

    public Mesh Mesh => mesh;
    public UpdatableMeshData Data { get; } = new(mesh, connections, firmParts);
    public ReadOnlySpan<Vector3> OriginalVertices => Data.OriginalVertices;
    public ReadOnlySpan<Vector3> CurrentVertices => Data.Vertices;
    public int VerticesCount => mesh.Positions.Length;
    public bool IsUpdating { get; private set; }

    /// <summary>The updater added last moves the body.</summary>
    public void AddMeshUpdater(IMeshUpdater updater) => _updaters.Add(updater);

    public void RemoveMeshUpdater(IMeshUpdater updater)
    {
        if (!_updaters.Remove(updater) || _updaters.Count > 0)
            return;
        Data.Reset();
        IsUpdating = false;
    }

    public void StartUpdateMesh()
    {
        IsUpdating = _updaters.Count > 0;
        _secondsToStop = null;
    }

    /// <summary>Lets the body swing out before it rests. A new start in the meantime keeps it going.</summary>
    public void StopUpdateMesh(float delay)
    {
        if (IsUpdating)
            _secondsToStop = delay;
    }

    public bool IsVertexStatic(int vertex) => Data.Connections.Staticity[vertex] > 0.9f;

    /// <summary>The corner of a triangle that is nearest to a point in the mesh's space.</summary>
    public int GetClosestTriangleVertex(int triangle, Vector3 point)
    {
        var closest = mesh.Indices[3 * triangle];
        for (var corner = 1; corner < 3; corner++)
        {
            var vertex = mesh.Indices[3 * triangle + corner];
            if (Vector3.DistanceSquared(Data.Vertices[vertex], point) < Vector3.DistanceSquared(Data.Vertices[closest], point))
                closest = vertex;
        }
        return closest;
    }

    /// <summary>A vertex and all that are at most so many connections away, nearest first.</summary>
    public List<int> GetVerticesGroup(int vertex, int size)
    {
        var group = new List<int> { vertex };
        var found = new HashSet<int> { vertex };
        for (var (ring, start) = (0, 0); ring < size; ring++)
        {
            var end = group.Count;
            for (; start < end; start++)
            {
                foreach (var neighbour in Data.Connections.Of(group[start]))
                {
                    if (found.Add(neighbour))
                        group.Add(neighbour);
                }
            }
        }
        return group;
    }

    protected override void OnUpdate()
    {
        if (!IsUpdating || Clock.Delta == 0)
            return;

        _updaters[^1].Step(Clock.Delta);

        if (_secondsToStop is { } left && (_secondsToStop = left - Clock.Delta) <= 0)
        {
            IsUpdating = false;
            _secondsToStop = null;
        }
    }
}
