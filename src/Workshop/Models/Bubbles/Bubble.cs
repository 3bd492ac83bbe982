using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Cast;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Bubbles;

/// <summary>
/// The ten kinds of bubble in the bubble game, one unit wide and centred on the origin. Each has its own face, so they differ in more than colour. Nothing sticks
/// out of the round outline, because they are packed tightly. The game uses baked pictures of them.
/// </summary>
internal static class Bubble
{
    private static readonly Vector4 Inside = Colour(0x7A1F3D), Tongue = Colour(0xFF7C97);

    /// <summary>The models by colour name, with open and with closed eyes.</summary>
    public static IReadOnlyDictionary<string, (ModelRecipe Awake, ModelRecipe Blinking)> All { get; } = new Dictionary<string, (ModelRecipe, ModelRecipe)>
    {
        ["Black"] = Recipe("black", 0x4A4488, skin => Wide(skin, 0.165f, 0.1f, 0.15f), skin => [Mouth.On(skin, -0.11f, 0.14f, 0.11f)]),
        ["Blue"] = Recipe("blue", 0x3C86F5, Laughing, skin => [Mouth.On(skin, -0.04f, 0.21f, 0.2f)]),
        ["Brown"] = Recipe("brown", 0xB06C3E, Dots, skin => [Mouth.On(skin, -0.07f, 0.21f, 0.16f, teeth: 2)]),
        ["Green"] = Recipe("green", 0x55BE42, Dots, skin => [Smile(skin, 0.18f), Spot(skin, 0.07f, -0.2f, 0.08f, 0.11f, Tongue)]),
        ["Orange"] = Recipe("orange", 0xFF8424, Dots, skin => [Spot(skin, 0, -0.15f, 0.09f, 0.115f, Inside)]),
        ["Pink"] = Recipe("pink", 0xFF7DB8, skin => [Dot(skin, -0.18f), Shut(skin, 0.18f, -0.5f)], skin => [Smile(skin, 0.17f)]),
        ["Purple"] = Recipe("purple", 0x9B5CEB, skin => Wide(skin, 0, 0.11f, 0.2f), skin => [Mouth.On(skin, -0.15f, 0.16f, 0.12f)]),
        ["Red"] = Recipe("red", 0xEE3B40, Laughing, skin => [Mouth.On(skin, -0.04f, 0.23f, 0.19f)]),
        ["White"] = Recipe("white", 0xFFFAF2, skin => [Shut(skin, 0.18f, 0.5f), Shut(skin, -0.18f, 0.5f)], skin => [Smile(skin, 0.11f)]),
        ["Yellow"] = Recipe("yellow", 0xFFC21F, skin => Wide(skin, 0.17f, 0.12f, 0.155f), skin => [Mouth.On(skin, -0.07f, 0.2f, 0.18f)]),
    };

    private static (ModelRecipe Awake, ModelRecipe Blinking) Recipe(string name, uint colour, Func<Shape, IEnumerable<Part>> eyes, Func<Shape, IEnumerable<Part>> mouth)
    {
        return (Of($"bubble-{name}", eyes), Of($"bubble-{name}-blinking", skin => name == "purple" ? [Shut(skin, 0, 0.5f)] : [Shut(skin, 0.18f, 0.5f), Shut(skin, -0.18f, 0.5f)]));

        ModelRecipe Of(string face, Func<Shape, IEnumerable<Part>> look) => new(face, () =>
        {
            var skin = Ball(default, 0.5f, Colour(colour));
            var blush = Vector4.Lerp(Colour(colour), Colour(0xFF6F86), 0.55f);
            return new Model([new Part("Body", 0.04f, skin.Blushing(0.33f, -0.05f, 0.08f, blush)) { Gloss = 0.9f, Glow = 0.2f }, .. look(skin), .. mouth(skin)]) { OcclusionReach = 0.1f };
        });
    }

    private static IEnumerable<Part> Wide(Shape skin, float x, float y, float radius) => Eyes.On(skin, x, y, radius, inward: 0.08f, iris: 0.68f).Where(part => part.Name != "Lids");

    private static IEnumerable<Part> Laughing(Shape skin) => [Shut(skin, 0.19f, -0.7f), Shut(skin, -0.19f, -0.7f)];

    private static IEnumerable<Part> Dots(Shape skin) => [Dot(skin, 0.175f), Dot(skin, -0.175f)];

    private static Part Dot(Shape skin, float x)
    {
        var at = skin.Front(x, 0.1f);
        return new Part("Eye", 0.014f, Ball(at, At(0.08f, 0.105f, 0.045f), Palette.Ink)
            .Paint((point, own) => Vector2.Distance(new(point.X, point.Y), new(at.X + 0.024f, at.Y + 0.04f)) < 0.03f ? Palette.White : own)) { Gloss = 0.9f };
    }

    /// <summary>A closed eye drawn as an arc. A negative <paramref name="bow"/> arches it up, for laughing; a positive one makes it sag, for sleeping.</summary>
    private static Part Shut(Shape skin, float x, float bow) => Line(skin, "Eye", x, 0.1f, 0.1f, bow);

    private static Part Smile(Shape skin, float width) => Line(skin, "Mouth", 0, -0.16f, width, 0.45f);

    private static Part Line(Shape skin, string name, float x, float y, float width, float bow)
    {
        var dark = Vector4.Lerp(skin.At(skin.Front(x, y)).Colour, Colour(0x3A1540), 0.85f);
        return new Part(name, 0.014f, Rope(0.031f, dark, [.. Enumerable.Range(-2, 5).Select(i => skin.Front(x + i / 2f * width, y + bow * width * (i * i / 4f - 0.4f)))])) { Gloss = 0.5f };
    }

    private static Part Spot(Shape skin, float x, float y, float width, float height, Vector4 colour) =>
        new("Mouth", 0.014f, Ball(skin.Front(x, y) - At(0, 0, 0.015f), At(width, height, 0.04f), colour)) { Gloss = 0.6f };
}
