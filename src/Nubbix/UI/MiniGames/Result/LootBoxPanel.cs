/*
 * Presents an egg task as one of two faces in the same place: a progress bar, or a countdown while
 * the task rests. Show picks the face, and when the bar is full it claims the egg and changes from
 * the first to the second. CompleteShow is the short way for a player who skips: it claims and
 * hides the panel without animation. IsWanted has to be checked before either, since both use the
 * task without a null check, and Template must have built the faces.
 */
using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames;

/// <summary>Shows this game's score progress towards an egg, if it has an egg task. A full bar gives the egg and starts a cooldown.</summary>
public sealed class LootBoxPanel(MiniGameType game, ReachTotalScoresPerMiniGameTask? eggs) : MiniGameRewardBasePanel
{
    private const float FillDuration = 1;

    private static readonly Vector2 BarSize = new(430, 56);

    private readonly CanvasGroup _panelCanvasGroup = new();
    private readonly Label _progressBarText = new() { Size = 34, Color = Look.Ink };
    private readonly Image _progressBarFillImage = new() { Color = Look.Energy, Kind = ImageKind.Filled, Fill = FillKind.Right, FillAmount = 0, Radius = 22 };
    private readonly TimerDisplayer _timerDisplayer = new() { TimerFormat = TimerDisplayerFormat.WithHours };
    private RectNode _progress = null!;
    private RectNode _rest = null!;
    /// <summary>
    /// Null until the countdown is shown, which is why OnUpdate ticks it conditionally.
    /// </summary>
    private Timer? _timer;

    /// <summary>
    /// Comparing with true turns a missing task into false, so the panel is passed over when there
    /// is no egg task at all.
    /// </summary>
    public override bool IsWanted => eggs?.HasTarget(game) == true;

    private ReachTotalScoresPerMiniGameTask Eggs => eggs!;

    public RectNode Template()
    {
        var fill = new RectNode("Fill", _progressBarFillImage).Stretch(6, 6, 6, 6);
        _progress = Face("Progress", "result/egg", new RectNode("Bar", new Image { Color = Look.Track, Radius = 28 }, fill,
            new RectNode("Text", _progressBarText)) { SizeDelta = BarSize });
        _rest = Face("Rest", "result/egg-rests", new RectNode("Time", new RowLayout { Spacing = 12 }, Icon.Template("check", Look.Energy, 56),
            new RectNode("Text", new Label { Size = 48, Color = Look.Ink }, _timerDisplayer) { SizeDelta = new Vector2(230, 56) }) { SizeDelta = BarSize });
        return new RectNode("Egg", this, _panelCanvasGroup, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 48 }, _progress, _rest,
            new RectNode("Egg", new Image { Picture = "pictures/eggs/allreward", KeepsAspect = true }) { SizeDelta = new Vector2(150), AnchoredPosition = new Vector2(225, 0) })
            { SizeDelta = MiniGameRewardsPanel.Size, AnchoredPosition = MiniGameRewardsPanel.Place, IsActive = false };
    }

    /// <summary>
    /// Ends in one of three ways: a running cooldown goes straight to the timer, a partly filled
    /// bar stays on view, and a full bar is claimed after a second and then gives way to the timer.
    /// </summary>
    public override async Task Show(Waits waits)
    {
        Node.IsActive = true;
        if (!Eggs.IsCountDown(game))
        {
            await ShowProgress(waits);
            if (!Eggs.IsCompleted(game))
                return;
            await waits.Delay(1);
            await Eggs.ClaimReward(game);
        }
        ShowTimer();
    }

    /// <summary>Claims the egg if it was earned, then hides the panel to make room for the rewards.</summary>
    public override async Task CompleteShow()
    {
        // Claims without asking IsCompleted first, so whether an egg is due is left to
        // ClaimReward.
        await Eggs.ClaimReward(game);
        Node.IsActive = false;
    }

    public override async Task FadeOut(Waits waits)
    {
        var fade = Tweens.Fade(_panelCanvasGroup, 0, 0.5f).Ease(Ease.InBack);
        var fall = Tweens.MoveTo(Rect, Rect.AnchoredPosition - new Vector2(0, 50), 0.7f).Ease(Ease.InBack);
        // Waits for the longer of the two, the 0.7 second fall, so the panel isn't switched off in
        // mid-movement.
        await waits.Await(Task.WhenAll(fade.Ended, fall.Ended));
        Node.IsActive = false;
    }

    protected override void OnUpdate() => _timer?.Tick();

    private async Task ShowProgress(Waits waits)
    {
        _rest.IsActive = false;
        var (target, isFull) = (Eggs.TargetScoresMap[game], Eggs.IsCompleted(game));
        // A full bar shows the target as its score, whatever the task's current score says. With a
        // target of 200, a score of 50 reads "50/200" and fills a quarter, and a completed task
        // reads "200/200" and fills the bar.
        var score = isFull ? target : Eggs.CurrentScore(game);
        _progressBarText.Text = string.Create(CultureInfo.InvariantCulture, $"{score}/{target}");
        await waits.Await(Tweens.Fill(_progressBarFillImage, isFull ? 1 : (float)score / target, FillDuration).Ended);
    }

    private void ShowTimer()
    {
        (_progress.IsActive, _rest.IsActive) = (false, true);
        // CountDownMS is read as a point in time, in Unix milliseconds, not as the time left.
        _timer = new Timer(Clock, DateTimeOffset.FromUnixTimeMilliseconds(Eggs.CountDownMS(game)));
        _timer.Start();
        _timerDisplayer.SetTimer(_timer);
    }

    private static RectNode Face(string name, string titleKey, RectNode content)
    {
        var title = Caption.Template(titleKey, new Label { Size = 32, Color = Look.Ink, Fits = true });
        (title.SizeDelta, title.AnchoredPosition, content.AnchoredPosition) = (new Vector2(BarSize.X, 44), new Vector2(0, 42), new Vector2(0, -26));
        // Shifted left to make room for the egg picture: the 430 wide bar then reaches from -285
        // to 145, and the egg, 150 wide around 225, begins at 150.
        return new RectNode(name, title, content) { AnchoredPosition = new Vector2(-70, 0) };
    }
}
