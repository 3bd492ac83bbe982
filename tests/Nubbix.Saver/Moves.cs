using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.Foods;
using Nubbix.Services.Backend;
using Nubbix.Services.Saving;

/// <summary>Replaces the saved profile with another one in a loop, as loading a cloud save does.</summary>
internal static class Moves
{
    /// <summary>
    /// Runs until the process is killed. Each profile has a serial number, which is also its number of cakes. After each start it prints both: the serial number
    /// from its save package, and the cake count that the food service holds in memory.
    /// </summary>
    public static void MoveForEver(string home)
    {
        using var folder = DataFolder.Open(home, new Log());
        using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, install: container => container.Value(folder));
        host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults()["initialFoods"] = new JsonArray();
        for (var arrivals = 1; ; arrivals++)
        {
            host.RunUntil(() => host.Log.Count(entry => entry.Text == AppEntryPoint.Arrival) == arrivals, mostSeconds: 60, frame: 0.05f);
            var game = host.Game.Container;
            var (foods, saving, number) = (game.Resolve<IFoodService>(), game.Resolve<ISavingService>(), game.Resolve<ISavingService>().GetPackage("PET", 0));
            Console.WriteLine($"home {number.Item} {foods.GetFoodRecordByType(FoodType.Cake).Count}");

            host.Do(() =>
            {
                Become(number.Item + 1);
                var next = new SavedProfile(game.Resolve<Preferences>().GetString(Profile.CacheKey));
                Become(number.Item - 1);
                game.Resolve<AuthService>().ReplaceProfile(next);
            });

            void Become(int pet)
            {
                foods.AddFood(FoodType.Cake, Math.Max(0, pet - number.Item));
                if (pet < number.Item)
                    foods.RemoveFood(FoodType.Cake);
                number.Item = pet;
                saving.Save();
            }
        }
    }
}
