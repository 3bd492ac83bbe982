/*
 * Defines the fixed set of wardrobe categories with their button looks and positions, and derives
 * the text key of a slot's title.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>A wardrobe category and its button beside the pet. Place is in UI units from the screen's centre.</summary>
public sealed record Category(CustomizationType Slot, string Icon, Color Color, Vector2 Place)
{
    /// <summary>
    /// The side buttons mirror each other in rows 122 units apart, with the hat centred above them.
    /// </summary>
    public static readonly IReadOnlyList<Category> All =
    [
        new(CustomizationType.Eyes, "eyes", Look.Level, new(-294, 390)),
        new(CustomizationType.Brows, "brows", Look.Mood, new(-304, 268)),
        new(CustomizationType.Nose, "nose", Look.Food, new(-294, 146)),
        new(CustomizationType.Hat, "hat", Look.Alarm, new(0, 446)),
        new(CustomizationType.Teeth, "teeth", Look.Water, new(294, 390)),
        new(CustomizationType.Chin, "bow", Look.Food, new(304, 268)),
        new(CustomizationType.Body, "palette", Look.Energy, new(294, 146)),
    ];

    /// <summary>
    /// Hat gives "wardrobe/hat". Renaming an enum member therefore changes its text key.
    /// </summary>
    public static string TitleKeyOf(CustomizationType slot) => $"wardrobe/{slot}".ToLowerInvariant();
}
