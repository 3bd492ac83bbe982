using System.Numerics;

namespace Nubbix.UI;

/// <summary>A coloured button with a localized text.</summary>
public static class TextButton
{
    public static RectNode Template(string name, string key, Color color, params ReadOnlySpan<IPart> parts)
    {
        var text = new Label { Size = 36, Color = Color.White, Outline = color.Shade(2), Fits = true };
        var label = new RectNode("Text", text).Stretch(left: 20, right: 20, bottom: 8, top: 8);
        var node = new RectNode(name,
        [
            new Surface { Color = color }, new Button(), new PButton { InitialText = key, Texts = [text] }, new PButtonLocalization { Key = key }, label, .. parts,
        ]) { SizeDelta = new Vector2(240, 92) };
        if (node.Get<ButtonSound>() is null)
            node.Add(new ButtonSound());
        return node;
    }

    public static RectNode WithFontSize(this RectNode button, float size)
    {
        button.Find("Text")!.Get<Label>()!.Size = size;
        return button;
    }

    /// <summary>Fills in the {price} token of a button whose localized text has one, such as the text with the key "store/price".</summary>
    public static RectNode Priced(this RectNode button, string? price)
    {
        button.Get<PButtonLocalization>()!.Tokens = new { price };
        return button;
    }

    /// <summary>Gives the button the pale style of a secondary action, such as cancel.</summary>
    public static RectNode Quiet(this RectNode button)
    {
        var (text, surface) = (button.Find("Text")!.Get<Label>()!, button.Get<Surface>()!);
        (text.Color, text.Outline, surface.Color, surface.Lip) = (Look.Ink, null, Color.Hex("EFE9FB"), Color.Hex("D5C9EE"));
        return button;
    }
}
