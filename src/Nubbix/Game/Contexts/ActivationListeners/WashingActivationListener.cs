using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Washing;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>Keeps the hygiene context active from the first soaping until the pet is rinsed or the player leaves the tub.</summary>
public sealed class WashingActivationListener(SoapingManager soaping, ContextControlSystem contexts, SignalBus signals, Lifetime life) : IInitializable, IDisposable
{
    public void Initialize()
    {
        soaping.OnSoaping.AddListener(contexts.ActivateContext, life);
        signals.Subscribe<ShoweringFinishedSignal>(contexts.DeactivateContext);
    }

    public void Dispose() => contexts.DeactivateContext();
}
