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

    public void Dispose() => gl.DeleteVertexArray(_nothing);
}
