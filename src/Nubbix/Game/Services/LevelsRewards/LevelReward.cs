using System.Globalization;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>One thing to give to the player: how it is written, what it looks like and where it goes. Several of a kind are several rewards.</summary>
public abstract class LevelReward
{
    public abstract RewardType Type { get; }

    /// <summary>Which thing, or how much, as the queue and the tuning write it.</summary>
    protected internal abstract string? Value { get; protected set; }

    /// <summary>Null for what there is no more, which is never shown.</summary>
    public abstract RewardView? View(Container game);

    /// <summary>Puts it where it belongs, and at once.</summary>
    protected internal abstract void Apply(Container game);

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

/// <summary>A gift's picture and the key of its name, wherever it is shown. Gifts that look the same are counted together.</summary>
public sealed record RewardView(string Picture, string NameKey, object? Tokens = null);
