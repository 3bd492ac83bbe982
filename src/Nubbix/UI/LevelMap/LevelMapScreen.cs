using System.Numerics;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.Scenes;

namespace Nubbix.UI.LevelMap;

/// <summary>The map of all levels. It opens over the current screen and returns to it when closed.</summary>
public sealed class LevelMapScreen : FadingStackScreen, IHeaderSetupProvider
{
    private readonly RenderTexture _picture = new((int)Camera.Screen.X, (int)Camera.Screen.Y) { FollowsScreen = true };
    private Task? _load;

    [Inject] private readonly SceneTravel _travel = null!;
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject] private readonly Scenes _allScenes = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly QuietMoment _quiet = null!;
    [Inject] private readonly Header _header = null!;
    [Inject] private readonly Log _log = null!;

    public required RawImage View { get; init; }
    public required ScrollList Scroll { get; init; }
    public required MapTouch Touch { get; init; }

    /// <summary>If true, the map doesn't close automatically. Set by the caller beforehand, or from the result of LevelMapFlowStarter.Play.</summary>
    public bool StaysOpen { get; set; }

    public HeaderSetup HeaderSetup { get; } = new(headerEnabled: true, experienceBarEnabled: false, lootBoxPanelEnabled: false,
        rightButtonEnabled: true, propertiesPanelEnabled: false, LootBoxPanelPosition.Center);

    public static RectNode Template()
    {
        var length = new RectNode("Way")
            { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(0, Camera.Screen.Y + LevelMapCameraController.ScrollLength) };
        var screen = new LevelMapScreen { View = new RawImage { Color = Color.Clear }, Scroll = new ScrollList { Content = length }, Touch = new MapTouch() };
        return new RectNode("Level map", screen, new CanvasGroup(), new RectNode("View", screen.View, screen.Scroll, screen.Touch, length).Stretch()).Stretch();
    }

    /// <summary>Unloads the map scene after the fade-out.</summary>
    public override void OnDisappear(Action? onComplete) => base.OnDisappear(() => Waits.Forget(Unload(onComplete)));

    protected override void OnWake()
    {
        View.Texture = _picture;
        _quiet.Hold(this);
    }

    protected override void OnDestroy() => _quiet.Release(this);

    protected override async Task BeforeAppearing()
    {
        await _ads.TryShowInterstitial(InterstitialPlacements.LEVEL_MAP_SCREEN_SHOWN);
        _analytics.TrackEvent("levels_roadmap_screen", "show", new() { ["target_lvl"] = _experience.Level });
        if (IsOpen)
            Waits.Forget(Visit);
    }

    /// <summary>Loads the map and starts its animation sequence as soon as the loading screen closes, so that the player can't leave between a level-up and its rewards.</summary>
    private async Task Visit()
    {
        // a map that was closed a moment ago may still be fading out
        while (_scenes.IsLoaded(LevelMapScene.Name))
            await Waits.NextFrame();
        if (!IsOpen)
            return;
        try
        {
            await (_load = _travel.GoTo(LevelMapScene.Name, Bind, () => View.Color = Color.White, LoadMode.Additive));
        }
        catch
        {
            _ = Navigator.CreateCloseRequest(this);
            throw;
        }
        // the map scene is missing if another scene change, started during this load, has unloaded it
        if (_allScenes.Find(LevelMapScene.Name)?.Container is not { } map)
        {
            await Navigator.CreateCloseRequest(this);
            return;
        }
        _log.Message("Level map ready");
        Touch.Tapped += map.Resolve<LevelMapSelector>().Select;
        // a level gained after the player opened the map keeps its gifts until the level-up screen, which waits until the map closes
        if (StaysOpen && _header.ExperienceBar.IsLevelUpPending)
            return;
        var closes = await map.Resolve<LevelMapFlowStarter>().Play();
        StaysOpen |= !closes;
        if (!StaysOpen)
            await Navigator.CreateCloseRequest(this);
    }

    private void Bind(Container map)
    {
        map.Value(_picture);
        map.Value(Scroll);
        map.Single<LevelMapGameplayCameraManager>();
    }

    private async Task Unload(Action? onComplete)
    {
        try
        {
            // if this screen never loaded the map scene, a loaded one belongs to another LevelMapScreen and must stay
            if (_load is null)
                return;
            await Task.WhenAny(_load);
            await _scenes.UnloadScene(LevelMapScene.Name);
        }
        finally
        {
            onComplete?.Invoke();
        }
    }
}
