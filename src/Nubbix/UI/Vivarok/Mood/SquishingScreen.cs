namespace Nubbix.UI.Vivarok;

/// <summary>Only the pet, to be squished from close by, and a way back.</summary>
public sealed class SquishingScreen : FadingStackScreen
{
    [Inject] private readonly Header _header = null!;
    [Inject] private readonly BottomPanel _bottomPanel = null!;
    [Inject(GameplayCameraInstaller.AdjusterId)] private readonly CameraAdjuster _camera = null!;
    [Inject] private readonly ContextSwitchPanel _contextSwitchPanel = null!;

    private const float CloseUp = 7.2f, Usual = 8.5f, ApproachTime = 0.25f;

    private readonly HeaderSetup _headerSetup;

    public SquishingScreen() => _headerSetup = new(headerEnabled: true, experienceBarEnabled: true, lootBoxPanelEnabled: true, rightButtonEnabled: true,
        propertiesPanelEnabled: false, LootBoxPanelPosition.Center, HandleClosePress);

    public static RectNode Template()
    {
        var node = new RectNode("Squishing", new SquishingScreen(), new CanvasGroup());
        node.Stretch();
        return node;
    }

    protected override void OnWake()
    {
        _header.AddVisualSetup(_headerSetup);
        _bottomPanel.HidePanel();
        _contextSwitchPanel.HidePanel();
        _camera.AdjustSize(CloseUp, animated: true, ApproachTime, force: false);
    }

    protected override void OnDestroy()
    {
        _header.RemoveVisualSetup(_headerSetup);
        _bottomPanel.ShowPanel();
        _contextSwitchPanel.ShowPanel();
        _camera.AdjustSize(Usual, animated: true, ApproachTime, force: false);
    }

    private void HandleClosePress()
    {
        if (Navigator.Current == this)
            Navigator.ReplaceWith<MoodScreen>();
    }
}
