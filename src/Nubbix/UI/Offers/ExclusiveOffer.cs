/*
 * Presents one garment with its name, picture and an accept button. Template builds the card, and
 * SetConfig fills it once it is in a scene. Accepting only raises OnOfferAccepted with the current
 * garment, so the holder has to listen and act on it.
 */
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Offers;

/// <summary>A card that offers one garment. The screen that holds it decides what accepting means.</summary>
public sealed class ExclusiveOffer : Component
{
    private readonly Image _icon = new() { KeepsAspect = true };
    private readonly RectNode _name = Pieces.Heading("offer/garment", 30, 220, new { name = "" }).In(0, -46);
    private readonly InvokableEvent<BaseCustomizationItemConfig> _onOfferAccepted = new();
    private BaseCustomizationItemConfig? _config;

    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Localization _texts = null!;

    public Event<BaseCustomizationItemConfig> OnOfferAccepted => _onOfferAccepted;

    public RectNode Template()
    {
        var accept = TextButton.Template("Accept", "offer/accept", Look.Level).Sized(200, 80).In(0, -116);
        // Reads the field at the moment of the press, so the event carries the latest garment.
        // Before SetConfig a press does nothing.
        accept.Get<Button>()!.Clicked += () =>
        {
            if (_config is not null)
                _onOfferAccepted.Invoke(_config);
        };
        return new RectNode("Exclusive offer", this, Pieces.Card(250, 360, Color.Hex("EEE7FF")), new RectNode("Icon", _icon).Sized(160, 160).In(0, 74), _name, accept).Sized(250, 360);
    }

    /// <summary>Sets the offered item. The card must already be in a scene.</summary>
    public void SetConfig(BaseCustomizationItemConfig config)
    {
        _config = config;
        // The garment's own name is translated first and then inserted as a token into the
        // "offer/garment" text.
        _name.Get<PTextLocalization>()!.Tokens = new { name = _texts.Get(config.FullNameLocalizationKey) };
        // The picture arrives later than the name; until it is loaded, the card keeps the picture
        // it had.
        Waits.Forget(async () => _icon.Sprite = await _content.LoadAsync<Sprite>(config.PreviewSpriteReference));
    }
}
