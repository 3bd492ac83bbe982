using System.Globalization;
using System.Security;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Win32;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Analytics;

/// <summary>The device properties sent to the analytics, purchase reporting and remote config servers. They contain no name or hardware id.</summary>
public sealed class DeviceProps(ServiceAddresses addresses, Storage store, AppVersion version, IAttribution attribution, IWeb web, Random random, Lifetime life, Waits waits, Log log)
{
    private const string IdKey = "DP_IDS/IDFM";

    private string? _vendor;
    private string? _country;
    private string? _city;

    /// <summary>Completes when the geolocation lookup has finished or failed.</summary>
    public Task Located { get; private set; } = Task.CompletedTask;

    /// <summary>A random id for this installation.</summary>
    public string Id { get; private set; } = "";

    public void Initialize(double seconds)
    {
        Id = store.GetString(IdKey);
        if (Id == "")
        {
            var bytes = new byte[16];
            random.NextBytes(bytes);
            store.Save(IdKey, Id = new Guid(bytes).ToString());
        }
        _vendor = Vendor();
        Located = waits.Await(Locate(seconds));
    }

    /// <summary>Returns the properties under the keys that the servers expect. The advertising and device ids are always null.</summary>
    public IReadOnlyDictionary<string, string?> GetPropsDictionary()
    {
        var (language, region) = Language();
        return new Dictionary<string, string?>
        {
            ["app_version"] = version.Text,
            ["device_type"] = "desktop",
            ["device_vendor"] = _vendor,
            ["os"] = OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : "linux",
            ["os_version"] = Environment.OSVersion.Version.ToString(3),
            ["idfa"] = null,
            ["idfv"] = null,
            ["idfm"] = Id,
            ["afid"] = attribution.Id,
            ["device_country"] = region,
            ["device_locale"] = language,
            ["geo_city"] = _city,
            ["geo_country"] = _country,
        };
    }

    private async Task Locate(double seconds)
    {
        if (addresses.Geolocation == "")
            return;
        var answer = await web.Send(addresses.Geolocation, life, seconds: seconds, accept: JsonWebRequestWrapper.Json);
        if (answer.Failure is { } failure)
        {
            log.Message($"The geolocation lookup failed: {failure}");
            return;
        }
        try
        {
            var place = JsonNode.Parse(answer.Body)!;
            (_country, _city) = (place["countryCode"]?.ToString(), place["city"]?.ToString());
        }
        catch (Exception exception) when (exception is JsonException or ArgumentException)
        {
            log.Message($"The geolocation lookup failed: {exception.Message}");
        }
    }

    /// <summary>Reads the computer's manufacturer, such as "LENOVO". Returns null if the system doesn't know it, as in a container.</summary>
    private static string? Vendor()
    {
        try
        {
            return OperatingSystem.IsWindows() ? Registry.GetValue(@"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS", "SystemManufacturer", null) as string
                : OperatingSystem.IsMacOS() ? "Apple"
                : File.ReadAllText("/sys/class/dmi/id/sys_vendor").Trim();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SecurityException)
        {
            return null;
        }
    }

    /// <summary>Reads the system locale ("de_AT.UTF-8" on Linux, "de-AT" on Windows), because the game's own culture is fixed.</summary>
    private static (string Language, string Region) Language()
    {
        var name = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => !string.IsNullOrEmpty(value))
            ?? CultureInfo.InstalledUICulture.Name;
        var parts = name.Split('.', '@')[0].Split('_', '-');
        return parts[0] is "C" or "POSIX" or "" ? ("en", "") : (parts[0].ToLowerInvariant(), parts.Length > 1 ? parts[^1] : "");
    }
}
