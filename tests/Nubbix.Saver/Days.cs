using System.Text.Json.Nodes;
using Nubbix.Game.Services.DailyReward;

/// <summary>Somebody who comes day after day for what the day brings.</summary>
internal static class Days
{
    private static readonly DateTimeOffset FirstDay = new(2026, 1, 1, 8, 0, 0, TimeSpan.Zero);

    /// <summary>Until somebody kills it. Tells each time how many days were taken before, and after the visit what is there of each thing.</summary>
    public static void TakeForEver(string home)
    {
        var visits = Path.Combine(home, "visits.txt");
        for (var isFirst = true; ; isFirst = false)
        {
            // one letter for each, which can't be half written
            File.AppendAllText(visits, "x");
            string report;
            using (var host = PetHome.Enter(home, Tune, FirstDay.AddHours(25 * new FileInfo(visits).Length)))
            {
                var game = host.Game.Container;
                if (isFirst)
                    Console.WriteLine("home");
                Console.WriteLine($"before {Taken(game.Resolve<IDailyRewardService>())}");
                host.Run(0.5);
                while (Gifts.TryTake(host))
                    host.Step();
                report = $"taken {Taken(game.Resolve<IDailyRewardService>())} {Gifts.CountOfEach(game)}";
                host.Game.Quit();
            }
            // the first visit brings nothing
            if (!isFirst)
                Console.WriteLine(report);
        }
    }

    /// <summary>A hundred weeks of the same gifts.</summary>
    private static void Tune(JsonObject tuning)
    {
        tuning["initialFoods"] = new JsonArray();
        tuning["dailyRewardConfig"] = new JsonArray([.. Enumerable.Range(0, 100).Select(_ => new JsonObject { ["rewardsConfig"] = new JsonArray([.. Enumerable.Range(0, 7).Select(_ => JsonNode.Parse(Gifts.OneOfEach))]) })]);
    }

    private static int Taken(IDailyRewardService days) => days.GetConfigIndex() * DailyRewardConfig.Days + days.GetLastDayIndex() + (days.CurrentRewardTaken ? 1 : 0);
}
