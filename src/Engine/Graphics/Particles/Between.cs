namespace Engine;

/// <summary>A range to pick random numbers from. Write `(1, 2)` for a range or `1` for a constant.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);
    public static implicit operator Between((float Least, float Most) limits) => new(limits.Least, limits.Most);

    public float Pick(Random random) => float.Lerp(Least, Most, random.NextSingle());
}
