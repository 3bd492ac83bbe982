namespace Nubbix.Game.Services.DailyReward;

public interface IDailyRewardService
{
    void Bootstrap();
}

/// <summary>There is no daily reward yet.</summary>
public sealed class DailyRewardService : IDailyRewardService
{
    public void Bootstrap() { }
}

public static class DailyRewardServiceInstaller
{
    public static void Install(Container container) => container.Single<DailyRewardService>();
}
