namespace Nubbix.Services.RemoteConfig;

/// <summary>Provides the game's tuning values by key.</summary>
public interface IRemoteConfigService
{
    /// <summary>Completes when values can be read.</summary>
    Task InitializationAwaiter { get; }

    Task Bootstrap();
    ParameterVariant GetValue(string key);
    bool HasValue(string key);
}
