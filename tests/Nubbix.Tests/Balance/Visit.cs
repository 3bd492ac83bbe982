using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Washing;
using Nubbix.UI.DailyReward;
using Nubbix.UI.OfflineExperience;

namespace Nubbix.Tests.Balance;

/// <summary>A few minutes of somebody who looks after his pet, plays two games and sees to his garden. Only what he does in the games is made up.</summary>
internal sealed class Visit : IDisposable
{
    private const double PlayTime = 65;

    /// <summary>Fewest and most points of an ordinary play, and what its settings are called.</summary>
    private static readonly Dictionary<MiniGameType, (int Least, int Most, string Score, string Impact)> Plays = new()
    {
        [MiniGameType.StairMaster] = (12, 50, "stairMaster", "stairmaster"),
        [MiniGameType.MusicAndDance] = (10, 45, "musicAndDance", "musicAndDance"),
        [MiniGameType.BubbleSmile] = (20, 80, "bubbleSmile", "bubbleSmile"),
        [MiniGameType.Plank] = (4, 24, "plank", "plank"),
        [MiniGameType.StuffNinja] = (15, 70, "stuffNinja", "stuffninja"),
        [MiniGameType.Snake] = (4, 20, "snake", "snake"),
    };

    private readonly Random _random;
    private readonly Player _player;
    private DateTimeOffset _end;

    public Visit(string folder, DateTimeOffset start, Random random)
    {
        _random = random;
        Game = new PetGame(folder, start, random.Next(), hasLevels: true, hasSurprises: true);
        _player = new Player(Game);
    }

    public PetGame Game { get; }

    private HeadlessHost Host => Game.Host;

    public void Dispose() => Game.Dispose();

    public void Spend(TimeSpan time, bool isLast)
    {
        _end = Host.UtcNow + time;
        Welcome();
        Care();
        OpenEggs();
        if (Game.Experience.Level >= 3 && HasTime(60))
            SeeToGarden();
        for (var play = 0; play < 2 && HasTime(40); play++)
        {
            if (Game.Level(PropertyType.Energy) <= 0.2f)
                Sleep();
            Play();
        }
        TakeTaskRewards();
        OpenEggs();
        while (HasTime(5))
        {
            Squish();
            Host.Run(3, 0.1f);
        }
        if (!isLast)
            return;
        Feed();
        Host.Do(() => _ = Command.Create<FallAsleep>(Game.Home.Container).Execute());
        Host.Run(1);
    }

    private bool HasTime(double seconds) => Host.UtcNow.AddSeconds(seconds) < _end;

    /// <summary>Takes what has waited for him.</summary>
    private void Welcome()
    {
        Host.Run(1.5, 0.05f);
        for (var (look, calm) = (0, 0); look < 60 && calm < 2; look++)
        {
            if (Game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is DailyRewardScreen gift)
                Take(gift);
            else if (Game.Resolve<QueueNavigator>(NavigatorId.RootModals).Current is OfflineXPScreen offer)
                Take(offer);
            else
                Game.TakeGift();
            Host.Run(1, 0.05f);
            calm = _player.IsHome ? calm + 1 : 0;
        }
        _player.ComeHome();

        void Take(Component screen) => Host.Click(((RectNode)screen.Node.Find("Take")!).MiddleOnScreen);
    }

    private void Care()
    {
        if (Game.Level(PropertyType.Washing) < 0.7f)
            Wash();
        Feed();
        if (Game.Level(PropertyType.Energy) <= 0.3f)
            Sleep();
        for (var pull = 0; pull < 12 && Game.Level(PropertyType.Mood) < 0.9f; pull++)
            Squish();
        if (Game.Foods.SubstancesRecords.Where(record => record.Count > 0).MaxBy(record => record.Count) is not { } jelly)
            return;
        Host.Do(() => Game.Foods.CreateFoodFromSubstance(jelly.Type));
        Host.Run(25, 0.1f);
    }

    private void Wash()
    {
        _player.ComeHome();
        _player.GoTo("Hygiene");
        Host.Run(1);
        if (Game.Resolve<IWashingService>().SoapRecords.Take(3).MaxBy(record => record.Count) is not { } soap)
            return;
        var bather = new Bather(Game);
        bather.RubWithSoap(soap.Type);
        bather.Rinse();
        Host.Run(10, 0.1f);
        _player.ComeHome();
    }

    private void Feed()
    {
        _player.ComeHome();
        var meals = Game.Home.Container.Resolve<Meals>();
        for (var meal = 0; meal < 12 && Game.Level(PropertyType.Satiety) < 0.85f; meal++)
        {
            if (Game.Level(PropertyType.Hygiene) < 0.25f)
                Wash();
            var shelf = Game.Foods.FoodRecords.Where(food => meals.Left(food.Type) > 0).ToArray();
            if (shelf.Length == 0)
            {
                Host.Do(() => Command.Create<ReceiveAdsFoodBox>(Game.Home.Container).Execute());
                Host.Run(1);
                continue;
            }
            var food = shelf[_random.Next(shelf.Length)].Type;
            meals.TryTake(food);
            Host.Do(() => meals.Serve(food));
            Host.Run(4);
        }
    }

    private void Squish()
    {
        Host.Drag(new(360, 440), new(360 + _random.Next(-150, 150), 540));
        Host.Run(2.4);
    }

    private void Sleep()
    {
        // what comes by itself may lead him away
        for (var tries = 0; tries < 5 && _player.Find("Light") is null; tries++)
        {
            _player.ComeHome();
            _player.GoTo("Energy");
        }
        _player.Click("Light");
        Host.Run(4);
        if (_player.Find("Skip") is { IsActive: true })
        {
            _player.Click("Skip");
            Host.Run(6);
        }
        _player.ComeHome();
    }

    private void OpenEggs()
    {
        var (eggs, rewards) = (Game.Resolve<ILootBoxService>(), Game.Resolve<ILevelsRewardsService>());
        while (eggs.GetLootBoxesCount() > 0 && HasTime(18))
        {
            Host.Do(() => eggs.OpenLootBox(eggs.LootBoxRecords[0].Type));
            Host.Do(rewards.ApplyRewardConfigQueue);
            Host.Run(18, 0.1f);
        }
    }

    private void SeeToGarden()
    {
        var gardener = new Gardener(Game);
        for (var pot = 0; pot < gardener.Plants.Count; pot++)
        {
            var growth = gardener.Plants[pot].Growth;
            if (growth.State is PlantState.HarvestState or PlantState.DeadState)
            {
                gardener.Use(GardenToolType.Shovel, pot);
                gardener.Collect();
                Host.Run(1);
            }
            if (growth.State is PlantState.EmptyState)
                gardener.Use(GardenToolType.Seeds, pot);
            if (gardener.Plants[pot].Accepts(GardenToolType.Fertilizer))
                gardener.Use(GardenToolType.Fertilizer, pot);
            gardener.Water(pot, 2);
        }
        _player.ComeHome();
    }

    private void Play()
    {
        var (games, config, rewards) = (Game.Resolve<IMiniGamesService>(), Game.Resolve<IRemoteConfigService>(), Game.Resolve<ILevelsRewardsService>());
        var type = _random.Next(2) == 0 && games.GetPriorGameConfig() is { } prior ? prior.Id : games.ActiveGames[_random.Next(games.ActiveGames.Count)];
        var (multiplier, play) = (games.GetMultiplierForGame(type), Plays[type]);
        var score = _random.Next(play.Least, play.Most + 1);
        Host.Do(() => Game.Resolve<SignalBus>().Fire(new MiniGameStartedEvent(type)));
        Host.Run(PlayTime, 0.1f);

        var impact = new MiniGameImpactAccumulator(config.GetValue($"{play.Impact}Impact").Parse<MiniGamePropertiesImpact>()!, multiplier, Game.Properties);
        var worth = config.GetValue($"{play.Score}ScoreParameters").Parse<MiniGameScoreParameters>()!.ScoresToExperience;
        var experience = (int)Math.Min(worth * score, games.XpCapForSession);
        Host.Do(() =>
        {
            for (var deed = 0; deed < score; deed++)
                impact.TriggerPositiveAction();
            impact.CollectTotalImpact();
            Game.Resolve<SignalBus>().Fire(new MiniGameCompletedEvent(type, score));
            games.GetBestScore(type, score);
            rewards.EnqueueRewardConfigFromCustomRewards(new MiniGameRewards(config, multiplier, Game.Resolve<Random>(), Game.Resolve<Log>()).Choose(score, experience));
            rewards.ApplyRewardConfigQueue();
            _ = Command.Create<ApplyPropertiesModifications>(Game.Home.Container, impact.TotalImpact).Execute();
        });
        // the result, and the way between
        Host.Run(15, 0.1f);
        Game.TakeGifts();
    }

    private void TakeTaskRewards()
    {
        var tasks = Game.Resolve<IGameTasksService>();
        while (tasks.Tasks.FirstOrDefault(task => task.IsCompleted && !tasks.IsTaskRewardClaimed(task)) is { } done)
        {
            Host.Do(() => _ = tasks.TryClaimTaskReward(done));
            Host.Run(3, 0.1f);
            Game.TakeGifts();
        }
        if (!tasks.DailyTask.IsCompleted || tasks.IsDailyTaskRewarded)
            return;
        Host.Do(() => _ = tasks.TryClaimDailyTaskReward());
        Host.Run(3, 0.1f);
        Game.TakeGifts();
    }
}
