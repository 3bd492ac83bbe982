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

    /// <summary>
    /// "hours" lists the times at which the offer is asked to deliver its goods, in hours since midnight UTC of the first day. "given" lists the total number of
    /// deliveries after each of those times.
    /// </summary>
    [Theory]
    [InlineData(true, 1, 3, "UTC", "8 20 32 104 128", "1 1 2 3 3")]
    [InlineData(true, 1, -1, "UTC", "23 25 49 50", "1 2 3 3")]
    [InlineData(false, 2, -1, "UTC", "8 32 56 80", "0 0 1 1")]
    [InlineData(false, 0, -1, "UTC", "8 9", "1 2")]
    [InlineData(true, 1, 0, "UTC", "8 32", "0 0")]
    // Tokyo is UTC+9, so its day changes at 15:00 UTC
    [InlineData(true, 1, -1, "Asia/Tokyo", "16 23 25 38 39", "1 1 1 1 2")]
    // setting the clock back and forth delivers no day twice
    [InlineData(true, 1, -1, "UTC", "80 56 81 104", "1 1 1 2")]
    // when a clock that was more than 30 days ahead is corrected, deliveries resume on the next day
    [InlineData(true, 1, -1, "UTC", "800 32 33 56", "1 1 1 2")]
    public void Goods_are_delivered_by_local_calendar_day(bool atOnce, int interval, int repeats, string zone, string hours, string given)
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
