using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Decodes image files to premultiplied RGBA.</summary>
public static class PictureReader
{
    public static Texture Read(string file)
    {
        using var stream = File.OpenRead(file);
        return Read(stream);
    }

    public static Texture Read(Stream stream, int mostPixels = int.MaxValue)
    {
        using var codec = SKCodec.Create(stream) ?? throw new InvalidDataException("The data is not a supported image");
        if ((long)codec.Info.Width * codec.Info.Height > mostPixels)
            throw new InvalidDataException($"A picture of {codec.Info.Width} x {codec.Info.Height} is too large");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* start = pixels)
            {
                var result = codec.GetPixels(info, (nint)start);
                if (result != SKCodecResult.Success)
                    throw new InvalidDataException($"The picture is damaged: {result}");
            }
        }
        return new Texture(info.Width, info.Height, pixels);
    }

    /// <summary>Re-encodes an image file as PNG. Validate it with <see cref="Read(Stream, int)"/> first.</summary>
    public static byte[] ToPng(byte[] file)
    {
        using var bitmap = SKBitmap.Decode(file);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>Reads a sprite. Nine-slice borders come from an optional text file next to it, such as "panel.border": left, bottom, right and top, in UI units.</summary>
    public static Sprite ReadSprite(string file)
    {
        var border = Path.ChangeExtension(file, ".border");
        if (!File.Exists(border))
            return new Sprite(Read(file));
        var sides = File.ReadAllText(border).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        return new Sprite(Read(file), new Vector4(sides));
    }
}
