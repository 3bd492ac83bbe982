using System.Globalization;

namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>A single reward: its serialized value, its view and its effect. Several items of a kind are several rewards.</summary>
public abstract class LevelReward
{
    public abstract RewardType Type { get; }

    /// <summary>The item's id or the amount, as stored in the queue and the config.</summary>
    protected internal abstract string? Value { get; protected set; }

    /// <summary>Returns the picture and name, or null if the item no longer exists and must not be shown.</summary>
    public abstract RewardView? View(Container game);

    /// <summary>Grants the reward immediately.</summary>
    protected internal abstract void Apply(Container game);

    /// <summary>Reads the value from a config. An invalid value is logged and leaves the reward unchanged.</summary>
    public void Fill(LevelRewardConfig data, Log log)
    {
        try
        {
            Value = data.Value;
        }
        catch (Exception exception)
        {
            log.Error($"\"{data.Value}\" is not a valid {Type} reward", exception);
        }
    }

    /// <summary>Parses a type's name, which is case-sensitive, or its number.</summary>
    protected internal static T Named<T>(string? name) where T : struct, Enum =>
        Enum.TryParse<T>(name, out var value) && Enum.IsDefined(value) ? value : throw new FormatException($"There is no {typeof(T).Name} \"{name}\"");

    protected static int Number(string? text) => text is null ? 0 : int.Parse(text, CultureInfo.InvariantCulture);
    protected static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>A reward's picture and the localization key of its name. Rewards with equal views are shown as one with a count.</summary>
public sealed record RewardView(string Picture, string NameKey, object? Tokens = null);
