using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Tests.Pet;
using Nubbix.UI.Garden;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.UI;

/// <summary>Checks that automatic popups wait until the player is idle, and then appear.</summary>
public sealed class QuietMomentTests : IDisposable
{
    private readonly PetGame _game = new(hasLevels: true, tuning: PetGame.CheapLevels);

    public void Dispose() => _game.Dispose();

    private StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    private void GainLevel() => _game.Host.Do(() => _game.Experience.AddExperience(_game.Experience.TargetXP + 0.5f));

    /// <summary>The test cases start the scene transition before, around and after the moment at which the level-up screen opens.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.3)]
    [InlineData(0.65)]
    [InlineData(0.68)]
    [InlineData(0.7)]
    [InlineData(0.75)]
    [InlineData(1.5)]
    public void A_new_level_is_celebrated_wherever_the_player_goes(double after)
    {
        GainLevel();
        _game.Host.Run(after);
        _game.Host.Do(() => _ = Command.Create<GoToGarden>(_game.Host.Game.Container).Execute());
        Assert.True(_game.Host.RunUntil(() => Screens.Current is GardenScreen, mostSeconds: 10));
        Assert.True(_game.Host.RunUntil(() => Screens.Current is LevelUpScreen, mostSeconds: 3), $"the screen is {Screens.Current}");
        _game.TakeGifts();
        Assert.Empty(_game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        Assert.IsType<GardenScreen>(Screens.Current);
    }

    [Fact]
    public void No_popup_interrupts_a_mini_game()
    {
        GainLevel();
        _game.Host.Do(() => _ = Command.Create<MiniGameLoadCommand>(_game.Host.Game.Container).WithParams(new(MiniGameType.Snake, IgnoreEnergy: true)).Execute());
        _game.Host.Run(5, frame: 0.05f);
        Assert.Null(Screens.Current);
        var play = _game.Host.Game.Scenes.Find("Snake")!.Container;
        _game.Host.Do(() => play.Resolve<IMiniGameManager>().Quit());
        Assert.True(_game.Host.RunUntil(() => Screens.Current is LevelUpScreen, mostSeconds: 10), $"the screen is {Screens.Current}");
    }

    /// <summary>
    /// A gift that arrives late, such as a delayed purchase, is owned at once. It is shown when the player is idle, or joins a reward screen that is already open.
    /// </summary>
    [Fact]
    public void A_late_gift_is_shown_once_in_any_case()
    {
        using var game = new PetGame();
        var (screens, cards) = (game.Resolve<StackNavigator>(NavigatorId.RootScreens), new List<string>());
        game.Host.Game.Input.Down(Input.Mouse, new(360, 400));
        Give(new SoapLevelReward { SoapType = SoapType.Turtle });
        game.Host.Run(3);
        Assert.IsType<VivarokScreen>(screens.Current);
        game.Host.Game.Input.Up(Input.Mouse, new(360, 400));
        Assert.True(game.Host.RunUntil(() => screens.Current is PresenterScreen, mostSeconds: 2));
        game.Host.Run(0.5);
        Give(new FoodLevelReward { FoodType = FoodType.Cake });
        for (var frame = 0; frame < 100; frame++)
        {
            cards.AddRange(screens.Current!.Node.GetInChildren<CollectableObject>().Select(card => card.Node.Name));
            game.TakeGift();
            game.Host.Step(0.1f);
        }
        Assert.Equal(["soap", "food"], cards.Distinct());
        Assert.IsType<VivarokScreen>(screens.Current);

        void Give(LevelReward gift) => game.Host.Do(() => _ = game.Resolve<IGifts>().GiveWhenFree(gift));
    }

    [Fact]
    public void Queued_popups_appear_one_after_the_other()
    {
        var (quiet, first, log) = (_game.Resolve<QuietMoment>(), new TaskCompletionSource<bool>(), new List<string>());
        _game.Host.Do(() =>
        {
            _ = quiet.Interrupt(PromptPriority.Wish, () => Show("first", first.Task));
            _ = quiet.Interrupt(PromptPriority.Wish, () => Show("second", Task.FromResult(true)));
        });
        _game.Host.Run(2);
        Assert.Equal(["first"], log);
        _game.Host.Do(() => first.SetResult(true));
        _game.Host.Run(1);
        Assert.Equal(["first", "second"], log);

        Task<bool> Show(string name, Task<bool> isSeen)
        {
            log.Add(name);
            return isSeen;
        }
    }
}
