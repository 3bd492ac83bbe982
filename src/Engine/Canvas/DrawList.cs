using System.Numerics;

namespace Engine;

/// <summary>A UI vertex in screen units (720 x 1280, y upwards), with premultiplied colour. Texture coordinates start at the top left.</summary>
public readonly record struct CanvasVertex(Vector2 Position, Vector2 Texture, Vector4 Color);

/// <summary>Triangles that share texture, material and clipping rectangle (left, bottom, right, top; null: none).</summary>
public readonly record struct CanvasBatch(Texture? Texture, Material? Material, Vector4? Clip, int FirstIndex, int IndexCount);

/// <summary>One frame's UI geometry in drawing order. The canvases fill it and the renderer draws it.</summary>
public sealed class DrawList
{
    private readonly List<CanvasVertex> _vertices = [];
    private readonly List<int> _indices = [];
    private readonly List<CanvasBatch> _batches = [];

    public ReadOnlySpan<CanvasVertex> Vertices => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<int> Indices => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_indices);
    public IReadOnlyList<CanvasBatch> Batches => _batches;

    public void Clear()
    {
        _vertices.Clear();
        _indices.Clear();
        _batches.Clear();
    }

    /// <summary>Adds triangles. They extend the last batch if texture, material and clip rectangle are the same.</summary>
    public void Add(ReadOnlySpan<CanvasVertex> vertices, ReadOnlySpan<int> indices, Texture? texture, Material? material = null, Vector4? clip = null)
    {
        var (start, first) = (_indices.Count, _vertices.Count);
        foreach (var vertex in vertices)
            _vertices.Add(vertex);
        foreach (var index in indices)
            _indices.Add(first + index);

        if (_batches.Count > 0 && _batches[^1] is var last && last.Texture == texture && last.Material == material && last.Clip == clip)
            _batches[^1] = last with { IndexCount = last.IndexCount + indices.Length };
        else
            _batches.Add(new(texture, material, clip, start, indices.Length));
    }
}
