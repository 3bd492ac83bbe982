using Nubbix.Game.Contexts.ContextController;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>Keeps the energy context active from when the pet falls asleep until time is skipped.</summary>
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
