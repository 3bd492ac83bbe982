using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.Scenes;

namespace Nubbix.App;

/// Brings the player to the pet when everything has started.
public sealed class AppEntryPoint : ILateDisposable
{
    private readonly SignalBus _signals;
    private readonly StartupSteps _steps;
    private readonly Waits _waits;

    public AppEntryPoint(SignalBus signals, StartupSteps steps, Waits waits)
    {
        (_signals, _steps, _waits) = (signals, steps, waits);
        signals.Subscribe<GameBootstrappedSignal>(Enter);
    }

    public void LateDispose() => _signals.Unsubscribe<GameBootstrappedSignal>(Enter);

    private void Enter() => _waits.Forget(() => _steps.Need<IScenesService>(scenes => scenes.LoadScene(HomeScene.Name, LoadMode.Single)));
}

public static class AppEntryPointInstaller
{
    public static void Install(Container container) => container.Single<AppEntryPoint>();
}
