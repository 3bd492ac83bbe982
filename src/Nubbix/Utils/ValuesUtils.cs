namespace Nubbix.Utils;

public static class ValuesUtils
{
    /// <summary>Rounds up to the next multiple of the discrete value.</summary>
    public static int RoundIntToDiscrete(int value, int discreteValue) => discreteValue * (int)Math.Ceiling(value / (double)discreteValue);
}
