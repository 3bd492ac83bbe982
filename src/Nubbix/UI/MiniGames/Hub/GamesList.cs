using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.MiniGames;

/// <summary>One entry in the list of mini games.</summary>
public sealed record GameEntry(MiniGameConfig Game, int BestScore, int Multiplier, bool EarnsEgg, bool IsLocked, int LockLevel);

public static class GamesList
{
    private const int FirstFakeLevel = 10, FakeLevelStep = 5;

    /// <summary>Lists the games named in "miniGamesOrder", including locked ones, then the other playable games, then placeholders for games that don't exist.</summary>
    public static IEnumerable<GameEntry> Of(Container scope)
    {
        var (games, configs, scenes) = (scope.Resolve<IMiniGamesService>(), scope.Resolve<MiniGameConfigsSet>(), scope.Resolve<Scenes>());
        var task = scope.Resolve<ILootBoxesTasksManager>().GetTask<ReachTotalScoresPerMiniGameTask>();
        var remoteConfig = scope.Resolve<IRemoteConfigService>();
        // without a readable order, the games keep their own
        var named = remoteConfig.GetValue("miniGamesOrder").WithoutDefault.ParseEach<string>();
        foreach (var name in named.Union(games.ActiveGames.Select(game => game.ToString())))
        {
            if (!configs.TryGetConfigById(name, out var config) || !scenes.IsRegistered(name))
                continue;
            var type = config.Id;
            var isLocked = games.IsGameLocked(type, out var lockLevel);
            yield return new(config, games.GetBestScore(type, 0), games.GetMultiplierForGame(type), task?.HasTarget(type) == true && !task.IsCountDown(type), isLocked, lockLevel);
        }
        if (remoteConfig.GetValue("hideFakeMiniGames").BoolValue)
            yield break;
        foreach (var (index, fake) in configs.FakeConfigs.Index())
            yield return new(fake, games.GetBestScore(fake.Id, 0), Multiplier: 1, EarnsEgg: false, IsLocked: true, FirstFakeLevel + FakeLevelStep * index);
    }
}
