namespace Nubbix.UI.MiniGames;

/// <summary>Base of the result screen's panels. A panel is hidden until its turn and then animates in, unless the player skips.</summary>
public abstract class MiniGameRewardBasePanel : Component
{
    [Inject] protected Tweens Tweens { get; private init; } = null!;

    /// <summary>Seconds to wait after the panel has appeared, before the next one follows.</summary>
    public float StayDuration { get; init; }

    /// <summary>Whether the panel has anything to show.</summary>
    public virtual bool IsWanted => true;

    /// <summary>Animates the panel in. If the player skips, the waits are cancelled and CompleteShow is called.</summary>
    public virtual Task Show(Waits waits) => CompleteShow();

    /// <summary>Puts the panel into its final state without animation.</summary>
    public virtual Task CompleteShow()
    {
        Node.IsActive = true;
        return Task.CompletedTask;
    }

    /// <summary>Animates the panel out. By default it stays visible.</summary>
    public virtual Task FadeOut(Waits waits) => Task.CompletedTask;
}
