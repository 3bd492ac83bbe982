namespace Nubbix.Game.Services.GameTasks;

public interface IGameTasksService
{
    void Bootstrap();
}

/// <summary>There are no daily tasks yet.</summary>
public sealed class GameTasksService : IGameTasksService
{
    public void Bootstrap() { }
}

public static class GameTasksServiceInstaller
{
    public static void Install(Container container) => container.Single<GameTasksService>();
}
