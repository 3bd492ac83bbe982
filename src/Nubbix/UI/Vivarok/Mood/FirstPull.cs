/*
 * Offers a single dragging hint to a player who has never squished the pet. Initialize does
 * nothing more once the preference is set; otherwise it listens for a squish, which stores the
 * preference and sends the hand away, and starts the delayed hint.
 */
using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Squishing.Manual;

namespace Nubbix.UI.Vivarok;

/// <summary>A hand pulls at a newcomer's pet until he does so himself.</summary>
public sealed class FirstPull(
    Preferences preferences, ManualSquishingManager squishing, ContextControlSystem contexts, HelpingHand hand, Waits waits,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable, IDisposable
{
    public const float Patience = 2;

    /// <summary>
    /// Same key as in FirstSteps, so a squish recorded by either class counts for both.
    /// </summary>
    public const string Squished = "FIRST_STEPS/SQUISHED";

    private static readonly Vector2 Cheek = new(508, 448), Pulled = new(620, 468);

    /// <summary>
    /// The mood context alone isn't enough: another root screen may be in front of the home.
    /// </summary>
    private bool IsWithPet => screens.Current is VivarokScreen && contexts.CurrentContext?.ContextType == ContextType.Mood;

    public void Initialize()
    {
        if (preferences.Has(Squished))
            return;
        squishing.OnSquishingStart.AddListener(OnSquished);
        waits.Forget(LeadToPet);
    }

    public void Dispose() => squishing.OnSquishingStart.RemoveListener(OnSquished);

    private void OnSquished(ManualSquishingEvent squish)
    {
        preferences.SetInt(Squished, 1);
        hand.Leave();
    }

    private async Task LeadToPet()
    {
        await waits.Delay(Patience);
        // Asked again because a squish during the delay already makes the hint needless.
        if (!preferences.Has(Squished))
            hand.Drag(() => IsWithPet ? Cheek : null, () => Pulled);
    }
}
