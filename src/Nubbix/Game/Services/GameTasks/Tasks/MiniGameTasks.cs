using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.GameTasks.Tasks;

/// <summary>Something to do in one of the games that the player has.</summary>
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
        if (games.Count == 0)
            return false;
        MiniGameType = games[random.Next(games.Count)];
        return true;
    }

    protected virtual IReadOnlyList<MiniGameType> ChooseFrom(IReadOnlyList<MiniGameType> games) => games;
    protected override bool IsMeant(MiniGameCompletedEvent play) => play.GameType == MiniGameType;
}

[Saved("PlayMiniGameMultipleTimesTask")]
public sealed class PlayMiniGameMultipleTimesTask : MiniGameTask
{
    /// <summary>Just to begin and leave is no play.</summary>
    public int MinScoresToAchieve { get; set; }

    protected override bool IsMeant(MiniGameCompletedEvent play) => base.IsMeant(play) && play.TotalScore >= MinScoresToAchieve;
}

/// <summary>Counts the points of the last play.</summary>
[Saved("ReachMiniGameTargetScoreTask")]
public sealed class ReachMiniGameTargetScoreTask : MiniGameTask
{
    internal IntRange DefaultScores { get; init; }
    internal IReadOnlyList<ScoreRangePerGame> ScoresPerGame { get; init; } = [];

    public override bool TryInitializeProperties(Random random)
    {
        if (!base.TryInitializeProperties(random))
            return false;
        var scores = ScoresPerGame.LastOrDefault(range => range.Type == MiniGameType) is { } own ? new IntRange(own.MinScore, own.MaxScore) : DefaultScores;
        TargetCount = ValuesUtils.RoundIntToDiscrete(scores.Draw(random), 5);
        return true;
    }

    protected override int CountAfter(MiniGameCompletedEvent play) => IsMeant(play) ? play.TotalScore : 0;
}

/// <summary>The first time it is another game than the one that the hand has shown.</summary>
[Saved("PlayTutorialMiniGameTask")]
public sealed class PlayTutorialMiniGameTask : MiniGameTask, ITutorialGameTask
{
    private string _knownGame = "";

    public override void ResolveDeps(Container container)
    {
        base.ResolveDeps(container);
        _knownGame = container.Resolve<IRemoteConfigService>().GetValue("miniGameNameForTutorial").StringValue;
    }

    protected override IReadOnlyList<MiniGameType> ChooseFrom(IReadOnlyList<MiniGameType> games) =>
        games.Where(game => !game.ToString().Equals(_knownGame, StringComparison.OrdinalIgnoreCase)).ToArray() is { Length: > 0 } others ? others : games;
}
