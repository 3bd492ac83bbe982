using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>A reward as a card shows it.</summary>
public sealed record Gift(LevelReward Reward, RewardView View);

/// <summary>What the presenter shows until the player has taken it.</summary>
public interface ICanBePresented
{
    void Present();
    void Hide();

    /// <summary>The player has it; force: it closed without him.</summary>
    void MarkAsPresented(bool force);

    bool IsPresented { get; }

    /// <summary>What is given when it appears.</summary>
    IReadOnlyList<Gift> Gifts { get; }
}

/// <summary>A card that brings its own background. A null picture stands for the presenter's default.</summary>
public interface ICanChangeBackground
{
    string? BackgroundOverride { get; }
    Event<string?> OnBackgroundUpdate { get; }
}
