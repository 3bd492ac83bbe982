using System.Numerics;

namespace Nubbix.Game.FaceTracking.Networks;

/// <summary>A camera frame (RGBA, top row first) with bilinear sampling.</summary>
public sealed class Picture
{
    public int Width { get; private set; }
    public int Height { get; private set; }
    public byte[] Pixels { get; private set; } = [];

    public void Take(int width, int height, ReadOnlySpan<byte> pixels)
    {
        (Width, Height) = (width, height);
        if (Pixels.Length != pixels.Length)
            Pixels = new byte[pixels.Length];
        pixels.CopyTo(Pixels);
    }

    /// <summary>Resamples a rotated square to size x size RGB values, normalised as (colour - mean) / 255. Pixels outside the image are black.</summary>
    public void Cut(Square part, int size, Vector3 mean, Span<float> values)
    {
        var (right, down) = part.Axes;
        var (stepX, stepY) = (right * part.Size / size, down * part.Size / size);
        var corner = part.Middle - (right + down) * part.Size / 2 + (stepX + stepY) / 2 - new Vector2(0.5f);
        for (int y = 0, to = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++, to += 3)
            {
                var color = (SampleBilinear(corner + stepX * x + stepY * y) - mean) / 255;
                (values[to], values[to + 1], values[to + 2]) = (color.X, color.Y, color.Z);
            }
        }
    }

    private Vector3 SampleBilinear(Vector2 place)
    {
        if (place.X < -0.5f || place.Y < -0.5f || place.X > Width - 0.5f || place.Y > Height - 0.5f)
            return Vector3.Zero;
        var (x, y) = (Math.Clamp(place.X, 0, Width - 1.001f), Math.Clamp(place.Y, 0, Height - 1.001f));
        var (left, top) = ((int)x, (int)y);
        return Vector3.Lerp(Vector3.Lerp(At(left, top), At(left + 1, top), x - left), Vector3.Lerp(At(left, top + 1), At(left + 1, top + 1), x - left), y - top);
    }

    private Vector3 At(int x, int y)
    {
        var at = (y * Width + x) * 4;
        return new Vector3(Pixels[at], Pixels[at + 1], Pixels[at + 2]);
    }
}

/// <summary>A square region of an image in pixels, rotated by Turn radians.</summary>
public readonly record struct Square(Vector2 Middle, float Size, float Turn = 0)
{
    public (Vector2 Right, Vector2 Down) Axes => (new(MathF.Cos(Turn), MathF.Sin(Turn)), new(-MathF.Sin(Turn), MathF.Cos(Turn)));

    /// <summary>Converts coordinates within the square (0 to 1) to image pixels.</summary>
    public Vector2 ToPicture(Vector2 part)
    {
        var (right, down) = Axes;
        return Middle + right * (part.X - 0.5f) * Size + down * (part.Y - 0.5f) * Size;
    }
}
