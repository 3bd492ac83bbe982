using System.Numerics;

namespace Engine;

/// <summary>Conspicuous placeholders for missing assets, so that the game can keep running.</summary>
internal static class StandIns
{
    private static readonly Color Magenta = Color.Hex("FF00C8");

    public static Texture Texture()
    {
        const int size = 16;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            var isLight = (i % size / 4 + i / size / 4) % 2 == 0;
            pixels[i * 4] = pixels[i * 4 + 2] = isLight ? (byte)255 : (byte)60;
            pixels[i * 4 + 3] = 255;
        }
        return new Texture(size, size, pixels);
    }

    public static Model Model() => new([new ModelPart("Missing") { Mesh = Cube() }]);

    private static Mesh Cube()
    {
        Vector3[] sides = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        var (positions, normals, indices) = (new List<Vector3>(), new List<Vector3>(), new List<int>());
        foreach (var side in sides)
        {
            var right = new Vector3(side.Y, side.Z, side.X);
            var up = Vector3.Cross(side, right);
            var first = positions.Count;
            positions.AddRange([side - right - up, side + right - up, side + right + up, side - right + up]);
            normals.AddRange([side, side, side, side]);
            indices.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new Mesh
        {
            Name = "Missing",
            Positions = [.. positions.Select(p => p * 0.5f)],
            Normals = [.. normals],
            Indices = [.. indices],
            Colors = [.. positions.Select(_ => new Vector4(Magenta.R, Magenta.G, Magenta.B, 1))],
        };
    }
}
