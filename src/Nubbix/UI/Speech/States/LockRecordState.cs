namespace Nubbix.UI.Speech;

/// <summary>Listening is suspended while the pet is busy or covered. On exit, the last recorded phrase is discarded.</summary>
public sealed class LockRecordState(Waits waits, [Inject(AudioRepeaterInstaller.AudioSourceRecording)] AudioSource source) : AudioRepeaterState(waits)
{
    public override void Exit()
    {
        base.Exit();
        source.Clip = null;
    }
}
