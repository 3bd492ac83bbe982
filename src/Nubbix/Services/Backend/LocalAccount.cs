using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Nubbix.Services.Network;

namespace Nubbix.Services.Backend;

/// <summary>The account by which a player's save is found from any computer.</summary>
public interface ISocialProvider
{
    /// <summary>Signs in and returns the user id; empty on failure.</summary>
    Task<string> GetUserId();

    /// <summary>Calls the callback with a request body that holds the account's authorization code, and returns the callback's response.</summary>
    Task<WebAnswer> ProcessWithServeAuthData(Func<string, Task<WebAnswer>> callback);
}

/// <summary>
/// An account based on a secret, which is kept in a file outside the game's data folder. The secret is never sent. The user id and the authorization code are
/// derived from the secret and the server's address, so they are useless at any other server.
/// </summary>
public sealed class LocalAccount(string path, string server, Log log) : ISocialProvider
{
    private const int HexDigits = 32;

    /// <summary>The default path, in the user's configuration folder.</summary>
    public static string UsualPath => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "nubbix", "account");

    public Task<string> GetUserId() => Task.FromResult(Derive("user")?[..HexDigits] ?? "");

    public Task<WebAnswer> ProcessWithServeAuthData(Func<string, Task<WebAnswer>> callback) =>
        callback(JsonSerializer.Serialize(new { code = Derive("code") ?? throw new IOException("Could not retrieve auth data") }, BackendApi.Indented));

    private string? Derive(string purpose)
    {
        try
        {
            return Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.ASCII.GetBytes(Secret()), Encoding.UTF8.GetBytes($"{purpose} {server}")));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error("[Auth] The account file can't be read or created", exception);
            return null;
        }
    }

    private string Secret()
    {
        if (AtomicFile.Read(path, Check, log) is { } known)
            return known;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var secret = RandomNumberGenerator.GetHexString(HexDigits, lowercase: true);
        AtomicFile.Write(path, secret);
        return secret;
    }

    private static string Check(string text) =>
        text.Trim() is { Length: HexDigits } secret && secret.All(char.IsAsciiHexDigitLower) ? secret : throw new InvalidDataException("This is not an account file");
}
