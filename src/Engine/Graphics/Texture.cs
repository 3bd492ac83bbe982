namespace Engine;

/// <summary>A picture in memory: premultiplied RGBA, top row first. Renderers keep a copy of their own.</summary>
public class Texture(int width, int height, byte[]? pixels = null)
{
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
    public byte[]? Pixels => pixels;
}

/// <summary>What a camera draws into instead of the screen.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>Is always as fine as what is drawn to the window itself.</summary>
    public bool FollowsScreen { get; init; }

    public void Resize(int width, int height) => (Width, Height) = (width, height);
}
