using System.Numerics;

namespace Nubbix.Game.MiniGames.Plank;

/// <summary>A textured strip on a plank, with a mark for every world unit and a longer one for every fifth.</summary>
public sealed class Ruler : Component
{
    private const float Width = 0.8f;
    private const int MarksOnPicture = 5, RowsPerMark = 16, Columns = 16;

    private static readonly Texture Marks = new(Columns, RowsPerMark * MarksOnPicture, Draw());

    private readonly Material _material = Material.Printed(Marks, Vector2.One);

    public float Length
    {
        set
        {
            Node.Scale = new Vector3(1, 1, Math.Max(value, 0.001f));
            _material.Tile(new Vector2(1, value / MarksOnPicture));
        }
    }

    protected override void OnWake() => Node.Add(new MeshRenderer { Mesh = Strip(), Material = _material, CastsShadow = false });

    /// <summary>Creates a quad that extends one unit from the origin along -z.</summary>
    private static Mesh Strip() => new()
    {
        Positions = [new(-Width, 0, 0), new(Width, 0, 0), new(Width, 0, -1), new(-Width, 0, -1)],
        Normals = [Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY],
        TextureCoordinates = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        Colors = [.. Enumerable.Repeat(new Vector4(0.91f, 0.65f, 0.4f, 1), 4)],
        Indices = [0, 1, 2, 0, 2, 3],
    };

    private static byte[] Draw()
    {
        var pixels = new byte[Columns * RowsPerMark * MarksOnPicture * 4];
        for (var row = 0; row < RowsPerMark * MarksOnPicture; row++)
        {
            var length = row < 2 ? Columns : Columns / 2;
            for (var column = 0; column < length && row % RowsPerMark < 2; column++)
                pixels[(row * Columns + column) * 4 + 3] = 130; // black at half alpha
        }
        return pixels;
    }
}
