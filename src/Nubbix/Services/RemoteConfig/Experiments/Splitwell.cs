/*
 * Downloads the experiment configuration or reuses a cached copy, turns it into one value per
 * parameter for this player, and reports newly joined experiments to the server. Activate is the
 * entry point: it loads the saved assignments into two fields, gets a configuration from
 * FetchConfig and passes itself to ExperimentsResolver, which reads those fields back through
 * IAssignments. The fields must therefore be filled before the resolver runs. Exclusions are
 * stored as soon as they are drawn, but variants only after PushSelectedVariants gets a successful
 * answer.
 */
using System.Globalization;
using System.Text.Json;
using Nubbix.Services.Analytics;
using Nubbix.Services.Network;

namespace Nubbix.Services.RemoteConfig.Experiments;

/// <summary>The client for remote config and A/B experiments. It caches the last valid response, and keeps variant assignments across sessions.</summary>
public sealed class Splitwell(
    Tessaro tessaro, ServiceAddresses addresses, Storage store, DataFolder folder, Session session, Waits waits, Clock clock, Random random, Log log) : ISplitwell, IAssignments
{
    private const string FileName = "experiments.json";
    private const string FetchTimeKey = "SPLITWELL/FT", SourceKey = "SPLITWELL/FA", VariantsKey = "SPLITWELL/SV", SkippedKey = "SPLITWELL/SE", LaunchedKey = "SPLITWELL/INFL";
    private const int CacheDuration = 3600;

    private Dictionary<int, int> _savedVariants = [];
    private HashSet<int> _skippedExperiments = [];

    public bool IsFirstLaunch { get; private set; }

    public async Task<IReadOnlyDictionary<string, ParameterVariant>> Activate()
    {
        // An empty result is not an error: RemoteConfigService then finds no served value for a
        // key and uses its default.
        if (!tessaro.CanStart(nameof(Splitwell), addresses.Experiments))
            return new Dictionary<string, ParameterVariant>();

        // a restart in the same window continues the session, and so the first launch
        if (store.GetInt(LaunchedKey) == 0)
            store.SetInt(LaunchedKey, session.Number);
        // The stored number is set once and then kept: with 1 stored, session 1 gives true and
        // session 2 gives false.
        IsFirstLaunch = store.GetInt(LaunchedKey) == session.Number;
        _savedVariants = store.Read<Dictionary<int, int>>(VariantsKey) ?? [];
        _skippedExperiments = store.Read<HashSet<int>>(SkippedKey) ?? [];
        // Reached without a configuration only if the download gave nothing and no usable copy is
        // cached. RemoteConfigService.Bootstrap catches the exception and continues with the
        // defaults.
        var configuration = await FetchConfig() ?? throw new InvalidDataException("Config cache is empty");
        await tessaro.DeviceProps.Located;

        var resolver = new ExperimentsResolver(configuration, tessaro.DescribePlayer(), this, random);
        var values = resolver.Resolve();
        // The report is not awaited, so the values are returned without waiting for the server's
        // answer.
        if (resolver.Joined.Count > 0)
            waits.Forget(() => PushSelectedVariants(resolver.Joined));
        return values.ToDictionary(value => value.Key, value => ParameterVariant.Of(value.Value));
    }

    /// <summary>
    /// Gives 0 for an experiment without an assignment, which the resolver takes as a reason to try
    /// to join it.
    /// </summary>
    public int GetSavedVariantId(int experimentId) => _savedVariants.GetValueOrDefault(experimentId);
    public bool IsExperimentSkipped(int experimentId) => _skippedExperiments.Contains(experimentId);

    public void SetSkippedExperiment(int experimentId)
    {
        // Stored at once, so that the random draw that excluded this player is not repeated at the
        // next start.
        _skippedExperiments.Add(experimentId);
        store.Save(SkippedKey, JsonSerializer.Serialize(_skippedExperiments));
    }

    private async Task<Configuration?> FetchConfig()
    {
        // ignore a cache that came from another server
        var source = store.GetString(SourceKey);
        // After a change of server this is null, so the old copy can serve neither as a fresh
        // result nor as the fallback at the end.
        var known = source == "" || source == addresses.Experiments ? folder.Read(FileName, Configuration.Read) : null;
        // A missing or unreadable time counts as 0, that is 1970, so the copy is treated as
        // expired but can still be the fallback.
        var fetched = long.TryParse(store.GetString(FetchTimeKey), CultureInfo.InvariantCulture, out var time) ? time : 0;
        // The age is cut to whole seconds: a copy that is 3,600,999 ms old gives 3600 and is still
        // used, and one that is 3,601,000 ms old is not.
        if (known is not null && (clock.UtcNow.ToUnixTimeMilliseconds() - fetched) / 1000 <= CacheDuration)
            return known;

        // a slow download continues in the background and applies from the next start
        var download = Download();
        await waits.Until(() => download.IsCompleted || tessaro.SecondsLeft == 0);
        // A failed download gives null just as an unfinished one does, and both fall back to the
        // cached copy, however old it is.
        return (download.IsCompleted ? await download : null) ?? known;
    }

    private async Task<Configuration?> Download()
    {
        var answer = await tessaro.Send(addresses.Experiments + "/config");
        if (answer.Failure is { } failure)
        {
            log.Error($"/config failed: {failure}");
            return null;
        }
        try
        {
            // Parse before writing: an unreadable answer throws here and leaves the cached file,
            // its source and its time as they were.
            var configuration = Configuration.Read(answer.Text);
            folder.Write(FileName, answer.Text);
            store.SetString(SourceKey, addresses.Experiments);
            store.Save(FetchTimeKey, clock.UtcNow.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));
            return configuration;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException)
        {
            log.Error("The server's configuration can't be read; the last one stays", exception);
            return null;
        }
    }

    /// <summary>Reports newly assigned variants, and saves them only if the server confirms. Otherwise they are picked at random again at the next start.</summary>
    private async Task PushSelectedVariants(Dictionary<int, int> selectedVariants)
    {
        var device = tessaro.DeviceProps.GetPropsDictionary();
        var variants = selectedVariants.Select(selected => new { experiment_id = selected.Key, variant_id = selected.Value });
        var body = JsonSerializer.Serialize(new { idfa = device["idfa"], idfv = device["idfv"], idfm = device["idfm"], variants });
        if ((await tessaro.Send(addresses.Experiments + "/experiment-variant", body)).Failure is { } failure)
        {
            log.Error($"/experiment-variant failed: {failure}");
            return;
        }
        foreach (var (experiment, variant) in selectedVariants)
            _savedVariants[experiment] = variant;
        // Writes the whole dictionary, so assignments from earlier sessions are kept next to the
        // new ones.
        store.Save(VariantsKey, JsonSerializer.Serialize(_savedVariants));
    }
}
