namespace Benchmarks;

/// <summary>One promise about speed, and what this machine made of it.</summary>
public sealed record Row(string What, double Measured, double Limit, string Unit)
{
    public bool IsKept => Measured <= Limit;
}
