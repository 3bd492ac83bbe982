using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Arrows at both sides that walk through the pet's needs, where no panel along the lower edge has them all.</summary>
public sealed class ContextSwitchPanel : Component
{
    [Inject] private readonly ContextControlSystem _contextControlSystem = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly SignalBus _signalBus = null!;

    private Button _leftButton = null!;
    private Button _rightButton = null!;

    public static RectNode Template() => new RectNode("Arrows", new ContextSwitchPanel(), Arrow("left", 0), Arrow("right", 1)).Stretch();

    public void ShowPanel()
    {
        foreach (var animation in Node.GetInChildren<ComponentOffsetAnimation>())
            animation.Play();
    }

    public void HidePanel()
    {
        foreach (var animation in Node.GetInChildren<ComponentOffsetAnimation>())
            animation.PlayBackwards();
    }

    protected override void OnWake()
    {
        (_leftButton, _rightButton) = (Node.Find("left")!.Get<Button>()!, Node.Find("right")!.Get<Button>()!);
        _leftButton.Clicked += () => Waits.Forget(_contextControlSystem.ActivatePrevContext());
        _rightButton.Clicked += () => Waits.Forget(_contextControlSystem.ActivateNextContext());
        _signalBus.Subscribe<TutorialStepCompleted>(OnStepCompleted, Lifetime);
        OnStepCompleted();
    }

    protected override void OnUpdate() =>
        (_leftButton.IsInteractable, _rightButton.IsInteractable) = (_contextControlSystem.IsPrevAvailable, _contextControlSystem.IsNextAvailable);

    /// <summary>The arrows come when the player knows every need.</summary>
    private void OnStepCompleted() => Node.IsActive = !_remoteConfig.GetValue("useBottomTabbar").BoolValue
        && _tutorialService.IsStepCompleted(TutorialStep.EnergyContext) && _tutorialService.IsGameFlowTutorialCompleted();

    private static RectNode Arrow(string side, int anchor)
    {
        var inwards = 1 - 2 * anchor;
        var node = new RectNode(side, new Button { Style = PressStyle.Squeeze }, new ButtonSound(), new ComponentOffsetAnimation { FromOffset = new Vector3(-160 * inwards, 0, 0) },
            new RectNode("Face", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 30 }) { SizeDelta = new Vector2(60) },
            Icon.Template(side, Look.Ink, 36)) { SizeDelta = new Vector2(84, 120) };
        (node.Anchor, node.AnchoredPosition) = (new Vector2(anchor, 0), new Vector2(42 * inwards, 560));
        return node;
    }
}

public static class ContextSwitchPanelInstaller
{
    public static RectNode Install(Container container)
    {
        var panel = ContextSwitchPanel.Template();
        container.Value(panel.Get<ContextSwitchPanel>()!);
        return panel;
    }
}
