/*
 * Gives the player a premium garment and checks who keeps it after the offered video was watched,
 * cancelled or declined. The test picks a garment, lets IGifts present it, clicks through the
 * screen like a player and waits for the task of Give before it looks at the wardrobe.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Ads;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.Rewards;

public class PremiumGarmentTests
{
    [Theory]
    [InlineData("Watch", true, true)]
    [InlineData("Watch", false, false)]
    [InlineData("Watch", false, true, true)]
    [InlineData("Collect", false, true)]
    public void Only_a_cancelled_video_revokes_a_new_garment(string answer, bool isWatched, bool isOwned, bool wasOwned = false)
    {
        using var game = new PetGame(tuning: ("skipChestOnRewardScreen", "true"));
        // These events lack the one for an earned reward, so the video counts as cancelled.
        if (!isWatched)
            ((InstantNetwork)game.Resolve<IAdNetwork>()).ShowEvents = [AdEventType.Displayed, AdEventType.Dismissed];
        var wardrobe = game.Resolve<ICustomizationService>();
        var garment = wardrobe.ActualItemsSetConfig.Items.First(item => !wardrobe.IsItemOwned(item) && wardrobe.CanBeBought(item, excludeAds: false));
        // A garment owned beforehand must survive a cancelled video.
        if (wasOwned)
            wardrobe.ForceUnlock(garment, isNewItem: false);
        var giving = Task.CompletedTask;
        game.Host.Do(() => giving = game.Resolve<IGifts>().Give(new PremiumCustomizationLevelReward { ItemId = garment.Id }));
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        Assert.True(game.Host.RunUntil(() => screens.Current is PresenterScreen { HasAppeared: true }));
        game.Host.Run(1);
        var screen = screens.Current!.Node;
        Assert.Single(screen.Find("Background")!.Children);
        Click(answer);
        if (isWatched)
        {
            // The offer disappears after a watched video, but the garment still has to be
            // collected.
            Assert.Empty(screen.Find("Background")!.Children);
            Click("Collect");
        }
        Assert.True(game.Host.RunUntil(() => giving.IsCompleted));
        // A revoked garment is no longer owned but is marked as watched; a kept one is the
        // reverse.
        Assert.Equal((isOwned, !isOwned), (wardrobe.IsItemOwned(garment), wardrobe.IsItemWatched(garment.Id)));

        void Click(string button)
        {
            game.Host.Click(((RectNode)screen.Find(button)!).MiddleOnScreen);
            game.Host.Run(1);
        }
    }
}
