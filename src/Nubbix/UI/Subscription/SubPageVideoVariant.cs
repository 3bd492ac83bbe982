using System.Numerics;

namespace Nubbix.UI.Subscription;

/// <summary>Subscription page that starts with a few animated intro steps, then shows a toggle between two products.</summary>
public sealed class SubPageVideoVariant : SubPageVariant
{
    private readonly TwoProductsSwitch _switch = new();
    private readonly FeatureDesc _features = new();
    private readonly SubVideoOnboardingManager _onboarding = new();

    public override RectNode Template()
    {
        var page = Page(Pet(680).On(360, 320), Pieces.Card(724, 720, radius: 56).On(360, 1000), Pieces.Picture("offers/parcel-open", 780, 428).On(360, 488),
            Pieces.Heading("shop/parcel", 34, 310).On(360, 624), Amounts.Template(new Vector2(212, 512), new Vector2(360, 512), new Vector2(516, 512)),
            _switch.Template(Settings.Products, Choose).On(360, 742), _features.Template(500, 56, 27).On(360, 898),
            SubButton.Sized(460, 96).On(360, 1066), Pieces.Text(NearText, 640).On(360, 1140), Pieces.Line("sub/practice", 25, 640).On(360, 1176));
        page.Add(_onboarding.Template());
        return page;
    }

    protected override void OnStart()
    {
        // the close button's colour is a remote config option
        if (RemoteConfig.GetValue("videoSubScreenCloseBtnLightColor").BoolValue)
            Modal.Node.Find("Close")!.GetInChildren<Image>(withInactive: true).First().Color = Look.Off;
    }

    protected override void Choose(SubscriptionProductSettings product)
    {
        base.Choose(product);
        _features.Show(Offers.GetOfferById(product.OfferId), WordsFor(product).Goods);
    }
}

/// <summary>A toggle between two products, labelled with the one that isn't selected.</summary>
public sealed class TwoProductsSwitch : Component
{
    private const float ColorTime = 0.3f;

    private static readonly Color Inactive = Color.Hex("F6F1FC"), Active = Color.Hex("E3D8FB");

    private readonly Surface _ground = new() { Color = Inactive, Radius = 38, HasShadow = false, HasShine = false, LipHeight = 0 };
    private readonly Label _label = new() { Size = 34, Color = Look.Ink, Fits = true };
    private readonly RectNode _knob = Switch.Template("Knob", Look.Level);
    private int _productIndex;

    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template(IReadOnlyList<SubscriptionProductSettings> products, Action<SubscriptionProductSettings> onProductChange)
    {
        var (button, knob) = (new Button { Style = PressStyle.None }, _knob.Get<Button>()!);
        // a tap on the label switches, too
        button.Clicked += knob.Click;
        var node = new RectNode("Toggle", this, button, _ground, _knob.In(100, 0), Pieces.Text(_label, 220).In(-70, 0)).Sized(420, 80);
        node.IsActive = products.Count > 1;
        _label.Text = products.ElementAtOrDefault(1)?.PeriodText ?? "";
        knob.Clicked += () =>
        {
            (_label.Text, _productIndex) = (products[_productIndex].PeriodText, 1 - _productIndex);
            _tweens.Kill(_ground);
            _tweens.Color(_ground, _productIndex == 0 ? Inactive : Active, ColorTime);
            onProductChange(products[_productIndex]);
        };
        return node;
    }
}
