/*
 * Runs the player's task set and daily task, from assignment through progress and claims to the
 * daily reset. Bootstrap must come first: it loads the save containers and the reward config, then
 * begins, resets or resumes a day. Tasks and reward flags are parallel lists that share an index,
 * so AssignTasks replaces both together. Tasks report through OnUpdate and OnComplete, which
 * become signals here; a claim fires another signal, which DefaultDailyGameTask counts. Tick
 * drives the timer, and its expiry calls Reset.
 */
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.GameTasks;

public sealed class GameTasksService(
    Container container, ISavingService saving, IRemoteConfigService remoteConfig, IAnalyticsService analytics, IExperienceService experience, IGifts gifts, GameTasksGenerator generator,
    GameTasksDescriptionsSetConfig descriptions, SignalBus signals, Calendar calendar, Clock clock, Waits waits, Log log) : IGameTasksService, ITickable
{
    /// <summary>Minimum time until the next reset, so that new tasks don't expire at once.</summary>
    private static readonly TimeSpan ShortestDay = TimeSpan.FromHours(1);

    /// <summary>Maximum time until the next reset, allowing for a 25-hour daylight saving day. A saved reset date further away means that the system clock was wrong.</summary>
    private static readonly TimeSpan LongestDay = ShortestDay + TimeSpan.FromHours(25);

    private ISaveContainer<int> _claimedCount = null!;
    private ISaveContainer<int> _completedCount = null!;
    /// <summary>
    /// Starts as an empty list, so that Tasks and IsTaskRewardClaimed can be read before Bootstrap.
    /// The other containers are null until then.
    /// </summary>
    private ISaveContainer<List<GameTask>> _tasks = new SaveContainer<List<GameTask>>([]);
    private ISaveContainer<List<bool>> _rewarded = null!;
    private ISaveContainer<GameTask?> _daily = null!;
    private ISaveContainer<bool> _isDailyRewarded = null!;
    private ISaveContainer<DateTimeOffset> _resetDate = null!;

    // where experience has no effect, as at the last level, an egg replaces it
    private readonly LevelRewards _dailyRewards = new(), _lastLevelDailyRewards = new();
    private int _taskXP;
    private int _resetHour;

    public bool IsInitialized { get; private set; }
    public IReadOnlyList<GameTask> Tasks => _tasks.Item;
    public IReadOnlyList<bool> IsTasksRewarded => _rewarded.Item;
    public int TaskXP => experience.IsGathering ? _taskXP : 0;
    /// <summary>
    /// Readable once Bootstrap has loaded or generated a daily task. GiveUnclaimed and BeginDay
    /// test _daily.Item instead, because it is null on a first start and can be null after a failed
    /// load.
    /// </summary>
    public GameTask DailyTask => _daily.Item!;
    public bool IsDailyTaskRewarded => _isDailyRewarded.Item;
    public int DailyTaskXP => !experience.IsGathering ? 0 : DailyTaskRewards.Rewards.OfType<ExperienceLevelReward>().Sum(reward => reward.Experience);
    public LevelRewards DailyTaskRewards => experience.IsGathering ? _dailyRewards : _lastLevelDailyRewards;
    public Timer ResettingTimer { get; } = new(clock, 0);
    public DateTimeOffset ResettingDateTime => _resetDate.Item;

    public void Bootstrap()
    {
        _claimedCount = saving.GetPackage("CLAIMED_TASKS_COUNT", 0);
        _completedCount = saving.GetPackage("COMPLETED_TASKS_COUNT", 0);
        _tasks = saving.GetPackage("GAME_TASKS_SERVICE/TASKS", _tasks.Item);
        _rewarded = saving.GetPackage("GAME_TASKS_SERVICE/TASKS_REWARDED", new List<bool>());
        _daily = saving.GetPackage<GameTask?>("GAME_TASKS_SERVICE/DAILY_TASK", null);
        _isDailyRewarded = saving.GetPackage("GAME_TASKS_SERVICE/DAILY_TASK_REWARDED", false);
        _resetDate = saving.GetPackage("GAME_TASKS_SERVICE/RESET_DATE", DateTimeOffset.MinValue);

        _taskXP = (int)remoteConfig.GetValue("dailyTaskXP").LongValue;
        // An hour outside the day is clamped: 24 becomes 23 and -1 becomes 0.
        _resetHour = (int)Math.Clamp(remoteConfig.GetValue("dailySetResetHour").LongValue, 0, 23);
        // A config that yields no reward list gives an empty loop, and an entry that can't be
        // converted is skipped without losing the rest.
        foreach (var reward in remoteConfig.GetValue("dailyTaskRewards").Parse<LevelRewardsConfig>()?.Rewards ?? [])
        {
            if (reward.ToLevelReward(log) is not { } readable)
                continue;
            _dailyRewards.AddReward(readable);
            // Each experience entry becomes one loot box here, whatever its amount; other rewards
            // go into both lists.
            _lastLevelDailyRewards.AddReward(readable is ExperienceLevelReward ? new LootBoxLevelReward() : readable);
        }

        ResettingTimer.OnTimeIsUp.AddListener(Reset);
        // a package that couldn't be read returns its default value, so check that the saved parts fit together
        var isValid = _tasks.Item.Count > 0 && _rewarded.Item.Count == _tasks.Item.Count && _daily.Item is not null && _resetDate.Item != DateTimeOffset.MinValue;
        var isFirstStart = _rewarded.Item.Count == 0 && _resetDate.Item == DateTimeOffset.MinValue;
        if (!isValid && !isFirstStart)
            log.Warning("GameTasks: loading failed, reset to the initial state");
        // A first start has nothing to pay out, so it skips Reset and its signal. A save that is
        // expired or doesn't fit together goes through Reset, which still pays for the completed
        // tasks it can match to flags.
        if (isFirstStart)
            BeginDay();
        else if (!isValid || _resetDate.Item <= clock.UtcNow)
            Reset();
        else
            Continue();
        // Tick checks this before it reads the reset date, whose container is null until Bootstrap
        // has loaded it.
        IsInitialized = true;
    }

    public async Task<bool> TryClaimTaskReward(GameTask task)
    {
        // Holds on to the current list objects. AssignTasks stores new ones, so comparing
        // references after the await tells whether this set is still in use.
        var (tasks, rewarded) = (_tasks.Item, _rewarded.Item);
        var index = tasks.IndexOf(task);
        // A repeated claim returns true but grants nothing again. The index test comes first, as
        // -1 can't be used to read the flags.
        if (index < 0 || !task.IsCompleted || rewarded[index])
            return index >= 0 && rewarded[index];

        // don't await before the reward is queued, or a save could contain the claim and the daily task's progress without the reward
        rewarded[index] = true;
        signals.Fire(new GameTaskRewardClaimedSignal(task));
        CountClaim("claimed", task);
        // The finally block replaces a finished set even if the grant throws. If the last two
        // claims overlap, both flags are already set, so the first to end replaces the set and the
        // second finds another list and leaves it alone.
        try
        {
            await gifts.Give(new ExperienceLevelReward { Experience = TaskXP });
        }
        finally
        {
            // the daily reset may have replaced the set meanwhile
            if (_tasks.Item == tasks)
                ReplaceFinishedSet();
        }
        return true;
    }

    public async Task<bool> TryClaimDailyTaskReward()
    {
        // Returns true if the reward was claimed earlier and false if the task is unfinished. A
        // claimed daily task stays in place until BeginDay replaces it.
        if (!DailyTask.IsCompleted || IsDailyTaskRewarded)
            return IsDailyTaskRewarded;
        _isDailyRewarded.Item = true;
        signals.Fire(new DailyGameTaskRewardClaimedSignal(DailyTask));
        CountClaim("daily_claimed", DailyTask);
        await gifts.Give(DailyTaskRewards.Rewards);
        return true;
    }

    public bool IsTaskRewardClaimed(GameTask task) => _tasks.Item.IndexOf(task) is >= 0 and var index && _rewarded.Item[index];

    /// <summary>Counts unclaimed rewards without allocating, because buttons call it every frame.</summary>
    public int CountRewards()
    {
        var count = DailyTask.IsCompleted && !IsDailyTaskRewarded ? 1 : 0;
        for (var i = 0; i < _tasks.Item.Count; i++)
        {
            if (_tasks.Item[i].IsCompleted && !_rewarded.Item[i])
                count++;
        }
        return count;
    }

    public void TrackTaskEvent(string action, GameTask? task = null)
    {
        log.Message($"Task {action} {task?.GetType().Name}");
        // Without a task the event is sent with no parameters, since both are read from the task.
        analytics.TrackEvent("game_task", action, task is null ? null : new()
        {
            ["task_type"] = task.GetType().Name,
            ["task_desc"] = descriptions.GetFormattedDescriptionText(task),
        });
    }

    void ITickable.Tick()
    {
        ResettingTimer.Tick();
        // a reset more than a day away means that the system clock was set back
        if (IsInitialized && _resetDate.Item - clock.UtcNow > LongestDay)
            SetNextReset();
    }

    /// <summary>Resumes the saved tasks, and replaces the set if it is finished: the game may have closed before it could do so.</summary>
    private void Continue()
    {
        ResettingTimer.SetupTime(_resetDate.Item);
        ResettingTimer.Start();
        // InGameEventTask.Start subscribes through the bus that ResolveDeps stores, so loaded
        // tasks need their dependencies first. Tasks from the generator go straight to StartTask.
        foreach (var task in _tasks.Item.Append(DailyTask))
        {
            task.ResolveDeps(container);
            StartTask(task);
        }
        ReplaceFinishedSet();
    }

    private void Reset()
    {
        // GiveUnclaimed must run first: it reads the old tasks, flags and daily task, which
        // BeginDay then replaces.
        saving.SaveTogether(() =>
        {
            GiveUnclaimed();
            BeginDay();
        });
        signals.Fire<GameTasksResetSignal>();
    }

    /// <summary>Assigns a new set and a new daily task until the next reset.</summary>
    private void BeginDay()
    {
        SetNextReset();
        AssignTasks();
        _daily.Item?.Dispose();
        // Needs the new set to be assigned already, because its size is passed on: after a set of
        // three, Tasks.Count is 3.
        _daily.Item = generator.GenerateDailyTask(Tasks.Count);
        _isDailyRewarded.Item = false;
        // The new task must be stored in _daily before it starts, as FireUpdated and Complete
        // recognise the daily task by comparing with DailyTask.
        StartTask(DailyTask);
        signals.Fire(new NewGameTasksAssignedSignal(Tasks));
    }

    /// <summary>Grants the rewards of completed but unclaimed tasks at the daily reset.</summary>
    private void GiveUnclaimed()
    {
        // Adds all experience into one reward: with 50 XP per task, two unclaimed tasks and a
        // daily task worth 200 give 300. At the last level both XP values are 0, so only the daily
        // task's other rewards remain. Zip stops at the shorter list, so lists of unequal length
        // from a bad save don't throw.
        var earned = TaskXP * _tasks.Item.Zip(_rewarded.Item).Count(one => one is { First.IsCompleted: true, Second: false });
        var rewards = new List<LevelReward>();
        if (_daily.Item is { IsCompleted: true } && !IsDailyTaskRewarded)
        {
            earned += DailyTaskXP;
            rewards.AddRange(DailyTaskRewards.Rewards.Where(reward => reward is not ExperienceLevelReward));
        }
        if (earned > 0)
            rewards.Add(new TaskExperienceReward { Experience = earned });
        if (rewards.Count > 0)
            waits.Forget(gifts.GiveWhenFree(rewards));
    }

    /// <summary>
    /// Stores the date and restarts the timer together, so that the saved date and the countdown
    /// agree. When Tick calls this, tasks and claims stay as they are: a reset 27 hours away
    /// exceeds LongestDay, which is 26 hours, and only the date is replaced.
    /// </summary>
    private void SetNextReset()
    {
        _resetDate.Item = calendar.NextDay(_resetHour, notBefore: ShortestDay);
        ResettingTimer.SetupTime(_resetDate.Item);
        ResettingTimer.Start();
    }

    private void ReplaceFinishedSet()
    {
        // One unclaimed task keeps the set. TrueForAll is true for an empty list, so an empty set
        // would count as finished.
        if (!_rewarded.Item.TrueForAll(isRewarded => isRewarded))
            return;
        AssignTasks();
        signals.Fire(new NewGameTasksAssignedSignal(Tasks));
    }

    private void AssignTasks()
    {
        foreach (var task in _tasks.Item)
            task.Dispose();
        _tasks.Item = generator.GenerateTasksSet(_tasks.Item);
        // One flag per task in the same order, made before the tasks start: a task may report
        // progress from Start, and a listener may then read both lists.
        _rewarded.Item = [.. _tasks.Item.Select(_ => false)];
        foreach (var task in _tasks.Item)
            StartTask(task);
    }

    /// <summary>
    /// Listeners are added before Start because a task can report at once, as
    /// FillPropertyToLevelTask does with the need's current level.
    /// </summary>
    private void StartTask(GameTask task)
    {
        task.OnUpdate.AddListener(FireUpdated);
        task.OnComplete.AddListener(Complete);
        task.Start();
    }

    private void FireUpdated(GameTask task)
    {
        if (task == DailyTask)
            signals.Fire(new DailyGameTaskUpdatedSignal(task));
        else
            signals.Fire(new GameTaskUpdatedSignal(task));
    }

    private void Complete(GameTask task)
    {
        if (task == DailyTask)
            signals.Fire(new DailyGameTaskCompletedSignal(task, DailyTaskXP));
        else
            signals.Fire(new GameTaskCompletedSignal(task, TaskXP));
        TrackTaskEvent(task == DailyTask ? "daily_completed" : "completed", task);
        // The saved count includes daily tasks. The event is sent from the third completion on,
        // with the current count each time.
        if (++_completedCount.Item > 2)
            analytics.TrackEvent("game_task", "completed_more_than_2", new() { ["completed_tasks_count_2"] = _completedCount.Item });
    }

    private void CountClaim(string action, GameTask task)
    {
        TrackTaskEvent(action, task);
        // Counts set and daily claims together, and sends the event from the fourth claim on.
        if (++_claimedCount.Item > 3)
            analytics.TrackEvent("game_task", "claimed_more_than_3", new() { ["claimed_tasks_count3"] = _claimedCount.Item });
    }
}
