using System.Globalization;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>One thing to give to the player. Several of a kind are several rewards.</summary>
public abstract class LevelReward
{
    public abstract RewardType Type { get; }

    /// <summary>Which thing, or how much, as the queue and the tuning write it.</summary>
    protected internal abstract string? Value { get; protected set; }

    /// <summary>What can't be read is left as it is.</summary>
    public void Fill(LevelRewardConfig data, Log log)
    {
        try
        {
            Value = data.Value;
        }
        catch (Exception exception)
        {
            log.Error($"\"{data.Value}\" is no {Type} to give", exception);
        }
    }

    protected static T Named<T>(string? name) where T : struct, Enum =>
        Enum.TryParse<T>(name, out var value) && Enum.IsDefined(value) ? value : throw new FormatException($"There is no {typeof(T).Name} \"{name}\"");

    protected static int Number(string? text) => text is null ? 0 : int.Parse(text, CultureInfo.InvariantCulture);
    protected static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
