using System.Numerics;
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

/// <summary>Benchmarks each mini game's loading time, and its frame time both with offscreen rendering and without rendering.</summary>
public static class GameRows
{
    private const int Frames = 60;
    private static readonly Vector2 Middle = Camera.Screen / 2;

    public static IEnumerable<Row> Run()
    {
        using var window = new WindowHost(new AppScene { StartsAfterLessons = true });
        using var bare = new HeadlessHost(new AppScene { StartsAfterLessons = true });
        Begin(window.Game, () => window.Step(0.1f));
        Begin(bare.Game, () => bare.Step(0.1f));
        foreach (var type in Enum.GetValues<MiniGameType>().Where(type => window.Game.Scenes.IsRegistered(type.ToString())))
        {
            window.Run(1, frame: 0.1f);
            var time = Measure.Shared(1, () => Enter(type, window.Game, () => window.Step()));
            yield return new($"from the tap on {type} to its first frame", time / 1000, 1.5, "s");

            // every mini game waits for a first tap before it starts
            window.Click(Middle);
            window.Run(1);
            yield return new("  a rendered frame", Measure.Shared(Frames, () => window.Step()), 50, "ms");
            Enter(type, bare.Game, () => bare.Step());
            bare.Click(Middle);
            bare.Run(1);
            yield return new("  a frame without rendering", Measure.Median(Frames, () => bare.Step()), 2, "ms");

            Go(Command.Create<ApplyMainGameState>(window.Game.Container), window.Game, () => window.Step());
            Go(Command.Create<ApplyMainGameState>(bare.Game.Container), bare.Game, () => bare.Step());
        }
    }

    internal static void Begin(Game game, Action step)
    {
        while (game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is not VivarokScreen)
            step();
    }

    internal static void Enter(MiniGameType type, Game game, Action step) =>
        Go(Command.Create<MiniGameLoadCommand>(game.Container).WithParams(new(type, IgnoreEnergy: true)), game, step);

    internal static void Go(Command way, Game game, Action step)
    {
        game.Do(() => _ = way.Execute());
        do
            step();
        while (game.Container.Resolve<QueueNavigator>(NavigatorId.RootLoader).Current is not null);
    }
}
