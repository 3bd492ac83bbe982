using Nubbix.Game.Mechanics.Squishing.Manual;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Stops the player from squishing the pet between the start of soaping and the end of showering, so that presses go to the foam.</summary>
public sealed class WashingSquishManager(SoapingManager soaping, ShoweringInputProcessor showering, ManualSquishingManager squishing, Lifetime life) : IInitializable, IDisposable
{
    public void Initialize()
    {
        soaping.OnSoaping.AddListener(squishing.Stop, life);
        showering.OnShoweringFinished.AddListener(squishing.Start, life);
    }

    public void Dispose() => squishing.Start();
}
