/*
 * Drives the real recording screen by fixed mouse positions, in one test through to a saved video
 * and in the other only far enough to see when the screen saver is held back. The first test waits
 * for the log to report the encoding, then polls the video folder, and reads the file only after
 * the game has quit. Look runs ffprobe on that file, and the two regexes pick the frame count and
 * duration out of its text.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Nubbix.Play.Robot;

/// <summary>Records a film with the mouse and no camera, and checks the saved file with ffprobe.</summary>
public sealed partial class FilmTests
{
    private static readonly Vector2 Film = new(648, 210), Yes = new(360, 319), Record = new(360, 148), Accept = new(584, 148), Save = new(170, 100), Cross = new(654, 1206);

    [Fact]
    public void A_recording_by_mouse_is_saved_as_a_valid_video_file()
    {
        using var player = new Player();
        player.Start();
        player.Click(Film);
        player.Game.WaitFor("Recording screen ready");
        player.Keep("59 microphone", after: 2);
        player.Click(Yes);
        Thread.Sleep(2000);
        player.Keep("60 mirror");
        player.Click(Record);
        // These strokes and presses also fill the time being filmed, which the duration check at
        // the end expects to be 4 to 12 seconds.
        for (var i = 0; i < 4; i++)
        {
            player.Glide(new Vector2(120, 1000));
            player.Glide(new Vector2(600, 700));
            player.Press(new Vector2(360, 800));
            Thread.Sleep(400);
            player.Release();
        }
        player.Keep("61 filming", after: 0);
        player.Click(Record);
        player.Keep("62 pause", after: 1);
        player.Click(Accept);
        player.Keep("63 film coming", after: 2);
        Assert.NotNull(player.Game.Find("Film encoded", mostSeconds: 90));
        player.Keep("64 film", after: 2);
        player.Click(Save);
        var folder = Path.Combine(player.DataHome, "Videos", "Nubbix");
        var watch = Stopwatch.StartNew();
        // The folder may not exist until the game saves, so that is tested first, as listing a
        // missing folder would throw. Files with other extensions don't end the wait.
        while (!Directory.Exists(folder) || !Directory.GetFiles(folder).Any(file => Path.GetExtension(file) is ".mp4" or ".webm"))
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(60), "Nothing is saved");
            Thread.Sleep(200);
        }
        player.Keep("65 saved");
        player.Click(Cross);
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        // check only the video stream, as the dummy audio driver records silence
        var found = Look(Assert.Single(Directory.GetFiles(folder)));
        // If ffprobe reports no number, the group is empty and the parse throws, so a file without
        // a readable video stream fails here too.
        Assert.True(int.Parse(Pictures().Match(found).Groups[1].Value) > 40, found);
        Assert.InRange(double.Parse(Seconds().Match(found).Groups[1].Value, System.Globalization.CultureInfo.InvariantCulture), 4, 12);
    }

    [Fact]
    public void The_screen_saver_stays_away_only_while_a_film_is_recorded()
    {
        using var player = new Player();
        player.Start();
        Assert.True(player.DoesSaverCome(), "at home");
        player.Click(Film);
        player.Game.WaitFor("Recording screen ready");
        Thread.Sleep(2000);
        player.Click(Yes);
        Thread.Sleep(2000);
        player.Click(Record);
        Thread.Sleep(1000);
        Assert.False(player.DoesSaverCome(), "while recording");
        // This second click ends the recording, but the film is neither accepted nor saved. The
        // screen saver must be allowed again at this point already.
        player.Click(Record);
        Thread.Sleep(1000);
        Assert.True(player.DoesSaverCome(), "after the recording");
    }

    /// <summary>
    /// Returns lines such as "nb_read_frames=150" and "duration=6.2". With -count_frames ffprobe
    /// decodes the stream and counts the frames it really gets, and with -v error it writes only
    /// errors, so a sound file leaves the error output empty.
    /// </summary>
    private static string Look(string file)
    {
        try
        {
            using var probe = Process.Start(new ProcessStartInfo("ffprobe", ["-v", "error", "-count_frames", "-select_streams", "v", "-show_entries", "stream=nb_read_frames:format=duration", "-of", "default=noprint_wrappers=1", file])
                { RedirectStandardOutput = true, RedirectStandardError = true })!;
            var found = probe.StandardOutput.ReadToEnd();
            Assert.Equal("", probe.StandardError.ReadToEnd());
            return found;
        }
        catch (Win32Exception)
        {
            // Skip ends the test by throwing, so the rethrow below is never reached; it is there
            // because the method must return a value on every path.
            Assert.Skip("This computer has no ffprobe, which checks the film");
            throw;
        }
    }

    [GeneratedRegex(@"nb_read_frames=(\d+)")]
    private static partial Regex Pictures();

    [GeneratedRegex(@"duration=([\d.]+)")]
    private static partial Regex Seconds();
}
