using System.Text.Json.Nodes;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.Saving;

/// <summary>Completes tasks and claims their rewards.</summary>
internal static class Jobs
{
    private const int Price = 20;

    /// <summary>Runs until the process is killed. Prints the number of rewards claimed and, after collecting all pending gifts, the number received.</summary>
    public static void TakeForEver(string home)
    {
        using var host = PetHome.Enter(home, Tune);
        Console.WriteLine("home");

        var game = host.Game.Container;
        var (tasks, experience) = (game.Resolve<IGameTasksService>(), game.Resolve<IExperienceService>());
        var claims = game.Resolve<ISavingService>().GetPackage("CLAIMED_TASKS_COUNT", 0);
        while (true)
        {
            while (Gifts.TryTake(host))
                host.Step();
            var isCounted = tasks.DailyTask.Count == Math.Min(tasks.DailyTask.TargetCount, claims.Item - (tasks.IsDailyTaskRewarded ? 1 : 0));
            Console.WriteLine($"taken {claims.Item} {((experience.Level - 1) * 800 + experience.CurrentXP) / Price:0} {(isCounted ? claims.Item : -1)}");

            // an unclaimed task always exists
            var open = tasks.Tasks.First(task => !tasks.IsTaskRewardClaimed(task));
            var isDaily = tasks.DailyTask.IsCompleted && !tasks.IsDailyTaskRewarded;
            host.Do(() =>
            {
                Finish(game, open);
                _ = isDaily ? tasks.TryClaimDailyTaskReward() : tasks.TryClaimTaskReward(open);
            });
            game.Resolve<DataFolder>().Finish();
            Console.WriteLine($"promised {claims.Item}");
        }
    }

    /// <summary>Makes tasks the only source of experience, and gives the daily task the same reward as the others.</summary>
    private static void Tune(JsonObject tuning)
    {
        (tuning["levelsExperience"], tuning["levelsRewards"], tuning["expiriencePropertyImpact"]) = (new JsonArray(0, 800), new JsonArray(), new JsonArray());
        tuning["dailyTaskRewards"] = JsonNode.Parse($$"""{"rewards": [{"type": "Experience", "value": {{Price}}}]}""");
        tuning["gameTasks"] = new JsonArray([.. tuning["gameTasks"]!.AsArray().Where(task => !$"{task!["config"]}".StartsWith("Fill", StringComparison.Ordinal)).Select(task => task!.DeepClone())]);
    }

    private static void Finish(Container game, GameTask task)
    {
        var signals = game.Resolve<SignalBus>();
        var item = game.Resolve<ICustomizationService>().ActualItemsSetConfig.Items[0];
        while (!task.IsCompleted)
        {
            signals.Fire(new SubstanceMeltedEvent(FoodType.Cake));
            signals.Fire(new NewCustomizationUnlockedEvent(item));
            if (task is ISoapTask soap)
                signals.Fire(new SoapUsedEvent(soap.SoapType));
            if (task is IMiniGameTask play)
                signals.Fire(new MiniGameCompletedEvent(play.MiniGameType, 1000));
        }
    }
}
