using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.LevelMap;

public interface IRewardSpriteLoader
{
    /// <summary>The name of the picture of the best that a level gives, once it is in memory. Null for a level without gifts.</summary>
    Task<string?> LoadLevelSprite(LevelRewards levelRewards);
}
