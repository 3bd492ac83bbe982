namespace Nubbix.Services.Network;

/// <summary>The URLs of the online services. All are empty by default, so nothing is sent.</summary>
public sealed record ServiceAddresses
{
    public static readonly ServiceAddresses None = new();

    /// <summary>Receives analytics events and user properties.</summary>
    public string Collector { get; init; } = "";

    /// <summary>Serves the remote config and experiments.</summary>
    public string Experiments { get; init; } = "";
    public string Subscriptions { get; init; } = "";

    /// <summary>Looks up the country of the computer's IP address.</summary>
    public string Geolocation { get; init; } = "";

    /// <summary>Stores the player's saves.</summary>
    public string Backend { get; init; } = "";

    /// <summary>The URL that the game requests to test the network connection.</summary>
    public string Status { get; init; } = "";

    /// <summary>The URL of the page where players rate the game. Support, below, is a "mailto:" address for complaints.</summary>
    public string Reviews { get; init; } = "";
    public string Support { get; init; } = "";

    /// <summary>The API token that identifies the game to the analytics services.</summary>
    public string Token { get; init; } = "";

    /// <summary>Returns the addresses for one server that hosts all services. Its address is normalised, because the player's user id is derived from it.</summary>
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
