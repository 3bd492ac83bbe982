using System.Diagnostics;
using System.Globalization;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Utils;

namespace Benchmarks;

/// <summary>What a long day leaves in memory: every game again and again, and each time back to the pet. In a program of its own, where nothing else counts.</summary>
public static class TourRows
{
    private const int Rounds = 5;

    public static IEnumerable<Row> Run()
    {
        using var tour = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Benchmarks.dll"), "tour"]) { RedirectStandardOutput = true })!;
        var memory = tour.StandardOutput.ReadToEnd().Split('\n').Where(line => line.StartsWith("MB ", StringComparison.Ordinal))
            .Select(line => double.Parse(line[3..], CultureInfo.InvariantCulture)).ToArray();
        yield return new($"most memory on {Rounds} tours through all games", memory.Max(), 450, "MB");
        yield return new("  more of it on the last tour than on the second", memory[^1] - memory[1], 20, "MB");
    }

    public static void Travel()
    {
        using var window = new WindowHost(new AppScene { StartsAfterLessons = true });
        var step = () => window.Step(0.05f);
        GameRows.Begin(window.Game, step);
        for (var round = 0; round < Rounds; round++)
        {
            var most = 0L;
            foreach (var type in Enum.GetValues<MiniGameType>().Where(type => window.Game.Scenes.IsRegistered(type.ToString())))
            {
                GameRows.Enter(type, window.Game, step);
                window.Click(Camera.Screen / 2);
                window.Run(1, frame: 0.1f);
                most = Math.Max(most, Environment.WorkingSet);
                GameRows.Go(Command.Create<ApplyMainGameState>(window.Game.Container), window.Game, step);
                window.Run(1, frame: 0.1f);
                most = Math.Max(most, Environment.WorkingSet);
            }
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"MB {most / (double)(1 << 20):F1}"));
        }
    }
}
