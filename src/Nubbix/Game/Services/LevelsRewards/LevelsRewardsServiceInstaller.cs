namespace Nubbix.Game.Services.LevelsRewards;

public static class LevelsRewardsServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<LevelsRewardsService>();
        container.Single<WardrobeGifts>();
    }
}
