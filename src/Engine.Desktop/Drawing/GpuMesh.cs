using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh on the graphics card. What code may change is uploaded again when the mesh says so.</summary>
internal sealed class GpuMesh : IDisposable
{
    /// <summary>With so many triangles a surface may be off by more: they cost the most, and what lies thinly on another surface has fewer.</summary>
    private const int Many = 3000;

    private const float Leniency = 4;

    private readonly GL _gl;
    private readonly uint _vertexArray;
    private readonly uint[] _buffers = new uint[5];
    private readonly CoarseTriangles[] _lists;

    /// <summary>A buffer for each list, from when it is first drawn: far things never need their fine ones.</summary>
    private readonly uint[] _indices;

    /// <summary>Pulled at, a coarse skin gets creases that its error doesn't tell.</summary>
    private bool _isBent;

    private Action? _pose;

    public GpuMesh(GL gl, Mesh mesh)
    {
        _gl = gl;
        _vertexArray = gl.GenVertexArray();
        gl.GenBuffers(_buffers);
        gl.BindVertexArray(_vertexArray);
        Attribute(2, 4, mesh.Colors, Vector4.One);
        Attribute(3, 1, mesh.Occlusion, Vector4.One);
        Attribute(4, 2, mesh.TextureCoordinates, Vector4.Zero);
        Attribute(0, 3, mesh.Positions, Vector4.Zero);
        Attribute(1, 3, mesh.Normals, Vector4.UnitY);
        _lists = [new(0, mesh.Indices), .. mesh.Coarser];
        _indices = new uint[_lists.Length];
        Bounds = Bounds.Of(mesh.Positions);
        (Version, _isBent) = (mesh.Version, mesh.Version > 0);
    }

    /// <summary>Of the data that was uploaded last.</summary>
    public int Version { get; private set; }

    public Bounds Bounds { get; private set; }

    public void Update(Mesh mesh)
    {
        _isBent = true;
        Update(mesh.Positions, mesh.Normals);
        if (mesh.Colors is { } colors)
            Upload(2, colors);
        Version = mesh.Version;
    }

    /// <summary>Takes a shape that isn't the mesh's own: one of its morphs. Nobody works it out while the picture doesn't show what is within these bounds.</summary>
    public void Update(Bounds bounds, Action pose) => (Bounds, _pose) = (bounds, pose);

    public void Update(Vector3[] positions, Vector3[] normals)
    {
        Upload(0, positions);
        Upload(1, normals);
        Bounds = Bounds.Of(positions);
    }

    /// <summary>With the fewest triangles that are off by no more than this, in the mesh's own units.</summary>
    public unsafe void Draw(float error)
    {
        if (_pose is { } pose)
        {
            _pose = null;
            pose();
        }
        var coarsest = _lists.Length - 1;
        while (_lists[coarsest].Error > error)
            coarsest--;
        while (!_isBent && _lists[coarsest].Indices.Length > 3 * Many && coarsest + 1 < _lists.Length && _lists[coarsest + 1].Error <= Leniency * error)
            coarsest++;
        var triangles = _lists[coarsest].Indices;
        var isNew = _indices[coarsest] == 0;
        if (isNew)
            _indices[coarsest] = _gl.GenBuffer();
        _gl.BindVertexArray(_vertexArray);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices[coarsest]);
        if (isNew)
            _gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, triangles, BufferUsageARB.StaticDraw);
        _gl.DrawElements(PrimitiveType.Triangles, (uint)triangles.Length, DrawElementsType.UnsignedInt, null);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_vertexArray);
        _gl.DeleteBuffers(_buffers);
        _gl.DeleteBuffers(_indices);
    }

    private unsafe void Attribute<T>(uint place, int parts, T[]? values, Vector4 otherwise) where T : unmanaged
    {
        if (values is null)
        {
            _gl.VertexAttrib4(place, otherwise.X, otherwise.Y, otherwise.Z, otherwise.W);
            return;
        }
        Upload(place, values);
        _gl.EnableVertexAttribArray(place);
        _gl.VertexAttribPointer(place, parts, VertexAttribPointerType.Float, false, 0, null);
    }

    private void Upload<T>(uint place, T[] values) where T : unmanaged
    {
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffers[place]);
        _gl.BufferData<T>(BufferTargetARB.ArrayBuffer, values, BufferUsageARB.DynamicDraw);
    }
}
