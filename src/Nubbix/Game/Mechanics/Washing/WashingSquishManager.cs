using Nubbix.Game.Mechanics.Squishing.Manual;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Disables squishing from the first soap until the pet is rinsed, so that presses go to the foam.</summary>
public sealed class WashingSquishManager(SoapingManager soaping, ShoweringInputProcessor showering, ManualSquishingManager squishing, Lifetime life) : IInitializable, IDisposable
{
    public void Initialize()
    {
        soaping.OnSoaping.AddListener(squishing.Stop, life);
        showering.OnShoweringFinished.AddListener(squishing.Start, life);
    }

    public void Dispose() => squishing.Start();
}
