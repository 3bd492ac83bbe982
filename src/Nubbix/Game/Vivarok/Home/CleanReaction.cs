using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Home;

/// <summary>Plays the pet's happy reaction to being clean: a nod and a burst of stars.</summary>
public sealed class CleanReaction(VivarokInstance vivarok, Content content, Waits waits)
{
    private const float Length = 2.2f;

    public void Show() => waits.Forget(Shine());

    private async Task Shine()
    {
        var view = vivarok.View!;
        view.Animator.SetTrigger(AnimatorTriggers.Agrees);
        var stars = view.GetKeyPoint(KeyPointType.ForeheadCenter)!.Attach(PetEffects.Stars(content));
        stars.Position += new Vector3(0, 0, 1.5f);
        await waits.Delay(Length);
        stars.Destroy();
    }
}
