using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.CrossPromo;

namespace Nubbix.UI.MiniGames;

/// <summary>Fired when the list of games opens. IsInterShown tells whether an interstitial advert was shown first.</summary>
public readonly record struct GamesScreenShownEvent(bool IsInterShown);

/// <summary>The screen that lists all mini games.</summary>
public sealed class MiniGamesScreen : FadingStackScreen, IHeaderSetupProvider
{
    /// <summary>Binding id of an optional bool: if true, an interstitial advert may be shown before the screen.</summary>
    public const string SHOW_INTER_ID = "MiniGamesScreen/SHOW_INTER_ID";

    /// <summary>Binding id of an optional bool: if true, the banner above the list always promotes a game, never one of the pet's needs or a wardrobe item.</summary>
    public const string FORCE_GAMES_ID = "MiniGamesScreen/FORCE_GAMES_ID";

    private const float HeaderHeight = 143;

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAdsMonetizationService _adsMonetization = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly SignalBus _signals = null!;

    [Inject(SHOW_INTER_ID, Optional = true)] private bool ShowInter { get; init; }

    public MiniGamesScreen() => HeaderSetup = HeaderSetup.ClosedBy(HandleCloseButtonClick);

    public HeaderSetup HeaderSetup { get; }

    public static Action<Container> GetContextDecorator(bool showInter, bool forceGames) => scope =>
    {
        scope.Value(showInter, SHOW_INTER_ID);
        scope.Value(forceGames, FORCE_GAMES_ID);
    };

    public static RectNode Template(Container scope)
    {
        var grid = new RectNode("Games", new GridLayout { Columns = 2, CellSize = MiniGameItem.Size, Spacing = 20, HugsContent = true });
        foreach (var (index, entry) in GamesList.Of(scope).Index())
            grid.Add(MiniGameItem.Template(entry, index));
        CrossPromoItemPlacer.Place(grid, scope);

        var content = new RectNode("Content", new ColumnLayout { Spacing = 15, Padding = new(0, 24, 0, HeaderHeight), HugsContent = true })
            { Anchor = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1) };
        content.Add(new RectNode("News", new MiniGamesBannerPlace()));
        content.Add(grid);

        var list = new ScrollList { Content = content };
        var view = new RectNode("View", new Image { Picture = "pictures/games/ground" }, list, content).Stretch();
        var node = new RectNode("Hub", new MiniGamesScreen(), new CanvasGroup(), view, HeaderBackground.Template(list, HeaderHeight)).Stretch();
        MiniGamesScreenTutorialInstaller.Install(scope, node);
        return node;
    }

    protected override async Task BeforeAppearing()
    {
        _analytics.TrackEvent("mini_games_screen", "show");
        var isOffered = ShowInter || !_tutorialService.IsStepCompleted(TutorialStep.MiniGameScreenOpening) && _remoteConfigService.GetValue("showInterDuringLeftPanelButtonsTutorial").BoolValue;
        _tutorialService.SetStepCompleted(TutorialStep.MiniGameScreenOpening);
        var isShown = isOffered && await _adsMonetization.TryShowInterstitial(InterstitialPlacements.MINI_GAME_SCREEN_SHOWN);
        _signals.Fire(new GamesScreenShownEvent(isShown));
    }

    private void HandleCloseButtonClick()
    {
        _analytics.TrackEvent("mini_games_screen", "close");
        Navigator.CreateCloseRequest(this);
    }
}
