using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>The state of a soft body, in the mesh's local space.</summary>
public sealed class UpdatableMeshData(Mesh mesh, MeshConnections connections)
{
    public MeshConnections Connections { get; } = connections;
    public Vector3[] OriginalVertices { get; } = mesh.Positions;
    public Vector3[] OriginalNormals { get; } = mesh.Normals;

    /// <summary>Where the vertices want to be: at their rest positions, unless somebody pulls at the body.</summary>
    public Vector3[] Places { get; } = [.. mesh.Positions];

    /// <summary>Positions of the last finished step: what everybody reads.</summary>
    public Vector3[] Vertices { get; private set; } = [.. mesh.Positions];
    /// <summary>Positions that the running step writes.</summary>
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
