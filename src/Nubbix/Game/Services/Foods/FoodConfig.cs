using Nubbix.Game.Mechanics.Melting;

namespace Nubbix.Game.Services.Foods;

/// <summary>How a food and its substance look. Pictures and models are named as the content names them.</summary>
public sealed record FoodConfig(FoodType Type)
{
    private string Name => Type.ToString().ToLowerInvariant();

    public string FoodNameLocalizationKey => $"food/{Name}";
    public string FoodSprite => $"pictures/foods/{Name}";
    public string FoodShadowSprite => $"{FoodSprite}-shadow";
    public string SubstanceSprite => $"pictures/substances/{Name}";
    public string SubstanceShadowSprite => $"{SubstanceSprite}-shadow";
    public string FoodPrefab => $"models/foods/{Name}";
    public string SubstancePrefab => $"models/jellies/{Name}";

    /// <summary>A dish of its own takes longer than a fruit.</summary>
    public MelterSettingsConfig MelterSettingsConfig => new(FadeSpeed: Type is FoodType.Burger or FoodType.Cake or FoodType.Pancake or FoodType.Chicken ? 0.38f : 0.46f);
}

public sealed record FoodConfigSet(IReadOnlyList<FoodConfig> FoodConfigs)
{
    public static readonly FoodConfigSet All = new([.. Enum.GetValues<FoodType>().Select(type => new FoodConfig(type))]);
}
