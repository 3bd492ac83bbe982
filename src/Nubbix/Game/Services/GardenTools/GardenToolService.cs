namespace Nubbix.Game.Services.GardenTools;

public interface IGardenToolService
{
    void Bootstrap();
}

/// <summary>There is no garden yet.</summary>
public sealed class GardenToolService : IGardenToolService
{
    public void Bootstrap() { }
}

public static class GardenToolServiceInstaller
{
    public static void Install(Container container) => container.Single<GardenToolService>();
}
