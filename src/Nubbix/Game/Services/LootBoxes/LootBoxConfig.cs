using Nubbix.Game.Services.LootBoxes.Opening;

namespace Nubbix.Game.Services.LootBoxes;

/// <summary>How an egg looks, alone and in heaps, and what happens when it is opened. Pictures are named as the content names them.</summary>
public sealed record LootBoxConfig(LootBoxType Type, ILootBoxStrategy LootBoxStrategy)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string LootBoxNameLocalizationKey => $"egg/{Name}";
    public string LootBoxSprite => $"pictures/eggs/{Name}";
    public string LootBoxSpriteMedium => $"{LootBoxSprite}-medium";
    public string LootBoxSpriteLarge => $"{LootBoxSprite}-large";

    /// <summary>What is printed on the foil.</summary>
    public string TemplateTexture => $"pictures/foils/{Name}";
}

public sealed record LootBoxConfigSet(IReadOnlyList<LootBoxConfig> LootBoxConfigs)
{
    public static readonly LootBoxConfigSet All = new(
    [
        new(LootBoxType.AllReward, new AllRewardLootBoxStrategy()),
        new(LootBoxType.HatAndBrows, new HatsAndBrowsLootBoxStrategy()),
        new(LootBoxType.ChinAndTeeth, new ChinsAndTeethLootBoxStrategy()),
        new(LootBoxType.Color, new ColorsLootBoxStrategy()),
        new(LootBoxType.NoseAndEye, new NosesAndEyesLootBoxStrategy()),
        new(LootBoxType.TutorialEgg, new TutorialLootBoxStrategy()),
    ]);
}
