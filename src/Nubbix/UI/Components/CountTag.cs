namespace Nubbix.UI;

/// <summary>"x2" at the corner of a picture that stands for several things.</summary>
public static class CountTag
{
    public static RectNode Template(int count) => new RectNode("Count", new Surface { Color = Look.Food, Radius = 22, LipHeight = 4, IsTouchable = false },
        new RectNode("Text", new Label { Text = $"x{count}", Size = 30, Color = Color.White, Outline = Look.Food.Shade(2) }).Sized(60, 44).In(0, 2)).Sized(68, 48);
}
