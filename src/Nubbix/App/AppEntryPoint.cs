using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Bootstrap;

namespace Nubbix.App;

/// Brings the player to the pet when everything has started.
public sealed class AppEntryPoint : ILateDisposable
{
    private readonly SignalBus _signals;
    private readonly StartupSteps _steps;
    private readonly Waits _waits;
    private readonly Container _container;

    public AppEntryPoint(SignalBus signals, StartupSteps steps, Waits waits, Container container)
    {
        (_signals, _steps, _waits, _container) = (signals, steps, waits, container);
        signals.Subscribe<GameBootstrappedSignal>(Enter);
    }

    public void LateDispose() => _signals.Unsubscribe<GameBootstrappedSignal>(Enter);

    private void Enter() => _waits.Forget(() => _steps.Need("Home", () => Command.Create<ApplyMainGameState>(_container).Execute()));
}

public static class AppEntryPointInstaller
{
    public static void Install(Container container) => container.Single<AppEntryPoint>();
}
