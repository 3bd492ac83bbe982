using System.Numerics;
using Nubbix.UI.Tasks;

namespace Nubbix.UI;

/// <summary>The bar at the top of the window. It shows what the frontmost screen's HeaderSetup specifies, unless a feature has added an override.</summary>
public sealed class Header : DataBindingView
{
    private const float LootBoxPanelCenterPosX = -8;
    private const float LootBoxPanelRightPosX = -80;

    /// <summary>Distance between the header's two lines. The second holds what doesn't fit beside the need gauges.</summary>
    private const float LineHeight = 96;

    private const float MoveDuration = 0.3f;
    private const float PropertiesDelay = 0.4f;
    private const float ButtonDuration = 0.2f;
    private const float CloseDuration = 0.3f;

    private static readonly Vector2 HiddenProperties = new(-210, 0);

    private readonly List<HeaderSetup> _customSetupsStack = [];
    private HeaderSetup _activeSetup = HeaderSetup.Default;
    private StackScreen? _screen;
    private bool _propertiesPanelWasEnabled;
    private double _nextCloseTime;

    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screensNavigator = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required RectNode Bar { get; init; }
    public required FadingButton SettingsButton { get; init; }
    public required FadingButton CloseButton { get; init; }
    public required ExperienceBar ExperienceBar { get; init; }
    public required LootBoxAmountPanel LootBoxAmountPanel { get; init; }
    public required PropertiesPanel PropertiesPanel { get; init; }
    public required GameTasksButton TasksButton { get; init; }

    /// <summary>Overrides the screen's setup from the next frame on, until it is removed.</summary>
    public void AddVisualSetup(HeaderSetup setup) => _customSetupsStack.Add(setup);
    public void RemoveVisualSetup(HeaderSetup setup) => _customSetupsStack.Remove(setup);

    protected override void OnStart()
    {
        CloseButton.Button.Clicked += HandleCloseButtonPress;
        BindData(() => (_screensNavigator.Front, _customSetupsStack.LastOrDefault()), _ => SelectSetup());
        var besideLevel = TasksButton.Rect.AnchoredPosition;
        BindData(() => _propertiesPanelWasEnabled, hasNeeds => Move(TasksButton.Rect, hasNeeds ? new Vector2(0, -LineHeight) : besideLevel));
    }

    private void SelectSetup()
    {
        _screen = _screensNavigator.Front;
        var wanted = (_screen as IHeaderSetupProvider)?.HeaderSetup ?? HeaderSetup.Default;
        ApplySetup(_customSetupsStack.LastOrDefault() ?? wanted);
    }

    private void ApplySetup(HeaderSetup setup)
    {
        _activeSetup = setup;
        Bar.IsActive = setup.HeaderEnabled;
        ExperienceBar.Node.IsActive = setup.ExperienceBarEnabled;
        LootBoxAmountPanel.Node.IsActive = setup.LootBoxPanelEnabled;
        SlideProperties(setup.PropertiesPanelEnabled);
        PlaceLootBoxes(setup.LootBoxPanelPosition, isBelow: setup is { PropertiesPanelEnabled: true, RightButtonEnabled: true });
        ShowRightButton(setup);
    }

    private void SlideProperties(bool isShown)
    {
        var (panel, layout, group) = (PropertiesPanel.Node, PropertiesPanel.HorizontalLayoutRectTransform, PropertiesPanel.Group);
        var wasShown = _propertiesPanelWasEnabled;
        _propertiesPanelWasEnabled = isShown;
        if (isShown && wasShown)
            return;

        _tweens.Kill(layout);
        _tweens.Kill(group);
        // they also fade, as the last of them are still in view when the first have left it
        if (isShown)
        {
            panel.IsActive = true;
            (layout.AnchoredPosition, group.Alpha) = (HiddenProperties, 0);
            Move(layout, Vector2.Zero).Delay(PropertiesDelay);
            _tweens.Fade(group, 1, MoveDuration).Delay(PropertiesDelay);
        }
        else if (wasShown)
        {
            layout.AnchoredPosition = Vector2.Zero;
            _tweens.Fade(group, 0, MoveDuration);
            Move(layout, HiddenProperties).OnDone(() => panel.IsActive = false);
        }
        else
        {
            panel.IsActive = false;
        }
    }

    private Tween Move(RectNode element, Vector2 to) => _tweens.MoveTo(element, to, MoveDuration).Ease(Ease.InOutQuad);

    private void PlaceLootBoxes(LootBoxPanelPosition position, bool isBelow)
    {
        var rect = LootBoxAmountPanel.RectTransform;
        _tweens.Kill(rect);
        // change the anchor without moving on screen, then tween from there
        var place = rect.WorldPosition;
        rect.Anchor = new Vector2(position == LootBoxPanelPosition.Right ? 1 : 0.5f, 1);
        rect.WorldPosition = place;
        var x = position == LootBoxPanelPosition.Right ? LootBoxPanelRightPosX : LootBoxPanelCenterPosX;
        Move(rect, new Vector2(x, isBelow ? HeaderInstaller.Line - LineHeight : HeaderInstaller.Line));
    }

    /// <summary>
    /// Shows the settings button or the close button. Both are hidden while the header is hidden; otherwise the last one shown would flash when the header
    /// reappears for a screen that doesn't use that button.
    /// </summary>
    private void ShowRightButton(HeaderSetup setup)
    {
        var isShown = setup.HeaderEnabled && setup.RightButtonEnabled;
        var isSettings = setup.CloseButtonHandler is null && _screensNavigator.StackSize == 0;
        Show(SettingsButton, isShown && isSettings);
        Show(CloseButton, isShown && !isSettings);
        if (isShown)
            ShowCloseSign(setup.CloseSign);
    }

    private void ShowCloseSign(CloseSign? sign)
    {
        var button = CloseButton.Node;
        button.Find("Sign")?.Destroy();
        button.Find("Icon")!.IsActive = sign is null;
        if (sign is null)
            return;
        var caption = Caption.Template(sign.TextKey, new Label { Size = 22, Color = Color.White, Outline = Look.Ink, Fits = true }).Sized(104, 30).In(0, -44);
        button.Add(new RectNode("Sign", Thing.Template(sign.Thing, 58).In(0, 3), caption));
    }

    /// <summary>Fades the button only if its visibility changes, as a setup may be applied repeatedly.</summary>
    private static void Show(FadingButton button, bool isShown)
    {
        if (button.IsShown != isShown)
            _ = isShown ? button.Show(ButtonDuration) : button.Hide(ButtonDuration);
    }

    /// <summary>
    /// Closes one screen per press. Ignores presses that were probably meant for the previous screen: the second of two quick presses, a press while the button
    /// fades out, and a press in the frame in which the screen changes.
    /// </summary>
    private void HandleCloseButtonPress()
    {
        if (!CloseButton.IsShown || Clock.Time < _nextCloseTime || _screensNavigator.Front != _screen)
            return;
        _nextCloseTime = Clock.Time + CloseDuration;
        if (_activeSetup.CloseButtonHandler is { } handler)
            handler();
        else
            _screen?.Navigator.Pop();
    }
}
