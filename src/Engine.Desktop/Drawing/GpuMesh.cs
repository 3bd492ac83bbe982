using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh's GPU buffers. Positions, normals and colours are uploaded again when the mesh changes.</summary>
internal sealed class GpuMesh : IDisposable
{
    /// <summary>
    /// Triangle count above which a level of detail is so costly to draw that a coarser one is used, even if that has up to Leniency times the allowed error. Thin
    /// meshes that lie on another, such as an iris on an eye, need full precision and stay below this count.
    /// </summary>
    private const int ManyTriangles = 3000;

    private const float Leniency = 4;

    private readonly GL _gl;
    private readonly uint _vertexArray;
    private readonly uint[] _buffers = new uint[5];
    private readonly CoarseTriangles[] _lods;

    /// <summary>One index buffer per level of detail, created on first use, as distant objects never need the fine ones.</summary>
    private readonly uint[] _indices;

    /// <summary>True once code has changed the mesh's vertices. Its coarse levels of detail may then deviate more than their stored error, so Leniency isn't applied.</summary>
    private bool _isDeformed;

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
        _lods = [new(0, mesh.Indices), .. mesh.Coarser];
        _indices = new uint[_lods.Length];
        Bounds = Bounds.Of(mesh.Positions);
        (Version, _isDeformed) = (mesh.Version, mesh.Version > 0);
    }

    /// <summary>The mesh version that was uploaded last.</summary>
    public int Version { get; private set; }

    public Bounds Bounds { get; private set; }

    public void Update(Mesh mesh)
    {
        _isDeformed = true;
        Update(mesh.Positions, mesh.Normals);
        if (mesh.Colors is { } colors)
            Upload(2, colors);
        Version = mesh.Version;
    }

    /// <summary>Sets the bounds of a morphed mesh. The pose callback, which computes the morphed vertices, runs only if the mesh is drawn.</summary>
    public void Update(Bounds bounds, Action pose) => (Bounds, _pose) = (bounds, pose);

    public void Update(Vector3[] positions, Vector3[] normals)
    {
        Upload(0, positions);
        Upload(1, normals);
        Bounds = Bounds.Of(positions);
    }

    /// <summary>
    /// Draws the coarsest level of detail that deviates from the full mesh by no more than the given error, in mesh units. A level with more than ManyTriangles
    /// triangles may be replaced by a coarser one.
    /// </summary>
    public unsafe void Draw(float error)
    {
        if (_pose is { } pose)
        {
            _pose = null;
            pose();
        }
        var coarsest = _lods.Length - 1;
        while (_lods[coarsest].Error > error)
            coarsest--;
        while (!_isDeformed && _lods[coarsest].Indices.Length > 3 * ManyTriangles && coarsest + 1 < _lods.Length && _lods[coarsest + 1].Error <= Leniency * error)
            coarsest++;
        var triangles = _lods[coarsest].Indices;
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
