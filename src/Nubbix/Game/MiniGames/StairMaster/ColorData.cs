namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>One taste of the whole place: the biscuit, and the air around it.</summary>
public readonly record struct ColorData(Color StairColor, Color FogColor)
{
    public static IReadOnlyList<ColorData> Palette { get; } =
    [
        new(Color.Hex("F36C94"), Color.Hex("BDE9FA")),
        new(Color.Hex("45C4B0"), Color.Hex("FFE3C2")),
        new(Color.Hex("FF9A5C"), Color.Hex("D9D0FF")),
        new(Color.Hex("9678F5"), Color.Hex("C9F2DC")),
        new(Color.Hex("46BEF0"), Color.Hex("FFD3E2")),
    ];
}
