using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

/// <summary>Brings the player from anywhere to the care for a need. Create it from the root container: screens and scenes end on the way.</summary>
public sealed class GoToCare(ContextType context, Container container, Scenes scenes, SignalBus signals, Places places) : Command
{
    public override async Task Execute()
    {
        if (scenes.Find(HomeScene.Name) is null)
        {
            await Create<ApplyMainGameState>(container, context).Execute();
            return;
        }
        places.GoBack();
        signals.Fire(new TopLevelContextChangeRequestSignal(context, IsSwitchedByUser: false));
    }
}
