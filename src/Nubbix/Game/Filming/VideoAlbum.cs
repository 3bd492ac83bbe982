using System.ComponentModel;
using System.Diagnostics;

namespace Nubbix.Game.Filming;

/// <summary>
/// Puts films where the player keeps his own: "Nubbix" among his videos. With ffmpeg on the computer they become MP4, which every
/// telephone plays; without, they stay WebM.
/// </summary>
public sealed class VideoAlbum(Clock clock, TimeZoneInfo zone, Log log) : IDisposable
{
    private const string Unfinished = ".unfinished";

    /// <summary>In seconds, and for each second of the film, of which even a busy computer needs a third.</summary>
    private const double Patience = 15, PatienceForSecond = 2;

    // Without frames that need later ones, or some messengers refuse it. And unless every error counts, a disk that is full only at the very end goes for a success
    private static readonly string[] AsMp4 =
        ["-v", "error", "-xerror", "-y", "-f", "matroska", "-i", "pipe:0", "-r", "30", "-c:v", "libx264", "-preset", "veryfast", "-profile:v", "main", "-bf", "0", "-pix_fmt", "yuv420p", "-c:a", "aac", "-movflags", "+faststart", "-f", "mp4"];

    private readonly CancellationTokenSource _end = new();
    private Task<string> _saving = Task.FromResult("");

    /// <summary>Tests have one of their own.</summary>
    public string Folder { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyVideos, Environment.SpecialFolderOption.DoNotVerify), "Nubbix");

    /// <summary>The program that makes MP4.</summary>
    public string Converter { get; set; } = "ffmpeg";

    /// <summary>Gives the file, or null if it can't be written. No half one is left. An MP4 carries the comment.</summary>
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

    /// <summary>Whoever closes the game as soon as he has pressed "Save" still gets his film: as WebM, which takes no time.</summary>
    public void Dispose()
    {
        _end.Cancel();
        Task.WaitAny([_saving], TimeSpan.FromSeconds(3));
    }

    private async Task<string> Write(Film film, string name, string comment)
    {
        Directory.CreateDirectory(Folder);
        // the game may have ended in the middle of one
        foreach (var old in Directory.GetFiles(Folder, $"*{Unfinished}"))
            File.Delete(old);
        var unfinished = Path.Combine(Folder, name + Unfinished);
        try
        {
            var ending = ".mp4";
            if (!await Convert(film, unfinished, comment))
            {
                ending = ".webm";
                await File.WriteAllBytesAsync(unfinished, film.Data);
            }
            // a second film of the same minute must not replace the first
            var file = Path.Combine(Folder, name + ending);
            for (var i = 2; File.Exists(file); i++)
                file = Path.Combine(Folder, $"{name}_{i}{ending}");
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
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        patience.CancelAfter(TimeSpan.FromSeconds(Patience + PatienceForSecond * film.Length));
        try
        {
            var complaint = tool.StandardError.ReadToEndAsync(patience.Token);
            await tool.StandardInput.BaseStream.WriteAsync(film.Data, patience.Token);
            tool.StandardInput.Close();
            await tool.WaitForExitAsync(patience.Token);
            if (tool.ExitCode == 0)
                return true;
            log.Warning($"{Converter} can't convert the film: {await complaint}");
        }
        catch (Exception exception) when (exception is IOException or OperationCanceledException)
        {
            log.Warning($"{Converter} doesn't convert the film: {exception.Message}");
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
