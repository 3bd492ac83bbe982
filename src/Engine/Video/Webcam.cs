namespace Engine;

/// <summary>What the computer's camera sees. Only the latest picture is kept, and only in memory.</summary>
public sealed class Webcam : Sense
{
    private byte[] _pixels = [];

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>RGBA, top row first, as the camera sees it: the player's right hand is on the left.</summary>
    public ReadOnlySpan<byte> Pixels => _pixels;

    /// <summary>How many pictures have come so far.</summary>
    public int Count { get; private set; }

    /// <summary>The host's part, or a test's: rows may be longer than the picture is wide.</summary>
    public void Show(int width, int height, ReadOnlySpan<byte> pixels, int bytesPerRow)
    {
        if (_pixels.Length != width * height * 4)
            _pixels = new byte[width * height * 4];
        (Width, Height) = (width, height);
        for (var y = 0; y < height; y++)
            pixels.Slice(y * bytesPerRow, width * 4).CopyTo(_pixels.AsSpan(y * width * 4));
        Count++;
    }

    /// <summary>Nobody can look again at what was seen.</summary>
    public void Forget() => Array.Clear(_pixels);
}
