using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The pet's room. The pet stands at the origin and the camera at about (0, 5, 30). At night the game hides "DaySky" and shows "NightSky".</summary>
public static class Room
{
    public const float Wall = -8;

    public static readonly ModelRecipe Recipe = new("room/room", () => new Model([.. Shell, .. Window.Parts, .. Furniture.Parts]) { OcclusionReach = 2.4f });

    private static IEnumerable<Part> Shell
    {
        get
        {
            var paint = Colour(0xFBDDC8);
            var opening = Block(At(Window.Centre.X, Window.Centre.Y, Wall), At(Window.Width, Window.Height, 3), 0.3f, White);
            yield return new Part("Wall", new Lump(Block(At(0, 11, Wall - 0.5f), At(15, 13, 0.5f), 0.1f, paint).Cut(0.1f, opening), At(0.7f, 0.7f, 0.25f))) { Gloss = 0.02f };
            yield return new Part("Panelling", new Lump(Block(At(0, 2, Wall), At(15, 2.3f, 0.12f), 0.06f, Colour(0xF6BFA9)), At(1.5f, 0.5f, 0.06f)),
                new Lump(Block(At(0, 4.35f, Wall + 0.1f), At(15, 0.14f, 0.2f), 0.12f, White), At(1.5f, 0.05f, 0.06f))) { Gloss = 0.08f };
            yield return new Part("Skirting", new Lump(Block(At(0, 0.35f, Wall + 0.1f), At(15, 0.55f, 0.22f), 0.16f, White), At(1.5f, 0.08f, 0.08f))) { Gloss = 0.25f };
            yield return new Part("Floor", [.. Enumerable.Range(-7, 15).Select(Board)]) { Gloss = 0.12f };
            yield return new Part("Rug", Felt(4.9f, 0.12f, Colour(0xFFF4E8)), Cord(4.85f, 0.15f, Colour(0xFF9F8C)), Cord(4.2f, 0.12f, Colour(0xFFC6B4)),
                Felt(3.5f, 0.16f, Colour(0xFFCDBD)), Cord(3.5f, 0.14f, White)) { Gloss = 0.02f };
        }
    }

    private static Lump Board(int number)
    {
        const float width = 1.9f;
        var shade = (((number % 3) + 3) % 3) switch { 0 => Colour(0xF2C795), 1 => Colour(0xF5CFA0), _ => Colour(0xEFC08B) };
        return new Lump(Block(At(number * width, -0.15f, 7), At(width / 2 + 0.01f, 0.15f, 15.5f), 0.06f, shade), At(0.14f, 0.1f, 2.4f));
    }

    private static Lump Felt(float radius, float top, Vector4 colour) => new(Disc(At(0, top / 2, 1.2f), radius, top / 2, 0.05f, colour), At(0.45f, 0.05f, 0.45f));

    /// <summary>A ring on the rug. It is geometry rather than paint, so that its edges stay smooth in close-ups.</summary>
    private static Lump Cord(float radius, float thickness, Vector4 colour) => new(Ring(At(0, 0.1f, 1.2f), radius, thickness, colour), At(0.14f, 0.08f, 0.14f));
}
