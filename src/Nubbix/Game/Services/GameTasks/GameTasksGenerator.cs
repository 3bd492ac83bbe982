using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.GameTasks;

/// <summary>Generates a random set of achievable tasks: one per difficulty, avoiding the types of the previous set where possible.</summary>
public sealed class GameTasksGenerator(Container container, IRemoteConfigService remoteConfig, ITutorialService tutorial, Random random)
{
    private IReadOnlyList<GameTaskConfig>? _configs;

    private IReadOnlyList<GameTaskConfig> Configs => _configs ??= remoteConfig.GetValue("gameTasks").ParseList<GameTaskConfig>();

    public List<GameTask> GenerateTasksSet(IReadOnlyList<GameTask> previous)
    {
        if (!tutorial.IsStepCompleted(TutorialStep.CustomizationScreen) || !tutorial.IsStepCompleted(TutorialStep.MiniGameScreenOpening))
            return GenerateFirstSet();
        var (tasks, tried) = (new List<GameTask>(), new HashSet<Type>());
        foreach (var difficulty in Enum.GetValues<GameTaskDifficulty>())
        {
            if (Draw(difficulty, tried, previous) is { } task)
                tasks.Add(task);
        }
        return tasks.Count > 0 ? tasks : GenerateFirstSet();
    }

    public GameTask GenerateDailyTask(int tasks)
    {
        var task = new DefaultDailyGameTask { TargetCount = tasks };
        task.ResolveDeps(container);
        return task;
    }

    /// <summary>
    /// Picks a task of at most this difficulty. Prefers a type that wasn't tried for this set yet, not even in vain, then one that wasn't in the previous set, then
    /// the hardest.
    /// </summary>
    private GameTask? Draw(GameTaskDifficulty difficulty, HashSet<Type> tried, IReadOnlyList<GameTask> previous)
    {
        var configs = Configs.Where(config => config.Difficulty <= difficulty).ToList();
        while (configs.MinBy(config => (tried.Contains(config.TaskType), previous.Any(task => task.GetType() == config.TaskType), -(int)config.Difficulty, random.Next())) is { } config)
        {
            configs.Remove(config);
            tried.Add(config.TaskType);
            var task = config.GetTaskInstance(random);
            if (TryPrepare(task))
                return task;
        }
        return null;
    }

    /// <summary>Creates the tutorial set, which introduces the wardrobe, a second mini game and feeding.</summary>
    private List<GameTask> GenerateFirstSet()
    {
        var fill = new FillPropertyToLevelTask { Property = PropertyType.Satiety, TargetCount = 95 };
        fill.ResolveDeps(container);
        return [.. new GameTask[] { new DressUpTutorialItemTask(), new PlayTutorialMiniGameTask() }.Where(TryPrepare), fill];
    }

    private bool TryPrepare(GameTask task)
    {
        task.ResolveDeps(container);
        return task.TryInitializeProperties(random);
    }
}
