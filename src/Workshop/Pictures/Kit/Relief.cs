using System.Numerics;

namespace Workshop.Pictures.Kit;

/// <summary>Gives a flat shape a rounded bevel: the surface curves up from the edge and is flat further in.</summary>
public static class Relief
{
    /// <summary>Computes a normal map for a shape: the pixels whose coverage (opacity) is above 0.5. <paramref name="roundness"/> is the bevel's width in pixels.</summary>
    public static Vector3[] Normals(float[] coverage, int width, int height, float roundness)
    {
        var heights = SquaredDistances(coverage, width, height, roundness);
        for (var i = 0; i < heights.Length; i++)
        {
            var offset = 1 - Math.Min(MathF.Sqrt(heights[i]) / roundness, 1);
            heights[i] = roundness * MathF.Sqrt(1 - offset * offset);
        }
        // blur away the crease where opposite slopes meet
        for (var round = 0; round < 3; round++)
            heights = Blur(heights, width, height, Math.Max(1, (int)(roundness * 0.11f)));

        var normals = new Vector3[heights.Length];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var right = heights[y * width + Math.Min(x + 1, width - 1)] - heights[y * width + Math.Max(x - 1, 0)];
                var down = heights[Math.Min(y + 1, height - 1) * width + x] - heights[Math.Max(y - 1, 0) * width + x];
                normals[y * width + x] = Vector3.Normalize(new Vector3(-right / 2, down / 2, 1));
            }
        return normals;
    }

    /// <summary>
    /// A distance transform: the squared distance from each pixel to the nearest one outside the shape, searched up to <paramref name="reach"/> pixels away. Runs
    /// along rows, then columns.
    /// </summary>
    private static float[] SquaredDistances(float[] coverage, int width, int height, float reach)
    {
        var far = reach * reach;
        var squares = new float[coverage.Length];
        for (var i = 0; i < squares.Length; i++)
            squares[i] = coverage[i] > 0.5f ? far : 0;
        var line = new float[Math.Max(width, height)];
        for (var y = 0; y < height; y++)
            Sweep(squares, y * width, 1, width, line);
        for (var x = 0; x < width; x++)
            Sweep(squares, x, width, height, line);
        return squares;
    }

    private static void Sweep(float[] squares, int start, int step, int count, float[] line)
    {
        for (var i = 0; i < count; i++)
            line[i] = squares[start + i * step];
        for (var i = 0; i < count; i++)
        {
            var nearest = line[i];
            for (var offset = 1; offset * offset < nearest; offset++)
            {
                if (i >= offset)
                    nearest = Math.Min(nearest, line[i - offset] + offset * offset);
                if (i + offset < count)
                    nearest = Math.Min(nearest, line[i + offset] + offset * offset);
            }
            squares[start + i * step] = nearest;
        }
    }

    private static float[] Blur(float[] values, int width, int height, int reach)
    {
        var (across, down) = (new float[values.Length], new float[values.Length]);
        for (var y = 0; y < height; y++)
            Average(values, across, y * width, 1, width, reach);
        for (var x = 0; x < width; x++)
            Average(across, down, x, width, height, reach);
        return down;
    }

    private static void Average(float[] from, float[] to, int start, int step, int count, int reach)
    {
        var sum = 0f;
        for (var i = -reach; i < count; i++)
        {
            sum += i + reach < count ? from[start + (i + reach) * step] : 0;
            sum -= i - reach - 1 >= 0 ? from[start + (i - reach - 1) * step] : 0;
            if (i >= 0)
                to[start + i * step] = sum / (2 * reach + 1);
        }
    }
}
