using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Corvadel.InApp;

namespace Nubbix.UI.Offers;

/// <summary>What something would cost otherwise, crossed out.</summary>
public static partial class OldPrice
{
    public static RectNode Template(string price) => new RectNode("Old price", new Label { Text = price, Size = 28, Font = Font.Body, Color = Color.Hex("7A6C9C") },
        new RectNode("Line", new Image { Color = Look.Food, Radius = 2 }) { SizeDelta = new Vector2(90, 4) }).Sized(200, 40);

    /// <summary>The store's own text with another number in it. Null before the store is open.</summary>
    public static string? Times(double multiplier, StoreProduct? product) =>
        product is null ? null : Number().Replace(product.PriceText, (product.Price * (decimal)multiplier).ToString("F2", CultureInfo.InvariantCulture));

    [GeneratedRegex(@"[\d.,]+")]
    private static partial Regex Number();
}
