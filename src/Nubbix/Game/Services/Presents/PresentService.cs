using Nubbix.Game.Contexts;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.Presents;

public interface IPresentService
{
    /// <summary>Counts down until the current present disappears; the view that shows the present ticks it. Null before the first present.</summary>
    Timer? DisappearTimer { get; }

    /// <summary>The present on offer.</summary>
    LevelRewards? LevelRewards { get; }

    /// <summary>Whether a present may appear: set while the player is at home and idle.</summary>
    bool CanAppear { get; set; }

    void Bootstrap();

    /// <summary>Shows a rewarded video and grants the present if it was watched.</summary>
    Task ClaimPresent();
}

/// <summary>Fired when a new present is on offer.</summary>
public readonly record struct PresentAssignedSignal;

/// <summary>Periodically offers a present with items that help with an unfinished task, or else with the care activity that is open.</summary>
public sealed class PresentService(
    IAdsMonetizationService ads, IGifts gifts, IRemoteConfigService remoteConfig, IGameStatsService stats, IGameTasksService tasks,
    SignalBus signals, Clock clock, Waits waits, Random random) : IPresentService
{
    private const int SecondsToTake = 10;

    /// <summary>Maximum number of items in a present.</summary>
    private const int MostItems = 1000;

    private static readonly FoodType[] SmallFoods = [FoodType.Apple, FoodType.Pepper, FoodType.Tomato, FoodType.Carrot, FoodType.Banana, FoodType.Worm];
    private static readonly FoodType[] LargeFoods = [FoodType.Hotdog, FoodType.Chicken, FoodType.Burger];
    private static readonly SoapType[] FreeSoaps = [SoapType.Blue, SoapType.Cyan, SoapType.Orange, SoapType.Yellow];

    private double _next;

    public Timer? DisappearTimer { get; private set; }
    public LevelRewards? LevelRewards { get; private set; }
    public bool CanAppear { get; set; }

    public void Bootstrap()
    {
        if (remoteConfig.GetValue("showSidePresent").BoolValue)
            waits.Forget(OfferLoop(remoteConfig.GetValue("sidePresentFrequency").DoubleValue));
    }

    /// <summary>Ends the cooldown, so that the next present appears as soon as there is a suitable one.</summary>
    public void EndRest() => _next = 0;

    public async Task ClaimPresent()
    {
        // the present's expiry timer is stopped during the video; a stopped timer also blocks a second claim
        if (LevelRewards is not { } present || DisappearTimer is not { IsRunning: true } timer)
            return;
        timer.Stop();
        if (!await ads.TryShowRewarded(RewardableVideoPlacements.PRESENT_SERVICE_CLAIM_PRESENT))
        {
            timer.Start();
            return;
        }
        timer.Stop(silent: false);
        try
        {
            await gifts.Give(present.Rewards);
        }
        finally
        {
            LevelRewards = null;
        }
    }

    private async Task OfferLoop(double pause)
    {
        while (true)
        {
            _next = clock.Time + pause;
            await waits.Until(() => clock.Time >= _next);
            var present = new LevelRewards();
            // poll until a present is allowed and there is a suitable one
            while (!CanAppear || !TryFill(present))
                await waits.Delay(1);
            LevelRewards = present;
            StartTimer();
            signals.Fire<PresentAssignedSignal>();
            await waits.Until(() => LevelRewards is null);
        }
    }

    private void StartTimer()
    {
        if (DisappearTimer is null)
        {
            DisappearTimer = new Timer(clock, SecondsToTake);
            DisappearTimer.OnTimeIsUp.AddListener(() => LevelRewards = null);
        }
        DisappearTimer.SetupTime(SecondsToTake);
        DisappearTimer.Start();
    }

    private bool TryFill(LevelRewards present)
    {
        present.Rewards.AddRange(Choose());
        return present.Rewards.Count > 0;
    }

    private IEnumerable<LevelReward> Choose() =>
        tasks.Tasks.Where(task => !task.IsCompleted).Select(HelpWith).FirstOrDefault(help => help.Any()) ?? HelpWith(stats.CurrentContextPropertyType);

    private IEnumerable<LevelReward> HelpWith(GameTask task) => task switch
    {
        MeltMultipleSubstancesTask => Substances(AnyOf(SmallFoods), CountFor(task)),
        FillPropertyToLevelTask { Property: PropertyType.Hygiene } => Soaps(SoapType.Blue, 2),
        FillPropertyToLevelTask { Property: PropertyType.Energy } => Foods(AnyOf(LargeFoods), 2),
        UseSoapMultipleTimesTask wash => Soaps(wash.SoapType, CountFor(wash)),
        EatFoodMultipleTimesTask meal => Foods(meal.FoodType, CountFor(meal)),
        _ => [],
    };

    private IEnumerable<LevelReward> HelpWith(ContextType context) => context switch
    {
        ContextType.Hygiene or ContextType.Cleaning or ContextType.Washing => Soaps(AnyOf(FreeSoaps), 3),
        ContextType.Satiety => random.Next(2) == 0 ? Substances(AnyOf(LargeFoods), 3) : Foods(AnyOf(LargeFoods), 3),
        _ => [],
    };

    /// <summary>The number of items that completes a task, unless a damaged save or setting makes it absurdly large.</summary>
    private static int CountFor(GameTask task) => Math.Min(task.TargetCount, MostItems);

    private T AnyOf<T>(T[] types) => types[random.Next(types.Length)];

    private static IEnumerable<LevelReward> Foods(FoodType type, int count) => Enumerable.Range(0, count).Select(_ => new FoodLevelReward { FoodType = type });
    private static IEnumerable<LevelReward> Soaps(SoapType type, int count) => Enumerable.Range(0, count).Select(_ => new SoapLevelReward { SoapType = type });
    private static IEnumerable<LevelReward> Substances(FoodType type, int count) => Enumerable.Range(0, count).Select(_ => new SubstanceLevelReward { FoodType = type });
}

public static class PresentServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<PresentService>();
        container.AddStart<IPresentService>(service => service.Bootstrap());
    }
}
