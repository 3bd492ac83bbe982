/*
 * Has a helping hand drag the pet's cheek on the mood screen, and completes the Squishing step
 * once the mood level exceeds 0.99. Initialize subscribes to the level, then gives the hand
 * callbacks that supply its start and end points, with a null start while the wrong screen is in
 * front or the step is done.
 */
using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>The squishing tutorial: a hand pulls the pet's cheek until the player has filled its mood.</summary>
public sealed class SquishingTutorialManager(
    HelpingHand hand, ITutorialService tutorial, IPropertiesService properties, Lifetime life,
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, [Inject(NavigatorId.Vivarok)] StackNavigator careScreens) : IInitializable
{
    private const float Happy = 0.99f;

    private static readonly Vector2 Cheek = new(508, 448), Pulled = new(620, 468);

    private AbstractProperty Mood => properties.PropertiesSet.Get(PropertyType.Mood)!;
    private bool IsWithPet => screens.Front is VivarokScreen { HasAppeared: true } && careScreens.Current is MoodScreen;

    public void Initialize()
    {
        Mood.Level.AddOnChangeListener(MoodPropertyChange, life);
        // The listener hears only changes, so a mood already above Happy is checked here.
        MoodPropertyChange(Mood.Level.Value, 0);
        hand.Drag(() => IsWithPet && !tutorial.IsStepCompleted(TutorialStep.Squishing) ? Cheek : null, () => Pulled);
    }

    private void MoodPropertyChange(float progress, float oldProgress)
    {
        if (progress > Happy)
            tutorial.SetStepCompleted(TutorialStep.Squishing);
    }
}
