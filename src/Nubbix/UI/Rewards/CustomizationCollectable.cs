using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Reward card for a garment, which can be tried on at once. A garment from an outfit may come in a gift box and is then shown among the outfit's other items.</summary>
public class CustomizationCollectable(Gift gift, BaseCustomizationItemConfig item) : BoxedCollectable(gift)
{
    private readonly RectNode _tryButton = TextButton.Template("Try on", "reward/try", Look.Level);
    private readonly Button _fullScreenButton = new() { Style = PressStyle.None };
    private readonly CustomizationCollectableSlider _slider = new();
    private readonly Flight _flight = new() { Thing = "star" };
    private bool _isBoxed;

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    protected BaseCustomizationItemConfig Item => item;
    protected bool HasBox { get; private set; }
    protected override string PresenterType => "customization";

    public override RectNode Template()
    {
        var card = BuildBoxed(GiftPicture.Of(Gifts[0].View.Picture), Title(Gifts[0].View), "reward/great", _tryButton, _slider.Template(), new RectNode("Stars", _flight));
        card.Add(new RectNode("Anywhere", _fullScreenButton) { IsActive = false }.Stretch()).SiblingIndex = 0;
        var collect = (RectNode)card.Find("Collect")!;
        _tryButton.AnchoredPosition = collect.AnchoredPosition + new Vector2(132, 0);
        collect.AnchoredPosition -= new Vector2(132, 0);
        return card;
    }

    protected override void OnStart()
    {
        _tryButton.Get<Button>()!.Clicked += HandleTryButtonPress;
        _fullScreenButton.Clicked += HandleFullScreenPress;
        if (!_remoteConfig.GetValue("skipChestOnRewardScreen").BoolValue && _customization.IsItemBelongsToChest(item, out var chest))
            Waits.Forget(ShowChestAnimation(chest));
        else
            Waits.Forget(ShowItem);
    }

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
        if (Node.GetInParents<PresenterScreen>() is { HasAppeared: true } presenter)
            presenter.Navigator.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item, () => MarkAsPresented(false)));
    }

    private async Task ShowItem()
    {
        Offer();
        await Waits.Delay(AppearTime);
        _fullScreenButton.Node.IsActive = true;
    }

    private async Task ShowChestAnimation(ChestConfig chest)
    {
        _tryButton.IsActive = false;
        _fullScreenButton.Node.IsActive = _isBoxed = HasBox = true;
        await Unpack(chest);
        _fullScreenButton.Node.IsActive = _isBoxed = false;
        var place = await _slider.CreateItems(chest, item);
        await _flight.Fly(Picture, place.Node, count: 5);
        await place.Unlock();
        await LiftGift();
        _fullScreenButton.Node.IsActive = true;
        Offer();
    }
}
