namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>One colour scheme: the stairs, the fog, the combo speed lines and the crystals.</summary>
public readonly record struct ColorData(Color StairColor, Color FogColor, Color ColorComboEffect, Color PeakColor)
{
    public static IReadOnlyList<ColorData> Palette { get; } =
    [
        New("F36C94", "BDE9FA", "FFF4B8", "8F7BF2"),
        New("45C4B0", "FFE3C2", "FFFFFF", "F36C94"),
        New("FF9A5C", "D9D0FF", "FFF4B8", "3FB8E8"),
        New("9678F5", "C9F2DC", "FFFFFF", "FF9A5C"),
        New("46BEF0", "FFD3E2", "FFF4B8", "B06CF0"),
    ];

    private static ColorData New(string stair, string fog, string combo, string peak) => new(Color.Hex(stair), Color.Hex(fog), Color.Hex(combo).WithAlpha(0.28f), Color.Hex(peak));
}
