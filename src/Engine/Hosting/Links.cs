using System.Net.Mail;

namespace Engine;

public interface ILinks
{
    /// <summary>Opens a web page in the browser. The address may come from a server, so anything but http and https is refused.</summary>
    bool Open(string address);

    /// <summary>Opens a "mailto:" link to one mailbox.</summary>
    bool OpenMail(string address);

    /// <summary>Opens a page of the system's settings by its "ms-settings:" or "x-apple.systempreferences:" address.</summary>
    bool OpenSystemSettings(string address);

    /// <summary>Opens a folder in the file manager. Never pass a path from an untrusted source.</summary>
    void ShowFolder(string path);
}

/// <summary>Queues links for the operating system to open. The host polls the queue between frames.</summary>
public sealed class Links(Log log) : ILinks
{
    private readonly Queue<string> _asked = [];

    /// <summary>The links that the host hasn't taken yet.</summary>
    public IReadOnlyCollection<string> Asked => _asked;

    public bool Open(string address) => Ask(address, uri => uri is { Scheme: "https" or "http", Host: not "", UserInfo: "" });

    public bool OpenMail(string address) => Ask(address, uri =>
        uri is { Scheme: "mailto", Query: "" } && MailAddress.TryCreate(address["mailto:".Length..], out var mailbox) && mailbox.DisplayName == "" && !address.Contains('%'));

    public bool OpenSystemSettings(string address) => Ask(address, uri => uri.Scheme is "ms-settings" or "x-apple.systempreferences");

    public void ShowFolder(string path) => _asked.Enqueue(new Uri(Path.GetFullPath(path)).AbsoluteUri);

    public string? Take() => _asked.TryDequeue(out var address) ? address : null;

    /// <summary>Validates and queues a link. The check is needed because the system would also run programs and open files by URI.</summary>
    private bool Ask(string address, Predicate<Uri> isAllowed)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !isAllowed(uri))
        {
            log.Warning($"This link is not opened: {address}");
            return false;
        }
        _asked.Enqueue(address);
        return true;
    }
}
