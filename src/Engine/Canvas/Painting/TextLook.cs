using SkiaSharp;

namespace Engine;

/// <summary>
/// Describes a text and renders it to a sprite; the record is also that sprite's cache key. Lines wrap between words at Width, and the font shrinks until the text
/// fits into Height. Side is the alignment, from 0 (left) to 1 (right).
/// </summary>
internal readonly record struct TextLook(string Text, Font Font, float Size, Color Color, Color? Outline, float Width, float Height, float Side)
{
    private const float LineHeight = 1.15f, Smallest = 10;

    public Sprite Paint()
    {
        using var font = Fonts.Of(Font, Size);
        var lines = Break(font);
        var width = 0f;
        foreach (var line in lines)
            width = Math.Max(width, font.MeasureText(line));
        var (metrics, step, side) = (font.Metrics, Size * LineHeight, Side);
        var height = metrics.Descent - metrics.Ascent + step * (lines.Count - 1);
        // too tall: retry with a smaller font, which may also need fewer lines
        if (height > Height && Size > Smallest)
            return (this with { Size = Size * 0.96f }).Paint();
        var margin = MathF.Ceiling(Size * 0.16f) + 1;

        var look = this;
        var texture = Paintings.Paint(width + 2 * margin, height + 2 * margin, canvas =>
        {
            using var builder = new SKPathBuilder();
            using var sized = Fonts.Of(look.Font, look.Size);
            for (var i = 0; i < lines.Count; i++)
            {
                var x = margin + (width - sized.MeasureText(lines[i])) * side;
                using var line = sized.GetTextPath(lines[i], new SKPoint(x, margin - metrics.Ascent + step * i));
                builder.AddPath(line);
            }
            using var path = builder.Detach();
            look.Paint(canvas, path);
        });
        // the texture size is rounded up to whole texels; the excess goes into the margins
        var (right, bottom) = (texture.Width / Paintings.Scale - width - margin, texture.Height / Paintings.Scale - height - margin);
        return new Sprite(texture, TexelsPerUnit: Paintings.Scale, Margin: new(margin, bottom, right, margin));
    }

    private void Paint(SKCanvas canvas, SKPath path)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Paintings.Ink(Color) };
        if (Font == Font.Body && Outline is null)
        {
            canvas.DrawPath(path, paint);
            return;
        }

        // round the glyph corners for a soft look; rounding thins the letters, so a thin stroke thickens them again
        using var corners = SKPathEffect.CreateCorner(Size * 0.16f);
        (paint.Style, paint.StrokeJoin, paint.PathEffect) = (SKPaintStyle.StrokeAndFill, SKStrokeJoin.Round, corners);
        if (Outline is { } outline)
        {
            (paint.Color, paint.StrokeWidth) = (Paintings.Ink(outline), Size * 0.22f);
            canvas.DrawPath(path, paint);
        }
        (paint.Color, paint.StrokeWidth) = (Paintings.Ink(Color), Size * 0.035f);
        canvas.DrawPath(path, paint);
    }

    private List<string> Break(SKFont font)
    {
        var lines = new List<string>();
        foreach (var paragraph in Text.Split('\n'))
        {
            var line = "";
            foreach (var word in paragraph.Split(' '))
            {
                var longer = line.Length == 0 ? word : $"{line} {word}";
                if (line.Length > 0 && font.MeasureText(longer) > Width)
                {
                    lines.Add(line);
                    line = word;
                }
                else
                {
                    line = longer;
                }
            }
            lines.Add(line);
        }
        return lines;
    }
}
