using System.Numerics;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>An entry of the side panel that reports its presses to analytics. Another component on the same node does the navigation.</summary>
public sealed class SidePanelNavButton(string id) : Component
{
    [Inject] private readonly IAnalyticsService _analyticsService = null!;

    public static RectNode Template(string id, string text, RectNode picture, Component lead, params ReadOnlySpan<IPart> parts) =>
        Entry(id, text, picture, [new SidePanelNavButton(id), lead, .. parts]);

    /// <summary>Builds an entry without analytics tracking.</summary>
    public static RectNode Entry(string id, string text, RectNode picture, params ReadOnlySpan<IPart> parts)
    {
        var caption = Caption.Template(text, new Label { Size = 20, Color = Look.Ink, Fits = true });
        (caption.AnchoredPosition, caption.SizeDelta) = (new Vector2(0, -29), new Vector2(92, 28));
        (picture.AnchoredPosition, picture.Scale) = (new Vector2(0, 10), new Vector3(0.92f));
        return new RectNode(id, [new Button(), new ButtonSound(), picture, caption, .. parts]) { SizeDelta = new Vector2(SideButtonsPanel.Width, 88) };
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandleButtonPress;

    private void HandleButtonPress() => _analyticsService.TrackEvent("side_panel", "button_press", new() { ["button_id"] = id });
}
