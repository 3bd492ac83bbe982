using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>The soft body component: simulates the vertices while the body is touched and for a while afterwards.</summary>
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

    /// <summary>Adds an updater. Only the one added last runs.</summary>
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

    /// <summary>Stops the simulation after a delay in seconds, so that the body can settle. StartUpdateMesh cancels the stop.</summary>
    public void StopUpdateMesh(float delay)
    {
        if (IsUpdating)
            _secondsToStop = delay;
    }

    public bool IsVertexStatic(int vertex) => Data.Connections.Staticity[vertex] > 0.9f;

    /// <summary>The triangle's vertex that is nearest to a point in mesh space.</summary>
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

    /// <summary>A vertex and all vertices at most the given number of edges away, nearest first.</summary>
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
