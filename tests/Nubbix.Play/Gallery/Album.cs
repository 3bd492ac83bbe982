using System.Numerics;
using Engine.Desktop;

namespace Nubbix.Play.Gallery;

/// <summary>Saves and compares test screenshots. They go to the "pictures" folder beside the test executable.</summary>
internal static class Album
{
    public static Photo Keep(WindowHost host, string name)
    {
        var photo = host.TakePhoto();
        photo.Save(Path.Combine(AppContext.BaseDirectory, "pictures", $"{name}.png"));
        return photo;
    }

    /// <summary>Returns the colour at a position in UI units (origin at the bottom left).</summary>
    public static Color At(this Photo photo, Vector2 place)
    {
        var scale = photo.Width / Camera.Screen.X;
        return photo[(int)(place.X * scale), (int)((Camera.Screen.Y - place.Y) * scale)];
    }

    /// <summary>True if the pixels up to "reach" UI units left and right of the position have a single colour, as on a loading screen.</summary>
    public static bool IsPlain(this Photo photo, Vector2 place, int reach) =>
        Enumerable.Range(-reach, 2 * reach).All(x => photo.At(place + new Vector2(x, 0)) == photo.At(place));

    /// <summary>Mean colour difference of two screenshots within "reach" UI units of a position: 0 if identical, 1 for black against white.</summary>
    public static float Difference(Photo a, Photo b, Vector2 place, int reach)
    {
        var scale = a.Width / Camera.Screen.X;
        var (centerX, centerY, size) = ((int)(place.X * scale), (int)((Camera.Screen.Y - place.Y) * scale), (int)(reach * scale));
        var (sum, count) = (0f, 0);
        for (var y = Math.Max(0, centerY - size); y < Math.Min(a.Height, centerY + size); y++)
        {
            for (var x = Math.Max(0, centerX - size); x < Math.Min(a.Width, centerX + size); x++)
            {
                var (one, other) = (a[x, y], b[x, y]);
                sum += (Math.Abs(one.R - other.R) + Math.Abs(one.G - other.G) + Math.Abs(one.B - other.B)) / 3;
                count++;
            }
        }
        return count == 0 ? 0 : sum / count;
    }
}
