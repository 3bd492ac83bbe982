namespace Nubbix.Game.Services.LootBoxes;

public interface ILootBoxService
{
    void Bootstrap();
}

/// <summary>There are no eggs yet.</summary>
public sealed class LootBoxService : ILootBoxService
{
    public void Bootstrap() { }
}

public static class LootBoxInstaller
{
    public static void Install(Container container) => container.Single<LootBoxService>();
}
