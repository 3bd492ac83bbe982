using System.Numerics;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Shows the remaining grow time above a pot, or a check mark on it when the plant is ripe.</summary>
public sealed class GardenPlantTimer : Component
{
    /// <summary>
    /// Height above the pot's base in world units for each PlantState: close to the plant, but clear of the pot on the step above. The check mark is on the pot, as it
    /// would hide the flower.
    /// </summary>
    private static readonly float[] Heights = [3, 3, 3.7f, 4.4f, 4.7f, 0.75f, 4.5f];

    /// <summary>The timer's greatest height above the middle of the screen in UI units. Above the upper shelf, the header comes next.</summary>
    private const float Highest = 482;

    private readonly Camera _camera;
    private readonly Vector3 _pot;
    private readonly RectNode _time, _ready;
    private readonly RunningTime _text;
    private DateTimeOffset? _end;

    private GardenPlantTimer(Camera camera, Vector3 pot)
    {
        (_camera, _pot) = (camera, pot);
        var clock = Icon.Template("clock", Look.Level, 32);
        (clock.Anchor, clock.AnchoredPosition) = (new Vector2(0, 0.5f), new Vector2(26, 0));
        var text = RunningTime.Template(29, Look.Ink);
        (text.Anchor, text.AnchoredPosition) = (new Vector2(1, 0.5f), new Vector2(-14, 0));
        _text = text.Get<RunningTime>()!;
        _time = new RectNode("Time", new Surface { Color = Look.Panel, Lip = Look.PanelLip, LipHeight = 4, IsTouchable = false }, clock, text) { IsActive = false };
        _ready = new RectNode("Ready", new Surface { Color = Look.Energy, Radius = 40, IsTouchable = false }, Icon.Template("check", Color.White, 54),
            new ComponentOffsetAnimation { FromOffset = new Vector3(0, -9, 0), Duration = 0.9f, Ease = Ease.InOutSine, Loops = int.MaxValue, IsBackAndForth = true })
            { SizeDelta = new Vector2(80), IsActive = false };
    }

    public static RectNode Template(Camera camera, Vector3 pot)
    {
        var timer = new GardenPlantTimer(camera, pot);
        return new RectNode("Timer", timer, timer._time, timer._ready);
    }

    public void Show(PlantGrowth growth)
    {
        _end = growth.IsGrowing ? growth.End : null;
        _time.IsActive = growth.IsGrowing;
        _ready.IsActive = growth.State == PlantState.HarvestState;
        var place = _camera.ToScreen(_pot + new Vector3(0, Heights[(int)growth.State], 0)) - Camera.Screen / 2;
        Rect.AnchoredPosition = place with { Y = Math.Min(place.Y, Highest) };
    }

    /// <summary>Whether the check mark over a ripe plant covers this screen position.</summary>
    public bool IsReadyIconAt(Vector2 place) => _ready.IsActiveInTree && Vector2.Distance(_ready.MiddleOnScreen, place) <= _ready.Size.X / 2;

    /// <summary>Shows a fixed duration that doesn't count down.</summary>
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
        _time.SizeDelta = new Vector2(seconds < 3600 ? 140 : 186, 50);
        _text.Show(seconds);
    }
}
