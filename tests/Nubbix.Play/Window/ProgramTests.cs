using System.Net.Sockets;
using Engine.Desktop;
using Nubbix.Play.Robot;

namespace Nubbix.Play.Window;

/// <summary>Tests how the executable starts, fails and shuts down.</summary>
[Collection(OneAtATime.Windows)]
public class ProgramTests
{
    [Fact]
    public void Missing_OpenGL_support_gives_a_short_error_message()
    {
        using var game = new RunningGame(NewFolder(), display: null, settings: [("MESA_GL_VERSION_OVERRIDE", "2.1")]);
        Assert.Equal(1, game.WaitForEnd());
        var output = game.ReadToEnd();
        Assert.Contains("OpenGL 3.3", output[0]);
        // the lines must be short, because a message box is as wide as its longest line
        Assert.All(output, line => Assert.InRange(line.Length, 1, 100));
    }

    [Fact]
    public void The_game_keeps_running_when_its_console_output_cannot_be_written()
    {
        var folder = NewFolder();
        using var game = new RunningGame(folder, display: null, output: "/dev/full");
        var log = Path.Combine(folder, "nubbix", "log.txt");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && File.ReadAllText(log).Contains("The pet is here", StringComparison.Ordinal), TimeSpan.FromSeconds(60)));
        game.Send(Signal.Terminate);
        Assert.Equal(0, game.WaitForEnd());
    }

    /// <summary>Simulates a graphics driver error while the game runs.</summary>
    [Fact]
    public void The_game_saves_before_a_failure_ends_it()
    {
        var folder = NewFolder();
        var code = DesktopHost.Run(new DesktopOptions("Nubbix") { Folder = folder, IsOffscreen = true }, () => new TooLargeScene());
        Assert.Equal(1, code);
        Assert.Contains("cakes", File.ReadAllText(Path.Combine(folder, "preferences.json")));
        Assert.Contains("can't create a framebuffer", File.ReadAllText(Path.Combine(folder, "log.txt")));
    }

    [Fact]
    public void The_game_saves_when_the_display_server_ends()
    {
        var folder = NewFolder();
        DateTime ended;
        RunningGame game;
        using (var screen = new VirtualScreen(720, 1280))
        {
            game = new RunningGame(folder, screen.Name);
            game.WaitFor("The pet is here");
            ended = DateTime.UtcNow;
        }
        using (game)
            game.WaitForEnd();
        Assert.True(File.GetLastWriteTimeUtc(Path.Combine(folder, "nubbix", "preferences.json")) >= ended, "nothing was saved");
    }

    [Fact]
    public void A_session_bus_that_never_answers_does_not_hold_up_the_start()
    {
        var folder = NewFolder();
        using var bus = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        bus.Bind(new UnixDomainSocketEndPoint(Path.Combine(folder, "bus")));
        bus.Listen();
        using var screen = new VirtualScreen(720, 1280);
        using var game = new RunningGame(folder, screen.Name, settings: [("DBUS_SESSION_BUS_ADDRESS", $"unix:path={folder}/bus")]);
        game.WaitFor("The session bus doesn't answer");
        game.WaitFor("The pet is here");
    }

    /// <summary>Ctrl+C sends Interrupt; closing the terminal sends HangUp.</summary>
    [Theory]
    [InlineData(Signal.Interrupt)]
    [InlineData(Signal.HangUp)]
    [InlineData(Signal.Terminate)]
    public void A_stop_signal_shuts_the_game_down_cleanly(Signal signal)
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
