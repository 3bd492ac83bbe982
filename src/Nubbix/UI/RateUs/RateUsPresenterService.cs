using Nubbix.Game.Contexts.ContextController;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.RateUs;

/// <summary>
/// Asks for a rating after a configured number of care screen switches, and of visits to the games list without an interstitial advert, since the game's start.
/// It waits until the player is idle. After a start that finds a submitted rating it never asks.
/// </summary>
public sealed class RateUsPresenterService(
    IRemoteConfigService remoteConfig, ISavingService saving, QuietMoment quiet,
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, SignalBus signals, Waits waits)
{
    private bool _wasRateUsDone;
    private int _switchStateCount;
    private int _gamesScreenShownCount;

    public void Bootstrap()
    {
        _wasRateUsDone = saving.GetPackage(RateUsModal.Package, 0).Item != 0;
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
        if (++count == remoteConfig.GetValue(targetKey).LongValue && !_wasRateUsDone)
            waits.Forget(Ask);
    }

    private Task Ask() => quiet.Interrupt(PromptPriority.Wish, async () =>
    {
        await modals.Enqueue<RateUsModal>().Closed;
        return true;
    });
}

public static class RateUsServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<RateUsModal>(NavigatorId.RootModals, RateUsModal.Template);
        container.AddTexts(("rate/title", "How do you like Nubbix?"), ("rate/send", "Send"), ("rate/thanks", "Thank you!"));
        container.Single<RateUsService>();
        container.Single<RateUsPresenterService>();
        container.AddStart<RateUsPresenterService>(service => service.Bootstrap());
    }
}
