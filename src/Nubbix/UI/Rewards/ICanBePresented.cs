using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>A reward with the picture and name that its card shows.</summary>
public sealed record Gift(LevelReward Reward, RewardView View);

/// <summary>A card that the reward screen shows until the player collects it.</summary>
public interface ICanBePresented
{
    void Present();
    void Hide();

    /// <summary>Marks the card as collected. force means that the card was closed without the player collecting it.</summary>
    void MarkAsPresented(bool force);

    bool IsPresented { get; }

    /// <summary>The gifts that are granted when the card appears.</summary>
    IReadOnlyList<Gift> Gifts { get; }
}

/// <summary>A card with its own background picture. If the picture is null, the reward screen uses its default.</summary>
public interface ICanChangeBackground
{
    string? BackgroundOverride { get; }
    Event<string?> OnBackgroundUpdate { get; }
}
