using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.Melting;

namespace Nubbix.UI.Fridge;

/// <summary>Lesson in which the tutorial hand taps the first jelly until the player opens the melting screen with any of them.</summary>
public sealed class SubstanceChoosingTutorialManager(
    HelpingHand hand, RectNode shelf, ITutorialService tutorial, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable, ITickable
{
    public void Initialize() => hand.Tap(() => (shelf.Children.FirstOrDefault() as RectNode)?.MiddleOnScreen);

    public void Tick()
    {
        if (screens.Current is not MeltingScreen)
            return;
        tutorial.SetStepCompleted(TutorialStep.SubstanceChoosing);
        hand.Leave();
    }
}
