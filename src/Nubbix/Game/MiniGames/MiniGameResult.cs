using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames;

/// <summary>What the result screen tells of a play. The experience is that of the score; the rewards are multiplied already.</summary>
public sealed record MiniGameResult(
    MiniGameConfig Game, int Score, int BestScore, int Experience, int Multiplier, LevelRewards Rewards, bool CanContinue);
