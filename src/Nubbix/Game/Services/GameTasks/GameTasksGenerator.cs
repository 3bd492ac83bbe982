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
        var (tasks, excluded) = (new List<GameTask>(), previous.Select(task => task.GetType()).ToHashSet());
        foreach (var difficulty in Enum.GetValues<GameTaskDifficulty>())
        {
            if (Draw(difficulty, excluded) is { } task)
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

    /// <summary>Picks one of the hardest tasks of at most this difficulty, if possible of a type that isn't excluded yet, and excludes each type that it tries.</summary>
    private GameTask? Draw(GameTaskDifficulty difficulty, HashSet<Type> excluded)
    {
        var configs = Configs.Where(config => config.Difficulty <= difficulty).ToList();
        while (configs.MinBy(config => (excluded.Contains(config.TaskType), -(int)config.Difficulty, random.Next())) is { } config)
        {
            configs.Remove(config);
            excluded.Add(config.TaskType);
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
