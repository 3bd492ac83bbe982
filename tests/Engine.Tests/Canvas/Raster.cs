/*
 * Paints a DrawList into a bitmap of the screen's size, batch by batch in list order, so later
 * batches cover earlier ones. For each batch the public Draw sets the clip, and the private one
 * expands the indexed triangles and hands them to Skia. The list has y pointing up and
 * premultiplied colours, while Skia wants y down and plain colours, so both are converted on the
 * way.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests.Canvas;

/// <summary>Rasterises a draw list on the CPU, for tests that check pixels without a GPU.</summary>
internal static class Raster
{
    /// <summary>
    /// The caller owns the returned bitmap.
    /// </summary>
    public static SKBitmap Draw(DrawList list, SKColor background)
    {
        var bitmap = new SKBitmap(new SKImageInfo((int)Camera.Screen.X, (int)Camera.Screen.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(background);
        foreach (var batch in list.Batches)
        {
            // Saving and restoring keeps one batch's clip from narrowing the next one's.
            canvas.Save();
            // The clip holds left, bottom, right and top; flipping y makes W the upper edge.
            // Without a clip the batch may paint the whole screen.
            if (batch.Clip is { } clip)
                canvas.ClipRect(new SKRect(clip.X, Camera.Screen.Y - clip.W, clip.Z, Camera.Screen.Y - clip.Y));
            Draw(canvas, list, batch);
            canvas.Restore();
        }
        return bitmap;
    }

    public static void Save(SKBitmap bitmap, string path)
    {
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(path, data.ToArray());
    }

    private static void Draw(SKCanvas canvas, DrawList list, CanvasBatch batch)
    {
        // Skia samples images in pixels, so coordinates from 0 to 1 are scaled by the texture's
        // size.
        var scale = batch.Texture is { } texture ? new Vector2(texture.Width, texture.Height) : Vector2.One;
        var indices = list.Indices.Slice(batch.FirstIndex, batch.IndexCount);
        var (points, textures, colors) = (new SKPoint[indices.Length], new SKPoint[indices.Length], new SKColor[indices.Length]);
        for (var i = 0; i < indices.Length; i++)
        {
            var vertex = list.Vertices[indices[i]];
            points[i] = new SKPoint(vertex.Position.X, Camera.Screen.Y - vertex.Position.Y);
            textures[i] = new SKPoint(vertex.Texture.X * scale.X, vertex.Texture.Y * scale.Y);
            colors[i] = Ink(vertex.Color);
        }

        using var image = batch.Texture is null ? null : ImageOf(batch.Texture);
        using var shader = image?.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear));
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, Color = SKColors.White };
        // Modulate multiplies the vertex colours with the texture, or with the white paint if
        // there is none, which leaves them unchanged.
        canvas.DrawVertices(SKVertexMode.Triangles, points, image is null ? null : textures, colors, SKBlendMode.Modulate, null, paint);
    }

    private static SKColor Ink(Vector4 color)
    {
        // The lower bound avoids a division by zero for transparent vertices. For example, red
        // 0.25 at alpha 0.5 becomes red 0.5, stored as 128.
        var alpha = Math.Max(color.W, 1e-4f);
        return new SKColor(Byte(color.X / alpha), Byte(color.Y / alpha), Byte(color.Z / alpha), Byte(color.W));
    }

    private static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    /// <summary>
    /// The texture must still have its pixels in memory; they are copied into the image.
    /// </summary>
    private static SKImage ImageOf(Texture texture) =>
        SKImage.FromPixelCopy(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), texture.Pixels!);
}
