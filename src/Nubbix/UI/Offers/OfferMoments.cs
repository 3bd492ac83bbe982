using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Offers;

/// <summary>Delays automatic offers until the player is idle on the mood screen, so that they never interrupt caring for the pet.</summary>
public sealed class OfferMoments(
    IInAppMonetizationService offers, QuietMoment quiet, [Inject(NavigatorId.RootScreens)] StackNavigator screens, IGameStatsService stats,
    SignalBus signals, Waits waits) : IInitializable
{
    /// <summary>Seconds on the mood screen before an offer may appear.</summary>
    private const float DelaySeconds = 3;

    private bool IsOnMoodScreen => screens.Front is VivarokScreen && stats.CurrentContextPropertyType == ContextType.Mood;

    public void Initialize()
    {
        signals.Subscribe<GameBootstrappedSignal>(() => Wait(OfferPlacement.StartSession));
        signals.Subscribe<GameFlowTutorialCompleted>(() => Wait(OfferPlacement.EndTutorial));
    }

    public void Wait(OfferPlacement moment) => waits.Forget(async () =>
    {
        for (var isShown = false; !isShown;)
        {
            await waits.Until(() => IsOnMoodScreen);
            await waits.Delay(DelaySeconds);
            await quiet.Interrupt(PromptPriority.Wish, async () =>
            {
                isShown = IsOnMoodScreen;
                if (isShown)
                    await offers.ShowOfferAt(new Placement(moment));
                return true;
            });
        }
    });
}
