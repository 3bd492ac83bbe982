/*
 * Builds a side panel entry that opens the promotion list, and decides on waking whether the entry
 * is visible. Config and promotions are checked once, then; the tutorial can still reveal the
 * entry later through a signal.
 */
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.CrossPromo;

/// <summary>Opens the list of promoted games. Shown only if there are any, from the time skip lesson on.</summary>
public sealed class CrossPromoButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ICrossPromoService _promotions = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static RectNode Template() => SidePanelNavButton.Entry("Promotions", "promotion/more", Thing.Template("gift", 54), new CrossPromoButton());

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () =>
        {
            // Keeps a second copy of the list from being stacked on the first.
            if (_navigator.Current is not CrossPromoScreen)
                _navigator.Push<CrossPromoScreen>();
        };
        var canBeShown = _remoteConfig.GetValue("showPromoButton").BoolValue && _promotions.GetCrossPromoDataSet().Count > 0;
        Node.IsActive = canBeShown && _tutorial.IsGameFlowTutorialCompleted();
        // The |= can only turn the entry on: other steps leave it as it was, and TimeSkip reveals
        // it only if canBeShown was true on waking.
        _signals.Subscribe<TutorialStepCompleted>(signal => Node.IsActive |= canBeShown && signal.Step == TutorialStep.TimeSkip, Lifetime);
    }
}
