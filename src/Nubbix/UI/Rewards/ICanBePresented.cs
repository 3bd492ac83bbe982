namespace Nubbix.UI.Rewards;

/// <summary>What the presenter shows until the player has taken it.</summary>
public interface ICanBePresented
{
    void Present();
    void Hide();

    /// <summary>The player has it; force: it closed without him.</summary>
    void MarkAsPresented(bool force);

    bool IsPresented { get; }

    /// <summary>How many rewards of the queue are given when it appears.</summary>
    int RewardsToDequeueCount { get; }
}
