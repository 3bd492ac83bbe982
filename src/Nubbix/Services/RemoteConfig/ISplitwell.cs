namespace Nubbix.Services.RemoteConfig;

/// <summary>A/B experiments, which override config values for some players.</summary>
public interface ISplitwell
{
    /// <summary>The values chosen for this player, by key.</summary>
    Task<IReadOnlyDictionary<string, ParameterVariant>> Activate();
}
