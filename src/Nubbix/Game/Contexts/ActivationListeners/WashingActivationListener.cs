using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Mechanics.Washing;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>Keeps the hygiene context active from the first soaping until the pet is rinsed, or until the player leaves the tub for the cabinet.</summary>
public sealed class WashingActivationListener(SoapingManager soaping, ContextControlSystem contexts, SignalBus signals, Lifetime life) : IInitializable, IDisposable
{
    private bool _isWashing;

    public void Initialize()
    {
        soaping.OnSoaping.AddListener(OnSoaping, life);
        signals.Subscribe<ShoweringFinishedSignal>(OnFinished);
    }

    public void Dispose()
    {
        // a change to another context has already ended the activity
        if (_isWashing && contexts.CurrentContext?.ContextType == ContextType.Hygiene)
            contexts.DeactivateContext();
    }

    private void OnSoaping()
    {
        _isWashing = true;
        contexts.ActivateContext();
    }

    private void OnFinished()
    {
        _isWashing = false;
        contexts.DeactivateContext();
    }
}
