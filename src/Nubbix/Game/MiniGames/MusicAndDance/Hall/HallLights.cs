using System.Numerics;

namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>Colours and quad meshes shared by the hall's floor, beams and dots.</summary>
internal static class HallLights
{
    public static readonly Color[] Colours = [Color.Hex("FF77B9"), Color.Hex("58D4FF"), Color.Hex("FFD656"), Color.Hex("AD90FF")];

    /// <summary>Creates a quad in the xy plane, facing +z. The corners go from low x and y to high x and low y, and on around; the upper edge has uv.y = 0.</summary>
    public static Mesh Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => Quads([(a, b, c, d, Color.White)]);

    /// <summary>Creates one mesh from many quads, each with its own vertex colour.</summary>
    public static Mesh Quads(IReadOnlyList<(Vector2 A, Vector2 B, Vector2 C, Vector2 D, Color Color)> quads) => new()
    {
        Positions = [.. quads.SelectMany(quad => new Vector3[] { new(quad.A, 0), new(quad.B, 0), new(quad.C, 0), new(quad.D, 0) })],
        Normals = [.. Enumerable.Repeat(Vector3.UnitZ, 4 * quads.Count)],
        Colors = [.. quads.SelectMany(quad => Enumerable.Repeat(new Vector4(quad.Color.R, quad.Color.G, quad.Color.B, 1), 4))],
        TextureCoordinates = [.. quads.SelectMany(_ => new Vector2[] { new(0, 1), new(1, 1), new(1, 0), new(0, 0) })],
        Indices = [.. Enumerable.Range(0, quads.Count).SelectMany(i => new[] { 0, 1, 2, 0, 2, 3 }.Select(corner => 4 * i + corner))],
    };
}
