using Engine.Desktop;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Gallery;
using Nubbix.Tests;
using Nubbix.UI;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Play.Games;

/// <summary>Plays through the flow of every active mini game with the mouse in a real window. New games are included automatically.</summary>
[Collection(OneAtATime.Windows)]
public sealed class GamesTests : IDisposable
{
    private static readonly int Rounds = RandomRun.IsLong ? 10 : 2;

    /// <summary>The window is small to keep rendering fast.</summary>
    private readonly WindowHost _host = new(new AppScene { StartsAfterLessons = true }, options: new DesktopOptions("Nubbix") { IsOffscreen = true, Size = (405, 720) });

    private readonly List<LogEntry> _errors = [];

    public GamesTests()
    {
        _host.Game.Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error)
                _errors.Add(entry);
        };
        // without level rewards, all games are unlocked; the question for a rating would cover the list of games
        var defaults = Get<RemoteConfigDefaults>().GetDefaults();
        (defaults["levelsRewards"], defaults["gamesScreenShownBeforeRateUs"]) = (new System.Text.Json.Nodes.JsonArray(), 0);
        // simulate short frames, because long ones would trigger start-up's timeouts, which count game time
        Wait(() => IsHome, "the pet", frame: 0.05f);
    }

    private StackNavigator Screens => Get<StackNavigator>(NavigatorId.RootScreens);
    private QueueNavigator Modals => Get<QueueNavigator>(NavigatorId.RootModals);
    private bool IsHome => Screens.Current is VivarokScreen && _host.Game.Scenes.Find(HomeScene.Name) is not null && !IsLoading;
    private bool IsLoading => Get<QueueNavigator>(NavigatorId.RootLoader).Current is not null;

    public void Dispose() => _host.Dispose();

    private T Get<T>(string? id = null) => _host.Game.Container.Resolve<T>(id);

    [Fact]
    public void The_player_goes_from_the_pet_through_every_game_and_back()
    {
        var games = Get<IMiniGamesService>().ActiveGames;
        for (var round = 0; round < Math.Max(Rounds, games.Count); round++)
        {
            var game = games[round % games.Count].ToString();
            Click("MiniGames");
            Wait(() => Screens.Current is MiniGamesScreen, "the list of games");
            if (round == 0)
                Keep("games");
            Click(game);
            WaitForPlay(game);
            if (round < games.Count)
                Keep($"games-{game}");

            Lose(game);
            Wait(() => Modals.Current is MinigameCompleteModal, "the offer to go on");
            Click("Close");
            Wait(SkipResult, "the result");
            if (round == 0)
                Keep("games-result");
            Click("Again");
            TakeGifts();
            WaitForPlay(game);
            Click("Exit");
            Click("Leave");
            Wait(() => IsHome, "the pet");
            Assert.Empty(_errors);
        }
    }

    private void Keep(string picture)
    {
        _host.Run(1, frame: 0.25f);
        Album.Keep(_host, picture);
    }

    /// <summary>Ends the round directly, since each game has its own rules for losing.</summary>
    private void Lose(string game) => _host.Game.Do(() =>
    {
        var container = _host.Game.Scenes.Find(game)!.Container;
        container.Resolve<IMiniGameManager>().StartGame();
        container.Resolve<IMiniGameProgressManager>().AddScore(3);
        container.Resolve<IMiniGameManager>().GameOver();
    });

    /// <summary>Taps the result screen once. Returns true when its "Again" button is shown.</summary>
    private bool SkipResult()
    {
        if (Screens.Current is not MiniGameRewardScreen result)
            return false;
        _host.Click(Camera.Screen / 2);
        return result.Node.GetInChildren<Button>().Any(button => button.Node.Name == "Again");
    }

    private void TakeGifts() => Wait(() =>
    {
        if (Screens.Current is PresenterScreen or LevelUpScreen && Screens.Current.Node.GetInChildren<Button>().FirstOrDefault(button => button.CanBeClicked) is { } take)
            _host.Click(take.Rect.MiddleOnScreen, frame: 0.2f);
        return Screens.Current is null;
    }, "the end of the gifts");

    private void WaitForPlay(string game) => Wait(() => _host.Game.Scenes.Find(game) is not null && Screens.Current is null && !IsLoading, game);

    /// <summary>Waits for the topmost button with this name to appear and settle, then clicks it.</summary>
    private void Click(string name)
    {
        Wait(() => Find(name) is not null, name);
        _host.Run(1, frame: 0.25f);
        _host.Click(((RectNode)Find(name)!).MiddleOnScreen, frame: 0.1f);
    }

    private Node? Find(string name) =>
        _host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Button>()).LastOrDefault(button => button.Node.Name == name && button.CanBeClicked)?.Node;

    private void Wait(Func<bool> condition, string what, float frame = 0.2f)
    {
        for (var i = 0; i < 600 && !condition(); i++)
            _host.Step(frame);
        Assert.True(condition(), $"{what} never comes: {string.Join('\n', _errors)}");
        _host.Step(frame);
    }
}
