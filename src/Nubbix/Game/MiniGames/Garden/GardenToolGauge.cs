using System.Numerics;
using Nubbix.Game.Services.GardenTools;
using Nubbix.UI;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>How much is left in a tool that can run empty, and how long it takes to refill.</summary>
public sealed class GardenToolGauge : Component
{
    private readonly GardenToolRecord _record;
    private readonly Image _level = new() { Color = Look.Water, Radius = 11, IsTouchable = false };
    private readonly RectNode _track, _levelNode;
    private readonly Label _time = new() { Size = 27, Color = Look.Ink };
    private readonly Counter _counter;
    private int _shownTime = -1, _shownAmount = -1;

    private GardenToolGauge(GardenToolRecord record, Counter counter)
    {
        (_record, _counter) = (record, counter);
        _levelNode = new RectNode("Level", _level) { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(0, 1), Pivot = new Vector2(0, 0.5f) };
        _track = new RectNode("Track", new Image { Color = Look.Track, Radius = 11, IsTouchable = false }, _levelNode) { SizeDelta = new Vector2(94, 22), AnchoredPosition = new Vector2(16, 0) };
    }

    public static RectNode Template(GardenToolRecord record)
    {
        var badge = new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 3, IsTouchable = false };
        var count = new Label { Size = 24, Color = Look.Ink };
        var counter = new Counter { CountImage = badge, CountText = count };
        var gauge = new GardenToolGauge(record, counter);
        var icon = Icon.Template(record.IsWithProgress ? "water" : "clock", Look.Water, 38);
        icon.AnchoredPosition = new Vector2(-54, 0);
        return new RectNode("Gauge", gauge, counter, new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false }, icon, gauge._track,
            new RectNode("Time", gauge._time) { SizeDelta = new Vector2(94, 40), AnchoredPosition = new Vector2(16, 0) },
            new RectNode("Count", badge, new RectNode("Text", count) { SizeDelta = new Vector2(40, 30) }) { SizeDelta = new Vector2(44, 38), AnchoredPosition = new Vector2(74, 26) }) { SizeDelta = new Vector2(156, 50) };
    }

    protected override void OnUpdate()
    {
        _track.IsActive = _record.IsWithProgress && !_record.IsRefilling;
        _time.Node.IsActive = _record.IsRefilling;
        _levelNode.SizeDelta = new Vector2(94 * Math.Clamp(_record.Progress, 0, 1), 0);
        if (_record.AmountValue != _shownAmount)
            _counter.SetCountText(_shownAmount = _record.AmountValue);
        var seconds = (int)MathF.Ceiling(_record.CurrentTimeToRefill);
        if (!_record.IsRefilling || seconds == _shownTime)
            return;
        _shownTime = seconds;
        _time.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }
}
