/*
 * Builds a category button and keeps its badge up to date. The badge is read again whenever the
 * button is enabled and whenever an item is put on. Taps are not handled here: the owner
 * subscribes to ButtonComponent.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;

namespace Nubbix.UI.Customization;

/// <summary>The button that opens one wardrobe category, with a badge for new items.</summary>
public sealed class CustomizationToolButton(Category category) : Component
{
    /// <summary>
    /// Set in OnWake, so SetupBadge must not be called earlier.
    /// </summary>
    private Badge _badge = null!;

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public Category Category => category;
    public Button ButtonComponent => Node.Get<Button>()!;

    public RectNode Template() => new(category.Slot.ToString(), this, new Button(), new ButtonSound(), new CanvasGroup(),
        new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 44 }, Icon.Template(category.Icon, category.Color.Shade(0.7f), 60), Badge.Template(new(34, 34)))
        { SizeDelta = new Vector2(88), AnchoredPosition = category.Place };

    public void SetupBadge() => _badge.Show(_customization.ShouldShowBadgeForType(category.Slot));

    protected override void OnWake()
    {
        _badge = Node.Find("Badge")!.Get<Badge>()!;
        _signals.Subscribe<CustomizationItemDressedEvent>(SetupBadge, Lifetime);
    }

    /// <summary>
    /// Catches changes that raise no dressed event, such as items seen on another screen, when the
    /// button is shown again.
    /// </summary>
    protected override void OnEnable() => SetupBadge();
}
