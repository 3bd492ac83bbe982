using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>The pet has eaten something that the player gave it.</summary>
public readonly record struct FoodEatenEvent(FoodType Type);

/// <summary>Feeding ends when the fridge is empty or the pet nearly full.</summary>
public sealed class SatietyActivationListener(SignalBus signals, ContextControlSystem contexts, IFoodService foods) : IInitializable
{
    private const float NearlyFull = 0.9f;

    public void Initialize() => signals.Subscribe<FoodEatenEvent>(OnFoodEaten);

    private void OnFoodEaten()
    {
        contexts.ActivateContext();
        if (foods.GetFoodRecordsCount() < 1 || contexts.Property?.Progress > NearlyFull)
            contexts.DeactivateContext();
    }
}

public static class SatietyActivationListenerInstaller
{
    public static void Install(Container container) => container.Single<SatietyActivationListener>();
}
