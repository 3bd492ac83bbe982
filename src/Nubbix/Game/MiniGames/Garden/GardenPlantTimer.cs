using System.Numerics;
using Nubbix.UI;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Says above a pot how long its plant still takes, and when it is ripe.</summary>
public sealed class GardenPlantTimer : Component
{
    private readonly Label _text = new() { Size = 29, Color = Look.Ink };
    private readonly RectNode _time, _ready;
    private DateTimeOffset? _end;
    private long _shown = -1;

    private GardenPlantTimer()
    {
        var clock = Icon.Template("clock", Look.Level, 32);
        clock.AnchoredPosition = new Vector2(-46, 0);
        _time = new RectNode("Time", new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false }, clock,
            new RectNode("Text", _text) { SizeDelta = new Vector2(90, 40), AnchoredPosition = new Vector2(16, 0) }) { SizeDelta = new Vector2(140, 50), IsActive = false };
        _ready = new RectNode("Ready", new Surface { Color = Look.Energy, Radius = 40, IsTouchable = false }, Icon.Template("check", Color.White, 54),
            new ComponentOffsetAnimation { FromOffset = new Vector3(0, -9, 0), Duration = 0.9f, Ease = Ease.InOutSine, Loops = int.MaxValue, IsBackAndForth = true })
            { SizeDelta = new Vector2(80), IsActive = false };
    }

    public static RectNode Template()
    {
        var timer = new GardenPlantTimer();
        return new RectNode("Timer", timer, timer._time, timer._ready);
    }

    public void Show(PlantGrowth growth)
    {
        _end = growth.IsGrowing ? growth.End : null;
        _time.IsActive = growth.IsGrowing;
        _ready.IsActive = growth.State == PlantState.HarvestState;
    }

    /// <summary>A time that doesn't run yet.</summary>
    public void Show(TimeSpan time)
    {
        (_end, _time.IsActive) = (null, true);
        Write(time);
    }

    protected override void OnUpdate()
    {
        if (_end is { } end)
            Write(end - Clock.UtcNow);
    }

    private void Write(TimeSpan time)
    {
        var seconds = Math.Max(0, (long)time.TotalSeconds);
        if (seconds == _shown)
            return;
        _shown = seconds;
        _text.Text = seconds < 3600 ? $"{seconds / 60:00}:{seconds % 60:00}" : $"{seconds / 3600:00}:{seconds % 3600 / 60:00}:{seconds % 60:00}";
    }
}
