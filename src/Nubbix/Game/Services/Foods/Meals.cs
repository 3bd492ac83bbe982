using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Services.Foods;

/// <summary>
/// Reserves food while the player holds it, and removes it from the stock only once the pet has eaten it. A meal continues after its screen closes; if the home
/// unloads first, the food stays in stock.
/// </summary>
public sealed class Meals(IFoodService foods, VivarokInstance vivarok, SignalBus signals, Container container, Content content, Waits waits)
{
    private readonly Dictionary<FoodType, int> _taken = [];

    /// <summary>Returns the count in stock minus the reserved pieces.</summary>
    public int Left(FoodType type) => foods.GetFoodRecordByType(type).Count - _taken.GetValueOrDefault(type);

    public bool TryTake(FoodType type)
    {
        if (Left(type) < 1)
            return false;
        _taken[type] = _taken.GetValueOrDefault(type) + 1;
        return true;
    }

    public void PutBack(FoodType type) => _taken[type]--;

    /// <summary>Feeds the pet a piece reserved with TryTake.</summary>
    public void Serve(FoodType type) => waits.Forget(Eat(type));

    private async Task Eat(FoodType type)
    {
        try
        {
            // a pet that sleeps or is being squished can't chew
            while (vivarok.StateMachine!.CurrentState is BodyInteractionState or SleepState)
                await waits.NextFrame();
            await Command.Create<Feed>(container, type, () => PetEffects.Crumbs(content)).Execute();
            foods.RemoveFood(type);
        }
        finally
        {
            PutBack(type);
        }
        signals.Fire(new FoodEatenEvent(type));
    }
}
