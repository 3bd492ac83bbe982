using Nubbix.Services.RemoteConfig;

namespace Nubbix.Tests.Services;

/// <summary>Other values for this player.</summary>
public sealed class Experiments(params IEnumerable<(string Key, string? Text)> values) : ISplitwell
{
    public Task<IReadOnlyDictionary<string, string?>> Activate() =>
        Task.FromResult<IReadOnlyDictionary<string, string?>>(values.ToDictionary(value => value.Key, value => value.Text));
}
