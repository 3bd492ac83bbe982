using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Runs the current program once over the whole target.</summary>
internal sealed class ScreenPainter(GL gl) : IDisposable
{
    private readonly uint _nothing = gl.GenVertexArray();

    public void Fill()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(_nothing);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    /// <summary>Only where the box is, from -1 to 1 each way, and a pixel around it.</summary>
    public void Fill(Bounds part, int width, int height)
    {
        var (left, right) = (Pixel(part.Low.X, width) - 1, Pixel(part.High.X, width) + 2);
        var (bottom, top) = (Pixel(part.Low.Y, height) - 1, Pixel(part.High.Y, height) + 2);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(left, bottom, (uint)Math.Max(0, right - left), (uint)Math.Max(0, top - bottom));
        Fill();
        gl.Disable(EnableCap.ScissorTest);

        static int Pixel(float place, int size) => (int)((Math.Clamp(place, -1, 1) + 1) / 2 * size);
    }

    public void Dispose() => gl.DeleteVertexArray(_nothing);
}
