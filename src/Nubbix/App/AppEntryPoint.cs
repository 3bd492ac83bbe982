using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Bootstrap;

namespace Nubbix.App;

/// <summary>Brings the player to the pet when everything has started.</summary>
public sealed class AppEntryPoint(Container container, StartupSteps steps, SignalBus signals, Waits waits, Log log) : IInitializable
{
    /// <summary>In the log once the player has seen the pet.</summary>
    public const string Arrival = "The pet is here";

    public void Initialize() => signals.Subscribe<GameBootstrappedSignal>(() => waits.Forget(Enter));

    private async Task Enter()
    {
        await steps.Need("Home", () => Command.Create<ApplyMainGameState>(container).Execute());
        await waits.EndOfFrame();
        log.Message(Arrival);
    }
}

public static class AppEntryPointInstaller
{
    public static void Install(Container container) => container.Single<AppEntryPoint>();
}
