using System.Diagnostics;

namespace Nubbix.Play.Window;

/// The program as the system starts and ends it.
public class ProgramTests
{
    [Fact]
    public void Without_graphics_it_says_so_in_one_sentence()
    {
        using var program = Start(("MESA_GL_VERSION_OVERRIDE", "2.1"));
        var error = program.StandardError.ReadToEnd();
        Assert.True(program.WaitForExit(30_000));
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("OpenGL 3.3", error);
        Assert.Single(error.Trim().Split('\n'));
    }

    [Fact]
    public void A_stop_signal_ends_it_in_order()
    {
        using var program = Start();
        while (program.StandardOutput.ReadLine()?.Contains("Start ") == false)
        {
        }
        using var kill = Process.Start("kill", ["-TERM", $"{program.Id}"]);
        program.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        Assert.True(program.WaitForExit(10_000), "still running");
        Assert.Equal(0, program.ExitCode);
    }

    private static Process Start(params (string Name, string Value)[] settings)
    {
        var folder = AppContext.BaseDirectory.Replace(Path.Combine("tests", "Nubbix.Play"), Path.Combine("src", "Nubbix.Desktop"));
        var start = new ProcessStartInfo("dotnet", [Path.Combine(folder, "Nubbix.Desktop.dll")]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        start.Environment["XDG_DATA_HOME"] = Directory.CreateTempSubdirectory("nubbix-").FullName;
        foreach (var (name, value) in settings)
            start.Environment[name] = value;
        return Process.Start(start)!;
    }
}
