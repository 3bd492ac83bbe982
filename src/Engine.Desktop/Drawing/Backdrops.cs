using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Makes blurred copies of the window's current image, downscaled by the reduction factor.</summary>
internal sealed class Backdrops(GL gl, ScreenPainter screen, int reduction) : IDisposable
{
    private readonly RenderTarget _copy = new(gl, InternalFormat.Rgba8, hasDepth: false);
    private readonly RenderTarget _spare = new(gl, InternalFormat.Rgba8, hasDepth: false);

    /// <summary>The size in pixels of a frame's blurred copy.</summary>
    public Vector2 SizeOf(Frame frame) => new(frame.Width / reduction + 1, frame.Height / reduction + 1);

    /// <summary>Returns the OpenGL ID of a texture with the blurred frame, valid until the next call. The blur width is in UI units.</summary>
    public uint Blur(Frame frame, float width)
    {
        var size = SizeOf(frame);
        _copy.Resize((int)size.X, (int)size.Y);
        _spare.Resize((int)size.X, (int)size.Y);
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.Blend);
        _copy.TakeFromWindow(frame);

        var step = width / Camera.Screen.X / 4;
        for (var passes = 0; passes < 3; passes++, step *= 0.6f)
            screen.Blur(_copy, _spare, new Vector2(step, step * size.X / size.Y));
        return _copy.Color;
    }

    public void Dispose()
    {
        _copy.Dispose();
        _spare.Dispose();
    }
}
