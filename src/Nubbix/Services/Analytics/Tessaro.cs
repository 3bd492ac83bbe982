using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.RemoteConfig.Experiments;

namespace Nubbix.Services.Analytics;

/// <summary>The core of the house's own measurements: who is measured, and by which services. Without an address it never starts, and neither do they.</summary>
public sealed class Tessaro(ServiceAddresses addresses, DeviceProps deviceProps, UserProps userProps, IWeb web, Lifetime life, Clock clock, Log log)
{
    /// <summary>Seconds for all services together: nobody waits longer for the pet because of them.</summary>
    private const double Patience = 2;

    private TimeSpan _start;

    public bool IsInitialized { get; private set; }
    public string Token => addresses.Token;
    public DeviceProps DeviceProps => deviceProps;
    public UserProps UserProps => userProps;

    /// <summary>How long a request may still hold the start.</summary>
    public double SecondsLeft => Math.Max(0, Patience - (clock.SinceStart - _start).TotalSeconds);

    /// <summary>What the player has told counts more than what his computer tells.</summary>
    public Player DescribePlayer()
    {
        var properties = new Dictionary<string, string?>(deviceProps.GetPropsDictionary());
        foreach (var (name, value) in userProps.UserProperties)
            properties[name] = ParameterVariant.TextOf(value);
        return new Player(properties, userProps.EventCounters);
    }

    public void Initialize()
    {
        if (IsInitialized)
            log.Warning("SDK already initialized");
        if (IsInitialized || addresses with { Token = "" } == ServiceAddresses.None)
            return;
        _start = clock.SinceStart;
        userProps.Initialize();
        deviceProps.Initialize(Patience);
        IsInitialized = true;
    }

    /// <summary>A module starts only with an address of its own, and after the core.</summary>
    public bool CanStart(string module, string address)
    {
        if (address != "" && !IsInitialized)
            log.Error($"{module} require TessaroSdk initialization");
        return address != "" && IsInitialized;
    }

    /// <summary>A request of a module: a POST with a body, a GET without.</summary>
    public Task<WebAnswer> Send(string address, string? json = null) =>
        web.Send(address, life, json, authorization: Token == "" ? "" : $"Bearer {Token}", accept: JsonWebRequestWrapper.Json);
}
