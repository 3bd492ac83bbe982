/*
 * Defines tasks about a single mini game: playing it several times, reaching a score in one round,
 * or trying one in the tutorial. ResolveDeps must run before TryInitializeProperties, which draws
 * a game from those that ChooseFrom leaves. After Start, each completed round goes through
 * CountAfter and Matches, which the subclasses override to decide what counts as progress.
 */
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.GameTasks.Tasks;

/// <summary>Base class of tasks for one of the unlocked mini games.</summary>
public abstract class MiniGameTask : InGameEventTask<MiniGameCompletedEvent>, IMiniGameTask
{
    private IMiniGamesService _games = null!;

    public MiniGameType MiniGameType { get; set; }

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        _games = container.Resolve<IMiniGamesService>();
    }

    public override bool TryInitializeProperties(Random random)
    {
        var games = ChooseFrom(_games.ActiveGames);
        // With no game to draw from, the task can't be set up; indexing the empty list below would
        // throw.
        if (games.Count == 0)
            return false;
        MiniGameType = games[random.Next(games.Count)];
        return true;
    }

    protected virtual IReadOnlyList<MiniGameType> ChooseFrom(IReadOnlyList<MiniGameType> games) => games;
    protected override bool Matches(MiniGameCompletedEvent play) => play.GameType == MiniGameType;
}

[Saved("PlayMiniGameMultipleTimesTask")]
public sealed class PlayMiniGameMultipleTimesTask : MiniGameTask
{
    /// <summary>Minimum score for a round to count, so that the player can't make progress by quitting rounds at once.</summary>
    public int MinScoresToAchieve { get; set; }

    /// <summary>
    /// The minimum is inclusive: at 10, a round of 10 points counts and one of 9 doesn't.
    /// </summary>
    protected override bool Matches(MiniGameCompletedEvent play) => base.Matches(play) && play.TotalScore >= MinScoresToAchieve;
}

/// <summary>Completes when one round reaches the target score. Progress shows the last round's score.</summary>
[Saved("ReachMiniGameTargetScoreTask")]
public sealed class ReachMiniGameTargetScoreTask : MiniGameTask
{
    internal IntRange DefaultScores { get; init; }
    internal IReadOnlyList<ScoreRangePerGame> ScoresPerGame { get; init; } = [];

    public override bool TryInitializeProperties(Random random)
    {
        if (!base.TryInitializeProperties(random))
            return false;
        // The range depends on the game, so the base call must have drawn it first. If a game has
        // several entries the last one wins, and a game without an entry uses DefaultScores.
        var scores = ScoresPerGame.LastOrDefault(range => range.Type == MiniGameType) is { } own ? new IntRange(own.MinScore, own.MaxScore) : DefaultScores;
        TargetCount = ValuesUtils.RoundIntToDiscrete(scores.Draw(random), 5);
        return true;
    }

    /// <summary>
    /// Returns the round's score rather than a sum: with a target of 50, rounds of 30 and 40 leave
    /// the count at 40, not 70.
    /// </summary>
    protected override int CountAfter(MiniGameCompletedEvent play) => Matches(play) ? play.TotalScore : 0;
}

/// <summary>Tutorial task: play a mini game, if possible not the one that the tutorial showed.</summary>
[Saved("PlayTutorialMiniGameTask")]
public sealed class PlayTutorialMiniGameTask : MiniGameTask, ITutorialGameTask
{
    private IRemoteConfigService _remoteConfig = null!;
    private Log _log = null!;

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        (_remoteConfig, _log) = (container.Resolve<IRemoteConfigService>(), container.Resolve<Log>());
    }

    protected override IReadOnlyList<MiniGameType> ChooseFrom(IReadOnlyList<MiniGameType> games)
    {
        var known = ReadKnownGame();
        // Falls back to the full list if the known game is the only one, so the result is empty
        // only when the input is.
        return games.Where(game => game != known).ToArray() is { Length: > 0 } others ? others : games;
    }

    private MiniGameType ReadKnownGame()
    {
        var name = _remoteConfig.GetValue("miniGameNameForTutorial").StringValue;
        // TryParse also accepts numbers that belong to no member, so IsDefined has to confirm the
        // result.
        if (Enum.TryParse<MiniGameType>(name, ignoreCase: true, out var game) && Enum.IsDefined(game))
            return game;
        _log.Error($"miniGameNameForTutorial names no mini game: \"{name}\". Using {MiniGameType.StairMaster}");
        return MiniGameType.StairMaster;
    }
}
