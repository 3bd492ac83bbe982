/*
 * Orders items by finding each one's group and sorting by that group's position in a list, which
 * comes from a remote setting or else from FallbackOrder.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Customization;

public enum CustomizationOrderType { Available, Coins, Ads, Level, LootBox }

/// <summary>Sorts wardrobe items into groups (owned, for a video advert, unlocked by a level, from an egg), and by name within a group.</summary>
public sealed class CustomizationItemsOrder(ICustomizationService customization, IRemoteConfigService remoteConfig, Localization texts, Log log)
{
    private static readonly List<CustomizationOrderType> FallbackOrder =
        [CustomizationOrderType.Available, CustomizationOrderType.Ads, CustomizationOrderType.Level, CustomizationOrderType.LootBox];

    public IEnumerable<BaseCustomizationItemConfig> Sort(IEnumerable<BaseCustomizationItemConfig> items)
    {
        var order = remoteConfig.GetValue("orderCustomizationsByAccessOverride").WithoutDefault.Parse<List<CustomizationOrderType>>() ?? FallbackOrder;
        // IndexOf gives -1 for a group that the list lacks, so its items come first: if the
        // setting names only Available and Ads, a LootBox item gets -1 and precedes an owned one
        // with 0.
        return items.OrderBy(item => order.IndexOf(GroupOf(item))).ThenBy(item => texts.Get(item.FullNameLocalizationKey), StringComparer.Ordinal);
    }

    /// <summary>
    /// Ownership comes first, so an owned Ads item counts as Available. The level is checked only
    /// for items that are neither Ads nor LootBox, including those without an access entry.
    /// </summary>
    private CustomizationOrderType GroupOf(BaseCustomizationItemConfig item) =>
        customization.IsItemOwned(item) ? CustomizationOrderType.Available : customization.ActualAccessSetConfig.Find(item.Id)?.AccessType switch
        {
            CustomizationAccessType.Ads => CustomizationOrderType.Ads,
            CustomizationAccessType.LootBox => CustomizationOrderType.LootBox,
            _ when customization.IsItemLockedByLevel(item, out _) => CustomizationOrderType.Level,
            _ => Unknown(),
        };

    private CustomizationOrderType Unknown()
    {
        log.Warning("Could not specify the access type of config.");
        return CustomizationOrderType.Available;
    }
}
