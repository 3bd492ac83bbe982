using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>Fired when the pet has eaten food that the player gave it.</summary>
public readonly record struct FoodEatenEvent(FoodType Type);

/// <summary>Activates the satiety context on feeding, and deactivates it when the fridge is empty or the pet is nearly full.</summary>
public sealed class SatietyActivationListener(SignalBus signals, ContextControlSystem contexts, IFoodService foods) : IInitializable
{
    private const float NearlyFull = 0.9f;

    public void Initialize() => signals.Subscribe<FoodEatenEvent>(OnFoodEaten);

    private void OnFoodEaten()
    {
        // the player may have left while the pet was still chewing
        if (contexts.CurrentContext?.ContextType != ContextType.Satiety)
            return;
        contexts.ActivateContext();
        if (foods.GetFoodRecordsCount() < 1 || contexts.Property?.Progress > NearlyFull)
            contexts.DeactivateContext();
    }
}

public static class SatietyActivationListenerInstaller
{
    public static void Install(Container container) => container.Single<SatietyActivationListener>();
}
