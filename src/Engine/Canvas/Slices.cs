/*
 * Cuts a rectangle and its texture at matching positions into a grid of three by three cells, then
 * hands the cells to the brush, bottom row first.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a sprite in nine pieces, so that its corners keep their size.</summary>
internal static class Slices
{
    public static void Draw(Brush brush, Sprite sprite, Vector2 min, Vector2 max, Color color, Material? material)
    {
        var border = sprite.Border;
        var size = max - min;
        var picture = new Vector2(sprite.Texture.Width, sprite.Texture.Height) / sprite.TexelsPerUnit;

        // shrink the sprite's borders if the rectangle is smaller than they are
        var squeezeX = Math.Min(1, size.X / Math.Max(1e-3f, border.X + border.Z));
        // The floor of 1e-3 avoids a division by zero when there are no borders. A height of 30
        // with borders of 20 and 20 gives 0.75, so both inner cuts fall at 15 and the middle row
        // vanishes.
        var squeezeY = Math.Min(1, size.Y / Math.Max(1e-3f, border.Y + border.W));
        ReadOnlySpan<float> xs = [min.X, min.X + border.X * squeezeX, max.X - border.Z * squeezeX, max.X];
        ReadOnlySpan<float> ys = [min.Y, min.Y + border.Y * squeezeY, max.Y - border.W * squeezeY, max.Y];
        ReadOnlySpan<float> us = [0, border.X / picture.X, 1 - border.Z / picture.X, 1];
        // Runs from 1 to 0 because v grows downwards and y upwards.
        ReadOnlySpan<float> vs = [1, 1 - border.Y / picture.Y, border.W / picture.Y, 0];

        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (from, to) = (new Vector2(xs[column], ys[row]), new Vector2(xs[column + 1], ys[row + 1]));
                // Skips empty cells, such as those of a zero border.
                if (to.X - from.X > 1e-3f && to.Y - from.Y > 1e-3f)
                    brush.Rectangle(from, to, sprite.Texture, new Vector2(us[column], vs[row + 1]), new Vector2(us[column + 1], vs[row]), color, material);
            }
        }
    }
}
