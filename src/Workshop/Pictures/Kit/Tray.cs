using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>A canvas on which flat clay shapes are layered to make a 2D picture.</summary>
public sealed class Tray : IDisposable
{
    /// <summary>For smooth edges, pictures are drawn this many times larger, then scaled down.</summary>
    private const int Supersampling = 2;

    private const int TexelsPerUnit = 2;
    private const float Scale = TexelsPerUnit * Supersampling;

    private readonly SKBitmap _bitmap;
    private readonly SKCanvas _canvas;

    /// <summary>Creates a canvas of the given size in UI units.</summary>
    public Tray(float width = 96, float height = 96)
    {
        _bitmap = NewBitmap((int)(width * Scale), (int)(height * Scale));
        _canvas = new SKCanvas(_bitmap);
    }

    /// <summary>Adds a white layer for the game to tint, shaded only slightly at its lower edges.</summary>
    public Tray LayMask(params IReadOnlyList<Cutter> cutters) =>
        Lay(cutters, 7, normal =>
        {
            var shade = Math.Clamp(-normal.Y * 0.95f - normal.X * 0.3f, 0, 1);
            return Vector3.One - new Vector3(0.17f, 0.22f, 0.1f) * shade;
        });

    /// <summary>Adds a coloured layer, which casts a soft shadow on the layers below it. <paramref name="roundness"/> is the width of its bevel in UI units.</summary>
    public Tray Lay(uint colour, float roundness, params IReadOnlyList<Cutter> cutters)
    {
        var clay = Daylight.AlbedoFor(new Vector3(colour >> 16 & 255, colour >> 8 & 255, colour & 255) / 255);
        return Lay(cutters, roundness, normal => Daylight.On(clay, 0.6f, normal), hasShadow: true);
    }

    public SKImage Finish()
    {
        using var small = NewBitmap(_bitmap.Width / Supersampling, _bitmap.Height / Supersampling);
        _bitmap.ScalePixels(small, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.None));
        return SKImage.FromBitmap(small);
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _bitmap.Dispose();
    }

    private Tray Lay(IReadOnlyList<Cutter> cutters, float roundness, Func<Vector3, Vector3> look, bool hasShadow = false)
    {
        using var piece = NewBitmap(_bitmap.Width, _bitmap.Height);
        using (var canvas = new SKCanvas(piece))
        {
            canvas.Scale(Scale);
            foreach (var cutter in cutters)
                cutter.Draw(canvas);
        }
        var pixels = piece.GetPixelSpan().ToArray();
        var coverage = new float[piece.Width * piece.Height];
        for (var i = 0; i < coverage.Length; i++)
            coverage[i] = pixels[i * 4 + 3] / 255f;
        var normals = Relief.Normals(coverage, piece.Width, piece.Height, roundness * Scale);
        for (var i = 0; i < coverage.Length; i++)
        {
            if (coverage[i] == 0)
                continue;
            var colour = look(normals[i]) * coverage[i] * 255;
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) = ((byte)(colour.X + 0.5f), (byte)(colour.Y + 0.5f), (byte)(colour.Z + 0.5f));
        }
        using var finished = SKImage.FromPixelCopy(piece.Info, pixels);
        if (hasShadow)
        {
            var soft = roundness * Scale * 0.35f;
            using var shadow = SKImageFilter.CreateDropShadowOnly(-soft, 1.5f * soft, soft, soft, new SKColor(70, 30, 80, 120));
            using var paint = new SKPaint { ImageFilter = shadow, BlendMode = SKBlendMode.SrcATop };
            _canvas.DrawImage(finished, 0, 0, SKSamplingOptions.Default, paint);
        }
        _canvas.DrawImage(finished, 0, 0, SKSamplingOptions.Default);
        return this;
    }

    private static SKBitmap NewBitmap(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColor.Empty);
        return bitmap;
    }
}
