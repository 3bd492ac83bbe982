using Nubbix.Game.Services.MiniGames;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>The way from the pet to the games, as soon as there is one to play.</summary>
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

    /// <summary>The first game may come with a new level.</summary>
    private void Refresh() => Node.IsActive = _games.ActiveGames.Count > 0;

    private void HandlePress()
    {
        if (_navigator.Front is not MiniGamesScreen)
            _navigator.Push<MiniGamesScreen>(MiniGamesScreen.GetContextDecorator(showInter: true, forceGames: false));
    }
}
