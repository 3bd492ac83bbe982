using System.Numerics;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>How thick the mud lies on the pet's front, as masks: from one half on it shows. The more levels, the more and the bigger the splashes.</summary>
public static class GrimeMasks
{
    private const int Size = 256;
    private const int LevelsCount = 4;
    private const int SpotsPerLevel = 9;

    public static IReadOnlyList<DirtMaskVariant> Create(int variants) => [.. Enumerable.Range(1, variants).Select(seed => new DirtMaskVariant(Levels(new Random(seed))))];

    private static Texture[] Levels(Random random)
    {
        var spots = Enumerable.Range(0, LevelsCount * SpotsPerLevel).Select(_ => new Spot(
            new Vector2(random.Range(0.08f, 0.92f), random.Range(0.1f, 0.95f)), random.Range(0.02f, 0.075f), random.Range(0.8f, 1), random.Range(0, 9))).ToArray();
        return [.. Enumerable.Range(1, LevelsCount).Select(level => Paint(spots.AsSpan(0, level * SpotsPerLevel), 0.8f + 0.15f * level))];
    }

    private static Texture Paint(ReadOnlySpan<Spot> spots, float growth)
    {
        var clean = new float[Size * Size];
        Array.Fill(clean, 1);
        foreach (var spot in spots)
        {
            var reach = spot.Radius * growth * Spot.Waviness;
            var (left, right) = Pixels(spot.Centre.X, reach);
            var (top, bottom) = Pixels(spot.Centre.Y, reach);
            for (var y = top; y < bottom; y++)
            {
                for (var x = left; x < right; x++)
                    clean[y * Size + x] *= 1 - spot.At(new Vector2(x + 0.5f, y + 0.5f) / Size, growth);
            }
        }
        var pixels = new byte[clean.Length * 4];
        for (var i = 0; i < clean.Length; i++)
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * (1 - clean[i])));
        return new Texture(Size, Size, pixels);
    }

    private static (int From, int To) Pixels(float centre, float reach) =>
        (Math.Max(0, (int)((centre - reach) * Size)), Math.Min(Size, (int)((centre + reach) * Size) + 1));

    /// <summary>A blot with a wavy rim.</summary>
    private readonly record struct Spot(Vector2 Centre, float Radius, float Strength, float Phase)
    {
        /// <summary>How much farther than the radius the rim may reach.</summary>
        public const float Waviness = 1.36f;

        public float At(Vector2 point, float growth)
        {
            var way = point - Centre;
            // most points are far from most spots, and angles are dear
            if (way.Length() > Radius * growth * 1.4f)
                return 0;
            var angle = MathF.Atan2(way.Y, way.X);
            var rim = Radius * growth * (1 + 0.22f * MathF.Sin(angle * 3 + Phase) + 0.14f * MathF.Sin(angle * 7 + Phase * 2));
            var inside = Math.Clamp((rim - way.Length()) / (0.35f * Radius), 0, 1);
            return Strength * inside * inside * (3 - 2 * inside);
        }
    }
}
