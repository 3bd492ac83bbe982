using System.Diagnostics;

namespace Nubbix.Tests.Services;

public class KilledSaverTests
{
    [Fact]
    public async Task After_a_kill_the_profile_is_intact_and_has_every_flushed_save()
    {
        var stop = TestContext.Current.CancellationToken;
        using var folder = new TemporaryFolder();
        var (random, safe) = (new Random(1), 0);
        for (var kills = 0; kills < (RandomRun.IsLong ? 200 : 15); kills++)
        {
            using var saver = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Nubbix.Saver.dll"), folder.Path])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            var errors = saver.StandardError.ReadToEndAsync(stop);
            var found = await saver.StandardOutput.ReadLineAsync(stop) ?? "nothing";
            Assert.True(Enumerable.Range(safe, 6).Any(number => found == $"{number} {number}"), $"after {kills} kills {safe} was safe, but the next game found {found}\n");

            var rest = saver.StandardOutput.ReadToEndAsync(stop);
            await Task.Delay(random.Next(1, 60), stop);
            saver.Kill();
            var lines = (await rest).Split('\n')[..^1];
            safe = lines.Length > 0 ? int.Parse(lines[^1]) : int.Parse(found.Split(' ')[0]);
            Assert.Equal("", await errors);
        }
    }
}
