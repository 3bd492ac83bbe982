namespace Nubbix.Game.Services.Washing;

public interface IWashingService
{
    void Bootstrap();
}

/// <summary>There are no soaps yet.</summary>
public sealed class WashingService : IWashingService
{
    public void Bootstrap() { }
}

public static class WashingServiceInstaller
{
    public static void Install(Container container) => container.Single<WashingService>();
}
