namespace Nubbix.UI.Subscription;

/// <summary>A segmented control for choosing a product. Hidden if there is only one product.</summary>
public sealed class ProductsSwitch : Component
{
    private const float Width = 640, SlideTime = 0.25f;

    private readonly RectNode _field = new("Field", Look.Sheet(34, lip: 4));
    private readonly List<(SubscriptionProductSettings Product, RectNode Part, Label Period, Label Price)> _parts = [];

    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template(IReadOnlyList<SubscriptionProductSettings> products, Action<SubscriptionProductSettings> onChose)
    {
        var step = (Width - 10) / products.Count;
        var track = new RectNode("Switch", this, Surface.Flat(Look.Track, 38), _field.Sized(step - 2, 96)).Sized(Width, 108);
        foreach (var (i, product) in products.Index())
        {
            var (period, price) = (new Label { Text = product.PeriodText, Size = 32, Color = Look.Ink, Fits = true }, new Label { Size = 27, Font = Font.Body, Color = Pieces.Soft, Fits = true });
            var part = new RectNode(product.OfferId, new Button(), new ButtonSound(), Pieces.Text(period, step - 18).In(0, 20), Pieces.Text(price, step - 18).In(0, -22))
                .Sized(step, 96).In((i - (products.Count - 1) / 2f) * step, 0);
            part.Get<Button>()!.Clicked += () =>
            {
                Select(i, SlideTime);
                onChose(product);
            };
            _parts.Add((product, part, period, price));
            track.Add(part);
        }
        track.IsActive = products.Count > 1;
        return track;
    }

    public void SetPrices(Func<SubscriptionProductSettings, string> priceOf)
    {
        foreach (var (product, _, _, price) in _parts)
            price.Text = priceOf(product);
    }

    protected override void OnWake() => Select(0, 0);

    private void Select(int index, float seconds)
    {
        foreach (var (i, (_, part, period, price)) in _parts.Index())
        {
            part.Get<Button>()!.IsInteractable = i != index;
            (period.Color, price.Color) = i == index ? (Look.Level, Look.Ink) : (Look.Ink, Pieces.Soft);
        }
        _tweens.Kill(_field);
        _tweens.MoveTo(_field, _parts[index].Part.AnchoredPosition, seconds).Ease(Ease.OutCubic);
    }
}
