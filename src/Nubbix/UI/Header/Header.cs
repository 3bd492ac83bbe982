using System.Numerics;
using Nubbix.UI.Tasks;

namespace Nubbix.UI;

/// <summary>The bar at the top of the window. It shows what the frontmost screen's HeaderSetup specifies, unless a feature has added an override.</summary>
public sealed class Header : DataBindingView
{
    private const float LootBoxPanelCenterPosX = -8;
    private const float LootBoxPanelRightPosX = -80;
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
        // hide the tasks button while the need gauges, which take its place, are shown (for example, while gifts fly to them)
        BindData(() => PropertiesPanel.Node.IsActive, isTaken => TasksButton.Node.IsActive = !isTaken);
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
        PlaceLootBoxes(setup.LootBoxPanelPosition);
        ShowRightButton(setup);
    }

    private void SlideProperties(bool isShown)
    {
        var (panel, layout) = (PropertiesPanel.Node, PropertiesPanel.HorizontalLayoutRectTransform);
        var wasShown = _propertiesPanelWasEnabled;
        _propertiesPanelWasEnabled = isShown;
        if (isShown && wasShown)
            return;

        _tweens.Kill(layout);
        if (isShown)
        {
            panel.IsActive = true;
            layout.AnchoredPosition = HiddenProperties;
            _tweens.MoveTo(layout, Vector2.Zero, MoveDuration).Ease(Ease.InOutQuad).Delay(PropertiesDelay);
        }
        else if (wasShown)
        {
            layout.AnchoredPosition = Vector2.Zero;
            _tweens.MoveTo(layout, HiddenProperties, MoveDuration).Ease(Ease.InOutQuad).OnDone(() => panel.IsActive = false);
        }
        else
        {
            panel.IsActive = false;
        }
    }

    private void PlaceLootBoxes(LootBoxPanelPosition position)
    {
        var rect = LootBoxAmountPanel.RectTransform;
        _tweens.Kill(rect);
        // change the anchor without moving on screen, then tween from there
        var place = rect.WorldPosition;
        rect.Anchor = new Vector2(position == LootBoxPanelPosition.Right ? 1 : 0.5f, 1);
        rect.WorldPosition = place;
        var x = position == LootBoxPanelPosition.Right ? LootBoxPanelRightPosX : LootBoxPanelCenterPosX;
        _tweens.MoveTo(rect, rect.AnchoredPosition with { X = x }, MoveDuration).Ease(Ease.InOutQuad);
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
