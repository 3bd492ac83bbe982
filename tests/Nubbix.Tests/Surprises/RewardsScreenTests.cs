using Nubbix.Tests.Pet;
using Nubbix.UI.DailyReward;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.LevelMap;

namespace Nubbix.Tests.Surprises;

public class RewardsScreenTests
{
    [Fact]
    public void Each_tab_shows_its_own_content_which_works()
    {
        using var game = new PetGame(hasLevels: true, hasSurprises: true);
        var screens = game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        game.Host.Do(game.Host.Game.Container.Create<RewardsScreenPresenter>().Present);
        game.Host.Run(1);
        var screen = Assert.IsType<RewardsScreen>(screens.Current).Node;
        Assert.Single(screen.GetInChildren<DailyRewardPanel>());

        Click("star");
        Assert.Empty(screen.GetInChildren<DailyRewardPanel>());
        var (wheel, values) = (screen.GetInChildren<WheelOfFortune>().Single(), new List<float>());
        wheel.OnChangeSegment.AddListener(values.Add);
        Assert.True(game.Host.RunUntil(() => values is [.., 1.5f, 2, 2.5f, 3, 2.5f, 2, 1.5f, 2, 2.5f, 3], mostSeconds: 5), string.Join(' ', values));
        wheel.StopRoll();
        game.Host.Run(2);
        Assert.Equal(3, values[^1]);

        Click("hat");
        Click("Arrow");
        Assert.IsType<LevelMapScreen>(screens.Current);

        void Click(string name)
        {
            game.Host.Click(screen.GetInChildren<Button>().Single(button => button.Node.Name == name).Rect.MiddleOnScreen);
            game.Host.Run(0.5);
        }
    }
}
