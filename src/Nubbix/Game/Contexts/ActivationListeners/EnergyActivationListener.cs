using Nubbix.Game.Contexts.ContextController;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>Signals that care for the energy need has begun when the pet falls asleep, and that it has ended when the player skips time.</summary>
public sealed class EnergyActivationListener(EnergyScreen screen, ContextControlSystem contexts, Lifetime life) : IInitializable
{
    public void Initialize()
    {
        screen.OnSleepStarted.AddListener(contexts.ActivateContext, life);
        screen.OnTimeSkipped.AddListener(contexts.DeactivateContext, life);
    }
}

public static class EnergyActivationListenerInstaller
{
    public static void Install(Container container, EnergyScreen screen) => container.Single<EnergyActivationListener>(screen);
}
