using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh on the graphics card. What code may change is uploaded again when the mesh says so.</summary>
internal sealed class GpuMesh : IDisposable
{
    private readonly GL _gl;
    private readonly uint _vertexArray;
    private readonly uint[] _buffers = new uint[6];
    private readonly uint _indexCount;

    public unsafe GpuMesh(GL gl, Mesh mesh)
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
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _buffers[5]);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        _indexCount = (uint)mesh.Indices.Length;
        Version = mesh.Version;
    }

    /// <summary>Of the data that was uploaded last.</summary>
    public int Version { get; private set; }

    public void Update(Mesh mesh)
    {
        Upload(0, mesh.Positions);
        Upload(1, mesh.Normals);
        if (mesh.Colors is { } colors)
            Upload(2, colors);
        Version = mesh.Version;
    }

    /// <summary>Takes a shape that isn't the mesh's own: one of its morphs.</summary>
    public void Update(Vector3[] positions, Vector3[] normals)
    {
        Upload(0, positions);
        Upload(1, normals);
    }

    public unsafe void Draw()
    {
        _gl.BindVertexArray(_vertexArray);
        _gl.DrawElements(PrimitiveType.Triangles, _indexCount, DrawElementsType.UnsignedInt, null);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_vertexArray);
        _gl.DeleteBuffers(_buffers);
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
