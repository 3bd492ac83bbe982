/*
 * Maps a property type to the modifier class that changes it at a constant rate. Hygiene has no
 * case and gives null, since its level follows from washing, so callers have to handle a null
 * result.
 */
namespace Nubbix.Game.Services.Properties.Modifiers;

public static class ContinuousModifiers
{
    /// <summary>Creates the modifier for a property type; null for combined properties.</summary>
    public static IPropertyModifier? Create(PropertyType type, float diffBySecond, params IReadOnlyList<string> tags) => type switch
    {
        PropertyType.Mood => new ContinuousMoodModifier(diffBySecond, tags),
        PropertyType.Satiety => new ContinuousSatietyModifier(diffBySecond, tags),
        PropertyType.Energy => new ContinuousEnergyModifier(diffBySecond, tags),
        PropertyType.Cleaning => new ContinuousCleaningModifier(diffBySecond, tags),
        PropertyType.Washing => new ContinuousWashingModifier(diffBySecond, tags),
        _ => null,
    };
}
