/*
 * Lays out a subscription page on which choosing a product opens its card and folds the others.
 * CardsPage.Template creates a ProductOffer for each product and collects them in _cards; OnWake
 * fills these with contents and prices and picks the card that starts open, so Template has to run
 * first. A click leads through Choose to Arrange, which recomputes the place and height of every
 * card. A ProductOffer draws its own content and open state but doesn't know where it stands on
 * the page.
 */
using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Subscription;

/// <summary>Subscription page with one expandable card per product that lists its contents.</summary>
public sealed class CardsPage : SubPageVariant
{
    private const float Width = 656, CollapsedSize = 84, ExpandedSize = 296, Spacing = 10, FoldTime = 0.25f, Top = 540;

    private readonly List<ProductOffer> _cards = [];

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public override RectNode Template()
    {
        var cards = new RectNode("Cards");
        foreach (var product in Settings.Products)
        {
            var card = new ProductOffer(product, Width, CollapsedSize, ExpandedSize);
            cards.Add(card.Template()).Get<Button>()!.Clicked += () =>
            {
                // Tracked here and not in Choose, so that the preselection in OnWake isn't counted
                // as a change made by the player.
                _analytics.TrackEvent("netflix_sub", "variant_change", new() { ["offer_id"] = product.OfferId });
                Choose(product);
            };
            _cards.Add(card);
        }
        var amounts = Amounts.Template(new Vector2(243, 640), new Vector2(360, 640), new Vector2(486, 640)).On(360, 386);
        // Scaling the group shrinks the gaps along with the discs: the 117 units between the first
        // two places become about 76.
        amounts.Scale = new Vector3(0.65f);
        return Page(Pet(560).On(360, 236), Pieces.Picture("offers/parcel", 330, 260).On(360, 366), amounts, Pieces.Card(724, 900, Color.Hex("F4EEFB"), 56).On(360, 900), Pieces.Heading("shop/parcel", 46, 640).On(360, 496), cards,
            SubButton.Sized(460, 96).On(360, 1100), Pieces.Line("sub/practice", 25, 640).On(360, 1174));
    }

    public override RectNode? CreateCloseButton(IRemoteConfigService remoteConfig) => remoteConfig.GetValue("netflixSubScreenUseClassicCloseBtn").BoolValue
        ? null
        : TextButton.Template("Close", "store/not-now", Look.Panel).Quiet().WithFontSize(30).Sized(170, 72).On(612, 74);

    protected override void OnWake()
    {
        foreach (var card in _cards)
            card.Fill(Offers.GetOfferById(card.Product.OfferId), WithPrice(card.Product.PeriodText, card.Product), WithPrice(card.Product.NearButtonText, card.Product), WordsFor(card.Product));
        base.OnWake();
        var prior = RemoteConfig.GetValue("netflixSubScreenPriorOfferId").StringValue;
        // Without a product that matches the configured id, all cards start folded. Arrange must
        // run even then, because the cards have no positions of their own until it sets them.
        if (Settings.Products.Find(product => product.OfferId == prior) is { } first)
            Choose(first);
        else
            Arrange(null);
    }

    protected override void Choose(SubscriptionProductSettings product)
    {
        base.Choose(product);
        Arrange(product);
    }

    /// <summary>Opens one product's card, or none, and moves the others. Not animated while the page is being created.</summary>
    private void Arrange(SubscriptionProductSettings? open)
    {
        var seconds = IsRunning ? FoldTime : 0;
        var y = Top;
        foreach (var card in _cards)
        {
            var isActive = card.Product == open;
            var height = isActive ? ExpandedSize : CollapsedSize;
            card.SetStatus(isActive, animated: IsRunning);
            // Stops the tweens of an earlier choice, which would otherwise keep pulling the card
            // towards its old place and size.
            _tweens.Kill(card.Rect);
            // y counts down from the top of the screen, but the card's position counts up from the
            // centre. On a screen 1280 high, y = 540 becomes 100.
            _tweens.MoveTo(card.Rect, new Vector2(0, Camera.Screen.Y / 2 - y), seconds);
            _tweens.SizeTo(card.Rect, new Vector2(Width, height), seconds);
            // With the second of three cards open, the top edges are at 540, 634 and 940: a folded
            // card takes 84 + 10, the open one 296 + 10.
            y += height + Spacing;
        }
    }
}

/// <summary>One product's card.</summary>
public sealed class ProductOffer(SubscriptionProductSettings product, float width, float collapsed, float expanded) : Component
{
    private static readonly Color Active = Color.Hex("FFF6DC");

    private readonly Label _title = new() { Size = 34, Color = Look.Ink, Align = Align.Left, Fits = true };
    private readonly Label _story = new() { Size = 22, Font = Font.Body, Color = Pieces.Soft, Align = Align.Left, Fits = true };
    private readonly Label _price = new() { Size = 30, Font = Font.Body, Color = Pieces.Soft, Align = Align.Right, Fits = true };
    private readonly FeatureDesc _features = new();
    private readonly Surface _background = Look.Sheet(36);
    private readonly Checkbox _checkbox = new() { CheckImage = Icon.Template("check", Look.Level, 44).Get<Image>()! };

    public SubscriptionProductSettings Product => product;

    public RectNode Template()
    {
        // The head hangs from the card's top edge, centred in the folded height, so it stays in
        // place while the card grows.
        var head = new RectNode("Head", new RectNode("Box", _checkbox, Surface.Flat(Look.Track, 18), _checkbox.CheckImage.Node).Sized(52, 52).In(-width / 2 + 52, 0),
            Pieces.Text(_title, 300).In(-70, 0), Pieces.Text(_story, 300).In(-70, -22), Pieces.Text(_price, 200).In(width / 2 - 130, 0)) { Anchor = new(0.5f, 1), AnchoredPosition = new(0, -collapsed / 2) };
        // The four rows share the height that opening adds, less a margin of 14: (296 - 84 - 14) /
        // 4 = 49.5 each. They begin just below the folded height.
        var rows = _features.Template(width - 120, (expanded - collapsed - 14) / 4, 25);
        (rows.Anchor, rows.Pivot, rows.AnchoredPosition) = (new(0.5f, 1), new(0.5f, 1), new(20, -collapsed));
        // The pivot at the top makes the card grow downwards only. The clip hides the rows as long
        // as the card is folded.
        return new RectNode(product.OfferId, this, new Button { Style = PressStyle.None }, new ButtonSound(), _background,
            new RectNode("Inside", new Clip(), head, rows).Stretch()) { Pivot = new(0.5f, 1), SizeDelta = new(width, collapsed) };
    }

    /// <summary>
    /// Call it after Template, which creates the rows that _features.Show fills.
    /// </summary>
    public void Fill(Offer offer, string title, string price, (string Story, Func<FeatureType, string> Goods) words)
    {
        (_title.Text, _price.Text, _story.Text) = (title, price, words.Story);
        // With a story the title moves up to make room for the second line; without one it stays
        // centred.
        if (words.Story != "")
            _title.Rect.In(-70, 14);
        _features.Show(offer, words.Goods);
    }

    public void SetStatus(bool isActive, bool animated)
    {
        // The open card can't be clicked, so choosing it again doesn't send another tracking event
        // or restart the animation.
        Node.Get<Button>()!.IsInteractable = !isActive;
        (_background.Color, _background.Lip) = (isActive ? Active : Look.Panel, isActive ? null : Look.PanelLip);
        _checkbox.SetStatus(isActive, silent: true, animated);
    }
}
