namespace Nubbix.Game.Services.StartScreens;

public interface IStartScreensOrderingService
{
    void Bootstrap();
}

/// <summary>The pet's home is in place, whether the game has just started or the player came back to it.</summary>
public readonly record struct MainGameStateAppliedSignal;

/// <summary>Nothing stands between the start and the pet yet.</summary>
public sealed class StartScreensOrderingService : IStartScreensOrderingService
{
    public void Bootstrap() { }
}

public static class StartScreensOrderingServiceInstaller
{
    public static void Install(Container container) => container.Single<StartScreensOrderingService>();
}
