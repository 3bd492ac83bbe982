using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Tests.Pet;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Presents;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Surprises;

public sealed class PresentsTests : IDisposable
{
    private PetGame? _game;

    public void Dispose() => _game?.Dispose();

    private StackScreen? Screen => _game!.Resolve<StackNavigator>(NavigatorId.RootScreens).Current;

    [Fact]
    public void The_present_under_the_balloon_leads_to_the_wheel_and_no_other_comes_on_that_day()
    {
        var game = Start();
        var flying = Fly(game);
        game.Host.Click(((RectNode)flying.Find("Present")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => Screen is FortuneWheelScreen, mostSeconds: 3));
        game.Host.Do(() => Screen!.Navigator.CreateCloseRequest(Screen));
        Assert.False(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 1500, frame: 0.1f));
        game.Host.Skip(TimeSpan.FromDays(1));
        Assert.True(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 10));
    }

    [Fact]
    public void The_balloon_bursts_without_a_gift_and_leaves_when_the_player_does()
    {
        var game = Start();
        var flying = Fly(game);
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        game.Host.Run(1);
        Assert.True(flying.IsActive);
        game.Host.Click(((RectNode)flying.Find("Balloon")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => !flying.IsActive, mostSeconds: 7));
        Assert.IsType<VivarokScreen>(Screen);
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
    }

    [Fact]
    public void A_present_looks_in_helps_with_a_task_and_goes_by_itself()
    {
        var game = Start();
        var (presents, tasks) = (game.Resolve<IPresentService>(), game.Resolve<IGameTasksService>());
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 300, frame: 0.1f));
        var drawer = (RectNode)game.Home.Root.Find("Side present")!;
        game.Host.Run(5);
        Assert.True(drawer.IsActive);
        Assert.InRange(presents.DisappearTimer!.TimeLeft, 4, 6);
        Assert.True(game.Host.RunUntil(() => !drawer.IsActive, mostSeconds: 7));
        Assert.Null(presents.LevelRewards);

        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 300, frame: 0.1f));
        game.Host.Run(1);
        var (promised, before) = (presents.LevelRewards!.Rewards.Count, Things(game));
        game.Host.Click(drawer.MiddleOnScreen);
        game.Host.Click(drawer.MiddleOnScreen);
        game.Host.Run(1);
        game.TakeGifts();
        game.Host.Run(1);
        Assert.Equal(before + promised, Things(game));
        Assert.False(drawer.IsActive);
        Assert.False(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 170, frame: 0.1f));
    }

    [Fact]
    public void Who_fills_every_need_gets_an_egg_once_a_day_and_hears_on_the_way_how_near_it_is()
    {
        var game = Start();
        var toasts = game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications);
        Fill(PropertyType.Satiety);
        Assert.True(game.Host.RunUntil(() => toasts.Current is GameNotificationPropertyFilledScreen, mostSeconds: 3));
        Fill(PropertyType.Satiety);
        Assert.True(game.Host.RunUntil(() => toasts.Current is null, mostSeconds: 8));
        Fill(PropertyType.Mood);
        Assert.True(game.Host.RunUntil(() => toasts.Current is not null, mostSeconds: 3));
        var eggs = game.Resolve<ILootBoxService>().GetLootBoxesCount();
        for (var day = 1; day <= 2; day++)
        {
            Fill(PropertyType.Washing);
            Fill(PropertyType.Cleaning);
            Assert.True(game.Host.RunUntil(() => Screen is PresenterScreen, mostSeconds: 60));
            game.TakeGifts();
            game.Host.Run(8);
            Assert.Equal(eggs + day, game.Resolve<ILootBoxService>().GetLootBoxesCount());
            FillAll();
            Assert.False(game.Host.RunUntil(() => Screen is PresenterScreen || toasts.Current is GameNotificationPropertyFilledScreen, mostSeconds: 60, frame: 0.1f));
            game.Host.Skip(TimeSpan.FromDays(1));
            Fill(PropertyType.Satiety);
            Fill(PropertyType.Mood);
        }

        void FillAll()
        {
            foreach (var type in new[] { PropertyType.Satiety, PropertyType.Mood, PropertyType.Washing, PropertyType.Cleaning })
                Fill(type);
        }

        void Fill(PropertyType type)
        {
            game.Set(type, 0.5f);
            game.Set(type, 0.95f);
        }
    }

    private PetGame Start(params (string, string)[] tuning) => _game = new PetGame(hasSurprises: true, tuning: [("sidePresentFrequency", "180"), .. tuning]);

    private static RectNode Fly(PetGame game)
    {
        var flying = (RectNode)game.Home.Root.Find("Flying")!;
        Assert.True(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 10));
        game.Host.Run(10);
        return flying;
    }

    private static int Things(PetGame game) => game.Foods.FoodRecords.Concat(game.Foods.SubstancesRecords).Sum(food => food.Count)
        + Enum.GetValues<SoapType>().Sum(soap => game.Resolve<IWashingService>().GetSoapRecordByType(soap).Count);
}
