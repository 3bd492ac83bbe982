using Nubbix.Game.FaceTracking;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Filming;

/// <summary>Records only the face's state and renders the frames afterwards, so no frame is dropped on a slow computer.</summary>
public sealed class ReplayRecorder(FilmSet set, Microphone microphone, IRemoteConfigService remoteConfig, AppEvents app, Clock clock, Waits waits, Log log)
    : Recorder(set, microphone, remoteConfig, app, clock, waits, log)
{
    /// <summary>Seconds to wait for an outfit change to finish.</summary>
    private const double DressingTime = 1.2;

    private readonly List<RecordedFrameInfo> _states = [];

    protected override void Clear() => _states.Clear();

    protected override void Commit(TimeSpan time) => _states.Add(Set.Face.Snapshot() with { Clothes = Set.Profile, Timing = time });

    protected override async Task<IReadOnlyList<FilmPicture>> ProduceFrames(Action<float> showProgress, CancellationToken end)
    {
        var pictures = new List<Task<FilmPicture>>();
        Set.Face.SetTrackMode(false);
        try
        {
            foreach (var state in _states)
            {
                end.ThrowIfCancellationRequested();
                Set.Face.SetCoefficients(state);
                if (Set.Profile != state.Clothes)
                {
                    Set.Costume = state.Clothes;
                    await Waits.Delay(DressingTime);
                }
                await CaptureFrame(pictures, state.Timing, end);
                showProgress(pictures.Count / (float)_states.Count);
            }
            return await Waits.Await(Task.WhenAll(pictures));
        }
        finally
        {
            Set.Costume = null;
            Set.Face.SetTrackMode(true);
        }
    }
}
