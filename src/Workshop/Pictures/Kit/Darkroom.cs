using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Makes a picture of surfaces that stand before the camera. It needs no graphics card, so that a clean build can do it anywhere.</summary>
internal static class Darkroom
{
    /// <summary>Samples along each side of a pixel.</summary>
    private const int Fineness = 3;

    /// <param name="lens">Says where a point lies in a picture of height 1: y downwards, z growing towards the eye.</param>
    /// <param name="light">Says how much of the sun and of the sky reaches a point with this normal.</param>
    public static SKImage Develop(IReadOnlyList<Surface> surfaces, int width, int height, Func<Vector3, Vector3> lens, Func<Vector3, Vector3, (float Sun, float Sky)> light)
    {
        (width, height) = (width * Fineness, height * Fineness);
        var seen = new Spot[width * height];
        foreach (var surface in surfaces)
        {
            var points = surface.Positions.Select(p => lens(p) * new Vector3(height, height, 1)).ToArray();
            Triangles.Fill(points, surface.Triangles, width, height, (pixel, depth, corners, shares) =>
            {
                if (seen[pixel].Surface is null || depth > seen[pixel].Depth)
                    seen[pixel] = new Spot(surface, depth, corners, shares);
            });
        }

        // only what is seen in the end is lit
        var colours = new Vector4[seen.Length];
        Parallel.For(0, height, row =>
        {
            for (var pixel = row * width; pixel < (row + 1) * width; pixel++)
                colours[pixel] = seen[pixel].Colour(light);
        });
        return Picture.Of(colours, width, height, Fineness);
    }

    /// <summary>A point of a surface, between the corners of its triangle.</summary>
    private readonly record struct Spot(Surface? Surface, float Depth, (int A, int B, int C) Corners, Vector3 Shares)
    {
        public Vector4 Colour(Func<Vector3, Vector3, (float Sun, float Sky)> light)
        {
            if (Surface is null)
                return default;
            var normal = Vector3.Normalize(Mix(Surface.Normals));
            var own = Surface.Colours[Corners.A] * Shares.X + Surface.Colours[Corners.B] * Shares.Y + Surface.Colours[Corners.C] * Shares.Z;
            var open = Surface.Occlusion[Corners.A] * Shares.X + Surface.Occlusion[Corners.B] * Shares.Y + Surface.Occlusion[Corners.C] * Shares.Z;
            var clay = Surface.Part.IsMasked ? PetSkin.Colour(own) : new Vector3(own.X, own.Y, own.Z);
            var (sun, sky) = light(Mix(Surface.Positions), normal);
            var lit = Daylight.On(clay, Surface.Part.Gloss, normal, open * sky, sun);
            return new Vector4(Vector3.Lerp(lit, clay, Surface.Part.Glow), 1);
        }

        private Vector3 Mix(Vector3[] values) => values[Corners.A] * Shares.X + values[Corners.B] * Shares.Y + values[Corners.C] * Shares.Z;
    }
}
