using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Filming;

/// <summary>Starts, pauses and resumes a recording. Its ring fills up to the maximum duration.</summary>
public sealed class RecButton : Component
{
    private static readonly Color Red = Color.Hex("FF4B5C");

    private readonly InvokableEvent<bool> _onChange = new();
    private readonly RectNode _recImage = Disc("Record", 84, 42), _stopImage = Disc("Stop", 60, 18);
    private readonly RoundGauge _fillImage = new(146, Red) { HasAlarm = false, Thickness = 16 };
    private readonly Label _timerText = new() { Size = 38, Color = Look.Ink };
    private readonly Image _light = new() { Radius = 12 };

    /// <summary>Lets Escape pause the recording, as the other buttons are hidden while recording.</summary>
    private readonly BackButton _escape = new();

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly AppEvents _app = null!;

    private Timer _timer = null!;
    private int _recordingMaxDuration;

    /// <summary>Raised with true when recording starts or resumes, and false when it pauses.</summary>
    public Event<bool> OnChange => _onChange;

    public bool IsActive { get; private set; }

    public RectNode Template() => new RectNode("Record", new Button(), _escape, this,
        new RectNode("Face", Look.Sheet(82)).Sized(164, 164),
        _fillImage.Template().In(0, 2), _recImage.In(0, 2), _stopImage.In(0, 2)).Sized(164, 164);

    /// <summary>Builds the display of the elapsed recording time.</summary>
    public RectNode Time() => new RectNode("Time", Look.Sheet(34),
        new RectNode("Light", _light).Sized(24, 24).In(-60, 1), new RectNode("Text", _timerText).Sized(130, 50).In(18, 1)).Sized(196, 68);

    /// <summary>Sets the maximum duration in seconds. The timer adopts it at its next reset.</summary>
    public void SetMaxDuration(int seconds) => _recordingMaxDuration = seconds;

    public void ResetView()
    {
        IsActive = false;
        _timer.Stop();
        _timer.SetupTime(_recordingMaxDuration);
        _fillImage.Show(0);
        SetUpView();
    }

    protected override void OnWake()
    {
        SetMaxDuration((int)_remoteConfig.GetValue("recordingMaxDuration").LongValue);
        _timer = new Timer(Clock, _recordingMaxDuration);
        _timer.OnProgress.AddListener(left => _fillImage.Show(1 - left), Lifetime);
        _timer.OnTimeIsUp.AddListener(HandleTimerIsUp, Lifetime);
        Node.Get<Button>()!.Clicked += HandleButtonPress;
        ResetView();
    }

    protected override void OnUpdate()
    {
        // a minimised window has no pictures to record
        if (IsActive && _app.IsMinimised)
            HandleButtonPress();
        _timer.Tick();
        var elapsed = _recordingMaxDuration - _timer.TimeLeft;
        _timerText.Text = $"{elapsed / 60:00}:{elapsed % 60:00}";
    }

    private void HandleButtonPress()
    {
        IsActive = !IsActive;
        if (IsActive)
            _timer.Start();
        else
            _timer.Stop();
        SetUpView();
        _onChange.Invoke(IsActive);
    }

    /// <summary>Pauses the recording and resets the timer, so that the player can resume for the full duration again.</summary>
    private void HandleTimerIsUp()
    {
        ResetView();
        _onChange.Invoke(false);
    }

    private void SetUpView()
    {
        (_recImage.IsActive, _stopImage.IsActive) = (!IsActive, IsActive);
        _light.Color = IsActive ? Red : Look.Off;
        _escape.Enabled = IsActive;
    }

    private static RectNode Disc(string name, float size, float radius) => new RectNode(name, new Surface { Color = Red, Radius = radius, LipHeight = 0 }).Sized(size, size);
}
