namespace Nubbix.Game.Services.Customization;

/// <summary>How the player gets a wardrobe item: from the start, by watching a video advert, for coins, or only as a gift.</summary>
public enum CustomizationAccessType { Free, Ads, Coins, LootBox }

public sealed record CustomizationItemAccessConfig(string Id, CustomizationAccessType AccessType, int Amount = 0);

/// <summary>The access type of each item. It can change at run time.</summary>
public sealed class CustomizationItemsAccessSetConfig(IEnumerable<CustomizationItemAccessConfig> items)
{
    private readonly List<CustomizationItemAccessConfig> _items = [.. items];

    public IReadOnlyList<CustomizationItemAccessConfig> Items => _items;

    public CustomizationItemAccessConfig? Find(string id) => _items.Find(item => item.Id == id);

    /// <summary>Adds the item's access record, or replaces the existing one.</summary>
    public void Set(CustomizationItemAccessConfig access)
    {
        var known = _items.FindIndex(item => item.Id == access.Id);
        if (known < 0)
            _items.Add(access);
        else
            _items[known] = access;
    }

    public void ChangeAccessType(int itemIndex, CustomizationAccessType newAccessType) => _items[itemIndex] = _items[itemIndex] with { AccessType = newAccessType };

    public bool NoDuplicates() => _items.DistinctBy(item => item.Id).Count() == _items.Count;

    /// <summary>Makes every item that has no access record available for free.</summary>
    public void FillFromConfig(CustomizationsItemsSetConfig itemsSet, Log log)
    {
        foreach (var item in itemsSet.Items.Where(item => Find(item.Id) is null))
        {
            _items.Add(new(item.Id, CustomizationAccessType.Free));
            log.Message($"Added access config for: {item.Id}");
        }
    }

    public void SetAllFree()
    {
        for (var i = 0; i < _items.Count; i++)
            _items[i] = new(_items[i].Id, CustomizationAccessType.Free);
    }
}
