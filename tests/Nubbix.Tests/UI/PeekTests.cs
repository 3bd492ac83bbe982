using Nubbix.Tests.Pet;
using Nubbix.UI.DailyReward;
using Nubbix.UI.RateUs;

namespace Nubbix.Tests.UI;

public sealed class PeekTests
{
    [Fact]
    public void The_tallest_hat_fits_on_the_screen_above_the_rating_and_the_daily_reward()
    {
        using var game = new PetGame(hasSurprises: true);
        var (screens, modals) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), game.Resolve<QueueNavigator>(NavigatorId.RootModals));
        game.Host.Do(() =>
        {
            screens.Push<DailyRewardScreen>();
            modals.Enqueue<RateUsModal>();
        });
        game.Host.Run(2);
        Assert.All(new BaseScreen[] { screens.Current!, modals.Current! }, screen =>
        {
            // the picture's height includes a hat
            var pet = (RectNode)screen.Node.Find("Tableau")!;
            Assert.InRange(pet.MiddleOnScreen.Y + pet.Size.Y / 2, 0, Camera.Screen.Y);
        });
    }
}
