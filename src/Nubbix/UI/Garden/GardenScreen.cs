using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Garden;

/// <summary>The garden's screen, which adds only the header with its close button to the scene.</summary>
public sealed class GardenScreen : FadingStackScreen, IHeaderSetupProvider
{
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly IAdsMonetizationService _adsMonetization = null!;
    [Inject] private readonly ILevelsRewardsService _levelsRewards = null!;
    [Inject] private readonly IGifts _gifts = null!;

    private bool _isLeaving;

    public GardenScreen() => HeaderSetup = HeaderSetup.ClosedBy(GoHome);

    public HeaderSetup HeaderSetup { get; }

    public static RectNode Template() => new RectNode("Garden", new GardenScreen(), new CanvasGroup()).Stretch();

    protected override Task BeforeAppearing() => _adsMonetization.TryShowInterstitial(InterstitialPlacements.VIVAROK_SCREEN_SHOWN);

    protected override void OnStart()
    {
        _analyticsService.TrackEvent("garden", "open");
        // any visit completes the lesson on opening the garden, even if the player didn't use the button that the tutorial hand points at
        _tutorialService.SetStepCompleted(TutorialStep.GardenOpening);
    }

    protected override void OnDestroy()
    {
        _analyticsService.TrackEvent("garden", "close");
        // the player may have left before the last harvest was shown
        if (_levelsRewards.HasRewards)
            Container.Root.Resolve<Waits>().Forget(_gifts.GiveWhenFree());
    }

    private void GoHome()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        Command.Launch<ApplyMainGameState>(Container);
    }
}
