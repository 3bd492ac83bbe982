using System.ComponentModel;
using System.Diagnostics;

namespace Nubbix.Game.Filming;

/// <summary>Saves videos to "Nubbix" in the player's videos folder: as MP4, which every phone plays, if ffmpeg is installed, otherwise as WebM.</summary>
public sealed class VideoAlbum(Clock clock, TimeZoneInfo zone, Log log) : IDisposable
{
    private const string Unfinished = ".unfinished";

    /// <summary>Conversion timeout in seconds: a base plus an amount per second of video. Even a busy computer needs only a third of this time.</summary>
    private const double BaseTimeoutSeconds = 15, TimeoutPerVideoSecond = 2;

    // ffmpeg's arguments. B-frames are off because some messaging apps reject them. Without -xerror, ffmpeg reports success if the disk fills up at the very end.
    private static readonly string[] AsMp4 =
        ["-v", "error", "-xerror", "-y", "-f", "matroska", "-i", "pipe:0", "-r", "30", "-c:v", "libx264", "-preset", "veryfast", "-profile:v", "main", "-bf", "0", "-pix_fmt", "yuv420p", "-c:a", "aac", "-movflags", "+faststart", "-f", "mp4"];

    private readonly CancellationTokenSource _end = new();
    private Task<string> _saving = Task.FromResult("");

    /// <summary>The target folder; tests override it.</summary>
    public string Folder { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyVideos, Environment.SpecialFolderOption.DoNotVerify), "Nubbix");

    /// <summary>The executable that converts to MP4.</summary>
    public string Converter { get; set; } = "ffmpeg";

    /// <summary>Saves a video and returns its path, or null if it can't be written; no partial file is left. <paramref name="comment"/> goes into the MP4 metadata.</summary>
    public async Task<string?> Save(Film film, string comment)
    {
        var name = $"nubbix_{TimeZoneInfo.ConvertTime(clock.UtcNow, zone):MM-dd-yyyy_HH-mm}";
        try
        {
            return await (_saving = Task.Run(() => Write(film, name, comment)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error($"The film can't be saved in {Folder}", exception);
            return null;
        }
    }

    /// <summary>If the game closes during a conversion, the video is saved as WebM instead, which is instant.</summary>
    public void Dispose()
    {
        _end.Cancel();
        Task.WaitAny([_saving], TimeSpan.FromSeconds(3));
    }

    private async Task<string> Write(Film film, string name, string comment)
    {
        Directory.CreateDirectory(Folder);
        // delete partial files left by an earlier run
        foreach (var old in Directory.GetFiles(Folder, $"*{Unfinished}"))
            File.Delete(old);
        var unfinished = Path.Combine(Folder, name + Unfinished);
        try
        {
            var extension = ".mp4";
            if (!await Convert(film, unfinished, comment))
            {
                extension = ".webm";
                await File.WriteAllBytesAsync(unfinished, film.Data);
            }
            // the name holds the time only to the minute, so add a number if that name is taken
            var file = Path.Combine(Folder, name + extension);
            for (var i = 2; File.Exists(file); i++)
                file = Path.Combine(Folder, $"{name}_{i}{extension}");
            File.Move(unfinished, file);
            return file;
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private async Task<bool> Convert(Film film, string file, string comment)
    {
        using var tool = Start(file, comment);
        if (tool is null)
            return false;
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        timeout.CancelAfter(TimeSpan.FromSeconds(BaseTimeoutSeconds + TimeoutPerVideoSecond * film.Length));
        try
        {
            var errorOutput = tool.StandardError.ReadToEndAsync(timeout.Token);
            await tool.StandardInput.BaseStream.WriteAsync(film.Data, timeout.Token);
            tool.StandardInput.Close();
            await tool.WaitForExitAsync(timeout.Token);
            if (tool.ExitCode == 0)
                return true;
            log.Warning($"{Converter} can't convert the film: {await errorOutput}");
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException)
        {
            log.Warning($"{Converter} failed to convert the film: {exception}");
        }
        if (!tool.HasExited)
        {
            tool.Kill();
            await tool.WaitForExitAsync();
        }
        return false;
    }

    private Process? Start(string file, string comment)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(Converter, [.. AsMp4, "-metadata", $"comment={comment.Replace('\0', ' ')}", file]) { RedirectStandardInput = true, RedirectStandardError = true, UseShellExecute = false, CreateNoWindow = true });
        }
        catch (Win32Exception)
        {
            return null;
        }
    }
}
