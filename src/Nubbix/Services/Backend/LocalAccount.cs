using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Nubbix.Services.Network;

namespace Nubbix.Services.Backend;

/// <summary>The account by which a player's saves are found from any computer.</summary>
public interface ISocialProvider
{
    /// <summary>Signs in. Empty if that fails.</summary>
    Task<string> GetUserId();

    /// <summary>Hands a request's body with a proof of who the player is to whoever sends it. The proof serves once.</summary>
    Task<WebAnswer> ProcessWithServeAuthData(Func<string, Task<WebAnswer>> callback);
}

/// <summary>
/// An account that is a secret in a file, outside of the game's folder: it is the same for every copy of the game that the player has
/// on this computer, and goes with the file to another one.
/// </summary>
public sealed class LocalAccount(string path, Log log) : ISocialProvider
{
    private const int Length = 16;

    /// <summary>Beside the settings of the player's other programs.</summary>
    public static string UsualPath => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "nubbix", "account");

    public Task<string> GetUserId()
    {
        try
        {
            return Task.FromResult(Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(Secret())))[..(2 * Length)]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.Error("There is no account to sign in with", exception);
            return Task.FromResult("");
        }
    }

    public Task<WebAnswer> ProcessWithServeAuthData(Func<string, Task<WebAnswer>> callback) =>
        callback(JsonSerializer.Serialize(new { code = $"{Secret()}.{RandomNumberGenerator.GetHexString(2 * Length, lowercase: true)}" }));

    private string Secret()
    {
        if (AtomicFile.Read(path, Check, log) is { } known)
            return known;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var secret = RandomNumberGenerator.GetHexString(2 * Length, lowercase: true);
        AtomicFile.Write(path, secret);
        return secret;
    }

    private static string Check(string text) => text.Trim() is { Length: 2 * Length } secret && secret.All(char.IsAsciiHexDigitLower) ? secret : throw new InvalidDataException("It is no account");
}
