using Corvadel.Navigation.Queue;
using Corvadel.Navigation.Stack;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.MiniGames;
using Nubbix.UI;
using Nubbix.UI.Vivarok;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>The way into each mini game, drawn without a display.</summary>
public static class GameRows
{
    public static IEnumerable<Row> Run()
    {
        using var host = new WindowHost(new AppScene());
        var game = host.Game;
        while (game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is not VivarokScreen)
            host.Step(0.1f);
        foreach (var type in Enum.GetValues<MiniGameType>().Where(type => game.Scenes.IsRegistered(type.ToString())))
        {
            host.Run(1, frame: 0.1f);
            var time = Measure.Shared(1, () => Go(Command.Create<MiniGameLoadCommand>(game.Container).WithParams(new(type, IgnoreEnergy: true))));
            yield return new($"from the tap on {type} to its first picture", time / 1000, 1.5, "s");
            Go(Command.Create<ApplyMainGameState>(game.Container));
        }

        void Go(Command way)
        {
            game.Do(() => _ = way.Execute());
            do
                host.Step();
            while (game.Container.Resolve<QueueNavigator>(NavigatorId.RootLoader).Current is not null);
        }
    }
}
