using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.MiniGames;

/// <summary>A game as the list shows it.</summary>
public sealed record GameEntry(MiniGameConfig Game, int BestScore, int Multiplier, bool EarnsEgg, bool IsLocked, int LockLevel);

public static class GamesList
{
    /// <summary>First the games that the configuration names, locked ones too, and then whatever else can be played.</summary>
    public static IEnumerable<GameEntry> Of(Container scope)
    {
        var (games, configs, scenes) = (scope.Resolve<IMiniGamesService>(), scope.Resolve<MiniGameConfigsSet>(), scope.Resolve<Scenes>());
        var task = scope.Resolve<ILootBoxesTasksManager>().GetTask<ReachTotalScoresPerMiniGameTask>();
        var named = scope.Resolve<IRemoteConfigService>().GetValue("miniGamesOrder").ParseList<MiniGameType>();
        foreach (var type in named.Where(type => scenes.IsRegistered(type.ToString())).Union(games.ActiveGames))
        {
            if (!configs.TryGetConfigById(type, out var config))
                continue;
            var isLocked = games.IsGameLocked(type, out var lockLevel);
            yield return new(config, games.GetBestScore(type, 0), games.GetMultiplierForGame(type), task?.HasTarget(type) == true && !task.IsCountDown(type), isLocked, lockLevel);
        }
    }
}
