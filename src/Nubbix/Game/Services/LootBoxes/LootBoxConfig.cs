using Nubbix.Game.Services.LootBoxes.Opening;

namespace Nubbix.Game.Services.LootBoxes;

/// <summary>Describes an egg type: its asset paths, its opening strategy and the model (CustomPrefab) that tumbles off the egg when the egg appears.</summary>
public sealed record LootBoxConfig(LootBoxType Type, ILootBoxStrategy LootBoxStrategy, string CustomPrefab)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string LootBoxNameLocalizationKey => $"egg/{Name}";
    public string LootBoxSprite => $"pictures/eggs/{Name}";
    public string LootBoxSpriteMedium => $"{LootBoxSprite}-medium";
    public string LootBoxSpriteLarge => $"{LootBoxSprite}-large";

    /// <summary>Returns the sprite for this many eggs: one egg, a few or a heap.</summary>
    public string PictureOf(int count) => count switch
    {
        >= 5 => LootBoxSpriteLarge,
        >= 3 => LootBoxSpriteMedium,
        _ => LootBoxSprite,
    };

    /// <summary>The texture of the egg's foil wrapper.</summary>
    public string TemplateTexture => $"pictures/foils/{Name}";
}

public sealed record LootBoxConfigSet(IReadOnlyList<LootBoxConfig> LootBoxConfigs)
{
    public static readonly LootBoxConfigSet All = new(
    [
        new(LootBoxType.AllReward, new AllRewardLootBoxStrategy(), "models/effects/star"),
        new(LootBoxType.HatAndBrows, new HatsAndBrowsLootBoxStrategy(), "models/wardrobe/hats/party"),
        new(LootBoxType.ChinAndTeeth, new ChinsAndTeethLootBoxStrategy(), "models/wardrobe/teeth/nibblers"),
        new(LootBoxType.Color, new ColorsLootBoxStrategy(), "models/effects/drop"),
        new(LootBoxType.NoseAndEye, new NosesAndEyesLootBoxStrategy(), "models/wardrobe/noses/snout"),
        new(LootBoxType.TutorialEgg, new TutorialLootBoxStrategy(), "models/effects/heart"),
    ]);
}
