using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>The rewards left in the queue from an earlier session have been granted.</summary>
public readonly record struct PresenterClosedSignal;

/// <summary>Shows the rewards left in the queue from an earlier session.</summary>
public sealed class PresenterScreenPresenter(IGifts gifts, SignalBus signals, Waits waits)
{
    public void Present() => waits.Forget(async () =>
    {
        await gifts.Show();
        signals.Fire<PresenterClosedSignal>();
    });
}
