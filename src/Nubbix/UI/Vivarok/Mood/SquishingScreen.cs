namespace Nubbix.UI.Vivarok;

/// <summary>A close-up of the pet for squishing, with the panels hidden.</summary>
public sealed class SquishingScreen : CareScreen
{
    private const float CloseUp = 7.2f;

    [Inject] private readonly BottomPanel _bottomPanel = null!;
    [Inject] private readonly SideButtonsPanel _sidePanel = null!;
    [Inject] private readonly ContextSwitchPanel _contextSwitchPanel = null!;
    [Inject(GameplayCameraInstaller.AdjusterId)] private readonly CameraAdjuster _camera = null!;

    private CameraAdjustingManager _zoom = null!;

    public SquishingScreen() => HeaderSetup = HeaderSetup.ClosedBy(Close);

    public override HeaderSetup HeaderSetup { get; }

    public static RectNode Template() => new RectNode("Squishing", new SquishingScreen(), new CanvasGroup()).Stretch();

    public override void OnAppear(Action? onComplete)
    {
        _bottomPanel.HidePanel();
        _sidePanel.HidePanel();
        _contextSwitchPanel.HidePanel();
        _zoom = new CameraAdjustingManager(_camera, CloseUp);
        _zoom.Initialize();
        base.OnAppear(onComplete);
    }

    /// <summary>Restores panels and camera before the next screen appears, as that screen may change them again.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        _bottomPanel.ShowPanel();
        _sidePanel.ShowPanel();
        _contextSwitchPanel.ShowPanel();
        _zoom.Dispose();
        base.OnDisappear(onComplete);
    }
}
