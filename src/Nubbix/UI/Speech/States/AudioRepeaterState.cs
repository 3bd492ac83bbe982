namespace Nubbix.UI.Speech;

/// <summary>Base class of the states in which the pet listens to the player and repeats their speech. Exiting a state cancels its pending waits.</summary>
public abstract class AudioRepeaterState(Waits waits) : BaseState
{
    protected Waits Waits { get; } = waits.ForPart();

    public override void Exit() => Waits.Owner.Dispose();
}
