/*
 * Follows the state machine on every update and keeps a food model at the pet's chin while the
 * current state is an EatingState. Hold swaps the model when the meal changes, and OnUpdate
 * shrinks it as the meal progresses.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// What the pet eats is in its paws, and gets smaller with every bite.
public sealed class Snack(Content content) : Component
{
    private const float Size = 0.72f, Bites = 6, Quickness = 14;

    [Inject] private readonly VivarokInstance _instance = null!;

    private EatingState? _meal;
    private Node? _food;

    protected override void OnUpdate()
    {
        var meal = _instance.StateMachine?.CurrentState as EatingState;
        if (meal != _meal)
            Hold(meal);
        if (_food is null)
            return;
        // Rounds progress down to whole bites: at 0.5, three of six are gone and the target size
        // is 0.36.
        var left = Size * (1 - MathF.Floor(_meal!.Progress * Bites) / Bites);
        // The exponential makes the shrinking equally quick at any frame rate.
        _food.Scale = Vector3.Lerp(_food.Scale, new Vector3(left), 1 - MathF.Exp(-Quickness * Clock.Delta));
    }

    private void Hold(EatingState? meal)
    {
        // Must run before _meal is replaced, because the old meal names the model to release.
        if (_food is not null)
        {
            _food.Destroy();
            content.Release<Model>(ModelOf(_meal!));
        }
        (_meal, _food) = (meal, null);
        if (meal is null || Node.Get<VivarokView>()!.GetKeyPoint(KeyPointType.ChinCenter) is not { } chin)
            return;
        _food = content.Load<Model>(ModelOf(meal)).Build("Snack");
        (_food.Position, _food.Scale) = (new Vector3(0, -0.35f, 1.1f), Vector3.Zero);
        chin.Attach(_food);
    }

    private static string ModelOf(EatingState meal) => $"models/foods/{meal.FoodType.ToString().ToLowerInvariant()}";
}
