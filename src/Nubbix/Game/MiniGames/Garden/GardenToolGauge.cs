using System.Numerics;
using Nubbix.Game.Services.GardenTools;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>For a tool that can run out, shows how much is left and the time until it is refilled.</summary>
public sealed class GardenToolGauge : Component
{
    private const float Length = 94;

    private readonly GardenToolRecord _record;
    private readonly GardenToolView _tool;
    private readonly Counter _counter;
    private readonly Surface _panel = new() { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false };
    private readonly RectNode _icon, _track, _level, _time;
    private int _shownAmount = -1;

    private GardenToolGauge(GardenToolRecord record, GardenToolView tool, Counter counter)
    {
        (_record, _tool, _counter) = (record, tool, counter);
        _level = new RectNode("Level", new Image { Color = Look.Water, Radius = 11 }) { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(0, 1), Pivot = new Vector2(0, 0.5f) };
        _track = new RectNode("Track", new Image { Color = Look.Track, Radius = 11 }, _level) { SizeDelta = new Vector2(Length, 22), AnchoredPosition = new Vector2(16, 0) };
        _icon = Icon.Template(record.IsWithProgress ? "water" : "clock", Look.Water, 38).In(-54, 0);
        // tools without a level bar take hours to refill, and a time with hours needs a smaller font
        _time = RunningTime.Template(record.IsWithProgress ? 28 : 22, Look.Ink);
        _time.AnchoredPosition = new Vector2(62, 0);
    }

    public static RectNode Template(GardenToolRecord record, GardenToolView tool)
    {
        var count = Counter.Template(new Vector2(44, 38), fontSize: 24);
        count.AnchoredPosition = new Vector2(74, 26);
        var gauge = new GardenToolGauge(record, tool, count.Get<Counter>()!);
        return new RectNode("Gauge", gauge, gauge._panel, gauge._icon, gauge._track, gauge._time, count).Sized(156, 50);
    }

    protected override void OnUpdate()
    {
        // only the can's water level stays on the shelf while the tool is away
        _time.IsActive = _record.IsRefilling && !_tool.IsAway;
        _track.IsActive = _record.IsWithProgress && !_time.IsActive;
        _panel.Enabled = _icon.IsActive = _track.IsActive || _time.IsActive;
        _level.SizeDelta = new Vector2(Length * Math.Clamp(_record.Progress, 0, 1), 0);
        _time.Get<RunningTime>()!.Show((long)MathF.Ceiling(_record.CurrentTimeToRefill));
        // 0 hides the number
        var amount = _tool.IsAway ? 0 : _record.AmountValue;
        if (amount != _shownAmount)
            _counter.SetCountText(_shownAmount = amount);
    }
}
