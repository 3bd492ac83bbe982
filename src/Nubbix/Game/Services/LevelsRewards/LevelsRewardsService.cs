namespace Nubbix.Game.Services.LevelsRewards;

public interface ILevelsRewardsService
{
    Task Bootstrap();
}

/// <summary>Levels bring no rewards yet.</summary>
public sealed class LevelsRewardsService : ILevelsRewardsService
{
    public Task Bootstrap() => Task.CompletedTask;
}

public static class LevelsRewardsServiceInstaller
{
    public static void Install(Container container) => container.Single<LevelsRewardsService>();
}
