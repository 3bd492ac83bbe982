namespace Nubbix.Game.Services.Rarity;

public interface IRarityService
{
    void Bootstrap();
}

/// <summary>Nothing is drawn by rarity yet.</summary>
public sealed class RarityService : IRarityService
{
    public void Bootstrap() { }
}

public static class RarityServiceInstaller
{
    public static void Install(Container container) => container.Single<RarityService>();
}
