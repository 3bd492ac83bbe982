namespace Nubbix.Game.Services.Customization;

/// <summary>How the player gets an item: it is his from the start, for a watched video, for coins, or as a gift only.</summary>
public enum CustomizationAccessType { Free, Ads, Coins, LootBox }

public sealed record CustomizationItemAccessConfig(string Id, CustomizationAccessType AccessType, int Amount = 0);

/// <summary>How the player gets each item. It changes while the game runs.</summary>
public sealed class CustomizationItemsAccessSetConfig(IEnumerable<CustomizationItemAccessConfig> items)
{
    private readonly List<CustomizationItemAccessConfig> _items = [.. items];

    public IReadOnlyList<CustomizationItemAccessConfig> Items => _items;

    public CustomizationItemAccessConfig? Find(string id) => _items.Find(item => item.Id == id);

    /// <summary>Takes the place of the item's earlier one.</summary>
    public void Set(CustomizationItemAccessConfig access)
    {
        var known = _items.FindIndex(item => item.Id == access.Id);
        if (known < 0)
            _items.Add(access);
        else
            _items[known] = access;
    }
}
