/*
 * Builds a hidden, tappable banner above the card strip and slides it in or out on request. Show
 * takes a thing or null, and one value between 0 and 1 drives both alpha and height. The node is
 * active just while the banner is visible or moving.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.UI.Shop;

namespace Nubbix.UI.Customization;

/// <summary>Says where to look for a thing that can't be had here, and leads there.</summary>
public sealed class CustomizationRoadmapBanner : Component
{
    private const float Offset = 50, SlideTime = 0.2f;

    private static readonly Vector2 Place = new(0, CardStrip.TableHeight + 48);

    private readonly CanvasGroup _group = new() { Alpha = 0 };

    [Inject] private readonly Tweens _tweens = null!;

    public RectNode Template()
    {
        var egg = Icon.Template("egg", Look.Mood, 46);
        egg.AnchoredPosition = new Vector2(-196, 2);
        var text = Caption.Template("wardrobe/in-egg", new Label { Size = 30, Color = Look.Ink, Fits = true });
        (text.SizeDelta, text.AnchoredPosition) = (new Vector2(370, 50), new Vector2(26, 2));
        return new RectNode("Where to look", this, _group, new Surface { Color = Look.Panel, Lip = Look.PanelLip }, new Button(), new ButtonSound(), new EggsButton(), egg, text)
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = Place, SizeDelta = new Vector2(470, 74), IsActive = false };
    }

    /// <summary>Without a thing it goes away.</summary>
    public void Show(BaseCustomizationItemConfig? config)
    {
        // Refreshes without a banner also end up here, so a hidden banner must not be activated
        // just to fade out.
        if (config is null && !Node.IsActive)
            return;
        Node.IsActive = true;
        // Stops a slide still under way, or two tweens would write the same alpha and position.
        _tweens.Kill(_group);
        _tweens.To(_group, config is null ? 1 : 0, config is null ? 0 : 1, SlideTime, part =>
        {
            _group.Alpha = part;
            // At part 0 the banner is 50 above its place, at 0.5 it is 25 above, and at 1 it rests
            // there.
            Rect.AnchoredPosition = Place + new Vector2(0, Offset * (1 - part));
        }).OnDone(() => Node.IsActive = config is not null);
    }
}
