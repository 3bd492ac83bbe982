using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Melting;

/// <summary>Lesson in which the tutorial hand circles over the jelly until the first food is melted out.</summary>
public sealed class MeltingTutorialManager(HelpingHand hand, MeltingScreen screen, ITutorialService tutorial, Lifetime life) : IInitializable
{
    private static readonly Vector2 Jelly = new(360, 590), Reach = new(140, 100);

    public void Initialize()
    {
        screen.OnFinishMelt.AddListener(Complete, life);
        hand.Rub(() => Jelly, () => Jelly, Reach);
    }

    private void Complete()
    {
        tutorial.SetStepCompleted(TutorialStep.Melting);
        hand.Leave();
    }
}
