using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws the UI's draw list on top of the window's image.</summary>
internal sealed class CanvasPainter : IDisposable
{
    private readonly GL _gl;
    private readonly ShaderLibrary _shaders;
    private readonly GpuTextures _textures;
    private readonly Backdrops _backdrops;
    private readonly uint _vertexArray;
    private readonly uint _vertices;
    private readonly uint _indices;

    public unsafe CanvasPainter(GL gl, ShaderLibrary shaders, GpuTextures textures, Backdrops backdrops)
    {
        (_gl, _shaders, _textures, _backdrops) = (gl, shaders, textures, backdrops);
        (_vertexArray, _vertices, _indices) = (gl.GenVertexArray(), gl.GenBuffer(), gl.GenBuffer());
        gl.BindVertexArray(_vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        Attribute(0, 2, 0);
        Attribute(1, 2, 2 * sizeof(float));
        Attribute(2, 4, 4 * sizeof(float));

        void Attribute(uint place, int parts, int offset)
        {
            gl.EnableVertexAttribArray(place);
            gl.VertexAttribPointer(place, parts, VertexAttribPointerType.Float, false, (uint)sizeof(CanvasVertex), (void*)offset);
        }
    }

    public unsafe void Draw(DrawList list, Frame frame, float seconds)
    {
        _gl.BindVertexArray(_vertexArray);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, list.Vertices, BufferUsageARB.StreamDraw);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, list.Indices, BufferUsageARB.StreamDraw);

        // uploading a texture stalls the draw calls in progress, so upload them all first
        for (var i = 0; i < list.Batches.Count; i++)
            _textures.Get(list.Batches[i].Texture);

        for (var i = FirstVisibleBatch(list); i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            var material = batch.Material;
            var shader = material?.Shader ?? Shader.Clay;
            var picture = shader == Shader.Backdrop ? _backdrops.Blur(frame, material!.Get("_Size").X) : _textures.Get(batch.Texture);

            Prepare(frame, batch.Clip);
            var program = _shaders.Paint(shader);
            program.Use();
            program.Set("Screen", Camera.Screen);
            program.Set("seconds", seconds);
            program.Set("picture", 0, picture);
            if (material is not null)
                program.Set(material, _textures);
            _gl.BindVertexArray(_vertexArray);
            _gl.DrawElements(PrimitiveType.Triangles, (uint)batch.IndexCount, DrawElementsType.UnsignedInt, (void*)(batch.FirstIndex * sizeof(int)));
        }
        _gl.Disable(EnableCap.ScissorTest);
    }

    public void Dispose()
    {
        _gl.DeleteVertexArray(_vertexArray);
        _gl.DeleteBuffer(_vertices);
        _gl.DeleteBuffer(_indices);
    }

    /// <summary>Returns the index of the first batch that needs drawing. An opaque full-screen render texture hides all batches before it.</summary>
    private int FirstVisibleBatch(DrawList list)
    {
        for (var i = list.Batches.Count - 1; i > 0; i--)
        {
            if (list.Batches[i] is not { Texture: RenderTexture texture, Material: null, Clip: null, IndexCount: 6 } batch || !_textures.Target(texture).IsOpaque)
                continue;
            // a quad's first index is its lower left corner, and its third the upper right
            var (low, high) = (list.Vertices[list.Indices[batch.FirstIndex]], list.Vertices[list.Indices[batch.FirstIndex + 2]]);
            var missing = Vector2.Max(low.Position, Camera.Screen - high.Position);
            if (low.Color == Vector4.One && Math.Max(missing.X, missing.Y) < 0.1f)
                return i;
        }
        return 0;
    }

    private void Prepare(Frame frame, Vector4? clip)
    {
        frame.Bind(_gl);
        _gl.Disable(EnableCap.DepthTest);
        _gl.Disable(EnableCap.CullFace);
        _gl.Enable(EnableCap.Blend);
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        if (clip is not { } edges)
        {
            _gl.Disable(EnableCap.ScissorTest);
            return;
        }
        var scale = frame.Width / Camera.Screen.X;
        var (left, bottom) = ((int)MathF.Round(edges.X * scale), (int)MathF.Round(edges.Y * scale));
        var (right, top) = ((int)MathF.Round(edges.Z * scale), (int)MathF.Round(edges.W * scale));
        _gl.Enable(EnableCap.ScissorTest);
        _gl.Scissor(frame.X + left, frame.Y + bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));
    }
}
