namespace Nubbix.Game.Filming;

/// <summary>Records a video of the pet. Every method does nothing when called in the wrong state.</summary>
public interface IRecorder
{
    /// <summary>True from the start of a recording, also while it is paused.</summary>
    bool IsRecording { get; }

    void StartRecording(bool recordAudio);
    void Pause();
    void Unpause();

    /// <summary>
    /// Ends the recording and turns it into a video, reporting progress from 0 to 1. If this is cancelled or fails, the recording is kept and can be resumed.
    /// Returns null if there is no recording.
    /// </summary>
    Task<Film?> StopRecording(Action<float> showProgress, CancellationToken end);

    void AbortRecording();
}
