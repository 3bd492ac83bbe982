namespace Nubbix.Game.Services.Washing;

/// <summary>Name key, asset paths and foam colours of a soap.</summary>
public sealed record SoapConfig(SoapType Type, params IReadOnlyList<Color> BubbleColors)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string SoapNameLocalizationKey => $"soap/{Name}";
    public string SoapSprite => $"pictures/soaps/{Name}";
    public string SoapModel => $"models/soaps/{Name}";
}

public sealed record SoapConfigSet(IReadOnlyList<SoapConfig> SoapConfigs)
{
    public static readonly SoapConfigSet All = new([
        new(SoapType.Blue, Color.Hex("7CC4FF")),
        new(SoapType.Cyan, Color.Hex("8CF0EA")),
        new(SoapType.Orange, Color.Hex("FFB066")),
        new(SoapType.Yellow, Color.Hex("FFD95E")),
        new(SoapType.Premium, Color.Hex("FF9FCB")),
        new(SoapType.Cosmos, Color.Hex("B79BF7"), Color.Hex("8A6FE0")),
        new(SoapType.Rainbow, Color.Hex("FF9C8E"), Color.Hex("FFD95E"), Color.Hex("9BE3B4"), Color.Hex("8FD8FA"), Color.Hex("C3B4F2")),
        new(SoapType.Snowflake, Color.Hex("EAF7FF")),
        new(SoapType.Turtle, Color.Hex("A8E28A")),
        new(SoapType.Potion, Color.Hex("E58BF0"), Color.Hex("FF9FCB")),
    ]);
}
