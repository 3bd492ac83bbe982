using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>The state of a soft body, in the mesh's local space.</summary>
public sealed class UpdatableMeshData(Mesh mesh, MeshConnections connections, IReadOnlyList<FirmPart> firmParts)
{
    public MeshConnections Connections { get; } = connections;
    public IReadOnlyList<FirmPart> FirmParts { get; set; } = firmParts;
    public Vector3[] OriginalVertices { get; } = mesh.Positions;

    /// <summary>Vertex normals, blended to +z on firm parts, because the real normals inside the mouth point in all directions.</summary>
    public Vector3[] Facing { get; } = [.. mesh.Normals.Zip(mesh.Positions, (normal, place) =>
        Vector3.Normalize(Vector3.Lerp(normal, Vector3.UnitZ, firmParts.Select(part => part.GripAt(place)).DefaultIfEmpty().Max())))];

    public Vector3[] Vertices { get; } = [.. mesh.Positions];
    public Vector3[] Velocities { get; } = new Vector3[mesh.Positions.Length];

    internal void Reset()
    {
        OriginalVertices.CopyTo(Vertices, 0);
        Array.Clear(Velocities);
    }
}
