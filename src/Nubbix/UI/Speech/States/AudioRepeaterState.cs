namespace Nubbix.UI.Speech;

/// <summary>What it waits for ends with it.</summary>
public abstract class AudioRepeaterState(Waits waits) : BaseState
{
    protected Waits Waits { get; } = waits.ForPart();

    public override void Exit() => Waits.Owner.Dispose();
}
