using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

/// <summary>Everything that the pet can wear.</summary>
public sealed record CustomizationsItemsSetConfig(IReadOnlyList<BaseCustomizationItemConfig> Items)
{
    public bool TryGetItemById(string id, [MaybeNullWhen(false)] out BaseCustomizationItemConfig item) =>
        (item = Items.FirstOrDefault(one => one.Id == id)) is not null;
}
