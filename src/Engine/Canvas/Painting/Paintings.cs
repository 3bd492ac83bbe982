using SkiaSharp;

namespace Engine;

/// <summary>Texts and surfaces, painted once per look and kept while they are in use. Owners hold on to what they show.</summary>
public sealed class Paintings
{
    /// <summary>Units are painted larger than the reference screen shows them, so that they stay sharp in a big window.</summary>
    public const float Scale = 2;

    private const long MostBytes = 8 << 20;

    private readonly Dictionary<object, LinkedListNode<(object Look, Sprite Sprite)>> _known = [];
    private readonly LinkedList<(object Look, Sprite Sprite)> _byAge = new();
    private long _bytes;

    /// <summary>How often something had to be painted so far.</summary>
    public int Count { get; private set; }

    /// <summary>A white ring for images: gauges fill it.</summary>
    public Sprite Ring(float diameter, float thickness) => Get(new RingLook(diameter, thickness), static look => look.Paint());

    /// <summary>A heading as a picture, for what shows pictures only: particles, for example.</summary>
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
        while (_bytes > MostBytes && _byAge.Count > 1)
        {
            _bytes -= BytesOf(_byAge.First!.Value.Sprite);
            _known.Remove(_byAge.First.Value.Look);
            _byAge.RemoveFirst();
        }
        return sprite;
    }

    /// <summary>A texture of this size in units, painted with y downwards from its top left corner.</summary>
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
