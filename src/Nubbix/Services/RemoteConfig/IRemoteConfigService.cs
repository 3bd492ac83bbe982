namespace Nubbix.Services.RemoteConfig;

/// The numbers, lists and switches by which the game is tuned.
public interface IRemoteConfigService
{
    /// Ends when values can be read.
    Task InitializationAwaiter { get; }

    Task Bootstrap();
    ParameterVariant GetValue(string key);
    bool HasValue(string key);
}
