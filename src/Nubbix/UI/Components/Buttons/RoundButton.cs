using System.Numerics;

namespace Nubbix.UI;

/// <summary>A small white icon button with an enlarged hit area.</summary>
public static class RoundButton
{
    public static RectNode Template(string name, string icon, params ReadOnlySpan<IPart> parts) =>
        new RectNode(name, [new Button(), new ButtonSound(),
            new RectNode("Face", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 24 }) { SizeDelta = new Vector2(68) },
            Icon.Template(icon, Look.Ink, 52), .. parts]) { SizeDelta = new Vector2(88) };
}
