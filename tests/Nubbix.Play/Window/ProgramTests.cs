using Engine.Desktop;
using Nubbix.Play.Robot;

namespace Nubbix.Play.Window;

/// <summary>The program as the system starts and ends it.</summary>
[Collection(OneAtATime.Windows)]
public class ProgramTests
{
    [Fact]
    public void Without_graphics_it_says_so_in_a_few_words()
    {
        using var game = new RunningGame(NewFolder(), display: null, settings: [("MESA_GL_VERSION_OVERRIDE", "2.1")]);
        Assert.Equal(1, game.WaitForEnd());
        var said = game.ReadToEnd();
        Assert.Contains("OpenGL 3.3", said[0]);
        // a message box is as wide as its longest line
        Assert.All(said, line => Assert.InRange(line.Length, 1, 100));
    }

    [Fact]
    public void It_plays_on_when_nobody_can_read_what_it_says()
    {
        var folder = NewFolder();
        using var game = new RunningGame(folder, display: null, output: "/dev/full");
        var log = Path.Combine(folder, "nubbix", "log.txt");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && File.ReadAllText(log).Contains("The pet is here", StringComparison.Ordinal), TimeSpan.FromSeconds(60)));
        game.Send(Signal.Terminate);
        Assert.Equal(0, game.WaitForEnd());
    }

    /// <summary>A graphics driver that refuses something, in the middle of the game.</summary>
    [Fact]
    public void What_the_player_has_is_saved_before_a_failure_ends_the_game()
    {
        var folder = NewFolder();
        var code = DesktopHost.Run(new DesktopOptions("Nubbix") { Folder = folder, IsOffscreen = true }, () => new TooLargeScene());
        Assert.Equal(1, code);
        Assert.Contains("cakes", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        Assert.Contains("can't create a framebuffer", File.ReadAllText(Path.Combine(folder, "log.txt")));
    }

    /// <summary>Ctrl+C sends the first, a terminal that closes the second.</summary>
    [Theory]
    [InlineData(Signal.Interrupt)]
    [InlineData(Signal.HangUp)]
    [InlineData(Signal.Terminate)]
    public void A_stop_signal_ends_it_in_order(Signal signal)
    {
        var folder = NewFolder();
        using var game = new RunningGame(folder, display: null);
        game.WaitFor("Start SavingService");
        game.Send(signal);
        Assert.Equal(0, game.WaitForEnd());
        Assert.True(File.Exists(Path.Combine(folder, "nubbix", "preferences.json")), "nothing was saved");
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("nubbix-").FullName;

    private sealed class TooLargeScene : SceneTemplate
    {
        public override void Build(Scene scene)
        {
            scene.Container.Resolve<Preferences>().SetInt("cakes", 3);
            scene.Root.Add(new Node("Camera", new Camera { Target = new RenderTexture(1_000_000, 10) }));
        }
    }
}
