using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Makes a picture of surfaces that stand before the camera. It needs no graphics card, so that a clean build can do it anywhere.</summary>
internal static class Darkroom
{
    /// <summary>Samples along each side of a pixel.</summary>
    private const int Fineness = 3;

    /// <summary>About as many pixels are made in one go: the samples of a whole large picture take half a gigabyte.</summary>
    private const int AtOnce = 12_000;

    /// <param name="lens">Says where a point lies in a picture of height 1: y downwards, z growing towards the eye.</param>
    /// <param name="light">Says how much of the sun and of the sky reaches a point with this normal.</param>
    public static SKImage Develop(IReadOnlyList<Surface> surfaces, int width, int height, Func<Vector3, Vector3> lens, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        var scale = new Vector3(height * Fineness, height * Fineness, 1);
        var placed = surfaces.Select(surface => (surface, surface.Positions.Select(p => lens(p) * scale).ToArray())).ToList();
        var pixels = new byte[4 * width * height];
        var rows = Math.Min(Math.Max(AtOnce / width, 16), height);
        Parallel.For(0, (height + rows - 1) / rows, () => new Samples(width * rows * Fineness * Fineness), (strip, _, samples) =>
        {
            var (top, bottom) = (strip * rows, Math.Min((strip + 1) * rows, height));
            Develop(placed, samples, width * Fineness, top * Fineness, bottom * Fineness, light);
            Picture.Average(samples.Colours, width, Fineness, pixels.AsSpan(4 * width * top, 4 * width * (bottom - top)));
            return samples;
        }, _ => { });
        return Picture.Of(pixels, width, height);
    }

    private static void Develop(List<(Surface Surface, Vector3[] Points)> surfaces, Samples samples, int width, int top, int bottom, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        var (seen, colours) = samples;
        Array.Clear(seen);
        foreach (var (surface, points) in surfaces)
        {
            Triangles.Fill(points, surface.Triangles, width, bottom, (pixel, depth, corners, shares) =>
            {
                ref var spot = ref seen[pixel - top * width];
                if (spot.Surface is null || depth > spot.Depth)
                    spot = new Spot(surface, depth, corners, shares);
            }, top);
        }

        // only what is seen in the end is painted and lit
        for (var i = 0; i < seen.Length; i++)
            colours[i] = seen[i].Clay;
        foreach (var paint in surfaces.Select(s => s.Surface.Paint).OfType<Paint>().Distinct())
            Put(paint, seen, colours);
        for (var y = 0; y < bottom - top; y += Fineness)
            for (var x = 0; x < width; x += Fineness)
                Light(seen, colours, y * width + x, width, light);
    }

    /// <summary>Lights a pixel's samples, all at once where a smooth surface fills it: light changes little within a pixel, and costs the most.</summary>
    private static void Light(Spot[] seen, Vector4[] colours, int first, int width, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        Span<int> samples = stackalloc int[Fineness * Fineness];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = first + i / Fineness * width + i % Fineness;

        var middle = seen[samples[samples.Length / 2]];
        var (sum, isSmooth) = (Vector4.Zero, middle.Surface is not null);
        foreach (var sample in samples)
        {
            isSmooth = isSmooth && seen[sample].Surface == middle.Surface && Vector3.Dot(seen[sample].Normal, middle.Normal) > 0.98f;
            sum += colours[sample];
        }
        var lit = isSmooth ? middle.Colour(sum / samples.Length, light) : default;
        foreach (var sample in samples)
            colours[sample] = isSmooth ? lit : seen[sample].Colour(colours[sample], light);
    }

    private static void Put(Paint paint, Spot[] seen, Vector4[] colours)
    {
        int[] painted = [.. Enumerable.Range(0, seen.Length).Where(i => ReferenceEquals(seen[i].Surface?.Paint, paint))];
        if (painted.Length == 0)
            return;
        var fresh = paint.On([.. painted.Select(i => seen[i].Place)], [.. painted.Select(i => colours[i])]);
        foreach (var (i, sample) in painted.Index())
            colours[sample] = fresh[i];
    }

    /// <summary>The samples of one strip. Who has finished one takes the next with the same, for such large ones cost much to throw away.</summary>
    private sealed record Samples(Spot[] Seen, Vector4[] Colours)
    {
        public Samples(int count) : this(new Spot[count], new Vector4[count])
        {
        }
    }

    /// <summary>A point of a surface, between the corners of its triangle.</summary>
    private readonly record struct Spot(Surface? Surface, float Depth, (int A, int B, int C) Corners, Vector3 Shares)
    {
        /// <summary>Where it lies on the model, as seen from the front.</summary>
        public Vector2 Place => Mix(Surface!.Rest) is var place ? new Vector2(place.X, place.Y) : default;

        /// <summary>The colour that the model itself has there.</summary>
        public Vector4 Clay => Surface is null ? default : Surface.Colours[Corners.A] * Shares.X + Surface.Colours[Corners.B] * Shares.Y + Surface.Colours[Corners.C] * Shares.Z;

        public Vector3 Normal => Vector3.Normalize(Mix(Surface!.Normals));

        public Vector4 Colour(Vector4 own, Func<Vector3, Vector3, (float Sun, float Sky)> light)
        {
            if (Surface is null)
                return default;
            var normal = Normal;
            var open = Surface.Occlusion[Corners.A] * Shares.X + Surface.Occlusion[Corners.B] * Shares.Y + Surface.Occlusion[Corners.C] * Shares.Z;
            var clay = new Vector3(own.X, own.Y, own.Z);
            var (sun, sky) = light(Mix(Surface.Positions), normal);
            var lit = Daylight.On(clay, Surface.Part.Gloss, normal, open * sky, sun);
            return new Vector4(Vector3.Lerp(lit, clay, Surface.Part.Glow), 1);
        }

        private Vector3 Mix(Vector3[] values) => values[Corners.A] * Shares.X + values[Corners.B] * Shares.Y + values[Corners.C] * Shares.Z;
    }
}
