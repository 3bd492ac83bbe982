namespace Engine;

/// <summary>An image in CPU memory: premultiplied RGBA, top row first. Renderers keep their own GPU copy.</summary>
public class Texture(int width, int height, byte[]? pixels = null)
{
    public int Width { get; protected set; } = width;
    public int Height { get; protected set; } = height;
    public byte[]? Pixels => pixels;

    /// <summary>Incremented on every change, so that renderers upload the pixels again.</summary>
    public int Version { get; private set; }

    /// <summary>Call this after modifying the pixels, for example for a new video frame.</summary>
    public void Refresh() => Version++;

    /// <summary>Returns a copy downscaled by an integer factor with a box filter.</summary>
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

/// <summary>An off-screen render target for a camera.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    /// <summary>If true, the renderer gives it the resolution of the 3D image on the screen, which follows the window.</summary>
    public bool FollowsScreen { get; init; }

    private TaskCompletionSource<byte[]>? _readback;

    /// <summary>True while a pixel readback is pending. The renderer, or a test, completes it with CompleteReadback after the next render.</summary>
    public bool IsReadbackPending => _readback is not null;

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    /// <summary>Requests a readback of the next image rendered here, top row first. The task never completes without a camera and a renderer.</summary>
    public Task<byte[]> ReadPixelsAsync() => (_readback ??= new TaskCompletionSource<byte[]>()).Task;

    public void CompleteReadback(byte[] picture)
    {
        var readback = _readback;
        _readback = null;
        readback?.SetResult(picture);
    }
}
