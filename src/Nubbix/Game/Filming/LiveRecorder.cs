using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Filming;

/// <summary>Films what is seen while it is seen: the film is there at once, with as many pictures as the computer could take.</summary>
public sealed class LiveRecorder(FilmSet set, Microphone microphone, IRemoteConfigService remoteConfig, AppEvents app, Clock clock, Waits waits, Log log)
    : Recorder(set, microphone, remoteConfig, app, clock, waits, log)
{
    private List<Task<FilmPicture>> _pictures = [];
    private Task _shooting = Task.CompletedTask;

    /// <summary>The last picture isn't done yet, and no other one is begun.</summary>
    public bool IsBusy => !_shooting.IsCompleted;

    protected override void Clear() => _pictures = [];

    protected override void Commit(TimeSpan time)
    {
        if (!IsBusy)
            Waits.Forget(_shooting = Shoot(_pictures, time));
    }

    protected override async Task<IReadOnlyList<FilmPicture>> Develop(Action<float> showProgress, CancellationToken end)
    {
        await _shooting.WaitAsync(end);
        return await Waits.Await(Task.WhenAll(_pictures).WaitAsync(end));
    }
}
