/*
 * Turns rectangles, rotated pictures and convex polygons into vertices and triangle indices, and
 * appends them to a DrawList. Begin selects the list and Place sets the transform, alpha and clip,
 * so both must come before any drawing; Canvases calls Place again for each node it draws. Each
 * shape is built in shared scratch arrays, with Corner transforming its points and Premultiplied
 * preparing its colour.
 */
using System.Numerics;

namespace Engine;

/// <summary>Adds UI geometry to a draw list, using the transform, alpha and clip rectangle of the node being drawn.</summary>
public sealed class Brush
{
    /// <summary>
    /// Two triangles share the diagonal from corner 0 to corner 2, so callers must fill the corners
    /// in order around the rectangle, here from the bottom left.
    /// </summary>
    private static readonly int[] RectangleIndices = [0, 1, 2, 0, 2, 3];

    /// <summary>
    /// Reused by every shape to avoid allocating per draw; DrawList.Add copies the vertices, so
    /// overwriting them afterwards is harmless.
    /// </summary>
    private readonly CanvasVertex[] _corners = new CanvasVertex[16];
    private readonly int[] _fan = new int[3 * 16];
    private DrawList _list = null!;
    private Matrix3x2 _place;
    private float _alpha;
    private Vector4? _clip;

    internal void Begin(DrawList list) => _list = list;
    internal void Place(in Matrix3x2 place, float alpha, Vector4? clip) => (_place, _alpha, _clip) = (place, alpha, clip);

    /// <summary>Draws a textured rectangle. Texture coordinates start at the top left.</summary>
    public void Rectangle(Vector2 min, Vector2 max, Texture? texture, Vector2 topLeft, Vector2 bottomRight, Color color, Material? material = null)
    {
        var ink = Premultiplied(color);
        // Positions run upwards but texture coordinates run downwards, so the bottom corner takes
        // the bottom edge's Y from bottomRight.
        _corners[0] = Corner(min, new Vector2(topLeft.X, bottomRight.Y), ink);
        _corners[1] = Corner(new Vector2(max.X, min.Y), bottomRight, ink);
        _corners[2] = Corner(max, new Vector2(bottomRight.X, topLeft.Y), ink);
        _corners[3] = Corner(new Vector2(min.X, max.Y), topLeft, ink);
        _list.Add(_corners.AsSpan(0, 4), RectangleIndices, texture, material, _clip);
    }

    /// <summary>Draws a whole texture, rotated about its centre.</summary>
    public void Picture(Vector2 middle, Vector2 size, float degrees, Texture? texture, Color color)
    {
        var ink = Premultiplied(color);
        // Transforms apply from left to right: the unit square is sized, turned about its own
        // centre and only then moved. Scaling after the rotation would skew a picture that isn't
        // square.
        var turn = Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)) * Matrix3x2.CreateTranslation(middle);
        _corners[0] = Corner(Vector2.Transform(new Vector2(-0.5f, -0.5f), turn), new Vector2(0, 1), ink);
        _corners[1] = Corner(Vector2.Transform(new Vector2(0.5f, -0.5f), turn), Vector2.One, ink);
        _corners[2] = Corner(Vector2.Transform(new Vector2(0.5f), turn), new Vector2(1, 0), ink);
        _corners[3] = Corner(Vector2.Transform(new Vector2(-0.5f, 0.5f), turn), Vector2.Zero, ink);
        _list.Add(_corners.AsSpan(0, 4), RectangleIndices, texture, null, _clip);
    }

    /// <summary>Draws a convex polygon of up to 16 corners. The texture is mapped to the rectangle from min to max.</summary>
    public void Shape(ReadOnlySpan<Vector2> corners, Vector2 min, Vector2 max, Texture? texture, Color color, Material? material = null)
    {
        var ink = Premultiplied(color);
        for (var i = 0; i < corners.Length; i++)
        {
            // Gives the corner's place in the rectangle as fractions, with Y flipped for the
            // texture: the middle of the top edge is (0.5, 1) and samples (0.5, 0).
            var part = (corners[i] - min) / (max - min);
            _corners[i] = Corner(corners[i], new Vector2(part.X, 1 - part.Y), ink);
        }
        // Every triangle starts at corner 0, so n corners give n - 2 triangles: five give (0, 1,
        // 2), (0, 2, 3) and (0, 3, 4).
        for (var i = 0; i < corners.Length - 2; i++)
            (_fan[3 * i], _fan[3 * i + 1], _fan[3 * i + 2]) = (0, i + 1, i + 2);
        _list.Add(_corners.AsSpan(0, corners.Length), _fan.AsSpan(0, 3 * (corners.Length - 2)), texture, material, _clip);
    }

    private CanvasVertex Corner(Vector2 point, Vector2 texture, Vector4 ink) => new(Vector2.Transform(point, _place), texture, ink);

    private Vector4 Premultiplied(Color color)
    {
        // The node's alpha must scale the colour channels too, because vertices are premultiplied:
        // white at alpha 0.5 in a node at 0.5 becomes 0.25 in all four channels.
        var alpha = color.A * _alpha;
        return new Vector4(color.R * alpha, color.G * alpha, color.B * alpha, alpha);
    }
}
