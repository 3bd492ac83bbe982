/*
 * Lets the player step through the care contexts with two arrow buttons. The installer builds both
 * arrows at a height that depends on the "useBottomTabbar" setting and registers the panel in the
 * container. Clicks go straight to ContextControlSystem, whose answers also decide at every update
 * which arrow can be pressed. Two independent conditions govern visibility: tutorial progress
 * switches the whole node on or off, while ShowPanel and HidePanel only set a flag that the
 * bindings from OnStart turn into slides.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>Two arrows that step through the care screens. They sit at the ends of the bottom panel or, if there is no such panel, at both sides of the pet.</summary>
public sealed class ContextSwitchPanel(RectNode left, RectNode right) : DataBindingView
{
    private const float BesidePet = 548, AboveItsHand = 710;

    private static readonly Vector2 Size = new(68, 120);

    /// <summary>
    /// Read while the component is constructed, so both nodes must already carry a Button, as those
    /// from Arrow do.
    /// </summary>
    private readonly Button _leftButton = left.Get<Button>()!, _rightButton = right.Get<Button>()!;

    [Inject] private readonly ContextControlSystem _contextControlSystem = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;
    [Inject] private readonly SignalBus _signalBus = null!;

    private bool _isHidden;

    public int ContextIndex => _contextControlSystem.CurrentIndex;

    public static RectNode Template(bool hasBottomPanel)
    {
        var y = hasBottomPanel ? BottomPanel.Middle : BesidePet;
        var (left, right) = (Arrow("left", 0, y), Arrow("right", 1, y));
        return new RectNode("Arrows", new ContextSwitchPanel(left, right), left, right).Stretch();
    }

    /// <summary>Builds the large arrow to the next need, which the main tutorial shows in place of the two normal arrows.</summary>
    public static RectNode TutorialArrow(Surface face) =>
        new("Next", new Button(), new ButtonSound(), face, new ComponentScaleAnimation(), Icon.Template("right", Color.White, 60).In(2, 4))
            { Anchor = Vector2.UnitX, AnchoredPosition = new Vector2(-66, AboveItsHand), SizeDelta = new Vector2(100), IsActive = false };

    public void ShowPanel() => _isHidden = false;
    public void HidePanel() => _isHidden = true;

    public Task ActivateDefaultContext() => _contextControlSystem.ActivateDefault();

    protected override void OnWake()
    {
        _leftButton.Clicked += () => Waits.Forget(_contextControlSystem.ActivatePrevContext());
        _rightButton.Clicked += () => Waits.Forget(_contextControlSystem.ActivateNextContext());
        _signalBus.Subscribe<TutorialStepCompleted>(OnStepCompleted, Lifetime);
        // The signal only reports steps completed from now on, so progress made earlier is applied
        // here.
        OnStepCompleted();
    }

    protected override void OnStart()
    {
        // The left arrow also gives way while the side panel reaches it; the right one depends on
        // the flag alone.
        BindData(() => !_isHidden && !_sidePanel.Reaches(left), isShown => Slide(left, isShown));
        BindData(() => !_isHidden, isShown => Slide(right, isShown));
    }

    protected override void OnUpdate() =>
        (_leftButton.IsInteractable, _rightButton.IsInteractable) = (_contextControlSystem.IsPrevAvailable, _contextControlSystem.IsNextAvailable);

    /// <summary>Shows the arrows once the tutorial has introduced every need or, if "fullVivarokTutorial" is set, once the whole main tutorial is done.</summary>
    private void OnStepCompleted() => Node.IsActive = _tutorialService.IsStepCompleted(TutorialStep.EnergyContext)
        && (_tutorialService.IsGameFlowTutorialCompleted() || !_remoteConfig.GetValue("fullVivarokTutorial").BoolValue);

    /// <summary>
    /// Plays the node's offset animation forwards to bring it in and backwards to move it out. The
    /// node must have a ComponentOffsetAnimation, or the lookup gives null and the call fails.
    /// </summary>
    public static void Slide(RectNode button, bool isShown)
    {
        var animation = button.Get<ComponentOffsetAnimation>()!;
        if (isShown)
            animation.Play();
        else
            animation.PlayBackwards();
    }

    private static RectNode Arrow(string side, int anchor, float y)
    {
        // Points from the arrow's edge towards the middle: 1 for anchor 0, -1 for anchor 1.
        // Multiplying by it mirrors the layout, so the arrow is placed at 34 from the left edge or
        // -34 from the right one, and its slide starts 160 further out on its own side.
        var inwards = 1 - 2 * anchor;
        var (face, icon) = (new RectNode("Face", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 27 }).Sized(54, 60), Icon.Template(side, Look.Ink, 32));
        (face.AnchoredPosition, icon.AnchoredPosition) = (new Vector2(3 * inwards, 0), new Vector2(3 * inwards, 2));
        return new RectNode(side, new Button { Style = PressStyle.Squeeze }, new ButtonSound(), new ComponentOffsetAnimation { FromOffset = new Vector3(-160 * inwards, 0, 0) }, face, icon)
            { Anchor = new Vector2(anchor, 0), AnchoredPosition = new Vector2(Size.X / 2 * inwards, y), SizeDelta = Size };
    }
}

public static class ContextSwitchPanelInstaller
{
    public static RectNode Install(Container container)
    {
        var panel = ContextSwitchPanel.Template(container.Resolve<IRemoteConfigService>().GetValue("useBottomTabbar").BoolValue);
        container.Value(panel.Get<ContextSwitchPanel>()!);
        return panel;
    }
}
