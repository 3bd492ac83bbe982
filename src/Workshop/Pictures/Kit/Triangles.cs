using System.Numerics;

namespace Workshop.Pictures.Kit;

internal static class Triangles
{
    /// <summary>A callback that gets a pixel's index and depth, the triangle's vertex indices, and the barycentric weights.</summary>
    public delegate void Visit(int pixel, float depth, (int A, int B, int C) corners, Vector3 weights);

    /// <summary>
    /// Rasterizes triangles: visits every pixel whose centre is covered, starting at row <paramref name="top"/>. Points are in pixels with y pointing down; z is
    /// the depth.
    /// </summary>
    public static void Fill(Vector3[] points, int[] triangles, int width, int height, Visit visit, int top = 0)
    {
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var corners = (A: triangles[i], B: triangles[i + 1], C: triangles[i + 2]);
            var (a, b, c) = (points[corners.A], points[corners.B], points[corners.C]);
            var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            var area = Cross(b - a, c - a);
            if (area == 0 || high.Y < top || low.Y > height)
                continue;
            for (var y = Math.Max(top, (int)(low.Y + 0.5f)); y <= Math.Min(height - 1, (int)(high.Y - 0.5f)); y++)
                for (var x = Math.Max(0, (int)(low.X + 0.5f)); x <= Math.Min(width - 1, (int)(high.X - 0.5f)); x++)
                {
                    var p = new Vector3(x + 0.5f, y + 0.5f, 0);
                    var weights = new Vector3(Cross(b - p, c - p), Cross(c - p, a - p), Cross(a - p, b - p)) / area;
                    if (weights is { X: >= 0, Y: >= 0, Z: >= 0 })
                        visit(y * width + x, a.Z * weights.X + b.Z * weights.Y + c.Z * weights.Z, corners, weights);
                }
        }
    }

    private static float Cross(Vector3 a, Vector3 b) => a.X * b.Y - a.Y * b.X;
}
