/*
 * Presents a garment in one of two ways, chosen in OnStart. ShowItem reveals it directly, while
 * ShowChestAnimation first waits for the box to be opened, then sends a trail to the garment's
 * place in the slider and lifts the card. Both end in Offer, which subclasses can override to
 * choose the buttons. One invisible full-screen button serves both stages, and _isBoxed decides
 * whether a tap opens the box or the try-on screen.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Reward card for a garment, which can be tried on at once. A garment from an outfit may come in a gift box and is then shown among the outfit's other items.</summary>
public class CustomizationCollectable(Gift gift, BaseCustomizationItemConfig item) : BoxedCollectable(gift)
{
    private const float FlightTime = 0.8f, LiftTime = 0.5f;
    /// <summary>
    /// Two world units, converted to UI units.
    /// </summary>
    private const float Lift = 2 / Canvas.UnitsToWorld;

    private readonly RectNode _title = Title(gift.View);
    private readonly RectNode _tryButton = TextButton.Template("Try on", "reward/try", Look.Level);
    private readonly Button _fullScreenButton = new() { Style = PressStyle.None };
    private readonly CustomizationCollectableSlider _slider = new();
    private readonly StarTrail _trail = new();
    /// <summary>
    /// True only while the box is closed, whereas HasBox stays true after opening.
    /// </summary>
    private bool _isBoxed;

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    protected BaseCustomizationItemConfig Item => item;
    /// <summary>The row of buttons, centred whichever of them are shown.</summary>
    protected RectNode Buttons { get; } = new("Buttons", new RowLayout { Spacing = 24, HugsContent = true }) { AnchoredPosition = new Vector2(0, ButtonHeight) };

    protected bool HasBox { get; private set; }
    protected override string PresenterType => "customization";

    public override RectNode Template()
    {
        var card = BuildBoxed(GiftPicture.Of(Gifts[0].View.Picture), _title, "reward/great", Buttons);
        // As the first sibling it lies behind the rest of the card, so it doesn't cover the
        // buttons.
        card.Add(new RectNode("Anywhere", _fullScreenButton) { IsActive = false }.Stretch()).SiblingIndex = 0;
        card.Add(_slider.Template());
        card.Add(_trail.Template());
        // The collect button is made by BuildBoxed, so it can be moved into the row only after
        // that call. There the layout places it beside the try-on button.
        Buttons.Add(card.Find("Collect")!);
        Buttons.Add(_tryButton);
        return card;
    }

    protected override void OnStart()
    {
        _tryButton.Get<Button>()!.Clicked += HandleTryButtonPress;
        _fullScreenButton.Clicked += HandleFullScreenPress;
        // The outfit is looked up only if the setting doesn't skip boxes. A garment that belongs
        // to no outfit is shown directly.
        if (!_remoteConfig.GetValue("skipChestOnRewardScreen").BoolValue && _customization.IsItemBelongsToChest(item, out var chest))
            Waits.Forget(ShowChestAnimation(chest));
        else
            ShowItem();
    }

    /// <summary>
    /// Tapping the gift acts like tapping anywhere, instead of collecting as in the base class.
    /// While the full-screen button is meant to be off, its node is inactive.
    /// </summary>
    protected override void HandleGiftTouch() => _fullScreenButton.Click();

    /// <summary>Shows the action buttons once the garment has been revealed.</summary>
    protected virtual void Offer() => ShowActions(collect: true, tryOn: true);

    protected void ShowActions(bool collect, bool tryOn)
    {
        ShowButtons(collect);
        _tryButton.IsActive = tryOn;
    }

    private void HandleFullScreenPress()
    {
        if (_isBoxed)
            Box.OnClick();
        else
            HandleTryButtonPress();
    }

    /// <summary>Opens the try-on screen, which also counts as collecting the garment.</summary>
    private void HandleTryButtonPress()
    {
        // Does nothing until the presenter screen has appeared. The garment is marked as collected
        // by the callback, not by opening the screen.
        if (Node.GetInParents<PresenterScreen>() is { HasAppeared: true } presenter)
            presenter.Navigator.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item, () => MarkAsPresented(false)));
    }

    private void ShowItem()
    {
        // Tapping anywhere is enabled after the pop animation, but the buttons are offered at
        // once.
        AnimateAppear().OnDone(() => _fullScreenButton.Node.IsActive = true);
        Offer();
    }

    private async Task ShowChestAnimation(ChestConfig chest)
    {
        ShowActions(collect: false, tryOn: false);
        // Must be set before Unpack, which completes only when the box is opened, so that a tap
        // anywhere can open it.
        _fullScreenButton.Node.IsActive = _isBoxed = HasBox = true;
        await Unpack(chest);
        // Turned off until the end of the animation, so that a further tap meant for the box
        // doesn't open the try-on screen.
        _fullScreenButton.Node.IsActive = _isBoxed = false;
        await Waits.Delay(0.2);
        // Brings back only the collect button; trying on is offered at the end.
        ShowButtons(true);
        _ = AnimateAppear();
        var place = await _slider.CreateItems(chest, item);
        await Waits.Delay(0.2);
        // the player may collect the garment without waiting for the rest
        if (IsPresented)
            return;

        // Only the trail travels to the slider, while the picture stays on the card.
        _trail.Begin(Picture);
        _ = Tweens.ScaleTo(place.Node, 1.1f, FlightTime);
        await Tweens.MoveToWorld(_trail.Node, place.Node.WorldPosition, FlightTime);
        _trail.End();
        // Not awaited: the unlocking runs on while the card waits 0.5 s and then lifts.
        Waits.Forget(place.Unlock);
        await Waits.Delay(0.5);

        // The title fades while the card moves up, both over 0.5 s.
        _ = Tweens.Fade(_title.Add(new CanvasGroup()), 0, LiftTime);
        await Tweens.MoveTo(Card, new Vector2(0, Lift), LiftTime);
        _fullScreenButton.Node.IsActive = true;
        Offer();
    }
}
