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
var areKept = true;
// the games' own messages would stand between the rows
var table = Console.Out;
Console.SetOut(TextWriter.Null);
table.WriteLine($"{"",-64}{"measured",10}{"limit",10}");
foreach (var row in rows)
{
    areKept &= row.IsKept;
    table.WriteLine($"{row.What,-64}{row.Measured,10:0.##}{row.Limit,10:0.##} {row.Unit,-6}{(row.IsKept ? "" : "TOO MUCH")}");
}
return areKept ? 0 : 1;
