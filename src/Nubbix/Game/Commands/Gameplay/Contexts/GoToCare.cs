using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Vivarok;

namespace Nubbix.Game.Commands.Gameplay.Contexts;

/// <summary>Opens a care context from anywhere in the game. Create it from the root container: the current screen and scene may be destroyed.</summary>
public sealed class GoToCare(ContextType context, Container container, Scenes scenes, SignalBus signals, Places places, bool isSwitchedByUser = false) : Command
{
    public override async Task Execute()
    {
        if (scenes.Find(HomeScene.Name) is null)
        {
            await Create<ApplyMainGameState>(container, context).Execute();
            return;
        }
        places.GoBack();
        signals.Fire(new TopLevelContextChangeRequestSignal(context, isSwitchedByUser));
    }
}
