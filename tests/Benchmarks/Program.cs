using System.Globalization;
using Benchmarks;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["tour"])
{
    TourRows.Travel();
    return 0;
}
var rows = ContainerRows.Run().Concat(BodyRows.Run()).Concat(MeltingRows.Run()).Concat(HomeRows.Run()).Concat(DrawingRows.Run()).Concat(CareRows.Run()).Concat(GameRows.Run()).Concat(StartRows.Run()).Concat(TourRows.Run());
var areKept = true;
Console.WriteLine($"{"",-64}{"measured",10}{"limit",10}");
foreach (var row in rows)
{
    areKept &= row.IsKept;
    Console.WriteLine($"{row.What,-64}{row.Measured,10:0.##}{row.Limit,10:0.##} {row.Unit,-6}{(row.IsKept ? "" : "TOO MUCH")}");
}
return areKept ? 0 : 1;
