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

/// <summary>An alternative to the offer engine, which no installer binds: it only passes events on, and each presenter decides for itself.</summary>
public sealed class OldInAppMonetizationService(SignalBus signals, IReadOnlyList<IOfferPresenter> presenters)
{
    public void Bootstrap()
    {
        signals.Subscribe<GameContextChange>(signal => Tell<IContextChangeListener>(listener => listener.HandleContextChange(signal.ChangesCount)));
        signals.Subscribe<GameBootstrappedSignal>(() => Tell<IGameBootstrappedListener>(listener => listener.HandleGameBootstrap()));
        signals.Subscribe<InterShownSignal>(signal => Tell<IInterShownListener>(listener => listener.HandelInterShown(signal.ShowsCount)));
        signals.Subscribe<GameFlowTutorialCompleted>(() => Tell<ITutorialCompletedListener>(listener => listener.HandleTutorialCompleted()));
        Tell<IOfferPresenter>(presenter => presenter.Initialize());
    }

    private void Tell<TRole>(Action<TRole> news)
    {
        foreach (var listener in presenters.OfType<TRole>())
            news(listener);
    }
}
