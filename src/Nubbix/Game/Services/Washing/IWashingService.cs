namespace Nubbix.Game.Services.Washing;

/// <summary>The player's soap inventory, with one record per soap type.</summary>
public interface IWashingService
{
    void Bootstrap();

    /// <summary>Adds a bar of soap, and also resets the bar in use to its full number of uses.</summary>
    void AddSoap(SoapType type);
    void RemoveSoap(SoapType type);

    /// <summary>Consumes one use of the current bar. After its last use, the next bar is started if there is one.</summary>
    void UseSoap(SoapType type);

    /// <summary>Returns the number of soap types in stock, not of bars.</summary>
    int GetSoapRecordsCount();
    SoapRecord GetSoapRecordByIndex(int index);

    /// <summary>For a missing soap, returns a record with count 0 that is not added to the stock.</summary>
    SoapRecord GetSoapRecordByType(SoapType type);
    SoapConfig? GetSoapConfigByType(SoapType type);

    IReadOnlyList<SoapRecord> SoapRecords { get; }

    /// <summary>Number of uses in a new bar.</summary>
    int FreshResource { get; }
}
