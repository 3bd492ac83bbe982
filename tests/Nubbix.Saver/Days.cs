using System.Text.Json.Nodes;
using Nubbix.Game.Services.DailyReward;

/// <summary>Starts the game once per simulated day and takes the daily reward.</summary>
internal static class Days
{
    private static readonly DateTimeOffset FirstDay = new(2026, 1, 1, 8, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// Runs until the process is killed. On each day it prints the number of daily rewards taken so far, takes the day's reward, and prints the new number and the
    /// item counts. The second line is left out on the process's first day.
    /// </summary>
    public static void TakeForEver(string home)
    {
        var visits = Path.Combine(home, "visits.txt");
        for (var isFirst = true; ; isFirst = false)
        {
            // the number of visits is stored as the file's length, one character per visit, so that a kill can't leave a half-written number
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
            // don't report this process's first visit: on a new save it gives no reward
            if (!isFirst)
                Console.WriteLine(report);
        }
    }

    /// <summary>Configures 100 weeks of identical daily rewards.</summary>
    private static void Tune(JsonObject tuning)
    {
        tuning["initialFoods"] = new JsonArray();
        tuning["dailyRewardConfig"] = new JsonArray([.. Enumerable.Range(0, 100).Select(_ => new JsonObject { ["rewardsConfig"] = new JsonArray([.. Enumerable.Range(0, 7).Select(_ => JsonNode.Parse(Gifts.OneOfEach))]) })]);
    }

    private static int Taken(IDailyRewardService days) => days.GetConfigIndex() * DailyRewardConfig.Days + days.GetLastDayIndex() + (days.CurrentRewardTaken ? 1 : 0);
}
