/*
 * Runs two independent loops of guidance that share their progress through two preference keys.
 * Initialize subscribes to squishing and eating, whose handlers set the keys, and starts both
 * tasks. LeadToPet makes one offer of the hand after a delay, whereas LeadToFood keeps reminding
 * until the first meal. Dispose removes both subscriptions.
 */
using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Vivarok;

/// <summary>Leads a newcomer without a word: a hand pulls at the pet's cheek until the player does so himself, and then the way to its food draws attention until it has been fed.</summary>
public sealed class FirstSteps(
    Preferences preferences, SignalBus signals, ManualSquishingManager squishing, ContextControlSystem contexts, IPropertiesService properties,
    BottomPanel panel, HelpingHand hand, Waits waits) : IInitializable, IDisposable
{
    public const float Patience = 2;

    private const string Squished = "FIRST_STEPS/SQUISHED", Fed = "FIRST_STEPS/FED";
    private const float Pause = 6;

    private static readonly Vector2 Cheek = new(508, 448), Pulled = new(620, 468);

    private bool HasSquished => preferences.Has(Squished);
    private bool HasFed => preferences.Has(Fed);
    private bool IsWithPet => contexts.CurrentContext?.ContextType == ContextType.Mood;
    private bool IsHungry => properties.PropertiesSet.Get(PropertyType.Satiety)!.Progress <= SatietyActivationListener.NearlyFull;

    public void Initialize()
    {
        squishing.OnSquishingStart.AddListener(OnSquished);
        signals.Subscribe<FoodEatenEvent>(OnFed);
        waits.Forget(LeadToPet);
        waits.Forget(LeadToFood);
    }

    public void Dispose()
    {
        squishing.OnSquishingStart.RemoveListener(OnSquished);
        signals.Unsubscribe<FoodEatenEvent>(OnFed);
    }

    /// <summary>
    /// Runs on every squish, not just the first; writing the same value again changes nothing.
    /// </summary>
    private void OnSquished(ManualSquishingEvent squish)
    {
        preferences.SetInt(Squished, 1);
        hand.Leave();
    }

    private void OnFed() => preferences.SetInt(Fed, 1);

    private async Task LeadToPet()
    {
        await waits.Delay(Patience);
        // Checked after the delay, because the player may have squished the pet meanwhile. The
        // start point is a function, so the context is looked up when the hand asks for it, not
        // now.
        if (!HasSquished)
            hand.Drag(() => IsWithPet ? Cheek : null, () => Pulled);
    }

    private async Task LeadToFood()
    {
        while (!HasFed)
        {
            await waits.Delay(Pause);
            // HasFed is tested again because the meal may have come during the pause. Food is
            // suggested only after the first squish, so the two hints don't compete.
            if (HasSquished && !HasFed && IsHungry && IsWithPet)
                panel.HighlightProperty(ContextType.Satiety);
        }
    }
}
