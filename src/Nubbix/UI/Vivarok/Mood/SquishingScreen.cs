namespace Nubbix.UI.Vivarok;

/// <summary>A close-up of the pet for squishing, without the arrows that lead to the other needs.</summary>
public sealed class SquishingScreen : CareScreen
{
    private const float CloseUp = 7.2f;

    [Inject] private readonly ContextSwitchPanel _contextSwitchPanel = null!;
    [Inject(GameplayCameraInstaller.AdjusterId)] private readonly CameraAdjuster _camera = null!;

    private CameraAdjustingManager _zoom = null!;

    public SquishingScreen() => HeaderSetup = HeaderSetup.ClosedBy(Close);

    public override HeaderSetup HeaderSetup { get; }

    public static RectNode Template() => new RectNode("Squishing", new SquishingScreen(), new CanvasGroup()).Stretch();

    public override void OnAppear(Action? onComplete)
    {
        _contextSwitchPanel.HidePanel();
        _zoom = new CameraAdjustingManager(_camera, CloseUp);
        _zoom.Initialize();
        base.OnAppear(onComplete);
    }

    /// <summary>Restores arrows and camera before the next screen appears, as that screen may change them again.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        _contextSwitchPanel.ShowPanel();
        _zoom.Dispose();
        base.OnDisappear(onComplete);
    }
}
