namespace Nubbix.UI.Speech;

/// <summary>The pet does something else, or something lies over it. When that is over, nobody can hear again what it said last.</summary>
public sealed class LockRecordState(Waits waits, [Inject(AudioRepeaterInstaller.AudioSourceRecording)] AudioSource source) : AudioRepeaterState(waits)
{
    public override void Exit()
    {
        base.Exit();
        source.Clip = null;
    }
}
