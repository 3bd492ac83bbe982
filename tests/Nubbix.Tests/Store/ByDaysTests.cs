using Nubbix.Services.Offers.Appliers;

namespace Nubbix.Tests.Store;

public sealed class ByDaysTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private sealed class Goods : IFeatureApplier
    {
        public int Times { get; private set; }
        public void SetValue(string value) { }
        public void Apply() => Times++;
    }

    /// <summary>When the offer is applied, in hours after midnight of the first day in London, and after which of these times how often it has given.</summary>
    [Theory]
    [InlineData(true, 1, 3, "UTC", "8 20 32 104 128", "1 1 2 3 3")]
    [InlineData(true, 1, -1, "UTC", "23 25 49 50", "1 2 3 3")]
    [InlineData(false, 2, -1, "UTC", "8 32 56 80", "0 0 1 1")]
    [InlineData(true, 1, 0, "UTC", "8 32", "0 0")]
    // in Tokyo the day is nine hours ahead: its morning lies on the day before in London
    [InlineData(true, 1, -1, "Asia/Tokyo", "16 23 25 38 39", "1 1 1 1 2")]
    // a clock that goes to and fro brings no day's goods twice
    [InlineData(true, 1, -1, "UTC", "80 56 81 104", "1 1 1 2")]
    // after a clock that was more than 30 days ahead, they come again on the next day
    [InlineData(true, 1, -1, "UTC", "800 32 33 56", "1 1 1 2")]
    public void Goods_come_by_the_players_calendar(bool atOnce, int interval, int repeats, string zone, string hours, string given)
    {
        using var customer = new Customer(_folder.Path, Customer.At("2026-06-01 00:00"));
        var goods = new Goods();
        var start = customer.Host.UtcNow;
        var counts = new List<int>();
        foreach (var hour in hours.Split(' ').Select(int.Parse))
        {
            customer.Host.Skip(start.AddHours(hour) - customer.Host.UtcNow);
            customer.Host.Do(() =>
            {
                var calendar = new Calendar(customer.Game.Resolve<Clock>(), TimeZoneInfo.FindSystemTimeZoneById(zone));
                var applier = customer.Host.Game.Container.Create<ByDaysFeatureApplier>(goods, calendar);
                applier.SetValue($$"""{"id": "test", "daysInterval": {{interval}}, "repeats": {{repeats}}, "applyOnIntervalStart": {{(atOnce ? "true" : "false")}}, "count": 3}""");
                applier.Apply();
            });
            counts.Add(goods.Times);
        }
        Assert.Equal(given, string.Join(' ', counts));
    }
}
