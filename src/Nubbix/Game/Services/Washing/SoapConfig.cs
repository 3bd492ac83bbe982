namespace Nubbix.Game.Services.Washing;

/// <summary>How a soap looks. Pictures are named as the content names them.</summary>
public sealed record SoapConfig(SoapType Type)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string SoapNameLocalizationKey => $"soap/{Name}";
    public string SoapSprite => $"pictures/soaps/{Name}";
}

public sealed record SoapConfigSet(IReadOnlyList<SoapConfig> SoapConfigs)
{
    public static readonly SoapConfigSet All = new([.. Enum.GetValues<SoapType>().Select(type => new SoapConfig(type))]);
}
