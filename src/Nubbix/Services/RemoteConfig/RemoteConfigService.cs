using Nubbix.Configs.RemoteConfig;

namespace Nubbix.Services.RemoteConfig;

/// <summary>Answers with an experiment's value where there is one, else with the default; also where the experiment's can't be read.</summary>
public sealed class RemoteConfigService(RemoteConfigDefaults defaults, ISplitwell splitwell, Waits waits, Log log) : IRemoteConfigService
{
    private readonly Dictionary<string, ParameterVariant> _known = [];
    private readonly HashSet<string> _reported = [];
    private IReadOnlyDictionary<string, string?>? _experiments;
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
            log.Error("There are no experiments, so every value is the default", exception);
        }
        finally
        {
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

    public bool HasValue(string key) => _experiments?.ContainsKey(key) == true;

    private ParameterVariant Find(string key)
    {
        if (!defaults.GetDefaults().ContainsKey(key) && !HasValue(key))
            log.Error($"There is no value \"{key}\"");
        var fallback = new ParameterVariant(ParameterVariant.TextOf(defaults.GetDefaults()[key])) { Failed = Report };
        return _experiments?.TryGetValue(key, out var text) == true
            ? new ParameterVariant(text) { Fallback = fallback, Failed = Report }
            : fallback;

        // once is enough: some values are read in every frame
        void Report(Exception exception)
        {
            if (_reported.Add(key))
                log.Error($"The value of \"{key}\" can't be read", exception);
        }
    }
}
