using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>The time-skip tutorial: the first skip needs no video, and a hand points at the skip button if one is shown.</summary>
public sealed class TimeSkipManager(HelpingHand hand, EnergyScreen screen, ITutorialService tutorial, IAdsMonetizationService ads, IRemoteConfigService remoteConfig, Places places, Waits waits)
    : IInitializable, IDisposable
{
    /// <summary>Offset of the fingertip, to keep the button's text readable.</summary>
    private readonly Vector2 _fingerOffset = new(14, places.HaveTabs ? 38 : -38);

    /// <summary>Seconds from the appearance of the skip button to that of the hand.</summary>
    private const float HandDelay = 1.5f;

    public void Initialize()
    {
        // the tab bar would cover a hand below the button
        hand.PointsDown = places.HaveTabs;
        foreach (var offer in screen.SkipButtons)
            offer.SetAds(false);
        // an instant time skip starts by itself
        if (!remoteConfig.GetValue("instantTimeskip").BoolValue)
            hand.TapOnAppearance(() => screen.SkipButtons.FirstOrDefault(offer => offer.Node.IsActiveInTree)?.Rect.MiddleOnScreen + _fingerOffset, HandDelay);
        screen.OnTimeSkipped.AddListener(Complete, waits.Owner);
    }

    /// <summary>If the player leaves the sleep screen before their first time skip, requests the interstitial advert that would have followed that skip.</summary>
    public void Dispose()
    {
        if (!tutorial.IsStepCompleted(TutorialStep.TimeSkip))
            RequestInterstitial();
    }

    private void Complete()
    {
        if (tutorial.IsStepCompleted(TutorialStep.TimeSkip))
            return;
        // check this first: the step may end the main tutorial, but its advert still counts as one during the tutorial
        var isAdvertAllowed = tutorial.IsGameFlowTutorialCompleted() || remoteConfig.GetValue("adsEnabledInTutorial").BoolValue;
        tutorial.SetStepCompleted(TutorialStep.TimeSkip);
        foreach (var offer in screen.SkipButtons)
            offer.SetAds(true);
        if (isAdvertAllowed)
            RequestInterstitial();
    }

    private void RequestInterstitial() => waits.Forget(ads.TryShowInterstitial(InterstitialPlacements.TIME_SKIP_TUTORIAL));
}
