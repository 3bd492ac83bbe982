using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Creates 2D shapes (<see cref="Cutter"/>) from font glyphs.</summary>
public static class Letters
{
    /// <summary>Returns a letter centred on a cutter's 96 x 96 canvas, and its width. The baseline is at y = 48 + 0.36 * size.</summary>
    public static (Cutter Cutter, float Width) Of(char letter, float size)
    {
        using var stream = typeof(Letters).Assembly.GetManifestResourceStream("Letters.ttf");
        using var typeface = SKTypeface.FromStream(stream);
        using var font = new SKFont(typeface, size) { Hinting = SKFontHinting.None };
        var width = font.MeasureText(letter.ToString());
        using var path = font.GetTextPath(letter.ToString(), new SKPoint(48 - width / 2, 48 + 0.36f * size));
        return (Cutter.Area(path.ToSvgPathData(), size * 0.12f), width);
    }
}
