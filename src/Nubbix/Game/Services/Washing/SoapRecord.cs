namespace Nubbix.Game.Services.Washing;

/// <summary>How many bars of a soap there are, and how often the one in use can still be used.</summary>
[Saved("SoapRecord")]
public sealed class SoapRecord(SoapType type, int count, int resource)
{
    public SoapType Type => type;
    public int Count { get; private set; } = count;
    public int Resource { get; private set; } = resource;

    public void IncrementCount() => Count++;
    public void DecrementCount() => Count--;
    public void DecrementResource() => Resource--;
    public void RechargeResource(int value) => Resource = value;
}
