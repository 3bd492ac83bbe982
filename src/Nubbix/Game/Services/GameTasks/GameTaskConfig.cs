/*
 * Turns JSON parameters into new GameTask objects. GameTasksGenerator parses the "gameTasks" list
 * into these records, picks one by Difficulty and TaskType, and calls GetTaskInstance. Some
 * configs draw the target count at that point, while others hand their ranges or lists to the
 * task. The generator then calls ResolveDeps and TryInitializeProperties on the result, and tries
 * another config if the task turns out to be impossible.
 */
using System.Text.Json.Serialization;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;

namespace Nubbix.Game.Services.GameTasks;

/// <summary>
/// The order carries meaning: the generator accepts configs up to the wanted difficulty and prefers
/// the highest number. A Hard slot can thus fall back to Medium or Easy, but an Easy slot can't
/// take a harder task.
/// </summary>
public enum GameTaskDifficulty { Easy, Medium, Hard }

/// <summary>Parameters for generating tasks of one class. In JSON, the "config" discriminator must come first.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "config")]
[JsonDerivedType(typeof(FillPropertyToLevelTaskConfig), nameof(FillPropertyToLevelTaskConfig))]
[JsonDerivedType(typeof(MeltMultipleSubstancesTaskConfig), nameof(MeltMultipleSubstancesTaskConfig))]
[JsonDerivedType(typeof(PlayMiniGameMultipleTimesTaskConfig), nameof(PlayMiniGameMultipleTimesTaskConfig))]
[JsonDerivedType(typeof(ReachMiniGameTargetScoreTaskConfig), nameof(ReachMiniGameTargetScoreTaskConfig))]
[JsonDerivedType(typeof(TalkToBuddyMultipleTimesTaskConfig), nameof(TalkToBuddyMultipleTimesTaskConfig))]
[JsonDerivedType(typeof(UnlockNewCustomizationTaskConfig), nameof(UnlockNewCustomizationTaskConfig))]
[JsonDerivedType(typeof(UseSoapMultipleTimesTaskConfig), nameof(UseSoapMultipleTimesTaskConfig))]
public abstract record GameTaskConfig(GameTaskDifficulty Difficulty)
{
    /// <summary>
    /// Lets the generator avoid repeated task classes before it creates a task.
    /// </summary>
    public abstract Type TaskType { get; }
    /// <summary>
    /// Returns a task that still lacks its dependencies: call ResolveDeps, then
    /// TryInitializeProperties, before starting it.
    /// </summary>
    public abstract GameTask GetTaskInstance(Random random);
}

/// <summary>
/// T fixes only TaskType. GetTaskInstance is declared to return GameTask, so the compiler doesn't
/// check that it creates a T; keep the two in step.
/// </summary>
public abstract record GameTaskConfig<T>(GameTaskDifficulty Difficulty) : GameTaskConfig(Difficulty) where T : GameTask
{
    public override Type TaskType => typeof(T);
}

public sealed record FillPropertyToLevelTaskConfig(GameTaskDifficulty Difficulty, int MinLevel = 70, int MaxLevel = 100) : GameTaskConfig<FillPropertyToLevelTask>(Difficulty)
{
    /// <summary>
    /// Passes the range on undrawn, so random isn't used here.
    /// </summary>
    public override GameTask GetTaskInstance(Random random) => new FillPropertyToLevelTask { Levels = new(MinLevel, MaxLevel) };
}

public sealed record MeltMultipleSubstancesTaskConfig(GameTaskDifficulty Difficulty, int MinCount = 3, int MaxCount = 5) : GameTaskConfig<MeltMultipleSubstancesTask>(Difficulty)
{
    /// <summary>
    /// Both bounds can be drawn: 3 and 5 lead to random.Next(3, 6), which gives 3, 4 or 5. If
    /// MaxCount is below MinCount, the result is MinCount, and TargetCount raises anything below 1
    /// to 1.
    /// </summary>
    public override GameTask GetTaskInstance(Random random) => new MeltMultipleSubstancesTask { TargetCount = new IntRange(MinCount, MaxCount).Draw(random) };
}

public sealed record PlayMiniGameMultipleTimesTaskConfig(GameTaskDifficulty Difficulty, int MinCount = 3, int MaxCount = 5, int MinScoresToAchieve = 5)
    : GameTaskConfig<PlayMiniGameMultipleTimesTask>(Difficulty)
{
    public override GameTask GetTaskInstance(Random random) =>
        new PlayMiniGameMultipleTimesTask { TargetCount = new IntRange(MinCount, MaxCount).Draw(random), MinScoresToAchieve = MinScoresToAchieve };
}

public sealed record ScoreRangePerGame(MiniGameType Type, int MinScore, int MaxScore);

public sealed record ReachMiniGameTargetScoreTaskConfig(GameTaskDifficulty Difficulty, int DefaultMinScore = 10, int DefaultMaxScore = 30, List<ScoreRangePerGame>? ScoresRangesPerGame = null)
    : GameTaskConfig<ReachMiniGameTargetScoreTask>(Difficulty)
{
    /// <summary>
    /// Used only when the config has no list. A configured list replaces these ranges as a whole,
    /// and an empty one stays empty, because ?? tests for null alone.
    /// </summary>
    private static readonly ScoreRangePerGame[] Usual = [new(MiniGameType.StairMaster, 30, 50), new(MiniGameType.MusicAndDance, 10, 30)];

    public override GameTask GetTaskInstance(Random random) =>
        new ReachMiniGameTargetScoreTask { DefaultScores = new(DefaultMinScore, DefaultMaxScore), ScoresPerGame = ScoresRangesPerGame ?? (IReadOnlyList<ScoreRangePerGame>)Usual };
}

public sealed record TalkToBuddyMultipleTimesTaskConfig(GameTaskDifficulty Difficulty, int MinCount = 1, int MaxCount = 3) : GameTaskConfig<TalkToBuddyMultipleTimesTask>(Difficulty)
{
    public override GameTask GetTaskInstance(Random random) => new TalkToBuddyMultipleTimesTask { TargetCount = new IntRange(MinCount, MaxCount).Draw(random) };
}

public sealed record UnlockNewCustomizationTaskConfig(GameTaskDifficulty Difficulty, int MinMissingItems = 1) : GameTaskConfig<UnlockNewCustomizationTask>(Difficulty)
{
    public override GameTask GetTaskInstance(Random random) => new UnlockNewCustomizationTask { MinMissingItems = MinMissingItems };
}

public sealed record UseSoapMultipleTimesTaskConfig(GameTaskDifficulty Difficulty, int MinCount = 3, int MaxCount = 5, List<SoapType>? AccessibleSoapTypes = null)
    : GameTaskConfig<UseSoapMultipleTimesTask>(Difficulty)
{
    /// <summary>
    /// Replaced as a whole by a configured list, even an empty one.
    /// </summary>
    private static readonly SoapType[] Usual = [SoapType.Blue, SoapType.Orange, SoapType.Cyan];

    public override GameTask GetTaskInstance(Random random) =>
        new UseSoapMultipleTimesTask { TargetCount = new IntRange(MinCount, MaxCount).Draw(random), AccessibleSoapTypes = AccessibleSoapTypes ?? (IReadOnlyList<SoapType>)Usual };
}
