/*
 * Opens the list of games from the side panel, with an advert allowed before it. A press while the
 * list is already in front is ignored, so a second copy isn't stacked on it; over other screens it
 * is pushed.
 */
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>The side panel's button for the list of games.</summary>
public sealed class MiniGamesSideButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public static RectNode Template() =>
        SidePanelNavButton.Template("MiniGames", "home/games", Thing.Template("star", 56), new MiniGamesSideButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    private void HandlePress()
    {
        if (_navigator.Front is not MiniGamesScreen)
            _navigator.Push<MiniGamesScreen>(MiniGamesScreen.GetContextDecorator(showInter: true, forceGames: false));
    }
}
