using Nubbix.Game.Services.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>The side panel's button for the list of games, visible once a game is unlocked.</summary>
public sealed class MiniGamesSideButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;
    [Inject] private readonly IMiniGamesService _games = null!;
    [Inject] private readonly SignalBus _signals = null!;

    public static RectNode Template() =>
        SidePanelNavButton.Template("MiniGames", "home/games", Thing.Template("star", 56), new MiniGamesSideButton());

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += HandlePress;
        _signals.Subscribe<MiniGameApplySignal>(Refresh, Lifetime);
        Refresh();
    }

    /// <summary>Updates the visibility, because a level-up may unlock the first game.</summary>
    private void Refresh() => Node.IsActive = _games.ActiveGames.Count > 0;

    private void HandlePress()
    {
        if (_navigator.Front is not MiniGamesScreen)
            _navigator.Push<MiniGamesScreen>(MiniGamesScreen.GetContextDecorator(showInter: true, forceGames: false));
    }
}
