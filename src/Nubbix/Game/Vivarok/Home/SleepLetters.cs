/*
 * Waits for the animator's "Snore" event, attaches a letter to the left of the pet's forehead and
 * destroys it after a fixed time. Each snore runs its own Rise, so letters overlap when snores
 * follow within 3.5 seconds.
 */
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// A letter rises with every snore.
public sealed class SleepLetters(Content content) : Component
{
    private const float Life = 3.5f;

    private VivarokView _view = null!;

    protected override void OnStart()
    {
        _view = Node.Get<VivarokView>()!;
        _view.Animator.Reached += OnReached;
    }

    private void OnReached(string moment)
    {
        if (moment == "Snore" && _view.GetKeyPoint(KeyPointType.ForeheadLeft) is { } place)
            Waits.Forget(Rise(place));
    }

    private async Task Rise(UpdateableMeshKeyPoint place)
    {
        var letter = place.Attach(PetEffects.SleepLetter(content));
        await Waits.Delay(Life);
        letter.Destroy();
    }
}
