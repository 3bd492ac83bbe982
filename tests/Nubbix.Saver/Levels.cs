using System.Text.Json.Nodes;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Saving;
using Nubbix.UI;

/// <summary>Gains one level after another through the level map, and restarts at level 1 after the last.</summary>
internal static class Levels
{
    private const int Last = 25;

    /// <summary>Runs until the process is killed. Prints the number of levels gained, and the item counts once all rewards are taken.</summary>
    public static void GainForEver(string home)
    {
        using var host = PetHome.Enter(home, Tune);
        Console.WriteLine("home");

        var game = host.Game.Container;
        var (saving, experience, bar) = (game.Resolve<ISavingService>(), game.Resolve<IExperienceService>(), game.Resolve<Header>().ExperienceBar);
        var gained = saving.GetPackage("GAINED", 0);
        while (true)
        {
            while (Gifts.TryTake(host) || bar.IsLevelUpPending)
                host.Step();
            Console.WriteLine($"taken {gained.Item} {Gifts.CountOfEach(game)}");

            host.Do(() =>
            {
                if (experience.Level == Last)
                {
                    foreach (var level in new[] { ExperienceService.LevelKey, LevelsRewardsService.LastLevelKey, LevelMapFlowState.Package })
                        saving.GetPackage(level, 0).Item = 1;
                }
                gained.Item++;
                experience.AddExperience(experience.TargetXP - experience.CurrentXP + 0.5f);
                saving.Save();
            });
            game.Resolve<DataFolder>().Finish();
            Console.WriteLine($"promised {gained.Item}");
        }
    }

    /// <summary>Gives every level except the first the same rewards.</summary>
    private static void Tune(JsonObject tuning)
    {
        (tuning["initialFoods"], tuning["levelsExperience"], tuning["expiriencePropertyImpact"]) = (new JsonArray(), new JsonArray(0, 10), new JsonArray());
        tuning["levelsRewards"] = new JsonArray([new JsonObject { ["rewards"] = new JsonArray() }, .. Enumerable.Range(1, Last - 1).Select(_ => JsonNode.Parse(Gifts.OneOfEach))]);
    }
}
