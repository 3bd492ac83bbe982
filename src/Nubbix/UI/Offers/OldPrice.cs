using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Corvadel.InApp;

namespace Nubbix.UI.Offers;

/// <summary>A crossed-out comparison price.</summary>
public static partial class OldPrice
{
    public static RectNode Template(string price) => new RectNode("Old price", new Label { Text = price, Size = 28, Font = Font.Body, Color = Color.Hex("7A6C9C") },
        new RectNode("Line", new Image { Color = Look.Food, Radius = 2 }) { SizeDelta = new Vector2(90, 4) }).Sized(200, 40);

    /// <summary>Returns the product's price text with its amount multiplied, or null if there is no product.</summary>
    public static string? Times(double multiplier, StoreProduct? product)
    {
        return product is null ? null : Number().Replace(product.PriceText, number => (PriceOf(number.Value) * (decimal)multiplier).ToString("F2", CultureInfo.InvariantCulture));

        // the practice store (the built-in simulated store) reports a price of 0, so read the amount from the price text
        decimal PriceOf(string named) => product.Price == 0 && decimal.TryParse(named, CultureInfo.InvariantCulture, out var price) ? price : product.Price;
    }

    [GeneratedRegex(@"[\d.,]+")]
    private static partial Regex Number();
}
