using System.Globalization;
using Benchmarks;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["tour"])
{
    TourRows.Travel();
    return 0;
}
var groups = new Dictionary<string, Func<IEnumerable<Row>>>
{
    ["container"] = ContainerRows.Run, ["body"] = BodyRows.Run, ["melting"] = MeltingRows.Run, ["home"] = HomeRows.Run, ["services"] = ServiceRows.Run, ["drawing"] = DrawingRows.Run,
    ["care"] = CareRows.Run, ["games"] = GameRows.Run, ["start"] = StartRows.Run, ["memory"] = TourRows.Run,
};
var rows = groups.Where(group => args.Length == 0 || args.Contains(group.Key)).SelectMany(group => group.Value());
var allPass = true;
// keep the game's log out of the table
var table = Console.Out;
Console.SetOut(TextWriter.Null);
table.WriteLine($"{"",-64}{"measured",10}{"limit",10}");
foreach (var row in rows)
{
    allPass &= row.IsWithinLimit;
    table.WriteLine($"{row.What,-64}{row.Measured,10:0.##}{row.Limit,10:0.##} {row.Unit,-6}{(row.IsWithinLimit ? "" : "OVER LIMIT")}");
}
return allPass ? 0 : 1;
