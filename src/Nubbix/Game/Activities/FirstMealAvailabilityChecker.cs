using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Activities;

/// <summary>A newcomer's first wish is a meal, long before the pet is hungry.</summary>
public sealed class FirstMealAvailabilityChecker : IGameActivityAvailabilityChecker
{
    public const string Fed = "FIRST_STEPS/FED";

    private readonly Preferences _preferences;
    private readonly IPropertiesService _properties;

    public FirstMealAvailabilityChecker(Preferences preferences, IPropertiesService properties, SignalBus signals)
    {
        (_preferences, _properties) = (preferences, properties);
        signals.Subscribe<FoodEatenEvent>(() => preferences.SetInt(Fed, 1));
    }

    public GameActivityType ActivityType => GameActivityType.Satiety;

    public bool Check() => !_preferences.Has(Fed) && _properties.PropertiesSet.Get<SatietyProperty>()!.Progress <= SatietyActivationListener.NearlyFull;
}
