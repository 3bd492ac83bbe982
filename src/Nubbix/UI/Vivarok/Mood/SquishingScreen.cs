namespace Nubbix.UI.Vivarok;

/// <summary>A close-up of the pet for squishing, with the panels hidden.</summary>
public sealed class SquishingScreen : CareScreen
{
    private const float CloseUp = 7.2f;

    [Inject] private readonly BottomPanel _bottomPanel = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;
    [Inject] private readonly ContextSwitchPanel _contextSwitchPanel = null!;

    public SquishingScreen() => HeaderSetup = HeaderSetup.ClosedBy(Close);

    public override HeaderSetup HeaderSetup { get; }

    public static RectNode Template(Container scope)
    {
        GameplayCameraAdjusterInstaller.Install(scope, CloseUp);
        return new RectNode("Squishing", new SquishingScreen(), new CanvasGroup()).Stretch();
    }

    protected override void OnWake()
    {
        _bottomPanel.HidePanel();
        _sidePanel.HidePanel();
        _contextSwitchPanel.HidePanel();
    }

    protected override void OnDestroy()
    {
        _bottomPanel.ShowPanel();
        _sidePanel.ShowPanel();
        _contextSwitchPanel.ShowPanel();
    }
}
