using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.Rewards;

public class PremiumGarmentTests
{
    [Theory]
    [InlineData("Watch", true)]
    [InlineData("Later", false)]
    public void A_garment_for_a_video_belongs_to_who_has_seen_it(string answer, bool isOwned)
    {
        using var game = new PetGame(tuning: ("skipChestOnRewardScreen", "true"));
        var wardrobe = game.Resolve<ICustomizationService>();
        var garment = wardrobe.ActualItemsSetConfig.Items.First(item => !wardrobe.IsItemOwned(item) && wardrobe.CanBeBought(item, excludeAds: false));
        var giving = Task.CompletedTask;
        game.Host.Do(() => giving = game.Resolve<IGifts>().Give(new PremiumCustomizationLevelReward { ItemId = garment.Id }));
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        Assert.True(game.Host.RunUntil(() => screens.Current is PresenterScreen { HasAppeared: true }));
        game.Host.Run(1);
        Assert.False(wardrobe.IsItemOwned(garment));
        var card = screens.Current!.Node.GetInChildren<PremiumCustomizationCollectable>().Single().Node;
        game.Host.Click(((RectNode)card.Find(answer)!).MiddleOnScreen);
        game.Host.Run(1);
        Assert.Equal(isOwned, wardrobe.IsItemOwned(garment));
        if (isOwned)
            game.Host.Click(((RectNode)card.Find("Collect")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => giving.IsCompleted));
    }
}
