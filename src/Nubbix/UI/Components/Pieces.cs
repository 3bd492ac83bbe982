using System.Numerics;

namespace Nubbix.UI;

/// <summary>UI building blocks shared by the offers, the shop and the store.</summary>
public static class Pieces
{
    public static readonly Color Soft = Color.Hex("7A6C99");

    public static RectNode Card(float width, float height, Color? color = null, float radius = 44, Color? lip = null) =>
        new RectNode("Card", new Surface { Color = color ?? Look.Panel, Lip = lip ?? Look.PanelLip, Radius = radius, HasShine = false }).Sized(width, height);

    /// <summary>A flat rounded area to place on a card or panel.</summary>
    public static RectNode Field(float width, float height, Color color, float radius) =>
        new RectNode("Field", Surface.Flat(color, radius)).Sized(width, height);

    public static RectNode Picture(string name, float width, float height) =>
        new RectNode(name, new Image { Picture = $"pictures/{name}", KeepsAspect = true }).Sized(width, height);

    public static RectNode Heading(string key, float size, float width, object? tokens = null) =>
        Caption.Template(key, new Label { Size = size, Color = Look.Ink, Fits = true }, tokens).Sized(width, size * 1.5f);

    public static RectNode Line(string key, float size, float width, Align align = Align.Center) =>
        Caption.Template(key, new Label { Size = size, Font = Font.Body, Color = Soft, Align = align, Fits = true }).Sized(width, size * 1.5f);

    /// <summary>A red badge that says how much is saved, in percent.</summary>
    public static RectNode SaleBadge(string key, float fontSize, Vector2 size, double value) =>
        new RectNode("Sale", new Surface { Color = Look.Food, Radius = size.Y / 2 },
            Caption.Template(key, new Label { Size = fontSize, Color = Color.White, Outline = Look.Food.Shade(2), Fits = true }, new { value }).Sized(size.X - 16, size.Y - 6)).Sized(size.X, size.Y);

    /// <summary>A text that the caller sets, such as a value from the config or a product.</summary>
    public static RectNode Text(Label label, float width) => new RectNode("Text", label).Sized(width, label.Size * 1.5f);
}
