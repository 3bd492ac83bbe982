using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

public interface ICustomizationService
{
    CustomizationsItemsSetConfig ActualItemsSetConfig { get; }

    /// <summary>The first thing that the player gets to wear.</summary>
    string? InitialCustomizationItemId { get; }

    void Bootstrap();

    bool IsItemOwned(string itemId);

    /// <summary>The player hasn't looked at it yet.</summary>
    void MarkUnwatchedItem(string name);

    /// <summary>Gives an item, whatever it costs otherwise.</summary>
    void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem);
}

/// <summary>The pet wears what it was born with, and there is nothing else yet.</summary>
public sealed class CustomizationService : ICustomizationService
{
    public CustomizationsItemsSetConfig ActualItemsSetConfig { get; } = new([]);
    public string? InitialCustomizationItemId => "cat_hat";

    public void Bootstrap() { }
    public bool IsItemOwned(string itemId) => false;
    public void MarkUnwatchedItem(string name) { }
    public void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem) { }
}

public static class CustomizationServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationService>();
}
