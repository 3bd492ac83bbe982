using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>The score of one play.</summary>
public interface IMiniGameProgressManager
{
    int GetScore();

    /// <summary>What the score is worth to the pet.</summary>
    int GetExp();

    /// <summary>Returns the score that stands when everybody has heard of it.</summary>
    int AddScore(int score);
    void SetScore(int score);
    Event<int> OnScoreChange { get; }
}

/// <summary>How much experience a point of a game brings.</summary>
public sealed record MiniGameScoreParameters(float ScoresToExperience);

/// <summary>The key names the game's <see cref="MiniGameScoreParameters"/>.</summary>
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
