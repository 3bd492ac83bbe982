/*
 * Checks which activity monitor reports a change of mood, eggs, tasks, tutorial, customization or
 * screen, and how a highlighter turns availability into a dot. The constructor settles the mood at
 * 0.5 and then subscribes to the status signal, so _reports gets one entry per signal that names a
 * monitor other than PollingMonitor. In the first test, Expect clears that list, makes a change,
 * runs the game for 0.1 seconds and compares. Its steps build on the mood and eggs left by earlier
 * ones, so their order matters.
 */
using Nubbix.Game.Activities;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Tests.Pet;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

public sealed class ActivityMonitorsTests : IDisposable
{
    private readonly PetGame _game = new(tuning: [("propertyActivationThreshold", "0.2"), ("initialLootBox", "[]"), ("gameTasks", "[]")]);
    private readonly List<Type[]> _reports = [];

    public ActivityMonitorsTests()
    {
        _game.Set(PropertyType.Mood, 0.5f);
        _game.Host.Run(1);
        Signals.Subscribe<GameActivitiesStatusesChanged>(signal =>
        {
            // A signal that names only PollingMonitor leaves an empty array, which the list
            // pattern rejects, so it adds no entry.
            if (signal.ActivationMonitors.Select(monitor => monitor.GetType()).Except([typeof(PollingMonitor)]).ToArray() is [_, ..] reporters)
                _reports.Add(reporters);
        });
    }

    private SignalBus Signals => _game.Resolve<SignalBus>();
    private ILootBoxService Eggs => _game.Resolve<ILootBoxService>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Each_monitor_reports_its_own_changes_and_those_of_one_frame_are_merged()
    {
        var task = _game.Resolve<IGameTasksService>().Tasks[0];
        var hat = _game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items.First();

        // The activation threshold is 0.2, so 0.5 to 0.19 and 0.1 to 0.3 cross it, while 0.19 to
        // 0.1 does not. The report at 0.85 but not at 0.6 shows a second limit between these two.
        Expect(() => SetMood(0.19f), typeof(PropertiesLevelMonitor));
        Expect(() => SetMood(0.1f));
        Expect(() => SetMood(0.3f), typeof(PropertiesLevelMonitor));
        Expect(() => SetMood(0.6f));
        Expect(() => SetMood(0.85f), typeof(PropertiesLevelMonitor));
        // Only the steps between no egg and one egg count: 0 to 1 and 1 to 0 report, 1 to 2 and 2
        // to 1 stay silent.
        Expect(AddEgg, typeof(LootBoxesBalanceMonitor));
        Expect(AddEgg);
        Expect(RemoveEgg);
        Expect(RemoveEgg, typeof(LootBoxesBalanceMonitor));
        Expect(() => Signals.Fire(new DailyGameTaskRewardClaimedSignal(task)), typeof(GameTasksMonitor));
        // Three signals in one frame must give a single entry with two monitors, because both
        // tutorial steps belong to the same one.
        Expect(() =>
        {
            Signals.Fire(new TutorialStepCompleted(TutorialStep.Melting));
            Signals.Fire(new TutorialStepCompleted(TutorialStep.Cleaning));
            Signals.Fire(new NewCustomizationUnlockedEvent(hat));
        }, typeof(TutorialCompletionMonitor), typeof(CustomizationUnlockingMonitor));
        Expect(() => _game.Resolve<StackNavigator>(NavigatorId.RootScreens).Push<TasksScreen>(), typeof(ScreensNavigationMonitor));

        void Expect(Action change, params Type[] reporters)
        {
            _reports.Clear();
            _game.Host.Do(change);
            _game.Host.Run(0.1);
            // Without reporters no entry may arrive; otherwise exactly one, with the types in the
            // given order.
            Assert.Equal(reporters is [] ? [] : [reporters], _reports);
        }
    }

    [Fact]
    public void A_highlighter_announces_each_change_once_and_within_the_frame()
    {
        var (dot, changes) = (new Image(), new List<bool>());
        var highlighter = new GameActivityHighlighter([typeof(LootBoxAvailabilityChecker)], dot) { NegativeCheckers = [typeof(SatietyAvailabilityChecker)] };
        highlighter.OnStatusChange.AddListener(changes.Add);
        _game.Set(PropertyType.Washing, 1);
        _game.Set(PropertyType.Satiety, 1);
        _game.Host.Do(() => _game.Home.Root.Add(new RectNode("Dot", highlighter, dot)));
        _game.Host.Run(1);
        Assert.False(dot.Enabled);

        _game.Host.Do(AddEgg);
        _game.Host.Step();
        Assert.True(dot.Enabled);
        _game.Host.Run(2);
        // The egg is still there, so the dot goes out only because low satiety satisfies the
        // negative checker. The two seconds before would expose a repeated "true".
        _game.Set(PropertyType.Satiety, 0.1f);
        _game.Host.Step();
        Assert.Equal([true, false], changes);
    }

    private void SetMood(float level)
    {
        var mood = _game.Properties.PropertiesSet.Get(PropertyType.Mood)!;
        // UpdateLevelValue takes a difference, not a level: going from 0.5 to 0.19 passes -0.31.
        mood.UpdateLevelValue(level - mood.Level.Value);
    }

    private void AddEgg() => Eggs.AddLootBox(LootBoxType.AllReward, 1);
    private void RemoveEgg() => Eggs.RemoveLootBox(LootBoxType.AllReward);
}
