namespace Nubbix.Game.Services.LootBoxes;

/// <summary>How an egg looks, alone and in heaps. Pictures are named as the content names them.</summary>
public sealed record LootBoxConfig(LootBoxType Type)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string LootBoxNameLocalizationKey => $"egg/{Name}";
    public string LootBoxSprite => $"pictures/eggs/{Name}";
    public string LootBoxSpriteMedium => $"{LootBoxSprite}-medium";
    public string LootBoxSpriteLarge => $"{LootBoxSprite}-large";
}

public sealed record LootBoxConfigSet(IReadOnlyList<LootBoxConfig> LootBoxConfigs)
{
    public static readonly LootBoxConfigSet All = new([.. Enum.GetValues<LootBoxType>().Select(type => new LootBoxConfig(type))]);
}
