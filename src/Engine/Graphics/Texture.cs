namespace Engine;

/// <summary>A picture in memory: premultiplied RGBA, top row first. Renderers keep a copy of their own.</summary>
public class Texture(int width, int height, byte[]? pixels = null)
{
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
    public byte[]? Pixels => pixels;

    /// <summary>Grows with every change, so that renderers know when their copy is old.</summary>
    public int Version { get; private set; }

    /// <summary>To be called after pixels were changed, as those of a film are.</summary>
    public void Refresh() => Version++;

    /// <summary>A copy that is so many times smaller each way.</summary>
    public Texture Shrunk(int times)
    {
        var (wide, high) = (Width / times, Height / times);
        var small = new byte[wide * high * 4];
        for (var i = 0; i < small.Length; i++)
        {
            var (corner, sum) = ((i / 4 / wide * Width + i / 4 % wide) * times * 4 + i % 4, 0);
            for (var part = 0; part < times * times; part++)
                sum += pixels![corner + (part / times * Width + part % times) * 4];
            small[i] = (byte)(sum / (times * times));
        }
        return new Texture(wide, high, small);
    }
}

/// <summary>What a camera draws into instead of the screen.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>Is always as fine as what is drawn to the window itself.</summary>
    public bool FollowsScreen { get; init; }

    private TaskCompletionSource<byte[]>? _asked;

    /// <summary>True while somebody waits for the picture: the renderer, or a test in its place, answers when it has drawn the next one.</summary>
    public bool IsAsked => _asked is not null;

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    /// <summary>The next picture that a camera draws here, top row first. Without a camera or a renderer it never comes.</summary>
    public Task<byte[]> Ask() => (_asked ??= new TaskCompletionSource<byte[]>()).Task;

    public void Answer(byte[] picture)
    {
        var asked = _asked;
        _asked = null;
        asked?.SetResult(picture);
    }
}
