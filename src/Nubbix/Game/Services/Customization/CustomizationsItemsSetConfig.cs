using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>Everything that the pet can wear, in the order in which it is shown.</summary>
public sealed record CustomizationsItemsSetConfig(IReadOnlyList<BaseCustomizationItemConfig> Items)
{
    private readonly Dictionary<string, BaseCustomizationItemConfig> _itemsByIds = Items.DistinctBy(item => item.Id).ToDictionary(item => item.Id);
    private readonly ILookup<CustomizationType, BaseCustomizationItemConfig> _itemsBySlots = Items.ToLookup(item => item.GetCustomizationTypeByType());

    public bool NoDuplicates() => _itemsByIds.Count == Items.Count;

    public bool TryGetItemById(string id, [MaybeNullWhen(false)] out BaseCustomizationItemConfig item) => _itemsByIds.TryGetValue(id, out item);

    /// <summary>Returns the items of a slot; empty if it has none.</summary>
    public IEnumerable<BaseCustomizationItemConfig> GetConfigsByCustomizationType(CustomizationType slot) => _itemsBySlots[slot];
}
