namespace Nubbix.Game.Services.Washing;

/// <summary>The player's soaps, each kind once.</summary>
public interface IWashingService
{
    void Bootstrap();

    /// <summary>One more bar. The one in use is as good as new, too.</summary>
    void AddSoap(SoapType type);
    void RemoveSoap(SoapType type);

    /// <summary>One use less of the bar in use. After its last one the next bar is begun, if there is one.</summary>
    void UseSoap(SoapType type);

    /// <summary>How many kinds there are, not how many bars.</summary>
    int GetSoapRecordsCount();
    SoapRecord GetSoapRecordByIndex(int index);

    /// <summary>What isn't there is answered with a count of 0, without being put in stock.</summary>
    SoapRecord GetSoapRecordByType(SoapType type);
    SoapConfig? GetSoapConfigByType(SoapType type);

    IReadOnlyList<SoapRecord> SoapRecords { get; }

    /// <summary>How often a new bar can be used.</summary>
    int FreshResource { get; }
}
