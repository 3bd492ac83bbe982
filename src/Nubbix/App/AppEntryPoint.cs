using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Bootstrap;
using Nubbix.UI;

namespace Nubbix.App;

/// <summary>Opens the home scene once all services have started.</summary>
public sealed class AppEntryPoint(Container container, StartupSteps steps, Header header, QuietMoment quiet, SignalBus signals, Waits waits, Log log) : IInitializable
{
    /// <summary>Logged after the first frame of the home scene.</summary>
    public const string Arrival = "The pet is here";

    public void Initialize()
    {
        quiet.Hold(this);
        // between the splash screen and the home, no open screen hides the header
        header.AddVisualSetup(HeaderSetup.Hidden);
        signals.Subscribe<GameBootstrappedSignal>(() => waits.Forget(Enter));
    }

    private async Task Enter()
    {
        await steps.Need("Home", () => Command.Create<ApplyMainGameState>(container).Execute());
        header.RemoveVisualSetup(HeaderSetup.Hidden);
        quiet.Release(this);
        await waits.EndOfFrame();
        log.Message(Arrival);
    }
}

public static class AppEntryPointInstaller
{
    public static void Install(Container container) => container.Single<AppEntryPoint>();
}
