using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI.Vivarok;

/// <summary>UI data of one of the pet's needs: its icon, its colour and the text key of the care action.</summary>
public sealed record Need(ContextType Context, PropertyType Property, string Icon, Color Color, string ActionKey)
{
    public static readonly IReadOnlyList<Need> All =
    [
        new(ContextType.Mood, PropertyType.Mood, "mood", Look.Mood, "needs/play"),
        new(ContextType.Satiety, PropertyType.Satiety, "food", Look.Food, "needs/feed"),
        new(ContextType.Hygiene, PropertyType.Hygiene, "water", Look.Water, "needs/wash"),
        new(ContextType.Energy, PropertyType.Energy, "energy", Look.Energy, "needs/sleep"),
    ];

    /// <summary>Returns the need that a property belongs to: cleaning and washing make up hygiene.</summary>
    public static Need Of(PropertyType property) => All.FirstOrDefault(need => need.Property == property) ?? All.First(need => need.Property == PropertyType.Hygiene);
}
