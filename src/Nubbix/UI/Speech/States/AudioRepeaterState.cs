namespace Nubbix.UI.Speech;

/// <summary>Base class of the repeater's states. Exiting a state cancels its pending waits.</summary>
public abstract class AudioRepeaterState(Waits waits) : BaseState
{
    protected Waits Waits { get; } = waits.ForPart();

    public override void Exit() => Waits.Owner.Dispose();
}
