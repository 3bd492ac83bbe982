/*
 * Builds a tile from a promotion's picture and title, and reports a click before opening the
 * promoted page. The template hands the same RemotePicture to the component, which waits for it
 * before filling in the title.
 */
using System.Numerics;
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Services.Analytics;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.CrossPromo;

/// <summary>Tile of a promoted game, the same size as a mini game tile. A click opens its page in the browser.</summary>
public sealed class CrossPromoItem(CrossPromoData promoted, RemotePicture thumbnail) : Component
{
    private const float Border = 6, PictureHeight = 179;

    private readonly Label _titleText = new() { Size = 29, Color = Look.Ink, Fits = true };

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly ILinks _links = null!;

    public static RectNode Template(CrossPromoData promoted)
    {
        var thumbnail = new RemotePicture(promoted.ImageUrl, new Vector2(MiniGameItem.Size.X - 2 * Border, PictureHeight), radius: 28);
        var item = new CrossPromoItem(promoted, thumbnail);
        var picture = thumbnail.Template();
        // Puts the picture's top edge one border below the tile's: (Y - 179) / 2 - 6 + 179 / 2 = Y
        // / 2 - 6, measured from the centre.
        picture.AnchoredPosition = new Vector2(0, (MiniGameItem.Size.Y - PictureHeight) / 2 - Border);
        var title = new RectNode("Title", item._titleText)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 35), SizeDelta = new Vector2(290, 62) };
        return new RectNode("Promotion", new Button(), new ButtonSound(), item,
            Look.Sheet(34), picture, title) { SizeDelta = MiniGameItem.Size };
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        _analytics.TrackEvent("cross_promo_item", "promo_click", new() { ["name"] = promoted.Title });
        _links.Open(promoted.PromoUrl);
    };

    protected override void OnStart() => Waits.Forget(async () =>
    {
        // Loaded also completes after a failed download, so the title appears beside the fallback
        // icon too.
        await Waits.Await(thumbnail.Loaded);
        _titleText.Text = promoted.Title;
    });
}
