/*
 * Draws a panel background just wide enough for its corners, to be stretched through its
 * nine-slice borders. The public Paint sizes the texture with room around the body for the shadow
 * or lip, the private Paint draws the layers into it, and the sprite carries that room as its
 * margin.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Renders a rounded rectangle with a darker bottom edge (the lip), a violet shadow and a highlight on the upper half. The result is a nine-slice sprite. One with
/// a highlight can stretch only in width; one without can stretch both ways.
/// </summary>
internal readonly record struct SurfaceLook(float Height, float Radius, Color Color, Color Lip, float LipHeight, bool HasShine, bool HasShadow)
{
    private const float Blur = 9;
    private const float ShadowDrop = 8;

    public Sprite Paint()
    {
        var look = this;
        // With a shadow this is 22.5 around and 30.5 below; without one, a LipHeight of 4 gives 1
        // and 5.
        var (side, below) = HasShadow ? (2.5f * Blur, 2.5f * Blur + ShadowDrop) : (1f, LipHeight + 1);
        // Two corners plus 2 units between them, the part that stretches.
        var width = 2 * Radius + 2;
        var texture = Paintings.Paint(width + 2 * side, Height + side + below, canvas =>
        {
            canvas.Translate(side, side);
            look.Paint(canvas, new SKRect(0, 0, width, look.Height));
        });
        var border = HasShine ? new Vector4(side + Radius, 0, side + Radius, 0) : new Vector4(side + Radius, below + Radius, side + Radius, side + Radius);
        return new Sprite(texture, border, Paintings.Scale, new(side, below, side, side));
    }

    /// <summary>
    /// Paints back to front, so an opaque body hides the lip except for the strip that sticks out
    /// below.
    /// </summary>
    private void Paint(SKCanvas canvas, SKRect body)
    {
        if (HasShadow)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
            Fill(canvas, Moved(body, ShadowDrop), Radius, new SKPaint { Color = new SKColor(90, 50, 80, 60), MaskFilter = blur });
        }
        if (LipHeight > 0)
            Fill(canvas, Moved(body, LipHeight), Radius, new SKPaint { Color = Paintings.Ink(Lip) });
        Fill(canvas, body, Radius, new SKPaint { Color = Paintings.Ink(Color) });
        if (!HasShine)
            return;
        // Fades out at mid-height; Clamp keeps the lower half transparent.
        using var light = SKShader.CreateLinearGradient(new(0, body.Top), new(0, body.MidY), [new SKColor(255, 255, 255, 110), new SKColor(255, 255, 255, 0)], SKShaderTileMode.Clamp);
        Fill(canvas, new SKRect(body.Left + 5, body.Top + 4, body.Right - 5, body.Bottom - 4), Math.Max(0, Radius - 5), new SKPaint { Shader = light });
    }

    private static SKRect Moved(SKRect rect, float down) => new(rect.Left, rect.Top + down, rect.Right, rect.Bottom + down);

    /// <summary>
    /// Disposes the paint it is given; a filter or shader in it stays the caller's to dispose.
    /// </summary>
    private static void Fill(SKCanvas canvas, SKRect rect, float radius, SKPaint paint)
    {
        using (paint)
        {
            paint.IsAntialias = true;
            canvas.DrawRoundRect(rect, radius, radius, paint);
        }
    }
}
