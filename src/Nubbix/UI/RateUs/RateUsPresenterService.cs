using Nubbix.Game.Contexts.ContextController;
using Nubbix.Services.AppSession;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.RateUs;

/// <summary>
/// Asks for a rating once, never in the first session. It waits for a configured number of care screen switches, or of visits to the games list without an
/// interstitial advert, then until the player is idle.
/// </summary>
public sealed class RateUsPresenterService(
    IRemoteConfigService remoteConfig, ISavingService saving, IAppSessionService session, QuietMoment quiet,
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, SignalBus signals, Waits waits)
{
    private ISaveContainer<int> _wasRateUsDone = null!;
    private int _switchStateCount;
    private int _gamesScreenShownCount;
    private bool _isAsking;

    public void Bootstrap()
    {
        _wasRateUsDone = saving.GetPackage("rateUs", 0);
        signals.Subscribe<ContextChangeEventInfo>(change =>
        {
            if (change.IsChangedByButtons)
                Count(ref _switchStateCount, "numberOfSwitchBeforeRateUs");
        });
        signals.Subscribe<GamesScreenShownEvent>(shown =>
        {
            if (!shown.IsInterShown)
                Count(ref _gamesScreenShownCount, "gamesScreenShownBeforeRateUs");
        });
    }

    private void Count(ref int count, string targetKey)
    {
        if (++count != remoteConfig.GetValue(targetKey).LongValue || _isAsking || _wasRateUsDone.Item != 0 || session.GetSessionNumber() == 1)
            return;
        _isAsking = true;
        waits.Forget(Ask);
    }

    private Task Ask() => quiet.Interrupt(PromptPriority.Wish, async () =>
    {
        var modal = modals.Enqueue<RateUsModal>();
        // closing the modal without a rating also counts, so the player isn't asked again
        _wasRateUsDone.Item = 1;
        await modal.Closed;
        return true;
    });
}

public static class RateUsServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<RateUsModal>(NavigatorId.RootModals, RateUsModal.Template);
        container.AddTexts(("rate/title", "How do you like Nubbix?"), ("rate/send", "That many!"), ("rate/thanks", "Thank you!"));
        container.Single<RateUsService>();
        container.Single<RateUsPresenterService>();
        container.AddStart<RateUsPresenterService>(service => service.Bootstrap());
    }
}
