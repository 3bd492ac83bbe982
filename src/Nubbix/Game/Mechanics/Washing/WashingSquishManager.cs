using Nubbix.Game.Mechanics.Squishing.Manual;

namespace Nubbix.Game.Mechanics.Washing;

/// <summary>Nobody squishes the pet from the first soap until it is rinsed: a finger on its foam means the foam.</summary>
public sealed class WashingSquishManager(SoapingManager soaping, ShoweringInputProcessor showering, ManualSquishingManager squishing) : IInitializable, IDisposable
{
    public void Initialize()
    {
        soaping.OnSoaping.AddListener(squishing.Stop);
        showering.OnShoweringFinished.AddListener(squishing.Start);
    }

    public void Dispose()
    {
        soaping.OnSoaping.RemoveListener(squishing.Stop);
        showering.OnShoweringFinished.RemoveListener(squishing.Start);
        squishing.Start();
    }
}
