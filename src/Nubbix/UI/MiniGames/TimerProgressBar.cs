/*
 * Shows a countdown as text and as a shrinking bar. Template builds the nodes around one component
 * instance, and the injected manager supplies the timer when that component starts. OnStart gives
 * this timer to the text display and listens to its progress, so text and bar follow the same
 * source. Progress is the share of time left, from 1 down to 0.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile;

namespace Nubbix.UI.MiniGames;

/// <summary>Shows the remaining time as minutes and seconds and as a bar, which turns red in the last third.</summary>
public sealed class TimerProgressBar : Component
{
    private const float MIN_PROGRESS_WIDTH = 22, MAX_PROGRESS_WIDTH = 172, Height = 34;
    private const float Danger = 1 / 3f;

    [Inject] private readonly TimerManager _timerManager = null!;

    private readonly Image _progress = new() { Color = Look.Energy, Radius = Height / 2 };
    private readonly TimerDisplayer _timerDisplayer = new();

    /// <summary>Builds the bar in the screen's top left corner.</summary>
    public static RectNode Template()
    {
        var bar = new TimerProgressBar();
        // The fill is anchored and pivoted at its left edge, so a change of width moves only its
        // right end.
        var track = new RectNode("Track", new Image { Color = Look.Track, Radius = Height / 2 },
            new RectNode("Left", bar._progress) { Anchor = new Vector2(0, 0.5f), Pivot = new Vector2(0, 0.5f) },
            new RectNode("Seconds", bar._timerDisplayer, new Label { Size = 30, Color = Color.White, Outline = Look.Ink }) { SizeDelta = new Vector2(MAX_PROGRESS_WIDTH, Height) })
            { AnchoredPosition = new Vector2(30, 0), SizeDelta = new Vector2(MAX_PROGRESS_WIDTH, Height) };
        var clock = Thing.Template("clock", 84);
        clock.AnchoredPosition = new Vector2(-104, 2);
        return new RectNode("Timer", bar, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 36 }, track, clock)
            { Anchor = new Vector2(0, 1), AnchoredPosition = new Vector2(170, -76), SizeDelta = new Vector2(270, 72) };
    }

    protected override void OnStart()
    {
        _timerDisplayer.SetTimer(_timerManager.Timer);
        _timerManager.Timer.OnProgress.AddListener(HandleTimerProgress);
        // Draws the full bar at once, because the listener runs only when the timer reports
        // progress.
        HandleTimerProgress(1);
    }

    private void HandleTimerProgress(float progress)
    {
        // The comparison is strict, so exactly one third left still has the normal colour.
        _progress.Color = progress < Danger ? Look.Alarm : Look.Energy;
        // The width is 22 + 150 * progress: 172 at 1, 97 at 0.5 and 22 at 0, so a stub remains at
        // the end. Lerp doesn't clamp, so a progress above 1 would push the fill past the track.
        _progress.Rect.SizeDelta = new Vector2(float.Lerp(MIN_PROGRESS_WIDTH, MAX_PROGRESS_WIDTH, progress), Height);
    }
}
