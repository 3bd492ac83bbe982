using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A blend shape: offsets per vertex, scaled by a weight that the mesh renderer supplies.</summary>
public sealed record MorphTarget(string Name, Vector3[] Positions, Vector3[]? Normals = null);

/// <summary>A level of detail: fewer triangles that index the full mesh's vertices. Error is how far they deviate from the full mesh's surface, in mesh units.</summary>
public sealed record CoarseTriangles(float Error, int[] Indices);

/// <summary>A triangle mesh. For each triangle abc, (b - a) x (c - a) points outwards. Call Changed after modifying the arrays.</summary>
public sealed class Mesh
{
    private Vector3[]? _normalDetail;
    private Action? _write;

    public string Name { get; init; } = "";
    public required Vector3[] Positions { get { ApplyPendingWrite(); return field; } init; }
    public required Vector3[] Normals { get { ApplyPendingWrite(); return field; } init; }
    public required int[] Indices { get; init; }

    /// <summary>Levels of detail from fine to coarse, used when the mesh is small on screen.</summary>
    public IReadOnlyList<CoarseTriangles> Coarser { get; init; } = [];

    /// <summary>Vertex colours, or a mask that the material's shader interprets. The alpha has no effect unless that shader uses it.</summary>
    public Vector4[]? Colors { get; init; }
    /// <summary>How much ambient light reaches each vertex, from 0 to 1.</summary>
    public float[]? Occlusion { get; init; }
    public Vector2[]? TextureCoordinates { get; init; }
    public IReadOnlyList<MorphTarget> Morphs { get; init; } = [];

    /// <summary>Incremented on every change, so that renderers upload the arrays again.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;

    /// <summary>Marks the mesh as changed. The callback, which writes the new vertices, is deferred until the positions or normals are read.</summary>
    public void Changed(Action write)
    {
        _write = write;
        Version++;
    }

    private void ApplyPendingWrite()
    {
        if (_write is not { } write)
            return;
        _write = null;
        write();
    }

    /// <summary>Applies the morph weights and writes the resulting positions and normals to the given arrays.</summary>
    public void Pose(ReadOnlySpan<float> weights, Vector3[] positions, Vector3[] normals) => Pose(weights, Positions, positions, normals);

    /// <summary>Applies the morph weights to positions that are already deformed, such as a soft body's.</summary>
    public void Pose(ReadOnlySpan<float> weights, ReadOnlySpan<Vector3> unposed, Vector3[] positions, Vector3[] normals)
    {
        Move(weights, unposed, positions);
        FindNormals(positions, normals);
    }

    /// <summary>Applies the morph weights to the positions only, without computing normals.</summary>
    public void Move(ReadOnlySpan<float> weights, ReadOnlySpan<Vector3> unposed, Vector3[] positions)
    {
        unposed.CopyTo(positions);
        for (var i = 0; i < weights.Length && i < Morphs.Count; i++)
        {
            if (weights[i] != 0)
                Add(positions, Morphs[i].Positions, weights[i]);
        }
    }

    private static void Add(Vector3[] sum, Vector3[] offsets, float weight)
    {
        var sums = MemoryMarshal.Cast<Vector3, float>(sum.AsSpan());
        var steps = MemoryMarshal.Cast<Vector3, float>(offsets.AsSpan());
        var i = 0;
        for (; i <= sums.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(sums[i..]) + new Vector<float>(steps[i..]) * weight).CopyTo(sums[i..]);
        for (; i < sums.Length; i++)
            sums[i] += steps[i] * weight;
    }

    /// <summary>
    /// Recomputes the normals from the triangles. To keep the modelled shading, each normal gets a correction: the undeformed mesh's stored normal minus the one
    /// computed from that mesh's triangles.
    /// </summary>
    private void FindNormals(Vector3[] positions, Vector3[] normals)
    {
        if (_normalDetail is null)
        {
            SumNormals(Positions, normals);
            _normalDetail = [.. Normals.Zip(normals, (modelled, summed) => modelled - summed)];
        }
        SumNormals(positions, normals);
        for (var i = 0; i < normals.Length; i++)
            normals[i] = Vector3.Normalize(normals[i] + _normalDetail[i]);
    }

    private void SumNormals(Vector3[] positions, Vector3[] normals)
    {
        Array.Clear(normals);
        for (var i = 0; i < Indices.Length; i += 3)
        {
            var (a, b, c) = (Indices[i], Indices[i + 1], Indices[i + 2]);
            var normal = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }
        for (var i = 0; i < normals.Length; i++)
            normals[i] = Vector3.Normalize(normals[i]);
    }

    /// <summary>A copy whose positions, normals and colours can be written without touching the asset.</summary>
    public Mesh Copy() => new()
    {
        Name = Name, Positions = [.. Positions], Normals = [.. Normals], Indices = Indices, Coarser = Coarser, Colors = Colors is null ? null : [.. Colors],
        Occlusion = Occlusion, TextureCoordinates = TextureCoordinates, Morphs = Morphs,
    };
}
