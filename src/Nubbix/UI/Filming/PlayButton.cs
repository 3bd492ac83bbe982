namespace Nubbix.UI.Filming;

/// <summary>Play/pause button with a ring that shows the playback progress.</summary>
public sealed class PlayButton : Component
{
    private readonly InvokableEvent<bool> _onChange = new();
    private readonly RoundGauge _fillImage = new(156, Look.Food) { HasAlarm = false, Thickness = 15 };
    private readonly RectNode _playImage = Icon.Template("play", Color.White, 66).In(4, 2), _pauseImage = Bars().In(0, 2);
    private readonly Label _timerText = new() { Size = 30, Color = Look.Ink };
    private bool _isActive;

    /// <summary>Raised with true on play and false on pause.</summary>
    public Event<bool> OnChange => _onChange;

    public RectNode Template() => new RectNode("Play", new Button(), this,
        new RectNode("Face", Look.Sheet(88)).Sized(176, 176),
        _fillImage.Template().In(0, 2), new RectNode("Disc", new Surface { Color = Look.Food, Radius = 57 }).Sized(114, 112).In(0, 2), _playImage, _pauseImage).Sized(176, 176);

    public RectNode Time() => new RectNode("Time", Look.Sheet(24, lip: 4),
        new RectNode("Text", _timerText).Stretch(bottom: 4)).Sized(132, 48);

    public void SetProgress(float progress, int seconds)
    {
        _fillImage.Show(progress);
        _timerText.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }

    public void ResetView()
    {
        _isActive = false;
        SetProgress(0, 0);
        SetUpView();
    }

    protected override void OnStart()
    {
        ResetView();
        Node.Get<Button>()!.Clicked += () =>
        {
            _isActive = !_isActive;
            SetUpView();
            _onChange.Invoke(_isActive);
        };
    }

    private void SetUpView() => (_playImage.IsActive, _pauseImage.IsActive) = (!_isActive, _isActive);

    private static RectNode Bars() => new("Pause", Bar(-15), Bar(15));
    private static RectNode Bar(float x) => new RectNode("Bar", new Image { Color = Color.White, Radius = 8 }).Sized(18, 52).In(x, 0);
}
