namespace Nubbix.UI;

/// <summary>A count label such as "x2" for the corner of an item's picture.</summary>
public static class CountTag
{
    public static RectNode Template(int count) => new RectNode("Count", new Surface { Color = Look.Food, Radius = 22, LipHeight = 4, IsTouchable = false },
        new RectNode("Text", new Label { Text = $"x{count}", Size = 30, Color = Color.White, Outline = Look.Food.Shade(2) }).Sized(60, 44).In(0, 2)).Sized(68, 48);
}
