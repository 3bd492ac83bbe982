using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>
/// Introduces the pet's needs one by one. When a need's lessons are done, the next need's gauge appears, and the tutorial hand points at an arrow button that opens
/// its care screen. The bubble beside the pet suggests that need too.
/// </summary>
public sealed class BaseContextTutorialManager(
    HelpingHand hand, BottomPanel bottomPanel, Header header, InfoBubblePanel bubble, TargetGameActivityMonitor activities, ContextControlSystem contexts, ITutorialService tutorial,
    IRemoteConfigService remoteConfig, SignalBus signals, Scene scene, Waits waits, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable, ITickable
{
    private readonly Introduction[] _introductions =
    [
        new(ContextType.Mood, TutorialStep.MoodContext, FirstLessons.Detour(remoteConfig) is { } detour ? [TutorialStep.Squishing, detour] : [TutorialStep.Squishing]),
        new(ContextType.Satiety, TutorialStep.SatietyContext, TutorialStep.Feeding),
        new(ContextType.Hygiene, TutorialStep.HygieneContext, TutorialStep.Washing),
        new(ContextType.Energy, TutorialStep.EnergyContext, TutorialStep.Sleeping, TutorialStep.TimeSkip),
    ];

    /// <summary>Offset of the tutorial hand's fingertip from its target, in UI units, so that the hand doesn't hide the target's picture.</summary>
    private static readonly Vector2 Edge = new(-14, -32);

    /// <summary>Seconds from the appearance of the hand's target to that of the hand.</summary>
    private const float HandDelay = 0.5f;

    private readonly Surface _arrowFace = new() { Radius = 32 };

    private ContextType _newest;

    private RectNode Arrow => _arrowFace.Rect;

    /// <summary>
    /// Where the hand points: at the arrow button or, while that is hidden, at the bubble beside the pet, which then suggests a lesson outside the home. The config may
    /// end the main tutorial with such a lesson, after all needs are known.
    /// </summary>
    private Vector2? Target =>
        screens.Front is not VivarokScreen ? null : Arrow.IsActive ? Arrow.MiddleOnScreen : tutorial.IsGameFlowTutorialCompleted() ? null : bubble.Place;

    public void Initialize()
    {
        scene.Root.Add(new RectNode("Lesson arrow", new Canvas { Order = CanvasOrder.Buttons }, ContextSwitchPanel.TutorialArrow(_arrowFace)));
        Arrow.Get<Button>()!.Clicked += () => waits.Forget(contexts.ActivateSpecificContext(_newest, true));
        signals.Subscribe<TutorialStepCompleted>(Advance);
        Advance();
        hand.TapOnAppearance(() => Target + Edge, HandDelay);
        if (remoteConfig.GetValue("useVivarokTutorialOverlay").BoolValue)
            scene.Root.Add(new Shade(hand, darkest: 0.706f, darkeningTime: 7)
            {
                Delay = HandDelay, BlocksPresses = () => bubble.Place is not null && activities.TargetActivityType != GameActivityType.Camera,
            }.Template());
    }

    public void Tick() => Arrow.IsActive = _newest != ContextType.None && contexts.CurrentContext is { } current && current.ContextType != _newest;

    private void Advance()
    {
        var current = Array.FindIndex(_introductions, introduction => !tutorial.IsStepCompleted(introduction.Step));
        if (current < 0)
            _newest = ContextType.None;
        else if (_introductions[current].RequiredSteps.All(tutorial.IsStepCompleted))
            // this fires TutorialStepCompleted, which calls Advance again
            tutorial.SetStepCompleted(_introductions[current].Step);
        else if (_introductions[current].Context != _newest)
            Introduce(current);
    }

    private void Introduce(int index)
    {
        var known = _introductions[..(index + 1)].Select(introduction => introduction.Context).ToArray();
        _newest = known[^1];
        header.PropertiesPanel.SetActiveProperties(known);
        bottomPanel.SetActiveProperties(known);
        _arrowFace.Color = Need.All.First(need => need.Context == _newest).Color;
    }

    private sealed record Introduction(ContextType Context, TutorialStep Step, params IReadOnlyList<TutorialStep> RequiredSteps);
}
