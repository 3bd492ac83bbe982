namespace Nubbix.Services.RemoteConfig;

/// <summary>The numbers, lists and switches by which the game is tuned.</summary>
public interface IRemoteConfigService
{
    /// <summary>Ends when values can be read.</summary>
    Task InitializationAwaiter { get; }

    Task Bootstrap();
    ParameterVariant GetValue(string key);
    bool HasValue(string key);
}
