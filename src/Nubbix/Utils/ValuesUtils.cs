namespace Nubbix.Utils;

public static class ValuesUtils
{
    /// <summary>Rounds a value up to a multiple of discreteValue.</summary>
    public static int RoundIntToDiscrete(int value, int discreteValue) => discreteValue * (int)Math.Ceiling(value / (double)discreteValue);
}
