using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>The score of one round.</summary>
public interface IMiniGameProgressManager
{
    int GetScore();

    /// <summary>Returns the experience that the score is worth, up to the cap per round.</summary>
    int GetExp();

    /// <summary>Adds points. Returns the score after all listeners have run.</summary>
    int AddScore(int score);
    void SetScore(int score);
    Event<int> OnScoreChange { get; }
}

/// <summary>Experience per point of a mini game's score.</summary>
public sealed record MiniGameScoreParameters(float ScoresToExperience);

/// <summary>Keeps the score. <c>scoreKey</c> is the remote config key of the game's <see cref="MiniGameScoreParameters"/>.</summary>
public sealed class MiniGameProgressManager(string scoreKey, IRemoteConfigService remoteConfig, IMiniGamesService games) : IMiniGameProgressManager
{
    private readonly float _scoresToExperience = remoteConfig.GetValue(scoreKey).Parse<MiniGameScoreParameters>()?.ScoresToExperience ?? 0;
    private readonly InvokableEvent<int> _onScoreChange = new();
    private int _score;

    public Event<int> OnScoreChange => _onScoreChange;

    public int GetScore() => _score;
    public int GetExp() => (int)Math.Clamp(MathF.Floor(_scoresToExperience * _score), 0, games.XpCapForSession);

    public int AddScore(int score)
    {
        SetScore(_score + score);
        return _score;
    }

    public void SetScore(int score)
    {
        _score = score;
        _onScoreChange.Invoke(score);
    }
}
