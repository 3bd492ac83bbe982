using SkiaSharp;

namespace Engine;

/// <summary>
/// An LRU cache of sprites rendered at run time (text, panel backgrounds, rings), keyed by their drawing parameters. An evicted sprite stays valid for callers that
/// still hold it.
/// </summary>
public sealed class Paintings
{
    /// <summary>Texels per UI unit. More than 1, so that the sprites stay sharp in a large window.</summary>
    public const float Scale = 2;

    private const long MaxBytes = 8 << 20;

    private readonly Dictionary<object, LinkedListNode<(object Look, Sprite Sprite)>> _known = [];
    private readonly LinkedList<(object Look, Sprite Sprite)> _byAge = new();
    private long _bytes;

    /// <summary>Number of sprites rendered so far (cache misses).</summary>
    public int Count { get; private set; }

    /// <summary>Returns a white ring sprite, for example for radial gauges. Sizes are in UI units.</summary>
    public Sprite Ring(float diameter, float thickness) => Get(new RingLook(diameter, thickness), static look => look.Paint());

    /// <summary>Returns text in the heading font as a sprite, for signs, particles and other things that can only show textures.</summary>
    public Sprite Text(string text, float size, Color color, Color? outline = null) =>
        Get(new TextLook(text, Font.Heading, size, color, outline, float.PositiveInfinity, float.PositiveInfinity, 0.5f), static look => look.Paint());

    internal Sprite Get<TLook>(TLook look, Func<TLook, Sprite> paint) where TLook : notnull
    {
        if (_known.TryGetValue(look, out var entry))
        {
            _byAge.Remove(entry);
            _byAge.AddLast(entry);
            return entry.Value.Sprite;
        }

        var sprite = paint(look);
        Count++;
        _known[look] = _byAge.AddLast((look, sprite));
        _bytes += BytesOf(sprite);
        while (_bytes > MaxBytes && _byAge.Count > 1)
        {
            _bytes -= BytesOf(_byAge.First!.Value.Sprite);
            _known.Remove(_byAge.First.Value.Look);
            _byAge.RemoveFirst();
        }
        return sprite;
    }

    /// <summary>Renders a texture of the given size in UI units. The origin is the top left corner, with y downwards.</summary>
    internal static Texture Paint(float width, float height, Action<SKCanvas> paint)
    {
        var info = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(width * Scale)), Math.Max(1, (int)MathF.Ceiling(height * Scale)), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.Scale(Scale);
            paint(canvas);
        }
        return new Texture(info.Width, info.Height, bitmap.Bytes);
    }

    internal static SKColor Ink(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    private static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    private static long BytesOf(Sprite sprite) => 4L * sprite.Texture.Width * sprite.Texture.Height;
}
