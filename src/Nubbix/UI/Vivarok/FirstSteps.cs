using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Squishing.Manual;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Vivarok;

/// <summary>Leads a newcomer without a word: when the pet has been squished for the first time, the way to its food draws attention until it has been fed.</summary>
public sealed class FirstSteps(
    Preferences preferences, SignalBus signals, ManualSquishingManager squishing, ContextControlSystem contexts, IPropertiesService properties, BottomPanel panel, Waits waits) : IInitializable, IDisposable
{
    private const string Squished = "FIRST_STEPS/SQUISHED", Fed = "FIRST_STEPS/FED";
    private const float Pause = 6;

    public bool HasSquished => preferences.Has(Squished);
    private bool HasFed => preferences.Has(Fed);
    private bool IsHungry => properties.PropertiesSet.Get(PropertyType.Satiety)!.Progress <= SatietyActivationListener.NearlyFull;

    public void Initialize()
    {
        squishing.OnSquishingStart.AddListener(OnSquished);
        signals.Subscribe<FoodEatenEvent>(OnFed);
        waits.Forget(LeadToFood);
    }

    public void Dispose()
    {
        squishing.OnSquishingStart.RemoveListener(OnSquished);
        signals.Unsubscribe<FoodEatenEvent>(OnFed);
    }

    private void OnSquished(ManualSquishingEvent squish) => preferences.SetInt(Squished, 1);
    private void OnFed() => preferences.SetInt(Fed, 1);

    private async Task LeadToFood()
    {
        while (!HasFed)
        {
            await waits.Delay(Pause);
            if (HasSquished && !HasFed && IsHungry && contexts.CurrentContext?.ContextType == ContextType.Mood)
                panel.HighlightProperty(ContextType.Satiety);
        }
    }
}
