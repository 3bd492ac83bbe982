/*
 * Connects the signal bus to the offer presenters. Bootstrap subscribes to four game signals and
 * turns each into a call on a listener interface, passing on the count where the signal has one.
 * Notify picks the presenters that implement that interface, so a presenter opts in to an event
 * just by implementing it.
 */
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.Game.Services.Monetization;

public interface IInterShownListener
{
    void HandelInterShown(int showsCount);
}

public interface IContextChangeListener
{
    void HandleContextChange(int changesCount);
}

public interface ITutorialCompletedListener
{
    void HandleTutorialCompleted();
}

/// <summary>An unused alternative to InAppMonetizationService. It only forwards game events to the offer presenters, and each decides whether to show its offer.</summary>
public sealed class OldInAppMonetizationService(SignalBus signals, IReadOnlyList<IOfferPresenter> presenters)
{
    /// <summary>
    /// Call this once: a second call would register the handlers again and initialize the
    /// presenters twice. The handlers are registered before the presenters are initialized.
    /// </summary>
    public void Bootstrap()
    {
        signals.Subscribe<GameContextChange>(signal => Notify<IContextChangeListener>(listener => listener.HandleContextChange(signal.ChangesCount)));
        signals.Subscribe<GameBootstrappedSignal>(() => Notify<IGameBootstrappedListener>(listener => listener.HandleGameBootstrap()));
        signals.Subscribe<InterShownSignal>(signal => Notify<IInterShownListener>(listener => listener.HandelInterShown(signal.ShowsCount)));
        signals.Subscribe<GameFlowTutorialCompleted>(() => Notify<ITutorialCompletedListener>(listener => listener.HandleTutorialCompleted()));
        Notify<IOfferPresenter>(presenter => presenter.Initialize());
    }

    private void Notify<TRole>(Action<TRole> notify)
    {
        // Calls the listeners in list order. An exception from one of them keeps the later ones
        // from being notified.
        foreach (var listener in presenters.OfType<TRole>())
            notify(listener);
    }
}
