using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Splits the cached image of the static objects into tiles and stores the world bounds of what each shows, so that the shadow pass skips tiles that no shadow can
/// reach.
/// </summary>
internal sealed class StillTiles
{
    /// <summary>Tile width and height in pixels.</summary>
    private const int Size = 32;

    private readonly List<Tile> _tiles = [];
    private readonly List<Rectangle> _shaded = [];

    private readonly record struct Tile(Rectangle Pixels, Bounds InWorld, Bounds InLight);

    /// <summary>Recomputes the tiles' bounds from the depth buffer. Call it after the image was redrawn.</summary>
    public void Measure(PictureTarget picture, Matrix4x4 toWorld, Matrix4x4 toLight)
    {
        _tiles.Clear();
        var (depths, whole) = (new float[picture.Width * Size], new Vector3(picture.Width, picture.Height, 1));
        for (var y = 0; y < picture.Height; y += Size)
        {
            var height = Math.Min(Size, picture.Height - y);
            picture.ReadDepths(y, height, depths);
            for (var x = 0; x < picture.Width; x += Size)
            {
                var pixels = new Rectangle(x, y, Math.Min(Size, picture.Width - x), height);
                var (near, far) = DepthsOf(pixels, depths, picture.Width);
                if (near > far)
                    continue;
                var box = new Bounds(new Vector3(pixels.Left, pixels.Top, near) / whole * 2 - Vector3.One, new Vector3(pixels.Right, pixels.Bottom, far) / whole * 2 - Vector3.One);
                _tiles.Add(new(pixels, box.Through(toWorld), box.Through(toWorld * toLight)));
            }
        }
    }

    /// <summary>Returns the tiles that the shadows can reach, with horizontal neighbours merged.</summary>
    public ReadOnlySpan<Rectangle> ShadedBy(ShadowMaps shadows)
    {
        _shaded.Clear();
        foreach (var (pixels, inWorld, inLight) in _tiles)
        {
            if (!shadows.MayShade(inWorld, inLight))
                continue;
            if (_shaded is [.., var last] && last.Y == pixels.Y && last.Right == pixels.X)
                _shaded[^1] = Rectangle.Union(last, pixels);
            else
                _shaded.Add(pixels);
        }
        return CollectionsMarshal.AsSpan(_shaded);
    }

    /// <summary>Returns a tile's depth range, ignoring the background, which receives no shadows.</summary>
    private static (float Near, float Far) DepthsOf(Rectangle tile, float[] rows, int width)
    {
        var (near, far) = (1f, 0f);
        for (var row = 0; row < tile.Height; row++)
        {
            foreach (var depth in rows.AsSpan(row * width + tile.X, tile.Width))
            {
                if (depth < 1)
                    (near, far) = (float.MinNative(near, depth), float.MaxNative(far, depth));
            }
        }
        return (near, far);
    }
}
