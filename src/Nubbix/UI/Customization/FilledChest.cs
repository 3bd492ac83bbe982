/*
 * Stacks a coloured picture on a grey copy of itself and reveals the coloured one from one side as
 * the outfit is completed. Count works out the share of owned items on waking and again after each
 * unlock or dressing event. The picture loads separately, so counting doesn't wait for it.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>An outfit's picture, filled with colour by the share of items owned. Shows the count, or a check mark when complete.</summary>
public sealed class FilledChest(ChestConfig chest, bool isAnimated = true) : Component
{
    private const float FillTime = 0.5f;

    private readonly Image _itemImageBackground = new() { KeepsAspect = true, Color = Look.Off.WithAlpha(0) };
    private readonly Image _itemImage = new() { KeepsAspect = true, Color = Color.White.WithAlpha(0), Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0 };
    private readonly Label _counterText = new() { Size = 30, Color = Look.Ink };
    private readonly RectNode _acceptBadge = Icon.Template("check", Look.Energy, 46);

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly SignalBus _signals = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template()
    {
        var (missing, owned) = (new RectNode("Missing", _itemImageBackground).Stretch(bottom: 46), new RectNode("Owned", _itemImage).Stretch(bottom: 46));
        var count = new RectNode("Count", _counterText) { SizeDelta = new Vector2(120, 40) };
        // The count and the check mark share one spot, which works because Count never has both
        // active.
        foreach (var sign in new[] { count, _acceptBadge })
            (sign.Anchor, sign.AnchoredPosition) = (new Vector2(0.5f, 0), new Vector2(0, 24));
        return new RectNode("Look", this, missing, owned, count, _acceptBadge);
    }

    protected override void OnWake()
    {
        _signals.Subscribe<NewCustomizationUnlockedEvent>(Count, Lifetime);
        // an item can also be unlocked without that event, and put on at once
        _signals.Subscribe<CustomizationItemDressedEvent>(Count, Lifetime);
        Waits.Forget(ShowPicture);
        Count();
    }

    private void Count()
    {
        var (owned, all) = (chest.Items.Count(_customization.IsItemOwned), chest.Items.Count);
        _counterText.Text = $"{owned}/{all}";
        _counterText.Node.IsActive = owned < all;
        _acceptBadge.IsActive = owned == all;
        // Stops the previous fill, or two tweens would write FillAmount after two events in quick
        // succession.
        _tweens.Kill(_itemImage);
        // The cast avoids integer division: 3 of 4 gives 0.75 instead of 0. An outfit without
        // items counts as full, in line with the check mark, which shows for 0 of 0.
        var share = all == 0 ? 1 : (float)owned / all;
        // Animation starts from the current amount, so going from 2 to 3 of 4 items fills from 0.5
        // to 0.75 and not from zero.
        if (isAnimated)
            _tweens.To(_itemImage, _itemImage.FillAmount, share, FillTime, amount => _itemImage.FillAmount = amount);
        else
            _itemImage.FillAmount = share;
    }

    private async Task ShowPicture()
    {
        // Both images share one loaded sprite and stay transparent until it is there.
        _itemImage.Sprite = _itemImageBackground.Sprite = await _content.LoadAsync<Sprite>(chest.PreviewSpriteReference);
        (_itemImage.Color, _itemImageBackground.Color) = (Color.White, Look.Off.WithAlpha(0.6f));
    }
}
