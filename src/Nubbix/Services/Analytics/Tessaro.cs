using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.RemoteConfig.Experiments;

namespace Nubbix.Services.Analytics;

/// <summary>
/// The core of the in-house analytics SDK: holds the device and user properties and sends its modules' requests. Without a service address, neither it nor the
/// modules start.
/// </summary>
public sealed class Tessaro(ServiceAddresses addresses, DeviceProps deviceProps, UserProps userProps, IWeb web, Lifetime life, Clock clock, Log log)
{
    /// <summary>Total seconds by which the requests of this SDK and its modules may delay startup.</summary>
    private const double StartupBudgetSeconds = 2;

    private TimeSpan _start;

    public bool IsInitialized { get; private set; }
    public string Token => addresses.Token;
    public DeviceProps DeviceProps => deviceProps;
    public UserProps UserProps => userProps;

    /// <summary>The seconds that remain of StartupBudgetSeconds: how much longer startup may wait for a request.</summary>
    public double SecondsLeft => Math.Max(0, StartupBudgetSeconds - (clock.SinceStart - _start).TotalSeconds);

    /// <summary>Merges the device and user properties; user properties take precedence.</summary>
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
        deviceProps.Initialize(StartupBudgetSeconds);
        IsInitialized = true;
    }

    /// <summary>True if the module has an address and the core is initialized.</summary>
    public bool CanStart(string module, string address)
    {
        if (address != "" && !IsInitialized)
            log.Error($"{module} require TessaroSdk initialization");
        return address != "" && IsInitialized;
    }

    /// <summary>Sends a module's request: a POST if there is a body, otherwise a GET.</summary>
    public Task<WebAnswer> Send(string address, string? json = null) =>
        web.Send(address, life, json, authorization: Token == "" ? "" : $"Bearer {Token}", accept: JsonWebRequestWrapper.Json);
}
