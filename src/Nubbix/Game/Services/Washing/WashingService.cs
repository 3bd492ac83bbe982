using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Washing;

public interface IWashingService
{
    void Bootstrap();

    /// <summary>One more bar. The one in use is as good as new, too.</summary>
    void AddSoap(SoapType type);
}

/// <summary>The player's soaps. Nobody uses them yet.</summary>
public sealed class WashingService(IRemoteConfigService remoteConfig, ISavingService saving) : IWashingService
{
    private ISaveContainer<List<SoapRecord>> _soaps = null!;

    public void Bootstrap() => _soaps = saving.GetPackage("WASHING_SERVICE/SOAP_RECORD", new List<SoapRecord>());

    public void AddSoap(SoapType type)
    {
        var resource = (int)remoteConfig.GetValue("soapResource").LongValue;
        if (_soaps.Item.Find(soap => soap.Type == type) is not { } record)
            _soaps.Item.Add(record = new SoapRecord(type, 0, resource));
        record.Count++;
        record.Resource = resource;
    }
}

public static class WashingServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(SoapConfigSet.All);
        container.Single<WashingService>();
    }
}
