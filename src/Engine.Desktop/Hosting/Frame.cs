using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Where the portrait picture stands in a window of any shape: as large as fits, centred.</summary>
internal readonly record struct Frame(int X, int Y, int Width, int Height)
{
    /// <summary>The window's own picture, or one that stands in for it where there is no window to see.</summary>
    public uint Framebuffer { get; init; }

    /// <summary>Everything drawn from now on goes there.</summary>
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

    /// <summary>From the window's units, which count downwards, to the game's.</summary>
    public Vector2 ToGame(float x, float y) => new Vector2((x - X) / Width, 1 - (y - Y) / Height) * Camera.Screen;

    public Vector2 ToWindow(Vector2 point) => new(X + point.X / Camera.Screen.X * Width, Y + (1 - point.Y / Camera.Screen.Y) * Height);
}
