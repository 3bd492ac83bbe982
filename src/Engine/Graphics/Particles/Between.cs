namespace Engine;

/// <summary>A number left to chance: `(1, 2)`, or `1` for always the same.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Least, float Most) limits) => new(limits.Least, limits.Most);

    public float Pick(Random random) => float.Lerp(Least, Most, random.NextSingle());
}
