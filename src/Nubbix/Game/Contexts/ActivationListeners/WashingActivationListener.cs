using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Washing;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>The player is busy with the pet's hygiene from the first soap until it is rinsed, or until he leaves the tub.</summary>
public sealed class WashingActivationListener(SoapingManager soaping, ContextControlSystem contexts, SignalBus signals, Lifetime life) : IInitializable, IDisposable
{
    public void Initialize()
    {
        soaping.OnSoaping.AddListener(contexts.ActivateContext, life);
        signals.Subscribe<ShoweringFinishedSignal>(contexts.DeactivateContext);
    }

    public void Dispose() => contexts.DeactivateContext();
}
