using System.Diagnostics;
using Nubbix.Play.Robot;

namespace Nubbix.Play.Window;

/// <summary>The program as the system starts and ends it.</summary>
public class ProgramTests
{
    [Fact]
    public void Without_graphics_it_says_so_in_one_sentence()
    {
        using var game = new RunningGame(NewFolder(), display: null, settings: [("MESA_GL_VERSION_OVERRIDE", "2.1")]);
        Assert.Equal(1, game.WaitForEnd(atMost: TimeSpan.FromSeconds(30)));
        Assert.Contains("OpenGL 3.3", Assert.Single(game.ReadToEnd()));
    }

    /// <summary>Ctrl+C sends the first, a terminal that closes the second.</summary>
    [Theory]
    [InlineData("INT")]
    [InlineData("HUP")]
    [InlineData("TERM")]
    public void A_stop_signal_ends_it_in_order(string signal)
    {
        var folder = NewFolder();
        using var game = new RunningGame(folder, display: null);
        game.WaitFor("Start SavingService");
        using var kill = Process.Start("kill", [$"-{signal}", $"{game.Id}"]);
        Assert.Equal(0, game.WaitForEnd(atMost: TimeSpan.FromSeconds(5)));
        Assert.True(File.Exists(Path.Combine(folder, "nubbix", "preferences.json")), "nothing was saved");
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("nubbix-").FullName;
}
