using System.Numerics;
using Corvadel.Navigation.Utils;
using Nubbix.Game.MiniGames;
using Nubbix.UI.Adverts;

namespace Nubbix.UI.MiniGames;

/// <summary>The score and exit button over every mini game. A screen that covers the game, such as a level-up, pauses it and shows the header.</summary>
public sealed class MiniGameOverlay : DataBindingView
{
    private const float ScoreSize = 104;

    [Inject] private readonly IMiniGameProgressManager _progress = null!;
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly Header _header = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _screens = null!;

    private DataBinder<bool> _cover = null!;
    private int _shownScore;

    public required Label Score { get; init; }

    /// <summary>Returns the score to display, for a game that shows new points only after an animation. If null, every change of the score is shown at once.</summary>
    public Func<int>? ShownScore { get; set; }

    /// <summary>Seconds in which the shown score counts up to a new one. By default it changes at once.</summary>
    public float CountTime { get; set; }
    public string ScoreFormat { get; set; } = "0";

    public static RectNode Template()
    {
        var score = new Label { Size = ScoreSize, Color = Color.White, Outline = Look.Level.Shade(1) };
        var exit = RoundButton.Template("Exit", "close", new BackButton(), new ExitButton());
        (exit.Anchor, exit.AnchoredPosition) = (Vector2.One, new Vector2(-58, -76));
        return new RectNode("Play", new BannerOffsetProvider(), new MiniGameOverlay { Score = score },
            new RectNode("Score", score) { Anchor = new Vector2(0.5f, 1), AnchoredPosition = new Vector2(0, -80), SizeDelta = new Vector2(360, 130) }, exit).Stretch();
    }

    protected override void OnStart()
    {
        BindData(() => ShownScore?.Invoke() ?? _progress.GetScore(), CountTo);
        _cover = new(() => _screens.Current is null, SetUncovered);
        // disable the cameras only once the covering screen has fully appeared, as the game shows through until then
        BindData(() => _screens.Current is { HasAppeared: true }, SetCamerasHidden);
    }

    /// <summary>Updates before the header does, which would otherwise flash when the covering screen closes.</summary>
    protected override void OnUpdate() => _cover.UpdateBindingData();

    protected override void OnDestroy() => _header.RemoveVisualSetup(HeaderSetup.Hidden);

    private void CountTo(int score)
    {
        _tweens.Kill(Score);
        _tweens.Count(Score, _shownScore, score, CountTime, ScoreFormat);
        _shownScore = score;
    }

    private void SetCamerasHidden(bool isHidden)
    {
        foreach (var camera in Scene.Root.GetInChildren<Camera>(withInactive: true))
            camera.Enabled = !isHidden;
    }

    private void SetUncovered(bool isUncovered)
    {
        if (isUncovered)
        {
            _header.AddVisualSetup(HeaderSetup.Hidden);
            _game.Resume(this);
        }
        else
        {
            _header.RemoveVisualSetup(HeaderSetup.Hidden);
            _game.Pause(this);
        }
    }
}
