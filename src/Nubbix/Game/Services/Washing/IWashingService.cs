namespace Nubbix.Game.Services.Washing;

/// <summary>The player's soaps, each kind once. The records are live: who uses up a soap writes to its record.</summary>
public interface IWashingService
{
    void Bootstrap();

    /// <summary>One more bar. The one in use is as good as new, too.</summary>
    void AddSoap(SoapType type);
    void RemoveSoap(SoapType type);

    /// <summary>How many kinds there are, not how many bars.</summary>
    int GetSoapRecordsCount();
    SoapRecord GetSoapRecordByIndex(int index);

    /// <summary>What isn't there is answered with a count of 0, without being put in stock.</summary>
    SoapRecord GetSoapRecordByType(SoapType type);
    SoapConfig? GetSoapConfigByType(SoapType type);

    IReadOnlyList<SoapRecord> SoapRecords { get; }
}
