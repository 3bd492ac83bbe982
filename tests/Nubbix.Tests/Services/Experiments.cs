using Nubbix.Services.RemoteConfig;

namespace Nubbix.Tests.Services;

/// <summary>Fake experiment service that overrides remote config values.</summary>
public sealed class Experiments(params IEnumerable<(string Key, string? Text)> values) : ISplitwell
{
    public Task<IReadOnlyDictionary<string, ParameterVariant>> Activate() =>
        Task.FromResult<IReadOnlyDictionary<string, ParameterVariant>>(values.ToDictionary(value => value.Key, value => new ParameterVariant(value.Text)));
}
