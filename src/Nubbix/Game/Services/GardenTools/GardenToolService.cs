namespace Nubbix.Game.Services.GardenTools;

public interface IGardenToolService
{
    void Bootstrap();

    /// <summary>One more use of a tool.</summary>
    void AddTool(GardenToolType toolType);
}

/// <summary>There is no garden yet, and nobody gives tools.</summary>
public sealed class GardenToolService : IGardenToolService
{
    public void Bootstrap() { }
    public void AddTool(GardenToolType toolType) { }
}

public static class GardenToolServiceInstaller
{
    public static void Install(Container container) => container.Single<GardenToolService>();
}
