namespace Nubbix.Services.RemoteConfig;

/// Experiments: other values for some players.
public interface ISplitwell
{
    /// The values chosen for this player, by key.
    Task<IReadOnlyDictionary<string, string>> Activate();
}

/// No experiment is running.
public sealed class NoExperiments : ISplitwell
{
    public Task<IReadOnlyDictionary<string, string>> Activate() =>
        Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>());
}
