namespace Engine;

/// <summary>Holds the latest webcam frame. Frames are kept in memory only.</summary>
public sealed class Webcam : Sense
{
    private byte[] _pixels = [];

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>RGBA pixels, top row first, not mirrored: the player's right hand is on the left.</summary>
    public ReadOnlySpan<byte> Pixels => _pixels;

    /// <summary>Number of frames received so far.</summary>
    public int Count { get; private set; }

    /// <summary>Stores a new frame, whose rows may be padded. Called by the host or by a test.</summary>
    public void Show(int width, int height, ReadOnlySpan<byte> pixels, int bytesPerRow)
    {
        if (_pixels.Length != width * height * 4)
            _pixels = new byte[width * height * 4];
        (Width, Height) = (width, height);
        for (var y = 0; y < height; y++)
            pixels.Slice(y * bytesPerRow, width * 4).CopyTo(_pixels.AsSpan(y * width * 4));
        Count++;
    }

    /// <summary>Erases the stored frame.</summary>
    public void Forget() => Array.Clear(_pixels);
}
