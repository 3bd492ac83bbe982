using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Rasterizes and lights surfaces on the CPU, so that a clean build needs no graphics card.</summary>
internal static class SoftwareRenderer
{
    /// <summary>The number of samples along each side of a pixel.</summary>
    private const int Supersampling = 3;

    /// <summary>The approximate number of pixels rendered at a time. The samples of a whole large picture would need half a gigabyte.</summary>
    private const int PixelsPerStrip = 12_000;

    /// <param name="project">Projects a point into a picture of height 1, with y pointing down and z increasing towards the camera.</param>
    /// <param name="light">Returns how much sunlight and sky light (0 to 1) reach a point with the given normal.</param>
    public static SKImage Render(IReadOnlyList<Surface> surfaces, int width, int height, Func<Vector3, Vector3> project, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        var scale = new Vector3(height * Supersampling, height * Supersampling, 1);
        var placed = surfaces.Select(surface => (surface, surface.Positions.Select(p => project(p) * scale).ToArray())).ToList();
        var pixels = new byte[4 * width * height];
        var rows = Math.Min(Math.Max(PixelsPerStrip / width, 16), height);
        Parallel.For(0, (height + rows - 1) / rows, () => new Samples(width * rows * Supersampling * Supersampling), (strip, _, samples) =>
        {
            var (top, bottom) = (strip * rows, Math.Min((strip + 1) * rows, height));
            Render(placed, samples, width * Supersampling, top * Supersampling, bottom * Supersampling, light);
            Picture.Average(samples.Colours, width, Supersampling, pixels.AsSpan(4 * width * top, 4 * width * (bottom - top)));
            return samples;
        }, _ => { });
        return Picture.Of(pixels, width, height);
    }

    private static void Render(List<(Surface Surface, Vector3[] Points)> surfaces, Samples samples, int width, int top, int bottom, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        var (seen, colours) = samples;
        Array.Clear(seen);
        foreach (var (surface, points) in surfaces)
        {
            Triangles.Fill(points, surface.Triangles, width, bottom, (pixel, depth, corners, weights) =>
            {
                ref var fragment = ref seen[pixel - top * width];
                if (fragment.Surface is null || depth > fragment.Depth)
                    fragment = new Fragment(surface, depth, corners, weights);
            }, top);
        }

        // deferred shading: only the visible samples are painted and lit
        for (var i = 0; i < seen.Length; i++)
            colours[i] = seen[i].Clay;
        foreach (var paint in surfaces.Select(s => s.Surface.Paint).OfType<Paint>().Distinct())
            Put(paint, seen, colours);
        for (var y = 0; y < bottom - top; y += Supersampling)
            for (var x = 0; x < width; x += Supersampling)
                Light(seen, colours, y * width + x, width, light);
    }

    /// <summary>Lights the samples of one pixel. If one smooth surface covers them all, the light is computed only once, because lighting is the most expensive step.</summary>
    private static void Light(Fragment[] seen, Vector4[] colours, int first, int width, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        Span<int> samples = stackalloc int[Supersampling * Supersampling];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = first + i / Supersampling * width + i % Supersampling;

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

    private static void Put(Paint paint, Fragment[] seen, Vector4[] colours)
    {
        int[] painted = [.. Enumerable.Range(0, seen.Length).Where(i => ReferenceEquals(seen[i].Surface?.Paint, paint))];
        if (painted.Length == 0)
            return;
        var fresh = paint.On([.. painted.Select(i => seen[i].Place)], [.. painted.Select(i => colours[i])]);
        foreach (var (i, sample) in painted.Index())
            colours[sample] = fresh[i];
    }

    /// <summary>
    /// The sample buffers of one strip, a band of rows rendered at a time. Each thread reuses them for its next strip, because allocating such large arrays is
    /// expensive.
    /// </summary>
    private sealed record Samples(Fragment[] Seen, Vector4[] Colours)
    {
        public Samples(int count) : this(new Fragment[count], new Vector4[count])
        {
        }
    }

    /// <summary>A point on a surface, given by its triangle and barycentric coordinates.</summary>
    private readonly record struct Fragment(Surface? Surface, float Depth, (int A, int B, int C) Corners, Vector3 Weights)
    {
        /// <summary>The point's x and y in the model's rest pose.</summary>
        public Vector2 Place => Mix(Surface!.Rest) is var place ? new Vector2(place.X, place.Y) : default;

        /// <summary>The interpolated vertex colour.</summary>
        public Vector4 Clay => Surface is null ? default : Surface.Colours[Corners.A] * Weights.X + Surface.Colours[Corners.B] * Weights.Y + Surface.Colours[Corners.C] * Weights.Z;

        public Vector3 Normal => Vector3.Normalize(Mix(Surface!.Normals));

        public Vector4 Colour(Vector4 own, Func<Vector3, Vector3, (float Sun, float Sky)> light)
        {
            if (Surface is null)
                return default;
            var normal = Normal;
            var open = Surface.Occlusion[Corners.A] * Weights.X + Surface.Occlusion[Corners.B] * Weights.Y + Surface.Occlusion[Corners.C] * Weights.Z;
            var clay = new Vector3(own.X, own.Y, own.Z);
            var (sun, sky) = light(Mix(Surface.Positions), normal);
            var lit = Daylight.On(clay, Surface.Part.Gloss, normal, open * sky, sun);
            return new Vector4(Vector3.Lerp(lit, clay, Surface.Part.Glow), 1);
        }

        private Vector3 Mix(Vector3[] values) => values[Corners.A] * Weights.X + values[Corners.B] * Weights.Y + values[Corners.C] * Weights.Z;
    }
}
