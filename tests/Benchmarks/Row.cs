namespace Benchmarks;

/// <summary>One benchmark result and its limit.</summary>
public sealed record Row(string What, double Measured, double Limit, string Unit)
{
    public bool IsWithinLimit => Measured <= Limit;
}
