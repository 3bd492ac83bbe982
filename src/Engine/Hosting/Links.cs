using System.Net.Mail;

namespace Engine;

public interface ILinks
{
    /// <summary>Opens a page in the player's browser or of his computer's settings, or a letter to one mailbox. False for any other address.</summary>
    bool Open(string address);

    /// <summary>Shows a folder of the player's, never one that anybody else has named.</summary>
    void ShowFolder(string path);
}

/// <summary>What the computer is asked to open. The host looks here between frames.</summary>
public sealed class Links(Log log) : ILinks
{
    private readonly Queue<string> _asked = [];

    /// <summary>What the host hasn't taken yet.</summary>
    public IReadOnlyCollection<string> Asked => _asked;

    public bool Open(string address)
    {
        if (!IsHarmless(address))
        {
            log.Warning($"This is nothing to open: {address}");
            return false;
        }
        _asked.Enqueue(address);
        return true;
    }

    public void ShowFolder(string path) => _asked.Enqueue(new Uri(Path.GetFullPath(path)).AbsoluteUri);

    public string? Take() => _asked.TryDequeue(out var address) ? address : null;

    /// <summary>Addresses may come from afar, and the computer also runs programs and opens files by address.</summary>
    private static bool IsHarmless(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme switch
    {
        "https" or "http" => uri.Host != "" && uri.UserInfo == "",
        "mailto" => uri.Query == "" && MailAddress.TryCreate(address["mailto:".Length..], out var mailbox) && mailbox.DisplayName == "" && !address.Contains('%'),
        "ms-settings" or "x-apple.systempreferences" => true,
        _ => false,
    };
}
