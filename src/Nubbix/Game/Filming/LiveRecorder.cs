using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Filming;

/// <summary>Captures frames in real time: the video is ready at once, but a slow computer drops frames.</summary>
public sealed class LiveRecorder(FilmSet set, Microphone microphone, IRemoteConfigService remoteConfig, AppEvents app, Clock clock, Waits waits, Log log)
    : Recorder(set, microphone, remoteConfig, app, clock, waits, log)
{
    private List<Task<FilmPicture>> _pictures = [];
    private Task _capture = Task.CompletedTask;

    /// <summary>True while a frame is being captured; new frames are dropped meanwhile.</summary>
    public bool IsBusy => !_capture.IsCompleted;

    /// <summary>Every frame is recorded.</summary>
    protected override double Interval => 0;

    protected override void Clear() => _pictures = [];

    protected override void Commit(TimeSpan time)
    {
        if (!IsBusy)
            Waits.Forget(_capture = CaptureFrame(_pictures, time));
    }

    protected override async Task<IReadOnlyList<FilmPicture>> ProduceFrames(Action<float> showProgress, CancellationToken end)
    {
        await _capture.WaitAsync(end);
        return await Waits.Await(Task.WhenAll(_pictures).WaitAsync(end));
    }
}
