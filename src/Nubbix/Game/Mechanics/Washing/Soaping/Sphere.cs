/*
 * Builds a sphere mesh by repeated subdivision, reusing the points that neighbouring triangles
 * share and bringing all points to length 1 at the end.
 */
using System.Numerics;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Vertices and triangles of a unit icosphere.</summary>
internal sealed record Sphere(Vector3[] Points, int[] Triangles)
{
    /// <summary>Starts with an icosahedron; each subdivision splits every triangle into four.</summary>
    public static Sphere Create(int subdivisions)
    {
        var g = (1 + MathF.Sqrt(5)) / 2;
        List<Vector3> points =
        [
            new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g),
            new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1),
        ];
        int[] triangles =
        [
            0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
            3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
        ];
        // The 20 triangles and 12 points become 80 and 42 after one round, 320 and 162 after two.
        for (var round = 0; round < subdivisions; round++)
            triangles = [.. triangles.Chunk(3).SelectMany(Subdivide)];
        return new([.. points.Select(Vector3.Normalize)], triangles);

        int[] Subdivide(int[] corners)
        {
            var (a, b, c) = (corners[0], corners[1], corners[2]);
            var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            // Three corner triangles, then the central one, all in the parent's winding order.
            return [a, ab, ca, b, bc, ab, c, ca, bc, ab, bc, ca];
        }

        int Middle(int a, int b)
        {
            // The twelve starting points are longer than 1, so without normalizing both ends the
            // middle would lean towards them.
            var middle = Vector3.Normalize(Vector3.Normalize(points[a]) + Vector3.Normalize(points[b]));
            // The second triangle on an edge finds the middle added by the first. The squared
            // tolerance means a distance of 0.001, which absorbs rounding.
            var known = points.FindIndex(point => Vector3.DistanceSquared(Vector3.Normalize(point), middle) < 1e-6f);
            if (known >= 0)
                return known;
            points.Add(middle);
            return points.Count - 1;
        }
    }
}
