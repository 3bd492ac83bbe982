using System.Drawing;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws full-screen passes with the current shader program.</summary>
internal sealed class ScreenPainter(GL gl, ShaderLibrary shaders) : IDisposable
{
    private readonly uint _emptyVertexArray = gl.GenVertexArray();
    private readonly ShaderProgram _blur = shaders.Compile("screen-vertex", "blur");

    public void Fill()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_emptyVertexArray);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public void Fill(Rectangle pixels)
    {
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(pixels.X, pixels.Y, (uint)pixels.Width, (uint)pixels.Height);
        Fill();
        gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>Fills only the given regions of the target.</summary>
    public void Fill(ReadOnlySpan<Bounds> parts, int width, int height)
    {
        foreach (var part in parts)
            Fill(part, width, height);
    }

    /// <summary>Fills a box in normalised device coordinates, plus a margin of one pixel.</summary>
    private void Fill(Bounds part, int width, int height)
    {
        var (left, right) = (Pixel(part.Low.X, width) - 1, Pixel(part.High.X, width) + 2);
        var (bottom, top) = (Pixel(part.Low.Y, height) - 1, Pixel(part.High.Y, height) + 2);
        Fill(new Rectangle(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom)));

        static int Pixel(float place, int size) => (int)((Math.Clamp(place, -1, 1) + 1) / 2 * size);
    }

    /// <summary>Applies a separable Gaussian blur: horizontally into the spare target, then vertically back. The step between samples is in texture coordinates.</summary>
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

    public void Dispose() => gl.DeleteVertexArray(_emptyVertexArray);
}
