using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.LootBoxes;

public interface ILootBoxService
{
    void Bootstrap();
    void AddLootBox(LootBoxType type, int count);
}

/// <summary>The player's eggs. Nobody opens them yet.</summary>
public sealed class LootBoxService(ISavingService saving) : ILootBoxService
{
    private ISaveContainer<List<LootBoxRecord>> _boxes = null!;

    public void Bootstrap() => _boxes = saving.GetPackage("LootBox_Service/LootBoxRecord", new List<LootBoxRecord>());

    public void AddLootBox(LootBoxType type, int count)
    {
        if (_boxes.Item.Find(box => box.Type == type) is { } record)
            record.Count += count;
        else
            _boxes.Item.Add(new LootBoxRecord(type, count));
    }
}

public static class LootBoxInstaller
{
    public static void Install(Container container)
    {
        container.Value(LootBoxConfigSet.All);
        container.Single<LootBoxService>();
    }
}
