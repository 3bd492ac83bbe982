using System.Drawing;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Runs the current program once over the whole target.</summary>
internal sealed class ScreenPainter(GL gl, ShaderLibrary shaders) : IDisposable
{
    private readonly uint _nothing = gl.GenVertexArray();
    private readonly ShaderProgram _blur = shaders.Compile("screen-vertex", "blur");

    public void Fill()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Fill(Rectangle pixels)
    {
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(pixels.X, pixels.Y, (uint)pixels.Width, (uint)pixels.Height);
        Fill();
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Only where these boxes are.</summary>
    public void Fill(ReadOnlySpan<Bounds> parts, int width, int height)
    {
        foreach (var part in parts)
            Fill(part, width, height);
    }

    /// <summary>Only where the box is, from -1 to 1 each way, and a pixel around it.</summary>
    private void Fill(Bounds part, int width, int height)
    {
        var (left, right) = (Pixel(part.Low.X, width) - 1, Pixel(part.High.X, width) + 2);
        var (bottom, top) = (Pixel(part.Low.Y, height) - 1, Pixel(part.High.Y, height) + 2);
        Fill(new Rectangle(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom)));

        static int Pixel(float place, int size) => (int)((Math.Clamp(place, -1, 1) + 1) / 2 * size);
    }

    /// <summary>Smooths a picture: from side to side into the spare one, and up and down on the way back.</summary>
    public void Blur(RenderTarget picture, RenderTarget spare, Vector2 step)
    {
        Pass(picture, spare, step with { Y = 0 });
        Pass(spare, picture, step with { X = 0 });

        void Pass(RenderTarget from, RenderTarget to, Vector2 way)
        {
            to.Bind();
            _blur.Use();
            _blur.Set("picture", 0, from.Color);
            _blur.Set("Step", way);
            Fill();
        }
    }

    public void Dispose() => gl.DeleteVertexArray(_nothing);
}
