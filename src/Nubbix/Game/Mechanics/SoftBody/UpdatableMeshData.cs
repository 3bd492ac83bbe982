using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// The state of a soft body, in the mesh's local space.
public sealed class UpdatableMeshData(Mesh mesh, MeshConnections connections)
{
    public MeshConnections Connections { get; } = connections;
    public Vector3[] OriginalVertices { get; } = mesh.Positions;
    public Vector3[] OriginalNormals { get; } = mesh.Normals;

    /// Where the vertices want to be: at their rest positions, unless somebody pulls at the body.
    public Vector3[] Places { get; } = [.. mesh.Positions];

    /// Positions of the last finished step: what everybody reads.
    public Vector3[] Vertices { get; private set; } = [.. mesh.Positions];
    /// Positions that the running step writes.
    public Vector3[] NextVertices { get; private set; } = [.. mesh.Positions];
    public Vector3[] Velocities { get; } = new Vector3[mesh.Positions.Length];

    public void Swap() => (Vertices, NextVertices) = (NextVertices, Vertices);

    internal void Reset()
    {
        OriginalVertices.CopyTo(Places, 0);
        OriginalVertices.CopyTo(Vertices, 0);
        OriginalVertices.CopyTo(NextVertices, 0);
        Array.Clear(Velocities);
    }
}
