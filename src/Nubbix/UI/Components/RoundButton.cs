/*
 * Builds an 88-unit button node around a 68-unit face, which leaves 10 units of margin on each
 * side. Further parts are added after the picture, and Cross makes a label that can serve as the
 * picture.
 */
using System.Numerics;

namespace Nubbix.UI;

/// A small white button with a picture on it, easy to hit.
public static class RoundButton
{
    public static RectNode Template(string name, RectNode picture, params ReadOnlySpan<IPart> parts)
    {
        var node = new RectNode(name, new Button(),
            new RectNode("Face", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 24 }) { SizeDelta = new Vector2(68) },
            picture) { SizeDelta = new Vector2(88) };
        foreach (var part in parts)
            node.Add(part);
        return node;
    }

    public static RectNode Cross() => new("Cross", new Label { Text = "×", Size = 62, Color = Look.Ink }) { AnchoredPosition = new Vector2(0, 2) };
}
