using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.Game.Services.Customization;

public interface ICustomizationService
{
    CustomizationsItemsSetConfig ActualItemsSetConfig { get; }

    void Bootstrap();

    /// <summary>The player hasn't looked at it yet.</summary>
    void MarkUnwatchedItem(string name);

    /// <summary>Gives an item, whatever it costs otherwise.</summary>
    void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem);
}

/// <summary>The pet wears what it was born with, and there is nothing else yet.</summary>
public sealed class CustomizationService : ICustomizationService
{
    public CustomizationsItemsSetConfig ActualItemsSetConfig { get; } = new([]);

    public void Bootstrap() { }
    public void MarkUnwatchedItem(string name) { }
    public void ForceUnlock(BaseCustomizationItemConfig item, bool isNewItem) { }
}

public static class CustomizationServiceInstaller
{
    public static void Install(Container container) => container.Single<CustomizationService>();
}
