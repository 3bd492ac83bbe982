using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.UI.Rewards;

/// <summary>What an earlier visit left in the queue has been given.</summary>
public readonly record struct PresenterClosedSignal;

/// <summary>Gives what an earlier visit left in the queue.</summary>
public sealed class PresenterScreenPresenter(IGifts gifts, SignalBus signals, Waits waits)
{
    public void Present() => waits.Forget(async () =>
    {
        await gifts.Show();
        signals.Fire<PresenterClosedSignal>();
    });
}
