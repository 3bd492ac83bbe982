using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The game's portrait viewport within a window of any shape: centred, and as large as fits.</summary>
internal readonly record struct Frame(int X, int Y, int Width, int Height)
{
    /// <summary>The framebuffer to draw to: 0 for the window, or its replacement in offscreen mode.</summary>
    public uint Framebuffer { get; init; }

    /// <summary>Binds the framebuffer and sets the viewport.</summary>
    public void Bind(GL gl)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.Viewport(X, Y, (uint)Width, (uint)Height);
    }

    public static Frame Within(int width, int height)
    {
        var scale = Math.Min(width / Camera.Screen.X, height / Camera.Screen.Y);
        var (wide, high) = (Math.Max(1, (int)MathF.Round(Camera.Screen.X * scale)), Math.Max(1, (int)MathF.Round(Camera.Screen.Y * scale)));
        return new((width - wide) / 2, (height - high) / 2, wide, high);
    }

    /// <summary>Converts window coordinates (y downwards) to the game's screen units (y upwards).</summary>
    public Vector2 ToGame(float x, float y) => new Vector2((x - X) / Width, 1 - (y - Y) / Height) * Camera.Screen;

    public Vector2 ToWindow(Vector2 point) => new(X + point.X / Camera.Screen.X * Width, Y + (1 - point.Y / Camera.Screen.Y) * Height);
}
