using System.Diagnostics.CodeAnalysis;
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Customization;

public sealed class CustomizationService(
    Wardrobe wardrobe, IRemoteConfigService remoteConfig, ISavingService saving, IAppSessionService session, IShopsService shops,
    IAnalyticsService analytics, SignalBus signals, Localization texts, Random random, Log log) : ICustomizationService
{
    private ISaveContainer<Dictionary<string, string>> _worn = null!;
    private ISaveContainer<Dictionary<string, bool>> _watched = null!;
    private ISaveContainer<string> _initialItem = new SaveContainer<string>(null!);
    private bool _isPaying;

    public CustomizationsItemsSetConfig ActualItemsSetConfig { get; private set; } = wardrobe.Items;
    public CustomizationItemsAccessSetConfig ActualAccessSetConfig { get; } = wardrobe.CreateAccessSet();
    public CustomizationsChestsSetConfig ChestsSetConfig { get; private set; } = wardrobe.Chests;
    public CustomizationProfile CurrentProfile { get; private set; }
    public CustomizationProfile DefualtProfile { get; private set; } = wardrobe.Default;
    public string InitialCustomizationItemId => _initialItem.Item;

    /// <summary>Loaded on first use, because the levels' rewards depend on it before this service starts.</summary>
    private ISaveContainer<Dictionary<string, bool>> Owned => field ??= saving.GetPackage("CUSTOMIZATION_OWNED_ITEMS", new Dictionary<string, bool>());

    public void Bootstrap()
    {
        _initialItem = saving.GetPackage("INITIAL_TUTORIAL_ITEM_ID", "");
        _worn = saving.GetPackage("CUSTOMIZATION_PROFILE", new Dictionary<string, string>());
        _watched = saving.GetPackage("UnwatchedCustomizationItems", new Dictionary<string, bool>());

        // if the server's access list is unreadable, its list of looks to remove isn't applied either
        if (Read<CustomizationItemAccessConfig>("customItemsAccessOverrides") is { } overrides)
        {
            overrides.ForEach(ActualAccessSetConfig.Set);
            IgnoreChests(Read<string>("chestsToIgnore") ?? []);
        }
        ChooseDefaultBody();
        foreach (var slot in CustomizationProfile.Slots)
            CurrentProfile = CurrentProfile.With(slot, SavedItem(slot) ?? DefualtProfile[slot]);
        ChooseInitialItem();
    }

    public bool TrySelectItem(BaseCustomizationItemConfig item)
    {
        if (ActualAccessSetConfig.Find(item.Id) is null || !IsItemOwned(item))
            return false;
        Wear(item.GetCustomizationTypeByType(), item);
        signals.Fire(new CustomizationItemDressedEvent(item));
        MarkWatchedItem(item.Id);
        return true;
    }

    public void RemoveItem(BaseCustomizationItemConfig? item)
    {
        if (item is not null)
            Wear(item.GetCustomizationTypeByType(), DefualtProfile[item.GetCustomizationTypeByType()]);
    }

    public void RemoveItem(CustomizationType slot) => RemoveItem(CurrentProfile[slot]);

    public void SelectChest(ChestConfig chest)
    {
        foreach (var slot in CustomizationProfile.Slots.Where(slot => !IsDefaultItemSetForType(slot)))
            RemoveItem(slot);
        foreach (var item in chest.Items)
        {
            if (!TrySelectItem(item))
                log.Error("Unable to select item!");
        }
    }

    public bool IsDefaultItemSetForType(CustomizationType slot) =>
        CustomizationProfile.Slots.Contains(slot) && CurrentProfile[slot] == DefualtProfile[slot];

    public void ChangeItemAccessType(string id, CustomizationAccessType newAccessType)
    {
        var index = ActualAccessSetConfig.Items.ToList().FindIndex(access => access.Id == id);
        if (index < 0)
            log.Error("Unable to find item!");
        else
            ActualAccessSetConfig.ChangeAccessType(index, newAccessType);
    }

    public bool IsItemLockedByLevel(BaseCustomizationItemConfig item, out int level)
    {
        level = 0;
        return false;
    }

    public bool IsItemOwned(BaseCustomizationItemConfig item) =>
        Owned.Item.GetValueOrDefault(item.Id) || ActualAccessSetConfig.Find(item.Id) is null or { AccessType: CustomizationAccessType.Free };

    public bool IsItemOwned(string id) => ActualItemsSetConfig.TryGetItemById(id, out var item) && IsItemOwned(item);

    public bool IsChestOwned(ChestConfig chest) => chest.Items.All(IsItemOwned);

    public bool IsItemBelongsToChest(BaseCustomizationItemConfig item, [NotNullWhen(true)] out ChestConfig? chest) =>
        (chest = ChestsSetConfig.Chests.FirstOrDefault(look => look.Items.Any(part => part.Id == item.Id))) is not null;

    public bool CanBeBought(BaseCustomizationItemConfig item, bool excludeAds)
    {
        var access = ActualAccessSetConfig.Find(item.Id)?.AccessType;
        if (access == CustomizationAccessType.Coins)
            log.Error($"Unknown access type item {item.Id} / {texts.Get(item.FullNameLocalizationKey)}");
        return access == CustomizationAccessType.Free || access == CustomizationAccessType.Ads && !excludeAds;
    }

    public async Task<bool> TryUnlockItem(BaseCustomizationItemConfig item)
    {
        if (ActualAccessSetConfig.Find(item.Id) is not { AccessType: CustomizationAccessType.Ads })
            return true;
        if (!await Pay(item))
            return false;
        signals.Fire(new NewCustomizationUnlockedEvent(item));
        return true;
    }

    public async Task<bool> ForceUnlockWithAd(BaseCustomizationItemConfig item)
    {
        if (!await Pay(item))
            return false;
        analytics.TrackEvent("customization", "unlocked_premium_with_ad", new() { ["item"] = texts.Get(item.ShortNameLocalizationKey) });
        return true;
    }

    public void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem)
    {
        Owned.Item[item.Id] = true;
        if (isNewItem)
            signals.Fire(new NewCustomizationUnlockedEvent(item));
    }

    public void TakeBack(BaseCustomizationItemConfig item)
    {
        Owned.Item.Remove(item.Id);
        _watched.Item.Remove(item.Id);
    }

    public void MarkUnwatchedItem(string id) => _watched.Item.TryAdd(id, false);
    public void MarkWatchedItem(string id) => _watched.Item[id] = true;
    public bool IsItemWatched(string id) => _watched.Item.GetValueOrDefault(id, true);

    public IReadOnlyList<BaseCustomizationItemConfig> GetUnwatchedItemsForCustomizationType(CustomizationType slot) =>
        [.. ActualItemsSetConfig.GetConfigsByCustomizationType(slot).Where(item => !IsItemWatched(item.Id))];

    public bool ShouldShowBadgeForType(CustomizationType slot) => GetUnwatchedItemsForCustomizationType(slot).Count > 0;

    public BaseCustomizationItemConfig? GetPriorItem()
    {
        var unwatched = ActualItemsSetConfig.Items.Where(item => !IsItemWatched(item.Id)).ToArray();
        return unwatched.Length == 0 ? null : unwatched[random.Next(unwatched.Length)];
    }

    private static string KeyOf(CustomizationType slot) => slot == CustomizationType.Brows ? "BROWS_PATTERN" : slot.ToString().ToUpperInvariant();

    /// <summary>Reads a configured list; null if the server's value is unreadable.</summary>
    private List<T>? Read<T>(string key) => remoteConfig.GetValue(key).WithoutDefault.Parse<List<T>>();

    private void Wear(CustomizationType slot, BaseCustomizationItemConfig? item)
    {
        CurrentProfile = CurrentProfile.With(slot, item);
        if (item is null)
            _worn.Item.Remove(KeyOf(slot));
        else
            _worn.Item[KeyOf(slot)] = item.Id;
    }

    /// <summary>Shows a rewarded video and unlocks the item if it was watched. Returns false at once if another call is still running.</summary>
    private async Task<bool> Pay(BaseCustomizationItemConfig item)
    {
        if (_isPaying)
            return false;
        _isPaying = true;
        try
        {
            if (!await shops.TryPayThePrice(ShopPrice.OneVideo, "customization"))
                return false;
            Owned.Item[item.Id] = true;
            return true;
        }
        finally
        {
            _isPaying = false;
        }
    }

    /// <summary>Removes these looks and all their items from the game.</summary>
    private void IgnoreChests(List<string> ids)
    {
        var ignored = ChestsSetConfig.Chests.Where(chest => ids.Contains(chest.Id)).ToArray();
        ChestsSetConfig = new([.. ChestsSetConfig.Chests.Except(ignored)]);
        ActualItemsSetConfig = new([.. ActualItemsSetConfig.Items.Except(ignored.SelectMany(chest => chest.Items))]);
    }

    /// <summary>The default body colour is set in the first session and never changes.</summary>
    private void ChooseDefaultBody()
    {
        var initial = session.GetSessionNumber() == 1 ? remoteConfig.GetValue("defaultBodyColor").StringValue : "body_blue";
        var body = saving.GetPackage("CUSTOMIZATION_DEFAULT_BODY_COLOR", initial);
        if (!ActualItemsSetConfig.TryGetItemById(body.Item, out var item) || item is not BodyConfig)
        {
            log.Error("Failed to setup default body color!");
            return;
        }
        DefualtProfile = DefualtProfile.With(CustomizationType.Body, item);
        ForceUnlock(item, isNewItem: false);
    }

    /// <summary>Returns the saved item of a slot, or null if it is unknown or not owned, as can happen with a save from another version.</summary>
    private BaseCustomizationItemConfig? SavedItem(CustomizationType slot) =>
        _worn.Item.GetValueOrDefault(KeyOf(slot)) is { } id && ActualItemsSetConfig.TryGetItemById(id, out var item)
        && item.GetCustomizationTypeByType() == slot && IsItemOwned(item) ? item : null;

    private void ChooseInitialItem()
    {
        if (!remoteConfig.GetValue("customizationTutorialRandomItem").BoolValue)
        {
            var ids = Read<string>("customizationTutorialItemIds") ?? [];
            if (ids.Count == 0)
                log.Error("\"customizationTutorialItemIds\" is empty");
            _initialItem.Item = ids.FirstOrDefault() ?? "";
            return;
        }
        var looks = ChestsSetConfig.Chests.Where(chest => chest.Items.Count > 0).ToArray();
        if (_initialItem.Item != "" || looks.Length == 0)
            return;
        var items = looks[random.Next(looks.Length)].Items;
        _initialItem.Item = items[random.Next(items.Count)].Id;
    }
}
