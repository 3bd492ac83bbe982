using System.Numerics;
using Nubbix.UI.Tasks;

namespace Nubbix.UI;

/// <summary>The bar above the root screens. It follows the screen on top, unless a feature has laid a setup of its own over that.</summary>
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

    /// <summary>Lays a setup over what the screen wants. It shows from the next frame on.</summary>
    public void AddVisualSetup(HeaderSetup setup) => _customSetupsStack.Add(setup);
    public void RemoveVisualSetup(HeaderSetup setup) => _customSetupsStack.Remove(setup);

    protected override void OnStart()
    {
        CloseButton.Button.Clicked += HandleCloseButtonPress;
        BindData(() => (_screensNavigator.Front, _customSetupsStack.LastOrDefault()), _ => SelectSetup());
        // gifts fly to the pet's needs, which take the place beside the level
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
        // other anchors, but the same place on the screen: from there it moves
        var place = rect.WorldPosition;
        rect.Anchor = new Vector2(position == LootBoxPanelPosition.Right ? 1 : 0.5f, 1);
        rect.WorldPosition = place;
        var x = position == LootBoxPanelPosition.Right ? LootBoxPanelRightPosX : LootBoxPanelCenterPosX;
        _tweens.MoveTo(rect, rect.AnchoredPosition with { X = x }, MoveDuration).Ease(Ease.InOutQuad);
    }

    /// <summary>A hidden bar has none, for it would still be there for a moment when the bar comes back without it.</summary>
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

    /// <summary>Only a change is a move: setups are applied again and again.</summary>
    private static void Show(FadingButton button, bool isShown)
    {
        if (button.IsShown != isShown)
            _ = isShown ? button.Show(ButtonDuration) : button.Hide(ButtonDuration);
    }

    /// <summary>
    /// One press closes one screen: a hasty second one, or one on a button that is fading already, was meant for the screen that is leaving. So was
    /// one in the very frame in which another screen has come.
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
