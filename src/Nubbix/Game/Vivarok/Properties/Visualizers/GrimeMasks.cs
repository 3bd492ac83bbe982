using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>
/// Generates the mud masks for the pet's front; each mask adds splashes to the one before it. Alpha is the mud's thickness, visible from 0.5. Red and green hold
/// the thickness gradient to the right and downwards, which saves the shader extra texture samples.
/// </summary>
public static class GrimeMasks
{
    private const int Size = 256, LevelsCount = 4, SplashesPerLevel = 4, DropsPerSplash = 8;

    /// <summary>Distance from a mud drop, in multiples of its radius, beyond which it adds almost nothing to the mud's thickness.</summary>
    private const float Influence = 3;

    public static IReadOnlyList<DirtMaskVariant> Create(int variants) => [.. Enumerable.Range(1, variants).Select(seed => new DirtMaskVariant([.. Levels(new Random(seed))]))];

    private static IEnumerable<Texture> Levels(Random random)
    {
        var mud = new float[Size * Size];
        for (var level = 0; level < LevelsCount; level++)
        {
            for (var splash = 0; splash < SplashesPerLevel; splash++)
                Splash(mud, random);
            yield return new Texture(Size, Size, Pixels(mud));
        }
    }

    private static byte[] Pixels(float[] mud)
    {
        var pixels = new byte[mud.Length * 4];
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var pixel = pixels.AsSpan((y * Size + x) * 4, 4);
                (pixel[0], pixel[1]) = (Slope(x, y, 1, 0), Slope(x, y, 0, 1));
                pixel[3] = (byte)(255 * Thickness(x, y));
            }
        }
        return pixels;

        float Thickness(int x, int y) => mud[Math.Clamp(y, 0, Size - 1) * Size + Math.Clamp(x, 0, Size - 1)] is var here ? here / (1 + here) : 0;

        byte Slope(int x, int y, int right, int down) =>
            (byte)Math.Clamp(SkinMaterial.Even + 255 * (Thickness(x + right, y + down) - Thickness(x - right, y - down)), 0, 255);
    }

    /// <summary>Adds a large drop with smaller ones around it, merged like metaballs.</summary>
    private static void Splash(float[] mud, Random random)
    {
        var (centre, size, turn) = (new Vector2(random.Range(0.08f, 0.92f), random.Range(0.1f, 0.95f)), random.Range(0.035f, 0.06f), random.Range(0, 6));
        Drop(mud, centre, size);
        for (var i = 1; i < DropsPerSplash; i++)
        {
            var (x, y) = MathF.SinCos(turn + 0.9f * i + random.Range(0, 0.5f));
            Drop(mud, centre + size * random.Range(0.9f, 1.8f) * new Vector2(x, y), size * random.Range(0.28f, 0.58f));
        }
    }

    private static void Drop(float[] mud, Vector2 centre, float radius)
    {
        var (left, right) = Pixels(centre.X, Influence * radius);
        var (top, bottom) = Pixels(centre.Y, Influence * radius);
        for (var y = top; y < bottom; y++)
        {
            for (var x = left; x < right; x++)
            {
                var near = radius * radius / Math.Max(1e-6f, Vector2.DistanceSquared(centre, new Vector2(x + 0.5f, y + 0.5f) / Size));
                mud[y * Size + x] += near * near;
            }
        }
    }

    private static (int From, int To) Pixels(float centre, float reach) =>
        (Math.Max(0, (int)((centre - reach) * Size)), Math.Min(Size, (int)((centre + reach) * Size) + 1));
}
