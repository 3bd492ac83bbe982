using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>
/// Introduces the pet's needs one by one: the next appears when the player has learnt to meet the one before, and a hand
/// leads him to it. The bubble beside the pet speaks of the same need at the same time.
/// </summary>
public sealed class BaseContextTutorialManager(
    HelpingHand hand, BottomPanel bottomPanel, Header header, InfoBubblePanel bubble, ContextControlSystem contexts, ITutorialService tutorial, IRemoteConfigService remoteConfig,
    SignalBus signals, Scene scene, [Inject(NavigatorId.RootScreens)] StackNavigator screens) : IInitializable
{
    private readonly Introduction[] _introductions =
    [
        new(ContextType.Mood, TutorialStep.MoodContext, FirstLessons.Detour(remoteConfig) is { } detour ? [TutorialStep.Squishing, detour] : [TutorialStep.Squishing]),
        new(ContextType.Satiety, TutorialStep.SatietyContext, TutorialStep.Feeding),
        new(ContextType.Hygiene, TutorialStep.HygieneContext, TutorialStep.Washing),
        new(ContextType.Energy, TutorialStep.EnergyContext, TutorialStep.Sleeping, TutorialStep.TimeSkip),
    ];

    /// <summary>At the icon's corner: the player should still see it, and the name below.</summary>
    private static readonly Vector2 Edge = new(34, 26);

    private ContextType _newest;

    private bool IsThere => contexts.CurrentContext?.ContextType == _newest;

    /// <summary>Wherever the needs are shown.</summary>
    private IEnumerable<PropertyLevelView> Views => bottomPanel.Views.Concat(header.PropertiesPanel.Views);

    /// <summary>To the newest need.</summary>
    private PropertyLevelView? Way => Views.FirstOrDefault(view => view.Need.Context == _newest && view.Node.IsActiveInTree);

    /// <summary>At the newest need the bubble speaks only of a step outside the home that the lesson waits for.</summary>
    private Vector2? Target => IsThere ? bubble.Place : Way?.Face.MiddleOnScreen;

    public void Initialize()
    {
        signals.Subscribe<TutorialStepCompleted>(Advance);
        Advance();
        hand.Tap(() => screens.Front is VivarokScreen ? Target + Edge : null);
        if (remoteConfig.GetValue("useVivarokTutorialOverlay").BoolValue)
            scene.Root.Add(Shade.Template(hand));
    }

    private void Advance()
    {
        var current = Array.FindIndex(_introductions, introduction => !tutorial.IsStepCompleted(introduction.Step));
        if (current < 0)
            hand.Leave();
        else if (_introductions[current].Deeds.All(tutorial.IsStepCompleted))
            // which is heard here again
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
        if (!IsThere)
            Way?.Highlight();
    }

    private sealed record Introduction(ContextType Context, TutorialStep Step, params IReadOnlyList<TutorialStep> Deeds);
}
