using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>Signal: the rewards that were still queued when the game last closed have been shown, or there were none.</summary>
public readonly record struct PresenterClosedSignal;

/// <summary>Shows the rewards that were still queued when the game last closed.</summary>
public sealed class PresenterScreenPresenter(IGifts gifts, SignalBus signals, Waits waits)
{
    public void Present() => waits.Forget(async () =>
    {
        await gifts.Show();
        signals.Fire<PresenterClosedSignal>();
    });
}
