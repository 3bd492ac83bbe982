using Nubbix.Game.Contexts.ContextController;
using Nubbix.UI.Vivarok;

namespace Nubbix.Game.Contexts.ActivationListeners;

/// <summary>The player is busy with the pet's energy from its falling asleep until time has been skipped.</summary>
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
