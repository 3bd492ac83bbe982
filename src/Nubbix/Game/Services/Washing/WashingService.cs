using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Washing;

public sealed class WashingService(SoapConfigSet configs, IRemoteConfigService remoteConfig, ISavingService saving) : IWashingService
{
    public const string SoapRecordsKey = "WASHING_SERVICE/SOAP_RECORD";

    private List<SoapRecord> _soaps = [];

    public IReadOnlyList<SoapRecord> SoapRecords => _soaps;

    public int FreshResource => Math.Max(1, (int)remoteConfig.GetValue("soapResource").LongValue);

    /// <summary>Loads the soaps. The initial ones are added only if the stock was never saved, not when it is empty.</summary>
    public void Bootstrap()
    {
        var package = saving.GetPackage<List<SoapRecord>?>(SoapRecordsKey, null);
        package.Item ??= remoteConfig.GetValue("initialSoaps").ParseList<SoapRecord>();
        _soaps = package.Item;
        _soaps.RemoveAll(soap => soap.Count < 1 || GetSoapConfigByType(soap.Type) is null);
        foreach (var soap in _soaps.Where(soap => soap.Resource < 1))
            soap.RechargeResource(FreshResource);
    }

    public void AddSoap(SoapType type)
    {
        if (Find(type) is { } soap)
        {
            soap.IncrementCount();
            soap.RechargeResource(FreshResource);
        }
        else
        {
            _soaps.Add(new SoapRecord(type, 1, FreshResource));
        }
    }

    public void RemoveSoap(SoapType type)
    {
        if (Find(type) is not { } soap)
            return;
        soap.DecrementCount();
        if (soap.Count < 1)
            _soaps.Remove(soap);
    }

    public void UseSoap(SoapType type)
    {
        if (Find(type) is not { } soap)
            return;
        soap.DecrementResource();
        if (soap.Resource > 0)
            return;
        RemoveSoap(type);
        soap.RechargeResource(FreshResource);
    }

    public int GetSoapRecordsCount() => _soaps.Count;
    public SoapRecord GetSoapRecordByIndex(int index) => _soaps[index];
    public SoapRecord GetSoapRecordByType(SoapType type) => Find(type) ?? new SoapRecord(type, 0, FreshResource);
    public SoapConfig? GetSoapConfigByType(SoapType type) => configs.SoapConfigs.FirstOrDefault(config => config.Type == type);

    private SoapRecord? Find(SoapType type) => _soaps.Find(soap => soap.Type == type);
}
