using Nubbix.Game.Mechanics.Melting;

namespace Nubbix.Game.Services.Foods;

/// <summary>Name key and asset paths of a food and of its substance.</summary>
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

    /// <summary>The jelly around cooked dishes melts more slowly than that around other foods.</summary>
    public MelterSettingsConfig MelterSettingsConfig => new(FadeSpeed: Type is FoodType.Burger or FoodType.Cake or FoodType.Pancake or FoodType.Chicken ? 0.38f : 0.46f);
}

public sealed record FoodConfigSet(IReadOnlyList<FoodConfig> FoodConfigs)
{
    public static readonly FoodConfigSet All = new([.. Enum.GetValues<FoodType>().Select(type => new FoodConfig(type))]);
}
