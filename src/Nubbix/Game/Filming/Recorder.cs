using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Filming;

/// <summary>Base class of the recorders: handles timing and audio. Subclasses produce the frames.</summary>
public abstract class Recorder(FilmSet set, Microphone microphone, IRemoteConfigService remoteConfig, AppEvents app, Clock clock, Waits waits, Log log) : IRecorder, ITickable, IDisposable
{
    /// <summary>Maximum number of frames waiting to be encoded. Each takes 2 MB.</summary>
    private const int MaxPendingFrames = 3;

    private VoiceTrack? _voice;
    private TimeSpan _time, _last;
    private bool _isPaused, _hasSound;

    public bool IsRecording { get; private set; }

    /// <summary>Minimum time between recorded frames, in seconds.</summary>
    protected virtual double Interval => 0.0333;

    protected FilmSet Set => set;
    protected Waits Waits => waits;

    public void StartRecording(bool recordAudio)
    {
        if (IsRecording)
            return;
        IsRecording = true;
        _isPaused = false;
        _hasSound = recordAudio;
        _time = TimeSpan.Zero;
        _last = TimeSpan.MinValue / 2;
        app.KeepsScreenAwake = true;
        _voice = new VoiceTrack(microphone);
        if (recordAudio)
            _voice.Begin(_time);
        Clear();
    }

    public void Pause()
    {
        (_isPaused, app.KeepsScreenAwake) = (true, false);
        _voice?.End();
    }

    public void Unpause()
    {
        if (!IsRecording || !_isPaused)
            return;
        (_isPaused, app.KeepsScreenAwake) = (false, true);
        if (_hasSound)
            _voice!.Begin(_time);
    }

    public void Tick()
    {
        if (!IsRecording || _isPaused)
            return;
        if (_hasSound)
            _voice!.Follow(_time);
        if ((_time - _last).TotalSeconds > Interval)
        {
            _last = _time;
            Commit(_time);
        }
        _time += TimeSpan.FromSeconds(clock.Delta);
    }

    public async Task<Film?> StopRecording(Action<float> showProgress, CancellationToken end)
    {
        if (!IsRecording)
            return null;
        Pause();
        var (length, voice) = (_time, _voice!.Finish(remoteConfig.GetValue("audioMixerPichData").DoubleValue));
        var pictures = await ProduceFrames(showProgress, end);
        var sound = await waits.Await(voice.WaitAsync(end));
        var film = await waits.Await(Task.Run(() => new Film(FilmWriter.Write(set.Picture.Width, set.Picture.Height, pictures, length, sound)), end).WaitAsync(end));
        AbortRecording();
        log.Message($"Film encoded: {film.Length:0.0} s, {film.Count} pictures");
        return film;
    }

    public void AbortRecording()
    {
        Pause();
        IsRecording = false;
        _voice = null;
        Clear();
    }

    public void Dispose() => AbortRecording();

    /// <summary>Discards the recorded frames.</summary>
    protected abstract void Clear();

    /// <summary>Records one frame. Called once per Interval.</summary>
    protected abstract void Commit(TimeSpan time);

    protected abstract Task<IReadOnlyList<FilmPicture>> ProduceFrames(Action<float> showProgress, CancellationToken end);

    /// <summary>Captures the next rendered frame and encodes it on a worker thread while rendering continues.</summary>
    protected async Task CaptureFrame(List<Task<FilmPicture>> film, TimeSpan time, CancellationToken end = default)
    {
        var (width, height) = (set.Picture.Width, set.Picture.Height);
        var pixels = await waits.Await(set.Picture.ReadPixelsAsync().WaitAsync(end));
        film.Add(Task.Run(() => FilmPicture.From(width, height, pixels, time)));
        if (film.Count > MaxPendingFrames)
            await waits.Await(film[^MaxPendingFrames]);
    }
}
