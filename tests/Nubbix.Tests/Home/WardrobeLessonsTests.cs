using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Customization;

namespace Nubbix.Tests.Home;

public class WardrobeLessonsTests
{
    [Fact]
    public void Whoever_follows_the_hand_through_the_wardrobe_puts_on_his_first_hat()
    {
        using var game = new PetGame();
        var (wardrobe, tutorial) = (game.Resolve<ICustomizationService>(), game.Resolve<ITutorialService>());
        Assert.True(wardrobe.ActualItemsSetConfig.TryGetItemById("cat_hat", out var hat));
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            tutorial.SetStepCompleted(TutorialStep.CustomizationChestScreen);
            wardrobe.ForceUnlock(hat, isNewItem: false);
            game.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<CustomizationScreen>();
        });
        new Newcomer(game).FollowUntil(TutorialStep.CustomizationScreen);
        Assert.True(wardrobe.CurrentProfile.IsSelected(hat));
    }
}
