namespace Nubbix.UI.MiniGames;

/// <summary>A part of the result, hidden until its turn. It takes its time to come, unless the player has none.</summary>
public abstract class MiniGameRewardBasePanel : Component
{
    [Inject] protected Tweens Tweens { get; private init; } = null!;

    /// <summary>Seconds for which it is looked at before the next part follows.</summary>
    public float StayDuration { get; init; }

    /// <summary>Whether there is anything to tell.</summary>
    public virtual bool IsWanted => true;

    /// <summary>The waits end early when the player skips; then CompleteShow follows.</summary>
    public virtual Task Show(Waits waits) => CompleteShow();

    /// <summary>As it is when all moves are over.</summary>
    public virtual Task CompleteShow()
    {
        Node.IsActive = true;
        return Task.CompletedTask;
    }

    /// <summary>Most stay in view.</summary>
    public virtual Task FadeOut(Waits waits) => Task.CompletedTask;
}
