/*
 * Opens the list of games from a home tile. A press completes the MiniGameScreenOpening tutorial
 * step and pushes the screen, telling it through the context decorator whether an advert may come
 * first.
 */
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.MiniGames;

/// <summary>The mood screen's button that opens the list of games.</summary>
public sealed class MiniGamesButton : Component
{
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;

    public static RectNode Template() => HomeTile.Template("Games", "home/games", Look.Energy, Thing.Template("star", 58), new MiniGamesButton());

    protected override void OnWake() => Node.Get<Button>()!.Clicked += HandlePress;

    private void HandlePress()
    {
        if (_navigator.Front is not VivarokScreen)
            return;
        // Must be read before the next line completes the step; otherwise the first opening would
        // count as a later one and showInter would be true whatever the config says.
        var showInter = _tutorial.IsStepCompleted(TutorialStep.MiniGameScreenOpening) || _remoteConfig.GetValue("showInterDuringLeftPanelButtonsTutorial").BoolValue;
        _tutorial.SetStepCompleted(TutorialStep.MiniGameScreenOpening);
        _navigator.Push<MiniGamesScreen>(MiniGamesScreen.GetContextDecorator(showInter, forceGames: false));
    }
}
