/*
 * Runs the melting of one food, from loading its scene to closing the screen. Template builds the
 * nodes; on waking, the screen loads the melting scene additively and hands it the food, the
 * render texture shown by SceneView and the heat pad. The scene's Melter feeds the progress bar
 * and reports the finish, upon which the food is created and the praise panel replaces the work
 * panel. The done button then closes the screen, and the scene is unloaded after the fade-out.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using Nubbix.Services.Scenes;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Melting;

/// <summary>The screen on which a food is melted out of its jelly. The substance is consumed only when melting completes.</summary>
public sealed class MeltingScreen : FadingStackScreen
{
    private readonly RenderTexture _picture = new((int)Camera.Screen.X, (int)Camera.Screen.Y) { FollowsScreen = true };
    private readonly InvokableEvent _onFinishMelt = new();

    [Inject] private readonly FoodConfig _foodConfig = null!;
    [Inject] private readonly IFoodService _foodService = null!;
    [Inject] private readonly IScenesService _scenes = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Log _log = null!;

    /// <summary>
    /// Starts out completed so that Unload can await it even if no load has begun.
    /// </summary>
    private Task _load = Task.CompletedTask;
    private Melter? _melter;
    private AudioSource? _completed;
    private bool _isClosing;

    public required RawImage SceneView { get; init; }
    public required HeatPad Pad { get; init; }
    public required Node Work { get; init; }
    public required Node Praise { get; init; }
    public required Button DoneButton { get; init; }
    public required Image Progress { get; init; }
    /// <summary>Holds the picture of the resulting food.</summary>
    public required RectNode Food { get; init; }

    public Event OnFinishMelt => _onFinishMelt;

    /// <summary>
    /// Supplies the food that is injected into the screen as _foodConfig.
    /// </summary>
    public static Action<Container> GetContextDecorator(FoodConfig food) => scope => scope.Value(food);

    public static RectNode Template(Container scope)
    {
        var (view, pad) = (new RawImage { Color = Color.White.WithAlpha(0) }, new HeatPad());
        var scene = new RectNode("Scene", view, pad).Stretch();
        var fill = new Image { Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0, Radius = 20, Color = Color.Hex("FF5FA2") };
        var food = new RectNode("Food") { SizeDelta = new Vector2(112), AnchoredPosition = new Vector2(238, -16) };
        var text = Caption.Template("melting/melt", new Label { Size = 46, Color = Look.Ink });
        text.AnchoredPosition = new Vector2(0, 38);
        var work = Panel("Work", text, Bar("Way", new Image { Radius = 20, Color = Look.Track }), Bar("Gone", fill), food);
        var praise = Caption.Template("melting/done", new Label { Size = 50, Color = Look.Ink });
        praise.AnchoredPosition = new Vector2(-130, 4);
        var done = TextButton.Template("Done", "melting/take", Look.Food);
        done.AnchoredPosition = new Vector2(185, 4);
        var end = Panel("Praise", praise, done);
        end.IsActive = false;
        var screen = new MeltingScreen { SceneView = view, Pad = pad, Work = work, Praise = end, DoneButton = done.Get<Button>()!, Progress = fill, Food = food };
        var node = new RectNode("Melting", screen, new CanvasGroup(), scene, work, end).Stretch();
        // The node must exist by now, because the lesson's hand becomes its child.
        scope.AddLesson<MeltingTutorialManager>(TutorialStep.Melting, node, arguments: [screen]);
        return node;
    }

    /// <summary>Unloads the melting scene after the screen has faded out.</summary>
    public override void OnDisappear(Action? onComplete) => base.OnDisappear(() => Waits.Forget(Unload(onComplete)));

    protected override void OnWake()
    {
        _analyticsService.TrackEvent("satiety", "melting_started", new() { ["substance_type"] = $"{_foodConfig.Type}" });
        SceneView.Texture = _picture;
        _completed = _audio.GetSource("completed", Lifetime);
        Food.Add(new Image { Picture = _foodConfig.FoodSprite, KeepsAspect = true });
        DoneButton.Clicked += () => Waits.Forget(HandleDone);
        // The task is kept as well as forgotten, because Unload must wait for it.
        Waits.Forget(_load = Load());
    }

    protected override void OnUpdate()
    {
        // The melter is null until the scene has loaded, and the bar stays empty until then.
        if (_melter is not null)
            Progress.FillAmount = _melter.Progress;
    }

    private async Task Load()
    {
        await _scenes.LoadScene(MeltingScene.Name, LoadMode.Additive, scope =>
        {
            scope.Value(_foodConfig);
            scope.Value(_picture);
            scope.Value(Pad);
        },
        scene =>
        {
            _melter = scene.Resolve<Melter>();
            _melter.OnFinishMelt.AddListener(HandleMeltingFinish);
            // Serve listens to this screen's event, not the melter's, so it runs only once the
            // food has really been created.
            _onFinishMelt.AddListener(scene.Resolve<MeltingScene.Serving>().Serve);
        });
        // Fading in after the load keeps the view transparent until the scene is ready.
        _ = _tweens.Fade(SceneView, 1, 0.5f);
    }

    private async Task Unload(Action? onComplete)
    {
        // WhenAny waits for the load to end but doesn't rethrow its failure, so a screen closed
        // early or after a failed load still gets to the unloading.
        await Task.WhenAny(_load);
        try
        {
            await _scenes.UnloadScene(MeltingScene.Name);
        }
        finally
        {
            // Runs even if unloading throws, so the caller still learns that the screen has gone.
            onComplete?.Invoke();
        }
    }

    private void HandleMeltingFinish()
    {
        _analyticsService.TrackEvent("satiety", "melting_completed", new() { ["substance_type"] = $"{_foodConfig.Type}" });
        // False means that no substance was in stock: the work panel stays, and neither the sound,
        // Serve nor the signal follows.
        if (!_foodService.CreateFoodFromSubstance(_foodConfig.Type))
        {
            _log.Error($"No substance in stock for {_foodConfig.Type}");
            return;
        }
        (Work.IsActive, Praise.IsActive) = (false, true);
        _completed?.Play();
        _onFinishMelt.Invoke();
        _signalBus.Fire(new SubstanceMeltedEvent(_foodConfig.Type));
    }

    private async Task HandleDone()
    {
        // Ignores further clicks while the advert is awaited, which would otherwise pop more
        // screens.
        if (_isClosing)
            return;
        _isClosing = true;
        await _ads.TryShowInterstitial(InterstitialPlacements.MELTING_END);
        // another screen may have opened during the advert
        if (Navigator.Current != this)
        {
            // Pop would remove the screen that is now in front, so this one is closed by request.
            await Navigator.CreateCloseRequest(this);
            return;
        }
        // back to the fridge, unless it is empty
        var isLast = _foodService.GetSubstanceRecordsCount() < 1;
        // The first Pop closes this screen. If substances remain, the loop ends there; if none do,
        // it goes on until VivarokScreen is in front or the stack is empty. With VivarokScreen,
        // the fridge and this screen stacked, that makes two pops.
        do
            Navigator.Pop();
        while (isLast && Navigator.StackSize > 0 && Navigator.Front is not VivarokScreen);
    }

    private static RectNode Bar(string name, Image image) => new(name, image) { AnchoredPosition = new Vector2(-30, -28), SizeDelta = new Vector2(500, 40) };

    /// <summary>
    /// Both panels get the same place and size, so the praise appears exactly where the work panel
    /// was.
    /// </summary>
    private static RectNode Panel(string name, params ReadOnlySpan<IPart> parts) =>
        new RectNode(name, [new ComponentScaleAnimation(), new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 56 }, .. parts])
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, 130), SizeDelta = new Vector2(640, 168) };
}
