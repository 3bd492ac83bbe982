namespace Nubbix.Game.Filming;

/// <summary>Films the pet. What can't be done in its state, such as a pause without a film, does nothing.</summary>
public interface IRecorder
{
    /// <summary>A film has been begun, and may rest.</summary>
    bool IsRecording { get; }

    void StartRecording(bool recordAudio);
    void Pause();
    void Unpause();

    /// <summary>
    /// Makes the film of all that was recorded, and tells from 0 to 1 how far it is. Who breaks that off, or has it fail, still has his
    /// recording and may go on with it.
    /// </summary>
    Task<Film> StopRecording(Action<float> showProgress, CancellationToken end);

    void AbortRecording();
}
