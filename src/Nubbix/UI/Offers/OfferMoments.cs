using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Offers;

/// <summary>Offers that come by themselves at home wait until the player only looks at the pet. He isn't stopped on his way to care for it.</summary>
public sealed class OfferMoments(
    IInAppMonetizationService offers, QuietMoment quiet, [Inject(NavigatorId.RootScreens)] StackNavigator screens, IGameStatsService stats,
    SignalBus signals, Waits waits) : IInitializable
{
    /// <summary>First he has the pet to himself.</summary>
    private const float Welcome = 3;

    private bool IsAtRest => screens.Front is VivarokScreen && stats.CurrentContextPropertyType == ContextType.Mood;

    public void Initialize()
    {
        signals.Subscribe<GameBootstrappedSignal>(() => Wait(OfferPlacement.StartSession));
        signals.Subscribe<GameFlowTutorialCompleted>(() => Wait(OfferPlacement.EndTutorial));
    }

    public void Wait(OfferPlacement moment) => waits.Forget(async () =>
    {
        for (var hasCome = false; !hasCome;)
        {
            await waits.Until(() => IsAtRest);
            await waits.Delay(Welcome);
            await quiet.Interrupt(Voice.Wish, async () =>
            {
                hasCome = IsAtRest;
                if (hasCome)
                    await offers.ShowOfferAt(new Placement(moment));
                return true;
            });
        }
    });
}
