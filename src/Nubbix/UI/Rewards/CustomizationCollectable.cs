using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>Something new to wear, which can be tried on at once. A part of a whole look may come in a box, and then takes its place among the others.</summary>
public class CustomizationCollectable(Gift gift, BaseCustomizationItemConfig item) : BoxedCollectable(gift)
{
    private readonly RectNode _tryButton = TextButton.Template("Try on", "reward/try", Look.Level);
    private readonly CustomizationCollectableSlider _slider = new();
    private readonly Flight _flight = new() { Thing = "star" };

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    protected BaseCustomizationItemConfig Item => item;
    protected override string PresenterType => "customization";

    public override RectNode Template()
    {
        var card = BuildBoxed(GiftPicture.Of(Gifts[0].View.Picture), "reward/great", _tryButton, _slider.Template(), new RectNode("Stars", _flight));
        var collect = (RectNode)card.Find("Collect")!;
        _tryButton.AnchoredPosition = collect.AnchoredPosition + new Vector2(132, 0);
        collect.AnchoredPosition -= new Vector2(132, 0);
        return card;
    }

    protected override void OnStart()
    {
        _tryButton.Get<Button>()!.Clicked += HandleTryButtonPress;
        if (!_remoteConfig.GetValue("skipChestOnRewardScreen").BoolValue && _customization.IsItemBelongsToChest(item, out var chest))
            Waits.Forget(ShowChestAnimation(chest));
        else
            Offer();
    }

    /// <summary>What the player can do about it, as soon as he has seen it.</summary>
    protected virtual void Offer() => ShowActions(true);

    protected void ShowActions(bool areShown)
    {
        ShowButtons(areShown);
        _tryButton.IsActive = areShown;
    }

    /// <summary>Whoever has tried it on has taken it.</summary>
    private void HandleTryButtonPress()
    {
        if (Node.GetInParents<PresenterScreen>() is { HasAppeared: true } presenter)
            presenter.Navigator.Push<CustomizationItemPreviewScreen>(CustomizationItemPreviewScreen.GetContextDecorator(item, () => MarkAsPresented(false)));
    }

    private async Task ShowChestAnimation(ChestConfig chest)
    {
        _tryButton.IsActive = false;
        await Unpack();
        var place = await _slider.CreateItems(chest, item);
        await _flight.Fly(Picture, place.Node, count: 5);
        await place.Unlock();
        Offer();
    }
}
