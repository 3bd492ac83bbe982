using Nubbix.Services.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>Subscription page that lists the parcel's contents. The buy button can have an equally large second button beside it.</summary>
public sealed class FeaturesSubscriptionScreen : PlayWallSub
{
    private const float Buttons = 1056;

    private readonly FeatureDesc _features = new() { ShowsAllWords = true };
    private readonly Label _title = new() { Size = 52, Color = Look.Ink, Fits = true };
    private readonly RectNode _ads = Small("Ads", Look.Mood), _second = Small("Second", Look.Level);

    public override RectNode Template() => Page(Pet(620).On(360, 290), Pieces.Picture("offers/parcel", 400, 314).On(360, 440), Pieces.Card(724, 800, Color.Hex("F4EEFB"), 56).On(360, 960), Pieces.Text(_title, 640).On(360, 622),
        _features.Template(560, 82, 32).On(360, 832), SubButton, _ads, _second, Pieces.Text(NearText, 300), Pieces.Line("sub/practice", 25, 640).On(360, 1168));

    protected override void OnWake()
    {
        base.OnWake();
        _title.Text = Word(Words.Title, "shop/parcel");
        _features.Show(Offers.GetOfferById(Chosen.OfferId), type => Words.FeaturesDesc?.ElementAtOrDefault(type - FeatureType.RandomFoodByDay) is { Length: > 0 } words ? Word(words, "") : null);
        Show(_ads, Word(Words.AdsButtonText, IsPlayWall ? "shop/video" : "store/not-now"), () => PressAdsButton());
        var (isLarge, hasSecond) = (Settings.Products.Count < 2 && !Words.ShowTwoButtons, Settings.Products.Count > 1);
        // amber marks a rewarded video; the advert button offers one only when the pet is too tired for a mini game (IsPlayWall), so otherwise make it pale
        if (!IsPlayWall)
            _ads.Quiet();
        (_ads.IsActive, _second.IsActive) = (!isLarge && !hasSecond, hasSecond);
        if (!isLarge)
            SubButton.Sized(316, 96);
        SubButton.On(isLarge ? 360 : 194, Buttons);
        NearText.Rect.On(isLarge ? 360 : 194, Buttons + (isLarge ? 76 : 66));
        if (hasSecond && Settings.Products[1] is var other)
            Show(_second, WithPrice(other.ButtonText, other), () => Modal.Buy(other));
    }

    private void Show(RectNode button, string text, Func<Task> press)
    {
        button.Priced(text);
        button.Get<Button>()!.Clicked += () => Waits.Forget(press);
    }

    private static RectNode Small(string name, Color color) => TextButton.Template(name, "store/price", color).Sized(316, 96).On(526, Buttons);
}
