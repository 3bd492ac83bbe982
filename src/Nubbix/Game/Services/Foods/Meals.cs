using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Contexts.ActivationListeners;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.Home;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Game.Services.Foods;

/// <summary>
/// What the pet is being given. Food in the player's hand can't be given twice; it leaves the stock when the pet has eaten it.
/// A meal goes on when its screen closes, and ends with the home: then the food is still there at the next start.
/// </summary>
public sealed class Meals(IFoodService foods, VivarokInstance vivarok, SignalBus signals, Container container, Content content, Waits waits)
{
    private readonly Dictionary<FoodType, int> _taken = [];

    /// <summary>How many are left to take.</summary>
    public int Left(FoodType type) => foods.GetFoodRecordByType(type).Count - _taken.GetValueOrDefault(type);

    public bool TryTake(FoodType type)
    {
        if (Left(type) < 1)
            return false;
        _taken[type] = _taken.GetValueOrDefault(type) + 1;
        return true;
    }

    public void PutBack(FoodType type) => _taken[type]--;

    /// <summary>Puts taken food into the pet's mouth.</summary>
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
