/*
 * Checks that the soap stock survives a restart by running two games, one after the other, on the
 * same folder. The first is disposed before the second starts and reads what was saved.
 */
using Nubbix.Game.Services.Washing;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Washing;

public class SoapStockTests
{
    [Fact]
    public void Added_and_used_soaps_persist_across_a_restart()
    {
        using var folder = new TemporaryFolder();
        const string soaps = """[{"type": "Snowflake", "count": 2, "resource": 1}, {"type": "Potion", "count": 0, "resource": 3}]""";
        using (var game = new PetGame(folder.Path, tuning: [("initialSoaps", soaps), ("soapResource", "3")]))
        {
            var washing = game.Resolve<IWashingService>();
            // Potion is configured with a count of 0 and so is not listed.
            Assert.Equal(["Snowflake 2 1"], Stock(washing));

            washing.AddSoap(SoapType.Snowflake);
            washing.AddSoap(SoapType.Blue);
            // Adding a bar also refills the resource, from 1 to 3 for Snowflake.
            Assert.Equal(["Snowflake 3 3", "Blue 1 3"], Stock(washing));

            washing.GetSoapRecordByType(SoapType.Snowflake).DecrementResource();
            washing.RemoveSoap(SoapType.Blue);
            // Removing a soap that has none left must neither fail nor bring it into the saved
            // stock.
            washing.RemoveSoap(SoapType.Potion);
            Assert.Equal(0, washing.GetSoapRecordByType(SoapType.Blue).Count);
        }
        using var next = new PetGame(folder.Path, tuning: ("soapResource", "3"));
        Assert.Equal(["Snowflake 3 2"], Stock(next.Resolve<IWashingService>()));
    }

    private static IEnumerable<string> Stock(IWashingService washing) => washing.SoapRecords.Select(soap => $"{soap.Type} {soap.Count} {soap.Resource}");
}
