using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Badges for a game's bonuses: a reward multiplier or an egg.</summary>
internal static class Badges
{
    public static RectNode Multiplier(int multiplier, Vector2 place) =>
        new("Multiplier", new Surface { Color = Look.Food, Radius = 30 },
            new RectNode("Text", new Label { Text = $"x{multiplier}", Size = 38, Color = Color.White, Outline = Look.Food.Shade(2) }) { SizeDelta = new Vector2(80, 56) })
            { Anchor = Vector2.One, AnchoredPosition = place, SizeDelta = new Vector2(88, 62) };

    public static RectNode Egg(float size, Vector2 anchor, Vector2 place) =>
        new("Egg", new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = size / 2, LipHeight = 4 }, Icon.Template("egg", Look.Mood, 0.75f * size))
            { Anchor = anchor, AnchoredPosition = place, SizeDelta = new Vector2(size) };
}
