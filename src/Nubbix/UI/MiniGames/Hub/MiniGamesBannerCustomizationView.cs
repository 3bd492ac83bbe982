using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.UI.Customization;

namespace Nubbix.UI.MiniGames;

/// <summary>A card that shows a new wardrobe item beside the banner of the mini game list. The banner shrinks to make room. A click opens the item in the wardrobe.</summary>
public sealed class MiniGamesBannerCustomizationView(BaseCustomizationItemConfig item) : Component
{
    private const float Width = 156, Gap = 14;

    [Inject] private readonly IAnalyticsService _analytics = null!;

    public static RectNode Beside(RectNode banner, BaseCustomizationItemConfig item)
    {
        var whole = banner.SizeDelta;
        var share = (whole.X - Width - Gap) / whole.X;
        var height = whole.Y * share;
        banner.Scale = new Vector3(share);
        banner.AnchoredPosition = new Vector2(-(Width + Gap) / 2, 0);
        var picture = new RectNode("Picture", new Image { Picture = item.PreviewSpriteReference, KeepsAspect = true }) { SizeDelta = new Vector2(Width - 20) };
        var card = new RectNode("New", new Button(), new ButtonSound(), new MiniGamesBannerCustomizationView(item),
            Look.Sheet(36), picture)
            { SizeDelta = new Vector2(Width, height), AnchoredPosition = new Vector2((whole.X - Width) / 2, 0) };
        return new RectNode("Banner and garment", banner, card) { SizeDelta = whole with { Y = height } };
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
    {
        _analytics.TrackEvent("games_screen", "custom_pressed", new() { ["item_id"] = item.Id });
        Waits.Forget(Command.Create<NavigateToCustomizationItem>(Container, item).Execute);
    };
}
