namespace Nubbix.Services.Network;

/// <summary>Where the game's services are. As shipped there are none, and nothing is ever sent.</summary>
public sealed record ServiceAddresses
{
    public static readonly ServiceAddresses None = new();

    /// <summary>Takes events and what is known of the player.</summary>
    public string Collector { get; init; } = "";

    /// <summary>Knows settings from afar and experiments.</summary>
    public string Experiments { get; init; } = "";
    public string Subscriptions { get; init; } = "";

    /// <summary>Tells the country that a computer's address belongs to.</summary>
    public string Geolocation { get; init; } = "";

    /// <summary>Keeps the player's saves.</summary>
    public string Backend { get; init; } = "";

    /// <summary>Answers when the network is there.</summary>
    public string Status { get; init; } = "";

    /// <summary>A page where players tell others how they like the game, and a mailbox ("mailto:") that hears what they don't like.</summary>
    public string Reviews { get; init; } = "";
    public string Support { get; init; } = "";

    /// <summary>By which the measuring services know the game.</summary>
    public string Token { get; init; } = "";

    /// <summary>All services on one server. The address is normalised, because the player's identity is derived from it.</summary>
    public static ServiceAddresses On(string address, string token = "") =>
        Below((Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri.AbsoluteUri : address).TrimEnd('/'), token);

    private static ServiceAddresses Below(string server, string token) => new()
    {
        Collector = server,
        Experiments = server + "/api/v1.0",
        Subscriptions = server + "/api/v2",
        Geolocation = server + "/json",
        Backend = server,
        Status = server + "/status",
        Token = token,
    };
}
