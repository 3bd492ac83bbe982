using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One way in which a mesh can change its shape; the weight comes from whoever shows it.</summary>
public sealed record MorphTarget(string Name, Vector3[] Positions, Vector3[]? Normals = null);

/// <summary>Fewer triangles between some of a mesh's vertices, and by how much they miss the fine surface.</summary>
public sealed record CoarseTriangles(float Error, int[] Indices);

/// <summary>A surface of triangles; (b - a) x (c - a) points outwards. Code may write the arrays at any time and then call Changed.</summary>
public sealed class Mesh
{
    private Vector3[]? _finerNormals;
    private Action? _write;

    public string Name { get; init; } = "";
    public required Vector3[] Positions { get { Settle(); return field; } init; }
    public required Vector3[] Normals { get { Settle(); return field; } init; }
    public required int[] Indices { get; init; }

    /// <summary>For when the mesh is small in the picture, ever fewer.</summary>
    public IReadOnlyList<CoarseTriangles> Coarser { get; init; } = [];

    /// <summary>Colour, or a mask that the material interprets. The alpha is free for the game.</summary>
    public Vector4[]? Colors { get; init; }
    /// <summary>How much ambient light reaches each vertex, from 0 to 1.</summary>
    public float[]? Occlusion { get; init; }
    public Vector2[]? TextureCoordinates { get; init; }
    public IReadOnlyList<MorphTarget> Morphs { get; init; } = [];

    /// <summary>Renderers upload the arrays again when this has grown.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;

    /// <summary>For a shape that changes in every frame, and costs much: it is written when somebody looks, if ever.</summary>
    public void Changed(Action write)
    {
        _write = write;
        Version++;
    }

    private void Settle()
    {
        if (_write is not { } write)
            return;
        _write = null;
        write();
    }

    /// <summary>The shape with its morphs at these weights, written into arrays of the caller's.</summary>
    public void Pose(ReadOnlySpan<float> weights, Vector3[] positions, Vector3[] normals) => Pose(weights, Positions, positions, normals);

    /// <summary>The same for a body that something has already pushed out of shape.</summary>
    public void Pose(ReadOnlySpan<float> weights, ReadOnlySpan<Vector3> unposed, Vector3[] positions, Vector3[] normals)
    {
        Move(weights, unposed, positions);
        FindNormals(positions, normals);
    }

    /// <summary>For who needs no normals.</summary>
    public void Move(ReadOnlySpan<float> weights, ReadOnlySpan<Vector3> unposed, Vector3[] positions)
    {
        unposed.CopyTo(positions);
        for (var i = 0; i < weights.Length && i < Morphs.Count; i++)
        {
            if (weights[i] != 0)
                Add(positions, Morphs[i].Positions, weights[i]);
        }
    }

    private static void Add(Vector3[] sum, Vector3[] ways, float weight)
    {
        var sums = MemoryMarshal.Cast<Vector3, float>(sum.AsSpan());
        var steps = MemoryMarshal.Cast<Vector3, float>(ways.AsSpan());
        var i = 0;
        for (; i <= sums.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(sums[i..]) + new Vector<float>(steps[i..]) * weight).CopyTo(sums[i..]);
        for (; i < sums.Length; i++)
            sums[i] += steps[i] * weight;
    }

    /// <summary>The triangles say how the surface turns; what the modelled normals know better is kept.</summary>
    private void FindNormals(Vector3[] positions, Vector3[] normals)
    {
        if (_finerNormals is null)
        {
            SumNormals(Positions, normals);
            _finerNormals = [.. Normals.Zip(normals, (modelled, summed) => modelled - summed)];
        }
        SumNormals(positions, normals);
        for (var i = 0; i < normals.Length; i++)
            normals[i] = Vector3.Normalize(normals[i] + _finerNormals[i]);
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
