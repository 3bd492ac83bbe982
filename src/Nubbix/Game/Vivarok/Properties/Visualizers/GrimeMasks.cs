using System.Numerics;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// Splashes and smears for the pet's front, as masks: the more levels, the more and the bigger.
public static class GrimeMasks
{
    private const int Size = 256;
    private const int LevelsCount = 4;
    private const int SpotsPerLevel = 9;

    public static IReadOnlyList<DirtMaskVariant> Create(int variants) => [.. Enumerable.Range(1, variants).Select(seed => new DirtMaskVariant(Levels(new Random(seed))))];

    private static Texture[] Levels(Random random)
    {
        var spots = Enumerable.Range(0, LevelsCount * SpotsPerLevel).Select(_ => new Spot(
            new Vector2(random.Range(0.08f, 0.92f), random.Range(0.1f, 0.95f)), random.Range(0.02f, 0.075f), random.Range(0.5f, 1), random.Range(0, 9))).ToArray();
        return [.. Enumerable.Range(1, LevelsCount).Select(level => Paint(spots.AsSpan(0, level * SpotsPerLevel), 0.8f + 0.15f * level))];
    }

    private static Texture Paint(ReadOnlySpan<Spot> spots, float growth)
    {
        var pixels = new byte[Size * Size * 4];
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f) / Size;
                var clean = 1f;
                foreach (var spot in spots)
                    clean *= 1 - spot.At(point, growth);
                pixels.AsSpan((y * Size + x) * 4, 4).Fill((byte)(255 * (1 - clean)));
            }
        }
        return new Texture(Size, Size, pixels);
    }

    /// A blot with a wavy rim.
    private readonly record struct Spot(Vector2 Centre, float Radius, float Strength, float Phase)
    {
        public float At(Vector2 point, float growth)
        {
            var way = point - Centre;
            var angle = MathF.Atan2(way.Y, way.X);
            var rim = Radius * growth * (1 + 0.22f * MathF.Sin(angle * 3 + Phase) + 0.14f * MathF.Sin(angle * 7 + Phase * 2));
            var inside = Math.Clamp((rim - way.Length()) / (0.35f * Radius), 0, 1);
            return Strength * inside * inside * (3 - 2 * inside);
        }
    }
}
