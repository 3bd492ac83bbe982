using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.Game.MiniGames;

/// <summary>The data for a round's result screen. Multiplier has already been applied to Rewards, but not to Experience.</summary>
public sealed record MiniGameResult(
    MiniGameConfig Game, int Score, int BestScore, int Experience, int Multiplier, LevelRewards Rewards, bool CanContinue);
