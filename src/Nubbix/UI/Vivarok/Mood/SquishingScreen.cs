namespace Nubbix.UI.Vivarok;

/// <summary>A close-up of the pet for squishing, with the panels hidden.</summary>
public sealed class SquishingScreen : CareScreen
{
    private const float CloseUp = 7.2f, Usual = 8.5f, ApproachTime = 0.25f;

    [Inject] private readonly BottomPanel _bottomPanel = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;
    [Inject(GameplayCameraInstaller.AdjusterId)] private readonly CameraAdjuster _camera = null!;
    [Inject] private readonly ContextSwitchPanel _contextSwitchPanel = null!;

    public SquishingScreen() => HeaderSetup = HeaderSetup.ClosedBy(Close);

    public override HeaderSetup HeaderSetup { get; }

    public static RectNode Template() => new RectNode("Squishing", new SquishingScreen(), new CanvasGroup()).Stretch();

    protected override void OnWake()
    {
        _bottomPanel.HidePanel();
        _sidePanel.HidePanel();
        _contextSwitchPanel.HidePanel();
        _camera.AdjustSize(CloseUp, animated: true, ApproachTime, force: false);
    }

    protected override void OnDestroy()
    {
        _bottomPanel.ShowPanel();
        _sidePanel.ShowPanel();
        _contextSwitchPanel.ShowPanel();
        _camera.AdjustSize(Usual, animated: true, ApproachTime, force: false);
    }
}
