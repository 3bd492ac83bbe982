/*
 * Serves config values by key, combining the experiment results with the defaults. Bootstrap gets
 * the results from ISplitwell and marks the service ready; until then GetValue throws. Find builds
 * the value for a key on its first request, and GetValue keeps it in _known, so later requests get
 * the same instance.
 */
using Nubbix.Configs.RemoteConfig;

namespace Nubbix.Services.RemoteConfig;

/// <summary>Returns the server's value for a key if there is a readable one, otherwise the default.</summary>
public sealed class RemoteConfigService(RemoteConfigDefaults defaults, ISplitwell splitwell, Waits waits, Log log) : IRemoteConfigService
{
    private readonly Dictionary<string, ParameterVariant> _known = [];
    private readonly HashSet<string> _reported = [];
    /// <summary>
    /// Stays null if Activate fails; the lookups below then act as if no key were served.
    /// </summary>
    private IReadOnlyDictionary<string, ParameterVariant>? _experiments;
    private bool _isReady;

    public Task InitializationAwaiter => waits.Until(() => _isReady);

    public async Task Bootstrap()
    {
        try
        {
            _experiments = await splitwell.Activate();
        }
        catch (Exception exception)
        {
            log.Error("Failed to load the experiments; using the defaults", exception);
        }
        finally
        {
            // Set after a failure too, or code that awaits InitializationAwaiter would never
            // continue.
            _isReady = true;
        }
    }

    public ParameterVariant GetValue(string key)
    {
        if (!_isReady)
            throw new InvalidOperationException("You have to bootstrap RemoteConfig first");
        if (!_known.TryGetValue(key, out var variant))
            _known[key] = variant = Find(key);
        return variant;
    }

    /// <summary>
    /// Looks only at the experiment results: a key that has just a default gives false.
    /// </summary>
    public bool HasValue(string key) => _experiments?.ContainsKey(key) == true;

    private ParameterVariant Find(string key)
    {
        if (!defaults.GetDefaults().ContainsKey(key) && !HasValue(key))
            log.Error($"There is no value \"{key}\"");
        var fallback = new ParameterVariant(ParameterVariant.TextOf(defaults.GetDefaults()[key])) { Failed = Report };
        // A key served with a null value still takes the first branch: records and lists then come
        // from Fallback, but numbers read as 0 and bools as false.
        return _experiments?.TryGetValue(key, out var served) == true
            ? served with { Fallback = fallback, Failed = Report }
            : fallback;

        // log once per key: some values are read every frame
        void Report(Exception exception)
        {
            if (_reported.Add(key))
                log.Error($"The value of \"{key}\" can't be read", exception);
        }
    }
}
